import {
  type Checks,
  cutInt,
  type Fields,
  int,
  looseText,
  Model,
  records,
  text,
  trueOrOne,
} from '@/platform/model'

export class CompetitionPeriodModel extends Model {
  periodID?: number
  name?: string
  /** A `CompModeType`. */
  mode?: number

  static fields: Fields<CompetitionPeriodModel> = {
    periodID: int,
    name: text,
    mode: int,
  }
}

/** A competition's settings and what its information tab shows. */
export class CompInfoModel extends Model {
  competitionID?: number
  seasonID?: number
  competitionName?: string
  shortName?: string
  area?: string
  cityID?: string
  stadium?: string
  startDate?: string
  endDate?: string
  registrationBegin?: string
  registrationDeadline?: string
  organizer?: string
  contractor?: string
  cosponsor?: string
  competitionType?: number
  /** Players per side. */
  competitionRules?: number
  /** Football: the minutes of a half. Basketball: the seconds of a quarter. */
  halfTime?: number
  scoreRule?: string
  shooterRule?: string
  contactName?: string
  contactTel?: string
  /** HTML. */
  charter?: string
  isFavorite?: boolean
  periods?: CompetitionPeriodModel[]
  /** Basketball: 0 standard, 1 three-a-side, 2 mini. */
  matchMode?: number
  /** Basketball: 2 orders the table by points scored. */
  rankingRule?: number
  competitionPublicityPic?: string
  rankingPointWinsScore?: number
  rankingPointLosesScorea?: number
  vipID?: string

  static fields: Fields<CompInfoModel> = {
    competitionID: cutInt,
    seasonID: cutInt,
    competitionName: looseText,
    shortName: looseText,
    area: looseText,
    cityID: looseText.key('cityId'),
    stadium: looseText,
    startDate: looseText,
    endDate: looseText,
    registrationBegin: looseText,
    registrationDeadline: looseText,
    organizer: looseText,
    contractor: looseText,
    cosponsor: looseText,
    competitionType: cutInt,
    competitionRules: cutInt,
    halfTime: cutInt,
    scoreRule: looseText,
    shooterRule: looseText,
    contactName: looseText,
    contactTel: looseText,
    charter: looseText,
    isFavorite: trueOrOne,
    periods: records(() => CompetitionPeriodModel),
    matchMode: int,
    rankingRule: int,
    competitionPublicityPic: text,
    rankingPointWinsScore: int,
    rankingPointLosesScorea: int,
    vipID: text.key('vipId'),
  }

  /** Whether a shoot-out after a draw earns points. */
  get hasRankingPoints(): boolean {
    return Math.max(this.rankingPointWinsScore ?? 0, this.rankingPointLosesScorea ?? 0) >= 1
  }
}

/** An additional row of the information tab. */
export class CompeSponsor extends Model {
  id?: string
  title?: string
  h5Content?: string

  static fields: Fields<CompeSponsor> = {
    id: text,
    title: text,
    h5Content: text,
  }

  static checks: Checks = { content: text, posID: int }
}
