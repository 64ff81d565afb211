import { AppBarMatchEBModel, DISCOVERY_TAB } from '@/common/events'
import { type Route, rootNavigator } from '@/platform/navigator'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { isForm } from '@/routes/form_closer'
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

interface Post {
  page?: number
  title: string
  written: string
}

/** What was sent last, by its deed. */
const _sent = new Map<string, Post>()

/**
 * `sendOnce` for what is found again among the user's posts, by its title, or by its text when it has none. `form` is
 * what else was filled in: once that has changed, the post that is there isn't this one. Another title on another page
 * is another post.
 */
export function publishOnce(
  title: string,
  form: unknown,
  send: () => Promise<Reply | undefined>,
): Promise<Reply | undefined> {
  const post: Post = { page: rootNavigator.topPage?.id, title, written: JSON.stringify([title, form]) }
  const isSame = (one: Post) => one.page === post.page || one.title === title
  const [deed] = [..._sent].find(([, one]) => isSame(one)) ?? [`post ${title}`]
  const publish = () => {
    _sent.set(deed, post)
    return send()
  }
  return sendOnce(deed, publish, async (since) => {
    const { list = [] } = await new RequestTool().minePublish.getMinePublishCircle(undefined)
    const own = list.flatMap(({ displayDatas: [one] = [] }) => one ?? [])
    const recent = own.filter(({ pubTime }) => TimeTool.isSince(pubTime, since))
    if (recent.length === 0) return false
    const isThere = _sent.get(deed)?.written === post.written && recent.some((one) => one.title === title)
    return isThere ? Reply.done : null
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
    const isFilledIn = isForm(route) && !PASSED.includes(route.name)
    isBelow ||= !isFilledIn
    return isBelow && isFilledIn
  }
  rootNavigator.popUntil(isOther, form)
  G.eventBus.fire(AppBarMatchEBModel.of({ tabIndex: DISCOVERY_TAB }))
}
