import { useEffect, useEffectEvent } from 'react'
import { FavType } from '@/common/fav_type'
import { CardTap } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { FansDetailsModel } from '@/models/account/follow_models'
import { MyFollowView } from '@/pages/mine/my_follow_view'
import { showSheet } from '@/platform/navigator'
import { useListen, useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { FollowStreamer, type StreamerProps } from '../room/follow_streamer'
import styles from './anchor.module.css'

enum FollowListKind {
  fans,
  follows,
}

export interface AnchorInfoProps extends StreamerProps {
  /** The list that opens by itself: 0 the fans, 1 those whom the streamer follows. */
  followListKind?: number
}

export function AnchorInfoView({ room, followNotifier, followListKind }: AnchorInfoProps) {
  useListen(followNotifier)
  const showFollowPop = (kind: FollowListKind) =>
    void showSheet(<FollowList kind={kind} userID={room.userID} />)
  const onShown = useEffectEvent(() => {
    if (followListKind !== undefined && followListKind in FollowListKind) showFollowPop(followListKind)
  })
  useEffect(() => onShown(), [])
  return (
    <header className={styles.info}>
      <UserAvatar user={{ photo: room.authorPhoto, vipId: room.vipId }} size={100} />
      <div>
        <h2 className="ellipsis">{room.authorName}</h2>
        <button type="button" onClick={() => showFollowPop(FollowListKind.fans)}>
          粉丝 <b>{room.authorFansCount ?? 0}</b>
        </button>
        <button type="button" onClick={() => showFollowPop(FollowListKind.follows)}>
          TA的关注
        </button>
      </div>
      <FollowStreamer room={room} followNotifier={followNotifier} />
    </header>
  )
}

function FollowList({ kind, userID }: { kind: FollowListKind; userID?: string }) {
  const { user } = useProvider(UserModelNoti)
  const isFans = kind === FollowListKind.fans
  const title = isFans ? '粉丝' : '关注'
  const list = usePagedList<FansDetailsModel>({
    async request({ cursor }) {
      const page = await new RequestTool().user[isFans ? 'getUserFans' : 'getUserFlows'](cursor, userID)
      return page && { items: page.list ?? [], cursor: page.minTime }
    },
    keyOf: ({ id }) => id,
    query: [user?.id],
  })
  return (
    <SheetFrame aria-label={title} className={styles.followSheet}>
      <SheetHeader>{title}</SheetHeader>
      <PagedListView
        list={list}
        renderItem={(one) => <Person person={one} isSelf={!!user && one.id === user.id} />}
      />
    </SheetFrame>
  )
}

function Person({ person, isSelf }: { person: FansDetailsModel; isSelf: boolean }) {
  const { id: userId, canLive: isLive, roomID: roomId, nickName } = person
  return (
    <article className={styles.person}>
      <CardTap
        label={nickName}
        onTap={() => MyFollowView.startMyself(UserPageRouter.of({ userId, isLive, roomId }))}
      />
      <UserAvatar user={person} size={80} />
      <h3 className="ellipsis">{nickName}</h3>
      {!isSelf && (
        <FollowBtniew
          favoriteId={userId}
          favType={FavType.user}
          isFollow={person.isFavorite}
          onChanged={(isFollow) => {
            person.isFavorite = isFollow
          }}
        />
      )}
    </article>
  )
}
