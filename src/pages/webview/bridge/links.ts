/*
 * Decides where a link from a web page opens: in another web view of the app, in the host's own
 * view, or outside. linkView sorts addresses by host, and _openAbove reloads the calling page when
 * the opened one asks for it. The other bridge files use isWebAddress to check what a page sends
 * them.
 */
import { settings } from '@/common/settings'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { parseUrl } from '@/utils/web/parse_url'
import { WebviewUtil } from '@/utils/web/webview_util'
import { CusWebView } from '../cus_web_view'
import { NativeWebView } from '../native_web_view'
import { WebViewOpenApp } from '../open_app'
import type { Caller } from './caller'
import { readFields } from './protocol'

/** These run or read something here instead of leading somewhere. */
const REFUSED = ['javascript:', 'data:', 'file:', 'blob:', 'about:']

export function isWebAddress(address: string | undefined): address is string {
  // Tests the parsed scheme, so text that doesn't parse gives '' and is refused, as is any scheme
  // but http and https.
  return /^https?:$/.test(parseUrl(address)?.protocol ?? '')
}

/** Hands the link to the browser or to the app of its scheme. */
export async function openOutside(link: string | undefined, { isEncode = true } = {}): Promise<void> {
  const scheme = parseUrl(link)?.protocol
  if (!scheme || REFUSED.includes(scheme)) return
  // The app's own scheme is handled here and isn't passed to the system.
  if (scheme === 'kvl:') return WebViewOpenApp.openAppViewByUrl(link)
  await G.openSysBrowserOrOtherApp(link, { isEncode }).catch(() => G.toast('无法打开该链接'))
}

async function _openAbove({ view }: Caller, page: Partial<WebviewPageRouter>): Promise<void> {
  if (await CusWebView.launch(WebviewPageRouter.of(page))) view.reloadWebView()
}

export async function linkView(text: string, caller: Caller): Promise<unknown> {
  const message = readFields(text, {
    title: 'text',
    url: 'text',
    titleColor: 'text',
    titleBgColor: 'text',
    header: 'object',
  })
  const { title, titleColor, titleBgColor, header } = message
  const url = message.url?.trim()
  if (!url) return
  const look = { title, titleColor, titleBgColor }
  const host = parseUrl(url)?.hostname
  // Without a host to read, such as for a bare path, getUrl makes the address. An empty host isn't
  // undefined, so it goes on to the next check.
  if (host === undefined) return _openAbove(caller, { ...look, url: WebviewUtil.getUrl(url) })
  if (!isWebAddress(url)) return
  if (!WebviewUtil.isForeign(url)) return _openAbove(caller, { ...look, url })
  // A referer is passed on for the payment host alone, and only as a web address. For other
  // foreign sites it is dropped.
  const referer = host === settings.paymentWebHost && typeof header?.referer === 'string' && header.referer
  return NativeWebView.push(referer && isWebAddress(referer) ? { url, referer } : { url })
}

export async function gotoThrirdPlatform(text: string, caller: Caller): Promise<void> {
  // The blank title still counts as one in CusWebViewState.hasBar, so the page gets the app's bar.
  const { title = ' ', url } = readFields(text, { title: 'text', url: 'text' })
  if (isWebAddress(url)) await _openAbove(caller, { title, url })
}
