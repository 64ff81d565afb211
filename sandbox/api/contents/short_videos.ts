import type { Call, Handlers } from '../../core/call.ts'
import { CLIPS } from '../../media/samples.ts'
import { publishShortVideos } from '../../world/content_seeds.ts'
import type { Content } from '../../world/contents.ts'
import { perWorld } from '../../world/world.ts'
import { contentJson, groupJson } from './contents.ts'

const BATCH = 5
const GRID_BATCH = 10

/** How many videos each device's grid has been sent. */
const places = perWorld(() => new Map<string, number>())

/** The grid's series ends; the player's, which doesn't say whether it is its first load, goes round. */
function nextBatch(call: Call) {
  const { world, deviceID } = call
  const isFirst = call.flag('IsFirstLoad')
  if (isFirst === undefined) return world.contents.nextShortVideos(BATCH)
  const start = isFirst ? 0 : (places(world).get(deviceID) ?? 0)
  places(world).set(deviceID, start + GRID_BATCH)
  return world.contents.shortVideos.slice(start, start + GRID_BATCH)
}

/** The cover's address tells its size, so that the grid can be laid out before it loads. */
function sizedGroupJson(call: Call, content: Content) {
  const group = groupJson(call, content)
  const [item] = group.displayDatas
  const scene = content.video && 'clip' in content.video && CLIPS[content.video.clip]
  if (scene) item.iconUrl = `${item.iconUrl}?w=${scene.width}&h=${scene.height}`
  return group
}

export const handlers: Handlers = {
  SmallVideo: (call) => ({ list: nextBatch(call).map((one) => sizedGroupJson(call, one)) }),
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
