/*
 * Keeps a restricted mode on or off in the preferences and, while it is on, counts minutes of use
 * until a lock page is pushed. An interval adds to the stored count, so a later start goes on from
 * there. Reaching the limit, or a tick at night, stops the interval and locks.
 */
import { TeenagerModePW, TeenagerModeSheet } from '@/pages/teenager_mode/teenager_mode_view'
import { preferences } from '@/platform/preferences'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'

const IS_OPEN_KEY = 'TeenagerModeIsOpen'
const MINUTES_KEY = 'TeenagerModeTimeMinutes'
const ALERT_DATE_KEY = 'TeenagerModeAlertDate'
const LIMIT_MINUTES = 40

export class TeenagerModeTool {
  private static _timer?: ReturnType<typeof setInterval>

  static isTeenagerMode({ showTip = true } = {}): boolean {
    const isOn = preferences.getBool(IS_OPEN_KEY) ?? false
    if (isOn && showTip) G.toast('青少年模式下无法进行充值、打赏、评论、聊天、发布和编辑信息等操作')
    return isOn
  }

  static setMode(isOn: boolean): void {
    // The switch is stored before the timer is touched, because `dealWithTimer` reads it back and
    // would otherwise stop the timer.
    preferences.setJson(IS_OPEN_KEY, isOn)
    if (isOn) TeenagerModeTool.resetWatchTimeAndStartTimer()
    else TeenagerModeTool.stopTimer()
  }

  static dealWithTeenagerMode(): void {
    TeenagerModeTool.dealWithDialog()
    TeenagerModeTool.dealWithTimer()
  }

  /** Offers the mode once a day. */
  static dealWithDialog(): void {
    const today = TimeTool.formatYYYYMMDD(new Date())
    if (preferences.getString(ALERT_DATE_KEY) === today || this.isTeenagerMode({ showTip: false })) return
    preferences.setString(ALERT_DATE_KEY, today)
    TeenagerModeSheet.show(() => !this.isTeenagerMode({ showTip: false }))
  }

  static dealWithTimer(): void {
    // A count already at the limit locks at once, without waiting for a tick. `??=` keeps a
    // running interval, so repeated calls don't count minutes twice.
    if (!this.isTeenagerMode({ showTip: false })) this.stopTimer()
    else if (this._minutes >= LIMIT_MINUTES) this._lock()
    else this._timer ??= setInterval(() => this._tick(), 60_000)
  }

  static dealWithIsforbidenTime(): boolean {
    const hour = new Date().getHours()
    // The span crosses midnight, hence `||`: 22:00 to 05:59 in the device's time.
    return hour >= 22 || hour < 6
  }

  static resetWatchTimeAndStartTimer(): void {
    preferences.setJson(MINUTES_KEY, 0)
    this.dealWithTimer()
  }

  static stopTimer(): void {
    clearInterval(this._timer)
    // Without this, `??=` in `dealWithTimer` would take the cleared interval for a running one.
    this._timer = undefined
  }

  private static get _minutes(): number {
    return preferences.getInt(MINUTES_KEY) ?? 0
  }

  private static _tick(): void {
    const isNight = this.dealWithIsforbidenTime()
    // A night minute isn't counted but locks at once; by day, a stored 39 becomes 40 and locks.
    if (!isNight) preferences.setJson(MINUTES_KEY, this._minutes + 1)
    if (isNight || this._minutes >= LIMIT_MINUTES) this._lock()
  }

  private static _lock(): void {
    this.stopTimer()
    TeenagerModePW.push(false, { isTimeInput: true, isCanPop: false })
  }
}
