/*
 * Builds the home tab: a header with the tab titles above a pager that holds one page per tab.
 * HomeControlState supplies the tabs and the chosen index, and both the header and the pager
 * report a choice to its select, so the two can't disagree. _pageOf maps a tab's type to its page.
 */
import type { ReactNode } from 'react'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import type { IndexTabModel } from '@/models/config/tab_models'
import { SpecialTopicView } from '@/pages/special_topic/special_topic_view'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import { LiveMoreRouter } from '@/routes/entity/page_routers'
import { Res } from '@/utils/look/res'
import styles from './main/home_control.module.css'
import { HomeControlState, HomeTabType } from './main/home_control_state'
import { HomeHeadView } from './main/home_head_view'

/**
 * The pages come through dynamic imports, so their code can be split from this module. A static
 * import of one of the bodies would pull it into what loads with the shell.
 */
const ContentCareerView = screen(() => import('./career/career_body'))
const HomeRecView = screen(() => import('./feed/home_rec_body'))
const HomeSameCityView = screen(() => import('./feed/home_same_city_body'))
const HotLiMoreView = screen(() => import('./live/hot_li_more_body'))
const HSmallVideoView = screen(() => import('./small_video/h_small_video_body'))

/**
 * A tab of an unknown type gives null, so the array of pages stays as long as the tabs and the
 * indexes of both still match.
 */
function _pageOf({ tabType, relatedID }: IndexTabModel, key: string): ReactNode {
  switch (tabType) {
    case HomeTabType.career:
      return <ContentCareerView key={key} />
    case HomeTabType.recommend:
      return <HomeRecView key={key} />
    case HomeTabType.sameCity:
      return <HomeSameCityView key={key} />
    case HomeTabType.live:
      return <HotLiMoreView key={key} args={LiveMoreRouter.of({ liveType: 3, sportType: 2 })} />
    case HomeTabType.smallVideo:
      return <HSmallVideoView key={key} />
    case HomeTabType.topic:
      return <SpecialTopicView key={key} organizationID={relatedID} />
    default:
      return null
  }
}

/** The white texts of the header show before its picture has come. */
const PLAIN_HEADER = 'linear-gradient(#153aaf 55%, var(--surface))'

/** The "首页" tab. It loads with the shell, since the teenager mode must not wait for a download. */
export function HomeControl(props: object) {
  const state = useViewState(HomeControlState, props)
  const { tabs, index } = state
  // One function for the header and the pager, so a tap on a title and a change in the pager take
  // the same path.
  const select = (at: number) => state.select(at)
  // The page key joins position, type and related ID. Two topic tabs thus stay distinct, and when
  // the topic at position 3 changes from ID 12 to 15, React mounts a new page instead of reusing
  // the old one's state.
  return (
    <div
      className={styles.home}
      style={{ backgroundImage: `url(${Res.png('home_header_bg')}), ${PLAIN_HEADER}` }}
    >
      <HomeHeadView tabs={tabs} index={index} onSelect={select} />
      <CusTabBarV index={index} onChange={select}>
        {tabs.map((tab, at) => _pageOf(tab, `${at} ${tab.tabType} ${tab.relatedID}`))}
      </CusTabBarV>
    </div>
  )
}
