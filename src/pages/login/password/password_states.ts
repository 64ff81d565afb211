// The three steps to a new password: the number, its SMS code, the password.
import { PhoneCodeType } from '@/common/phone_code_type'
import { rootNavigator, whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { VerifyPhonePageRouter } from '@/routes/entity/page_routers'
import type { RouteArgs } from '@/routes/route_types'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { ValidatePhoneNum } from '@/utils/text/string_tool'

/**
 * Travels between the pages as text: `String(purpose)` turns 1 into "1", and the last step reads
 * it back with `Number`.
 */
export enum PasswordFlow {
  forgotten = 1,
  change = 2,
}

/**
 * The first step. A number needs the slider and then the server's word that it has an account
 * before the next page opens.
 */
export class InputPhoneViewState extends ViewState {
  phone = ''
  verified = false

  get isValid(): boolean {
    return ValidatePhoneNum.phoneNumber(this.phone)
  }

  onPhoneNumberChange(phone: string): void {
    // The slider was passed for the earlier number, so a new one has to earn it again.
    this.setState(() => Object.assign(this, { phone, verified: false }))
  }

  onSliderTapDown(): void {
    if (!this.isValid) G.toast(this.phone ? '手机号格式不正确' : '请输入手机号')
  }

  onVerifySuccess(): void {
    this.setState(() => Object.assign(this, { verified: true }))
  }

  async onNextButtonClick(): Promise<void> {
    const { phone } = this
    if (!phone) return G.toast('请输入手机号')
    if (!this.verified) return G.toast('请滑动滑块到最右侧')
    const verify = () => new RequestTool().user.verifyUserPhone(phone)
    const texts = { status: '校验中....', failure: '校验失败，请稍后重试' }
    // Three outcomes: true goes on, false means that the number has no account, and undefined does
    // neither.
    const isKnown = await whileHere(this.run(verify, texts))
    if (isKnown === false) G.toast('手机号尚未注册账号')
    if (isKnown) {
      G.pushNamed('/verifyPhone', VerifyPhonePageRouter.of({ purpose: PasswordFlow.forgotten, phone }))
    }
  }
}

/**
 * The second step. It checks the SMS code for the number that came with the route, and keeps
 * nothing but the code itself.
 */
export class VerifyPhoneViewState extends ViewState<{ args: VerifyPhonePageRouter }> {
  code = ''

  setCode(code: string): void {
    this.setState(() => Object.assign(this, { code }))
  }

  async onNextButtonClick(): Promise<void> {
    const { code } = this
    const { phone = '', purpose } = this.props.args
    if (!code) return G.toast('请输入验证码')
    const body = { codeType: PhoneCodeType.password, phone, code }
    const verify = () => new RequestTool().user.verifyCode(body)
    const reply = await whileHere(this.run(verify, { failure: '验证失败' }))
    if (reply?.okOrToast('验证失败')) {
      // The code goes along because the request for the new password has to carry it again.
      G.pushNamed('/resetPassWord', { code, phoneNum: phone, type: String(purpose) })
    }
  }
}

/**
 * The last step. Number, code and type come from the route; the two entries must match before
 * anything is sent.
 */
export class ResetPasswordViewState extends ViewState<{ args: RouteArgs<'/resetPassWord'> }> {
  password = ''
  confirmation = ''

  change(values: Partial<Pick<ResetPasswordViewState, 'password' | 'confirmation'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  async onFinishClick(): Promise<void> {
    const { password, confirmation } = this
    const { code, phoneNum, type } = this.props.args
    if (!password) return G.toast('新密码不能为空')
    if (!confirmation) return G.toast('请确认新密码')
    if (password !== confirmation) return G.toast('两次输入的密码不一致')
    const body = { phone: phoneNum, code, password }
    // The deed is named after the code, so a new SMS code makes a new deed, while another try with
    // the same code keeps its name.
    const send = () => new RequestTool().user.resetPassword(body)
    // The first try may have used up the code: a second would only be refused.
    const reply = await this.run(() => sendOnce({ deed: `password ${code}`, send }), {
      status: '正在处理....',
      failure: (text) => `重置密码失败：${text}`,
    })
    // Without a reply the page stays open with both entries, as it does when the server refuses.
    if (!reply) return
    if (!reply.ok) return G.toast(`重置密码失败：${reply.msg ?? ''}`)
    G.toast('重置成功')
    // Back to where the flow began: type "2" leads to the user's details, "1" to the login.
    const start = Number(type) === PasswordFlow.change ? '/userDetails' : '/login'
    // Takes away the pages of all the steps together, so going back cannot lead into a finished
    // one.
    rootNavigator.popUntil((route) => route.name === start, this.route)
  }
}
