import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { liveUrl, musicUrl, videoUrl } from '../../media/samples.ts'
import { expireAddresses, signAddress } from '../../media/signing.ts'
import { streamsOf } from '../../media/streams.ts'
import type { Match } from '../../world/matches.ts'
import { matchOfVideo } from '../../world/videos.ts'
import { perWorld } from '../../world/world.ts'
import { mustBuy } from '../wallet/tickets.ts'
import { BROKEN_CAMERA } from './sources.ts'

const previews = perWorld(() => new Set<string>())

/** Each user may try a match's stream once, and its videos once. */
function spendPreview(call: Call, match: Match, isLive: boolean): void {
  if (!call.user) throw new Refusal('请登录后购买观看')
  const preview = `${call.user.id} ${match.id} ${isLive}`
  if (previews(call.world).has(preview)) throw new Refusal('您已试看，请购买后观看')
  previews(call.world).add(preview)
}

/** Signs an address of this service. A match's stream is named by the match's id. */
function admit(call: Call, address: string): string {
  const { world } = call
  if (address.includes('/media/refused/')) throw new Refusal('该视频暂时无法播放')
  const [, id, camera] = /\/media\/live\/(\d+)([a-z]?)/.exec(address) ?? []
  if (camera === BROKEN_CAMERA) throw new Refusal('直播流已中断')
  // The address goes first: a caller could name any match.
  const match = matchOfVideo(world, address) ?? world.matches.byId(Number(id ?? call.int('matchId')))
  call.requirePassword(match?.competition.password)
  const isLive = id !== undefined
  if (match && mustBuy(call, match, isLive)) spendPreview(call, match, isLive)
  return address.startsWith(`${call.origin}/`) ? signAddress(call.world, address) : address
}

export const handlers: Handlers = {
  LiveSource: (call) => admit(call, call.requireText('Liveurl')),
  VideoUrl: (call) => admit(call, call.requireText('videoUrl')),
}

/** Without a `stream`, these act on all. */
export const controls: Handlers = {
  /** Cuts the connections, and takes no new ones for `seconds`. */
  dropStream: (call) => streamsOf(call.world).drop(call.text('stream'), call.int('seconds') ?? 0),
  endStream: (call) => streamsOf(call.world).end(call.text('stream')),
  resumeStream: (call) => streamsOf(call.world).resume(call.text('stream')),
  /** What is connected goes on. */
  expireAddresses: (call) => expireAddresses(call.world),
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
