import type { ReactNode } from 'react'
import { HomeCusView } from '@/pages/home/home_cus_view'
import { LaunchPageView } from '@/pages/launch/launch_page_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { ToolbarView } from '@/pages/toolbar/toolbar_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { Route } from '@/platform/navigator'
import { MatDetailsPageRouter } from './entity/match_routers'
import type { RouteName } from './route_name'

const _routes: { [Name in RouteName]?: (args: never) => ReactNode } = {
  '/': () => <LaunchPageView />,
  '/index': () => <ToolbarView />,
  '/match': () => <ToolbarView />,
  '/release': () => <ToolbarView />,
  '/find': () => <ToolbarView />,
  '/mine': () => <ToolbarView />,
  '/homeCustomerView': (args) => <HomeCusView args={args} />,
  '/matchDetails': (args) => <MatDetailView args={args} />,
  '/liveRoomMatchDetailMain': (args: unknown) =>
    args instanceof MatDetailsPageRouter && <MatDetailView args={args} />,
  '/webViewPage': (args) => <CusWebView args={args} />,
}

export class RoutersConfig {
  /** Nothing for a name that is not in the table, or for arguments that it has no screen for. */
  static getRoutes(name: string, args?: unknown): Route | undefined {
    const build = Object.hasOwn(_routes, name) ? _routes[name as RouteName] : undefined
    const view = build?.(args as never)
    return view ? new Route(view, { name, arguments: args }) : undefined
  }
}
