import type { CSSProperties, ReactElement } from 'react'
import { cx } from '@/platform/class_names'
import { Provider } from '@/platform/notifier'
import { useViewState, ViewState } from '@/platform/view_state'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import styles from './barrage.module.css'
import { CusBarrageStyleTool } from './cus_barrage_style_tool'

/** For two widths of the layer. The style sheet's animation has the same speed. */
const FLIGHT_MS = 10_000
/** All fly equally fast, so those of one second share an animation: hundreds of their own would drop frames. */
const FLOCK_MS = 1000
const LAST_INDEX = 100_000
const OPACITIES = [0.5, 0.8]

interface Props {
  lineCount: number
  /** 0 and 1 let the video shine through. */
  opacityLevel: number
  className?: string
}

/** In lanes from the top. Every other round flies between the lanes. */
function _computeTop(index: number, lineCount: number): number {
  const lane = index % lineCount
  const isShifted = Math.floor(index / lineCount) % 2 === 1 && lane < lineCount - 1
  return isShifted ? lane + 0.5 : lane
}

export class BarrageModelState extends ViewState<Props> {
  /** By the time they set out. An item is made once, so that a redraw costs nothing for those in flight. */
  readonly flocks = new Map<number, Set<ReactElement<{ style: CSSProperties }>>>()
  private _index = 0
  private _lastKey = 0

  initState() {
    const chat = Provider.of(ChatModelNoti)
    // Taken as it arrives: by the next draw another message may wait in its place.
    this.own(chat.addListener(() => this._take(chat)))
    this._take(chat)
  }

  private _take(chat: ChatModelNoti): void {
    const message = chat.currentMsgToBarrage
    if (!message) return
    chat.clearCurrentMsgToBarrage()
    const { lineCount, opacityLevel } = this.props
    const lane = _computeTop(this.flocks.size === 0 ? 0 : this._index, lineCount)
    this._index = this._index < LAST_INDEX ? this._index + 1 : 0
    const now = performance.now()
    const [start, flock] = [...this.flocks].find(([since]) => now - since < FLOCK_MS) ?? [now, new Set()]
    const style = {
      left: `${(200 * (now - start)) / FLIGHT_MS}%`,
      top: `${(100 * lane) / lineCount}%`,
      height: `${100 / lineCount}%`,
      opacity: OPACITIES[opacityLevel],
    }
    const item = (
      <div key={++this._lastKey} className={styles.item} style={style}>
        {CusBarrageStyleTool.of(message)}
      </div>
    )
    this.setState(() => this.flocks.set(start, flock.add(item)))
    // A timer, since no animation ends in a window that is hidden.
    this.after(FLIGHT_MS, () => {
      flock.delete(item)
      if (flock.size === 0) this.setState(() => this.flocks.delete(start))
    })
  }
}

/** The open chat room's messages, flying from right to left. It fills its positioned parent and takes no taps. */
export function BarrageModel(props: Props) {
  const { flocks } = useViewState(BarrageModelState, props)
  return (
    <div className={cx(styles.layer, props.className)} aria-hidden>
      <div className={styles.lanes} data-barrage>
        {Array.from(flocks, ([start, items]) => (
          <div key={start} className={styles.flock}>
            {[...items]}
          </div>
        ))}
      </div>
    </div>
  )
}
