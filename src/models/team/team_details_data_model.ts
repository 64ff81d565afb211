/*
 * Holds a team's page, with the team itself, its matches, players and competitions, and separately
 * a team's entry in a competition. `TeamDetailsDataModel` delegates each part to that part's own
 * record class.
 */
import { TeamCompItem } from '@/models/competition/comp_item'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import { bool, type Checks, type Fields, int, Model, record, records, text } from '@/platform/model'
import { TeamModel } from './team_model'

export class TeamDetailsDataModel extends Model {
  /**
   * The initial value gives each new record its own empty team, so `teamInfo` is never undefined
   * on a fresh one.
   */
  teamInfo = new TeamModel()
  schedules?: MatInfoDataModel[]
  players?: PlayerInfoDataModel[]
  competitions?: TeamCompItem[]

  /**
   * `teamInfo` is required: reading an empty object or null throws an error that names it, despite
   * the initial value above. The lists may be absent.
   */
  static fields: Fields<TeamDetailsDataModel> = {
    teamInfo: record(() => TeamModel).required(),
    schedules: records(() => MatInfoDataModel),
    players: records(() => PlayerInfoDataModel),
    competitions: records(() => TeamCompItem).readOnly(),
  }
}

/** A team's entry in a competition. */
export class TeamEnterForCompModel extends Model {
  teamID?: number
  competitionID?: number
  seasonID?: number
  sportType?: number
  /** The competition's `CompStateType`. */
  state?: number
  name?: string
  competitionLogo?: string
  playerCount?: number
  createDate?: string

  static fields: Fields<TeamEnterForCompModel> = {
    teamID: int,
    competitionID: int,
    seasonID: int,
    sportType: int,
    state: int,
    name: text,
    competitionLogo: text,
    playerCount: int,
    createDate: text,
  }

  /**
   * Both answers to the entry are checked as booleans and then dropped; `TeamModel` is the record
   * that keeps them.
   */
  static checks: Checks = { isJoinMatch: bool, isTeamAccept: bool }
}
