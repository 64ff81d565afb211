import { type Fields, int, looseText, Model, records, text, trueOrOne } from '@/platform/model'

/** A watched match: a row of the history table, read from it or from a match record's `toJson`. */
export class HistoryMatchInfo extends Model {
  /** The row's key, set by the first save. A match record's own id is a number. */
  id?: string
  userID?: string
  matchID?: number
  homeTeamID?: number
  homeTeamName?: string
  homeTeamPhoto?: string
  homeScoreAll?: number
  awayTeamID?: number
  awayTeamName?: string
  awayTeamPhoto?: string
  awayScoreAll?: number
  competitionID?: number
  competitionName?: string
  sportType?: number
  date?: string
  isFavorite?: boolean
  isHaveCollectVideo?: boolean
  isHaveRecord?: boolean
  matchStatus?: number
  status?: number
  displayStateName?: string
  createTime?: string
  updateTime?: string
  hasLive?: boolean
  isOnline?: boolean
  homeScorePoint?: number
  awayScorePoint?: number

  static fields: Fields<HistoryMatchInfo> = {
    id: looseText,
    userID: text.key('userId'),
    matchID: int,
    homeTeamID: int,
    homeTeamName: text,
    homeTeamPhoto: text,
    homeScoreAll: int,
    awayTeamID: int,
    awayTeamName: text,
    awayTeamPhoto: text,
    awayScoreAll: int,
    competitionID: int,
    competitionName: text,
    sportType: int,
    date: looseText,
    isFavorite: trueOrOne,
    isHaveCollectVideo: trueOrOne,
    isHaveRecord: trueOrOne,
    matchStatus: int,
    status: int,
    displayStateName: text,
    createTime: looseText,
    updateTime: looseText,
    hasLive: trueOrOne,
    isOnline: trueOrOne,
    homeScorePoint: int,
    awayScorePoint: int,
  }
}

/** The matches watched on one day, newest first. */
export class HistoryMatchModel extends Model {
  headDate?: string
  headWeek?: string
  historyMatchInfos?: HistoryMatchInfo[]

  static fields: Fields<HistoryMatchModel> = {
    headDate: text,
    headWeek: text,
    historyMatchInfos: records(() => HistoryMatchInfo),
  }
}

/** A watched match selected for deletion. */
export class HistDelModel extends Model {
  userID?: string
  matchID?: number
  sportType?: number

  static fields: Fields<HistDelModel> = {
    userID: text.key('userId'),
    matchID: int.key('matchId'),
    sportType: int,
  }
}

/** The fresh counts of a watched article or video. */
export class HistUpdateModel extends Model {
  userID?: string
  nickName?: string
  contentID?: string
  commentCount?: number
  isLike?: number
  likeCount?: number
  matchID?: number
  sportType?: number

  static fields: Fields<HistUpdateModel> = {
    userID: text.key('userId'),
    nickName: text,
    contentID: text.key('contentId'),
    commentCount: int,
    isLike: int,
    likeCount: int,
    matchID: int.key('matchId'),
    sportType: int,
  }
}
