import { TargetType } from '@/common/target_type'
import type { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'

let _isChecking = false

export const LiRoomDetailView = {
  /** Refuses a room that the user has shielded. */
  async push(args: LiRoomDetailPageRouter): Promise<unknown> {
    // The second of two quick taps would open a second player.
    if (_isChecking) return undefined
    _isChecking = true
    const shielded = await new ShieldReqService()
      .checkShield(TargetType.liveRoom, { liveRoomId: args.roomId })
      .catch(() => false)
    _isChecking = false
    return shielded ? G.toast('您已经屏蔽此直播间') : G.pushNamedCallBack('/liveRoomDetail', args)
  },
}
