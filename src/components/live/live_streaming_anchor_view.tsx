/*
 * Shows who is streaming in a live room, with a like count that follows pushed updates and a
 * button to follow them. The room model supplies the identity and is one of two sources for the
 * likes, the other being the provider that this view listens to.
 */
import { FavType } from '@/common/fav_type'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { useProvider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import styles from './live_streaming_anchor_view.module.css'

interface Props {
  room: LiRoomDetailDataModel
  onTapAvatar: () => void
}

/** The streamer's pill: picture, name, the room's likes and a follow button. */
export function LiveStreamingAnchorView({ room, onTapAvatar }: Props) {
  // Subscribing here is what redraws the count when likes are pushed. The manager gets both the
  // room and the pushes and works out the text from them.
  const pushes = useProvider(LiveRoomLikeCountModelNoti)
  return (
    <div className={styles.pill}>
      <button type="button" className={styles.avatar} aria-label="主播" onClick={onTapAvatar}>
        <UserAvatar user={{ photo: room.authorPhoto, vipID: room.vipID }} size={64} badgeSize={24} />
      </button>
      <div className={styles.texts}>
        <div className={`${styles.name} ellipsis`}>{room.authorName}</div>
        <div className={`${styles.likes} ellipsis`}>
          {LiveRoomLikeManager.instance.getLikeCount(room, pushes, { endStr: '本场点赞' })}
        </div>
      </div>
      <FollowBtniew
        className={styles.follow}
        favoriteID={room.userID ?? ''}
        favType={FavType.user}
        unText="关注"
      />
    </div>
  )
}
