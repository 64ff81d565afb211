/*
 * Draws the strip that announces a VIP's entry, with avatar and name over a coloured picture. The
 * sizes have defaults that a caller can override one by one, but the border, the badge and the
 * text keep theirs, so a much smaller banner needs a look at its proportions.
 */
import { UserAvatar } from '@/components/pictures/user_avatar'
import { EmojiTool } from '@/components/text/emoji_tool'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './entry_banners.module.css'

/** Sizes are design units. */
interface Props {
  message: ChatMsgContentModel
  width?: number
  height?: number
  avatarSize?: number
}

/** The banner of a VIP who enters the room. */
export function CusVipComeInView({ message, width = 369, height = 78, avatarSize = 64 }: Props) {
  const { vipID, userFace, nickName } = message
  // Picks the ground and the avatar's border together, so that they match. Any other ID, or none,
  // gives blue.
  const isGreen = vipID === '10001'
  const ground = Res.getPng(isGreen ? 'user_enter_live_green_bg' : 'user_enter_live_blue_bg')
  return (
    <div
      className={styles.vip}
      style={{
        width: StyleUtil.css(width),
        height: StyleUtil.css(height),
        backgroundImage: `url("${ground}")`,
      }}
    >
      <UserAvatar
        user={{ photo: userFace, vipID }}
        size={avatarSize}
        borderWidth={3}
        borderColor={isGreen ? '#44A244' : '#255AFF'}
        badgeSize={22}
      />
      <span className="ellipsis">{EmojiTool.getMsgSpan(nickName, { fontSize: 24 })}</span>
      驾临
    </div>
  )
}
