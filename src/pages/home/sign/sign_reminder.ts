import { CacheUserTool } from '@/cache/cache_user_tool'
import { Provider } from '@/platform/notifier'
import { preferences } from '@/platform/preferences'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'

const REMINDED_KEY = 'signDayKey'

/** Renews the token and the user's record. False when the user is gone; it fails when the server is out of reach. */
async function _renewSession(): Promise<boolean> {
  const id = CacheUserTool.user?.id
  if (!CacheUserTool.user) return false
  const users = Provider.of(UserModelNoti)
  const token = (await new RequestTool().user.UserRefreshToken()).map?.token
  // Somebody else may have signed in while a reply was on its way.
  if (!users.user || users.user.id !== id) return false
  if (!token || typeof token !== 'string') {
    users.logout()
    return false
  }
  users.user.accessToken = token
  // Now, since the old token may be void and the next call may fail.
  CacheUserTool.saveUser(users.user)
  const fresh = await new RequestTool().user.detail()
  if (!fresh || users.user?.id !== id) return false
  users.user = fresh
  return true
}

/** True once a day, for a user who wants to be reminded and hasn't signed in yet. */
export async function takeSignReminder(): Promise<boolean> {
  if (!(await _renewSession()) || CacheUserTool.user?.todaySign) return false
  const today = TimeTool.formatYYYYMMDD(new Date())
  if (!preferences.getBool('SignNoticeKey') || preferences.getString(REMINDED_KEY) === today) return false
  preferences.setString(REMINDED_KEY, today)
  return true
}
