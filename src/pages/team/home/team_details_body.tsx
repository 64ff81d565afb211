/*
 * Draws a team's page under a collapsing header once its loader has left the loading phase. Header
 * and picture bar read one TeamDetailsState, while the tab views receive only `args`, the object
 * that the state fills in after a load. Where `isTMatch` holds, the schedule stands alone, even
 * after a failed load; other sports get the tabs when the loader is ready and its phase view
 * otherwise.
 */
import { NavMoreButton } from '@/components/bars/app_nav_bar'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { PictureBar } from '@/components/collapsing/picture_bar'
import { LoadingPage } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { screen } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { TeamScheduleView } from '../schedule/schedule_tab'
import styles from './team_details.module.css'
import { TeamDetailsState } from './team_details_state'
import { TeamHeader } from './team_header'

const TeamContView = screen(() => import('../components/team_cont_body'))
const TeamCompView = screen(() => import('../components/team_comp_body'))
const TeamDataView = screen(() => import('../statistics/team_data_body'))

/**
 * The position here is the tab's index. The bar's names and the views are both mapped from this
 * list, so they move together, and the starting index 0 is the schedule.
 */
const TABS = [
  { name: '赛程', View: TeamScheduleView },
  { name: '动态', View: TeamContView },
  { name: '赛事', View: TeamCompView },
  { name: '数据', View: TeamDataView },
]

export default function TeamDetailsBody(props: { args: TeamDetailsPageRouter }) {
  const state = useViewState(TeamDetailsState, props)
  const { loader, tabIndex, isTMatch } = state
  const { args } = props
  // Must stay below the hook: React needs the same hooks in the same order on each render, and
  // this return comes and goes with the phase.
  if (loader.phase === 'loading') return <LoadingPage />
  return (
    <div className={styles.page}>
      <CollapsingView
        header={<TeamHeader state={state} />}
        appBar={
          <PictureBar
            title={state.name}
            appBar={state.appBar}
            actions={state.team && <NavMoreButton onTap={() => state.share()} />}
          />
        }
        floorOpacity={false}
        topOpacityDist={0.5}
        callback={(progress) => {
          state.appBar.operator = progress
        }}
      >
        {isTMatch && <TeamScheduleView args={args} />}
        {!isTMatch && loader.phase !== 'ready' && (
          <div className={styles.lack}>
            <PhaseView of={loader} />
          </div>
        )}
        {!isTMatch && loader.phase === 'ready' && (
          <>
            <TabBar
              look="header"
              className={styles.tabs}
              tabs={TABS.map(({ name }) => name)}
              index={tabIndex}
              onChange={state.selectTab}
            />
            <CusTabBarV className={styles.views} index={tabIndex} onChange={state.selectTab}>
              {TABS.map(({ name, View }) => (
                <View key={name} args={args} />
              ))}
            </CusTabBarV>
          </>
        )}
      </CollapsingView>
    </div>
  )
}
