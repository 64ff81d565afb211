/*
 * Heads the streamer's pages with the portrait, the name, the number of fans and the follow
 * button. Both lists of people open through `showFollowPop`, whether by a tap or by themselves
 * when the page asks for one.
 */
import { useEffect, useEffectEvent } from 'react'
import { FavType } from '@/common/fav_type'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { FollowListType } from '@/pages/user/follow_list_view'
import { openFollowSheet } from '@/pages/user/open_follow_sheet'
import { useRelation } from '@/service/use_relation'
import { FollowStreamer } from '../room/follow_streamer'
import styles from './anchor.module.css'

export interface AnchorInfoProps {
  room: LiRoomDetailDataModel
  /** The list that opens by itself: 0 the fans, 1 those whom the streamer follows. */
  followListKind?: number
}

export function AnchorInfoView({ room, followListKind }: AnchorInfoProps) {
  // The number comes from the user's relation and not from `room`; it reads 0 as long as there is
  // none.
  const { count: fans = 0 } = useRelation({ type: FavType.user, id: room.userID })
  const showFollowPop = (listType: FollowListType) => openFollowSheet({ listType, userID: room.userID })
  const onShown = useEffectEvent(() => {
    // 0 is a valid kind, hence the comparison with undefined instead of a test for truth. A number
    // that is no key of `FollowListType` opens nothing.
    if (followListKind !== undefined && followListKind in FollowListType) showFollowPop(followListKind)
  })
  // With no dependencies the list opens on mount and not again on later renders. The effect event
  // still reads the props of the latest render.
  useEffect(() => onShown(), [])
  return (
    <header className={styles.info}>
      <UserAvatar user={{ photo: room.authorPhoto, vipID: room.vipID }} size={100} />
      <div>
        <h2 className="ellipsis">{room.authorName}</h2>
        <button type="button" className="reach" onClick={() => showFollowPop(FollowListType.fans)}>
          粉丝 <b>{fans}</b>
        </button>
        <button type="button" className="reach" onClick={() => showFollowPop(FollowListType.follows)}>
          TA的关注
        </button>
      </div>
      <FollowStreamer room={room} />
    </header>
  )
}
