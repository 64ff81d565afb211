/*
 * Registers a phone number with its SMS code. The form writes through `change`; `onRegister`
 * checks the number before it sends anything. A refused or failed request leaves the screen open
 * with its values, while success closes it without logging in.
 */
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { ValidatePhoneNum } from '@/utils/text/string_tool'

export class RegisterState extends BasicUmengState {
  phone = ''
  code = ''

  getName() {
    return 'RegisterView'
  }

  change(values: Partial<Pick<RegisterState, 'phone' | 'code'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  async onRegister(): Promise<void> {
    if (!ValidatePhoneNum.phoneNumber(this.phone)) return G.toast('请输入正确的手机号码')
    const { phone, code } = this
    const reply = await this.run(() => new RequestTool().user.register({ phone, code }), {
      status: '注册中',
      failure: '注册失败',
    })
    if (!reply?.okOrToast('注册失败')) return
    G.toast('注册成功')
    this.close()
  }
}
