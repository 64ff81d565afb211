import type { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'

const LIVE_ROOM_TARGET = 5

export const LiRoomDetailView = {
  /** Refuses a room that the user has shielded. */
  async push(args: LiRoomDetailPageRouter): Promise<unknown> {
    const liveRoomId = args.roomId
    const shielded =
      liveRoomId &&
      (await new ShieldReqService().checkShield(LIVE_ROOM_TARGET, { liveRoomId }).catch(() => false))
    return shielded ? G.toast('您已经屏蔽此直播间') : G.pushNamedCallBack('/liveRoomDetail', args)
  },
}
