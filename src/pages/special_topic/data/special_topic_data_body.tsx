/*
 * Shows an organization's rankings below two buttons that choose the season and the competition.
 * The selectors wait for the list of competitions, while the rankings wait for the chosen one's
 * detail. Both read one SpecialTopicDataState, whose pick methods change the choice and load the
 * new detail.
 */
import { CusLoadErrorView, CusNoNetView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import { Icon } from '@/components/pictures/icons'
import { CompeRankView } from '@/pages/competition_data/compe_rank_view'
import { useViewState } from '@/platform/view_state'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import styles from './data.module.css'
import { SpecialTopicDataState } from './special_topic_data_state'

export default function SpecialTopicDataView(props: { organizationID: number | undefined }) {
  const state = useViewState(SpecialTopicDataState, props)
  const { competitions } = state
  return (
    <LoaderView loader={competitions} failed={<CusNoNetView onTap={() => void competitions.reload()} />}>
      {() => (
        <>
          <div className={styles.selectors}>
            <button type="button" className={styles.season} onClick={() => void state.pickSeason()}>
              {state.season?.tag}
              <Icon name="down" />
            </button>
            <button type="button" onClick={() => void state.pickCompetition()}>
              <span className="ellipsis">{state.chosen?.competitionName}</span>
              <Icon name="down" />
            </button>
          </div>
          <Rankings state={state} />
        </>
      )}
    </LoaderView>
  )
}

function Rankings({ state }: { state: SpecialTopicDataState }) {
  const { detail, isLoading, chosen } = state
  // With no detail there is nothing to rank: the space stays empty during loading and offers a
  // retry afterwards. A detail from the previous choice stays on show while the next one loads.
  if (!detail) return isLoading ? null : <CusLoadErrorView showButton onTap={() => void state.loadDetail()} />
  return (
    <div className={styles.rankings}>
      <CompeRankView
        router={CompPageRouter.ofDetail(detail, { title: detail.competitionName })}
        chosen={chosen}
      />
    </div>
  )
}
