import type { PlayerRankGroupData, TeamRankGroupData } from '@/models/competition/rankings'

type AnyRow = PlayerRankGroupData | TeamRankGroupData

interface Ranking<Row> {
  groupName?: string
  groupData?: Row[]
}

const _number = (text?: string) => Number.parseFloat(text ?? '') || 0

/** What decides between scorers of as many goals: fewer penalties and cards, then more assists. */
function _tieBreaks(scorer: AnyRow, rankings: Ranking<AnyRow>[]): number[] {
  const isTheirs = (row: AnyRow) =>
    'playerID' in row && 'playerID' in scorer && row.playerID === scorer.playerID
  const totalIn = (name: string) => {
    const ranking = rankings.find(({ groupName }) => groupName?.includes(name))
    return _number(ranking?.groupData?.find(isTheirs)?.total)
  }
  const penalties = totalIn('点球') || _number(scorer.include)
  return [-penalties, -totalIn('红牌'), -totalIn('黄牌'), totalIn('助攻')]
}

/**
 * The rows of a ranking, the best in the shown column first. The server's order and places are those of the totals,
 * without the scorers' tie-break.
 */
export function rankedRows<Row extends AnyRow>(
  { groupName, groupData = [] }: Ranking<Row>,
  rankings: Ranking<Row>[],
  isAverage: boolean,
): Row[] {
  const isOfScorers = groupName?.includes('射手') === true
  if (!isAverage && !isOfScorers) return groupData

  // Such as the goals against.
  const isFewestFirst = _number(groupData[0]?.total) < _number(groupData.at(-1)?.total)
  const placed = groupData.map((row) => {
    const value = _number(isAverage ? row.avg : row.total) * (isFewestFirst ? -1 : 1)
    return { row, merits: [value, ...(isAverage ? [] : _tieBreaks(row, rankings))] }
  })
  type Placed = (typeof placed)[number]
  const compare = (a: Placed, b: Placed) =>
    a.merits.reduce((order, merit, at) => order || b.merits[at] - merit, 0)
  placed.sort(compare)
  return placed.map((one) => {
    const rankInAll = placed.findIndex((other) => compare(other, one) === 0) + 1
    return Object.assign(one.row.clone() as Row, { rankInAll })
  })
}
