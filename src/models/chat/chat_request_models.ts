/*
 * Bodies of the requests that join a chat room and send a message to it; both name the room, but
 * under different keys.
 */
import { type Fields, int, list, Model, text } from '@/platform/model'

export class JoinChatRomeModel extends Model {
  chatRoomID?: string
  /** The push socket's session. */
  sessionID?: string
  chatRoomType?: number

  static fields: Fields<JoinChatRomeModel> = {
    chatRoomID: text.key('chatRoomId'),
    sessionID: text.key('sessionId'),
    chatRoomType: int,
  }
}

export class SendChatMsgModel extends Model {
  liveID?: string
  /**
   * Goes out as `ChatRoomId`, whereas joining uses `chatRoomId`; the difference in case matters.
   */
  chatRoomID?: string
  chatMsg?: string
  /** Left empty: the server assigns it. */
  msgID?: string
  msgColor?: string[]

  static fields: Fields<SendChatMsgModel> = {
    liveID: text,
    chatRoomID: text.key('ChatRoomId'),
    chatMsg: text.key('ChatMsg'),
    msgID: text.key('MsgId'),
    msgColor: list(text),
  }
}
