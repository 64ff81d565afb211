// Two pretend TVs for the stand-in host. The page /web/tv.html is the screen of the first.
import { type Call, type Handlers, Refusal } from './core/call.ts'
import { perWorld } from './world/world.ts'

interface Tv {
  key: string
  name: string
  refuses?: boolean
  url?: string
  isPlaying?: boolean
}

/**
 * The list is kept per world and its entries are changed in place, so a URL set by one call is
 * there for the next.
 */
const tvs = perWorld((): Tv[] => [
  { key: 'uuid:living-room', name: '客厅的电视' },
  { key: 'uuid:bedroom', name: '卧室的旧盒子', refuses: true },
])

function tvOf(call: Call): Tv {
  const tv = tvs(call.world).find(({ key }) => key === call.text('key'))
  if (!tv) throw new Refusal('找不到该投屏设备')
  return tv
}

export const controls: Handlers = {
  findTvs: ({ world }) => tvs(world).map(({ key, name }) => ({ key, name })),

  setTvUrl(call) {
    const tv = tvOf(call)
    if (tv.refuses) throw new Refusal('该设备不支持此视频')
    // A new video starts out stopped, even if another was playing; playTv has to follow.
    Object.assign(tv, { url: call.requireText('url'), isPlaying: false })
  },

  playTv(call) {
    const tv = tvOf(call)
    if (!tv.url) throw new Refusal('没有可播放的视频')
    tv.isPlaying = true
  },

  stopTv(call) {
    // The URL stays, so playTv can start the same video again.
    tvOf(call).isPlaying = false
  },

  tvScreen({ world }) {
    // Only the first TV has a screen, and it shows a URL only while playing.
    const [{ url, isPlaying }] = tvs(world)
    return { url: isPlaying ? url : undefined }
  },
}
