import { CacheUserTool } from '@/cache/cache_user_tool'
import { draftsOwner } from '@/cache/drafts_owner'
import type { UserDataModel } from '@/models/account/user_data_model'
import { userIsBack } from '@/platform/comeback'
import { Platform } from '@/platform/host'
import { nextMoment } from '@/platform/moment'
import { ChangeNotifier, useProvider } from '@/platform/notifier'
import { Analytics } from '@/platform/system'
import { announceLogin } from '@/utils/account/login_change'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'

const TOUCHES = ['pointerdown', 'click']

export class UserModelNoti extends ChangeNotifier {
  /** Tells when somebody else is signed in, or nobody; the notifier itself also of each change to the record. */
  readonly identity = new ChangeNotifier()
  /** The moment (`nextMoment`) since which this user is signed in, or nobody: older questions were another's. */
  since = 0
  /** Nobody who has just signed out is asked back, until they touch the app again. */
  hasJustLeft = false

  get user(): UserDataModel | undefined {
    return CacheUserTool.user
  }

  set user(user: UserDataModel | undefined) {
    const isSame = user?.id === CacheUserTool.user?.id
    if (user?.id && G.hasConsent()) void Analytics.signIn(user.id)
    if (!isSame) this._begin(user)
    CacheUserTool.user = user
    CacheUserTool.saveUser(user)
    this.notifyListeners()
    if (isSame) return
    this.identity.notifyListeners()
    if (user) userIsBack()
  }

  /** The user leaves, and takes what they have written here with them. */
  signOut(): void {
    draftsOwner.id = undefined
    this.logout()
  }

  private _begin(user: UserDataModel | undefined): void {
    this.since = nextMoment()
    this.hasJustLeft = !user
    // A key or a screen reader presses without a pointer, and a pull has no click.
    if (!user) for (const type of TOUCHES) globalThis.addEventListener?.(type, this._onTouch, true)
  }

  /** The session had ended, and the login was declined. What it was refused may be there for anybody. */
  stayAway(): void {
    this._begin(undefined)
    userIsBack()
  }

  private readonly _onTouch = (): void => {
    this.hasJustLeft = false
    for (const type of TOUCHES) removeEventListener(type, this._onTouch, true)
  }

  /** However a session ends, it ends here. With `accelerate` the host gets the next one-key login ready. */
  logout({ accelerate = true } = {}): void {
    if (G.hasConsent()) void Analytics.signOut()
    this.user = undefined
    announceLogin(false)
    if (accelerate) (Platform.isIOS ? IOSTool : AndroidTool).onKeyLogin({ accelerate }).catch(console.warn)
  }
}

/** A post or a comment has its author's name and picture from when it was loaded; the user's own may be newer. */
export function useProfile(author: UserDataModel | undefined): UserDataModel | undefined {
  const { user } = useProvider(UserModelNoti)
  return user && user.id === author?.id ? user : author
}
