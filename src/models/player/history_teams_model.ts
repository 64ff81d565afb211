/*
 * Describes one team in a player's history: the team's own settings, the player's dates there and
 * the totals of matches and points. `PlayerDetailsDataModel` nests a list of these under
 * `historyTeams`. It is a plain record without logic, so what needs care is the mapping of keys.
 */
import { bool, type Fields, int, looseInt, Model, real, text } from '@/platform/model'

/** A team that a player has played for, with the player's figures there. */
export class HistoryTeamsModel extends Model {
  adoptBattle?: boolean
  adoptInvite?: boolean
  adoptJoin?: boolean
  awayClothesColor?: number
  homeClothesColor?: number
  isFlow?: number
  sportType?: number
  /** In the user's archive, where `teamID` may be missing. */
  archiveTeamID?: number
  worth?: number
  areaID?: number
  areaName?: string
  assisted?: number
  confirmTime?: string
  flat?: number
  goalNum?: number
  isLeaved?: boolean
  leaveTime?: string
  lose?: number
  outTotal?: number
  playerSum?: number
  score?: number
  teamID?: number
  teamLogo?: string
  teamName?: string
  threeNum?: number
  total?: number
  totalBoards?: number
  win?: number
  /** Appearances. */
  matchNum?: number
  startingNum?: number

  /**
   * Two keys differ only in case: `teamId` fills `archiveTeamID` and `teamID` fills `teamID`. From
   * `{ "teamId": 5 }` comes an `archiveTeamID` of 5 while `teamID` stays unset, so code that needs
   * the team's id has to consider both.
   */
  static fields: Fields<HistoryTeamsModel> = {
    adoptBattle: bool,
    adoptInvite: bool,
    adoptJoin: bool,
    awayClothesColor: int,
    homeClothesColor: int,
    isFlow: int,
    sportType: int,
    archiveTeamID: int.key('teamId'),
    worth: real,
    areaID: int.key('areaId'),
    areaName: text,
    assisted: int,
    confirmTime: text,
    flat: int,
    goalNum: int,
    isLeaved: bool,
    leaveTime: text,
    lose: int,
    outTotal: int,
    playerSum: int,
    score: int,
    teamID: int,
    teamLogo: text,
    teamName: text,
    threeNum: int,
    total: int,
    totalBoards: int,
    win: int,
    matchNum: looseInt,
    startingNum: looseInt,
  }
}
