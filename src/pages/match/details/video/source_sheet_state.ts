/*
 * Reloads the sources for the sheet and opens the one chosen. A choice passes the shield check
 * first, and then the source's isWeb and address decide between the page's player, the app opener
 * and a web view.
 */
import type { LiSourceModel } from '@/models/live/li_source_model'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import { WebviewUtil } from '@/utils/web/webview_util'
import type { MatchVideo } from './match_video'

/** One turn of the icon, so that a quick answer is noticed too. */
const TURN_MS = 1000

export class SourceSheetState extends ViewState<{ video: MatchVideo }> {
  isRefreshing = false

  async refresh(): Promise<void> {
    // Guards against a second load while one is under way or the icon is still finishing its turn.
    if (this.isRefreshing) return
    this.setState(() => (this.isRefreshing = true))
    if (!(await this.latest(this.props.video.sources.load()))) G.toast('刷新失败，请稍后重试')
    // Counted from the answer, not from the tap, and run after a failure too; otherwise
    // isRefreshing would stay set and block later refreshes.
    this.after(TURN_MS, () => this.setState(() => (this.isRefreshing = false)))
  }

  async choose(source: LiSourceModel): Promise<void> {
    const { sourceID, sourceName: title, isWeb } = source
    const isShielded = await whileHere(new ShieldReqService().isRoomShielded(sourceID))
    if (isShielded) G.toast('您已屏蔽该直播间')
    // True has had its toast, and undefined means no answer, so both stop here. A plain truth test
    // would let undefined through.
    if (isShielded !== false) return

    const address = source.sourceUrl?.trim() ?? ''
    if (isWeb === 1) {
      // The sheet closes first, as this source plays in the page beneath it.
      this.close()
      this.props.video.playSource(source)
    } else if (StringTool.isHttpUrl(address)) {
      // Loaded on demand, and possibly undefined after the wait, hence the optional call.
      const pages = await whileHere(import('@/pages/webview/open_app'))
      void pages?.WebViewOpenApp.switchOpen(address, { type: 1, title: title ?? ' ' })
    } else if (address) {
      const url = WebviewUtil.getUrl(address).replaceAll('appBarH', 'noAppBarH')
      const look = { showShare: true, showSave: false, statusBarBrightness: 'light' } as const
      void CusWebView.launch(WebviewPageRouter.of({ url, title, ...look }))
    } else G.toast('无法打开该链接')
  }
}
