import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { Struct } from '@/platform/model'

/** The free preview of one paid play. The page makes it; the player shows it and counts it down. */
export class TryToWatchVideoModel extends Struct {
  isShowTryView = false
  isTryBtnEnable = true
  isShowCountdown = false
  secondsLeft = 0
  matchPayByTicketModel?: PayTicketModel
  matchModel?: MatDetailModel
  /** The page authorises the preview and starts it. */
  onTapTryWatch?: () => void
  /** After a login: the page checks access again. It hears of a purchase by itself. */
  onAccessChanged?: () => void
  onTick?: () => void
  /** Whether the picture rests, so that no time is used up. */
  isOnHold?: () => boolean
  private _timer?: ReturnType<typeof setInterval>

  /** A countdown that is running goes on. */
  startTime(): void {
    if (this.secondsLeft <= 0) this._tick()
    else
      this._timer ??= setInterval(() => {
        if (this.isOnHold?.()) return
        this.secondsLeft--
        this._tick()
      }, 1000)
  }

  stopTime(): void {
    clearInterval(this._timer)
    this._timer = undefined
    this.isShowCountdown = false
  }

  private _tick(): void {
    if (this.secondsLeft <= 0) this.stopTime()
    this.onTick?.()
  }
}
