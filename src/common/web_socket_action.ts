import { SportType } from './sport_type'

/** The kinds of push. Each names a group on the push socket. */
export class WebSocketAction {
  static readonly FBScore = 'FBScore'
  static readonly BtBScore = 'BtBScore'
  static readonly TMatchScore = 'TMatchScore'
  static readonly FBMatchEvent = 'FBMatchEvent'
  static readonly FBMatchStat = 'FBMatchStat'
  static readonly BBMatchStat = 'BBMatchStat'
  static readonly BBPlayingTime = 'BBPlayingTime'
  static readonly FBMatchTextLive = 'FBMatchTextLive'
  static readonly BBMatchTextLive = 'BBMatchTextLive'
  static readonly ChatRoom = 'ChatRoom'
  static readonly ChatRoomLike = 'ChatRoomLike'
  static readonly MatchChange = 'MatchChange'

  /** What a match page joins. The list is the caller's to change. */
  static getMatchDetailAllAction(sportType?: number): string[] {
    if (sportType === SportType.basketball)
      return [this.BtBScore, this.BBMatchStat, this.BBMatchTextLive, this.BBPlayingTime]
    return sportType === SportType.football ? [this.FBScore, this.FBMatchEvent, this.FBMatchStat] : []
  }
}
