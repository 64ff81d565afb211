import { Platform } from '@/platform/host'
import { type Route, rootNavigator } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import type { RouteName, RouteParams, RouteResult } from '@/routes/route_types'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { oneKeyLogin } from './login'
import { toast } from './toasts'

export { routeObserver } from '@/platform/route_observer'

/** Opening one of these replaces the current screen. */
export const toobarRouteNameList: readonly string[] = ['/', '/match', '/release', '/find', '/mine']

/** When the current page visit began, in epoch milliseconds. */
export let pageVisitTime = 0
/** The number of visits since the app started. */
export let bootDeep = 0

export function pop(result?: unknown): void {
  rootNavigator.pop(result)
}

async function _open<Name extends RouteName>(
  name: Name,
  args: unknown,
  replacing?: Route,
): Promise<RouteResult<Name>> {
  const isReady = (route: Route) => route.isPrepared && route.name === name
  const route = rootNavigator.entries.find(isReady) ?? rootNavigator.onGenerateRoute?.(name, args)
  if (route) return replacing ? rootNavigator.replace(route, replacing) : rootNavigator.push(route)
  toast('该功能暂未开放')
  return undefined
}

/** Opens the route as it is: no login gate, no visit record. */
export function openRoute<Name extends RouteName>(
  name: Name,
  ...[args]: RouteParams<Name>
): Promise<RouteResult<Name>> {
  return _open(name, args)
}

/** The same, in the place of `old`. */
export function replaceRoute<Name extends RouteName>(
  old: Route | undefined,
  name: Name,
  ...[args]: RouteParams<Name>
): Promise<RouteResult<Name>> {
  return _open(name, args, old)
}

/** Builds the screen out of sight, so that it is there when it replaces `old`. Answers the function that drops it. */
export function prepareRoute(old: Route, name: '/index'): () => void {
  const route = rootNavigator.onGenerateRoute?.(name)
  return route ? rootNavigator.prepare(route, old) : () => {}
}

/** Answers what the screen is closed with. */
export function pushNamedCallBack<Name extends RouteName>(
  name: Name,
  ...[args]: RouteParams<Name>
): Promise<RouteResult<Name>> {
  if (name === '/login') return oneKeyLogin(name) as Promise<RouteResult<Name>>
  StatUtil.visitRecord(name, { arguments: args })
  return _open(name, args, toobarRouteNameList.includes(name) ? rootNavigator.top : undefined)
}

export function pushNamed<Name extends RouteName>(name: Name, ...args: RouteParams<Name>): void {
  void pushNamedCallBack(name, ...args)
}

function _leaveClient(): void {
  void (Platform.isIOS ? IOSTool.popVC() : AndroidTool.finishBack()).catch(console.warn)
}

/** Leaves the screen, or the whole client when it is the last one. */
export function goBackNative({ data }: { data?: unknown } = {}): void {
  if (rootNavigator.canPop()) pop(data)
  else _leaveClient()
}

/** The Back key, and the arrow in a bar. */
export async function goBack(): Promise<void> {
  if (!(await rootNavigator.maybePop())) _leaveClient()
}

export function updatePageVisitRecordParameter(): void {
  pageVisitTime = Date.now()
  bootDeep++
}

export function addPageVisitRecord(pageName?: string): void {
  void new RequestTool().stat.addPageVisitRecord(pageName)
}
