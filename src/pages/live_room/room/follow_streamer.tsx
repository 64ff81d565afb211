/*
 * Shows the button for following a room's streamer.
 */
import { FavType } from '@/common/fav_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'

/** Nothing in a room without a streamer. */
export function FollowStreamer({ room: { userID } }: { room: LiRoomDetailDataModel }) {
  // Without a `userID` the missing value itself is returned, which React draws as nothing.
  return userID && <FollowBtniew favoriteID={userID} favType={FavType.user} />
}
