/*
 * Models for the message centre: a summary for each kind of message, and pages of single notices
 * with their senders. The two do not refer to each other.
 */
import { type Fields, int, looseText, Model, record, records, text } from '@/platform/model'
import { UserDataModel } from './user_data_model'

/** One kind of message in the message centre. */
export class MsgModel extends Model {
  newMsg?: string
  noReadCount?: number
  noticeTitle?: string
  noticeType?: number
  recentTime?: string

  static fields: Fields<MsgModel> = {
    newMsg: text,
    noReadCount: int,
    noticeTitle: text,
    noticeType: int,
    recentTime: text,
  }
}

export class NotiDetailModel extends Model {
  cont?: string
  id?: string
  time?: string
  fromUser?: UserDataModel

  /**
   * `looseText` also accepts numbers, so a numeric id arrives as text. The sender is parsed into a
   * full `UserDataModel`, including its derived level label.
   */
  static fields: Fields<NotiDetailModel> = {
    cont: looseText,
    id: looseText,
    time: looseText,
    fromUser: record(() => UserDataModel),
  }
}

/** A page of notices. */
export class NotiModel extends Model {
  list?: NotiDetailModel[]
  minTime?: string

  static fields: Fields<NotiModel> = {
    list: records(() => NotiDetailModel),
    minTime: looseText,
  }
}
