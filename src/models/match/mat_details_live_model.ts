/*
 * Describes one live room for a list: the room itself, its author and the author's level badge,
 * each property read through its entry in `fields`.
 */
import { levelLabel, userLevel } from '@/models/account/user_data_model'
import { bool, type Fields, int, looseText, Model, text } from '@/platform/model'

/** A card of the live-room list. */
export class MatDetailsLiveModel extends Model {
  id?: string
  roomName?: string
  coverPhoto?: string
  isOnline?: boolean
  heatDegree?: number
  authorID?: string
  authorName?: string
  authorPhoto?: string
  level?: number
  lvLabel?: string
  lvColor?: string
  /**
   * Travels under the key `vipId`, so JSON built by hand must use that spelling.
   */
  vipID?: string

  static fields: Fields<MatDetailsLiveModel> = {
    id: text,
    roomName: text,
    coverPhoto: text,
    isOnline: bool,
    heatDegree: int,
    authorID: text,
    authorName: text,
    authorPhoto: text,
    level: userLevel,
    lvLabel: levelLabel,
    lvColor: looseText,
    vipID: text.key('vipId'),
  }
}
