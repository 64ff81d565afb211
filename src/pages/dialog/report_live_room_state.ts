/*
 * Sets or lifts the viewer's shield on a live room. Both ways go through toggleShield, which picks
 * by the isShielded prop, and both call onResult only after the service has succeeded. Setting a
 * shield also tells FindShieldModelNoti and leaves the stream, while lifting one keeps the sheet
 * open.
 */
import { TargetType } from '@/common/target_type'
import type { ShieldKind } from '@/components/report/report_rows'
import { ShieldDataModel } from '@/models/account/report_models'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'

export interface ReportLiveRoomProps {
  room?: LiRoomDetailDataModel
  isShielded?: boolean
  /** Told whether the room is shielded, after that has changed. */
  onResult?: (isShielded: boolean) => void
}

export class ReportLiveRoomState extends ViewState<ReportLiveRoomProps> {
  /**
   * The room's id wins over its roomID, which is used just when id is null or undefined.
   */
  get roomID(): string | undefined {
    return this.props.room?.id ?? this.props.room?.roomID
  }

  /** On a shielded room every kind lifts the shield. */
  async toggleShield(kind: ShieldKind): Promise<void> {
    if (!G.requireSignIn()) return
    await this.run(() => (this.props.isShielded ? this._unshield() : this._shield(kind)), { overlay: false })
  }

  private async _shield(type: ShieldKind): Promise<void> {
    const { routes } = rootNavigator
    // Looked up before the request and before close(), while this sheet is still in the routes:
    // with index, stream and sheet, position 2 - 1 is the stream.
    const streamPage = this.route && routes[routes.indexOf(this.route) - 1]
    const shield = ShieldDataModel.of({ type, targetType: TargetType.liveRoom, liveRoomID: this.roomID })
    // The catch turns a rejection into undefined, so a failed request and a falsy answer end in
    // the same toast and leave the sheet open.
    const stored = await new ShieldReqService().saveShieldRecord(shield).catch(console.warn)
    if (!stored) return G.toast('直播间屏蔽失败')
    G.toast('直播间屏蔽成功')
    this.props.onResult?.(true)
    Provider.of(FindShieldModelNoti).shieldLiveRoom(this.roomID)
    this.close()
    rootNavigator.close(streamPage)
  }

  private async _unshield(): Promise<void> {
    const removed = await new ShieldReqService().deleteShieldRoom(this.roomID).catch(console.warn)
    G.toast(removed ? '直播间解除屏蔽成功' : '直播间解除屏蔽失败')
    if (removed) this.props.onResult?.(false)
  }
}
