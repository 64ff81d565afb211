import { FavType } from '@/common/fav_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'

/** Nothing in the user's own room, or in one without a streamer. */
export function FollowStreamer({ room }: { room: LiRoomDetailDataModel }) {
  const { user } = useProvider(UserModelNoti)
  if (!room.userID || room.userID === user?.id) return null
  return <FollowBtniew favoriteId={room.userID} favType={FavType.user} />
}
