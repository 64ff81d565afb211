/*
 * Opens the user's own homepage and pages of the web app. The homepage takes its arguments from
 * the cached user once the sign-in check has passed; the live room editor goes through
 * `openWebAppPage`, which builds one URL and hands it to the web view.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { UserPageRouter, WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

/** The signed-in user's homepage, or the login. */
export function openOwnHomepage(tabIndex: number): void {
  if (!G.requireSignIn()) return
  const { id: userID, canLive: isLive, roomID } = CacheUserTool.user ?? {}
  void MyFollowView.startMyself(UserPageRouter.of({ tabIndex, userID, isLive, roomID }))
}

/** A page of the service's web app. Without a title it draws its own header. */
export function openWebAppPage(
  path: string,
  { query = '', ...look }: { query?: string } & Partial<WebviewPageRouter> = {},
): void {
  // The query is appended as it stands, so a caller encodes its values and brings the joining `&`
  // itself.
  const url = WebviewUtil.getUrl(path) + query
  // `look` is spread last, so a caller can override the defaults, as the editor does with
  // `showSave`.
  void CusWebView.launch(
    WebviewPageRouter.of({ url, statusBarBrightness: 'light', showShare: false, showSave: false, ...look }),
  )
}

export function openLiveRoomEditor(roomID = ''): void {
  const query = `&roomID=${encodeURIComponent(roomID)}&noHead=true`
  openWebAppPage(`${WEB_APP}/pagesLive/LiveRoom/liveRoomEditor`, { query, title: '主播设置', showSave: true })
}
