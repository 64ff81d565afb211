import type { Handlers } from '../../core/call.ts'
import { publishShortVideos } from '../../world/content_seeds.ts'
import { contentJson, groupJson } from './contents.ts'

const BATCH = 5

export const handlers: Handlers = {
  SmallVideo: (call) => ({
    list: call.world.contents.nextShortVideos(BATCH).map((one) => groupJson(call, one)),
  }),
}

export const controls: Handlers = {
  /** The next batch is the first one again. */
  rewindShortVideos({ world }) {
    world.contents.shortVideosServed = 0
  },
  publishShortVideos(call) {
    publishShortVideos(call.world.contents, call.world.users.crowd, call.requireInt('count'))
  },
}

export const showcase: Handlers = {
  shortVideos(call) {
    const all = call.world.contents.shortVideos
    const own = all.find(({ author }) => author === call.world.users.named[0])
    return { first: all[0] && contentJson(call, all[0]), own: own && contentJson(call, own) }
  },
}
