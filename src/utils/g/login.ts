import { CacheUserTool } from '@/cache/cache_user_tool'
import { OneKeyLoginResultModel } from '@/models/account/login_models'
import type { UserDataModel } from '@/models/account/user_data_model'
import { InitUserSet } from '@/pages/login/init_user_set_view'
import { Platform } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { announceLogin } from '@/utils/account/login_change'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { hasConsent, recordConsent, showUserClauseDialog } from './consent'
import { openRoute, pushNamedCallBack } from './navigation'
import { loadingShow, toast } from './toasts'

const BUSY_MS = 2000
const NO_CARRIER = 2
/** The user asked for another way to sign in, or the carrier has none to offer. */
const OTHER_WAY_CODES = [1, NO_CARRIER]

/** While it is set, another tap that needs a user doesn't ask the host again. */
let _isSigningIn = false

export function launchLogin(): Promise<unknown> {
  return pushNamedCallBack('/login')
}

/** Whether somebody is signed in. If not, the login opens. */
export function requireSignIn(): boolean {
  if (!CacheUserTool.user) void launchLogin()
  return CacheUserTool.user !== undefined
}

/** Reads the signed-in user from the server again. Answers nothing when that fails. */
export async function reloadUser(): Promise<UserDataModel | undefined> {
  if (!CacheUserTool.user) return undefined
  const user = await new RequestTool().user.detail().catch(() => undefined)
  // A reply that outlives its session must not sign the user in again.
  if (!user?.id || user.id !== CacheUserTool.user?.id) return undefined
  Provider.of(UserModelNoti).user = user
  return user
}

/** After a login: asks a new user to complete the profile, and waits until that is done or skipped. */
export async function checkUserNicknameAndPhoto(): Promise<void> {
  const { user } = CacheUserTool
  if (user?.updatedNickname === 0 && !user.photo) await InitUserSet.show(user)
}

/** Nothing when the host says nothing, or a login is under way. */
async function _askHost(): Promise<OneKeyLoginResultModel | undefined> {
  if (_isSigningIn) return undefined
  _isSigningIn = true
  const timer = setTimeout(() => {
    _isSigningIn = false
  }, BUSY_MS)
  try {
    const answer = await (Platform.isIOS ? IOSTool : AndroidTool).onKeyLogin()
    return answer ? OneKeyLoginResultModel.fromJson(JSON.parse(answer)) : undefined
  } finally {
    clearTimeout(timer)
    _isSigningIn = false
  }
}

/** Signs in through the carrier and answers the server's reply, or falls back to the login page `name`. */
export async function oneKeyLogin(name: '/login'): Promise<unknown> {
  if (!hasConsent()) await showUserClauseDialog()
  if (!hasConsent()) return undefined

  const result = await _askHost().catch(() => OneKeyLoginResultModel.of({ retCode: NO_CARRIER }))
  const isBroken = result?.retCode === OneKeyLoginResultModel.CODE_ERROR
  if (isBroken) {
    toast(`${result.retCodeStr ?? ''}运营商获取认证失败,请开启飞行模式等待2分钟后再次打开再尝试`)
  }
  // biome-ignore lint/plugin/late: the carrier's own page lay over the app
  if (isBroken || OTHER_WAY_CODES.includes(result?.retCode ?? 0)) return openRoute(name)
  if (result?.retCode !== 0) return undefined

  recordConsent(true)
  _isSigningIn = true
  const endLoading = loadingShow()
  const reply = await new RequestTool().user
    .oneKeyLogin({ accessToken: result.token, outId: result.requestID })
    .catch(() => void toast('登录失败'))
    .finally(() => {
      _isSigningIn = false
      endLoading()
    })
  if (reply?.okOrToast('登录失败')) {
    await checkUserNicknameAndPhoto()
    announceLogin(true)
  }
  return reply
}
