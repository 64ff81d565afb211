/*
 * Shows two tabs, recommendations and the user's own follows, under one index that the tab bar and
 * the swipeable pager both read and set. A bulk follow in the first tab that succeeds for at least
 * one target moves the page to the second tab and mounts that tab anew. The second tab loads a
 * short strip of followed users, and offers the recommendations again when there are none.
 */
import { useState } from 'react'
import { FavType } from '@/common/fav_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { useFavorites } from '@/components/lists/use_favorites'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { FindFollowData } from '@/models/content/feed_models'
import { RequestTool } from '@/request/request_tool'
import { MyFollows } from '../view/my_follows'
import styles from './follow.module.css'
import { RecommendFollowView } from './recommend_follow_view'

const TABS = ['推荐', '关注']
const STRIP_LENGTH = 4

export default function FindRecommendFollowPageView() {
  const [index, setIndex] = useState(0)
  // Only its change matters: it is part of the second tab's key, so each step discards that tab
  // with its loader and starts a fresh load, which then includes those just followed.
  const [rounds, setRounds] = useState(0)
  const showFollows = () => {
    setRounds(rounds + 1)
    setIndex(1)
  }
  return (
    <>
      <AppNavBar
        titleView={
          <TabBar look="stroke" className={styles.pageTabs} tabs={TABS} index={index} onChange={setIndex} />
        }
      />
      <CusTabBarV className={styles.pages} index={index} onChange={setIndex}>
        <div className={styles.recommendations}>
          <RecommendFollowView onFollowed={showFollows} />
        </div>
        <FollowPageView key={`after ${rounds}`} />
      </CusTabBarV>
    </>
  )
}

async function _loadMineFollow(): Promise<FindFollowData[]> {
  // A reply without a list counts as following nobody, which leads to the empty view.
  const users = (await new RequestTool().user.getMyFollow()).list ?? []
  // Of nine followed users the first four are kept; with two, both are.
  return users
    .slice(0, STRIP_LENGTH)
    .map(({ id, nickName: name, photo }) => FindFollowData.of({ id, name, photo, type: FavType.user }))
}

function FollowPageView() {
  const follows = useLoader({ request: _loadMineFollow, refused: [], isOwn: true })
  // The recommendations, which stand here until there are any, stay while they are followed and after it.
  useFavorites(FavType.user, () => void (follows.phase === 'ready' && follows.refreshQuietly()))
  // Given no onFollowed, these recommendations don't switch tabs or remount; the favorites
  // listener above covers a follow made here.
  return (
    <LoaderView loader={follows} scrolls empty={<RecommendFollowView />}>
      {(targets) => (
        <div className={styles.strip}>
          <MyFollows follows={targets} />
        </div>
      )}
    </LoaderView>
  )
}
