/*
 * Describes the teams of a match from three angles: a short identity, the injured or suspended
 * players, and a summary of form. The identity record is the shared piece; the injury record nests
 * it once per side, and other models nest or extend it. The form summary does not use it and
 * carries its own name and logo, without a team id.
 */
import { cutInt, type Fields, looseText, Model, real, record, records } from '@/platform/model'

/**
 * A field added here also reaches the models that extend this class and spread its `fields`.
 */
export class MatchDataTeamInfoModel extends Model {
  teamID?: number
  teamName?: string
  teamLogo?: string

  static fields: Fields<MatchDataTeamInfoModel> = {
    teamID: cutInt,
    teamName: looseText,
    teamLogo: looseText,
  }
}

export class MatchDataInjuryPlayerStats extends Model {
  playerID?: number
  sportType?: number
  suspensionReasons?: string
  /** A `MatDetailDataInjuredType`. */
  injuryType?: number
  teamID?: number
  playerName?: string
  playerPhoto?: string
  position?: string
  /**
   * Text keeps a shirt number such as '07' apart from '7'.
   */
  shirtNo?: string

  static fields: Fields<MatchDataInjuryPlayerStats> = {
    playerID: cutInt,
    sportType: cutInt,
    suspensionReasons: looseText,
    injuryType: cutInt,
    teamID: cutInt,
    playerName: looseText,
    playerPhoto: looseText,
    position: looseText,
    shirtNo: looseText,
  }
}

export class MatchDataInjuryInfo extends Model {
  homeTeam?: MatchDataTeamInfoModel
  awayTeam?: MatchDataTeamInfoModel
  /**
   * The list a player is in decides the side; nothing here compares a row's `teamID` with the two
   * teams.
   */
  homeInjurys?: MatchDataInjuryPlayerStats[]
  awayInjurys?: MatchDataInjuryPlayerStats[]

  static fields: Fields<MatchDataInjuryInfo> = {
    homeTeam: record(() => MatchDataTeamInfoModel).omitEmpty(),
    awayTeam: record(() => MatchDataTeamInfoModel).omitEmpty(),
    homeInjurys: records(() => MatchDataInjuryPlayerStats).omitEmpty(),
    awayInjurys: records(() => MatchDataInjuryPlayerStats).omitEmpty(),
  }
}

/**
 * `seriesResult` packs two facts into its sign: 3 is three wins in a row, -2 is two losses in a
 * row. `winRate` is already a percentage, so 62.5 must not be multiplied by 100 again.
 */
export class TeamOverviewDetailsModel extends Model {
  teamName?: string
  teamLogo?: string
  /** The last ten results, ready to show. */
  situation?: string
  rank?: number
  /** Percent. */
  winRate?: number
  /** The current run: of wins, or of losses when negative. */
  seriesResult?: number
  lastTenResult?: string

  static fields: Fields<TeamOverviewDetailsModel> = {
    teamName: looseText,
    teamLogo: looseText,
    situation: looseText,
    rank: cutInt,
    winRate: real,
    seriesResult: cutInt,
    lastTenResult: looseText,
  }
}

export class MatchDataTeamOverview extends Model {
  home?: TeamOverviewDetailsModel
  away?: TeamOverviewDetailsModel

  static fields: Fields<MatchDataTeamOverview> = {
    home: record(() => TeamOverviewDetailsModel).omitEmpty(),
    away: record(() => TeamOverviewDetailsModel).omitEmpty(),
  }
}
