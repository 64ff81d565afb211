/*
 * Builds the parts of a basketball box score: the columns, each with the function that writes its
 * cell, and one side's lines split into starters, bench and totals. One list of counters decides
 * which keys a column may read, which are summed over the players and which are compared with the
 * totals sent for the side. Where sum and totals differ, the difference becomes an extra bench
 * line named OTHERS, and the paired columns write that line by rules of its own. Minutes are
 * worked out separately, line by line.
 */
import type { BkbRowCounters } from '@/models/match/bkb_counters'
import { BkbPlayerModel, type BkbPlayingTimeModel, OTHERS, TOTAL } from '@/models/match/bkb_player_model'
import { BkbTeamModel } from '@/models/match/bkb_team_model'

const COUNTERS = [
  'score',
  'shootNum',
  'shots',
  'threeShotNum',
  'threeShots',
  'freeThrowNum',
  'freeThrows',
  'fourShotNum',
  'fourShots',
  'threeDunkNum',
  'threeDunk',
  'attackBoard',
  'defensiveBoard',
  'totalBoards',
  'assists',
  'steals',
  'blocks',
  'error',
  'foul',
  'fouls',
] as const
type Counter = (typeof COUNTERS)[number]

const ScoringMode = { usual: 0, madeOnly: 1, foursAndDunks: 2 } as const

export interface Column {
  heading: string
  /** In design units. */
  width: number
  cell(line: BkbRowCounters): string
}

const _single = (heading: string, key: Counter): Column => ({
  heading,
  width: 70,
  cell: (line) => String(line[key] ?? '-'),
})

const _made = (heading: string, key: Counter): Column => ({
  heading,
  width: 70,
  cell: (line) => String(line[key] ?? ''),
})

const _pair = (heading: string, made: Counter, attempts: Counter): Column => ({
  heading,
  width: 100,
  cell(line) {
    // With 2 made and no attempts recorded, the OTHERS line reads "2-0" while a player's or team's
    // line reads "2-". If both counts are zero or missing, OTHERS shows a single dash.
    const isOther = line instanceof BkbPlayerModel && line.playerName === OTHERS
    if (isOther && !line[made] && !line[attempts]) return '-'
    return [line[made], line[attempts]].map((count) => count ?? (isOther ? 0 : '')).join('-')
  },
})

/** All but the playing time. An unknown mode has the usual ones. */
export function boxScoreColumns(mode: number = ScoringMode.usual): Column[] {
  // `_made` takes two parameters, so in this mode the attempts key passed as the third argument is
  // ignored.
  const shots = mode === ScoringMode.madeOnly ? _made : _pair
  return [
    _single('得分', 'score'),
    _single('篮板', 'totalBoards'),
    _single('助攻', 'assists'),
    shots('投篮', 'shootNum', 'shots'),
    ...(mode === ScoringMode.foursAndDunks
      ? [shots('四分', 'fourShotNum', 'fourShots'), shots('扣篮', 'threeDunkNum', 'threeDunk')]
      : []),
    shots('三分', 'threeShotNum', 'threeShots'),
    shots('罚球', 'freeThrowNum', 'freeThrows'),
    ...(mode === ScoringMode.madeOnly
      ? []
      : [_single('前板', 'attackBoard'), _single('后板', 'defensiveBoard')]),
    _single('抢断', 'steals'),
    _single('盖帽', 'blocks'),
    _single('失误', 'error'),
    _single('犯规', 'fouls'),
    {
      heading: '效率',
      width: 70,
      cell: (line) => (line instanceof BkbPlayerModel ? String(line.efficiency) : '-'),
    },
  ]
}

/** The sum of the players' lines. */
function _dealWithTeamStat(players: readonly BkbPlayerModel[]): BkbTeamModel {
  const sum = new BkbTeamModel()
  for (const key of COUNTERS) sum[key] = players.reduce((all, player) => all + (player[key] ?? 0), 0)
  return sum
}

/** What the side's totals hold beyond its players; nothing when they agree. */
function _dealWithOther(sum: BkbTeamModel, total: BkbTeamModel): BkbPlayerModel | undefined {
  // The sum holds a number for every counter, so a total that lacks one is compared as 0. A total
  // of 90 points over players with 88 leaves 2 for OTHERS; a total below the sum leaves a negative
  // count.
  const differing = COUNTERS.filter((key) => (total[key] ?? 0) !== sum[key])
  const other = BkbPlayerModel.of({ playerName: OTHERS })
  for (const key of differing) other[key] = (total[key] ?? 0) - (sum[key] ?? 0)
  return differing.length > 0 ? other : undefined
}

/** One side's tables. Without totals of its own, the side has its players' sum. */
export function boxScoreSide(lines: readonly BkbPlayerModel[] = [], sent?: BkbTeamModel) {
  // Lines that already stand for OTHERS or TOTAL would be counted twice in the sum, so they go
  // first.
  const players = lines.filter(({ playerName }) => playerName !== OTHERS && playerName !== TOTAL)
  const starters = players.filter(({ isStart }) => isStart === 1)
  const bench = players.filter(({ isStart }) => isStart !== 1)
  // Without this return, a side with sent totals but no lines would get an OTHERS line holding
  // everything.
  if (lines.length === 0) return { starters, bench, total: sent ?? new BkbTeamModel() }

  const sum = _dealWithTeamStat(players)
  // A push that leaves a side out gives it a record without counters.
  const total = sent && COUNTERS.some((key) => sent[key] !== undefined) ? sent : sum
  const other = _dealWithOther(sum, total)
  return { starters, bench: other ? [...bench, other] : bench, total }
}

/** Pushed times hold over the line's own. */
export function minutesOf(line: BkbPlayerModel, pushed: readonly BkbPlayingTimeModel[] | undefined): number {
  const seconds = pushed?.find(({ playerID }) => playerID === line.playerID)?.playingTime ?? 0
  // Once any times were pushed, a player missing from them gets 0 and not the line's own value.
  // 119 pushed seconds give 1 minute.
  return Math.max(0, pushed?.length ? Math.floor(seconds / 60) : (line.playingTime ?? 0))
}
