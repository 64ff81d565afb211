/*
 * Models for lists of fans and of followed users, and for the user's relation to a single target.
 * Both lists share one entry shape and the same two page fields, so the JSON of a followed page
 * can also be read as a page of fans.
 */
import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { bool, type Fields, flag, looseInt, looseText, Model, records } from '@/platform/model'
import { levelLabel } from './user_data_model'

/** A user in a list of fans. */
export class FansDetailsModel extends Model {
  id?: string
  nickName?: string
  userName?: string
  photo?: string
  favoriteTime?: string
  isFavorite?: boolean
  mutualCount?: number
  canLive?: boolean
  roomID?: string
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string
  isOnline = false

  /**
   * Maps each property to its reader. The JSON key equals the property name except for `vipID`,
   * which is read from `vipId`. `lvLabel` has a reader of its own that can fall back on the level:
   * level 4 without a label gives "Lv.4".
   */
  static fields: Fields<FansDetailsModel> = {
    id: looseText,
    nickName: looseText,
    userName: looseText,
    photo: looseText,
    favoriteTime: looseText,
    isFavorite: bool,
    mutualCount: looseInt,
    canLive: bool,
    roomID: looseText,
    level: looseInt,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
    isOnline: flag,
  }

  /**
   * Built anew on each read from the current `id` and `isFavorite`, so a later change to either is
   * not seen in an array fetched earlier.
   */
  get relations(): RelationNews[] {
    return [{ type: FavType.user, id: this.id, is: this.isFavorite }]
  }
}

export class FansDataModel extends Model {
  list?: FansDetailsModel[]
  minTime?: string

  static fields: Fields<FansDataModel> = {
    list: records(() => FansDetailsModel),
    minTime: looseText,
  }
}

/** A user whom the signed-in user follows. */
export class MyFollowData extends FansDetailsModel {}

export class MyDataModelFollow extends Model {
  minTime?: string
  list?: MyFollowData[]

  /**
   * `MyFollowData` inherits the static `fields` of `FansDetailsModel`, so a field added there is
   * read for both lists.
   */
  static fields: Fields<MyDataModelFollow> = {
    minTime: looseText,
    list: records(() => MyFollowData),
  }
}

/** Whether the user follows and likes one target. */
export class MyIsFavModel extends Model {
  id?: string
  isFavorite?: boolean
  isLike?: boolean

  static fields: Fields<MyIsFavModel> = {
    id: looseText,
    isFavorite: bool,
    isLike: flag,
  }
}
