import { custom, cutInt, type Fields, looseText, Model, real } from '@/platform/model'

/** An order for a match or a competition package. */
export class UserMatOrderModel extends Model {
  orderID?: string
  price?: number
  orderStatus?: number
  createdTime?: string
  paymentTime?: string
  homeName?: string
  awayName?: string
  competitionID?: number
  competitionName?: string
  priceType?: number
  orderStatusText?: string
  date?: string
  sportType?: number
  matchID?: number
  /** 1 a live broadcast, anything else highlights or replays. */
  productType?: number
  /** A ticket for a whole competition. */
  isTaoPiao?: boolean

  static fields: Fields<UserMatOrderModel> = {
    orderID: looseText,
    price: real,
    orderStatus: cutInt,
    createdTime: looseText,
    paymentTime: looseText,
    homeName: looseText,
    awayName: looseText,
    competitionID: cutInt,
    competitionName: looseText,
    priceType: cutInt,
    orderStatusText: looseText,
    date: looseText,
    sportType: cutInt,
    matchID: cutInt,
    productType: cutInt,
    isTaoPiao: custom((_, json) => (cutInt.read(json.matchID, json) ?? 0) <= 0),
  }
}
