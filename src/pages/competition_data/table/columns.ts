/*
 * Decides which columns a score table has, from the sport and the competition's rules. A column
 * carries its title, its width and a function that turns a row into text, so a table can draw it
 * without knowing the sport. Football is settled first; the others show wins and losses, and
 * basketball varies further with its rankingRule.
 */
import { SportType } from '@/common/sport_type'
import type { CompetitionScoreRankData } from '@/models/competition/score_rank'

const RANKED_BY_SCORE = 2

export interface TableRules {
  sportType: number | undefined
  rankingRule?: number
  /** Football: a shoot-out after a draw earns points. */
  hasRankingPoints?: boolean
}

interface Column {
  title: string
  /** In design units. */
  width: number
  cell: (row: CompetitionScoreRankData) => string
}

type Count = 'games' | 'wins' | 'flats' | 'loses' | 'flatWins' | 'flatLoses' | 'goalsScored' | 'fumbles'

const _counts = (
  title: string,
  width: number,
  ...keys: (Count | 'points' | 'score' | 'scoreGap')[]
): Column => ({
  title,
  width,
  // Several keys share one cell, and a missing count shows as 0: 3 wins, 1 flat and no loses give
  // 3/1/0.
  cell: (row) => keys.map((key) => row[key] ?? 0).join('/'),
})

/** The columns after the team's name. The last is what the table is ordered by. */
export function columnsOf({ sportType, rankingRule, hasRankingPoints }: TableRules): Column[] {
  const games = _counts('场次', 64, 'games')
  const points = _counts('积分', 72, 'points')
  if (sportType === SportType.football) {
    const record = hasRankingPoints
      ? _counts('胜/平胜/平负/负', 176, 'wins', 'flatWins', 'flatLoses', 'loses')
      : _counts('胜/平/负', 124, 'wins', 'flats', 'loses')
    return [games, record, _counts('得/失', 92, 'goalsScored', 'fumbles'), points]
  }
  const record = _counts('胜/负', 84, 'wins', 'loses')
  const rate: Column = { title: '胜率', width: 80, cell: (row) => `${row.winRate ?? 0}%` }
  if (sportType !== SportType.basketball) return [games, record, rate, points]
  if (rankingRule !== RANKED_BY_SCORE) return [games, record, rate, _counts('分差', 76, 'scoreGap'), points]
  // Ordered by score, the table has neither rate nor points. An average of 88.04 becomes 88.0 and
  // then 88, while 88.46 shows as 88.5; a missing one is a dash.
  return [
    games,
    record,
    { title: '场均得分', width: 104, cell: (row) => row.scoreAvg?.toFixed(1).replace(/\.0$/, '') ?? '-' },
    { title: '净胜分', width: 84, cell: (row) => row.netWinScore || '0' },
    _counts('得分', 72, 'score'),
  ]
}
