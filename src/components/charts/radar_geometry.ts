/** The side of the square that the chart is drawn in. */
export const RADAR_SIZE = 184
const RADIUS = 0.8 * (RADAR_SIZE / 2)
const RINGS = 5

export interface Point {
  x: number
  y: number
}

/** A point on each axis, clockwise from the top, at that share of the radius. The centre is 0, 0. */
function _polygon(shares: number[]): Point[] {
  const round = (length: number) => Math.round(length * 100) / 100 || 0
  return shares.map((share, axis) => {
    const angle = (2 * Math.PI * axis) / shares.length
    return { x: round(RADIUS * share * Math.sin(angle)), y: round(-RADIUS * share * Math.cos(angle)) }
  })
}

/** The web from the outer ring inwards, and the values' points: none unless a value is above 0. */
export function radarGeometry(values: (number | undefined)[]) {
  const sizes = values.map((value) => Math.max(0, value || 0))
  const max = Math.max(0, ...sizes)
  return {
    rings: Array.from({ length: RINGS }, (_, ring) => _polygon(sizes.map(() => 1 - ring / RINGS))),
    points: max > 0 ? _polygon(sizes.map((size) => size / max)) : [],
  }
}

/** The CSS `translate` that puts a text beside its corner, outside the web. */
export function labelShift({ x, y }: Point): string {
  if (x === 0) return y < 0 ? '-50% calc(-100% - 3.5px)' : '-50% 7px'
  if (x > 0) return y > 0 ? '7px -3.5px' : '7px -50%'
  if (y > 0) return 'calc(-100% - 3.5px) -3.5px'
  return `calc(-100% - 7px) ${y < 0 ? '-7px' : '-50%'}`
}
