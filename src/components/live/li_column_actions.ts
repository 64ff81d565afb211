import { FavType } from '@/common/fav_type'
import { TargetType } from '@/common/target_type'
import type { ShieldKind } from '@/components/report/report_rows'
import { ShieldDataModel } from '@/models/account/report_models'
import type { MatActivModel } from '@/models/match/mat_activ_model'
import { Provider } from '@/platform/notifier'
import { errorText } from '@/platform/readable_error'
import type { ActionRunner } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { turnRelation } from '@/service/relation_service'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import { NotificationHelper, reminderText } from '@/utils/host/local_noti/local_noti'
import { TimeTool } from '@/utils/text/time_tool'

const FAILED = '操作失败，请稍后重试！'

/** Books the activity or gives it up. Its reminder changes only once the server has agreed, or had it so already. */
export async function toggleReservation(action: ActionRunner, activity: MatActivModel): Promise<void> {
  if (!G.requireSignIn()) return
  const thing = { type: FavType.liveActivity, id: activity.id }
  const toggle = async (isFav: boolean) => {
    const { user } = new RequestTool()
    const change = isFav ? user.userFavoriteCreate : user.userFavoriteDelete
    if (!(await change(thing.id, thing.type))) return G.toast(FAILED)
    G.toast(isFav ? '预约成功' : '取消预约成功')
  }
  const store = Provider.of(Relations)
  // It may have been booked in another list, or by another user.
  if (store.knows(thing)) activity.isFav = store.get(thing).is
  await action.run(() => turnRelation(thing, toggle), { overlay: false, failure: FAILED })
  const remind = () => {
    if (!store.knows(thing)) return
    stop()
    const { is: isFav = false } = store.get(thing)
    if (isFav === Boolean(activity.isFav)) return
    activity.isFav = isFav
    // It may ask for the permission, which the button needn't wait for.
    _updateReminder(activity).catch((error) =>
      G.toast(errorText(error, `开播提醒${isFav ? '设置' : '取消'}失败`)),
    )
  }
  // What came of a lost answer may come to light when the network is back.
  const stop = store.addListener(remind)
  remind()
}

async function _updateReminder(activity: MatActivModel): Promise<void> {
  const { id = '', title, isFav } = activity
  if (!isFav) return NotificationHelper.instance.delLocalNoti(id)
  const start = TimeTool.tryParse(activity.startTime)
  const body = reminderText(title)
  if (start) await NotificationHelper.instance.showNotification(id, JSON.stringify(activity), body, start)
}

/** Shields the room, or lifts its shield. Answers whether it has just been shielded. */
export async function toggleRoomShield(liveRoomID: string | undefined, type: ShieldKind): Promise<boolean> {
  const shields = new ShieldReqService()
  const no = () => false
  if (await shields.isRoomShielded(liveRoomID)) {
    const isLifted = await shields.deleteShieldRoom(liveRoomID).catch(no)
    G.toast(isLifted ? '直播间解除屏蔽成功' : '直播间解除屏蔽失败')
    return false
  }
  const record = ShieldDataModel.of({ type, targetType: TargetType.liveRoom, liveRoomID })
  const isSaved = !!liveRoomID && (await shields.saveShieldRecord(record).catch(no))
  G.toast(isSaved ? '直播间屏蔽成功' : '直播间屏蔽失败')
  if (isSaved) Provider.of(FindShieldModelNoti).shieldLiveRoom(liveRoomID)
  return isSaved
}
