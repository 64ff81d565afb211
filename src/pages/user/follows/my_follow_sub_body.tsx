import { FavType } from '@/common/fav_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CardTap } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useFavorites, useNewFavorites } from '@/components/lists/use_favorites'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { FansDataModel, FansDetailsModel } from '@/models/account/follow_models'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { type FollowListProps, FollowListType } from '../follow_list_view'
import { MyFollowView } from '../my_follow_view'
import styles from './my_follow_sub.module.css'

interface Start {
  page: number
  cursor?: string
}

async function _request(
  { listType, userId, playerId, sportType }: FollowListProps,
  isOwn: boolean,
  { page, cursor }: Start,
): Promise<FansDataModel | undefined> {
  const { user, message, player } = new RequestTool()
  const isFans = listType === FollowListType.fans
  if (playerId !== undefined) {
    return isFans
      ? player.getPlayerFans({ Page: page, PlayerID: playerId, SportType: sportType })
      : player.getPlayerFlows({ minTime: cursor, PlayerID: playerId, SportType: sportType })
  }
  if (!isOwn) return user[isFans ? 'getUserFans' : 'getUserFlows']({ MinTime: cursor, userID: userId })
  if (isFans) return message.getMyFans(cursor)
  return user.getMyFollow({ minTime: cursor })
}

export default function MyFollowSubBody(props: FollowListProps) {
  const { listType, userId, playerId } = props
  const { user } = useProvider(UserModelNoti)
  const isOfPlayer = playerId !== undefined
  const isOwn = !isOfPlayer && Boolean(userId) && user?.id === userId
  const list = usePagedList<FansDetailsModel>({
    async request(start) {
      if (!(listType in FollowListType) || !(userId || isOfPlayer)) return []
      const page = await _request(props, isOwn, start)
      if (!page) return undefined
      const items = page.list ?? []
      return isOfPlayer && listType === FollowListType.fans ? items : { items, cursor: page.minTime }
    },
    keyOf: ({ id }) => id,
    query: [listType, userId, playerId, user?.id],
  })
  useNewFavorites(list, FavType.user, isOwn && listType === FollowListType.follows)
  useFavorites(FavType.user, (id) => {
    if (listType === FollowListType.fans && id === userId) void list.refreshQuietly()
  })
  return <PagedListView list={list} renderItem={(person) => <Person person={person} />} />
}

function Person({ person }: { person: FansDetailsModel }) {
  const { id: userId, canLive: isLive, roomID: roomId, nickName } = person
  return (
    <article className={styles.person}>
      <CardTap
        label={nickName}
        onTap={() => MyFollowView.startMyself(UserPageRouter.of({ userId, isLive, roomId }))}
      />
      <UserAvatar user={person} size={80} isLive={person.isOnline} />
      <div className={styles.name}>
        <h3 className="ellipsis">{nickName}</h3>
        <CusUserLvMarkView user={person} />
      </div>
      <FollowBtniew favoriteId={userId} favType={FavType.user} />
    </article>
  )
}
