/*
 * Answers the requests for sample media, live streams and uploaded videos. The path gives a shelf,
 * a name and an extension, and guarded shelves have their signature checked before anything else
 * is done. Live requests first ask the world's stream state whether the stream is down, and FLV
 * viewers are entered there so that they can be cut off later. Uploads go to the video store, and
 * most other answers are looked up as a resource and end in `sendRanges`, which turns a missing
 * one into 404.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { header, originOf, type Resource } from '../core/http.ts'
import type { World } from '../world/world.ts'
import { type ClipName, isClip, isTune, sampleBytes } from './samples.ts'
import { isSigned } from './signing.ts'
import {
  livePlaylist,
  recordingPlaylist,
  replayPlaylist,
  segmentCount,
  sendFlv,
  streamsOf,
} from './streams.ts'
import { receiveVideo, uploadedVideos } from './video_store.ts'

const PLAYLIST = 'application/vnd.apple.mpegurl'

/** Everything below /media/. */
export async function serveMedia(world: World, req: IncomingMessage, res: ServerResponse): Promise<void> {
  res.setHeader('access-control-allow-origin', '*')
  res.setHeader('access-control-expose-headers', '*')
  res.setHeader('cache-control', 'no-store')
  try {
    const url = new URL(req.url ?? '', originOf(req))
    // A path that does not match leaves all three undefined, and the last branch then answers 404.
    const [, shelf, name, extension] = /^\/media\/(\w+)\/([\w-]+)\.(\w+)$/.exec(url.pathname) ?? []
    const isGuarded = ['live', 'replay', 'refused', 'upload', 'recording'].includes(shelf)
    if (isGuarded && !isSigned(world, url)) res.writeHead(403).end()
    else if (shelf === 'live') await sendLive(world, req, res, url, name, extension)
    else if (shelf === 'upload') await receiveVideo(world, req, res)
    else if (shelf === 'uploaded') {
      const content = uploadedVideos(world).get(name)
      sendRanges(req, res, content && { type: 'video/mp4', content })
    } else sendRanges(req, res, shelf ? await find(shelf, name, extension) : undefined, shelf !== 'plain')
  } catch (error) {
    // An FLV stream may have sent its headers by now, so no error status can be counted on; the
    // connection is cut instead.
    console.error('[sandbox]', error)
    res.destroy()
  }
}

async function find(shelf: string, file: string, extension: string): Promise<Resource | undefined> {
  // The id only makes addresses differ for most shelves: "wide-7" is the clip `wide`. For a
  // segment it is the number, for a recording the seconds.
  const [name, id] = file.split('-')
  if (shelf === 'music' && isTune(name))
    return { type: 'audio/mpeg', content: await sampleBytes(name, 'tune.mp3') }
  // Comes before the clip check, as a recording's name need not be a clip.
  if (shelf === 'recording') return { type: PLAYLIST, content: recordingPlaylist(Number(id)) }
  if (!isClip(name)) return undefined
  if (shelf === 'cover') return { type: 'image/jpeg', content: await sampleBytes(name, 'cover.jpg') }
  // A missing id becomes NaN, which fails the comparison, and a clip without `streams` has 0
  // segments. Both fall through to undefined.
  if (shelf === 'segment' && Number(id) < segmentCount(name)) {
    return { type: 'video/mp2t', content: await sampleBytes(name, `${Number(id)}.ts`) }
  }
  if (!['video', 'replay', 'plain'].includes(shelf)) return undefined
  if (extension === 'm3u8' && segmentCount(name)) return { type: PLAYLIST, content: replayPlaylist(name) }
  return extension === 'mp4' ? { type: 'video/mp4', content: await sampleBytes(name) } : undefined
}

async function sendLive(
  world: World,
  req: IncomingMessage,
  res: ServerResponse,
  url: URL,
  name: string,
  extension: string,
): Promise<void> {
  // The definition is cut off the stream's name: "7_hdpp" gives stream "7" and the clip `live_hd`.
  // So dropping "7" takes down all its definitions.
  const [, stream, definition = ''] = /^(.+?)(?:(_hd|_sd|_speed)(?:pp|p|l)?)?$/.exec(name) ?? []
  const clip = `live${definition}` as ClipName
  // Seconds, held within a day: "abc" and -5 give 0, and 100000 gives 86400.
  const delay = Math.min(86_400, Math.max(0, Number(url.searchParams.get('tsDelay')) || 0))
  const streams = streamsOf(world)
  const downStatus = streams.downStatus(stream)
  if (downStatus) res.writeHead(downStatus).end()
  else if (extension === 'm3u8') sendRanges(req, res, { type: PLAYLIST, content: livePlaylist(clip, delay) })
  else if (extension !== 'flv') res.writeHead(404).end()
  else if (req.method === 'HEAD') res.writeHead(200, { 'content-type': 'video/x-flv' }).end()
  else {
    // Entered before the file is awaited, so a drop in the meantime reaches this response too;
    // `sendFlv` then finds it closed and stops.
    streams.watch(stream, res)
    await sendFlv(res, clip, delay)
  }
}

/** Answers GET and HEAD with a file, or with the range of it that was asked for. */
export function sendRanges(
  req: IncomingMessage,
  res: ServerResponse,
  file?: Resource,
  hasRanges = true,
): void {
  if (!file) {
    res.writeHead(404).end()
    return
  }
  // Turned into bytes first, as lengths and ranges count bytes, not characters.
  const bytes = typeof file.content === 'string' ? Buffer.from(file.content) : file.content
  // Several ranges in one header do not match, and the whole file is sent with 200.
  const [, from, to] = (hasRanges && /^bytes=(\d*)-(\d*)$/.exec(header(req, 'range'))) || []
  const isPart = Boolean(from || to)
  // Of 2000 bytes, "-500" starts at 1500, "200-" runs to the end, and "0-99" gives an `end` of
  // 100, which is exclusive.
  const start = from ? Number(from) : Math.max(0, to ? bytes.length - Number(to) : 0)
  const end = from && to ? Math.min(Number(to) + 1, bytes.length) : bytes.length
  if (isPart && start >= end) {
    res.writeHead(416, { 'content-range': `bytes */${bytes.length}` }).end()
    return
  }
  res.writeHead(isPart ? 206 : 200, {
    'content-type': file.type,
    'content-length': end - start,
    ...(hasRanges && { 'accept-ranges': 'bytes' }),
    ...(isPart && { 'content-range': `bytes ${start}-${end - 1}/${bytes.length}` }),
  })
  res.end(req.method === 'HEAD' ? undefined : bytes.subarray(start, end))
}
