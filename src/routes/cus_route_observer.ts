import { type NavigatorObserver, type Route, rootNavigator } from '@/platform/navigator'
import { G } from '@/utils/g'

/** These pages report their visit themselves, once their data is shown. */
const SELF_REPORTING = [
  '/index',
  '/liveRoomDetail',
  '/liveRoomMatchDetailMain',
  '/competitionDetails',
  '/matchDetails',
]

/** Every route that is pushed, dialogs too, starts a page visit. */
export class CusRouteObserver implements NavigatorObserver {
  static get history(): Route[] {
    return rootNavigator.routes
  }

  didPush({ name }: Route): void {
    G.updatePageVisitRecordParameter()
    if (!name || !SELF_REPORTING.includes(name)) setTimeout(() => G.addPageVisitRecord(name))
  }
}
