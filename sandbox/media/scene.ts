// The picture of every sample video: a pitch, two teams, a ball and a running clock.
import type { Recipe } from './studio.ts'

export interface Scene {
  width: number
  height: number
  /**
   * Must be whole, as the clock gets one frame for each second. With `streams` it must also be a
   * multiple of SEGMENT_SECONDS, which makes the segment count whole.
   */
  seconds: number
  /** Chooses the ground's colour and the play. */
  look?: number
  silent?: boolean
  /** Also cut into HLS segments and packed as FLV. */
  streams?: boolean
}

/**
 * The film gets a key frame at least every 2 * 10 = 20 frames. HLS segments are copied without
 * encoding, so they can be cut only at key frames.
 */
export const SEGMENT_SECONDS = 2
const FRAME_RATE = 10

type Rgba = [number, number, number, number]
const WHITE: Rgba = [255, 255, 255, 255]
const RED: Rgba = [226, 54, 54, 255]
const YELLOW: Rgba = [255, 208, 64, 255]
const CLEAR: Rgba = [255, 255, 255, 0]
const GROUNDS = [
  [52, 140, 70],
  [196, 132, 72],
  [40, 104, 176],
  [24, 132, 128],
  [112, 84, 168],
  [172, 84, 60],
]
/** Three dots by five, row after row. */
const GLYPHS: Record<string, string> = {
  0: '111101101101111',
  1: '010110010010111',
  2: '111001111100111',
  3: '111001111001111',
  4: '101101111001001',
  5: '111100111001111',
  6: '111100111101111',
  7: '111001001001001',
  8: '111101111101111',
  9: '111101111001111',
  ':': '000010000010000',
}

/**
 * Row after row, four bytes a pixel. Uint8Array drops fractions and wraps round above 255, so
 * `colorAt` has to stay within 0 to 255.
 */
function paint(width: number, height: number, colorAt: (x: number, y: number) => Rgba): Uint8Array {
  const pixels = new Uint8Array(width * height * 4)
  for (let n = 0; n < width * height; n++) pixels.set(colorAt(n % width, Math.floor(n / width)), n * 4)
  return pixels
}

function pitch({ width, height, look = 0 }: Scene): Uint8Array {
  const [long, short] = [Math.max(width, height), Math.min(width, height)]
  const [end, side] = [long / 2 - short * 0.07, short * 0.43]
  const ground = GROUNDS[look % GROUNDS.length]
  return paint(width, height, (x, y) => {
    // Measured along the longer side, so an upright scene gets the same pitch, turned.
    const [along, across] = width >= height ? [x, y] : [y, x]
    const [u, v] = [Math.abs(along - long / 2), Math.abs(across - short / 2)]
    // The distance in pixels to the nearest line: the outer border, the centre circle, the halfway
    // line, then the two penalty areas. Where a line does not reach, `long` stands for "too far to
    // matter".
    const toLine = Math.min(
      Math.abs(Math.max(u - end, v - side)),
      Math.abs(Math.hypot(u, v) - short * 0.14),
      v < side ? u : long,
      u < end ? Math.abs(Math.max(end - long * 0.13 - u, v - short * 0.22)) : long,
    )
    // The line's edge fades over one pixel. With a short side of 360 the sum is 2 - toLine: full
    // chalk up to 1 pixel away, none from 2 pixels on.
    const chalk = 0.85 * Math.min(1, Math.max(0, short / 240 + 0.5 - toLine))
    const mown = Math.floor((along / long) * 12) % 2 ? 1 : 0.9
    const [r, g, b] = ground.map((value) => value * mown * (1 - chalk) + 255 * chalk)
    return [r, g, b, 255]
  })
}

function disc(size: number, [r, g, b]: Rgba): Uint8Array {
  return paint(size, size, (x, y) => {
    // Taken from the pixel's centre, hence the 0.5. Less than one pixel inside the rim it serves
    // as the alpha, which smooths the edge.
    const inside = size / 2 - Math.hypot(x + 0.5 - size / 2, y + 0.5 - size / 2)
    return inside > 0 ? [r, g, b, 255 * Math.min(1, inside)] : CLEAR
  })
}

/** "mm:ss" on a board of 23 by 9 dots. */
function clock(second: number): Uint8Array {
  // Characters 14 to 18 of the ISO time are the minutes and seconds, in UTC: 75 gives "01:15".
  const text = new Date(second * 1000).toISOString().slice(14, 19)
  return paint(23, 9, (x, y) => {
    const [column, row] = [(x - 2) % 4, y - 2]
    // Each character takes three dots and a gap. Left and right of the text the index finds no
    // glyph, and above and below it the dot is undefined, so the margins take the board's colour.
    const glyph = GLYPHS[text[Math.floor((x - 2) / 4)]]
    return glyph && column < 3 && glyph[row * 3 + column] === '1' ? WHITE : [18, 24, 32, 255]
  })
}

/**
 * One frame a second, so each picture of the clock lasts exactly one second.
 */
const raw = (name: string, size: string) => `-f rawvideo -pix_fmt rgba -s ${size} -r 1 -i ${name}`

export function sceneRecipe(scene: Scene): Recipe {
  const { width, height, seconds, look = 0, silent, streams } = scene
  const short = Math.min(width, height)
  // Rounded to even numbers: a short side of 360 gives 26, 16 and 4. Below 90 the dot would become
  // 0, and the clock and the bar would lose their size.
  const [man, ball, dot] = [14, 22, 90].map((share) => 2 * Math.round(short / share / 2))
  // Every period divides a minute, so the live loop has no seam.
  const wave = (period: number, phase: number) => `sin(2*PI*t/${period}+${phase + look})`
  // Each overlay takes the picture `p0` to `p5` and hands on the next, so the players are drawn
  // one by one and `p6` has all six.
  const runs = [0, 1, 2, 3, 4, 5].map(
    (n) =>
      `[p${n}][m${n}]overlay=W*(${0.22 + n * 0.105}+0.14*${wave(12, n)}):` +
      `H*(0.48+0.28*${wave(n % 2 ? 15 : 10, n * 2)})[p${n + 1}]`,
  )
  // The numbers in brackets are the places of the inputs in `film`, so the two lists must keep the
  // same order. The sine comes last there, so leaving it out for a silent scene moves no other
  // number.
  const graph = [
    `[0]format=yuv420p,loop=-1:1,fps=${FRAME_RATE}[p0]`,
    '[1]split=3[m0][m2][m4]',
    '[2]split=3[m1][m3][m5]',
    ...runs,
    `[p6][3]overlay=W*(0.48+0.36*${wave(12, 2)}):H*(0.48+0.3*${wave(5, 0)})[play]`,
    `[4]scale=iw*${dot}:ih*${dot}:flags=neighbor[clock]`,
    '[play][clock]overlay=(W-w)/2:H*0.14[board]',
    // The bar along the bottom edge is the clock for tests: its length is the share that has been played.
    `color=white:${width}x${dot}:r=${FRAME_RATE}[bar]`,
    `[board][bar]overlay=W*(t/${seconds}-1):H-h`,
  ]
  const film = [
    raw('pitch', `${width}x${height}`),
    raw('home', `${man}x${man}`),
    raw('away', `${man}x${man}`),
    raw('ball', `${ball}x${ball}`),
    raw('clock', '23x9'),
    // At 32 kHz a minute is a whole number of AAC frames.
    ...(silent
      ? []
      : ['-f lavfi -i sine=220:beep_factor=2:r=32000,volume=0.15 -c:a aac -aac_coder fast -b:a 24k']),
    `-filter_complex ${graph.join(';')} -t ${seconds}`,
    `-c:v libx264 -preset ultrafast -crf 27 -g ${SEGMENT_SECONDS * FRAME_RATE} -movflags +faststart /out/clip.mp4`,
  ].join(' ')
  // The film comes first, as the cover and the stream files are made from its clip.mp4.
  const commands = [film, '-i /out/clip.mp4 -frames:v 1 -q:v 4 -huffman 0 /out/cover.jpg']
  if (streams) {
    commands.push(
      '-i /out/clip.mp4 -c copy /out/clip.flv',
      `-i /out/clip.mp4 -c copy -hls_time ${SEGMENT_SECONDS} -hls_list_size 0 -hls_segment_filename /out/%d.ts list.m3u8`,
    )
  }
  // The commands are split at each space, so no file name or filter in them may contain one.
  return {
    inputs: {
      pitch: pitch(scene),
      home: disc(man, RED),
      away: disc(man, YELLOW),
      ball: disc(ball, WHITE),
      clock: Buffer.concat(Array.from({ length: seconds }, (_, second) => clock(second))),
    },
    commands: commands.map((command) => command.split(' ')),
  }
}

/** Eight seconds of plucked notes, given in semitones above A. */
export function tuneRecipe(notes: number[]): Recipe {
  const rate = 22_050
  const samples = Int16Array.from({ length: 8 * rate }, (_, n) => {
    const beat = (n / rate) * 4
    // Four notes a second, so a list of eight is played four times. Twelve semitones double the
    // pitch: 3 gives 440 * 2 ** 0.25, about 523 Hz.
    const hertz = 440 * 2 ** (notes[Math.floor(beat) % notes.length] / 12)
    // A beat lasts a quarter of a second, which turns the usual 2 * PI into PI / 2. Each note
    // starts at zero and fades to under one per cent, so there is no click between notes.
    return 9000 * Math.exp(-5 * (beat % 1)) * Math.sin((Math.PI * hertz * (beat % 1)) / 2)
  })
  return {
    inputs: { tune: new Uint8Array(samples.buffer) },
    commands: [`-f s16le -ar ${rate} -i tune -b:a 48k /out/tune.mp3`.split(' ')],
  }
}
