import { MatDetailView } from '@/pages/match/mat_details_view'
import { RequestTool } from '@/request/request_tool'
import { preloadScreen } from '@/routes/routers_config'
import { NetStateTool } from '@/utils/host/net_state_tool'

/**
 * Fetches the code of the pages that are opened most: a match still opens after the network has gone. One after the
 * other, so that a tap meanwhile waits for little.
 */
export async function preloadLikelyPages(): Promise<void> {
  try {
    await RequestTool.preload('match')
    await RequestTool.preload('find')
    if (NetStateTool.savesData) return
    await MatDetailView.preloadAll()
    await RequestTool.preload('matchDetails')
    await RequestTool.preload('user')
    await preloadScreen('/teamDetailsV2')
    await RequestTool.preload('team')
    await preloadScreen('/competitionDetails')
    await RequestTool.preload('competition')
    await import('@/pages/webview/open_app')
  } catch (error) {
    console.warn('Could not fetch pages ahead', error)
  }
}
