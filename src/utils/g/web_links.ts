import { CacheUserTool } from '@/cache/cache_user_tool'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { Platform } from '@/platform/host'
import { whileHere } from '@/platform/navigator'
import { System } from '@/platform/system'
import { h5BaseUrl } from '@/request/request_const_url'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { WebviewUtil } from '@/utils/web/webview_util'
import { getVersionInt } from './device'
import { showConfirmDialog } from './dialogs'
import { toast } from './toasts'

export function checkIsOpenWithSysBrowser(link: string | undefined): boolean {
  return Boolean(link) && !WebviewUtil.isKvlH5(link)
}

/** Android asks the user before the app is left; iOS doesn't. */
export async function checkUserAgreeToOpenOtherApp(appName: string): Promise<boolean> {
  if (Platform.isIOS) return true
  const question = `即将离开Korvel\n打开${appName}`
  return (await showConfirmDialog(question, undefined, { rightBtnText: '允许' })) === true
}

/** Escapes what an address can't hold, but not the escapes that it already has. */
export function encodeLink(link: string): string {
  return encodeURI(link).replace(/%25([0-9a-f]{2})/gi, '%$1')
}

/** Fails when nothing on the phone opens such a link. */
export async function openSysBrowserOrOtherApp(
  link: string | undefined,
  { isEncode = true } = {},
): Promise<void> {
  if (!link) return
  const url = isEncode ? encodeLink(link) : link
  if (!(await System.canOpenUrl(url))) throw new Error(`Could not launch ${url}`)
  if (await checkUserAgreeToOpenOtherApp('其他应用')) await System.openUrl(url)
}

/** The service's own pages open in the app, all others outside it. Never fails. */
export async function launchWebView(url: string | undefined, title?: string): Promise<unknown> {
  if (!checkIsOpenWithSysBrowser(url)) {
    return CusWebView.launch(WebviewPageRouter.of({ title, url, showShare: false, showSave: false }))
  }
  openSysBrowserOrOtherApp(url).catch(() => toast('无法打开该链接'))
  return undefined
}

/** Like `launchWebView`, but an own page that has a screen in the app opens as that screen. Never fails. */
export async function openAdvertLink(
  link: string,
  options: { from?: number; type?: number; title?: string } = {},
): Promise<unknown> {
  if (checkIsOpenWithSysBrowser(link)) return launchWebView(link)
  const pages = await whileHere(import('@/pages/webview/open_app').catch(() => null))
  return pages === null ? toast('无法打开该链接') : pages?.WebViewOpenApp.switchOpen(link, options)
}

/** `path` is a route of the service's web app, such as "#/pages/MatchEditor/index". */
export function getH5Url(path: string): string {
  const token = encodeURIComponent(CacheUserTool.user?.accessToken ?? '')
  const query = `appver=${getVersionInt() ?? ''}&token=${token}&appos=${Platform.isIOS ? 2 : 1}`
  return WebviewUtil.addParam(h5BaseUrl() + path, query)
}
