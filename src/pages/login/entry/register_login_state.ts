/*
 * Signs a user in through QQ, WeChat or Apple. The first two answer `getUser` directly with the
 * data to sign in with. Apple's way has two halves: `getUser` merely starts it, and the result
 * arrives later at the static `appleIDLogin`, which finds its screen through `_latest`. All three
 * end in `_signIn`, which sends the request and completes the login.
 */
import { Platform } from '@/platform/host'
import { isJson, type Json } from '@/platform/model'
import type { AuthTarget } from '@/platform/system'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { authorise, readExternalAccount } from '@/utils/account/external_account'
import { G } from '@/utils/g'
import { IOSTool } from '@/utils/host/ios_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { completeLogin } from './complete_login'

const FAILED = '登录失败请重试'
const APPLE_ERRORS: Record<number, string> = {
  1000: '授权请求失败未知原因',
  1001: '用户取消了授权请求',
  1002: '授权请求响应无效',
  1003: '未能处理授权请求',
  1004: '授权请求失败',
}

export class RegisterLoginState extends BasicUmengState {
  /** The screen that opened last takes Apple's answer. */
  private static _latest?: RegisterLoginState

  static async appleIDLogin({ code, data }: Json): Promise<void> {
    // A missing code passes here and gets the general text below; a code of another type, such as
    // the string "0", throws.
    if (code != null && !Number.isInteger(code)) throw new TypeError('malformed Apple ID result')
    if (code !== 0) return G.toast(APPLE_ERRORS[Number(code)] ?? '授权失败~')
    // Absent fields are sent as null, and data that is no object counts as having none.
    const { identityToken = null, nickName = null, email = null } = isJson(data) ? data : ({} as Json)
    const request = () => new RequestTool().user.appleIDLogin({ identityToken, nickName, email })
    await RegisterLoginState._latest?._signIn(request, { announce: false })
  }

  getName() {
    return 'RegisterLoginView'
  }

  initState() {
    RegisterLoginState._latest = this
    this.setAgreed(false)
  }

  get offersApple(): boolean {
    // The comparison is negated so that an unknown version still offers the button: "12.4" gives
    // 12 and hides it, "13.1" gives 13 and shows it, and a missing one gives NaN, which is not
    // below 13.
    return Platform.isIOS && !(Number.parseInt(G.iosDeviceInfo?.systemVersion ?? '', 10) < 13)
  }

  setAgreed(agreed: boolean): void {
    this.setState(() => G.setLoginXieyiTicked(agreed))
  }

  async getUser(target: AuthTarget | 'apple'): Promise<void> {
    if (target === 'apple') return IOSTool.startAppleIDLogin().catch(() => G.toast(FAILED))
    const data = await this.run(() => authorise(target, { afresh: target === 'qq' && Platform.isIOS }), {
      overlay: false,
      failure: FAILED,
      // One that was left in the other app blocks no other way to sign in.
      key: target,
    })
    if (!data) return
    await this._signIn(() => {
      // Read inside the request, so that an error thrown here reaches `run` just as a failed
      // request does.
      const account = readExternalAccount(target, data)
      const { user } = new RequestTool()
      return target === 'qq' ? user.qqLogin(account) : user.wechatLogin(account)
    })
  }

  private async _signIn(request: () => Promise<Reply>, options?: { announce: boolean }): Promise<void> {
    const reply = await this.run(request, { status: '登录中', failure: FAILED })
    if (!reply?.okOrToast(FAILED)) return
    G.toast('登录成功')
    await completeLogin(this.route, options)
  }
}
