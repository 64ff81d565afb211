/*
 * Leads from a schedule's share button to a poster. shareSchedule shows the menu, choosePoster
 * asks what the picked kind still needs and builds the poster's data, and openPoster receives it
 * together with the competition. Either step can answer undefined, and then nothing is opened.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { CompModeType } from '@/common/competition_enums'
import { MatStateType } from '@/common/match_status'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { pickOne } from '@/components/pickers/pickers'
import { Icon } from '@/components/pictures/icons'
import { Period } from '@/models/competition/period'
import { openPoster, type Poster } from '@/pages/competition_poster/open_poster'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { stageName } from '@/utils/sport/stage_names'
import { chooseToShare } from '../choice_sheet'
import { TeamLogo } from '../team_logo'
import styles from './schedule.module.css'
import type { SchedulePart, ScheduleRow } from './schedule_list'

/**
 * The const assertion keeps the kinds as literals, from which Kind is derived. A kind added here
 * that choosePoster has no branch for is treated as a poster of the shown round.
 */
const MENU = [
  { kind: 'stageSchedule', name: '赛事赛程表', icon: 'calendar' },
  { kind: 'roundSchedule', name: '每轮赛程表', icon: 'article' },
  { kind: 'teamSchedule', name: '球队赛程表', icon: 'shield' },
  { kind: 'roundReport', name: '每轮战报', icon: 'flash' },
] as const

type Kind = (typeof MENU)[number]['kind']

export async function shareSchedule(part: SchedulePart, rows: readonly ScheduleRow[]): Promise<void> {
  const kind = await showSheet<Kind>(<Menu />)
  // Closing the menu without a choice leaves kind undefined, and the second question is skipped.
  const poster = kind && (await choosePoster(kind, part, rows))
  if (poster) openPoster(part.competition, poster)
}

/** Asks what else the menu's entry needs. Nothing when the user gives up, or there is nothing to share. */
export async function choosePoster(
  kind: Kind,
  { competition, period, entry }: SchedulePart,
  rows: readonly ScheduleRow[],
): Promise<Poster | undefined> {
  // Stands before the test for a stage, because a team's poster needs only the competition.
  if (kind === 'teamSchedule') return _teamPoster(competition)
  // void makes the result undefined whatever the toast returns, so the caller sees that there is
  // no poster.
  if (!period) return void G.toast('暂无数据')
  if (kind === 'stageSchedule') return _stagePoster(period)

  // Without an entry this is empty, and roundTitle is then the stage's name alone.
  const roundName = entry?.name ?? ''
  // A report needs at least one match that has begun; until then the poster is a fixturesCalendar.
  // The period is built anew with just the shown entry, so the one in the router keeps its full
  // dicList.
  return {
    kind: kind === 'roundReport' && !rows.some(_hasBegun) ? 'fixturesCalendar' : kind,
    period: Period.of({ ...period, dicList: entry ? [entry] : [] }),
    roundTitle: stageName(period) + roundName,
    roundName,
    roundMatches: rows.map((row) => row.data),
  }
}

function _hasBegun({ match }: ScheduleRow): boolean {
  // Goes by the status from the live cache, so a match that began after the rows were loaded can
  // count as well.
  return MatchWebSocketCache.liveOf(match).matchStatus !== MatStateType.noStart
}

async function _stagePoster(period: Period): Promise<Poster | undefined> {
  const label = (isByRound: boolean) => (isByRound ? '按轮次显示' : '按分组显示')
  // Only a group stage asks; any other mode gives false at once. The answer false is a real
  // choice, so the next line compares with undefined to tell it from giving up.
  const isGroupByRound =
    period.mode === CompModeType.group && (await pickOne({ items: [false, true], label }))
  return isGroupByRound === undefined ? undefined : { kind: 'stageSchedule', period, isGroupByRound }
}

async function _teamPoster({ competitionID, sportType }: CompPageRouter): Promise<Poster | undefined> {
  const team = await chooseToShare({
    title: '选择球队',
    request: () => new RequestTool().competition.getCompTeamList({ competitionID, sportType }),
    label: (one) => one.teamName,
    picture: (one) => <TeamLogo url={one.teamLogo} sportType={sportType} size={56} />,
  })
  // The poster takes a list of IDs, here with one team. A team without an ID is treated like no
  // choice.
  return team?.teamID ? { kind: 'teamSchedule', teamIDs: [team.teamID], teamName: team.teamName } : undefined
}

/**
 * Closes with the tapped kind, which becomes the answer that shareSchedule waits for.
 */
function Menu() {
  const close = useClose()
  return (
    <SheetFrame>
      <SheetHeader>分享</SheetHeader>
      <div className={styles.menu}>
        {MENU.map(({ kind, name, icon }) => (
          <button key={kind} type="button" onClick={() => close(kind)}>
            <Icon name={icon} />
            {name}
          </button>
        ))}
      </div>
    </SheetFrame>
  )
}
