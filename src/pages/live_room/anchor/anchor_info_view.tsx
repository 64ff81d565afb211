import { useEffect, useEffectEvent } from 'react'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { FollowListType } from '@/pages/user/follow_list_view'
import { openFollowSheet } from '@/pages/user/open_follow_sheet'
import { useListen } from '@/platform/notifier'
import { FollowStreamer, type StreamerProps } from '../room/follow_streamer'
import styles from './anchor.module.css'

export interface AnchorInfoProps extends StreamerProps {
  /** The list that opens by itself: 0 the fans, 1 those whom the streamer follows. */
  followListKind?: number
}

export function AnchorInfoView({ room, followNotifier, followListKind }: AnchorInfoProps) {
  useListen(followNotifier)
  const showFollowPop = (listType: FollowListType) => openFollowSheet({ listType, userId: room.userID })
  const onShown = useEffectEvent(() => {
    if (followListKind !== undefined && followListKind in FollowListType) showFollowPop(followListKind)
  })
  useEffect(() => onShown(), [])
  return (
    <header className={styles.info}>
      <UserAvatar user={{ photo: room.authorPhoto, vipId: room.vipId }} size={100} />
      <div>
        <h2 className="ellipsis">{room.authorName}</h2>
        <button type="button" onClick={() => showFollowPop(FollowListType.fans)}>
          粉丝 <b>{room.authorFansCount ?? 0}</b>
        </button>
        <button type="button" onClick={() => showFollowPop(FollowListType.follows)}>
          TA的关注
        </button>
      </div>
      <FollowStreamer room={room} followNotifier={followNotifier} />
    </header>
  )
}
