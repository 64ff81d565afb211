/*
 * Makes SVG pictures as strings: a colour set picked with a name, a centred text label, and the
 * wrapper that turns such pieces into one document.
 */
import { Random } from '../world/random.ts'

/** Main colour, its dark shade, and an accent that shows on both. */
const PALETTES = [
  ['#D7263D', '#7A1020', '#FFD66B'],
  ['#1463D8', '#0A2A63', '#FFFFFF'],
  ['#0E9360', '#064A31', '#FFE27A'],
  ['#F57C14', '#23242B', '#FFFFFF'],
  ['#6A3BC2', '#2E1763', '#FFC93C'],
  ['#1FA7DE', '#0B3C66', '#FFFFFF'],
  ['#2B2F3A', '#101218', '#E9BE55'],
  ['#8E1B3E', '#480B1E', '#9AD8F7'],
  ['#0B9A9C', '#06454F', '#FFFFFF'],
  ['#1D3B8B', '#B3192E', '#FFFFFF'],
  ['#D99A00', '#1B2A4E', '#FFFFFF'],
]

export function paletteOf(name: string) {
  const [main, dark, accent] = new Random(`${name} colours`).pick(PALETTES)
  return { main, dark, accent }
}

export function svg(width: number, height: number, content: string): string {
  // The picture shows at twice its drawing units: 100 by 50 gives an image of 200 by 100, while
  // the content keeps to the coordinates of the view box.
  const size = `width="${width * 2}" height="${height * 2}" viewBox="0 0 ${width} ${height}"`
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${content}</svg>`
}

export function label(text: string, x: number, y: number, size: number, fill: string): string {
  // A single pass does the escaping, so the ampersand that starts a new reference is not escaped
  // again.
  const safe = text.replace(/[&<>]/g, (char) => `&#${char.charCodeAt(0)};`)
  const font = `font-family="PingFang SC,Noto Sans CJK SC,sans-serif" font-weight="700" font-size="${size}"`
  return `<text x="${x}" y="${y}" ${font} fill="${fill}" text-anchor="middle">${safe}</text>`
}
