import { CacheUserTool } from '@/cache/cache_user_tool'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Platform } from '@/platform/host'
import { ChangeNotifier } from '@/platform/notifier'
import { Analytics } from '@/platform/system'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'

export class UserModelNoti extends ChangeNotifier {
  get user(): UserDataModel | undefined {
    return CacheUserTool.user
  }

  set user(user: UserDataModel | undefined) {
    if (user?.id && G.hasConsent()) void Analytics.signIn(user.id)
    CacheUserTool.user = user
    CacheUserTool.saveUser(user)
    this.notifyListeners()
  }

  /** With `accelerate` the host gets the next one-key login ready. */
  logout({ accelerate = true } = {}): void {
    if (G.hasConsent()) void Analytics.signOut()
    this.user = undefined
    if (accelerate) (Platform.isIOS ? IOSTool : AndroidTool).onKeyLogin({ accelerate }).catch(console.warn)
  }
}
