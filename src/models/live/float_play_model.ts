import { bool, type Fields, int, Model, text } from '@/platform/model'

/** What the floating window plays. It is also the event that hands the video back to its page. */
export class FloatPlayModel extends Model {
  isLive?: boolean = false
  url?: string
  title?: string
  /** Where to go on, in milliseconds. */
  time?: number
  sportType?: number
  matchID?: number
  roomID?: string
  videoID?: string

  static fields: Fields<FloatPlayModel> = {
    isLive: bool,
    url: text,
    title: text,
    time: int,
    sportType: int,
    matchID: int.key('matchId'),
    roomID: text.key('roomId'),
    videoID: text.key('videoId'),
  }
}
