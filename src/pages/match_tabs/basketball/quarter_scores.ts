import type { MatchWebSocketCache, ScoreCount } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { getScoreList } from '@/service/match_details/basketball_sections'
import { SportTool } from '@/utils/sport/sport_tool'

/** "一" to "四", the two halves, or the one period. */
export const periodNames = (quarter?: number) => SportTool.getScoreTableHeadByQuarter(quarter).slice(1, -2)

/** A pushed row has the total first, where a loaded one has the name. */
function _asLoaded([total, ...cells]: unknown[] = [], status?: number): unknown[] {
  return getScoreList(['-', ...Array.from({ length: 5 }, (_, period) => cells[period]), total], status)
}

/** The table of the periods' scores: the entry's, or the loaded ones while it has none. */
export function quarterScores(match: MatDetailModel, entry?: MatchWebSocketCache, loaded?: ScoreCount) {
  const { status, matchStatus } = entry?.matchInfo ?? match
  const pushed = entry?.scoreCount
  const scores = pushed
    ? {
        ...pushed,
        homeList: _asLoaded(pushed.homeList, status),
        awayList: _asLoaded(pushed.awayList, status),
      }
    : loaded
  const { homeList = [], awayList = [], aScoreOT = [], bScoreOT = [] } = scores ?? {}

  const periods = periodNames(match.quarter)
  const showsOvertimes = matchStatus === MatStateType.playing || matchStatus === MatStateType.end
  const length = showsOvertimes ? Math.max(aScoreOT.length, bScoreOT.length) : 0
  const overtimes = Array.from({ length }, (_, at) => `OT${at + 1}`)
  const side = (logo: string | undefined, row: unknown[], extra: unknown[]) => {
    const cells = [...periods.map((_, at) => row[at + 1]), ...overtimes.map((_, at) => extra[at]), row.at(-1)]
    return [logo, ...cells.map((cell) => (matchStatus === MatStateType.noStart ? '-' : (cell ?? '-')))]
  }
  return {
    overtimes,
    headings: ['球队', ...periods, ...overtimes, '总分'],
    home: side(match.homeTeamPhoto, homeList, aScoreOT),
    away: side(match.awayTeamPhoto, awayList, bScoreOT),
  }
}

const _overtime = (cells: unknown[]) => Number(cells.at(-2)) || 0

/** The same for the match's poster. Without any scores it has all headings over empty rows. */
export function posterScores(match: MatDetailModel, entry?: MatchWebSocketCache, loaded?: ScoreCount) {
  if (!entry?.scoreCount && !loaded) {
    const headings = SportTool.getScoreTableHeadByQuarter(match.quarter)
    return { headings, home: [match.homeTeamPhoto], away: [match.awayTeamPhoto] }
  }
  const { headings, home, away, overtimes } = quarterScores(match, entry, loaded)
  const { matchStatus } = entry?.matchInfo ?? match
  const isOnly = overtimes.length === 1
  const hasQuarters = match.quarter !== 1 && match.quarter !== 2
  // Some matches are sent with an overtime that was never played.
  const isUnplayed = isOnly && matchStatus === MatStateType.end && !_overtime(home) && !_overtime(away)
  const row = (cells: unknown[]) => (isUnplayed ? cells.with(-2, '-') : cells)
  return {
    headings: isOnly && hasQuarters ? headings.with(-2, 'OT') : headings,
    home: row(home),
    away: row(away),
  }
}
