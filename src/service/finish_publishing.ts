import { AppBarMatchEBModel, DISCOVERY_TAB } from '@/common/events'
import { type Route, rootNavigator } from '@/platform/navigator'
import { UnsureError } from '@/platform/readable_error'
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

/** The title with which each form was first sent without an answer. */
const _titles = new WeakMap<object, string>()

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
  const sentTitle = _titles.get(form) ?? title
  const find = async (since: number) => {
    const { list = [] } = await new RequestTool().minePublish.getMinePublishCircle(undefined)
    const own = list.flatMap(({ displayDatas: [one] = [] }) => one ?? [])
    const recent = own.filter(({ pubTime }) => TimeTool.isSince(pubTime, since))
    if (recent.some((one) => one.title?.trim() === sentTitle.trim())) return Reply.done
    if (recent.length > 0) throw new Error('it may be one of them')
    return undefined
  }
  const post = { deed: `post ${sentTitle}`, form, content: [title, rest], find, ...steps }
  return sendOnce(post).catch((error) => {
    if (error instanceof UnsureError) _titles.set(form, sentTitle)
    throw error
  })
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
