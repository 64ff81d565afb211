/*
 * Collects likes from taps and long presses, and reports them in sums instead of one by one. Each
 * like adds a rising emoji that removes itself after a second. Taps are reported once they pause,
 * a long press on its release, and whatever is left on disposal.
 */
import { ViewState } from '@/platform/view_state'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'

const EMOJI = ['OK', 'Vu', '666', 'zur', '憨笑', '色', '点赞', '飞吻']
const RISE_MS = 1000
const REPORT_MS = 1000
const REPEAT_MS = 100

export interface LikeProps {
  /** Gets the likes of a series of taps, or of one long press. Never 0. */
  onLikeCount?: (count: number) => void
  isForbidden?: boolean
  onForbiddenTap?: () => void
}

/** One rising emoji. */
export interface LiveRoomLikeAnimateModel {
  id: number
  name: string
  driftsLeft: boolean
}

export class LiveRoomLikeAnimateState extends ViewState<LikeProps> {
  rising: LiveRoomLikeAnimateModel[] = []
  /**
   * Likes not yet reported, from taps and holding alike.
   */
  private _count = 0
  private _lastID = 0
  private _cancelReport?: () => void
  private _stopRepeating?: () => void

  tap(): void {
    if (!this._mayLike()) return
    this._like(Math.floor(Math.random() * EMOJI.length))
    this._cancelReport?.()
    this._cancelReport = this.after(REPORT_MS, () => this._report())
  }

  startHolding(): void {
    if (this._stopRepeating || !this._mayLike()) return
    // Taps still waiting join the long press: 3 taps and then 5 repeats are reported as one 8 on
    // release.
    this._cancelReport?.()
    let turn = 0
    this._stopRepeating = this.every(REPEAT_MS, () => this._like(turn++ % EMOJI.length))
  }

  endHolding(): void {
    // The view calls this at the end of an ordinary tap too. Without the check, each tap would
    // clear the emojis and report the taps before it at once.
    if (!this._stopRepeating) return
    this._stopRepeating()
    this._stopRepeating = undefined
    this.setState(() => {
      this.rising = []
    })
    this._report()
  }

  /** The bar hides the button when the keyboard comes; the likes given so far still count. */
  dispose() {
    this._report()
  }

  private _mayLike(): boolean {
    if (!this.props.isForbidden) return Boolean(G.requireSignIn())
    this.props.onForbiddenTap?.()
    return false
  }

  private _like(emoji: number): void {
    const model = { id: ++this._lastID, name: EMOJI[emoji], driftsLeft: Math.random() < 0.5 }
    this._count++
    this.setState(() => this.rising.push(model))
    this.after(RISE_MS, () =>
      this.setState(() => {
        this.rising = this.rising.filter((one) => one !== model)
      }),
    )
  }

  private _report(): void {
    const count = this._count
    if (count === 0) return
    // Reset before the callback runs, so that a later call, such as the one from dispose, can't
    // report the same likes again.
    this._count = 0
    this.props.onLikeCount?.(count)
    LiveRoomLikeManager.instance.autoClearLocal()
  }
}
