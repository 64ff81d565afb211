export class WebviewUtil {
  /** Appends query text. The "?" of a version marker before the "#" doesn't open the page's query. */
  static addParam(url: string, param: string): string
  static addParam(url: string | undefined, param: string): string | undefined
  static addParam(url: string | undefined, param: string): string | undefined {
    if (!url) return url
    if (/[?&]$/.test(url)) return url + param
    return `${url}${url.replace(/^.*?\?ver=.*#/, '').includes('?') ? '&' : '?'}${param}`
  }
}
