import type { LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { preloadScreen } from '@/routes/routers_config'
import { G } from '@/utils/g'

/** The page that switches between a live room and its match. */
export const LiveRoomMatchDetailMain = {
  preload: () => preloadScreen('/liveRoomMatchDetailMain'),
  push: (args: LiRoomDetailPageRouter | MatDetailsPageRouter) =>
    G.pushNamedCallBack('/liveRoomMatchDetailMain', args),
}
