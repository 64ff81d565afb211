/*
 * Serves a web page's requests about its user: signing in, binding a phone, checking an identity,
 * and loading the user again after a payment. requestModalServer finds the flow in MODALS, runs it
 * through the view's inTurn and answers with its outcome. The phone and identity flows both begin
 * at _launchLogin, and the identity check also needs a bound phone. refreshUserInfo sends the page
 * no answer.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PhoneBindView } from '@/pages/account/phone_bind_view'
import { RealNameAuthView } from '@/pages/account/real_name_auth_view'
import { MyView } from '@/pages/toolbar/my_view'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { G } from '@/utils/g'
import type { Caller } from './caller'
import { readFields } from './protocol'

const VIP_IDS = ['10001', '10003', '10000', '10005']
const VIP_CHECKS = 3
const VIP_CHECK_MS = 2000

type Outcome = [success: boolean, msg?: string]

const _hasBindPhone = () => Boolean(CacheUserTool.user?.phoneNo)

async function _launchLogin(): Promise<boolean> {
  if (!CacheUserTool.user) await G.launchLogin()
  return CacheUserTool.user !== undefined
}

async function _forceLogin(): Promise<Outcome> {
  Provider.of(UserModelNoti).logout({ accelerate: false })
  return [await _launchLogin()]
}

async function _phoneBind(): Promise<Outcome> {
  if (!(await _launchLogin())) return [false, '未登录']
  if (_hasBindPhone()) return [true, '已绑定手机']
  await PhoneBindView.launch()
  // What counts is the cached user after the screen has closed, so leaving it without binding
  // gives false.
  return [_hasBindPhone()]
}

async function _realAuth(): Promise<Outcome> {
  if (!(await _launchLogin())) return [false, '未登录']
  if (!_hasBindPhone()) await PhoneBindView.launch()
  if (!_hasBindPhone()) return [false, '未绑定手机']
  const result: unknown = await RealNameAuthView.push()
  if (result === undefined) return [false, '用户取消']
  if (result === true) return [true, '成功']
  return [false, typeof result === 'string' ? result : '失败']
}

const MODALS = new Map([
  ['login', _forceLogin],
  ['phoneAuth', _phoneBind],
  ['idAuth', _realAuth],
])

export async function requestModalServer(text: string, { view, answer }: Caller): Promise<void> {
  const modal = MODALS.get(readFields(text, { modalType: 'text' }).modalType ?? '')
  if (!modal) return
  // A flow that throws still gets an answer, as a failure. An outcome without a text sends msg as
  // null.
  const [success, msg = null] = await view.inTurn(modal).catch((): Outcome => [false, '失败'])
  answer('requestModalServerHandle', { success, msg })
}

/** The server may hear of a payment later than the page does. The checks go on when the page is closed. */
export async function refreshUserInfo(text: string): Promise<void> {
  // The page may send a number or a text: 10001 becomes '10001', which the strict comparisons
  // below need.
  const vipType = String(readFields(text).vipType ?? '')
  if (!VIP_IDS.includes(vipType)) return void (await MyView.loadData())
  // Waits before each load, so the loads start after about 2, 4 and 6 seconds plus their own time.
  // They stop early once the user has the VIP that was named, or when no user comes back.
  for (let check = 0; check < VIP_CHECKS; check++) {
    await G.sleep(VIP_CHECK_MS)
    const user = await MyView.loadData()
    if (!user || user.vipID === vipType) return
  }
}
