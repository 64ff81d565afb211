// The photos of the stand-in's library: small scenes of a pitch, painted here.
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import { deserialize, serialize } from 'node:v8'
import jpeg from 'jpeg-js'

/**
 * Kept on disk through the v8 serializer, so a new field must hold data that it can store, not a
 * function.
 */
export interface SamplePhoto {
  name: string
  type: string
  content: Buffer
  thumbnail: Buffer
}

type Rgb = number[]
/** The colour at a point, both from 0 to 1. */
type Scene = (x: number, y: number) => Rgb

/**
 * Photos are numbered 0 to 63 and named IMG_1001 to IMG_1064.
 */
const COUNT = 64
/**
 * This and ANIMATED are positions in the library, not sizes.
 */
const LARGE = 10
const ANIMATED = 11
/** From here on, seven photos are stored with the EXIF orientations 2 to 8. */
const FIRST_TURNED = 12

const rgb = (hex: number): Rgb => [hex >> 16, (hex >> 8) & 255, hex & 255]
const SKIES = [0x4f9be8, 0xf08a5d, 0x27407a, 0x8ec5e8, 0xb565a7].map(rgb)
const GROUNDS = [0x3f9d4b, 0xc9793b, 0x2f7fb8, 0x57a85a].map(rgb)
const SHIRTS = [0xe53935, 0xffd23f, 0x1450d8, 0xffffff, 0xff7a1a, 0x18c3b0, 0x222222].map(rgb)
const [WHITE, SUN, SKIN, SHORTS, STAND] = [0xffffff, 0xfff3b8, 0xf2c29b, 0x1d2440, 0x46506b].map(rgb)

/**
 * Everything follows from the seed, so the thumbnail matches its photo and animation frames differ
 * only by kick. The returned function tests shapes from front to back, and the first hit gives the
 * colour: ball, players, pitch, stand, sun and sky.
 */
function scene(seed: number, aspect: number, kick = 0): Scene {
  const [sky, ground] = [SKIES[seed % 5], GROUNDS[seed % 4]]
  const horizon = 0.42 + (seed % 3) * 0.06
  const [sunX, ballX] = [0.2 + ((seed * 0.37) % 0.6), 0.3 + ((seed * 0.23) % 0.4)]
  const players = [0, 1, 2].map((at) => ({
    left: 0.22 + at * 0.27 + ((seed * (at + 1) * 0.031) % 0.08),
    top: 0.46 + ((seed * 0.05 + at * 0.07) % 0.14),
    shirt: SHIRTS[(seed + (at % 2) * 3) % 7],
  }))
  return (x, y) => {
    // Scaling x by the aspect measures both directions in picture heights, which keeps circles
    // round.
    const isNear = (cx: number, cy: number, r: number) => ((x - cx) * aspect) ** 2 + (y - cy) ** 2 < r * r
    if (isNear(ballX, 0.88 - kick, 0.032)) return WHITE
    for (const { left, top, shirt } of players) {
      const [dx, dy] = [Math.abs(x - left) * aspect, y - top]
      if (dx > 0.06) continue
      if (isNear(left, top - 0.034, 0.032)) return SKIN
      if (dy > 0 && dy < 0.12 && dx < (dy < 0.045 ? 0.06 : 0.038)) return shirt
      // Above 0.17 the bound of -1 always holds and the shorts are solid. Below it, 0.012 leaves a
      // gap between the legs.
      if (dy >= 0.12 && dy < 0.25 && dx < 0.036 && dx > (dy < 0.17 ? -1 : 0.012))
        return dy < 0.17 ? SHORTS : SKIN
    }
    if (y > horizon) {
      const ring = Math.hypot((x - 0.5) / 0.42, (y - 0.8) / 0.13)
      if (Math.abs(ring - 1) < 0.025) return WHITE
      // The square root widens the stripes towards the viewer: they change 0.01, 0.04 and 0.09
      // below the horizon. Every other stripe is a tenth darker.
      return Math.floor(Math.sqrt(y - horizon) * 10) % 2 ? ground : ground.map((part) => part * 0.9)
    }
    if (y > horizon - 0.07) return STAND
    return isNear(sunX, 0.15, 0.06) ? SUN : sky.map((part) => part + (255 - part) * y * 1.3)
  }
}

/** For each EXIF orientation, where a stored point shows. */
// biome-ignore format: a table
const SHOWN_AT: ((x: number, y: number) => [number, number])[] = [
  (x, y) => [x, y], (x, y) => [1 - x, y], (x, y) => [1 - x, 1 - y], (x, y) => [x, 1 - y],
  (x, y) => [y, x], (x, y) => [1 - y, x], (x, y) => [1 - y, 1 - x], (x, y) => [y, 1 - x],
]

/**
 * Takes the size as shown. Orientations 5 to 8 swap the axes, so those pictures are stored with
 * width and height exchanged.
 */
function paintJpeg(colorAt: Scene, shownWidth: number, shownHeight: number, orientation = 1): Buffer {
  const [width, height] = orientation > 4 ? [shownHeight, shownWidth] : [shownWidth, shownHeight]
  const data = Buffer.alloc(width * height * 4)
  for (let at = 0; at < width * height; at++) {
    // Each stored pixel gets the colour of the point where it will show, so a viewer that applies
    // the orientation sees the scene upright.
    const [x, y] = SHOWN_AT[orientation - 1]((at % width) / width, Math.floor(at / width) / height)
    const color = colorAt(x, y)
    for (let part = 0; part < 3; part++) data[at * 4 + part] = color[part]
  }
  const plain = jpeg.encode({ data, width, height }, 85).data
  // The orientation fills one byte of the hex text and must stay a single digit.
  const exif = `ffe100224578696600004d4d002a000000080001011200030000000100${`0${orientation}`}000000000000`
  // The EXIF segment goes right behind the two-byte start marker, ahead of everything the encoder
  // wrote.
  return Buffer.concat([plain.subarray(0, 2), Buffer.from(exif, 'hex'), plain.subarray(2)])
}

/** In 125 colours, and not compressed: the code table is cleared before it can grow. */
function paintGif(frames: Scene[], side: number): Buffer {
  // Width and height as low byte and high byte. With the high byte fixed at 0, side must stay
  // below 256.
  const size = [side, 0, side, 0]
  // Five levels each of red, green and blue, indexed as 25 r + 5 g + b. The highest level would be
  // 256 and is cut to 255.
  const palette = Array.from({ length: 128 }, (_, at) =>
    [25, 5, 1].map((step) => Math.min(255, (Math.floor(at / step) % 5) * 64)),
  )
  const bytes = [...Buffer.from('GIF89a'), ...size, 0xf6, 0, 0, ...palette.flat()]
  bytes.push(0x21, 0xff, 11, ...Buffer.from('NETSCAPE2.0'), 3, 1, 0, 0, 0)
  for (const colorAt of frames) {
    bytes.push(0x21, 0xf9, 4, 0, 20, 0, 0, 0, 0x2c, 0, 0, 0, 0, ...size, 0, 7)
    for (let at = 0; at < side * side; at++) {
      // Every block holds a clear code and 100 pixels, so codes stay 8 bits wide and each fits one
      // byte. The block length is written in advance, so the pixel count must be a multiple of
      // 100, as 240 × 240 = 57600 is.
      if (at % 100 === 0) bytes.push(101, 128)
      const color = colorAt((at % side) / side, Math.floor(at / side) / side)
      // Inverts the palette: 229, 57, 53 rounds to levels 4, 1, 1 and gives 4 × 25 + 5 + 1 = 106.
      bytes.push(color.reduce((index, part) => index * 5 + Math.round(part / 64), 0))
    }
    bytes.push(1, 129, 0)
  }
  return Buffer.from([...bytes, 0x3b])
}

function paintPhoto(at: number): SamplePhoto {
  const [width, height] = at % 3 === 2 ? [600, 800] : [800, 600]
  const colorAt = scene(at, width / height)
  const name = `IMG_${1001 + at}`
  // Dividing by 3.125 turns 800 and 600 into 256 and 192, whole numbers as the pixel loop needs.
  // The thumbnail is stored upright even when the photo is turned.
  const thumbnail = paintJpeg(colorAt, width / 3.125, height / 3.125)
  if (at === ANIMATED) {
    const frames = [0, 0.2, 0.3, 0.2].map((kick) => scene(at, 1, kick))
    return { name: `${name}.gif`, type: 'image/gif', content: paintGif(frames, 240), thumbnail }
  }
  // Photo 12 gets orientation 2 and photo 18 gets 8, while the rest keep 1.
  const orientation = at >= FIRST_TURNED && at < FIRST_TURNED + 7 ? at - FIRST_TURNED + 2 : 1
  const picture = paintJpeg(colorAt, width, height, orientation)
  // Given a total above the actual length, concat fills up with zeros. They lie behind the end of
  // the JPEG, so the picture stays the same at 9 MiB.
  const content = at === LARGE ? Buffer.concat([picture], 9 * 1024 * 1024) : picture
  return { name: `${name}.jpg`, type: 'image/jpeg', content, thumbnail }
}

/**
 * Filled by the first call and then shared by all callers in the process, so the photos must not
 * be modified.
 */
let painted: SamplePhoto[] | undefined

/** Painting takes seconds, so the result is kept on disk until this file changes. */
export function samplePhotos(): SamplePhoto[] {
  if (painted) return painted
  // The hash covers the text of this module alone, so another version of jpeg-js does not cause a
  // repaint.
  const version = createHash('md5')
    .update(readFileSync(fileURLToPath(import.meta.url)))
    .digest('hex')
  const kept = fileURLToPath(new URL(`../../node_modules/.cache/sample-photos/${version}`, import.meta.url))
  if (!existsSync(kept)) {
    mkdirSync(dirname(kept), { recursive: true })
    // Written under a name with the process id and then renamed, so another process that starts
    // meanwhile never finds a half-written file under the final name.
    writeFileSync(
      `${kept}.${process.pid}`,
      serialize(Array.from({ length: COUNT }, (_, at) => paintPhoto(at))),
    )
    renameSync(`${kept}.${process.pid}`, kept)
  }
  painted = deserialize(readFileSync(kept)) as SamplePhoto[]
  return painted
}
