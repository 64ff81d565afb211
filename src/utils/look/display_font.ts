import ranges from '@fontsource/zcool-qingke-huangyou/unicode.json'

/** The family that style sheets name for large titles. */
const FAMILY = 'YouSheBiaoTiHei-2'

const _urls = import.meta.glob<string>(
  '/node_modules/@fontsource/zcool-qingke-huangyou/files/*-400-normal.woff2',
  { eager: true, query: '?url', import: 'default' },
)

/** The font comes in many files, each with some of the characters. The browser loads those that are shown. */
const _slices = Object.entries(ranges).map(([name, unicodeRange]) => {
  const file = `-${name.replace(/[[\]]/g, '')}-400-normal.woff2`
  const url = Object.entries(_urls).find(([path]) => path.endsWith(`huangyou${file}`))?.[1] ?? ''
  return { url, unicodeRange }
})

for (const { url, unicodeRange } of _slices) {
  document.fonts.add(new FontFace(FAMILY, `url(${url})`, { unicodeRange, display: 'swap' }))
}

function _holds(unicodeRange: string, codes: number[]): boolean {
  return unicodeRange.split(',').some((range) => {
    const [first, last = first] = range
      .slice(2)
      .split('-')
      .map((hex) => Number.parseInt(hex, 16))
    return codes.some((code) => code >= first && code <= last)
  })
}

/** The characters inside `root` that are set in this font. */
function _charactersIn(root: HTMLElement): string {
  const characters = new Set<string>()
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  while (texts.nextNode()) {
    const { parentElement, textContent } = texts.currentNode
    if (!parentElement || !getComputedStyle(parentElement).fontFamily.includes(FAMILY)) continue
    for (const character of textContent ?? '') characters.add(character)
  }
  return [...characters].join('')
}

/** The rules of a style sheet that holds what `root` needs of the font, files included. */
export async function displayFontRules(
  root: HTMLElement,
  dataUrl: (url: string) => Promise<string>,
): Promise<string> {
  const codes = [..._charactersIn(root)].map((character) => character.codePointAt(0) ?? 0)
  const needed = _slices.filter(({ unicodeRange }) => _holds(unicodeRange, codes))
  const rules = needed.map(async ({ url, unicodeRange }) => {
    const source = await dataUrl(url).catch(() => undefined)
    if (!source) return ''
    return `@font-face{font-family:${FAMILY};src:url(${source});unicode-range:${unicodeRange}}`
  })
  return (await Promise.all(rules)).join('')
}
