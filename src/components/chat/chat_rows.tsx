/*
 * Draws chat messages in two styles and leads from a sender's name to the sender's card.
 * MatChatGifView falls back to MatChatTextView, and both put the name in a SenderName, whose taps
 * pass through tapSender to the handler the list gave. ChatLine, for the lists over a video, has
 * no such handler and goes straight to showUserOptionDialog. The sources decide whether a sender
 * appears as a streamer, with the streamer's own name and style.
 */
import type { ReactNode } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChatNameWidget } from '@/components/badges/chat_name_widget'
import { useLongPress } from '@/components/gestures/use_long_press'
import { EmojiTool } from '@/components/text/emoji_tool'
import { type ChatMsgContentModel, ChatMsgType } from '@/models/chat/chat_msg_content_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import { cx } from '@/platform/class_names'
import { copyHeldText } from '@/platform/clipboard'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { HexColor } from '@/utils/look/hex_color'
import { Res } from '@/utils/look/res'
import styles from './chat_rows.module.css'
import type { ChatPlace } from './user_card_state'
import { ShieldChatListUserDialog } from './user_cards'
import { UserLvGradleLable } from './user_lv_gradle_lable'

const THROTTLE_MS = 1000

interface Props {
  message: ChatMsgContentModel
  /** Opens the sender's card. */
  onTapName?: (message: ChatMsgContentModel) => void
  /** Whoever streams one of them is a 主播. */
  sources?: LiSourceModel[]
}

type Tag = 'txt' | 'gif' | 'gift'

/**
 * Shared by all rows, so the throttle holds per kind of tap and not per message: after a tap on
 * one text name, another text name is dead for 1000 ms, while a sticker's name still answers.
 */
const _lastTaps = new Map<Tag, number>()

/**
 * Refused taps, such as those on an entry notice or on the viewer's own name, return before the
 * time is stored, so they don't hold up the next valid tap.
 */
export function tapSender(tag: Tag, { message, onTapName }: Props): void {
  if (!onTapName || message.type === ChatMsgType.enter || CacheUserTool.isViewer(message.userID)) return
  // The first tap of a kind counts as infinitely long after the last one and passes. A dropped tap
  // doesn't renew the wait: with taps at 0, 600 and 1100 ms, the first and third get through.
  if (performance.now() - (_lastTaps.get(tag) ?? -Infinity) < THROTTLE_MS) return
  _lastTaps.set(tag, performance.now())
  onTapName(message)
}

export function showUserOptionDialog(message: ChatMsgContentModel, place: ChatPlace): void {
  void ShieldChatListUserDialog.show(message, place.matchID, place.sportType, place)
}

export function MatChatTextView(props: Props) {
  const { message, sources } = props
  const copy = useLongPress(async () =>
    G.toast((await copyHeldText(message.chatMsg ?? '')) ? '复制成功' : '复制失败'),
  )
  // The flag takes the place of the level label, so a row never has both; an entry notice shows
  // neither.
  const badge = message.getLiveSource(sources) ? (
    <span className={styles.anchorFlag}>主播</span>
  ) : (
    <UserLvGradleLable message={message} />
  )
  return (
    <div className={styles.row}>
      {message.type !== ChatMsgType.enter && <span className={styles.badge}>{badge}</span>}
      <p className={styles.text} style={{ color: HexColor(message.msgColor.at(-1), '#191B25') }} {...copy}>
        <SenderName tag="txt" {...props} />
        {EmojiTool.getMsgSpan(message.chatMsg, { fontSize: 28 })}
      </p>
    </div>
  )
}

/** A sticker that isn't one of ours is shown as the text it came as. */
export function MatChatGifView(props: Props) {
  const sticker = EmojiTool.stickerOf(props.message.chatMsg)
  if (!sticker) return <MatChatTextView {...props} />
  return (
    <div className={styles.row}>
      <span className={styles.badge}>
        <UserLvGradleLable message={props.message} />
      </span>
      <SenderName tag="gif" {...props} />
      <img className={styles.sticker} src={Res.getGifPathGrey(sticker)} alt={sticker} />
    </div>
  )
}

function SenderName({ tag, ...props }: Props & { tag: Tag }) {
  const { message, sources } = props
  const source = message.getLiveSource(sources)
  // An empty author name also falls back to the nickname, which ?? would not do.
  const name = source?.authorName || message.nickName
  return (
    <button
      type="button"
      className={cx(styles.name, source && styles.anchor)}
      onClick={() => tapSender(tag, props)}
    >
      <ChatNameWidget
        name={ChatTools.formatNickName(name)}
        msg={message}
        maxLines={2}
        showColon={tag === 'txt'}
        maxWidth={tag === 'gif' ? 400 : undefined}
      />
    </button>
  )
}

interface LineProps {
  message: ChatMsgContentModel
  place: ChatPlace
  /** Gives the box, the font size and the colour of the name. */
  className?: string
  children: ReactNode
}

/** A message as the lists over a video have it: one run of text, which opens the sender's card. */
export function ChatLine({ message, place, className, children }: LineProps) {
  // The whole line is one button, with neither the throttle nor the sender check of tapSender, so
  // the viewer's own messages open a card too.
  return (
    <button
      type="button"
      className={cx(styles.line, className)}
      onClick={() => showUserOptionDialog(message, place)}
    >
      <UserLvGradleLable message={message} />
      <ChatNameWidget name={ChatTools.formatNickName(message.nickName)} msg={message} showColon />
      <span style={{ color: HexColor(message.msgColor.at(-1), '#fff') }}>{children}</span>
    </button>
  )
}
