import { bool, count, type Fields, flag, int, Model, records, text } from '@/platform/model'

/** Access to a match or a whole competition, bought with tickets. */
export class TicketProductModel extends Model {
  productID?: string
  /** 1 the live stream, 2 highlights and replays. */
  productType?: number
  matchID?: number
  competitionID?: number
  /** In tickets. */
  price = 0
  /** Seconds of free preview. */
  freeForWatchTime?: number
  discountInfo?: string
  isFreeForWatch?: boolean
  /** The user holds a voucher that pays for it. */
  hasFreeDiscount = false
  sportType?: number

  static fields: Fields<TicketProductModel> = {
    productID: text,
    productType: int,
    matchID: int,
    competitionID: int,
    price: count,
    freeForWatchTime: int,
    discountInfo: text,
    isFreeForWatch: bool,
    hasFreeDiscount: flag,
    sportType: int,
  }
}

const _products = records(() => TicketProductModel).or(() => [])

/** What can be bought for one match. */
export class PayTicketModel extends Model {
  matchProducts: TicketProductModel[] = []
  /** The packages of its competition. */
  compProducts: TicketProductModel[] = []

  static fields: Fields<PayTicketModel> = {
    matchProducts: _products,
    compProducts: _products,
  }

  /** The match's stream, or its replays and highlights. */
  matchProduct(isLive: boolean): TicketProductModel | undefined {
    return this.matchProducts.find(({ productType }) => productType === (isLive ? 1 : 2))
  }
}
