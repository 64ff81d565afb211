import { type Checks, type Fields, int, local, Model, text } from '@/platform/model'

/** A TV found for casting. */
export class CastDeviceInfoModel extends Model {
  name?: string
  types?: string
  ip?: string
  /** The address cast to it. */
  videoUrl?: string
  /** The casting tool's handle of the device. */
  device?: unknown

  static fields: Fields<CastDeviceInfoModel> = {
    name: text,
    types: text,
    ip: text,
    videoUrl: text,
    device: local,
  }
}

/** What the host reports while casting. */
export class CastEventModel extends Model {
  eventName?: string
  eventType?: number
  /** A `CastDeviceInfoModel` as JSON text. */
  deviceInfo?: string
  playCallback?: string
  what?: number
  extra?: number

  static fields: Fields<CastEventModel> = {
    eventName: text,
    eventType: int,
    deviceInfo: text,
    playCallback: text,
    what: int,
    extra: int,
  }

  static checks: Checks = { resultCode: int }
}
