/*
 * Draws the support ranking of a match under its banner, with a support card while the state
 * allows one. The state picks which of two loaders is the current ranking, and the pull gesture,
 * the top view and the list below all follow that choice. Switching goes through the state, which
 * flips the flag and loads the other ranking when needed.
 */
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { MatTabBanner } from '@/components/match_strips/mat_banner_view'
import { MatDetailLikeViewDialog } from '@/components/support/mat_detail_like_view_dialog'
import { PlayerSuppTopView } from '@/components/support/player_supp_top_view'
import { ContriSupListView, PlayerSuppListView } from '@/components/support/rank_lists'
import { PODIUM, RankType } from '@/components/support/ranking'
import { useViewState } from '@/platform/view_state'
import type { TabProps } from '@/service/match_details/tabs'
import styles from './popularity_body.module.css'
import { PopularityListDetailsState } from './popularity_state'

export default function PopularityBody(props: TabProps) {
  const state = useViewState(PopularityListDetailsState, props)
  const { detail } = props
  const { ranking, showContribution, save } = state
  // There is no value before a first load succeeds, so an empty list stands in, and the top view
  // gets the loader's phase as its placeholder.
  const entries = ranking.value ?? []
  // The top view gets the full ranking, while the list starts after the first PODIUM entries so
  // that they aren't shown twice. A ranking no longer than PODIUM leaves it empty.
  const rest = { rankList: entries.slice(PODIUM), subject: detail }
  return (
    <RefreshScroll
      className={styles.tab}
      controller={ranking.controller}
      onRefresh={() => void ranking.refresh()}
    >
      <div className={styles.cards}>
        <MatTabBanner match={detail} />
        {state.showsSupportCard && <MatDetailLikeViewDialog match={detail} uiState={props.uiState} />}
        <div className={styles.ranking}>
          <PlayerSuppTopView
            rankList={entries}
            isContribution={showContribution}
            onSwitch={() => state.onSwitch()}
            onSupport={save}
            placeholder={ranking.value ? undefined : <PhaseView of={ranking} />}
          />
          {showContribution ? (
            <ContriSupListView {...rest} />
          ) : (
            <PlayerSuppListView {...rest} rankType={RankType.player} onSupport={save} />
          )}
        </div>
      </div>
    </RefreshScroll>
  )
}
