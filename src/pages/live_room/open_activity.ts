import { ExtensionSportTypeEnum, type MatActivModel } from '@/models/match/mat_activ_model'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { LiRoomDetailView } from './li_room_detail_view'
import { LiveRoomMatchDetailMain } from './live_room_match_detail_main_view'

/** Opens the live room of an activity. */
export function openActivity({
  id,
  roomID,
  startTime,
  title,
  titleImg,
  status,
}: MatActivModel): Promise<unknown> {
  const args = LiRoomDetailPageRouter.of({ roomId: roomID, startTime, title, titleImg, programId: id })
  return (status === ExtensionSportTypeEnum.value ? LiveRoomMatchDetailMain : LiRoomDetailView).push(args)
}
