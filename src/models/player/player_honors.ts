/*
 * Holds a player's placings in competitions, and for football also the totals shown with them.
 * `FtbPlayerHonorModel` nests the same placing record that basketball uses.
 */
import { type Checks, type Fields, looseInt, Model, records, text } from '@/platform/model'

/** A placing in a competition, in football too. */
export class BkbPlayerHonorModel extends Model {
  rank?: number
  competitionName?: string
  startDate?: string

  static fields: Fields<BkbPlayerHonorModel> = {
    rank: looseInt,
    competitionName: text,
    startDate: text,
  }

  /**
   * A malformed `stats` makes the read fail, though its value isn't kept.
   */
  static checks: Checks = { stats: looseInt }
}

export class FtbPlayerHonorModel extends Model {
  honors?: BkbPlayerHonorModel[]
  attendance?: number
  assists?: number
  goal?: number

  static fields: Fields<FtbPlayerHonorModel> = {
    honors: records(() => BkbPlayerHonorModel),
    attendance: looseInt,
    assists: looseInt,
    goal: looseInt,
  }
}
