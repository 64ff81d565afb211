/*
 * Describes a player's archive as one flat record: the class gives the types, and its field table
 * names the reader for each property, so a change to one needs the matching change in the other.
 */
import { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { bool, type Fields, int, Model, records, text } from '@/platform/model'

/** The user's archive as a player of one sport. */
export class ArchiveDataModel extends Model {
  adoptInvite?: boolean
  age?: number
  /**
   * Has a key of its own, `areaId`, while `playerID` below is read without one.
   */
  areaID?: number
  areaName?: string
  assisted?: number
  /** Years of playing. */
  ballAge?: number
  flat?: number
  goalNum?: number
  /**
   * Text, like `weight`, whereas `StaffInfo` holds both as numbers; a value passed between the two
   * kinds of archive has to be converted.
   */
  height?: string
  lose?: number
  playerID?: number
  playerName?: string
  /** 0 when ready to play. */
  playerState?: number
  profession?: string
  score?: number
  sex?: number
  total?: number
  totalBoards?: number
  weight?: string
  win?: number
  photo?: string
  position?: string
  /** 1 left, 2 right. */
  useFoot?: number
  profile?: string
  honours?: string
  shirtNo?: string
  redCard?: number
  yellowCard?: number
  blocks?: number
  historyTeams?: HistoryTeamsModel[]

  static fields: Fields<ArchiveDataModel> = {
    adoptInvite: bool,
    age: int,
    areaID: int.key('areaId'),
    areaName: text,
    assisted: int,
    ballAge: int,
    flat: int,
    goalNum: int,
    height: text,
    lose: int,
    playerID: int,
    playerName: text,
    playerState: int,
    profession: text,
    score: int,
    sex: int,
    total: int,
    totalBoards: int,
    weight: text,
    win: int,
    photo: text,
    position: text,
    useFoot: int,
    profile: text,
    honours: text,
    shirtNo: text,
    redCard: int,
    yellowCard: int,
    blocks: int,
    historyTeams: records(() => HistoryTeamsModel).omitEmpty(),
  }
}
