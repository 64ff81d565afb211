import { CacheUserTool } from '@/cache/cache_user_tool'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { settings } from '@/common/settings'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { CouModelListModel } from '@/models/wallet/ticket_models'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { Platform } from '@/platform/host'
import { RequestURLCached } from '@/request/request_url_cached'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { parseUrl } from './parse_url'

/** Followed by a route, it is a path for `getUrl`. */
export const WEB_APP = 'tovaweb/index.html#'
/** Suffixes that colour a page's own bar. */
export const WHITE_BAR = '&navBgColor=ffffff&navColor=000000&nohead=true'
export const BLUE_BAR = '&navBgColor=3067FF&navColor=ffffff&nohead=true'

const PAGE_COLOURS = [
  ['tovaweb/#/pagesWallet/Wallet/SingIn', WHITE_BAR],
  [`${WEB_APP}/pagesComp/ToolManage/index`, BLUE_BAR],
  [`${WEB_APP}/pagesUser/Personal/Order`, BLUE_BAR],
]
const NOTCHED_NAV_BAR_HEIGHT = 44

/** In pixels: the room above the page's bar, and that bar's height. */
interface BarHeights {
  appBarH?: number
  navBarH?: number
}

/** Whether the address is on the base's server, and no less encrypted than that. */
function _isServedBy(url: URL, base: URL): boolean {
  return url.host === base.host && (url.protocol === 'https:' || url.protocol === base.protocol)
}

/** A base at a server's root stands only for itself: the same server may hand out what users uploaded. */
function _isUnder(address: string | undefined, bases: (string | undefined)[]): boolean {
  const url = parseUrl(address)
  // Once encoded, a backslash no longer ends the host: "https://own\tovaweb\@other" leads to "other".
  if (/^[^?#]*\\/.test(address ?? '')) return false
  // Some servers decode a slash before they resolve "..".
  if (!url || /%2f|%5c/i.test(url.pathname)) return false
  return bases.map(parseUrl).some((base) => {
    if (!base || !_isServedBy(url, base)) return false
    const folder = base.pathname.replace(/[^/]*$/, '')
    return folder === '/' ? url.pathname === base.pathname : url.pathname.startsWith(folder)
  })
}

const _builtInBases = () =>
  [settings.production, settings.test].flatMap(({ webUrls }) => webUrls.map((url) => `${url}tovaweb/`))

function _ownBases(): (string | undefined)[] {
  const { webViewUrl, h5Url } = RequestURLCached.apiConfig
  return [..._builtInBases(), webViewUrl, webViewUrl && `${webViewUrl}tovaweb/`, h5Url]
}

function _tokenFor(receiver: string): string {
  return encodeURIComponent((WebviewUtil.isOwnH5(receiver) && CacheUserTool.user?.accessToken) || '')
}

function _withToken(address: string, token: string): string {
  return address.replace(/([?&]token=)[^&#]*/g, (_, name) => name + token)
}

/** What stands after the "#": the web app's route and that route's query. */
function _route(address: string | undefined): { path?: string; query?: string } {
  const [, path, query] = /#([^?]*)\??(.*)/s.exec(address ?? '') ?? []
  return { path, query }
}

function _query(values: Record<string, string | number | undefined>): string {
  return Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&')
}

export class WebviewUtil {
  static isKvlH5(address: string | undefined): boolean {
    return _isUnder(address, _builtInBases())
  }

  /** Whether the page may have the access token and the bridge. */
  static isOwnH5(address: string | undefined): boolean {
    return _isUnder(address, _ownBases()) && !_isUnder(address, settings.storageUrls)
  }

  /** A page that the host must show, since others than the service's own may refuse to be framed. */
  static isForeign(address: string | undefined): boolean {
    const { protocol = '', hostname = '' } = parseUrl(address) ?? {}
    if (!/^https?:$/.test(protocol)) return false
    // A frame can't be less encrypted than the app.
    if (protocol === 'http:' && location.protocol === 'https:') return true
    // The authorisation leads back to an own page, in the same frame.
    const own = [settings.openPlatformHost, ..._ownBases().map((base) => parseUrl(base)?.hostname)]
    return !own.some((host) => host && `.${hostname}`.endsWith(`.${host}`))
  }

  static isOwnOrigin(origin: string): boolean {
    const url = parseUrl(origin)
    return _ownBases()
      .map(parseUrl)
      .some((base) => url && base && _isServedBy(url, base))
  }

  /** What a page is told about the app. Only the service's own pages learn the access token. */
  static getUrlBaseParams(receiver: string, heights: BarHeights = {}): string {
    const { top, bottom } = G.screenPadding()
    const isNotched = Platform.isIOS && top > 0 && bottom > 0
    const { appBarH = top, navBarH = isNotched ? NOTCHED_NAV_BAR_HEIGHT : StyleUtil.w(176) - top } = heights
    const app = `appver=${G.getVersionInt() ?? ''}&token=${_tokenFor(receiver)}&appos=${Platform.isIOS ? 2 : 1}`
    return `${app}&appBarH=${Math.trunc(appBarH)}&navBarH=${Math.trunc(navBarH)}&rannum=${Date.now()}`
  }

  /** The full address of a path such as "tovaweb/index.html#/pagesUser/Personal/Order". */
  static getUrl(path: string, heights?: BarHeights): string {
    const address = (RequestURLCached.apiConfig.webViewUrl || RequestURLCached.servers.webUrl) + path
    const colours = PAGE_COLOURS.find(([page]) => path.includes(page))?.[1] ?? ''
    const query = WebviewUtil.getUrlBaseParams(address, heights) + colours
    return WebviewUtil.addVerInPath(WebviewUtil.addParam(address, query))
  }

  /** An own page's address as it is now: at the host in use, and with the token of whoever is signed in. */
  static renew(address: string): string {
    if (!WebviewUtil.isOwnH5(address)) return address
    const { webUrl, webUrls } = RequestURLCached.servers
    const old = webUrls.find((url) => address.startsWith(url))
    const renewed = old ? address.replace(old, () => webUrl) : address
    return _withToken(renewed, _tokenFor(renewed))
  }

  /** For an address that leaves the phone. */
  static removeToken(address: string): string {
    return WebviewUtil.isOwnH5(address) ? _withToken(address, '') : address
  }

  /** Puts the web app's version before the route, so that no older copy comes from a cache. */
  static addVerInPath(address: string): string {
    if (address.indexOf('#') < 1 || /\?ver=.*#/.test(address)) return address
    const version = StartUpAppCached.launch?.configData?.versionNumber ?? '1'
    return address.replace('#', () => `?ver=${version}#`)
  }

  static getUrlPath(address: string | undefined): string | undefined {
    return _route(address).path
  }

  /** A parameter of the route. Case doesn't matter in its name, and the last value counts. */
  static getUrlParameterValue(address: string | undefined, name: string): string | undefined {
    const parameters = [...new URLSearchParams(_route(address).query)]
    return parameters.findLast(([key]) => key.toLowerCase() === name.toLowerCase())?.[1]
  }

  /** Appends query text. The "?" of a version marker before the "#" doesn't open the page's query. */
  static addParam(url: string, param: string): string
  static addParam(url: string | undefined, param: string): string | undefined
  static addParam(url: string | undefined, param: string): string | undefined {
    if (!url) return url
    if (/[?&]$/.test(url)) return url + param
    return `${url}${url.replace(/^.*?\?ver=.*#/, '').includes('?') ? '&' : '?'}${param}`
  }

  /** A parameter from anywhere in the address, not decoded. */
  static getParamValue(address: string | undefined, name: string): string | undefined {
    const start = `${name.replace(/\W/g, '\\$&')}=`
    return new RegExp(`[?&]${start}([^&]*)`).exec(address ?? '')?.[1]
  }

  /** With `pay` the page doesn't show the ticket's code. */
  static showTicketCode(ticket: CouModelListModel, { pay = false } = {}): Promise<unknown> {
    const query = _query({
      matchid: ticket.matchID,
      sportType: ticket.sportType,
      cptype: ticket.productType,
      cpid: ticket.id,
      shareID: ticket.shareID,
      userid: CacheUserTool.user?.id,
    })
    const secret = WebviewUtil.getParamValue(ticket.qrCode, 'secret') ?? ''
    const address = WebviewUtil.getUrl(`${WEB_APP}/pagesLive/MatchDetails/watchmatchTicket`)
    const url = WebviewUtil.addParam(address, pay ? query : `${query}&isShowQrcodeBox=true&secret=${secret}`)
    const page = WebviewPageRouter.of({ url })
    return pay ? CusWebView.launchForm(page, 'wallet', undefined) : CusWebView.launch(page)
  }

  static async showCompMyApply(competition: CompDetailsModel | undefined): Promise<unknown> {
    if (!competition) return undefined
    const { competitionID, sportType, seasonID } = competition
    const page = WebviewUtil.getUrl(`${WEB_APP}/pagesComp/CompetitionDetails/myRegister`)
    const query = _query({ compId: competitionID, sportType, seasonId: seasonID })
    const url = WebviewUtil.addParam(page, query) + WHITE_BAR
    return CusWebView.launch(WebviewPageRouter.of({ url, statusBarBrightness: 'dark' }))
  }
}
