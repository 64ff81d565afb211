/*
 * Draws the sender's level as a small tag whose gradient is built from the colour in the message.
 */
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import styles from './chat_rows.module.css'

const DEFAULT_COLOR = '#3F6BF6'

/** The level of a message's sender, with a diamond for a VIP. */
export function UserLvGradleLable({ message }: { message: ChatMsgContentModel }) {
  // An empty colour falls back like a missing one; the colours are later joined with commas into
  // the gradient.
  const colors = DefThemeColor.getBgColorByLevel(message.lvColor || DEFAULT_COLOR)
  return (
    <span className={styles.level} style={{ background: `linear-gradient(to right, ${colors.join()})` }}>
      {message.isVip && <img src={Res.getPng('icon_white_iamond')} alt="VIP" />}
      {message.lvLabel || 'Lv.1'}
    </span>
  )
}
