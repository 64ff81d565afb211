import { type Fields, int, Model, text } from '@/platform/model'

/** A report; also a row of `user_report`. */
export class ReModel extends Model {
  id?: string
  operatorId?: string
  /** 1 a comment, 2 a content item, 3 a user, 5 a live room, 6 a match page, 7 a chat room. */
  reportType?: number
  reasonType?: number
  reasonCont?: string
  commentId?: string
  contentId?: string
  publishDate?: string
  userId?: string
  liveRoomId?: string
  matchId?: number
  sportType?: number
  reportTime?: string

  static fields: Fields<ReModel> = {
    id: text,
    operatorId: text,
    reportType: int,
    reasonType: int,
    reasonCont: text,
    commentId: text,
    contentId: text,
    publishDate: text,
    userId: text,
    liveRoomId: text,
    matchId: int,
    sportType: int,
    reportTime: text,
  }
}

/** Something the user chose not to see; a row of `user_shield`. */
export class ShieldDataModel extends Model {
  id?: string
  operatorId?: string
  /** The kind of shield. */
  type?: number
  /** What is hidden, numbered like `ReModel.reportType`. */
  targetType?: number
  commentId?: string
  contentId?: string
  publishDate?: string
  userId?: string
  userPhoto?: string
  nickname?: string
  liveRoomId?: string
  shieldTime?: string

  static fields: Fields<ShieldDataModel> = {
    id: text,
    operatorId: text,
    type: int,
    targetType: int,
    commentId: text,
    contentId: text,
    publishDate: text,
    userId: text,
    userPhoto: text,
    nickname: text,
    liveRoomId: text,
    shieldTime: text,
  }
}
