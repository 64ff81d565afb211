import { FollUserEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { HomeCusDataModel } from '@/models/config/home_cus_data_model'
import { Platform } from '@/platform/host'
import { isJson } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { UserModelNoti } from '@/provider/user_model_noti'
import { announceLogin } from '@/utils/account/login_change'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { IOSTool } from '@/utils/host/ios_tool'
import { draftsOwner } from './drafts_owner'

const USER_KEY = 'user'

function _readUser(json: unknown): UserDataModel {
  if (!isJson(json)) throw new TypeError('expected an object')
  return UserDataModel.fromJson(json)
}

function _textOf(user: UserDataModel | undefined): string {
  return user ? JSON.stringify(user) : ''
}

function _tellHost(user: UserDataModel | undefined): void {
  const told = Platform.isIOS ? IOSTool.loginStatusChange(user) : AndroidTool.loginStatus(user)
  told.catch(console.warn)
}

export class CacheUserTool {
  /** Who is signed in. Change it through `UserModelNoti`. */
  static user?: UserDataModel

  /** Nobody follows, shields or reports themselves, so views ask whose thing they show. */
  static isViewer(userID: string | undefined): boolean {
    return userID !== undefined && userID === CacheUserTool.user?.id
  }

  static isOwnRoom(roomID: string | undefined): boolean {
    return !!roomID && roomID === CacheUserTool.user?.roomID
  }

  /** The choice of the sport preference page. */
  static get sportType(): number | undefined {
    return HomeCusDataModel.saved()?.sportType
  }

  static init(): void {
    CacheUserTool.user = CacheUserTool._saved
    draftsOwner.id = CacheUserTool.user?.id ?? draftsOwner.id
    if (CacheUserTool.user && Platform.isIOS) _tellHost(CacheUserTool.user)
    preferences.watch(USER_KEY, CacheUserTool._followOtherTab)
  }

  /** For when the host has changed the saved user. */
  static reloadUserInfo(): void {
    Provider.of(UserModelNoti).user = CacheUserTool._saved ?? CacheUserTool.user
  }

  static saveUser(user: UserDataModel | undefined): void {
    draftsOwner.id = user?.id ?? draftsOwner.id
    // Two tabs that save what they hear of each other would go on for ever.
    if (!CacheUserTool._isSaved(user)) preferences.setString(USER_KEY, _textOf(user))
    if (!user) void FloatPlayPlugin.destroy()
    G.eventBus.fire(new FollUserEBModel())
    _tellHost(user)
  }

  private static get _saved(): UserDataModel | undefined {
    return preferences.getParsed(USER_KEY, _readUser)
  }

  private static _isSaved(user: UserDataModel | undefined): boolean {
    return _textOf(CacheUserTool._saved) === _textOf(user)
  }

  private static _followOtherTab(saved: string | null): void {
    const users = Provider.of(UserModelNoti)
    // A sign-out holds, also when this tab has saved its user in the same moment.
    const user = !saved && CacheUserTool._isSaved(users.user) ? undefined : CacheUserTool._saved
    const isSame = user?.id === users.user?.id
    if (user) users.user = user
    else users.logout({ accelerate: false })
    if (user && !isSame) announceLogin(true)
  }
}
