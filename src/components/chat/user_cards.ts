// The two cards of a chat message's sender. They look alike, and differ in how they follow and lead on.
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import type { ChatPlace } from './user_card_state'

const _load = () => import('./user_card_body')

/** Shows the sender's profile. It stays open after a follow, and the homepage opens over the chat. */
export const CusReportDialog = {
  async show(message: Pick<ChatMsgContentModel, 'userID' | 'chatMsg'>): Promise<void> {
    await (await _load()).showUserCard({ message })
  },
}

/** The card of the chats. Whatever succeeds closes it, and the homepage takes the place of the chat's page. */
export const ShieldChatListUserDialog = {
  async show(
    message: ChatMsgContentModel,
    matchID: ChatPlace['matchID'],
    sportType: ChatPlace['sportType'],
    { roomID }: Pick<ChatPlace, 'roomID'> = {},
  ): Promise<void> {
    await (await _load()).showUserCard({ message, place: { matchID, sportType, roomID } })
  },
}
