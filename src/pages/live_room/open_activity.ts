/*
 * Turns an activity into the arguments of a live room and opens the page that fits its status.
 */
import { ExtensionSportTypeEnum, type MatActivModel } from '@/models/match/mat_activ_model'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { LiRoomDetailView } from './li_room_detail_view'
import { LiveRoomMatchDetailMain } from './live_room_match_detail_main_view'

export function activityRoomArgs({ id, roomID, startTime, title, titleImg }: MatActivModel) {
  return LiRoomDetailPageRouter.of({ roomID, startTime, title, titleImg, programID: id })
}

/** Opens the live room of an activity. */
export function openActivity(activity: MatActivModel): Promise<unknown> {
  const args = activityRoomArgs(activity)
  // One status leads to the page that can switch between room and match; the others lead to the
  // plain room page.
  return (activity.status === ExtensionSportTypeEnum.value ? LiveRoomMatchDetailMain : LiRoomDetailView).push(
    args,
  )
}
