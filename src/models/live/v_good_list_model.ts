/*
 * Reads one item on sale from JSON, with every field optional and no fallback given, so a caller
 * must be ready for gaps.
 */
import { bool, type Fields, Model, real, text } from '@/platform/model'

/** Goods on sale beside a stream. */
export class VGoodListModel extends Model {
  id?: string
  /** A page of the mini program `appID`. */
  url?: string
  appID?: string
  goodsID?: string
  productInstanceID?: string
  relatedTypeID?: string
  goodsTitle?: string
  goodsPhoto?: string
  addTime?: string
  updateTime?: string
  /**
   * Read with `real`, as are `relatedType` and `sort`, so a fraction would be kept, not cut.
   */
  sportType?: number
  relatedType?: number
  /** Yuan. */
  goodsPrice?: number
  sort?: number
  sellStatus?: boolean
  onlineStatus?: boolean

  static fields: Fields<VGoodListModel> = {
    id: text,
    url: text,
    appID: text,
    goodsID: text,
    productInstanceID: text,
    relatedTypeID: text,
    goodsTitle: text,
    goodsPhoto: text,
    addTime: text,
    updateTime: text,
    sportType: real,
    relatedType: real,
    goodsPrice: real,
    sort: real,
    sellStatus: bool,
    onlineStatus: bool,
  }
}
