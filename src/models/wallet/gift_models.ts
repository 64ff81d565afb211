/*
 * Describes gifts on offer and gifts already sent or received. GiftDataModel reads an offer.
 * GiftListDataModel reads a page of gift records together with its cursor, and
 * GiftListGroupItemModel, which has no readers of its own, holds such records under a title once
 * they are grouped by month.
 */
import {
  type Fields,
  int,
  looseInt,
  looseReal,
  looseText,
  Model,
  records,
  Struct,
  text,
} from '@/platform/model'

/** A gift that can be sent in a chat room. */
export class GiftDataModel extends Model {
  /**
   * looseText accepts a number too, so an id sent as 5 is held as '5'.
   */
  id?: string
  giftName?: string
  /** The price. */
  ticket?: number
  giftPhoto?: string
  limit?: number
  residual?: number

  static fields: Fields<GiftDataModel> = {
    id: looseText,
    giftName: looseText,
    ticket: looseReal,
    giftPhoto: looseText,
    limit: looseInt,
    residual: looseInt,
  }
}

/** A gift that was sent or received. */
export class GiftListItemModel extends Model {
  orderID?: string
  giftID?: string
  giftNumber?: number
  ticket?: number
  /** 1 a team, 2 a player, 3 a streamer. */
  giftTargetType?: number
  /**
   * The team, player and author fields are all optional and nothing here ties them to
   * giftTargetType, so look at that type before using one of them.
   */
  teamID?: number
  teamName?: string
  playerID?: number
  playerName?: string
  playerShirtNo?: string
  authorUserID?: string
  authorName?: string
  authorPhoto?: string
  fromUserID?: string
  fromUserNickName?: string
  fromUserPhoto?: string
  matchID?: number
  sportType?: number
  status?: number
  paymentID?: string
  createdUserID?: string
  createdTime?: string
  orderFinishTime?: string

  static fields: Fields<GiftListItemModel> = {
    orderID: text,
    giftID: text,
    giftNumber: int,
    ticket: int,
    giftTargetType: int,
    teamID: int,
    teamName: text,
    playerID: int,
    playerName: text,
    playerShirtNo: text,
    authorUserID: text,
    authorName: text,
    authorPhoto: text,
    fromUserID: text,
    fromUserNickName: text,
    fromUserPhoto: text,
    matchID: int,
    sportType: int,
    status: int,
    paymentID: text,
    createdUserID: text,
    createdTime: text,
    orderFinishTime: text,
  }
}

export class GiftListDataModel extends Model {
  /** The paging cursor. */
  refreshTime?: string
  list?: GiftListItemModel[]

  static fields: Fields<GiftListDataModel> = {
    refreshTime: text,
    list: records(() => GiftListItemModel),
  }
}

/** The gifts of one month. */
export class GiftListGroupItemModel extends Struct {
  title = ''
  /**
   * Each new group gets its own array, so adding to one month leaves the others alone.
   */
  list: GiftListItemModel[] = []
}
