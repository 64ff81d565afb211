/*
 * Reads a streamer from loosely typed JSON and offers it as a user that can be followed.
 */
import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { bool, type Fields, flag, looseInt, looseText, Model } from '@/platform/model'
import { levelLabel } from '../account/user_data_model'

/** A streamer. */
export class AnchorModel extends Model {
  authorID?: string
  authorName?: string
  userID?: string
  roomID?: string
  photo?: string
  profile?: string
  sex?: number
  areaID?: string
  areaName?: string
  fansCount?: number
  clickCount?: number
  isOnlion?: boolean
  /**
   * Starts as false, whereas `isOnlion` is undefined on a new instance.
   */
  isOnLive = false
  isFollow?: boolean
  level?: number
  lvLabel?: string
  lvColor?: string
  vipID?: string

  /**
   * Only `areaID` and `vipID` are given another JSON key; the other ids are read under their own
   * spelling.
   */
  static fields: Fields<AnchorModel> = {
    authorID: looseText,
    authorName: looseText,
    userID: looseText,
    roomID: looseText,
    photo: looseText,
    profile: looseText,
    sex: looseInt,
    areaID: looseText.key('areaId'),
    areaName: looseText,
    fansCount: looseInt,
    clickCount: looseInt,
    isOnlion: flag,
    isOnLive: flag,
    isFollow: bool,
    level: looseInt,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: looseText.key('vipId'),
  }

  get relations(): RelationNews[] {
    // The relation is keyed by `userID`, not `authorID`. An unknown `isFollow` is passed on as
    // undefined, not as false.
    return [{ type: FavType.user, id: this.userID, is: this.isFollow, count: this.fansCount }]
  }
}
