/*
 * Reads an order for a camera clip and answers whether it is paid, expired or owned. Two states
 * are kept apart: status decides about payment, videoStatus about the clip being ready, and
 * isOwned combines both with the expiry time. clipTitle builds a name from the stadium, the start
 * time as given and the end's time of day.
 */
import { serverNow } from '@/platform/clock'
import { bool, type Fields, int, Model, real, text } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'

/**
 * A videoStatus below this counts as still in the making; one above it is not owned.
 */
const DONE = 3

/** What a clip is ordered as. */
export const clipTitle = (stadiumName: string, startTime: string, endTime: string) =>
  `${stadiumName}${startTime}-${TimeTool.formatDate(endTime, 'HH:mm:ss')}`

/** A bought clip of a court camera. */
export class StadiumVideoOrderDataModel extends Model {
  orderID?: string
  title?: string
  stadiumID?: number
  fieldName?: string
  deviceID?: string
  channelID?: string
  startTime?: string
  endTime?: string
  ticket?: number
  coverUrl?: string
  playUrl?: string
  videoID?: string
  videoSize?: number
  videoTime?: number
  width?: string
  height?: string
  status?: number
  expireTime?: string
  createdTime?: string
  videoStatus?: number
  stadiumName?: string
  orderNum?: string
  isAlreadyDownLoad = false
  videoDownloadStatus?: number
  videoDownloadProgress?: number

  static fields: Fields<StadiumVideoOrderDataModel> = {
    orderID: text,
    title: text,
    stadiumID: real,
    fieldName: text,
    deviceID: text.key('deviceId'),
    channelID: text.key('channelId'),
    startTime: text,
    endTime: text,
    ticket: real,
    coverUrl: text,
    playUrl: text,
    videoID: text,
    videoSize: real,
    videoTime: real,
    width: text,
    height: text,
    status: real,
    expireTime: text,
    createdTime: text,
    videoStatus: real,
    stadiumName: text,
    orderNum: text,
    isAlreadyDownLoad: bool.or(false),
    videoDownloadStatus: int,
    videoDownloadProgress: int,
  }

  get isPaid(): boolean {
    return this.status === 1 || this.status === 3
  }

  /** A clip that is ready is kept for some days. */
  get isExpired(): boolean {
    // A time that yields no date becomes 0 and so counts as expired; so does a time equal to now.
    return (TimeTool.tryParse(this.expireTime)?.getTime() ?? 0) <= serverNow()
  }

  /** The user has the clip, or will have it once it is ready. */
  get isOwned(): boolean {
    // Without a videoStatus the clip counts as not ready yet.
    const { videoStatus = 0 } = this
    // The expiry time matters only at DONE: a paid clip with videoStatus 2 is owned even if no
    // time is set, 3 needs a time still ahead, and 4 is not owned.
    return this.isPaid && (videoStatus < DONE || (videoStatus === DONE && !this.isExpired))
  }
}
