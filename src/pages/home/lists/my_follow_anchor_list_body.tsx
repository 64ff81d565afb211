/*
 * Lists the anchors that the user follows and keeps the list in step while follows change. Pages
 * come from the server for the current sport. After that the favourites callback edits the same
 * list: an unfollow drops rows on the spot, a new follow loads again.
 */
import { FavType } from '@/common/fav_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useFavorites } from '@/components/lists/use_favorites'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { pushUserPerson } from '@/service/open_user'
import { G } from '@/utils/g'
import { popularityText, useAnchorList } from './anchor_list'
import { ListRow } from './list_row'
import styles from './lists.module.css'

export default function MyFollowAnchorListView() {
  const action = useAction()
  // The sport is read at each request, not when the view is drawn.
  const request = (page: number) =>
    new RequestTool().home.getMyFollowAnchorList({ page, sportType: G.customSportType })
  const list = useAnchorList(request, { isOwn: true })
  // An id is enough to find and drop a row. A new follow brings no name or picture with it here,
  // so its row has to come from the server.
  useFavorites(FavType.user, ({ id }, isFavorite) => {
    if (isFavorite) void list.refreshQuietly()
    else list.remove(({ user }) => user?.id === id)
  })
  const row = (item: DisDataModel) => (
    <div className={styles.spaced}>
      <ListRow
        className={styles.card}
        picture={
          <UserAvatar user={{ photo: item.iconUrl }} size={94} borderWidth={3} borderColor="#EBEDFF" />
        }
        name={item.title}
        note={popularityText(item)}
        button={<FollowBtniew favoriteID={item.user?.id} favType={FavType.user} inFeed />}
        onTap={() => pushUserPerson(action, item)}
      />
    </div>
  )
  return (
    <>
      <AppNavBar title="我的关注" />
      <PagedListView className={styles.muted} list={list} renderItem={row} failed="暂无数据" />
    </>
  )
}
