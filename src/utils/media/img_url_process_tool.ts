import { settings } from '@/common/settings'
import { StringTool } from '@/utils/text/string_tool'

const PROCESS = 'x-oss-process'
const MEMO_LIMIT = 1000

/** The parsed address, when it is on one of the service's image hosts. */
function _own(url: string): URL | undefined {
  try {
    const address = new URL(url)
    return settings.imageHosts.includes(address.host) ? address : undefined
  } catch {
    return undefined
  }
}

function _isGif(address: URL): boolean {
  return address.pathname.toLowerCase().includes('.gif')
}

/** The other parameters stay as they were written: decoding them would break signed addresses. */
function _styled({ origin, pathname, search }: URL, style: string): string {
  const kept = search
    .slice(1)
    .split('&')
    .filter((pair) => pair && pair.split('=')[0] !== PROCESS)
  return `${origin}${pathname}?${[...kept, `${PROCESS}=${style}`].join('&')}`
}

/** Asks the service's object storage for a resized rendition of a picture. */
export class ImgUrlProcessTool {
  /** The rewritten addresses, by `generalKey`. */
  static readonly imageUrls = new Map<string, string>()

  static generalKey(url: string, style: string, { showGig = false } = {}): string {
    return `${url},${style}${style.includes('.gif') && !showGig ? '_2png' : ''},${showGig}`
  }

  static getCacheUrl(url: string, style: string, showGig = false): string | undefined {
    if (this.imageUrls.size > MEMO_LIMIT) this.imageUrls.clear()
    return this.imageUrls.get(this.generalKey(url, style, { showGig }))
  }

  /** An animation becomes a still picture unless `showGig` is set. */
  static imageProcess(url: string, style: string, showGig?: boolean): string
  static imageProcess(url: string | undefined, style: string, showGig?: boolean): string | undefined
  static imageProcess(url: string | undefined, style: string, showGig = false): string | undefined {
    if (!StringTool.isWebUrl(url)) return url
    const known = this.getCacheUrl(url, style, showGig)
    if (known) return known
    const address = _own(url)
    if (!address) return url
    const asked = _isGif(address) && !showGig ? `${style}_2png` : style
    return this._remember(url, asked, showGig, _styled(address, asked))
  }

  /** For covers and picture grids: a picture is cut to a fixed size unless its "picPro" says otherwise. */
  static imageProcessCut(url: string | undefined, style: string, showGig = false): string {
    if (!StringTool.isWebUrl(url)) return ''
    const known = this.getCacheUrl(url, style, showGig)
    if (known) return known
    const address = _own(url)
    if (!address) return url
    const isAnimation = _isGif(address) || address.searchParams.get('picType') === '1'
    if (isAnimation && showGig) return url
    const asked = isAnimation ? `${style}_2png` : style
    const isCut = (address.searchParams.get('picPro') ?? '1') === '1'
    return this._remember(url, asked, showGig, _styled(address, isCut ? 'style/t_400_600_limit' : asked))
  }

  private static _remember(url: string, style: string, showGig: boolean, result: string): string {
    this.imageUrls.set(this.generalKey(url, style, { showGig }), result)
    return result
  }
}
