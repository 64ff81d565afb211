/*
 * Lays out the match tab: a title bar, the menus and a swipeable page for each menu. MatIndexState
 * supplies the menus and the open index. A tapped menu goes through select, which remembers it,
 * and a swipe through show, which doesn't. The pager is keyed by sport type, so choosing another
 * sport builds it anew with that sport's menus.
 */
import { ExtensionMatMenuType, MatMenuType } from '@/common/match_menus'
import { AppNavBar, NavSearchButton } from '@/components/bars/app_nav_bar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { RECOMMENDED_TAB } from '../mat_index_view'
import styles from './mat_index_body.module.css'
import { MatIndexState } from './mat_index_state'
import { MatCalendarView } from './view/mat_calendar_view'
import { MatSubView } from './view/mat_sub_view'

/**
 * Loaded as separate code, unlike the calendar and list pages imported above.
 */
const MatActivView = screen(() => import('./view/mat_activ_body'))

export default function MatIndexBody(props: object) {
  const state = useViewState(MatIndexState, props)
  const { menuList, currentIndex } = state

  // Activities have a page of their own and the two sports share the calendar; the remaining
  // menus, such as 关注 and 推荐, share one list view told apart by type.
  const pageOf = (type: MatMenuType) => {
    if (type === MatMenuType.activity) return <MatActivView key={type} />
    if (type === MatMenuType.football || type === MatMenuType.basketball) {
      return <MatCalendarView key={type} type={type} />
    }
    // Uses show and not select, so being sent to the recommended matches doesn't change the
    // remembered tab.
    return <MatSubView key={type} type={type} onFindMatches={() => state.show(RECOMMENDED_TAB)} />
  }

  return (
    <div className={styles.page}>
      <AppNavBar
        bgColor={DefThemeColor.findTopBgColor}
        titleColor={DefThemeColor.findTopTitleColor}
        brightness="dark"
        leading={null}
        titleView={
          <h1 className={styles.title}>
            比赛<span>MATCH</span>
          </h1>
        }
        actions={<NavSearchButton onTap={() => G.pushNamed('/searchIndex')} />}
      />
      <TabBar
        className={styles.menus}
        look="stroke"
        tabs={menuList.map(ExtensionMatMenuType.name)}
        scrollable={!menuList.includes(MatMenuType.other)}
        index={currentIndex}
        onChange={(index) => state.select(index)}
      />
      <CusTabBarV key={state.sportType} index={currentIndex} onChange={(index) => state.show(index)}>
        {menuList.map(pageOf)}
      </CusTabBarV>
    </div>
  )
}
