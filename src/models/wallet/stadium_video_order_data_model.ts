import { bool, type Fields, int, Model, real, text } from '@/platform/model'

/** A bought clip of a court camera. */
export class StadiumVideoOrderDataModel extends Model {
  orderID?: string
  title?: string
  stadiumID?: number
  fieldName?: string
  deviceId?: string
  channelId?: string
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
    deviceId: text,
    channelId: text,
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
}
