import { GuidePageView } from '@/pages/guide/guide_page_view'
import { LaunchPageView } from '@/pages/launch/launch_page_view'
import { Platform } from '@/platform/host'
import { Route } from '@/platform/navigator'
import { RequestURLCached } from '@/request/request_url_cached'

/** The screen that the host asks for, else the launch screen, or the guide on the first start. */
export async function initialRoute(): Promise<Route> {
  const asked =
    Platform.initialRoute !== '/' && (await import('./start_routes')).startRoute(Platform.initialRoute)
  return asked || new Route(RequestURLCached.isNotFirstLaunch ? <LaunchPageView /> : <GuidePageView />)
}
