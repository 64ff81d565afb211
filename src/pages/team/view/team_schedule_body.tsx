/*
 * Shows a team's matches in one list that grows at both ends, with a heading wherever the day
 * changes. `TeamMatchList` holds the matches and does the loading; this page ties its methods to
 * the gestures and draws the rows. Pulling down fetches earlier matches instead of starting
 * afresh.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshList } from '@/components/lists/refresh_list'
import { MatchCard } from '@/components/match_card/cus_match_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { openMatch } from '@/pages/match/open_match'
import { useViewState } from '@/platform/view_state'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { TimeTool } from '@/utils/text/time_tool'
import { TeamMatchList } from '../schedule/team_match_list'
import styles from './team_schedule_body.module.css'

/**
 * A date that is missing or cannot be read gives an empty line, which the rows take as no heading.
 */
function _dateLine(text: string | undefined): string {
  const date = TimeTool.tryParse(text)
  return date ? `${TimeTool.formatYYYYMMDD(date)}  ${TimeTool.weekdayOf(date)}` : ''
}

export default function TeamSchedulePage({ args }: { args: TeamDetailsPageRouter }) {
  const list = useViewState(TeamMatchList, { args, withinCompetition: false, shows: 'match', goesOn: true })
  // Loading at the lower end is offered only in the ready phase.
  const { matches, phase, controller } = list
  useLiveScores(list.value)
  return (
    <>
      <AppNavBar title="赛程" />
      <RefreshList
        className={styles.list}
        controller={controller}
        onRefresh={() => void list.loadEarlier()}
        onLoading={phase === 'ready' ? () => void list.loadLater() : undefined}
        items={matches}
        itemKey={({ matchID = 0 }) => matchID}
        keepPlace
        renderItem={(match, index) => {
          // Compared with the row before: days 5, 5, 6 give headings over the first and third. The
          // first row has no predecessor, so its date always counts as new.
          const line = _dateLine(match.date)
          return (
            <div className={styles.row}>
              {line && line !== _dateLine(matches[index - 1]?.date) && <h2>{line}</h2>}
              <MatchCard
                matchData={match}
                onTap={() => openMatch(match)}
                onBtnPressed={() => openMatch(match, true)}
              />
            </div>
          )
        }}
        empty={<PhaseView of={list} />}
      />
    </>
  )
}
