/*
 * Holds an organisation's home page figures as a tree of records. `StatsDataModel` is the root:
 * reading it builds the records for followers, competitions by state, visits by day and partners
 * by kind, each through the `fields` of its own class. The sections are optional, so a page has to
 * allow for one that is absent.
 */
import { type Fields, int, Model, real, record, records, text } from '@/platform/model'

export class DayStaticModel extends Model {
  day?: number
  count?: number

  static fields: Fields<DayStaticModel> = {
    day: int,
    count: int,
  }
}

/**
 * Inherits `fields` from `DayStaticModel`, so a field added there is read here as well.
 */
export class CompetitionDayVisit extends DayStaticModel {}

/** An organisation's followers. */
export class FansDataModel extends Model {
  fansCount?: number
  /** Today comes first. */
  dayFans?: DayStaticModel[]

  static fields: Fields<FansDataModel> = {
    fansCount: int,
    dayFans: records(() => DayStaticModel),
  }
}

export class CompetitionStateStatic extends Model {
  competitionState?: number
  count?: number
  stateName?: string

  static fields: Fields<CompetitionStateStatic> = {
    competitionState: int,
    count: int,
    stateName: text,
  }
}

export class CompetitionStatData extends Model {
  addedToday?: number
  competitionCount?: number
  competitionStatesData?: CompetitionStateStatic[]

  static fields: Fields<CompetitionStatData> = {
    addedToday: int,
    competitionCount: int,
    competitionStatesData: records(() => CompetitionStateStatic),
  }
}

export class CompetitionVisitModel extends Model {
  today?: number
  lastWeek?: number
  competitionDayVisit?: CompetitionDayVisit[]

  /**
   * The daily visits are declared with two key names, `competitionDayVisit` and `data`, so
   * renaming the property alone doesn't change the JSON.
   */
  static fields: Fields<CompetitionVisitModel> = {
    today: int,
    lastWeek: int,
    competitionDayVisit: records(() => CompetitionDayVisit).key('competitionDayVisit', 'data'),
  }
}

/**
 * One comparison with an earlier period: a `value` of 12.5 with `type` 1 is a change of 12.5 per
 * cent against the previous week. `value` is a `real` because a percentage can have a fraction,
 * unlike the counts around it.
 */
export class StatisticData extends Model {
  /** The change in per cent. */
  value?: number
  /** Against the previous 0 day, 1 week, 2 month. */
  type?: number

  static fields: Fields<StatisticData> = {
    value: real,
    type: int,
  }
}

/** An organisation's partners of one kind. */
export class StatisticModel extends Model {
  organizationType?: number
  count?: number
  data?: StatisticData[]

  static fields: Fields<StatisticModel> = {
    organizationType: int,
    count: int,
    data: records(() => StatisticData),
  }
}

/** The statistics on the home page of organisation management. */
export class StatsDataModel extends Model {
  fansData?: FansDataModel
  competitionData?: CompetitionStatData
  competitionVisitData?: CompetitionVisitModel
  data?: StatisticModel[]

  static fields: Fields<StatsDataModel> = {
    fansData: record(() => FansDataModel),
    competitionData: record(() => CompetitionStatData),
    competitionVisitData: record(() => CompetitionVisitModel),
    data: records(() => StatisticModel),
  }
}
