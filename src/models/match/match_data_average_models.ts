/*
 * Describes the averages set against each other for a match's two sides: one record of team
 * figures per side, and a list of rows that pair one player from each side on a single statistic.
 * The classes hold no logic of their own; their static `fields` tables tell the inherited `Model`
 * code which reader handles which property.
 */
import { cutInt, type Fields, looseText, Model, real, record, records } from '@/platform/model'

export class TeamAverageDetailsModel extends Model {
  teamName?: string
  teamLogo?: string
  avgScore?: number
  avgTotalBoards?: number
  avgAssists?: number
  avgBlocks?: number
  avgSteals?: number
  /** The rates are percentages. */
  avgShootNumRate?: number
  avgThreeShotNumRate?: number
  avgFreeThrowsNumRate?: number

  static fields: Fields<TeamAverageDetailsModel> = {
    teamName: looseText,
    teamLogo: looseText,
    avgScore: real,
    avgTotalBoards: real,
    avgAssists: real,
    avgBlocks: real,
    avgSteals: real,
    avgShootNumRate: real,
    avgThreeShotNumRate: real,
    avgFreeThrowsNumRate: real,
  }
}

/**
 * Either side can be undefined, so check both before comparing figures.
 */
export class MatchDataTeamAverageModel extends Model {
  home?: TeamAverageDetailsModel
  away?: TeamAverageDetailsModel

  static fields: Fields<MatchDataTeamAverageModel> = {
    home: record(() => TeamAverageDetailsModel).omitEmpty(),
    away: record(() => TeamAverageDetailsModel).omitEmpty(),
  }
}

/** One statistic, compared between a player of each side. */
export class PlayerAverageDetailsModel extends Model {
  key?: string
  keyName?: string
  homePlayerName?: string
  homePlayerID?: number
  homeValue?: number
  awayPlayerName?: string
  awayPlayerID?: number
  awayValue?: number

  static fields: Fields<PlayerAverageDetailsModel> = {
    key: looseText,
    keyName: looseText,
    homePlayerName: looseText,
    homePlayerID: cutInt,
    homeValue: real,
    awayPlayerName: looseText,
    awayPlayerID: cutInt,
    awayValue: real,
  }
}

/**
 * The team names and logos stand here once. The rows in `playerAverage` name only players, so a
 * row taken out of this record no longer tells which teams it compares.
 */
export class MatchDataPlayerAverageModel extends Model {
  homeTeamName?: string
  homeTeamLogo?: string
  awayTeamName?: string
  awayTeamLogo?: string
  playerAverage?: PlayerAverageDetailsModel[]

  static fields: Fields<MatchDataPlayerAverageModel> = {
    homeTeamName: looseText,
    homeTeamLogo: looseText,
    awayTeamName: looseText,
    awayTeamLogo: looseText,
    playerAverage: records(() => PlayerAverageDetailsModel).omitEmpty(),
  }
}
