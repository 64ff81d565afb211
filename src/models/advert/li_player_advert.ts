import { tryParseInteger } from '@/platform/loose'
import {
  bool,
  count,
  type Fields,
  flag,
  isJson,
  type Json,
  looseInt,
  looseReal,
  looseText,
  Model,
  map,
  record,
} from '@/platform/model'

export class AdvertisingContentModel extends Model {
  /** Seconds. */
  TotalTime = 0
  /** Seconds before the advert may be closed. */
  MustSeeTime = 0
  OpenShake = false
  /** Shown without the advert label. */
  NoAd = false

  static fields: Fields<AdvertisingContentModel> = {
    TotalTime: count,
    MustSeeTime: count,
    OpenShake: flag,
    NoAd: flag,
  }
}

/** How long a player advert runs and must be watched, in seconds. */
export class LoadAdvertModel extends Model {
  totalTime?: number
  mustSeeTime?: number

  static fields: Fields<LoadAdvertModel> = {
    totalTime: looseInt,
    mustSeeTime: looseInt,
  }
}

const FIRST_SIDE_PLACE = 14

export class LiPlayerAdvert extends Model {
  id?: string
  advertisingName?: string
  /** The picture, or the video of a video advert. */
  imgURL?: string
  /** 1 a picture, 2 a video. */
  urlResourceType?: number
  width?: number
  height?: number
  jumpLink?: string
  /** Empty, like `competitionID`, when the advert is not bound. */
  matchID?: number
  sportType?: number
  competitionID?: number
  /** A JSON object as text; see `getContentMap`. */
  advertisingContent?: string
  /** The place where the advert shows. */
  advertisingType?: number
  loadAdvertising?: LoadAdvertModel
  showWeight?: number
  /** Showings counted by the server. */
  showNumber = 0
  showNumberScale?: number
  /** Showings on this device since the server's count was taken over. */
  showNumberLocal?: number
  /** Microseconds since the epoch. */
  modifyTime?: number
  startTime?: string
  endTime?: string
  /** The parameters of the request that delivered the advert. */
  parameterMap?: Json
  isSys?: boolean
  /** Milliseconds, like `adPlayTimeTotal`. */
  adPlayTimeStart = 0
  adPlayTimeTotal = 0

  static fields: Fields<LiPlayerAdvert> = {
    id: looseText,
    advertisingName: looseText,
    imgURL: looseText,
    urlResourceType: looseInt,
    width: looseReal,
    height: looseReal,
    jumpLink: looseText,
    matchID: looseInt,
    sportType: looseInt,
    competitionID: looseInt,
    advertisingContent: looseText,
    advertisingType: looseInt,
    loadAdvertising: record(() => LoadAdvertModel),
    showWeight: looseInt,
    showNumber: count,
    showNumberScale: looseReal,
    showNumberLocal: looseInt,
    modifyTime: looseInt,
    startTime: looseText,
    endTime: looseText,
    parameterMap: map,
    isSys: bool,
    adPlayTimeStart: count,
    adPlayTimeTotal: count,
  }

  /** Empty when the content is missing or no JSON object. */
  getContentMap(): Json {
    try {
      const content: unknown = JSON.parse(this.advertisingContent ?? '{}')
      return isJson(content) ? content : {}
    } catch {
      return {}
    }
  }

  get adContentModel(): AdvertisingContentModel {
    return AdvertisingContentModel.fromJson(this.getContentMap())
  }

  /** Seconds before a side advert first shows. */
  getFirstTime(): number {
    return (
      tryParseInteger(this.getContentMap().firstTime) ?? (this.advertisingType === FIRST_SIDE_PLACE ? 15 : 25)
    )
  }

  /** Seconds between the showings of a side advert. */
  getIntervalTime(): number {
    return (
      tryParseInteger(this.getContentMap().intervalTime) ??
      (this.advertisingType === FIRST_SIDE_PLACE ? 300 : 360)
    )
  }
}
