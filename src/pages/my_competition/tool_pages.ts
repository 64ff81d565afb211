import type { Comp } from '@/models/match/mat_comp'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

/** Opens one of the web pages on which a competition is managed. `query` follows the competition's ids. */
export function openToolPage(
  page: string,
  competition: Comp | undefined,
  statusBarBrightness: 'light' | 'dark',
  query = '',
): void {
  const { competitionID = null, seasonID = null, sportType = null } = competition ?? {}
  const address = WebviewUtil.getUrl(`${WEB_APP}/pagesComp/ToolManage/${page}`)
  const url = `${address}&compId=${competitionID}&seasonId=${seasonID}&sportType=${sportType}${query}`
  void CusWebView.launchForm(
    WebviewPageRouter.of({ url, statusBarBrightness }),
    'competition',
    competition?.competitionID,
  )
}
