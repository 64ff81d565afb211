/** The cloth of each colour code from 1; a second colour makes stripes. */
// biome-ignore format: seven codes to a line
const CLOTHS = [
  '#fff', '#e5322d', '#5bbdf5', '#1c3a94', '#ffd527', '#22a04b', '#1d1d1f',
  '#8443c9', '#ff9cc2', '#ff8419', '#9a9da3', '#fff #c5cad6', '#3b404c', '#e3e5e9',
  '#e5322d #1d1d1f', '#2462e0 #1d1d1f', '#e5322d #fff', '#7fe817', '#2462e0', '#fbf3dc', '#0e8fae',
  '#063a5b', '#8db4dc', '#3f564c', '#a80f38', '#c3c7cc', '#12aab5', '#7c7f84',
  '#0cab7c', '#a3d5dc', '#f5c400', '#ee3f96', '#2d5f73', '#d69466', '#23507f',
  '#f7c3a6', '#6b6bb8', '#f3e9e1', '#f0642a', '#8fc79a', '#e5606a',
]
// biome-ignore format: a table
const NAMES = [
  '白色', '红色', '天蓝色', '深蓝色', '黄色', '绿色', '黑色', '紫色', '粉色',
  '橙色', '灰色', '其他', '深色', '浅色', '红黑混合', '蓝黑混合', '红白混合',
]
const WHITE = 1
const RED = 2
const DARK_BLUE = 4
/** The large shirts of "other" and "light" are the white and the grey one. */
const LARGE_STAND_INS: Record<number, number | undefined> = { 12: WHITE, 14: 11 }

const OUTLINE = 'M18 2q8 7 16 0l10 4 7 13-8 4-3-4v25H12V19l-3 4-8-4L8 6z'
const STRIPES = 'M15 4h4v40h-4zM24 6h4v38h-4zM33 4h4v40h-4z'

/** A small shirt has a thicker edge, so that white shows on white. */
function _draw(code: number, isSmall: boolean): string {
  const [cloth, stripes] = CLOTHS[code - 1].split(' ')
  const svg = [
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 52 46">',
    `<path d="${OUTLINE}" fill="${cloth}"/>`,
    stripes ? `<path d="${STRIPES}" fill="${stripes}"/>` : '',
    `<path d="${OUTLINE}" fill="none" stroke="#0005" stroke-width="${isSmall ? 2 : 1}" stroke-linejoin="round"/>`,
    '</svg>',
  ]
  return `data:image/svg+xml,${encodeURIComponent(svg.join(''))}`
}

function _code(text: string | undefined, last: number): number | undefined {
  return /^[1-9]\d*$/.test(text ?? '') && Number(text) <= last ? Number(text) : undefined
}

/** Shirt pictures, for an `<img>`, and colour names by a team's colour code. */
export class PlayerShirtColor {
  static getShirtTextMap(): Map<number, string> {
    return new Map(NAMES.map((name, at) => [at + 1, name]))
  }

  static getShirtColorMap(): Map<number, string> {
    return new Map(NAMES.map((_, at) => [at + 1, PlayerShirtColor.getShirtColorImg(String(at + 1))]))
  }

  /** White for an unknown code. */
  static getShirtColorImg(text: string | undefined): string {
    const code = _code(text, NAMES.length) ?? WHITE
    return _draw(LARGE_STAND_INS[code] ?? code, false)
  }

  /** The small shirt; empty for an unknown code. Code 0 is the side's default. */
  static getShirtColorS2Img(text: string | undefined, isHome: boolean): string {
    const code = text === '0' ? (isHome ? RED : DARK_BLUE) : _code(text, CLOTHS.length)
    return code ? _draw(code, true) : ''
  }
}
