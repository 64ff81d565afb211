import { type Fields, int, Model, text } from '@/platform/model'

/** A report; also a row of `user_report`. */
export class ReModel extends Model {
  id?: string
  operatorID?: string
  /** 1 a comment, 2 a content item, 3 a user, 5 a live room, 6 a match page, 7 a chat room. */
  reportType?: number
  reasonType?: number
  reasonCont?: string
  commentID?: string
  contentID?: string
  publishDate?: string
  userID?: string
  liveRoomID?: string
  matchID?: number
  sportType?: number
  reportTime?: string

  static fields: Fields<ReModel> = {
    id: text,
    operatorID: text.key('operatorId'),
    reportType: int,
    reasonType: int,
    reasonCont: text,
    commentID: text.key('commentId'),
    contentID: text.key('contentId'),
    publishDate: text,
    userID: text.key('userId'),
    liveRoomID: text.key('liveRoomId'),
    matchID: int.key('matchId'),
    sportType: int,
    reportTime: text,
  }
}

/** Something the user chose not to see; a row of `user_shield`. */
export class ShieldDataModel extends Model {
  id?: string
  operatorID?: string
  /** The kind of shield. */
  type?: number
  /** What is hidden, numbered like `ReModel.reportType`. */
  targetType?: number
  commentID?: string
  contentID?: string
  publishDate?: string
  userID?: string
  userPhoto?: string
  nickname?: string
  liveRoomID?: string
  shieldTime?: string

  static fields: Fields<ShieldDataModel> = {
    id: text,
    operatorID: text.key('operatorId'),
    type: int,
    targetType: int,
    commentID: text.key('commentId'),
    contentID: text.key('contentId'),
    publishDate: text,
    userID: text.key('userId'),
    userPhoto: text,
    nickname: text,
    liveRoomID: text.key('liveRoomId'),
    shieldTime: text,
  }
}
