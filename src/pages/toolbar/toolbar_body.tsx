import { type ReactNode, useEffect } from 'react'
import { TabShell } from '@/components/bars/tab_shell'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { FindView2 } from '@/pages/find/find_view'
import { HomeControl } from '@/pages/home/home_control_view'
import { ReleaseView } from '@/pages/release/release_view'
import { useWaitsEndWithTab } from '@/platform/overlay_view'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { AssetCache } from '@/utils/media/asset_cache'
import { SportTool } from '@/utils/sport/sport_tool'
import { MatIndexView } from './mat_index_view'
import { MyView } from './my_view'
import { NavigationState, TABS } from './toolbar_state'

/** The same elements every time, so that switching tabs draws no page again. */
const _pages: Record<(typeof TABS)[number]['routeName'], ReactNode> = {
  '/index': <HomeControl />,
  '/match': <MatIndexView />,
  '/release': <ReleaseView />,
  '/find': <FindView2 />,
  '/mine': <MyView />,
}

/** Of the tabs without a bar of their own, which would see to it. */
const STATUS_BARS: Record<string, 'light' | 'dark' | undefined> = { '/index': 'light', '/release': 'dark' }

const HOLD_DELAY_MS = 3000

/** What the bar and the stored matches show, should the network go before they are first needed. */
function _holdPictures(): void {
  AssetCache.holdPictures([
    ...TABS.flatMap(({ icon }) => [icon, `${icon}A`].map(Res.png)),
    ...SportTool.getAllSportTypes().map(SportTool.getSportIcon),
    ...['default_home_team', 'default_away_team'].map(Res.png),
    ...[Res.noNetwork, Res.noData, Res.iconHot, G.sportIndicator()],
    ...[Res.iconComment, Res.iconLike, Res.iconLikeActive, Res.png('button_pub_topic_circle')],
  ])
}

export default function ToolbarBody(props: object) {
  const state = useViewState(NavigationState, props)
  // After the first rows, whose request they would hold up.
  useEffect(() => {
    const timer = setTimeout(_holdPictures, HOLD_DELAY_MS)
    return () => clearTimeout(timer)
  }, [])
  useWaitsEndWithTab(state.currentIndex)
  const shown = TABS[state.currentIndex].routeName
  useStatusBar(STATUS_BARS[shown])
  return (
    <TabShell
      tabs={TABS.map((tab) => ({
        ...tab,
        page: _pages[tab.routeName],
      }))}
      index={state.currentIndex}
      visited={state.visited}
      prepared={state.prepared}
      onTap={(index) => state.onTabTap(index)}
    />
  )
}
