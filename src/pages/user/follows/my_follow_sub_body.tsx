/*
 * Lists the fans of a user or a player, or the people they follow, with a follow button on each
 * row. The props decide which request is made, and its answer is turned into rows and, where there
 * is one, a cursor for the next page. Changes of favorites made elsewhere then reach those lists
 * whose members they alter.
 */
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

/**
 * A player goes before a user, and the user's own lists have requests of their own. Only a
 * player's fans are asked for by page number; the other requests continue from the cursor. With
 * playerID 7 and a userID as well, the userID is ignored.
 */
async function _request(
  { listType, userID, playerID, sportType }: FollowListProps,
  isOwn: boolean,
  { page, cursor }: Start,
): Promise<FansDataModel> {
  const { user, message, player } = new RequestTool()
  const isFans = listType === FollowListType.fans
  if (playerID !== undefined) {
    return isFans
      ? player.getPlayerFans({ page, playerID, sportType })
      : player.getPlayerFlows({ minTime: cursor, playerID, sportType })
  }
  if (!isOwn) return user[isFans ? 'getUserFans' : 'getUserFlows']({ minTime: cursor, userID })
  if (isFans) return message.getMyFans(cursor)
  return user.getMyFollow({ minTime: cursor })
}

export default function MyFollowSubBody(props: FollowListProps) {
  const { listType, userID, playerID } = props
  const { user } = useProvider(UserModelNoti)
  const isOfPlayer = playerID !== undefined
  // Without the check for a userID, a visitor who isn't logged in and a list without an owner
  // would match, as undefined equals undefined.
  const isOwn = !isOfPlayer && Boolean(userID) && user?.id === userID
  const list = usePagedList<FansDetailsModel>({
    async request(start) {
      // A numeric enum also has its numbers as keys, so 0 and 1 pass and 2 does not. An unknown
      // type or a missing owner gives an empty list without a request.
      if (!(listType in FollowListType) || !(userID || isOfPlayer)) return []
      const page = await _request(props, isOwn, start)
      const items = page.list ?? []
      // The bare array carries no cursor, since a player's fans go by page number; elsewhere
      // minTime becomes the cursor of the next request.
      return isOfPlayer && listType === FollowListType.fans ? items : { items, cursor: page.minTime }
    },
    keyOf: ({ id }) => id,
    query: [listType, userID, playerID, user?.id],
  })
  // Someone newly followed belongs only in the user's own list of follows, so the flag is false
  // for the others.
  useNewFavorites(list, FavType.user, isOwn && listType === FollowListType.follows)
  // Following or leaving the very person whose fans are shown changes who is in this list, so it
  // is loaded again. Other people's ids leave the members as they are.
  useFavorites(FavType.user, ({ id }) => {
    if (listType === FollowListType.fans && id === userID) void list.refreshQuietly()
  })
  return <PagedListView list={list} renderItem={(person) => <Person person={person} />} />
}

/**
 * The tap area is a sibling of the follow button, not its parent, so that no button lies inside
 * another. The avatar's live mark comes from isOnline, but the way to the live room depends on
 * canLive together with roomID.
 */
function Person({ person }: { person: FansDetailsModel }) {
  const { id: userID, canLive: isLive, roomID, nickName } = person
  return (
    <article className={styles.person}>
      <CardTap
        label={nickName}
        onTap={() => MyFollowView.startMyself(UserPageRouter.of({ userID, isLive, roomID }))}
      />
      <UserAvatar user={person} size={80} isLive={person.isOnline} />
      <div className={styles.name}>
        <h3 className="ellipsis">{nickName}</h3>
        <CusUserLvMarkView user={person} />
      </div>
      <FollowBtniew favoriteID={userID} favType={FavType.user} />
    </article>
  )
}
