import { count, type Fields, Model } from '@/platform/model'

/** The counters that every kind of basketball statistics row names alike. */
export abstract class BkbCounters extends Model {
  score?: number
  attackBoard?: number
  defensiveBoard?: number
  totalBoards?: number
  assists?: number
  steals?: number
  blocks?: number
  /** Turnovers. */
  error?: number
  /** In the whole match. */
  fouls?: number

  static fields: Fields<BkbCounters> = {
    score: count,
    attackBoard: count,
    defensiveBoard: count,
    totalBoards: count,
    assists: count,
    steals: count,
    blocks: count,
    error: count,
    fouls: count,
  }
}

/** The counters of a box-score row. */
export abstract class BkbRowCounters extends BkbCounters {
  /** Attempts; the fields ending in `Num` count those made. */
  shots?: number
  threeShots?: number
  freeThrows?: number
  fourShots?: number
  threeDunk?: number
  shootNum?: number
  threeShotNum?: number
  freeThrowNum?: number
  fourShotNum?: number
  threeDunkNum?: number
  /** In the current quarter. */
  foul?: number

  static fields: Fields<BkbRowCounters> = {
    ...BkbCounters.fields,
    shots: count,
    threeShots: count,
    freeThrows: count,
    fourShots: count,
    threeDunk: count,
    shootNum: count,
    threeShotNum: count,
    freeThrowNum: count,
    fourShotNum: count,
    threeDunkNum: count,
    foul: count,
  }
}

/** The counters of a side's entry in a team-statistics list. */
export abstract class BkbSideCounters extends BkbCounters {
  /** Made; the fields ending in `All` count the attempts. */
  shots?: number
  threeShots?: number
  freeThrows?: number
  shotsAll?: number
  threeShotsAll?: number
  freeThrowsAll?: number

  static fields: Fields<BkbSideCounters> = {
    ...BkbCounters.fields,
    shots: count,
    threeShots: count,
    freeThrows: count,
    shotsAll: count,
    threeShotsAll: count,
    freeThrowsAll: count,
  }
}
