import { AppBarMatchEBModel } from '@/common/events'
import { type Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { FindFollowNoti } from '@/provider/content_notis'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { TimeTool } from '@/utils/text/time_tool'

const PUBLISHED = 11
const DISCOVERY_TAB = 3

/** For `sendOnce`: looks among the user's posts for one of this title, which is the text of a post without one. */
export async function findPublished(title: string, since: number): Promise<Reply | null> {
  const { list = [] } = await new RequestTool().minePublish.getMinePublishCircle(undefined)
  const isThere = list.some(({ displayDatas: [post] = [] }) => {
    return post?.title === title && TimeTool.dateToMillisecondsSinceEpoch(post.pubTime) >= since
  })
  return isThere ? new Reply({ code: 200, status: 1 }) : null
}

/**
 * Tells what the server says. What is published is then found in the discovery tab, unless the user has left
 * `form`. A page that has come over it stays.
 */
export function finishPublishing(reply: Reply, form: Route | undefined, message = reply.msg): void {
  G.toast(message ?? (reply.ok ? '发布成功' : '发布失败，请重试'))
  if (!reply.ok) return
  UserActivityEventUtil.userActivityEvent(PUBLISHED, String(G.getTime()))
  if (!form || !rootNavigator.routes.includes(form)) return
  rootNavigator.popUntil(() => false, form)
  // The feed there starts over, with the new post on top.
  Provider.of(FindFollowNoti).notifyRefresh()
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: DISCOVERY_TAB }))
}
