/*
 * Takes one chat push, notes the names in it for the room's nick list, announces gifts on the
 * event bus and hands the message to the chat list.
 */
import { ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import type { PushItem } from './push_item'

const NOT_SHOWN = 2

/** Shortens the name in an entry notice, and answers it whole. */
function _formatEntryNotice(message: ChatMsgContentModel): string | undefined {
  const name = message.chatMsg?.match(/欢迎(.+)进入直播间/s)?.[1]
  // The replacement is a function because a string would have its dollar patterns expanded: a name
  // of $$ would shrink to $.
  if (name) message.chatMsg = message.chatMsg?.replaceAll(name, () => ChatTools.formatNickName(name))
  return name
}

export function getChatRoomMsg({ data }: PushItem): void {
  if (!data) throw new TypeError('a chat push without a message')
  const message = ChatMsgContentModel.fromJson(data)
  // Leaves before the nick list is touched, so the sender of such a message isn't noted either.
  if (message.type === NOT_SHOWN) return
  const entering = message.type === ChatMsgType.enter ? _formatEntryNotice(message) : undefined
  G.addNickList([message.nickName, entering], message.chatRoomID)
  if (message.type === ChatMsgType.gift) G.eventBus.fire(GiftMsgEventModel.of({ msg: message }))
  void Provider.of(ChatModelNoti).addChatMsgContent(message)
}
