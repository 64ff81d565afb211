/*
 * Judges a four-digit PIN as soon as the field is full, then clears the field after a short delay.
 * When setting a PIN, two equal entries in a row are needed before it is saved and the mode turned
 * on. When asking for one, a match either ends a time lock or turns the mode off, depending on the
 * page's arguments.
 */
import { rootNavigator } from '@/platform/navigator'
import type { TeenagerModeParametersModel } from '@/routes/entity/page_routers'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { digitsOnly } from '@/utils/text/phone_number'
import { GuardianPin } from './guardian_pin'

export const PIN_LENGTH = 4
/** Long enough to see the last cell filled. */
const CLEAR_MS = 100

export class TeenagerModePWState extends BasicUmengState<{ args: TeenagerModeParametersModel }> {
  text = ''
  /**
   * Empty until the first entry is complete; the heading tells the two steps apart by it.
   */
  private _firstPin = ''

  getName() {
    return 'TeenagerModePW'
  }

  get heading(): string {
    if (!this.props.args.isSetPassword) return '输入密码'
    return this._firstPin ? '确认密码' : '设置密码'
  }

  onWillPop() {
    return this.props.args.isCanPop
  }

  onChange(typed: string): void {
    // A full field has been judged, and is about to be cleared.
    if (this.text.length === PIN_LENGTH) return
    // Typing or pasting "12a345" leaves "1234".
    this.text = digitsOnly(typed).slice(0, PIN_LENGTH)
    if (this.text.length === PIN_LENGTH) {
      if (this.props.args.isSetPassword) this._set(this.text)
      else this._enter(this.text)
      // Runs after a wrong PIN too, which is what lets the user try again.
      this.after(CLEAR_MS, () =>
        this.setState(() => {
          this.text = ''
        }),
      )
    }
    this.setState()
  }

  private _set(pin: string): void {
    const first = this._firstPin
    // Emptied whether or not the second entry matches, so a mismatch starts over with a new first
    // entry.
    this._firstPin = first ? '' : pin
    if (!first) return
    if (first !== pin) G.toast('密码前后输入不一致，请重新输入')
    else if (!GuardianPin.save(pin)) G.toast('密码保存失败，请重试')
    else this._turn(true)
  }

  private _enter(pin: string): void {
    if (!GuardianPin.matches(pin)) G.toast('密码错误')
    else if (this.props.args.isTimeInput) {
      // The mode and its PIN stay; only the watch time starts again. The lock is lifted before
      // closing because it keeps the page from being popped.
      TeenagerModeTool.resetWatchTimeAndStartTimer()
      rootNavigator.unlock()
      this.close()
    } else {
      // With the stored value emptied, the old PIN no longer matches.
      GuardianPin.clear()
      this._turn(false)
    }
  }

  private _turn(isOn: boolean): void {
    TeenagerModeTool.setMode(isOn)
    // The condition is never met, so the PIN page and the mode's page below it are both left
    // behind.
    rootNavigator.popUntil(() => false)
  }
}
