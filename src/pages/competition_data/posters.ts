import type { CompetitionScheduleData } from '@/models/competition/competition_schedule_data'
import type { Period } from '@/models/competition/period'
import type { PlayerRankGroupData, TeamRankGroupData } from '@/models/competition/rankings'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

interface OfRound {
  /** Its `dicList` holds only the round or group that is shown. */
  period: Period
  roundTitle: string
  roundName: string
  roundMatches: CompetitionScheduleData[]
}

interface OfRanking<Row> {
  title: string
  groupName?: string
  rows: Row[]
  maxTop: number
  isAverage: boolean
}

/** What the share menus of the schedule and the rankings end in. */
export type Poster =
  | { kind: 'stageSchedule'; period: Period; isGroupByRound: boolean }
  | ({ kind: 'roundSchedule' | 'fixturesCalendar' | 'roundReport' } & OfRound)
  | { kind: 'teamSchedule'; teamIds: number[]; teamName?: string }
  | ({ kind: 'playerRanking' } & OfRanking<PlayerRankGroupData>)
  | ({ kind: 'teamRanking' } & OfRanking<TeamRankGroupData>)

/** No poster has a screen yet, which the user is told as for a route without one. */
export function openPoster(_competition: CompPageRouter, _poster: Poster): void {
  G.toast('该功能暂未开放')
}
