// The cloud video service: it keeps what is uploaded for as long as the world lasts.
import type { IncomingMessage, ServerResponse } from 'node:http'
import { buffer } from 'node:stream/consumers'
import type { Handlers } from '../core/call.ts'
import { originOf } from '../core/http.ts'
import { perWorld, type World } from '../world/world.ts'
import { signAddress } from './signing.ts'

export const uploadedVideos = perWorld(() => new Map<string, Buffer>())

export const handlers: Handlers = {
  /** The signature is the address that the stand-in host posts to. */
  UploadSignature(call) {
    call.requireUser()
    const address = `${call.origin}/media/upload/${call.requireInt('classId')}.mp4`
    return { signature: btoa(signAddress(call.world, address)) }
  },
}

export async function receiveVideo(world: World, req: IncomingMessage, res: ServerResponse): Promise<void> {
  const video = await buffer(req)
  if (video.toString('latin1', 4, 8) !== 'ftyp') {
    res.writeHead(415).end()
    return
  }
  const videoId = String(uploadedVideos(world).size + 1)
  uploadedVideos(world).set(videoId, video)
  res.end(JSON.stringify({ videoId, videoURL: `${originOf(req)}/media/uploaded/${videoId}.mp4` }))
}
