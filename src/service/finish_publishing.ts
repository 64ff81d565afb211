import { AppBarMatchEBModel } from '@/common/events'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import type { Reply } from '@/request/reply'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'

const PUBLISHED = 11
const DISCOVERY_TAB = 3

/** Tells what the server says. What is published is then found in the discovery tab, unless the user has left. */
export function finishPublishing(reply: Reply, isStillOpen: boolean, message = reply.msg): void {
  G.toast(message ?? (reply.ok ? '发布成功' : '发布失败，请重试'))
  if (!reply.ok) return
  UserActivityEventUtil.userActivityEvent(PUBLISHED, String(G.getTime()))
  Provider.of(FindFollowNoti).notifyRefresh()
  if (!isStillOpen) return
  rootNavigator.popUntil(() => false)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: DISCOVERY_TAB }))
}
