/*
 * Turns a team's figures into pairs of label and text for a grid. Basketball follows a fixed table
 * of rows, while football takes its labels and order from the data, and both use `_cell` for the
 * text.
 */
import type { FbTeamStatsModel } from '@/models/team/team_stat_data'
import type { TeamStatModel } from '@/models/team/team_stat_model'
import { StringTool } from '@/utils/text/string_tool'

const RATE = /胜率|效率|命中率|成功率/

/** The first three are whole numbers; the others have a decimal, which JSON drops from 85.0. */
const WHOLE_ROWS = 3
/**
 * The position counts: `basketballCells` gives a decimal from the fourth row on, so a row added
 * among the first three moves another past that limit.
 */
const BASKETBALL_ROWS: [label: string, key: keyof TeamStatModel][] = [
  ['总场', 'gamePlayed'],
  ['胜场', 'totalWin'],
  ['负场', 'totalDefeat'],
  ['胜率', 'winRate'],
  ['得分', 'score'],
  ['进攻效率', 'attackEfficiency'],
  ['失分', 'lostScore'],
  ['防守效率', 'defensiveRate'],
  ['篮板', 'totalBoards'],
  ['前场板', 'attackBoards'],
  ['后场板', 'defensiveBoards'],
  ['助攻', 'assists'],
  ['抢断', 'steals'],
  ['盖帽', 'blocks'],
  ['犯规', 'foul'],
  ['回合数', 'roundNum'],
  ['投篮', 'shots'],
  ['投篮命中率', 'shootRate'],
  ['三分', 'threeShots'],
  ['三分命中率', 'threeShotsRate'],
  ['罚球', 'freeThrows'],
  ['罚球命中率', 'freeThrowsRate'],
  ['内线得分', 'paintScore'],
  ['快攻得分', 'quickScore'],
  ['二次进攻得分', 'secondScore'],
  ['失误', 'error'],
  ['技术犯规', 'technicalFoul'],
]

export interface StatCell {
  label: string
  text: string
}

/**
 * A missing value gives `-`, but 0 is shown as a figure. Rates are known by their label and come
 * as fractions, so 0.456 becomes `45.6%`; with `hasDecimal`, 85 becomes `85.0`.
 */
function _cell(label: string, value: number | undefined, hasDecimal = false): StatCell {
  if (value === undefined) return { label, text: '-' }
  if (RATE.test(label)) return { label, text: `${(value * 100).toFixed(1)}%` }
  return { label, text: hasDecimal ? value.toFixed(1) : StringTool.getTableValue(value) }
}

export const basketballCells = (stats: TeamStatModel): StatCell[] =>
  BASKETBALL_ROWS.map(([label, key], row) =>
    _cell(label, stats[key] as number | undefined, row >= WHOLE_ROWS),
  )

export const footballCells = ({ stats = [] }: FbTeamStatsModel): StatCell[] =>
  stats.map(({ statName = '', statValue }) => _cell(statName, statValue))
