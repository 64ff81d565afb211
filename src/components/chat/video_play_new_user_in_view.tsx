/*
 * Shows a banner for a message and hides it again after a countdown. The state class owns the
 * timer and the visible flag; the component only reads the flag and picks the VIP banner or a
 * plain line of text. A message with another msgID restarts the count.
 */
import { EmojiTool } from '@/components/text/emoji_tool'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { cx } from '@/platform/class_names'
import { useViewState, ViewState } from '@/platform/view_state'
import { CusVipComeInView } from './cus_vip_come_in_view'
import styles from './entry_banners.module.css'

const SECONDS = 3

export interface EntryProps {
  message: ChatMsgContentModel
  /** The match is over: the banner stays. */
  isEnded?: boolean
}

export class VideoPlayNewUserInState extends ViewState<EntryProps> {
  visible = true
  private _secondsLeft = SECONDS

  initState() {
    this._startCountdownTimer()
  }

  didUpdateProps(old: EntryProps) {
    if (old.message.msgID === this.props.message.msgID) return
    // A banner still showing keeps its running timer and merely gets more time; a hidden one needs
    // a new timer, and a second one beside the first would count twice as fast.
    this._secondsLeft = SECONDS
    if (!this.visible) this._startCountdownTimer()
  }

  private _startCountdownTimer(): void {
    this._show(true)
    if (this.props.isEnded) return
    const stop = this.every(1000, () => {
      // Tested before it is lowered: ticks one to three see 3, 2 and 1, and the fourth sees 0 and
      // hides the banner.
      if (this._secondsLeft-- > 0) return
      stop()
      this._show(false)
    })
  }

  private _show(visible: boolean): void {
    this.setState(() => {
      this.visible = visible
    })
  }
}

/** Shows for four seconds who has entered the room. */
export function VideoPlayNewUserInView(props: EntryProps) {
  const { message } = props
  if (!useViewState(VideoPlayNewUserInState, props).visible) return null
  if (message.isVip) return <CusVipComeInView message={message} />
  return (
    <p className={cx('ellipsis', styles.plain)}>
      {EmojiTool.getMsgSpan((message.nickName ?? '') + (message.chatMsg ?? ''), { fontSize: 26 })}
    </p>
  )
}
