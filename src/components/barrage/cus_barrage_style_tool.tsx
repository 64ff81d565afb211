/*
 * Turns a chat message into the element that flies across the video. `of` sends gifts to `gift`
 * and all else to `normal`, with the nickname put before the text of an entry. `normal` then
 * chooses between the VIP entry banner, a bare line of text and a line framed in the membership's
 * colour.
 */
import type { ReactElement } from 'react'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CusVipComeInView } from '@/components/chat/cus_vip_come_in_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { gradientOf, HexColor } from '@/utils/look/hex_color'
import { Res } from '@/utils/look/res'
import styles from './barrage.module.css'

/**
 * The key type admits undefined, so a message without a `vipID` can be looked up directly and
 * simply finds no colour.
 */
const FRAME_COLORS = new Map<string | undefined, string>([
  ['10001', '#F5D6A0'],
  ['10003', '#E0594C'],
  ['10000', '#29A5FD'],
])

/** How a chat message looks in flight. */
export const CusBarrageStyleTool = {
  of(message: ChatMsgContentModel): ReactElement | undefined {
    const { type, nickName = '', chatMsg = '', msgColor } = message
    if (type === ChatMsgType.gift) return CusBarrageStyleTool.gift(message)
    return CusBarrageStyleTool.normal(
      type === ChatMsgType.enter ? nickName + chatMsg : chatMsg,
      msgColor,
      message,
    )
  },

  normal(text: string, msgColor: readonly string[], message: ChatMsgContentModel): ReactElement {
    const { type, isVip, vipID, isBroadcast } = message
    const isEntry = type === ChatMsgType.enter
    // A VIP's entry is drawn from the message itself, so `text` and `msgColor` go unused here.
    if (isEntry && isVip)
      return <CusVipComeInView message={message} width={321} height={68} avatarSize={54} />
    // The first colour is the text's own, with white as the fallback; two or more also add the
    // shaded style.
    const line = (
      <div
        className={cx(styles.text, msgColor.length > 1 && styles.shaded)}
        style={{ color: HexColor(msgColor[0], '#fff') }}
      >
        <CusTextEmojiView text={text} msgColor={msgColor} />
      </div>
    )
    const borderColor = FRAME_COLORS.get(vipID)
    // Entries and broadcasts stay bare even when the membership has a colour: 10003 gets its frame
    // on an ordinary message, but not on a broadcast.
    if (isEntry || !borderColor || isBroadcast) return line
    return (
      <div className={styles.frame} style={{ borderColor }}>
        <img src={Res.png(CusUserLvMarkView.vipIconName(vipID))} alt="VIP" />
        {line}
      </div>
    )
  },

  /** Nothing for a gift that isn't known. */
  gift({ giftID, giftCount = 1, nickName = '', msgColor }: ChatMsgContentModel): ReactElement | undefined {
    // For an unknown gift the caller still flies an item, only with nothing in it, and that item
    // uses up a lane.
    const gift = ImageGifCached.getById(giftID)
    if (!gift) return undefined
    // The painted style goes on only together with a gradient; without one the text keeps its
    // usual look.
    const backgroundImage = gradientOf(msgColor)
    return (
      <div className={styles.gift}>
        <CusImgCacheView url={gift.giftPhoto} w={36} h={36} />
        <span className={cx('ellipsis', backgroundImage && styles.painted)} style={{ backgroundImage }}>
          {`${nickName} 送出${gift.giftName ?? ''}`}
          <small>x</small>
          <b>{giftCount}</b>
        </span>
      </div>
    )
  },
}
