import { bool, type Fields, int, Model, text } from '@/platform/model'

/** The score of one quarter, game or set. */
export class QuarterScoresDataModel extends Model {
  /** From 1. */
  quarterID?: number
  homeScore?: number
  awayScore?: number
  winOutTeamID?: number

  static fields: Fields<QuarterScoresDataModel> = {
    quarterID: int,
    homeScore: int,
    awayScore: int,
    winOutTeamID: int,
  }
}

export class DisplayConfigModel extends Model {
  /** Basketball box scores and posters show the players' minutes. */
  playingTimeEnabled?: boolean

  static fields: Fields<DisplayConfigModel> = {
    playingTimeEnabled: bool.or(false),
  }
}

/** The live-room broadcast attached to a match. */
export class LiveProgramDataModel extends Model {
  id?: string
  title?: string
  titleImg?: string
  roomID?: string
  /** 0 not started, 1 live, 2 ended. */
  status?: number
  startTime?: string
  address?: string
  sportType?: number
  teamID?: number
  competitionID?: number

  static fields: Fields<LiveProgramDataModel> = {
    id: text,
    title: text,
    titleImg: text,
    roomID: text,
    status: int,
    startTime: text,
    address: text,
    sportType: int,
    teamID: int,
    competitionID: int,
  }
}
