import { AppBarMatchEBModel, DISCOVERY_TAB } from '@/common/events'
import { type Route, rootNavigator } from '@/platform/navigator'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { RouteName } from '@/routes/route_types'
import { G } from '@/utils/g'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { TimeTool } from '@/utils/text/time_tool'
import { sendOnce } from './send_once'

const PUBLISHED = 11
/** The user has gone through them, and left nothing there. */
const PASSED: (string | undefined)[] = [
  '/manageOrganizationHomepage',
  '/search',
  '/searchIndex',
] satisfies RouteName[]

/**
 * `sendOnce` for what is found again among the user's posts, by its title, or by its text when it has none. `rest` is
 * what else the form holds: once that has changed, the post that is there isn't this one.
 */
export function publishOnce<P>(
  form: object,
  title: string,
  rest: unknown,
  steps: { prepare: () => Promise<P | undefined>; send: (prepared: P) => Promise<Reply> },
): Promise<Reply | undefined> {
  const content = () => ({ title, rest })
  const find = async (since: number, sent: { title: string }) => {
    const { list = [] } = await new RequestTool().minePublish.getMinePublishCircle(undefined)
    const own = list.flatMap(({ displayDatas: [one] = [] }) => one ?? [])
    const recent = own.filter(({ pubTime }) => TimeTool.isSince(pubTime, since))
    if (recent.some((one) => one.title?.trim() === sent.title.trim())) return Reply.done
    if (recent.length > 0) throw new Error('it may be one of them')
    return undefined
  }
  return sendOnce({ deed: `post ${title}`, form, content, find, ...steps })
}

/**
 * Tells what the server says. What is published is then found in the discovery tab, unless the user has left
 * `form`. A page that has come over it stays, and so does another form below it.
 */
export function finishPublishing(reply: Reply, form: Route | undefined, message = reply.msg): void {
  G.toast(message ?? (reply.ok ? '发布成功' : '发布失败，请重试'))
  if (!reply.ok) return
  UserActivityEventUtil.userActivityEvent(PUBLISHED, String(G.getTime()))
  if (!form || !rootNavigator.routes.includes(form)) return
  // Those right below it are its own steps.
  let isBelow = false
  const isOther = (route: Route) => {
    const isFilledIn = route.isForm && !PASSED.includes(route.name)
    isBelow ||= !isFilledIn
    return isBelow && isFilledIn
  }
  rootNavigator.popUntil(isOther, form)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: DISCOVERY_TAB }))
}
