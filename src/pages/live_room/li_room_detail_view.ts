/*
 * Opens a live room's page after asking the service whether the user has shielded that room, and
 * shows a toast in place of the page when so.
 */
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import type { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'

export const LiRoomDetailView = {
  /** Refuses a room that the user has shielded. */
  async push(args: LiRoomDetailPageRouter): Promise<unknown> {
    const check = () => new ShieldReqService().isRoomShielded(args.roomID)
    const shielded = await whileHere(oneAtATime(`room ${args.roomID}`, check))
    // Undefined is kept apart from false: it ends the push with neither toast nor page.
    if (shielded === undefined) return undefined
    return shielded ? G.toast('您已经屏蔽此直播间') : G.pushNamedCallBack('/liveRoomDetail', args)
  },
}
