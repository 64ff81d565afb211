/*
 * Draws a match's tab of videos: banner, team names, date and state, full replays, the streamer of
 * the chosen video and the highlights of one side. The view state does the loading and remembers
 * the choices, while the markup only decides which sections appear. Taps go back to the state,
 * which redraws the tab.
 */
import { useMatchCache } from '@/cache/match_web_socket_cache'
import { MatchStatusType } from '@/common/match_status'
import { CusNoDataView } from '@/components/lists/empty_views'
import { LoaderView } from '@/components/lists/loader_view'
import { HostListItemView } from '@/components/live/host_list_item_view'
import { MatTabBanner } from '@/components/match_strips/mat_banner_view'
import { TabBar } from '@/components/tabs/tab_bar'
import type { MatchBase } from '@/models/match/match_base'
import { useViewState } from '@/platform/view_state'
import { openStreamer } from '@/service/open_user'
import { SportTool } from '@/utils/sport/sport_tool'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './collection.module.css'
import { type CollectionProps, MatDetailCollectionViewState } from './collection_state'
import { FullReplayRow } from './full_replays'
import { Heading } from './heading'
import { MatCollectTabView } from './mat_collect_tab_view'

/**
 * The content is a function inside the loader view and reads the state's fields rather than an
 * argument.
 */
export default function MatDetailCollectionBody(props: CollectionProps) {
  const state = useViewState(MatDetailCollectionViewState, props)
  const { matchModel: match } = props
  // The cached match is preferred and the one from the props is the fallback. It feeds only the
  // line with date and state; names and IDs come from the props.
  const live = useMatchCache(match)?.matchInfo ?? match
  // Undefined until a video has been chosen and its author is found among the match's streamers,
  // so the streamer's section is missing at first.
  const { anchor } = state
  // Other sports get no highlights section. For them the empty view appears when there are no full
  // replays either; for football and basketball the highlights section stands in its place.
  const hasHighlights = SportTool.isFootOrBasket(match.sportType)
  // Used twice: as the heading and as the tab labels, where index 0 is home and 1 is away, the
  // order of the state's `sides`.
  const teams = [match.homeTeamName || '主队', match.awayTeamName || '客队']
  // The highlights are keyed by side, so switching teams mounts them anew and carries no local
  // state from one team to the other.
  return (
    <div className={styles.tab}>
      <LoaderView loader={state.loader} pullDown>
        {() => (
          <div className={styles.page}>
            <MatTabBanner match={match} className={styles.banner} />
            <section className={styles.card}>
              <h2 className={styles.teams}>{teams.join(' vs ')}</h2>
              <p className={styles.date}>{_dateAndState(live)}</p>
              {state.fullReplays.length > 0 ? (
                <FullReplayRow state={state} />
              ) : (
                !hasHighlights && <CusNoDataView height={400} />
              )}
              {anchor && (
                <>
                  <header className={styles.section}>
                    <Heading>本场主播</Heading>
                  </header>
                  <HostListItemView
                    key={anchor.sourceID}
                    sourceModel={anchor}
                    isPlaying={state.playing.isLivePlay}
                    matchID={match.matchID}
                    sportType={match.sportType}
                    rateList={state.authorRates}
                    onTapAuthor={(source) => openStreamer(state, source)}
                  />
                </>
              )}
              {hasHighlights && (
                <>
                  <header className={styles.section}>
                    <Heading>精彩集锦</Heading>
                    <TabBar
                      look="pill"
                      className={styles.sides}
                      tabs={teams}
                      index={state.teamIndex}
                      onChange={(index) => state.selectTeam(index)}
                    />
                  </header>
                  <MatCollectTabView key={state.teamIndex} state={state} />
                </>
              )}
            </section>
          </div>
        )}
      </LoaderView>
    </div>
  )
}

/**
 * Joins the date and the state with a dot. A missing date or an empty state is filtered out first,
 * so no dot is left at either end.
 */
function _dateAndState({ date, sportType, status, quarter, otQuarter }: MatchBase): string {
  const state = MatchStatusType.getStatusStr(sportType, status, { quarter, otQuarter })
  return [date && TimeTool.toMdhm2(date), state].filter(Boolean).join(' · ')
}
