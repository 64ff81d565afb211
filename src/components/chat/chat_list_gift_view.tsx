import { ImageGifCached } from '@/cache/image_gif_cached'
import { ChatNameWidget } from '@/components/badges/chat_name_widget'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { ChatTools } from '@/utils/chat/chat_tools'
import { ChatLine, showUserOptionDialog } from './chat_rows'
import styles from './chat_rows.module.css'
import type { ChatPlace } from './user_card_state'
import { UserLvGradleLable } from './user_lv_gradle_lable'

const TO_PLAYER = 2

interface Props {
  message: ChatMsgContentModel
  place: ChatPlace
  /** One run of text instead of the bubble. */
  isText?: boolean
  className?: string
}

/** A gift in a chat list. A tap opens the giver's card, even the user's own. */
export function ChatListGiftView({ message, place, isText, className }: Props) {
  if (isText) {
    const giftName = ImageGifCached.getById(message.giftID)?.giftName ?? ''
    return (
      <ChatLine message={message} place={place} className={className}>
        {`${message.chatMsg ?? ''} ${giftName} X${message.giftCount ?? 0}`}
      </ChatLine>
    )
  }
  return (
    <button
      type="button"
      className={cx(styles.gift, className)}
      onClick={() => showUserOptionDialog(message, place)}
    >
      <GiftContentWidget message={message} />
    </button>
  )
}

function GiftContentWidget({ message }: { message: ChatMsgContentModel }) {
  const { userFace, nickName, toType, toPlayerNo, toName = '', giftID, giftCount = 0 } = message
  const gift = ImageGifCached.getById(giftID)
  const shirt = toType === TO_PLAYER && toPlayerNo ? `${toPlayerNo}号` : ''
  return (
    <>
      <UserAvatar user={{ photo: userFace }} size={64} borderWidth={2} borderColor="#fff" />
      <span className={styles.parties}>
        <span className={styles.giver}>
          <UserLvGradleLable message={message} />
          <ChatNameWidget name={ChatTools.formatNickName(nickName)} msg={message} />
        </span>
        <span className="ellipsis">{`送给${shirt}${toName}`}</span>
      </span>
      {gift && <CusImgCacheView url={gift.giftPhoto} w={64} h={64} />}
      <span className={styles.count}>
        <small>x</small>
        {giftCount}
      </span>
    </>
  )
}
