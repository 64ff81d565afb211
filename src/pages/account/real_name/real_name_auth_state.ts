/*
 * Runs real-name authentication in steps: the SMS code is verified, the server issues an order,
 * and the host app does the face or card step with it. What the steps yield gathers in `_attempt`
 * until `validate` sends it and closes the page with true. RealNameAuthView shares the open page
 * and the reason of the last failure with code outside this class.
 */
import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PhoneCodeType } from '@/common/phone_code_type'
import { Platform } from '@/platform/host'
import { parseStr } from '@/platform/loose'
import { UnsureError } from '@/platform/readable_error'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { RealNameAuthView } from '../real_name_auth_view'
import styles from './real_name_auth_body.module.css'

const FAILED = '实名认证失败，请稍后重试~'
/**
 * Passed to the host as the step's `type`, so the numbers are part of what both sides must agree
 * on.
 */
const HostStep = { face: 0, card: 1 }
const EXPLANATION = `实名认证之后，通过我们后台审核，成为主播，才能在“Korvel助手”app中直播
我司的相关措施
1 我司对于实名认证后的用户数据都是进行加密存储并禁止查看，严格保护用户隐私权利。
2 我司有相关人员实时监播，一旦发现播放的内容超出我司业务范围之外会对其账号进行封禁。
3 对于发现在我司提供直播时触犯了相关法律法规的内容，我司会立即停止其直播权限，并对其直播信号进行掐断，保留证据向有关部门进行举报。
4 对于违反公序良俗的内容我司也一并进行封禁，尤其对于涉政，涉黄，涉毒，涉毒等违法犯罪行为一律实行零容忍并永久封禁其账号并收集证据向有关部门进行提交。
`

/**
 * The values also serve as tab positions and as indexes into `_codes`, so they must remain 0 and
 * 1.
 */
export enum Way {
  typed = 0,
  card = 1,
}

/** What the steps gather for the validation. */
const _newAttempt = () => ({
  idCard: '',
  name: '',
  code: '',
  ocrOrderNo: '',
  faceOrderNo: undefined as string | undefined,
})

export class RealNameAuthState extends BasicUmengState {
  readonly phone = CacheUserTool.user?.phoneNo ?? ''
  way = Way.typed
  name = ''
  idCard = ''
  /**
   * One code for each way, indexed by Way, so switching back finds the code typed earlier.
   */
  private readonly _codes = ['', '']
  private _attempt = _newAttempt()

  getName() {
    return 'RealNameAuthView'
  }

  initState() {
    RealNameAuthView.page = this
    const leftOnTap = () => {
      G.pop()
      this.close()
    }
    const contentWidget = createElement('p', { className: styles.explanation }, EXPLANATION)
    // Deferred until the current call has finished, so the dialog isn't opened in the middle of
    // initialising. Its left button closes the dialog and then the page.
    this.after(0, () => G.showCustomDialog({ contentWidget, leftOnTap }))
  }

  dispose() {
    // A newer page may have registered itself before this one is disposed, and must not be
    // cleared.
    if (RealNameAuthView.page === this) RealNameAuthView.page = undefined
  }

  get maskedPhone(): string {
    const { phone } = this
    // Hides three digits in the middle: '12345678901' becomes '12345***901'. A number shorter than
    // 11 is shown as it is.
    return phone.length < 11 ? phone : `${phone.slice(0, 5)}***${phone.slice(8)}`
  }

  /** Each way has its own. */
  get code(): string {
    return this._codes[this.way]
  }

  set code(code: string) {
    this._codes[this.way] = code
  }

  change(values: Partial<Pick<RealNameAuthState, 'name' | 'idCard' | 'code'>>): void {
    // Object.assign goes through setters, so a `code` passed here lands in the slot of the current
    // way.
    this.setState(() => Object.assign(this, values))
  }

  setWay(way: Way): void {
    // A switch starts a fresh attempt, so order numbers from one way can't be sent with the other.
    // Typed names, ID numbers and codes lie outside the attempt and stay.
    if (way !== this.way) this.setState(() => Object.assign(this, { way, _attempt: _newAttempt() }))
  }

  async checkCode(): Promise<void> {
    const { way, code } = this
    // Spaces inside the ID number are removed too, so '1234 5678' is sent as '12345678'. A name
    // loses only those at its ends.
    const [name, idCard] = [this.name.trim(), this.idCard.replace(/\s/g, '')]
    if (way === Way.typed && !name) return G.toast('请输入姓名')
    if (way === Way.typed && !idCard) return G.toast('请输入身份证号')
    if (!code) return G.toast('请输入验证码')
    const body = { codeType: PhoneCodeType.realName, phone: this.phone, code }
    const reply = await this.run(() => new RequestTool().user.verifyCode(body), { failure: '验证失败' })
    // Stops on a failed or refused check, and also when the page was left during the request.
    if (!reply?.okOrToast('验证失败') || !this.mounted) return
    // Stored once the server has accepted it, so `validate` sends a code that was verified.
    this._attempt.code = code
    await (way === Way.typed ? this.getFaceID(name, idCard) : this.getSign())
  }

  async getSign(): Promise<void> {
    const reply = await this._request(() => new RequestTool().user.userOcrSign())
    if (!reply) return
    // Recorded before the host starts, so the order number is there when its step ends.
    this._attempt.ocrOrderNo = parseStr(reply.map?.orderNo) ?? ''
    await this._startHost(HostStep.card, reply)
  }

  async getFaceID(name: string, idCard: string): Promise<void> {
    const body = { name, idNo: idCard, sourcePhotoType: '2', ocrType: '1' }
    const reply = await this._request(() => new RequestTool().user.userGetFaceID(body))
    if (!reply) return
    // Name and ID number enter the attempt along with the order issued for them. In the card way
    // they stay empty.
    Object.assign(this._attempt, { name, idCard, faceOrderNo: parseStr(reply.map?.orderNo) })
    await this._startHost(HostStep.face, reply)
  }

  async validate(): Promise<void> {
    // Both order numbers travel in the body; the one for the way not taken still has its initial
    // value.
    const body = { ...this._attempt, phone: this.phone }
    const reply = await this._request(() => new RequestTool().user.userValidation(body))
    if (!reply) return
    G.toast(reply.msg ?? '实名认证成功')
    this.close(true)
  }

  /** The reply when it is a success. */
  private async _request(send: () => Promise<Reply>): Promise<Reply | undefined> {
    const attempt = () =>
      send().catch((error) => {
        // An UnsureError brings its own message; other errors are recorded with the general text.
        // Rethrowing keeps the failure visible to `run`.
        RealNameAuthView.lastFailure = error instanceof UnsureError ? error.message : FAILED
        throw error
      })
    const reply = await this.run(attempt, { failure: FAILED })
    // Without a reply the catch above has recorded the reason of a failed send. A refusal has its
    // toast from `okOrToast`, and its message is recorded below for the back button.
    if (!reply || reply.okOrToast(FAILED)) return reply
    RealNameAuthView.lastFailure = reply.msg ?? FAILED
    return undefined
  }

  private async _startHost(type: number, reply: Reply): Promise<void> {
    // Whoever left during the request shouldn't be met by the host's screen.
    if (!this.mounted) return
    // `userId` comes after the spread, so it wins over one in the reply.
    const step = { type, data: { ...reply.map, userId: CacheUserTool.user?.id } }
    const starting = Platform.isIOS ? IOSTool.realNameAuthentication(step) : AndroidTool.rzOcrFace(step)
    // A start that fails ends in a toast and isn't thrown on, so the form can be submitted again.
    await starting.catch(() => G.toast(FAILED))
  }
}
