import { AppBarMatchEBModel } from '@/common/events'
import { type Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import type { Reply } from '@/request/reply'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'

const PUBLISHED = 11
const DISCOVERY_TAB = 3

/**
 * Tells what the server says. What is published is then found in the discovery tab, unless the user has left
 * `form`. A page that has come over it stays.
 */
export function finishPublishing(reply: Reply, form: Route | undefined, message = reply.msg): void {
  G.toast(message ?? (reply.ok ? '发布成功' : '发布失败，请重试'))
  if (!reply.ok) return
  UserActivityEventUtil.userActivityEvent(PUBLISHED, String(G.getTime()))
  Provider.of(FindFollowNoti).notifyRefresh()
  if (!form || !rootNavigator.routes.includes(form)) return
  rootNavigator.popUntil(() => false, form)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: DISCOVERY_TAB }))
}
