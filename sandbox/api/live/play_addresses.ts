import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { liveUrl, musicUrl, videoUrl } from '../../media/samples.ts'
import { signAddress } from '../../media/signing.ts'
import { streamsOf } from '../../media/streams.ts'

/** Signs an address of this service. A match's stream is named by the match's id. */
function admit(call: Call, address: string, matchId?: number): string {
  if (address.includes('/media/refused/')) throw new Refusal('该视频暂时无法播放')
  const id = matchId ?? Number(/\/media\/live\/(\d+)/.exec(address)?.[1])
  if (id) call.requirePassword(call.world.matches.byId(id)?.competition.password)
  return address.startsWith(`${call.origin}/`) ? signAddress(call.world, address) : address
}

export const handlers: Handlers = {
  LiveSource: (call) => admit(call, call.requireText('Liveurl')),
  VideoUrl: (call) => admit(call, call.requireText('videoUrl'), call.int('matchId')),
}

/** Without a `stream`, these act on all. */
export const controls: Handlers = {
  /** Cuts the connections, and takes no new ones for `seconds`. */
  dropStream: (call) => streamsOf(call.world).drop(call.text('stream'), call.int('seconds') ?? 0),
  endStream: (call) => streamsOf(call.world).end(call.text('stream')),
  resumeStream: (call) => streamsOf(call.world).resume(call.text('stream')),
  streamViewers: (call) => streamsOf(call.world).viewers(call.text('stream')).length,
}

export const showcase: Handlers = {
  media: ({ origin }) => ({
    live: liveUrl(origin, 'demo'),
    replay: videoUrl(origin, 'replay', { shelf: 'replay' }),
    hlsReplay: videoUrl(origin, 'replay', { shelf: 'replay', hls: true }),
    noRanges: videoUrl(origin, 'long', { shelf: 'plain' }),
    archived: videoUrl(origin, 'replay', { shelf: 'archived' }),
    clip: videoUrl(origin, 'wide'),
    silentClip: videoUrl(origin, 'silent'),
    music: musicUrl(origin, 'warm_up'),
  }),
}
