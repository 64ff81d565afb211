import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import type { JoinChatRomeModel, SendChatMsgModel } from '@/models/chat/chat_request_models'
import { RequestGroup, type Text } from './request_group'

export class RequestChat extends RequestGroup {
  async getWebSocketKey(): Promise<string | undefined> {
    const { data } = await this.post('WebSocketKey', undefined, { quiet: true })
    return typeof data === 'string' ? data : undefined
  }

  /** The messages before `sendTime`; without it the latest. Nothing when they can't be had. */
  async historyChatMsgList(chatRoomID: Text, sendTime?: string) {
    const reply = await this.post('ChatMsgList', { chatRoomId: chatRoomID, sendTime }, { quiet: true })
    return reply.ok ? (reply.list(ChatMsgContentModel) ?? []) : undefined
  }

  /** Accepted with `status` 1, like a message. */
  joinChatRoom(join: JoinChatRomeModel) {
    return this.post('JoinChatRoom', join, { quiet: true })
  }

  sendChatMsg(message: SendChatMsgModel) {
    return this.post('SendChatMsg', message, { place: '' })
  }
}
