/*
 * Turns one chat message into a row for dark grounds, trying the kinds in a fixed order: gift,
 * then broadcast, then ordinary talk. Gifts and talk are given the place, from which a sender's
 * card can be opened. DarkChatRules shows the rules of the chat in the same row style.
 */
import { EmojiTool } from '@/components/text/emoji_tool'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { CHAT_RULES } from './chat_list'
import { ChatListGiftView } from './chat_list_gift_view'
import { ChatLine } from './chat_rows'
import styles from './dark_chat_rows.module.css'
import type { ChatPlace } from './user_card_state'

/** The kind of broadcast that names a player to support. */
const SUPPORT_BROADCAST = 2
const FONT = { fontSize: 24 }

interface Props {
  message: ChatMsgContentModel
  place: ChatPlace
  onSupport?: () => void
}

/** A message on a dark ground or over a video. Its owner sets `--msg-bg`. */
export function DarkChatRow({ message, place, onSupport }: Props) {
  if (message.type === ChatMsgType.gift)
    return <ChatListGiftView isText message={message} place={place} className={styles.row} />
  // A broadcast is a plain paragraph and not a ChatLine, so a tap on its text opens no card. Its
  // button needs both the right kind of broadcast and a handler.
  if (message.isBroadcast)
    return (
      <p className={styles.row}>
        {'数据播报: '}
        <span className={styles.white}>{EmojiTool.getMsgSpan(`${message.chatMsg ?? ''} `, FONT)}</span>
        {message.broadcastType === SUPPORT_BROADCAST && onSupport && (
          <button type="button" onClick={onSupport}>
            <img className={styles.support} src={Res.getPng('match_live_chat_support_white')} alt="支持" />
          </button>
        )}
      </p>
    )
  // The text alone decides whether this is a sticker; the type of the message isn't asked.
  const sticker = EmojiTool.stickerOf(message.chatMsg)
  return (
    <ChatLine message={message} place={place} className={styles.row}>
      {sticker ? (
        <img className={styles.sticker} src={Res.getGifPathGrey(sticker)} alt={sticker} />
      ) : (
        EmojiTool.getMsgSpan(message.chatMsg, FONT)
      )}
    </ChatLine>
  )
}

export function DarkChatRules() {
  return (
    <p className={cx(styles.row, styles.white)}>
      <span className={styles.label}>通知</span>
      {CHAT_RULES}
    </p>
  )
}
