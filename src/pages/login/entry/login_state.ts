/*
 * Holds what one tab of the login form has typed and sends it. The form writes through `change`,
 * which redraws; `onLogin` posts the values and, once the reply is accepted, leaves the rest to
 * `completeLogin`.
 */
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { completeLogin } from './complete_login'

export enum LoginType {
  code = 1,
  password = 2,
}

/** One tab of the login form. */
export class LoginState extends ViewState<{ type: LoginType }> {
  account = ''
  /** The SMS code or the password. */
  secret = ''
  hidden = true

  change(values: Partial<Pick<LoginState, 'account' | 'secret' | 'hidden'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  async onLogin(): Promise<void> {
    // Both kinds of secret travel as `password`; `type` tells them apart, 1 for an SMS code and 2
    // for a password.
    const body = { account: this.account, password: this.secret, type: this.props.type }
    const reply = await this.run(() => new RequestTool().user.login(body), { failure: '登录失败' })
    if (reply?.okOrToast('登录失败')) await completeLogin(this.route)
  }
}
