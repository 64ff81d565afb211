import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

export const MyCompView = {
  /** 0 the competitions that the user manages, 1 those joined, 2 those followed. */
  startMyself: (tabIndex: number) => G.pushNamed('/mineCompetition', tabIndex),
  /** Ends when the page is closed. */
  startMyselfCallback: () => G.pushNamedCallBack('/mineCompetition'),

  /** The web page on which a signed-in user applies to hold a competition. */
  apply(): void {
    if (!G.requireSignIn()) return
    const url = WebviewUtil.getUrl(`${WEB_APP}/pages/CompetitionApplication/CompetitionApplication`)
    const form = WebviewPageRouter.of({ url, statusBarBrightness: 'dark' })
    void CusWebView.launchForm(form, 'competition', undefined)
  },
}
