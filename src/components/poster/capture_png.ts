// The posters are set in it.
import '@/title_font.css'
import { retryFailedPictures } from '@/components/pictures/picture_retry'
import { whileHere } from '@/platform/navigator'
import { errorText, ReadableError } from '@/platform/readable_error'
import { G } from '@/utils/g'

const MAX_PIXELS_HIGH = 6000
/** How long a picture or a font may hold up the poster. */
const PICTURE_MS = 3000
const COPY_MS = 10_000
const DRAWING_MS = 30_000
/** How long the poster's own data may hold it up. */
const DATA_MS = 10_000
const CHECK_MS = 50
/**
 * Styles without a trace in a still picture, and second names of others. Every element's are written out,
 * which is most of the work for a long poster.
 */
const UNSEEN_STYLES = new RegExp(
  [
    '^--',
    '^(animation|transition|scroll(?!bar-width)|overscroll|view-|timeline|will-|cursor|pointer|touch|caret|app-region|user-)',
    '^(contain|page|orphans|widows|break|perspective|interpolate|anchor|position-|offset|speak|zoom|resize)',
    '^(outline|rule|column-rule|row-rule|margin-trim|corner|text-emphasis|text-box|text-size|border-shape|buffered)',
    '^-webkit-(user|tap|locale|text-fill|rtl|print)',
    '^(font-(variant|synth|feature|lang|optical|palette|size-a|variation)|math|ruby|counter|hyphen|marker)',
    '^(shape-[imo]|flood|lighting|interest|interactivity|forced|frame|reading|trigger|overlay|initial-letter)',
    '^-webkit-(ruby|mask-box|border-image|box-[^o]|writing|line-break|text-(comb|deco|orient|sec))',
    '^border-(start|end)-',
    '(^|-)(block|inline)(-|$)',
  ].join('|'),
)
const TRANSPARENT = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

/** As sharp as a phone's canvas and the apps that receive the picture allow. */
export function captureRatio(height: number): number {
  return [3, 2].find((ratio) => ratio * height <= MAX_PIXELS_HIGH) ?? 1
}

async function _dataUrl(url: string): Promise<string> {
  const response = await fetch(url, { cache: 'force-cache', signal: AbortSignal.timeout(COPY_MS) })
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  const reader = new FileReader()
  reader.readAsDataURL(await response.blob())
  await new Promise((resolve) => reader.addEventListener('loadend', resolve))
  return reader.result as string
}

/** A host without CORS lets a picture be shown but not copied. Its view's default picture then stands in. */
function _embed(poster: HTMLElement, url: string): Promise<string> {
  return _dataUrl(url).catch(() => {
    const standIn = [...poster.querySelectorAll('img')].find(({ src }) => src === url)?.dataset.standIn
    return standIn ? _dataUrl(standIn).catch(() => TRANSPARENT) : TRANSPARENT
  })
}

/**
 * The rules of the font files that the page has loaded, with these in them: a drawn copy can't use the page's own.
 * A Chinese font has a file for every few hundred characters.
 */
async function _fontRules(): Promise<string> {
  await Promise.race([document.fonts.ready, G.sleep(PICTURE_MS)])
  const loaded = [...document.fonts].filter(({ status }) => status === 'loaded')
  const ranges = loaded.map(({ unicodeRange }) => unicodeRange)
  const rules = [...document.styleSheets]
    .flatMap((sheet) => [...sheet.cssRules])
    .filter((rule) => rule instanceof CSSFontFaceRule)
    .filter(({ style }) => ranges.includes(style.getPropertyValue('unicode-range')))
  const withFiles = rules.map(async ({ cssText }) => {
    const [, url = ''] = /url\("(.+?)"\)/.exec(cssText) ?? []
    return cssText.replace(url, await _dataUrl(url).catch(() => url))
  })
  return (await Promise.all(withFiles)).join('')
}

/** What is still being loaded is marked `aria-busy`. */
async function _settled(poster: HTMLElement): Promise<true> {
  retryFailedPictures()
  const end = performance.now() + DATA_MS
  do await G.sleep(CHECK_MS)
  while (poster.isConnected && poster.querySelector('[aria-busy="true"]') && performance.now() < end)
  if (poster.querySelector('[data-unloaded]')) throw new ReadableError('内容尚未加载成功，请稍后再试')
  return true
}

/** A poster without its mini-program code, marked `data-missing`, still has its QR code: the user decides. */
async function _isWanted(poster: HTMLElement): Promise<boolean> {
  const isHere = await whileHere(_settled(poster))
  if (!poster.querySelector('[data-missing]')) return true
  return isHere === true && (await G.showConfirmDialog('小程序码加载失败，仍要继续吗？')) === true
}

/**
 * The whole element as a PNG, also what is scrolled out of view. Nothing when that fails, which the user is told, when
 * they decline a picture that lacks something, or when they have left it.
 * The dots of `line-clamp` are lost, so posters cut texts of several lines with `StringTool.shorten`.
 */
export async function capturePng(poster: HTMLElement, failure: string): Promise<Blob | undefined> {
  // A page that comes over the poster's hides it. What the poster itself hides stays hidden.
  poster.style.visibility = 'visible'
  try {
    if (!(await _isWanted(poster))) return undefined
    const { createContext, domToBlob } = await import('modern-screenshot')
    const fontRules = await _fontRules()
    // Making the context waits for the pictures; their views then need a moment to show them.
    const context = await createContext(poster, {
      timeout: PICTURE_MS,
      autoDestruct: true,
      backgroundColor: '#fff',
      font: fontRules ? { cssText: fontRules } : false,
      fetchFn: (url) => _embed(poster, url),
      includeStyleProperties: [...getComputedStyle(poster)].filter((name) => !UNSEEN_STYLES.test(name)),
      filter: (node) => !(node instanceof HTMLImageElement) || node.naturalWidth > 0,
    })
    await G.sleep(50)
    // The laid-out size, however small a preview shows it. A fraction of a pixel would leave a white line.
    const box = getComputedStyle(poster)
    const [width, height] = [box.width, box.height].map((length) => Math.floor(Number.parseFloat(length)))
    if (!width || !height) throw new Error('It has no size')
    return await domToBlob(
      Object.assign(context, { width, height, scale: captureRatio(height), timeout: DRAWING_MS }),
    )
  } catch (error) {
    console.warn('The poster could not be captured', error)
    if (poster.isConnected) G.toast(errorText(error, failure))
    return undefined
  } finally {
    poster.style.visibility = ''
  }
}
