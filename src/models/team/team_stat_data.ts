/*
 * Builds two trees of team statistics from JSON and defines a plain group for showing labelled
 * values. One tree joins a team's totals with player records; the other puts result counts beside
 * groups of named figures. Nested objects are built while the outer one is read, by the classes
 * named in fields.
 */
import { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import {
  type Fields,
  int,
  type Json,
  looseText,
  Model,
  real,
  record,
  records,
  Struct,
} from '@/platform/model'
import { TeamStatModel } from './team_stat_model'

export class TeamBtbStatDataModel extends Model {
  bestPlayers?: PlayerInfoDataModel[]
  btbTeamStats?: TeamStatModel
  btbTeamPlayersStatsData?: PlayerDetailsDataModel[]

  /**
   * The classes are named inside arrow functions, so each name is resolved only when its arrow
   * runs.
   */
  static fields: Fields<TeamBtbStatDataModel> = {
    bestPlayers: records(() => PlayerInfoDataModel),
    btbTeamStats: record(() => TeamStatModel),
    btbTeamPlayersStatsData: records(() => PlayerDetailsDataModel),
  }
}

export class StatsModel extends Model {
  statName?: string
  statValue?: number

  static fields: Fields<StatsModel> = {
    statName: looseText,
    statValue: real,
  }
}

/** One group of the football statistics table. */
export class FbTeamStatsModel extends Model {
  groupName?: string
  stats?: StatsModel[]

  static fields: Fields<FbTeamStatsModel> = {
    groupName: looseText,
    stats: records(() => StatsModel),
  }
}

export class TeamFtbStatDataModel extends Model {
  totalWin?: number
  totalDefeat?: number
  totalFlat?: number
  total?: number
  fbTeamStats?: FbTeamStatsModel[]
  fbTeamLineUpStatsData?: PlayerDetailsDataModel[]

  static fields: Fields<TeamFtbStatDataModel> = {
    totalWin: int,
    totalDefeat: int,
    totalFlat: int,
    total: int,
    fbTeamStats: records(() => FbTeamStatsModel),
    fbTeamLineUpStatsData: records(() => PlayerDetailsDataModel),
  }
}

/** Labelled values under one heading, as the statistics tab draws them. */
export class TeamStatGroup extends Struct {
  groupName = ''
  /**
   * val may be absent, which keeps a label without a value apart from one with 0.
   */
  groupList: { key: string; val?: number }[] = []

  /**
   * Hands out the group's own array, not a copy, so a later change to groupList shows in the
   * result.
   */
  toJson(): Json {
    return { groupName: this.groupName, groupList: this.groupList }
  }
}
