import type { LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

/** The page that switches between a live room and its match. */
export const LiveRoomMatchDetailMain = {
  preload: () => import('./mode/live_room_match_detail_main_body').catch(console.warn),
  push: (args: LiRoomDetailPageRouter | MatDetailsPageRouter) =>
    G.pushNamedCallBack('/liveRoomMatchDetailMain', args),
}
