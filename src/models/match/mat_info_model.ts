/*
 * Holds a section of the information tab, which can carry the match's own particulars in `info` or
 * a ranking in `scoreRankList`. Both are optional, and nothing here ties either one to a value of
 * `sectionType`.
 */
import { CompetitionScoreRankData } from '@/models/competition/score_rank'
import { cutInt, type Fields, int, looseInt, looseText, Model, record, records } from '@/platform/model'

export class MatchInfo extends Model {
  date?: string
  place?: string
  /** Players per side. */
  rules?: number
  homeClothes?: string
  awayClothes?: string
  homeFormation?: string
  awayFormation?: string
  /**
   * Text, unlike the two player limits below. Convert it before comparing: as strings, '10' sorts
   * before '9'.
   */
  applyCount?: string
  applyEndDate?: string
  remark?: string
  /** A `BkbMatchType`. */
  matchMode?: number
  mostPlayerNum?: number
  leastPlayerNum?: number

  static fields: Fields<MatchInfo> = {
    date: looseText,
    place: looseText,
    rules: looseInt,
    homeClothes: looseText,
    awayClothes: looseText,
    homeFormation: looseText,
    awayFormation: looseText,
    applyCount: looseText,
    applyEndDate: looseText,
    remark: looseText,
    matchMode: int,
    mostPlayerNum: looseInt,
    leastPlayerNum: looseInt,
  }
}

/** A section of a match's information tab. */
export class MatInfoModel extends Model {
  sectionName?: string
  sectionType?: number
  info?: MatchInfo
  scoreRankList?: CompetitionScoreRankData[]

  static fields: Fields<MatInfoModel> = {
    sectionName: looseText,
    sectionType: cutInt,
    info: record(() => MatchInfo).omitEmpty(),
    scoreRankList: records(() => CompetitionScoreRankData).readOnly(),
  }
}
