/*
 * Draws the popularity tab as two rankings, one above the other: players or their contributors
 * first, then teams. Both come from one drawing function that takes entries, loading phase and
 * actions from the state by rank type. Switching replaces only the upper ranking, and each has its
 * own phase, so one can fail while the other is shown.
 */
import { PhaseView } from '@/components/lists/loader_view'
import { PlayerSuppTopView } from '@/components/support/player_supp_top_view'
import { ContriSupListView, PlayerSuppListView } from '@/components/support/rank_lists'
import { PODIUM, RankType } from '@/components/support/ranking'
import { useViewState } from '@/platform/view_state'
import styles from './comp_popularity.module.css'
import { CompetitionPopularityState, type PopularityProps } from './comp_popularity_state'

const TEAMS_SHOWN = 10

export default function CompPopularityView(props: PopularityProps) {
  const state = useViewState(CompetitionPopularityState, props)
  const drawRanking = (rankType: RankType, end?: number) => {
    const entries = state.rankings[rankType]
    const loading = { phase: state.phaseOf(rankType), reload: () => state.retry(rankType) }
    const isContribution = rankType === RankType.contribution
    const onSupport = (id: string | undefined) => state.save(rankType, id)
    // The list starts behind the podium places, which belong to the top view. The end is a
    // position in the whole ranking, not a count, so the team list stops after the tenth team
    // overall.
    const rest = { rankList: entries?.slice(PODIUM, end) ?? [], subject: props.data }
    return (
      <div>
        <PlayerSuppTopView
          rankList={entries}
          isContribution={isContribution}
          isTeam={rankType === RankType.team}
          onSwitch={() => state.onSwitch()}
          onSupport={onSupport}
          placeholder={entries ? undefined : <PhaseView of={loading} />}
        />
        {isContribution ? (
          <ContriSupListView {...rest} />
        ) : (
          <PlayerSuppListView {...rest} rankType={rankType} onSupport={onSupport} />
        )}
      </div>
    )
  }
  return (
    <div className={styles.tab}>
      {drawRanking(state.showContribution ? RankType.contribution : RankType.player)}
      {drawRanking(RankType.team, TEAMS_SHOWN)}
    </div>
  )
}
