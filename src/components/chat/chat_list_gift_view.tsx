import { ImageGifCached } from '@/cache/image_gif_cached'
import { GiftContentWidget } from '@/components/gift/gift_content_widget'
import { LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { ChatLine, showUserOptionDialog, tapSender } from './chat_rows'
import styles from './chat_rows.module.css'
import type { ChatPlace } from './user_card_state'

interface Props {
  message: ChatMsgContentModel
  place: ChatPlace
  /** One run of text instead of the bubble. */
  isText?: boolean
  className?: string
}

/** A gift in a chat list. A tap opens the giver's card; beside the avatar even the user's own. */
export function ChatListGiftView({ message, place, isText, className }: Props) {
  useListen(ImageGifCached.gifts)
  const model = LiChatGiftModel.fromMsg(message)
  if (isText) {
    return (
      <ChatLine message={message} place={place} className={className}>
        {`${model.text ?? ''} ${model.gift?.giftName ?? ''} X${model.giftSum ?? 0}`}
      </ChatLine>
    )
  }
  const openCard = () => showUserOptionDialog(message, place)
  return (
    <GiftContentWidget
      isLight
      model={model}
      message={message}
      className={cx(styles.gift, className)}
      onTapAvatar={() => tapSender('gift', { message, onTapName: openCard })}
      onTap={openCard}
    />
  )
}
