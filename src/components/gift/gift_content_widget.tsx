/*
 * Draws one gift as a row with the giver, the receiver, the picture and the count. Everything but
 * the sender's level comes from the model, which is also turned back into a message because the
 * name widget takes one. Without handlers, as in a banner, the row has no buttons of its own; with
 * both it has two that work independently.
 */
import '@/title_font.css'
import { ChatNameWidget } from '@/components/badges/chat_name_widget'
import { UserLvGradleLable } from '@/components/chat/user_lv_gradle_lable'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { ChatTools } from '@/utils/chat/chat_tools'
import styles from './gift.module.css'
import type { LiChatGiftModel } from './li_chat_gift_model'

interface Props {
  model: LiChatGiftModel
  /** Dark text, for a chat list. A banner has the dark style. */
  isLight?: boolean
  /** Its sender's level is shown. */
  message?: ChatMsgContentModel
  onTapAvatar?: () => void
  /** A tap anywhere else. */
  onTap?: () => void
  className?: string
}

/** Who gave whom how many of what. */
export function GiftContentWidget({ model, isLight, message, onTapAvatar, onTap, className }: Props) {
  const { sender, sendToType, sendToPlayerNo, sendToName = '', gift, giftSum = 0 } = model
  // The shirt number goes before the name for a player only: number 10 and name A give "送给10号A",
  // while a team named A gives "送给A".
  const shirt = sendToType === 'player' && sendToPlayerNo ? `${sendToPlayerNo}号` : ''
  const avatar = <UserAvatar user={{ photo: sender?.photo }} size={64} borderWidth={2} borderColor="#fff" />
  // The avatar stays outside this element, as a button must not contain another. Without onTap it
  // is a div, and `type` below becomes undefined, so no such attribute is written.
  const Rest = onTap ? 'button' : 'div'
  return (
    <div className={cx(styles.content, isLight && styles.light, className)}>
      {onTapAvatar ? (
        <button type="button" className={styles.avatar} aria-label="头像" onClick={onTapAvatar}>
          {avatar}
        </button>
      ) : (
        avatar
      )}
      <Rest type={onTap && 'button'} className={styles.rest} onClick={onTap}>
        <span className={styles.parties}>
          <span className={styles.giver}>
            {message && <UserLvGradleLable message={message} />}
            <ChatNameWidget name={ChatTools.formatNickName(sender?.nickName)} msg={model.toMsg()} />
          </span>
          <span className="ellipsis">{`送给${shirt}${sendToName}`}</span>
        </span>
        {gift && <CusImgCacheView url={gift.giftPhoto} alt={gift.giftName} w={64} h={64} />}
        <span className={styles.count}>
          <small>x</small>
          {giftSum}
        </span>
      </Rest>
    </div>
  )
}
