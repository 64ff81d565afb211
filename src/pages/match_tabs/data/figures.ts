// What the cards work out from their records.
import { SportType } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchDataHistoryBattleDetails } from '@/models/match/match_data_battle_models'
import { type Shares, sharesOf } from '../common/two_sided_bar'

export type Result = 'win' | 'draw' | 'loss'

/** As the team sees it. Only football knows draws. */
export function resultOf(match: MatDetailModel, teamID: number | undefined, sportType?: number): Result {
  const lead = (match.homeScoreAll ?? 0) - (match.awayScoreAll ?? 0)
  if (lead === 0) return sportType === SportType.football ? 'draw' : 'loss'
  return lead > 0 === (match.homeTeamID === teamID) ? 'win' : 'loss'
}

export function countsOf(period: MatchDataHistoryBattleDetails): { result: Result; count: number }[] {
  return [
    { result: 'win', count: period.homeWin ?? 0 },
    { result: 'draw', count: period.homeFlat ?? 0 },
    { result: 'loss', count: period.homeLost ?? 0 },
  ]
}

/** The parts of the head-to-head bar: the results that occurred, or else all that the sport has. */
export function segmentsOf(period: MatchDataHistoryBattleDetails, sportType?: number) {
  const counts = countsOf(period)
  const occurred = counts.filter(({ count }) => count > 0)
  if (occurred.length > 0) return occurred
  return counts
    .filter(({ result }) => result !== 'draw' || sportType !== SportType.basketball)
    .map(({ result }) => ({ result, count: 0 }))
}

export function getSeriesResultText(run: number | undefined): string {
  if (run === undefined) return '-'
  return run >= 0 ? `${run}连胜` : `${-run}连负`
}

/** JSON drops the ".0" of a whole real. A missing one is a plain 0. */
export function realText(value: number | undefined): string {
  if (value === undefined) return '0'
  return Number.isInteger(value) ? value.toFixed(1) : String(value)
}

/** The side with the greater value. */
export function leaderOf(home = 0, away = 0): 'home' | 'away' | undefined {
  if (home === away) return undefined
  return home > away ? 'home' : 'away'
}

/** The side that is behind gets no bar. */
export function leaderShares(home?: number, away?: number): Shares {
  const [left, right] = sharesOf(home, away)
  return [left < right ? 0 : left, right < left ? 0 : right]
}
