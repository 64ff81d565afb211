/*
 * Reads match tickets, grouped under a name, and offers for buying more, listed with the user's
 * balance. Each outer model builds its items through records, and none of the classes computes
 * anything: they only hold what was read.
 */
import { bool, type Checks, type Fields, int, local, Model, real, records, text } from '@/platform/model'

/** A ticket for a match. */
export class CouModelListModel extends Model {
  id?: string
  competitionID?: number
  matchID?: number
  sportType?: number
  productType?: number
  /**
   * status, matchStatus and payStatus come from separate keys; none is derived from another.
   */
  status?: number
  homeTeamID?: number
  awayTeamID?: number
  matchStatus?: number
  createdTime?: string
  usedUserID?: string
  homeTeamName?: string
  awayTeamName?: string
  matchName?: string
  date?: string
  qrCode?: string
  shareID?: string
  readyStart?: boolean
  payStatus?: number

  static fields: Fields<CouModelListModel> = {
    id: text,
    competitionID: real,
    matchID: real,
    sportType: real,
    productType: real,
    status: real,
    homeTeamID: real,
    awayTeamID: real,
    matchStatus: real,
    createdTime: text,
    usedUserID: text,
    homeTeamName: text,
    awayTeamName: text,
    matchName: text,
    date: text,
    qrCode: text,
    shareID: text,
    readyStart: bool,
    payStatus: int,
  }
}

export class CouModel extends Model {
  groupName?: string
  coupons?: CouModelListModel[]

  static fields: Fields<CouModel> = {
    groupName: text,
    coupons: records(() => CouModelListModel),
  }
}

/** An offer of so many tickets for a price. */
export class TicketRechargeItemModel extends Model {
  id?: string
  name?: string
  /**
   * How many tickets the offer gives: 10 here with a price of 6 means ten tickets for 6 yuan.
   */
  ticket?: number
  /** Yuan. */
  price?: number
  isSelected = false

  static fields: Fields<TicketRechargeItemModel> = {
    id: text,
    name: text,
    ticket: real,
    price: real,
    isSelected: local,
  }

  /**
   * Both values are checked on reading, but there is no field for them, so they are not kept.
   */
  static checks: Checks = { giveType: int, giveValue: real }
}

export class TicketRechargeListModel extends Model {
  /** The balance. */
  userTicket?: number
  list?: TicketRechargeItemModel[]

  static fields: Fields<TicketRechargeListModel> = {
    userTicket: real,
    list: records(() => TicketRechargeItemModel),
  }
}
