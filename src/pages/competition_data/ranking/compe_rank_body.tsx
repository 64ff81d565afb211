/*
 * Shows three rankings of a competition behind a tab bar: score tables, players and teams. The
 * view state holds the open tab, the router, a filter by tab and the turn; this component passes
 * them down, and taps go back through selectTab and setFilter. The filter button needs a tab after
 * the first and at least one stage to offer.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { FtbScoreRankView } from '../table/ftb_score_rank_view'
import { type CompeRankProps, CompeRankState } from './compe_rank_state'
import { showRankFilter } from './rank_filter'
import { PlayerRankView, TeamRankView } from './rank_views'
import styles from './ranking.module.css'

export default function CompeRankView(props: CompeRankProps) {
  const state = useViewState(CompeRankState, props)
  const { router, tabIndex, filters, turn } = state
  // The length is tested because an empty periodGroups must give way to periods; with ?? alone the
  // empty array would stay and hide the filter button.
  const periods = (router.periodGroups?.length ? router.periodGroups : router.periods) ?? []
  const filter = async () => {
    const chosen = await showRankFilter(periods, filters[tabIndex])
    // Cancelling answers undefined and leaves the filter as it was. An empty array is truthy and
    // gets through, and setFilter turns it into no filter.
    if (chosen) state.setFilter(chosen)
  }
  return (
    <div className={styles.rankings}>
      <div className={styles.head}>
        <TabBar
          look="pill"
          className={styles.tabs}
          tabs={['积分榜', '球员榜', '球队榜']}
          index={tabIndex}
          onChange={(index) => state.selectTab(index)}
        />
        {tabIndex > 0 && periods.length > 0 && (
          <CusIconBtn
            icon={Res.iconSearchFilter}
            iconSize={28}
            interval={6}
            tinted
            text="筛选"
            className={cx(styles.filter, filters[tabIndex] && styles.filtered)}
            onTap={filter}
          />
        )}
      </div>
      <CusTabBarV index={tabIndex}>
        <FtbScoreRankView router={router} turn={turn} />
        <PlayerRankView router={router} turn={turn} periods={filters[1]} />
        <TeamRankView router={router} turn={turn} periods={filters[2]} />
      </CusTabBarV>
    </div>
  )
}
