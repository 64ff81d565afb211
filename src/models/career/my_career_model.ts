/*
 * Models the career summary as a tree: the top record holds named totals, video counts, match
 * lists and figures for the staff roles, and each recent match brings its own figures. Most
 * figures share `RefereeStatistics`, which also supplies their display text.
 */
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { custom, type Fields, list, looseText, Model, real, record, records, text } from '@/platform/model'
import { RefereeStatistics } from './referee_statistics'

export class MyData extends Model {
  name?: string
  value?: number

  static fields: Fields<MyData> = {
    name: text,
    value: real,
  }
}

export class VideosStatistics extends Model {
  excitingShots?: number
  myPlayback?: number

  static fields: Fields<VideosStatistics> = {
    excitingShots: real,
    myPlayback: real,
  }
}

/** The user's figures in one match. */
export class MyCareerDataRecentMatchModel extends Model {
  match?: MatInfoDataModel
  cover?: string
  /** The headline figure. */
  scoreStatistics?: RefereeStatistics
  /** A yes-or-no figure; 1 is yes. */
  slineStatistics?: RefereeStatistics
  /**
   * Falls back to an empty list, as does the next one, so a reader can loop over both without a
   * check. The fallback is a function, so records need not share one array.
   */
  btbStatisticsc: RefereeStatistics[] = []
  fbbStatistics: RefereeStatistics[] = []

  static fields: Fields<MyCareerDataRecentMatchModel> = {
    match: record(() => MatInfoDataModel),
    cover: text,
    scoreStatistics: record(() => RefereeStatistics),
    slineStatistics: record(() => RefereeStatistics),
    btbStatisticsc: records(() => RefereeStatistics).or(() => []),
    fbbStatistics: records(() => RefereeStatistics).or(() => []),
  }

  /**
   * Handed to `custom` below as a bare function, so it names its class instead of using `this`,
   * which would be lost on the way.
   */
  static fromeJson(source: unknown): MyCareerDataRecentMatchModel {
    return MyCareerDataRecentMatchModel.fromJson(source)
  }
}

/** The summary of the user's career in one sport. */
export class MyCareerModel extends Model {
  myData?: MyData[]
  videosStatistics?: VideosStatistics
  /**
   * The one list here that is read through `fromeJson` and has no `omitEmpty`.
   */
  recentMatch?: MyCareerDataRecentMatchModel[]
  matchList?: MatInfoDataModel[]
  refereeStatistics?: RefereeStatistics[]
  coachStatistics?: RefereeStatistics[]
  /**
   * Text even when the server sends a number: 35 becomes "35". Stays undefined when not sent.
   */
  coachID?: string
  refereeID?: string

  static fields: Fields<MyCareerModel> = {
    myData: records(() => MyData).omitEmpty(),
    videosStatistics: record(() => VideosStatistics).omitEmpty(),
    recentMatch: list(custom(MyCareerDataRecentMatchModel.fromeJson)),
    matchList: records(() => MatInfoDataModel).omitEmpty(),
    refereeStatistics: records(() => RefereeStatistics).omitEmpty(),
    coachStatistics: records(() => RefereeStatistics).omitEmpty(),
    coachID: looseText,
    refereeID: looseText,
  }
}
