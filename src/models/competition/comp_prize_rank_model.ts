/*
 * Describes the prizes of a competition as nested records: a prize carries its title, its id and
 * the teams placed in it. The static tables name the reader for each property, and the prize's
 * table builds the team rows.
 */
import { bool, cutInt, type Fields, looseText, Model, records } from '@/platform/model'

/** A team placed in a prize. */
export class CompPrizeRankDetailModel extends Model {
  rankName?: string
  rankLogo?: string
  rank?: number
  teamID?: number
  teamName?: string
  teamLogo?: string
  isFollow = false

  static fields: Fields<CompPrizeRankDetailModel> = {
    rankName: looseText,
    rankLogo: looseText,
    rank: cutInt,
    teamID: cutInt,
    teamName: looseText,
    teamLogo: looseText,
    isFollow: bool.or(false),
  }
}

export class CompPrizeRankModel extends Model {
  prizeTitle?: string
  prizeID?: string
  prizeRankDatas?: CompPrizeRankDetailModel[]

  static fields: Fields<CompPrizeRankModel> = {
    prizeTitle: looseText,
    prizeID: looseText,
    prizeRankDatas: records(() => CompPrizeRankDetailModel).omitEmpty(),
  }
}
