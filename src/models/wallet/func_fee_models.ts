/*
 * Reads which paid features a viewer holds for a match and tells whether one has run out, by
 * comparing its expiry time with serverNow.
 */
import { serverNow } from '@/platform/clock'
import { type Fields, looseInt, looseText, Model, raw, records } from '@/platform/model'
import { TimeTool } from '@/utils/text/time_tool'

export class FuncFeeExpireInfoModel extends Model {
  productType?: number
  expireTime?: string

  static fields: Fields<FuncFeeExpireInfoModel> = {
    productType: looseInt,
    expireTime: looseText,
  }

  /** Also true without a readable expiry time. */
  get isExpire(): boolean {
    // The comparison is strict, so a time equal to now has not expired yet. '2020-01-01 00:00:00'
    // gives true, and so do 'forever' and a missing time.
    return TimeTool.dateToMillisecondsSinceEpoch(this.expireTime) < serverNow()
  }
}

/** The viewer's paid features for a match. */
export class FuncFeeOrderAndExpireInfoModel extends Model {
  order?: unknown
  expireInfo?: FuncFeeExpireInfoModel[]
  compVipInfo?: unknown

  static fields: Fields<FuncFeeOrderAndExpireInfoModel> = {
    order: raw,
    expireInfo: records(() => FuncFeeExpireInfoModel),
    compVipInfo: raw,
  }
}
