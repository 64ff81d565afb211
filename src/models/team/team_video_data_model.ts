import { bool, type Fields, looseText, Model, raw, tryInt } from '@/platform/model'

/** A video of a team, of a player or of a competition's replays. */
export class TeamVideoDataModel extends Model {
  id?: string
  matchID?: number
  size?: string
  /** The length in seconds. */
  time?: string
  title?: string
  url?: string
  urlThumbnail?: string
  videoHeight?: unknown
  videoType?: unknown
  videoWidth?: unknown
  paid = false
  checkVideoPurchase = false

  static fields: Fields<TeamVideoDataModel> = {
    id: looseText,
    matchID: tryInt,
    size: looseText,
    time: looseText,
    title: looseText,
    url: looseText,
    urlThumbnail: looseText,
    videoHeight: raw,
    videoType: raw,
    videoWidth: raw,
    paid: bool.or(false),
    checkVideoPurchase: bool.or(false),
  }
}
