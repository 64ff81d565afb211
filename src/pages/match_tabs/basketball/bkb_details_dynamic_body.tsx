/*
 * Draws the basketball tab: the score card above the best players, the box score and the full
 * statistics. The state holds what was loaded, and the statistics are read through liveStat at
 * each drawing, so that pushed figures can take part. A pushed statistic therefore needs only a
 * redraw of Statistics, not another request.
 */
import type { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { BkbMatStatModelNoti } from '@/provider/match_stat_notis'
import type { TabProps } from '@/service/match_details/tabs'
import { BkbFullCountShareView } from '../bkb_full_count_share_view'
import { DynamicTab } from '../common/dynamic_tab'
import { TabCard } from '../common/tab_card'
import { OptimalView } from '../optimal_view'
import { BkbDetailsDynamicViewState } from './bkb_details_dynamic_state'
import { BkbPlayerCountView } from './bkb_player_count_view'
import { BkbScoreStatTrendChart } from './bkb_score_stat_trend_chart'
import { liveStat } from './live_stat'

export default function BkbDetailsDynamicBody(props: TabProps) {
  const state = useViewState(BkbDetailsDynamicViewState, props)
  const { match, sections } = state
  return (
    <DynamicTab state={state}>
      <BkbScoreStatTrendChart match={match} scores={sections.scores} />
      <Statistics match={match} loaded={sections.stat} />
    </DynamicTab>
  )
}

/** Apart from the score card, so that the clock and the commentary don't redraw them. */
function Statistics({ match, loaded }: { match: MatDetailModel; loaded: BkbDetailsDynamicModel }) {
  // The result isn't used; the call is there to redraw on a notice, and without it the next line
  // would not run again after a push. Photos are still taken from the loaded players.
  useProvider(BkbMatStatModelNoti)
  const { optimal, playerCount, teamCount, fullCount = [] } = liveStat(match.matchID, loaded)
  return (
    <>
      <OptimalView rows={optimal} players={playerCount} photos={loaded.playerCount} match={match} />
      <BkbPlayerCountView players={playerCount} totals={teamCount} match={match} />
      <TabCard title="全场统计">
        <BkbFullCountShareView rows={fullCount} match={match} />
      </TabCard>
    </>
  )
}
