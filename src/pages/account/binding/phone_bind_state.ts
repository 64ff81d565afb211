/*
 * Keeps the phone number and code being typed and sends them to the binding or the rebinding
 * request. After success the new number is written to the session's user, and the page closes.
 */
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ValidatePhoneNum } from '@/utils/text/string_tool'

/** Binds a first number, or replaces the one in `args`. */
export class PhoneBindState extends ViewState<{ args?: string }> {
  phone = ''
  code = ''

  get isRebinding(): boolean {
    // The mere presence of `args` decides, not its content.
    return this.props.args !== undefined
  }

  get isValid(): boolean {
    return ValidatePhoneNum.phoneNumber(this.phone)
  }

  change(values: Partial<Pick<PhoneBindState, 'phone' | 'code'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  async onSave(): Promise<void> {
    // Taken before the wait, so the number stored afterwards is the one that was sent.
    const { phone, code, isRebinding } = this
    const form = { phone, code }
    const request = new RequestTool().user
    const failure = isRebinding ? '改绑失败' : '绑定失败'
    const bind = () => (isRebinding ? request.changeBindPhone(form) : request.userBindingPhone(form))
    const reply = await this.run(bind, { failure })
    // A run that gave no reply stops here too, without touching the stored number.
    if (!reply?.okOrToast(failure)) return
    G.toast(isRebinding ? '改绑成功' : '绑定成功')
    const noti = Provider.of(UserModelNoti)
    if (!noti.user) return
    noti.user = Object.assign(noti.user, { phoneNo: phone })
    this.close()
  }
}
