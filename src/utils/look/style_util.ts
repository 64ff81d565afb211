const DESIGN_WIDTH = 750
const DESIGN_HEIGHT = 1334
/** A desktop window shows a column of this width. */
const MAX_WIDTH = 480

let _widthScale = 0.5
let _textScale = 0.5

/** Design units as pixels, for code that computes. Style sheets write the units as `px`. */
export class StyleUtil {
  static readonly video_h_w_rate = 16 / 9

  static w(units: number): number {
    return units * _widthScale
  }

  static sp(units: number): number {
    return units * _textScale
  }

  /** A length for an inline style, which follows the window. `Infinity` fills the parent. */
  static css(units: number | undefined): string | undefined {
    if (units === undefined) return undefined
    return Number.isFinite(units) ? `calc(${units} * var(--u))` : '100%'
  }

  /** Takes the scales from the window. Only a new width counts, so that the keyboard shrinks nothing. */
  static followWindow(): void {
    let measuredWidth = 0
    const measure = () => {
      if (innerWidth === measuredWidth) return
      measuredWidth = innerWidth
      _widthScale = Math.min(innerWidth, innerHeight, MAX_WIDTH) / DESIGN_WIDTH
      _textScale = Math.min(_widthScale, Math.max(innerWidth, innerHeight) / DESIGN_HEIGHT)
      document.documentElement.style.setProperty('--u', `${_widthScale}px`)
      document.documentElement.style.setProperty('--t', `${_textScale}px`)
    }
    measure()
    addEventListener('resize', measure)
  }
}
