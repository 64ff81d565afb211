import { GuidePageView } from '@/pages/guide/guide_page_view'
import { LaunchPageView } from '@/pages/launch/launch_page_view'
import { Route } from '@/platform/navigator'
import { RequestURLCached } from '@/request/request_url_cached'

export function initialRoute(): Route {
  return new Route(RequestURLCached.isNotFirstLaunch ? <LaunchPageView /> : <GuidePageView />)
}
