/*
 * Shows a football match's events and its full-time statistics in one tab. The view state turns a
 * single reply into both lists, and the body reads them from the loader and hands each to its own
 * view. Until there is a value, both views receive undefined and have to cope with it.
 */
import { SportType } from '@/common/sport_type'
import type { FtbDynamicEventModel } from '@/models/match/ftb_dynamic_event_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { useViewState } from '@/platform/view_state'
import * as football from '@/service/match_details/football_sections'
import type { TabProps } from '@/service/match_details/tabs'
import { BkbFullCountShareView } from '../bkb_full_count_share_view'
import { DynamicTab } from '../common/dynamic_tab'
import { DynamicTabState } from '../common/dynamic_tab_state'
import { TabCard } from '../common/tab_card'
import { EventLegend } from './event_legend'
import { FtbEventView } from './ftb_event_view'
import { FtbFullCountViewState, type FullCountProps } from './ftb_full_count_state'

interface Sections {
  events: FtbDynamicEventModel[]
  statistics: FullStatCountModel[]
}

export class FtbDetailsDynamicViewState extends DynamicTabState<Sections> {
  getName() {
    return 'FtbDetailsDynamicView'
  }

  /**
   * Splits one reply into its two parts, so events and statistics come from the same load.
   */
  protected read(modeData: unknown): Sections {
    const { situation, sectionList } = football.getFootballDetailsDynamic(modeData)
    return {
      events: football.listFootballDynamicEvent(situation),
      statistics: football.listFootballFullCount(sectionList),
    }
  }
}

export default function FtbDetailsDynamicBody(props: TabProps) {
  const state = useViewState(FtbDetailsDynamicViewState, props)
  const { match, loader } = state
  return (
    <DynamicTab state={state}>
      <FtbEventView events={loader.value?.events} match={match} legend={<EventLegend />} />
      <FtbFullCountView rows={loader.value?.statistics} match={match} />
    </DynamicTab>
  )
}

/**
 * The rows shown come from the view state, not straight from the props, so changes to them belong
 * in FtbFullCountViewState.
 */
function FtbFullCountView(props: FullCountProps) {
  const { rows } = useViewState(FtbFullCountViewState, props)
  return (
    <TabCard title="全场统计">
      <BkbFullCountShareView rows={rows} match={props.match} sportType={SportType.football} />
    </TabCard>
  )
}
