/*
 * Shows a team's matches under day headers, in a list that grows at both ends. `TeamMatchList`
 * holds the matches and loads them, `scheduleRows` turns them into header and match lines on each
 * render, and the component here draws those lines. Managers also get a button to create a match,
 * and may change the matches that belong to no competition.
 */
import { Button } from '@/components/buttons/button'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { FloatingButtons } from '@/components/buttons/floating_buttons'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshList } from '@/components/lists/refresh_list'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import { useToday } from '@/platform/clock'
import { useViewState } from '@/platform/view_state'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { Res } from '@/utils/look/res'
import { TeamCreateMatchView } from '../team_create_match_view'
import { CusExpansionPanelView } from './cus_expansion_panel_view'
import { scheduleRows } from './schedule_days'
import styles from './schedule_tab.module.css'
import { TeamMatchList } from './team_match_list'

/** A team's matches by day, as a tab of its page. */
export function TeamScheduleView({ args }: { args: TeamDetailsPageRouter }) {
  const list = useViewState(TeamMatchList, { args, withinCompetition: true, shows: 'match', goesOn: true })
  useLiveScores(list.value)
  // Titles such as 今天 are worked out from the current date during a render, so one drawn before
  // midnight would be wrong after it until the next render.
  useToday()
  const { sportType, teamID, teamName, isManager } = args
  const header = (day: string) => <MatTimeHeaderView title={day} align="center" />

  const create = async () => {
    const team = { sportType, homeTeamID: teamID, homeTeamName: teamName }
    const router = MatCreatePageRouter.of({ ...team, isNew: true })
    if (!(await TeamCreateMatchView.startMyselfCallback(router))) return
    // The refresh is awaited so that the jump to the top happens on the new rows.
    await list.refresh()
    // The list begins with the next matches, and the new one is most likely among them.
    list.controller.jumpTo(0)
  }

  // Pulling at the top loads earlier matches, or loads afresh if there are none yet; later ones
  // are asked for only in the `ready` phase. `upToDate` looks the match up again by its ID, and
  // gives undefined if it has gone. Header and match lines both carry `day`, so the pinned header
  // can be drawn from either kind.
  return (
    <div className={styles.schedule}>
      <RefreshList
        controller={list.controller}
        onRefresh={() => void list.loadEarlier()}
        onLoading={list.phase === 'ready' ? () => void list.loadLater() : undefined}
        items={scheduleRows(list.matches)}
        itemKey={({ key }) => key}
        renderItem={({ match, day }) =>
          match ? (
            <CusExpansionPanelView
              match={match}
              isEditable={isManager === true && !match.competitionID}
              upToDate={() =>
                list
                  .upToDate('match', match.matchID)
                  .then((all) => all?.find(({ matchID }) => matchID === match.matchID))
              }
              onDeleted={() => list.remove(match)}
            />
          ) : (
            header(day)
          )
        }
        renderPinned={({ day }) => header(day)}
        keepPlace
        empty={<PhaseView of={list} />}
      />
      {isManager && (
        <FloatingButtons className={styles.create}>
          <Button size="large" onClick={() => void create()}>
            <CusIconBtn icon={Res.png('my_competition')} iconSize={40} interval={20} text="创建比赛" />
          </Button>
        </FloatingButtons>
      )}
    </div>
  )
}
