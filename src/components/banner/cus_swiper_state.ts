/*
 * Keeps the current banner page, reports each page as it becomes current, and runs the timer
 * behind automatic turning. New props, covering pages and a held finger all lead to `_syncTimer`,
 * which decides afresh whether the timer should run. A tick only asks for a turn through
 * `turnPage`; `page` changes when the carousel answers with `show`.
 */
import type { DisDataModel } from '@/models/content/dis_data_model'
import { ViewState } from '@/platform/view_state'
import { LoopPushTool } from './loop_push_tool'

const AUTO_PLAY_MS = 5000

export interface SwiperProps {
  items: readonly DisDataModel[]
  autoPlay?: boolean
  /** The page shown first. */
  index?: number
  /** Told of a tap, before the item's target opens. */
  onClick?: (item: DisDataModel) => void
  onShow?: (item: DisDataModel) => void
}

export class CusSwiperState extends ViewState<SwiperProps & { turnPage: () => void }> {
  page = this.props.items[this.props.index ?? 0] ? (this.props.index ?? 0) : 0
  private _isHeld = false
  private _hasReported = false
  private _stopTimer?: () => void

  initState() {
    this.didUpdateProps()
  }

  didUpdateProps() {
    // An empty list reports nothing and leaves the flag false, so the first report is tried again
    // when items arrive.
    if (!this._hasReported) this._report()
    this._syncTimer()
  }

  didPushNext() {
    this._syncTimer()
  }

  didPopNext() {
    this._syncTimer()
  }

  /** A finger is on the carousel, or has left it. */
  hold(isHeld: boolean) {
    this._isHeld = isHeld
    this._syncTimer()
  }

  show(page: number) {
    if (page === this.page) return
    this.setState(() => {
      this.page = page
    })
    this._report()
  }

  tap(item: DisDataModel) {
    this.props.onClick?.(item)
    LoopPushTool.jumpTo(item)
  }

  private _report() {
    const item = this.props.items[this.page]
    this._hasReported = item !== undefined
    if (item) this.props.onShow?.(item)
  }

  private _syncTimer() {
    const { autoPlay = true, items } = this.props
    if (autoPlay && items.length > 1 && !this.isCovered && !this._isHeld) {
      // `??=` leaves a running timer alone, so a redraw doesn't restart the 5 seconds. Each tick
      // reads `this.props` anew and gets the latest `turnPage`.
      this._stopTimer ??= this.every(AUTO_PLAY_MS, () => this.props.turnPage())
    } else {
      this._stopTimer?.()
      this._stopTimer = undefined
    }
  }
}
