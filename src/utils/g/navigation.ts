import { Platform } from '@/platform/host'
import { type Route, rootNavigator } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import type { RouteName } from '@/routes/route_name'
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

/** Opens the route as it is: no login gate, no visit record. With `replacing`, in that route's place. */
export async function openRoute<R>(
  name: RouteName,
  args?: unknown,
  replacing?: Route,
): Promise<R | undefined> {
  const route = rootNavigator.onGenerateRoute?.(name, args)
  if (route) return replacing ? rootNavigator.replace<R>(route, replacing) : rootNavigator.push<R>(route)
  toast('该功能暂未开放')
  return undefined
}

/** Answers what the screen is closed with. */
export function pushNamedCallBack<R>(name: RouteName, args?: unknown): Promise<R | undefined> {
  if (name === '/login') return oneKeyLogin(name, args) as Promise<R | undefined>
  StatUtil.visitRecord(name, { arguments: args })
  return openRoute<R>(name, args, toobarRouteNameList.includes(name) ? rootNavigator.top : undefined)
}

export function pushNamed(name: RouteName, args?: unknown): void {
  void pushNamedCallBack(name, args)
}

export function goHomeAndPushNamed(name: RouteName, args?: unknown): void {
  rootNavigator.popUntil((route) => route.name === '/index')
  setTimeout(() => pushNamed(name, args), name === '/shortVideo' ? 1000 : 500)
}

/** Leaves the screen, or the whole client when it is the last one. */
export function goBackNative({ data }: { data?: unknown } = {}): void {
  if (rootNavigator.canPop()) pop(data)
  else void (Platform.isIOS ? IOSTool.popVC() : AndroidTool.finishBack()).catch(console.warn)
}

export function updatePageVisitRecordParameter(): void {
  pageVisitTime = Date.now()
  bootDeep++
}

export function addPageVisitRecord(pageName?: string): void {
  void new RequestTool().stat.addPageVisitRecord(pageName)
}
