import {
  bool,
  type Fields,
  int,
  looseInt,
  looseText,
  Model,
  raw,
  real,
  records,
  text,
} from '@/platform/model'
import { levelLabel } from '../account/user_data_model'

/** How many matches of one sport an author has streamed. */
export class CountListBean extends Model {
  name?: string
  sportType?: number
  count?: number

  static fields: Fields<CountListBean> = {
    name: text,
    sportType: int,
    count: int,
  }
}

/** A stream of a match or live room, and who streams it. */
export class LiSourceModel extends Model {
  sourceName?: string
  /** Also the id of the source's live room. */
  sourceID?: string
  sourceUrl?: string
  sourceType?: unknown
  /** 1: the app's player can play the address. Otherwise it is a web page. */
  isWeb?: number
  isPlugin?: unknown
  ratioList?: unknown
  tag?: string
  authorUserID?: string
  authorPhoto?: string
  authorName?: string
  /** The family of definitions, such as "hd" or "sdp". */
  templete?: string
  isOnLine?: boolean
  gradeAvg?: number
  rateCount?: number
  coverPhoto?: string
  countList?: CountListBean[]
  /** Whether every viewer may shift time, where the source offers it. */
  allowTimeShift?: boolean
  timeShifting?: boolean
  /** Set on a stream for members. */
  vipID?: string
  lvColor?: string
  openTime?: string
  lvLabel?: string

  static fields: Fields<LiSourceModel> = {
    sourceName: text,
    sourceID: text.key('sourceId'),
    sourceUrl: text,
    sourceType: raw,
    isWeb: int,
    isPlugin: raw,
    ratioList: raw,
    tag: text,
    authorUserID: text,
    authorPhoto: text,
    authorName: text,
    templete: text,
    isOnLine: bool,
    gradeAvg: real,
    rateCount: int,
    coverPhoto: text,
    countList: records(() => CountListBean),
    allowTimeShift: bool,
    timeShifting: bool,
    vipID: text.key('vipId'),
    lvColor: text,
    openTime: text,
    lvLabel: levelLabel,
  }
}

/** The user's rating of a stream source. */
export class LiveAuthorRatesModel extends Model {
  sourceName?: string
  sourceID?: string
  sourceUrl?: string
  coverPhoto?: string
  authorPhoto?: string
  authorName?: string
  grade?: number

  static fields: Fields<LiveAuthorRatesModel> = {
    sourceName: looseText,
    sourceID: looseText.key('sourceId'),
    sourceUrl: looseText,
    coverPhoto: looseText,
    authorPhoto: looseText,
    authorName: looseText,
    grade: looseInt,
  }
}
