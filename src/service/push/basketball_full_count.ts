/*
 * Turns raw team rows into the table that sets the two basketball sides against each other. The
 * rows are parsed, one model is picked for each side, and every table entry computes its cell from
 * that model. A side without a row gets a blank model, so the table has the same rows either way.
 */
import { BkbStatType, ExtensionBkbStatType } from '@/common/basketball_enums'
import { BkbTeamStatsModel } from '@/models/match/bkb_team_model'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'

/** In whole percent. */
export function hitRate(made = 0, attempted = 0): number {
  // Without attempts the division would give NaN or Infinity, so the rate is 0. 29 of 200
  // multiplies out just below 14.5 and gives 14, while 1 of 8 is exactly 12.5 and gives 13.
  return attempted === 0 ? 0 : Math.round((made / attempted) * 100)
}

export function initBasketballTeamStats(home: boolean): BkbTeamStatsModel {
  return BkbTeamStatsModel.fromJson({ home })
}

/**
 * The order here is the order of the table. Free throws share one text cell, such as 2/3, where
 * the other shots have separate rows for attempts and hits.
 */
const ROWS: [BkbStatType, (side: BkbTeamStatsModel) => number | string | undefined][] = [
  [BkbStatType.score, (side) => side.score],
  [BkbStatType.shots, (side) => side.shotsAll],
  [BkbStatType.shotsNum, (side) => side.shots],
  [BkbStatType.shotsNumRatio, (side) => hitRate(side.shots, side.shotsAll)],
  [BkbStatType.threeShots, (side) => side.threeShotsAll],
  [BkbStatType.threeShotsNum, (side) => side.threeShots],
  [BkbStatType.threeShotsNumRatio, (side) => hitRate(side.threeShots, side.threeShotsAll)],
  [BkbStatType.freeThrows, (side) => `${side.freeThrows}/${side.freeThrowsAll}`],
  [BkbStatType.freeThrowsNumRatio, (side) => hitRate(side.freeThrows, side.freeThrowsAll)],
  [BkbStatType.assists, (side) => side.assists],
  [BkbStatType.totalBoards, (side) => side.totalBoards],
  [BkbStatType.attackBoard, (side) => side.attackBoard],
  [BkbStatType.defensiveBoard, (side) => side.defensiveBoard],
  [BkbStatType.steals, (side) => side.steals],
  [BkbStatType.error, (side) => side.error],
  [BkbStatType.blocks, (side) => side.blocks],
  [BkbStatType.foul, (side) => side.fouls],
  [BkbStatType.timeOut, (side) => side.timeOut],
]

/** The table that compares the two sides. */
export function getFullCount(teamRows: unknown[]): FullStatCountModel[] {
  const sides = teamRows.map((row) => BkbTeamStatsModel.fromJson(row))
  // If a side has several rows, the last one counts.
  const home = sides.findLast((side) => side.home) ?? initBasketballTeamStats(true)
  const away = sides.findLast((side) => !side.home) ?? initBasketballTeamStats(false)
  return ROWS.map(([key, value]) =>
    FullStatCountModel.of({
      key,
      title: ExtensionBkbStatType.name(key),
      home: String(value(home)),
      away: String(value(away)),
    }),
  )
}
