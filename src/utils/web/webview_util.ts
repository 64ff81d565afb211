import { CacheUserTool } from '@/cache/cache_user_tool'
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { settings } from '@/common/settings'
import { Platform } from '@/platform/host'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { parseUrl } from './parse_url'

/** Whether the address is on the server of one of the bases, and no less encrypted than that. */
function _isServedBy(address: string | undefined, bases: (string | undefined)[]): boolean {
  const url = parseUrl(address)
  if (!url) return false
  const { host, protocol } = url
  return bases.some((base) => {
    const own = parseUrl(base)
    return own?.host === host && (protocol === 'https:' || protocol === own.protocol)
  })
}

/** What stands after the "#": the web app's route and that route's query. */
function _route(address: string | undefined): { path?: string; query?: string } {
  const [, path, query] = /#([^?]*)\??(.*)/s.exec(address ?? '') ?? []
  return { path, query }
}

export class WebviewUtil {
  static isKvlH5(address: string | undefined): boolean {
    const bases = [settings.production.webUrl, settings.test.webUrl]
    return _isServedBy(address, bases) && Boolean(address?.includes('/tovaweb/'))
  }

  /** What a page is told about the app. Only the service's own pages learn the access token. */
  static getUrlBaseParams(receiver: string): string {
    const { webViewUrl, h5Url } = RequestURLCached.apiConfig
    const isOwn = WebviewUtil.isKvlH5(receiver) || _isServedBy(receiver, [webViewUrl, h5Url])
    const token = encodeURIComponent((isOwn && CacheUserTool.user?.accessToken) || '')
    // The page is framed below the app's own bar, so it has no room to leave for one.
    const bars = 'appBarH=0&navBarH=0'
    return `appver=${G.getVersionInt() ?? ''}&token=${token}&appos=${Platform.isIOS ? 2 : 1}&${bars}&rannum=${Date.now()}`
  }

  /** The full address of a path such as "tovaweb/index.html#/pagesUser/Personal/Order". */
  static getUrl(path: string): string {
    const address = (RequestURLCached.apiConfig.webViewUrl ?? RequestURLCached.servers.webUrl) + path
    return WebviewUtil.addVerInPath(WebviewUtil.addParam(address, WebviewUtil.getUrlBaseParams(address)))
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
}
