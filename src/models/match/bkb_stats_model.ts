/*
 * Turns a player's figures into labelled rows for display. The tables below fix the labels and
 * their order, and `_fromListMapModel` joins them, choosing the shot groups by rule and looking up
 * each figure by name. The two static methods differ only in the rounding they pass in: one cuts
 * to whole numbers, the other keeps decimals.
 */
import { MapDataModel } from '@/models/content/figure_models'
import { type Checks, type Fields, Model, real } from '@/platform/model'

/**
 * The second item must be a key of the model's field map, so a misspelt name fails to compile.
 */
type Row = [label: string, figure: keyof Fields<BkbStatsModel>]

const THREE_A_SIDE = 1
/**
 * Kept apart from the general rows because these are cut to whole numbers in the averages too.
 */
const _appearances: Row[] = [
  ['出场', 'gamePlayed'],
  ['首发', 'startingNum'],
]
const _general: Row[] = [
  ['胜场', 'totalWin'],
  ['负场', 'totalDefeat'],
  ['得分', 'score'],
  ['篮板', 'totalBoards'],
  ['助攻', 'assists'],
  ['抢断', 'steals'],
  ['盖帽', 'blocks'],
  ['失误', 'error'],
  ['犯规', 'foul'],
]
const _onePoint: Row[] = [
  ['一分出手', 'oneShots'],
  ['一分命中', 'oneShotNum'],
  ['一分打铁', 'oneShotsMiss'],
]
const _twoPoint: Row[] = [
  ['二分出手', 'twoShots'],
  ['二分命中', 'twoShootNum'],
  ['二分打铁', 'twoShotsMiss'],
]
const _threePoint: Row[] = [
  ['三分出手', 'threeShots'],
  ['三分命中', 'threeShootNum'],
  ['三分打铁', 'threeShotsMiss'],
]
const _closing: Row[] = [
  ['罚球出手', 'freeThrows'],
  ['罚球命中', 'freeThrowsNum'],
  ['罚球打铁', 'freeThrowsMiss'],
  ['两双', 'doubleDouble'],
  ['三双', 'tripleDouble'],
  ['得分30+', 'scoreOver30'],
  ['篮板20+', 'backboardOver20'],
]

function _fromListMapModel(
  stats: BkbStatsModel | undefined,
  rule: number | undefined,
  round: (figure: number) => number | string,
): MapDataModel[] {
  // Only rule 1 swaps the three-point rows for one-point rows; 2 and undefined give the same list.
  // Both choices have six rows, so the rows after them keep their positions.
  const shots = rule === THREE_A_SIDE ? [..._onePoint, ..._twoPoint] : [..._twoPoint, ..._threePoint]
  return [..._appearances, ..._general, ...shots, ..._closing].map((row) => {
    const [label, name] = row
    const figure = stats?.[name]
    // `includes` compares by reference. This works because spreading copies the arrays but not the
    // row tuples; rebuilding the tuples on the way would send appearances through `round`.
    const cut = _appearances.includes(row) ? Math.trunc : round
    // Only a figure that is undefined becomes a dash; 0 is a real result and stays 0.
    return MapDataModel.of({ label, value: figure === undefined ? '-' : cut(figure) })
  })
}

/** A basketball player's figures over a competition, a season or a career. */
export class BkbStatsModel extends Model {
  gamePlayed?: number
  startingNum?: number
  totalWin?: number
  totalDefeat?: number
  score?: number
  totalBoards?: number
  assists?: number
  steals?: number
  blocks?: number
  error?: number
  foul?: number
  oneShots?: number
  oneShotNum?: number
  oneShotsMiss?: number
  twoShots?: number
  /**
   * Not spelled like `oneShotNum`. The name is also the JSON key here, so renaming the field would
   * stop it from being filled.
   */
  twoShootNum?: number
  twoShotsMiss?: number
  threeShots?: number
  threeShootNum?: number
  threeShotsMiss?: number
  freeThrows?: number
  freeThrowsNum?: number
  freeThrowsMiss?: number
  doubleDouble?: number
  tripleDouble?: number
  scoreOver30?: number
  backboardOver20?: number

  /**
   * `real` keeps the fractions that averages need and leaves an absent figure undefined, which the
   * rows show as a dash.
   */
  static fields: Fields<BkbStatsModel> = {
    gamePlayed: real,
    startingNum: real,
    totalWin: real,
    totalDefeat: real,
    score: real,
    totalBoards: real,
    assists: real,
    steals: real,
    blocks: real,
    error: real,
    foul: real,
    oneShots: real,
    oneShotNum: real,
    oneShotsMiss: real,
    twoShots: real,
    twoShootNum: real,
    twoShotsMiss: real,
    threeShots: real,
    threeShootNum: real,
    threeShotsMiss: real,
    freeThrows: real,
    freeThrowsNum: real,
    freeThrowsMiss: real,
    doubleDouble: real,
    tripleDouble: real,
    scoreOver30: real,
    backboardOver20: real,
  }

  static checks: Checks = {
    shootNum: real,
    shots: real,
    attack: real,
    defensive: real,
    quickWins: real,
    fastBreak: real,
    slamDunk: real,
    totalFlat: real,
    oneScore: real,
  }

  /** The labelled totals. `rule` is 1 for three-a-side games, 2 for five-a-side, empty for all. */
  static fromIntListMapModel(stats?: BkbStatsModel, { rule }: { rule?: number } = {}): MapDataModel[] {
    // Cuts without rounding: 18.7 becomes 18.
    return _fromListMapModel(stats, rule, Math.trunc)
  }

  /** The labelled averages per game. */
  static fromDoubleListMapModel(stats?: BkbStatsModel, { rule }: { rule?: number } = {}): MapDataModel[] {
    // A whole average becomes text with one decimal, 18 giving "18.0", while 18.7 stays a number
    // as it is, so values can be of either type.
    return _fromListMapModel(stats, rule, (figure) => (Number.isInteger(figure) ? figure.toFixed(1) : figure))
  }
}
