// Live streams: one minute of video, looped on the wall clock. The picture's clock shows the machine's seconds.
import type { ServerResponse } from 'node:http'
import { perWorld, type World } from '../world/world.ts'
import { CLIPS, type ClipName, LOOP_SECONDS, sampleBytes } from './samples.ts'
import { SEGMENT_SECONDS } from './scene.ts'

const LOOP_MS = LOOP_SECONDS * 1000
const SEGMENT_MS = SEGMENT_SECONDS * 1000
const LOOP_SEGMENTS = LOOP_SECONDS / SEGMENT_SECONDS
/** What a viewer is sent ahead of the clock, as a buffer. */
const LEAD_MS = 1000

class Streams {
  private readonly _viewers = new Map<ServerResponse, string>()
  private readonly _downUntil = new Map<string | undefined, number>()

  watch(stream: string, res: ServerResponse): void {
    this._viewers.set(res, stream)
    res.once('close', () => this._viewers.delete(res))
  }

  /** Here and below, no name means every stream. */
  viewers(stream?: string): ServerResponse[] {
    return [...this._viewers].filter(([, name]) => !stream || name === stream).map(([res]) => res)
  }

  /** What a request is answered while the stream is dropped or has ended. */
  downStatus(stream: string): number | undefined {
    const until = Math.max(...[stream, undefined].map((name) => this._downUntil.get(name) ?? 0))
    if (until > Date.now()) return until === Infinity ? 404 : 503
  }

  drop(stream: string | undefined, seconds: number): void {
    this._downUntil.set(stream, Date.now() + seconds * 1000)
    for (const res of this.viewers(stream)) res.destroy()
  }

  end(stream?: string): void {
    this._downUntil.set(stream, Infinity)
    for (const res of this.viewers(stream)) res.end()
  }

  resume(stream?: string): void {
    if (stream) this._downUntil.delete(stream)
    else this._downUntil.clear()
  }
}

export const streamsOf: (world: World) => Streams = perWorld(() => new Streams())

interface Tag {
  time: number
  bytes: Buffer
}

/** `head` is the file's header with the codecs' settings; `tags` are the frames. */
function readFlv(file: Buffer): { head: Buffer; tags: Tag[] } {
  const head = [file.subarray(0, 13)]
  const tags: Tag[] = []
  for (let at = 13; at < file.length; ) {
    const bytes = file.subarray(at, at + 15 + file.readUIntBE(at + 1, 3))
    at += bytes.length
    const [isScript, packetType, time] = [bytes[0] === 18, bytes[12], bytes.readUIntBE(4, 3)]
    if (isScript) continue
    if (packetType === 0) head.push(bytes)
    else if (packetType === 1 && time < LOOP_MS) tags.push({ time, bytes })
  }
  return { head: Buffer.concat(head), tags }
}

function stamped({ bytes }: Tag, time: number): Buffer {
  const copy = Buffer.from(bytes)
  copy.writeUIntBE(time % 2 ** 24, 4, 3)
  copy[7] = time / 2 ** 24
  return copy
}

export async function sendFlv(res: ServerResponse, clip: ClipName, delay: number): Promise<void> {
  const { head, tags } = readFlv(await sampleBytes(clip, 'clip.flv'))
  if (res.destroyed || res.writableEnded) return
  const clock = () => Date.now() - delay * 1000
  const now = clock()
  const keyTime = (now % LOOP_MS) - (now % SEGMENT_MS)
  let next = tags.findIndex(({ time, bytes }) => time >= keyTime && bytes[0] === 9 && bytes[11] >> 4 === 1)
  let loopStart = now - (now % LOOP_MS)
  const start = loopStart + tags[next].time

  function sendDue() {
    if (res.writableEnded || res.writableNeedDrain) return
    while (loopStart + tags[next].time <= clock() + LEAD_MS) {
      res.write(stamped(tags[next], Math.max(0, loopStart + tags[next].time - start)))
      next = (next + 1) % tags.length
      if (next === 0) loopStart += LOOP_MS
    }
  }
  res.writeHead(200, { 'content-type': 'video/x-flv' }).write(head)
  sendDue()
  const timer = setInterval(sendDue, 100)
  res.once('close', () => clearInterval(timer))
}

const PLAYLIST_HEAD = ['#EXTM3U', '#EXT-X-VERSION:3', `#EXT-X-TARGETDURATION:${SEGMENT_SECONDS}`]
const entry = (clip: ClipName, n: number) => `#EXTINF:${SEGMENT_SECONDS},\n../segment/${clip}-${n}.ts`

export function livePlaylist(clip: ClipName, delay: number): string {
  // Players start three segments before the end, so the list runs that far ahead of its clock.
  const first = Math.floor((Date.now() - delay * 1000) / SEGMENT_MS) - 3
  const entries = Array.from({ length: 6 }, (_, n) => {
    const inLoop = (first + n) % LOOP_SEGMENTS
    return `${inLoop === 0 && n > 0 ? '#EXT-X-DISCONTINUITY\n' : ''}${entry(clip, inLoop)}`
  })
  return [
    ...PLAYLIST_HEAD,
    `#EXT-X-MEDIA-SEQUENCE:${first}`,
    `#EXT-X-DISCONTINUITY-SEQUENCE:${Math.floor(first / LOOP_SEGMENTS)}`,
    ...entries,
    '',
  ].join('\n')
}

export const segmentCount = (clip: ClipName) =>
  CLIPS[clip].streams ? CLIPS[clip].seconds / SEGMENT_SECONDS : 0

export function replayPlaylist(clip: ClipName): string {
  const entries = Array.from({ length: segmentCount(clip) }, (_, n) => entry(clip, n))
  return [...PLAYLIST_HEAD, '#EXT-X-PLAYLIST-TYPE:VOD', ...entries, '#EXT-X-ENDLIST', ''].join('\n')
}

/** A court camera's recording: the replay's segments over and over, for as long as it is said to last. */
export function recordingPlaylist(seconds: number): string {
  const inLoop = segmentCount('replay')
  const entries = Array.from({ length: Math.ceil(seconds / SEGMENT_SECONDS) }, (_, n) => {
    const isAnew = n > 0 && n % inLoop === 0
    return `${isAnew ? '#EXT-X-DISCONTINUITY\n' : ''}${entry('replay', n % inLoop)}`
  })
  return [...PLAYLIST_HEAD, '#EXT-X-PLAYLIST-TYPE:VOD', ...entries, '#EXT-X-ENDLIST', ''].join('\n')
}
