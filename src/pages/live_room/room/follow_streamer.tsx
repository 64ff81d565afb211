import { FavType } from '@/common/fav_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useListen, useProvider, type ValueNotifier } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'

export interface StreamerProps {
  room: LiRoomDetailDataModel
  /** Shared by all that show whether the streamer is followed. */
  followNotifier: ValueNotifier<boolean>
}

/** Nothing in the user's own room, or in one without a streamer. */
export function FollowStreamer({ room, followNotifier }: StreamerProps) {
  const { user } = useProvider(UserModelNoti)
  useListen(followNotifier)
  if (!room.userID || room.userID === user?.id) return null
  return (
    <FollowBtniew
      favoriteId={room.userID}
      favType={FavType.user}
      onChanged={(isFollow) => {
        room.updateFollowStatus(isFollow)
        followNotifier.value = isFollow
      }}
    />
  )
}
