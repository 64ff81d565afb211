/*
 * Opens the competition posters. A caller describes what it wants as a `Poster`, whose `kind`
 * decides in `_view` which screen is built, and `openPoster` shows it. Roster posters and the
 * season's figures have their own ways in, since they start from other data. The bodies sit behind
 * dynamic imports and the models are imported as types only, so a body can import its poster type
 * from here without a cycle at run time.
 */
import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import type { Period } from '@/models/competition/period'
import type { PlayerRankGroupData, TeamRankGroupData } from '@/models/competition/rankings'
import type { TeamAndPlayerParticipatModel } from '@/models/match/team_and_player_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'

export interface StagePoster {
  kind: 'stageSchedule'
  period: Period
  isGroupByRound: boolean
}

/**
 * Three kinds share one shape. The first two open the same body, and the report has its own.
 */
export interface RoundPoster {
  kind: 'roundSchedule' | 'fixturesCalendar' | 'roundReport'
  /** Its `dicList` holds only the round or group that is shown. */
  period: Period
  roundTitle: string
  roundName: string
  roundMatches: CompetitionScheduleData[]
}

export interface TeamPoster {
  kind: 'teamSchedule'
  teamIDs: number[]
  teamName?: string
}

/**
 * What rankings of players and teams have in common. `maxTop` is an upper limit, and `rows` may
 * hold more or fewer than that.
 */
interface OfRanking<Row> {
  title: string
  groupName?: string
  rows: Row[]
  maxTop: number
  isAverage: boolean
}

/**
 * Tying the row type to the kind lets a check of `kind` narrow `rows` too.
 */
export type RankingPoster =
  | ({ kind: 'playerRanking' } & OfRanking<PlayerRankGroupData>)
  | ({ kind: 'teamRanking' } & OfRanking<TeamRankGroupData>)

/** What the share menus of the schedule and the rankings end in. */
export type Poster = StagePoster | RoundPoster | TeamPoster | RankingPoster

const CompetitionScheduleQrCode = screen(() => import('./schedule/stage_schedule_body'))
const CompRoundSchedQr = screen(() => import('./schedule/round_schedule_body'))
const CompReportQr = screen(() => import('./report/round_report_body'))
const CompTeamSchedQr = screen(() => import('./schedule/team_schedule_body'))
const CompRankQr = screen(() => import('./ranking/ranking_body'))
const CompTeamQr = screen(() => import('./squad/squad_table_body'))
const CompTeamGridStyleQr = screen(() => import('./squad/squad_cards_body'))

/** The season in figures. */
export const CompStatsQr = screen(() => import('./season/season_body'), {
  // Naming the constant inside its own definition works because the arrow function runs only when
  // called. The `Pick` lets callers pass just these three fields instead of a whole router.
  push: (competition: Pick<CompPageRouter, 'sportType' | 'competitionID' | 'userRole'>): Promise<void> =>
    showPage(<CompStatsQr competition={competition} />),
})

/**
 * Each case narrows `poster` to the type its body accepts. A kind added to `Poster` needs a case
 * here too, or the function returns undefined for it.
 */
function _view(competition: CompPageRouter, poster: Poster) {
  switch (poster.kind) {
    case 'stageSchedule':
      return <CompetitionScheduleQrCode competition={competition} poster={poster} />
    case 'roundSchedule':
    case 'fixturesCalendar':
      return <CompRoundSchedQr competition={competition} poster={poster} />
    case 'roundReport':
      return <CompReportQr competition={competition} poster={poster} />
    case 'teamSchedule':
      return <CompTeamSchedQr competition={competition} poster={poster} />
    case 'playerRanking':
    case 'teamRanking':
      return <CompRankQr competition={competition} poster={poster} />
  }
}

/**
 * The promise of the page is dropped, so callers can't wait for the poster to close.
 */
export function openPoster(competition: CompPageRouter, poster: Poster): void {
  void showPage(_view(competition, poster))
}

export type RosterPoster = 'table' | 'cards'

/** Of those who take part in the competition. */
export function openRosterPoster(
  team: TeamDetailsPageRouter,
  roster: TeamAndPlayerParticipatModel,
  poster: RosterPoster,
): void {
  // The two screens take the same props, so only the component has to be chosen.
  const View = poster === 'table' ? CompTeamQr : CompTeamGridStyleQr
  void showPage(<View team={team} roster={roster} />)
}
