import { MatDetailView } from '@/pages/match/mat_details_view'
import { whenIdle } from '@/platform/idle'
import { RequestTool } from '@/request/request_tool'
import { preloadScreen } from '@/routes/routers_config'
import { NetStateTool } from '@/utils/host/net_state_tool'

const TABS = [() => RequestTool.preload('match'), () => RequestTool.preload('find')]
const PAGES = [
  () => MatDetailView.preloadAll(),
  () => RequestTool.preload('matchDetails'),
  () => RequestTool.preload('user'),
  () => preloadScreen('/teamDetailsV2'),
  () => RequestTool.preload('team'),
  () => preloadScreen('/competitionDetails'),
  () => RequestTool.preload('competition'),
  () => import('@/pages/webview/open_app'),
]

/**
 * Fetches the code of the pages that are opened most: a match still opens after the network has gone. One after the
 * other, and never while the browser is busy with what the user has tapped.
 */
export async function preloadLikelyPages(): Promise<void> {
  try {
    for (const preload of NetStateTool.savesData ? TABS : [...TABS, ...PAGES]) {
      await whenIdle()
      await preload()
    }
  } catch (error) {
    console.warn('Could not fetch pages ahead', error)
  }
}
