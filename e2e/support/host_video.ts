/*
 * Replaces a host's library and upload methods so that the app can pick and upload a 200 MB video
 * without such a file being kept anywhere. Choosing the video makes the host fetch it piece by
 * piece from the preview server, so `hostAddress` has to be among that server's plugins. The
 * upload then reads the stored file back and posts it as one body.
 */
import type { Plugin } from 'vite'
import type { NativeHost } from './native_host'

const SIZE = 200_000_000
const PIECE = 16_000_000
const READ = 1_000_000
const NAME = 'match.mp4'
const ADDRESS = '/host/piece'
const SYSTEM = 'co.korvel/system'

/**
 * What `ADDRESS` serves at the moment. Each `writeFile` must finish before the next piece replaces
 * it.
 */
let _piece: Buffer

/** The address that the host serves besides the app's own files. */
export const hostAddress: Plugin = {
  name: 'host-address',
  configurePreviewServer({ middlewares }) {
    middlewares.use(ADDRESS, (_, response) => response.end(_piece))
  },
}

/** The video is made as long as it has to be by a box that players skip. */
async function _store(host: NativeHost, path: string, video: Buffer): Promise<void> {
  const box = Buffer.alloc(8)
  // A box's size counts its own 8 header bytes, so the video and this box together come to exactly
  // `SIZE`.
  box.writeUInt32BE(SIZE - video.length)
  box.write('free', 4)
  const start = Buffer.concat([video, box])
  // This makes 12 pieces of 16 MB and a last one of 8 MB. Past the end of `start` nothing is
  // copied, and the piece stays zeros.
  for (let from = 0; from < SIZE; from += PIECE) {
    _piece = Buffer.alloc(Math.min(PIECE, SIZE - from))
    start.subarray(from).copy(_piece)
    await host.call(SYSTEM, 'writeFile', { path, url: ADDRESS, append: from > 0 })
  }
}

/** Gives the phone an album with one video of 200 MB, and a cloud service that takes videos. */
export async function addLongVideo(host: NativeHost, origin: string): Promise<void> {
  const samples = await host.ask<{ id: string; thumbUrl: string; name: string }[]>('librarySamples', {
    kind: 'video',
  })
  const { id, thumbUrl, ...sample } = samples.find(({ name }) => name === 'small3.mp4') ?? samples[0]
  const load = async (url: string) => Buffer.from(await (await fetch(new URL(url, origin))).arrayBuffer())
  const video = await load(id)
  const path = `/tmp/videoCache/1/${NAME}`
  const thumbPath = `${path}.jpg`
  Object.assign(host.channels[SYSTEM], {
    libraryAlbums: ({ kind }: { kind: string }) => [
      { id: 'all', name: 'All', count: Number(kind === 'video') },
    ],
    async libraryItems() {
      const bytes = { $bytes: (await load(thumbUrl)).toString('base64') }
      await host.call(SYSTEM, 'writeFile', { path: thumbPath, bytes })
      return [{ ...sample, id: '1', name: NAME, size: SIZE, thumbPath }]
    },
    async libraryFile() {
      await _store(host, path, video)
      return path
    },
  })
  host.channels.tx_vodupload_method = {
    async upload_video({ signature, videoPath }: { signature: string; videoPath: string }) {
      const pieces: Buffer[] = []
      // A short read ends the loop. As 200 MB is an exact multiple of `READ`, that takes a 201st
      // read after 200 full ones.
      do {
        const range = { path: videoPath, from: pieces.length * READ, to: (pieces.length + 1) * READ }
        const { $bytes } = (await host.call(SYSTEM, 'readFile', range)) as { $bytes: string }
        pieces.push(Buffer.from($bytes, 'base64'))
      } while (pieces[pieces.length - 1].length === READ)
      const address = Buffer.from(signature, 'base64').toString()
      return (await fetch(address, { method: 'POST', body: Buffer.concat(pieces) })).text()
    },
  }
}
