// What the editing tools fetch: the curves of the photo filters, and the two watermarks.
import { crc32, deflateSync } from 'node:zlib'
import type { Resource } from '../core/http.ts'

/** What 0, 128 and 255 become: over all, and in red, green and blue. */
const CURVES: Record<string, string> = {
  rixi: '24 150 250, 0 122 250, 0 130 255, 10 138 255',
  danlan: '0 132 255, 0 112 240, 0 128 255, 20 156 255',
  huaijiu: '28 128 230, 16 146 255, 6 128 240, 0 98 205',
  danhuang: '0 142 255, 0 140 255, 0 138 255, 0 108 235',
  wennuan: '0 130 255, 10 152 255, 0 126 250, 0 110 240',
  jiaopian: '18 112 245, 0 132 255, 8 132 248, 22 120 228',
}

/** Photoshop's format: a version, the number of curves, and each curve's points as output and input. */
function curveFile(levels: string): Buffer {
  // One array of three outputs per curve, so "24 150 250, 0 122 250" becomes [[24, 150, 250], [0,
  // 122, 250]].
  const curves = levels.split(', ').map((curve) => curve.split(' ').map(Number))
  // Each curve takes seven words, its point count and three pairs. The first curve of rixi becomes
  // 3, 24, 0, 150, 128, 250, 255.
  const words = [
    4,
    curves.length,
    ...curves.flatMap(([low, middle, high]) => [3, low, 0, middle, 128, high, 255]),
  ]
  // Uint16Array uses the machine's byte order, little-endian on the usual ones, while the format
  // wants big-endian words.
  return Buffer.from(Uint16Array.from(words).buffer).swap16()
}

type Point = [number, number]
/**
 * The angles are in half turns, and 25 points give 24 straight pieces. As y grows downwards, -0.5
 * to 0.5 runs from the top over the right side to the bottom.
 */
const arc = (x: number, y: number, radius: number, from: number, to: number) =>
  Array.from({ length: 25 }, (_, n): Point => {
    const angle = Math.PI * (from + ((to - from) * n) / 24)
    return [x + radius * Math.cos(angle), y + radius * Math.sin(angle)]
  })
const line = (text: string) => text.split(' ').map((point) => point.split(',').map(Number) as Point)
/** "KORVEL" in strokes, 56 wide and 10 high. */
const WORDMARK = [
  ...['0,0 0,10', '6,0 1,5 6,10', '30,0 33.5,10 37,0', '46,0 40.5,0 40.5,10 46,10', '41,5 45,5'].map(line),
  ...['50,0 50,10 56,10', '23.5,6 26.5,10'].map(line),
  arc(13, 5, 5, 0, 2),
  [...line('21.5,10 21.5,0'), ...arc(24, 2.8, 2.8, -0.5, 0.5), ...line('21.5,5.6')],
].flatMap((points) => points.slice(1).map((to, n) => [...points[n], ...to]))

/**
 * Each entry of WORDMARK is one straight piece as start x, start y, end x and end y. The result is
 * in the units of the wordmark, not in pixels.
 */
function distanceToWordmark(x: number, y: number): number {
  return WORDMARK.reduce((nearest, [ax, ay, bx, by]) => {
    const [dx, dy] = [bx - ax, by - ay]
    // The clamp measures points beyond an end to that end: for a piece from 0,0 to 0,10 the point
    // 3,12 gives 1.2, cut to 1, and a distance of about 3.6. A piece of no length would divide by
    // zero, so a stroke must not repeat a point.
    const along = Math.min(1, Math.max(0, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy)))
    return Math.min(nearest, Math.hypot(x - ax - along * dx, y - ay - along * dy))
  }, Infinity)
}

/**
 * A PNG chunk is length, type, data and checksum. The length counts the data alone, but the
 * checksum covers the type as well.
 */
function chunk(type: string, data: Buffer): Buffer {
  const bytes = Buffer.concat([Buffer.alloc(4), Buffer.from(type), data, Buffer.alloc(4)])
  bytes.writeUInt32BE(data.length)
  bytes.writeUInt32BE(crc32(bytes.subarray(4, -4)), bytes.length - 4)
  return bytes
}

/** White letters with a soft shadow, as a PNG of grey and alpha. */
function watermark(width: number, height: number): Buffer {
  // Pixels per unit: the 56 units of the wordmark plus 4 on either side fill the width, so 320
  // pixels give 5.
  const scale = width / 64
  // A row is one filter byte, left at 0 for no filter, and two bytes per pixel.
  const stride = 1 + width * 2
  const rows = Buffer.alloc(stride * height)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const v = (y - height / 2) / scale + 5
      // The shadow ends 2.5 units from a stroke, and skipped rows are at least 4 away, so this
      // saves work without changing a pixel.
      const distance = Math.abs(v - 5) < 9 ? distanceToWordmark(x / scale - 4, v) : Infinity
      // Strokes reach 1 unit to each side of their line, and the edge blends over one pixel: at a
      // distance of exactly 1 the ink is 0.5.
      const ink = Math.min(1, Math.max(0, (1 - distance) * scale + 0.5))
      // Where there is no ink the grey is 0, so the remaining alpha shows as a black shadow.
      rows.set([255 * ink, 255 * Math.max(ink, 0.4 - distance * 0.16)], y * stride + 1 + x * 2)
    }
  }
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 4, 0, 0, 0])
  head.writeUInt32BE(width)
  head.writeUInt32BE(height, 4)
  const chunks = [chunk('IHDR', head), chunk('IDAT', deflateSync(rows)), chunk('IEND', Buffer.alloc(0))]
  // With latin1 the first character stays a single byte, where UTF-8 would write two and break the
  // signature.
  return Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), ...chunks])
}

export function editingResource(path: string): Resource | undefined {
  if (path === 'uservideo/water_mark.png') return { type: 'image/png', content: watermark(320, 320) }
  if (path === 'uservideo/imageWaterMask.png') return { type: 'image/png', content: watermark(350, 100) }
  const curve = /^filter\/(\w+)\.acv$/.exec(path)?.[1] ?? ''
  // Only own keys count, since a name such as "constructor" passes the pattern and would find an
  // inherited property.
  if (!Object.hasOwn(CURVES, curve)) return undefined
  return { type: 'application/octet-stream', content: curveFile(CURVES[curve]) }
}
