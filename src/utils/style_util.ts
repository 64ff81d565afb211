const DESIGN_WIDTH = 750
const DESIGN_HEIGHT = 1334
/** The width of the column on a desktop, as in global.css. */
const MAX_WIDTH = 480

function _screen(): [short: number, long: number] {
  const sides = [globalThis.innerWidth ?? 375, globalThis.innerHeight ?? 667]
  return [Math.min(...sides, MAX_WIDTH), Math.max(...sides)]
}

/** Design units as pixels, for code that computes. Style sheets write the units as `px`. */
export class StyleUtil {
  static readonly video_h_w_rate = 16 / 9

  static w(units: number): number {
    return (units * _screen()[0]) / DESIGN_WIDTH
  }

  static sp(units: number): number {
    const [width, height] = _screen()
    return units * Math.min(width / DESIGN_WIDTH, height / DESIGN_HEIGHT)
  }
}
