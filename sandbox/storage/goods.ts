/*
 * Draws a shop article as a square SVG in the colours that paletteOf gives its name, choosing the
 * shape by a word found anywhere in that name.
 */
import { label, paletteOf, svg } from './svg.ts'

/** A shirt, a scarf, a bottle or a ball: whichever the name speaks of. */
export function drawGoods(name: string): string {
  const { main, dark, accent } = paletteOf(name)
  const shapes = {
    球衣: `<path d="M36 18 12 32l8 16 10-4v40h40V44l10 4 8-16-24-14q-14 12-28 0" fill="${main}"/>${label('10', 50, 64, 22, accent)}`,
    围巾: `<path d="M34 84V34a16 16 0 0 1 32 0v50" fill="none" stroke="${main}" stroke-width="18"/><path d="M34 84V40m32 44V40" stroke="${dark}" stroke-width="18" stroke-dasharray="7"/>`,
    水壶: `<rect x="42" y="12" width="16" height="14" rx="3" fill="${dark}"/><rect x="33" y="24" width="34" height="64" rx="9" fill="${main}"/><path d="M33 48h34v14H33" fill="${accent}"/>`,
  }
  const ball = `<circle cx="50" cy="50" r="33" fill="#fff" stroke="${dark}" stroke-width="2"/><path d="m50 36 13 10-5 15H42l-5-15zm0 0V17m13 29 18-6M58 61l11 16M42 61 31 77m6-31-18-6" fill="${main}" stroke="${dark}" stroke-width="2"/>`
  // The first key in the table wins, so a name with both 球衣 and 围巾 shows the shirt. A name with
  // none of the words gets the ball.
  const shape = Object.entries(shapes).find(([word]) => name.includes(word))?.[1] ?? ball
  return svg(100, 100, `<rect width="100" height="100" fill="#f1f3f8"/>${shape}`)
}
