/*
 * Shows what the user has collected: a first tab with the people they follow and one tab for each
 * kind of saved content. A single index drives both the tab bar and the panes, so a tap and a
 * swipe end in the same state. Each content pane pages through its own list and corrects it when a
 * favorite changes.
 */
import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { BandPage } from '@/components/bars/band_page'
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { useFavorites } from '@/components/lists/use_favorites'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { FollowListType, MyFollowSubView } from '../follow_list_view'
import { OPENING } from '../posts/opening'
import styles from './mine_collection.module.css'

/** What the server calls the kinds of collected things. */
const TYPES = { 视频: 1, 资讯: 2, 帖子: 3 }
/**
 * Keys and values of TYPES come in the same order, which ties labels to panes: index 2 is 资讯, and
 * its pane requests type 2.
 */
const TABS = ['直播', ...Object.keys(TYPES)]

export default function MineCollectView() {
  const { user } = useProvider(UserModelNoti)
  const [index, setIndex] = useState(0)
  return (
    <BandPage title="我的收藏" className={styles.page}>
      <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
      <CusTabBarV index={index} onChange={setIndex}>
        <div className={styles.card}>
          <MyFollowSubView listType={FollowListType.follows} userID={user?.id} />
        </div>
        {Object.values(TYPES).map((type) => (
          <MineCollectSubView key={type} type={type} />
        ))}
      </CusTabBarV>
    </BandPage>
  )
}

function MineCollectSubView({ type }: { type: number }) {
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().user.getMineCollection(type, { minTime: cursor }),
    isOwn: true,
  })
  // A removal needs only the id, but a new favorite's row has to come from the server, hence the
  // quiet refresh. Every content pane listens to the same kind of favorite, whatever its own type.
  useFavorites(FavType.news, ({ id }, isFavorite) => {
    if (isFavorite) void list.refreshQuietly()
    else list.removeContent(id)
  })
  return <ContentListView list={list} rows={{ ...OPENING, displayType: 1 }} />
}
