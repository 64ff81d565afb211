import { LiRoomDetailView } from '@/pages/live_room/li_room_detail_view'
import { rootNavigator } from '@/platform/navigator'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import type { UserPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

/** A user's homepage. */
export const MyFollowView = {
  /** A streamer's homepage is their live room, whose own tabs lack the first one. */
  startMyself(args: UserPageRouter): Promise<unknown> {
    const { isLive, roomID, tabIndex } = args
    if (!isLive || !roomID) return G.pushNamedCallBack('/mineFollow', args)
    const anchorTabIndex = tabIndex > 0 ? tabIndex - 1 : undefined
    return LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomID, anchorTabIndex }))
  },

  /** The same in the place of the page on top. */
  popAndStartMyself(args: UserPageRouter): Promise<unknown> {
    const { isLive, roomID } = args
    const old = rootNavigator.topPage
    if (!isLive || !roomID) return G.replaceRoute(old, '/mineFollow', args)
    return G.replaceRoute(old, '/liveRoomDetail', LiRoomDetailPageRouter.of({ roomID }))
  },
}
