/*
 * Models the pages of a competition list. A MatComp page holds CompData entries, and each entry
 * joins a Comp with one SeasonDataModel. Every class has a `fields` table that names the reader
 * for each property, so a property and its entry have to be changed together. The nested classes
 * are handed over as functions, which look the class up when called.
 */
import {
  bool,
  type Fields,
  int,
  looseText,
  Model,
  raw,
  real,
  record,
  records,
  text,
  trueOrOne,
} from '@/platform/model'

export class Comp extends Model {
  sportType?: number
  competitionID?: number
  seasonID?: number
  seasonName?: string
  name?: string
  competitionName?: string
  shortName?: string
  cityID?: number

  static fields: Fields<Comp> = {
    sportType: int,
    competitionID: int,
    seasonID: int,
    seasonName: text,
    name: text,
    competitionName: text,
    shortName: text,
    cityID: int,
  }
}

/**
 * Dates stay strings here, so parse them before comparing or sorting.
 */
export class SeasonDataModel extends Model {
  seasonName?: string
  competitionType?: number
  startDate?: string
  endDate?: string
  competitionLogo?: string
  competitionPublicityPic?: string
  /** 1 editing, 2 registration open, 3 in progress, 4 ended; anything else not started. */
  state?: number
  /** Players per side. */
  competitionRules?: number
  competitionNature?: number
  registrationBegin?: string
  registrationDeadline?: string
  organizer?: string
  contractor?: string
  cosponsor?: string
  area?: string
  stadium?: string
  halfTime?: string
  scoreRule?: string
  shooterRule?: string
  isFavorite?: boolean
  leastPlayerNum?: number
  mostPlayerNum?: number
  participatingTeamCount?: number

  static fields: Fields<SeasonDataModel> = {
    seasonName: text,
    competitionType: int,
    startDate: looseText,
    endDate: looseText,
    competitionLogo: text,
    competitionPublicityPic: text,
    state: int,
    competitionRules: int,
    competitionNature: int,
    registrationBegin: looseText,
    registrationDeadline: looseText,
    organizer: text,
    contractor: text,
    cosponsor: text,
    area: text,
    stadium: text,
    halfTime: text,
    scoreRule: text,
    shooterRule: text,
    isFavorite: trueOrOne,
    leastPlayerNum: real,
    mostPlayerNum: real,
    participatingTeamCount: real,
  }
}

/** A competition with one of its seasons. */
export class CompData extends Model {
  /**
   * This and `season` are each optional, so use `?.` on both. A season name can come from either
   * one, and nothing here reconciles the two.
   */
  competition?: Comp
  season?: SeasonDataModel
  cityName?: string
  /** With the organisation that lists it: 0 none, 1 cooperating, 2 awaiting its confirmation. */
  cooperationStatus?: number
  /**
   * A new instance starts as false, but the type also allows undefined, so test for truthiness
   * rather than for `=== false`.
   */
  isSelected?: boolean = false

  static fields: Fields<CompData> = {
    competition: record(() => Comp),
    season: record(() => SeasonDataModel),
    cityName: text,
    cooperationStatus: int.or(0),
    isSelected: bool,
  }
}

/** A page of competitions. */
export class MatComp extends Model {
  /** Paging cursors, sent back as they came. */
  minTime?: unknown
  maxTime?: unknown
  /**
   * May be undefined as well as empty, so a check on `length` alone isn't enough.
   */
  list?: CompData[]

  static fields: Fields<MatComp> = {
    minTime: raw,
    maxTime: raw,
    list: records(() => CompData),
  }
}
