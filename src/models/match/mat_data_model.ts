import { type Fields, int, looseText, Model, raw, records, text } from '@/platform/model'
import { MatInfoDataModel } from './mat_info_data_model'

/** One day of a match list. */
export class MatDataModel extends Model {
  headDate?: string
  headWeek?: string
  beforeDate?: string
  /** The day's midnight; lists page on from the last day's. */
  displayDate?: string
  afterDate?: string
  matchInfos?: MatInfoDataModel[]

  static fields: Fields<MatDataModel> = {
    headDate: text,
    headWeek: text,
    beforeDate: text,
    displayDate: text,
    afterDate: text,
    matchInfos: records(() => MatInfoDataModel),
  }
}

/** One day of the match calendar. */
export class MatCalModel extends Model {
  date?: string
  matchCount?: number

  static fields: Fields<MatCalModel> = {
    date: looseText,
    matchCount: int,
  }
}

/** A page of the user's own matches. */
export class MineMatchDataModel extends Model {
  /** Paging cursors, sent back as they came. */
  minTime?: unknown
  maxTime?: unknown
  list?: MatInfoDataModel[]

  static fields: Fields<MineMatchDataModel> = {
    minTime: raw,
    maxTime: raw,
    list: records(() => MatInfoDataModel),
  }
}
