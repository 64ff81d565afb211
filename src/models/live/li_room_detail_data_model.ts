import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import type { ActivityNews } from '@/models/match/mat_activ_model'
import { bool, count, type Fields, flag, looseInt, looseText, Model } from '@/platform/model'
import { LiSourceModel } from './li_source_model'

/** A live room. */
export class LiRoomDetailDataModel extends Model {
  id?: string
  /** The room's identity in chat messages, shields, reports and events. */
  roomID?: string
  roomName?: string
  title?: string
  coverPhoto?: string
  /** The streamer's user id. */
  userID?: string
  authorName?: string
  authorPhoto?: string
  authorFansCount?: number
  isFavoriteAuthor?: boolean
  /** Set on a room for members. */
  vipID?: string
  pullUrl?: string
  templete?: string
  sportType?: number
  matchID?: number
  programID?: string
  startTime?: string
  /** When the current broadcast began. */
  lastPlayTime?: string
  heatDegree?: number
  isOnline?: boolean
  muted?: boolean
  officialAccountsQrCode?: string
  likeCount = 0

  static fields: Fields<LiRoomDetailDataModel> = {
    id: looseText,
    roomID: looseText,
    roomName: looseText,
    title: looseText,
    coverPhoto: looseText,
    userID: looseText,
    authorName: looseText,
    authorPhoto: looseText,
    authorFansCount: looseInt,
    isFavoriteAuthor: bool,
    vipID: looseText.key('vipId'),
    pullUrl: looseText,
    templete: looseText,
    sportType: looseInt,
    matchID: looseInt,
    programID: looseText.key('programId'),
    startTime: looseText,
    lastPlayTime: looseText,
    heatDegree: looseInt,
    isOnline: flag,
    muted: flag,
    officialAccountsQrCode: looseText,
    likeCount: count,
  }

  /** A streamer's stream can have an address before the room says that it is on air. */
  get hasStream(): boolean {
    return this.isOnline === true || Boolean(this.pullUrl)
  }

  /** That for which the room was made. */
  get activity(): ActivityNews | undefined {
    const { programID: id, roomID, roomName: title, coverPhoto: titleImg, startTime } = this
    return id ? { id, roomID, title, titleImg, startTime, status: 0 } : undefined
  }

  get relations(): RelationNews[] {
    return [{ type: FavType.user, id: this.userID, is: this.isFavoriteAuthor, count: this.authorFansCount }]
  }

  /** The room's streamer as a stream source. */
  getLiveSources(): LiSourceModel {
    return LiSourceModel.of({
      authorUserID: this.userID,
      authorPhoto: this.authorPhoto,
      authorName: this.authorName,
    })
  }
}

/** A tab of a live room. */
export class LiRoomDetailProgramMenuModel extends Model {
  /** A `LiRoomMenuType`. */
  menuType?: number
  menuName?: string
  /** The HTML of a programme. */
  content?: string

  static fields: Fields<LiRoomDetailProgramMenuModel> = {
    menuType: looseInt,
    menuName: looseText,
    content: looseText,
  }
}
