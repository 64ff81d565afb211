import { BkbPlayerModel, OTHERS, TOTAL } from './bkb_player_model'

/** What a team's total row holds in place of minutes. */
export enum TotalPlayingTime {
  shown = -1,
  hidden = -2,
}

const _counters = [
  'score',
  'totalBoards',
  'assists',
  'twoShotNum',
  'twoShots',
  'threeShotNum',
  'threeShots',
  'freeThrowNum',
  'freeThrows',
  'attackBoard',
  'defensiveBoard',
  'steals',
  'blocks',
  'error',
  'foul',
  'fouls',
] as const

/** What the team's total has beyond the players' sum; nothing when they agree. */
export function boxScoreRemainder(sum: BkbPlayerModel, total: BkbPlayerModel): BkbPlayerModel | undefined {
  const differing = _counters.filter((key) => sum[key] !== total[key])
  if (differing.length === 0 && sum.playingTime === total.playingTime) return undefined
  const row = new BkbPlayerModel()
  for (const key of differing) row[key] = (total[key] ?? 0) - (sum[key] ?? 0)
  return row
}

/** `players` are rows as the server sent them. A given `total` becomes the last row and gets its marker. */
export function boxScoreRows(
  players: unknown[],
  total: BkbPlayerModel | undefined,
  showsPlayingTime: boolean,
): BkbPlayerModel[] {
  const rows: BkbPlayerModel[] = []
  for (const json of players) {
    const player = BkbPlayerModel.fromJson(json)
    if (player.isStart === 1) rows.unshift(player)
    else rows.push(player)
  }

  const sum = BkbPlayerModel.of({ playerName: TOTAL })
  for (const key of ['playingTime', ..._counters] as const) {
    sum[key] = rows.reduce((soFar, row) => soFar + (row[key] ?? 0), 0)
  }
  if (!total) return [...rows, sum]

  const other = boxScoreRemainder(sum, total)
  if (other) rows.push(Object.assign(other, { playerName: OTHERS }))
  total.playingTime = showsPlayingTime ? TotalPlayingTime.shown : TotalPlayingTime.hidden
  return [...rows, total]
}
