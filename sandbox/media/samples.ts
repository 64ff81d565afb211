// The sample videos and tunes, and their addresses.
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type Scene, sceneRecipe, tuneRecipe } from './scene.ts'
import { produce } from './studio.ts'

/**
 * Dividing it by SEGMENT_SECONDS must leave no remainder, as the live playlist wraps its segment
 * numbers at the quotient: 60 / 2 gives 30.
 */
export const LOOP_SECONDS = 60
const loop = (width: number, height: number): Scene => ({
  width,
  height,
  seconds: LOOP_SECONDS,
  streams: true,
})

const NAMED = {
  live: loop(640, 360),
  live_hd: loop(512, 288),
  live_sd: loop(384, 216),
  live_speed: loop(256, 144),
  replay: { width: 480, height: 270, seconds: 180, streams: true },
  wide: { width: 640, height: 360, seconds: 12, look: 1 },
  portrait: { width: 360, height: 640, seconds: 12 },
  square: { width: 400, height: 400, seconds: 12, look: 2 },
  silent: { width: 480, height: 270, seconds: 6, look: 3, silent: true },
  short: { width: 480, height: 270, seconds: 2, look: 4 },
  long: { width: 320, height: 180, seconds: 75, look: 5 },
  advert: { width: 480, height: 270, seconds: 5, look: 4 },
} satisfies Record<string, Scene>

export type ClipName = keyof typeof NAMED | `small${number}`

/**
 * Every third one is upright: n = 0 gives `small1` at 180x320 for 4 seconds, and n = 8 gives
 * `small9` at 320x180 for 5.
 */
const SMALL = Array.from({ length: 18 }, (_, n): [ClipName, Scene] => [
  `small${n + 1}`,
  { width: n % 3 ? 320 : 180, height: n % 3 ? 180 : 320, seconds: 4 + (n % 7), look: n },
])

/**
 * The type admits any `small` number, but only 1 to 18 have a scene, so a name from outside has to
 * pass `isClip` first.
 */
export const CLIPS: Record<ClipName, Scene> = { ...NAMED, ...Object.fromEntries(SMALL) }

/** What a phone's library starts with. */
export const LIBRARY_CLIPS: ClipName[] = [
  'wide',
  'portrait',
  'square',
  'silent',
  'short',
  'long',
  ...SMALL.map(([name]) => name),
]

export const TUNES = {
  warm_up: [3, 7, 10, 15, 10, 7, 5, 10],
  counter: [0, 0, 7, 0, 3, 0, 10, 7],
  victory: [3, 3, 7, 10, 15, 15, 10, 15],
}
export type TuneName = keyof typeof TUNES

/**
 * Own keys only: with `in`, a name such as "toString" from an address would pass for a clip.
 */
export const isClip = (name: string): name is ClipName => Object.hasOwn(CLIPS, name)
export const isTune = (name: string): name is TuneName => Object.hasOwn(TUNES, name)

/**
 * Holds promises, not paths, so callers that come while a sample is being made share that one run.
 * Clips and tunes share the keys, so no name may be in both.
 */
const folders = new Map<string, Promise<string>>()

function folderOf(name: ClipName | TuneName): Promise<string> {
  const folder =
    folders.get(name) ?? (isClip(name) ? produce(CLIPS[name], sceneRecipe) : produce(TUNES[name], tuneRecipe))
  folders.set(name, folder)
  // A failure is forgotten, so the next call tries again. The caller still gets the rejection, as
  // the promise returned is the original one.
  folder.catch(() => folders.delete(name))
  return folder
}

type Part = 'clip.mp4' | 'cover.jpg' | 'clip.flv' | `${number}.ts` | 'tune.mp3'

/**
 * The `.flv` and `.ts` parts exist only for clips with `streams`; asking another clip for them
 * rejects.
 */
export async function sampleBytes(name: ClipName | TuneName, part: Part = 'clip.mp4'): Promise<Buffer> {
  return readFile(join(await folderOf(name), part))
}

/**
 * All are asked for at once, but `produce` queues the work in three lanes.
 */
export async function makeAllSamples(): Promise<void> {
  await Promise.all(([...Object.keys(CLIPS), ...Object.keys(TUNES)] as (ClipName | TuneName)[]).map(folderOf))
}

/**
 * `video` is open to all. `replay` needs the signature of "VideoUrl", which refuses `refused`.
 * `plain` knows no ranges, and `archived` is gone.
 */
export type Shelf = 'video' | 'replay' | 'plain' | 'archived' | 'refused'

interface VideoOptions {
  shelf?: Shelf
  /** Gives one clip many addresses. */
  id?: string | number
  /** Only for a clip that has `streams`. */
  hls?: boolean
}

export function videoUrl(origin: string, clip: ClipName, { shelf = 'video', id, hls }: VideoOptions = {}) {
  // Compared with undefined, so an id of 0 is kept: `wide` with id 0 ends in "wide-0.mp4". `find`
  // cuts the id off again at the hyphen.
  return `${origin}/media/${shelf}/${clip}${id === undefined ? '' : `-${id}`}.${hls ? 'm3u8' : 'mp4'}`
}

export const videoCoverUrl = (origin: string, clip: ClipName) => `${origin}/media/cover/${clip}.jpg`

export const musicUrl = (origin: string, tune: TuneName) => `${origin}/media/music/${tune}.mp3`

/** Any name of letters and digits is a stream. It needs the signature of "LiveSource". */
export const liveUrl = (origin: string, stream: string | number) => `${origin}/media/live/${stream}.m3u8`
