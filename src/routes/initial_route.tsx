import { GuidePageView } from '@/pages/guide/guide_page_view'
import { LaunchPageView } from '@/pages/launch/launch_page_view'
import { Platform } from '@/platform/host'
import { Route } from '@/platform/navigator'
import { RequestURLCached } from '@/request/request_url_cached'

/** What was open before the app started itself anew, or else where a start begins. */
export async function initialRoute(): Promise<Route> {
  const { pages, ...place } = history.state ?? {}
  if (pages) {
    history.replaceState(place, '')
    const code = await import('./kept_pages').catch(console.warn)
    const shell = code?.reopenPages(pages)
    if (shell) return shell
  }
  return _firstRoute()
}

/** The screen that the host asks for, else the launch screen, or the guide on the first start. */
async function _firstRoute(): Promise<Route> {
  const asked =
    Platform.initialRoute !== '/' && (await import('./start_routes')).startRoute(Platform.initialRoute)
  return asked || new Route(RequestURLCached.isNotFirstLaunch ? <LaunchPageView /> : <GuidePageView />)
}
