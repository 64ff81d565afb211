import { type Fields, int, list, Model, text } from '@/platform/model'

export class JoinChatRomeModel extends Model {
  chatRoomId?: string
  /** The push socket's session. */
  sessionId?: string
  chatRoomType?: number

  static fields: Fields<JoinChatRomeModel> = {
    chatRoomId: text,
    sessionId: text,
    chatRoomType: int,
  }
}

export class SendChatMsgModel extends Model {
  liveID?: string
  chatRoomId?: string
  chatMsg?: string
  /** Left empty: the server assigns it. */
  msgId?: string
  msgColor?: string[]

  static fields: Fields<SendChatMsgModel> = {
    liveID: text,
    chatRoomId: text.key('ChatRoomId'),
    chatMsg: text.key('ChatMsg'),
    msgId: text.key('MsgId'),
    msgColor: list(text),
  }
}
