/*
 * Holds a competition's summary: its name, logo and dates, a list of named values and one record
 * of match results. The main record builds both nested kinds through its field table.
 */
import { type Fields, int, looseText, Model, real, record, records } from '@/platform/model'

export class CompStatsItem extends Model {
  name?: string
  value?: number

  static fields: Fields<CompStatsItem> = {
    name: looseText,
    value: real,
  }
}

/** How many matches ended in a home win, a draw and an away win. */
export class CompetitionMatchData extends Model {
  /**
   * The counts start at 0 and their readers fall back to 0, so the three can be summed without
   * checking for undefined.
   */
  homeWin = 0
  flat = 0
  awayWin = 0

  static fields: Fields<CompetitionMatchData> = {
    homeWin: real.or(0),
    flat: real.or(0),
    awayWin: real.or(0),
  }
}

export class CompStatsModel extends Model {
  competitionID?: number
  competitionName?: string
  competitionLogo?: string
  startDate?: string
  endDate?: string
  statsItem?: CompStatsItem[]
  matchData?: CompetitionMatchData

  static fields: Fields<CompStatsModel> = {
    competitionID: int,
    competitionName: looseText,
    competitionLogo: looseText,
    startDate: looseText,
    endDate: looseText,
    statsItem: records(() => CompStatsItem).readOnly(),
    matchData: record(() => CompetitionMatchData).readOnly(),
  }
}
