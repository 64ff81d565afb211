/*
 * Describes the match history and fixtures of two teams: their past meetings, each side's recent
 * matches and each side's coming matches. Past matches come as runs, where one record type holds
 * both the tally and the matches, and that type serves the meetings and the recent form alike.
 * Coming matches use a lighter row of their own instead of the full match record.
 */
import { cutInt, type Fields, looseText, Model, record, records } from '@/platform/model'
import { MatDetailModel } from './mat_detail_model'
import { MatchDataTeamInfoModel } from './match_data_team_models'

/** A run of past matches with its tally. */
export class MatchDataHistoryBattleDetails extends Model {
  /**
   * The tally is read from its own keys and not counted from `battleData`, so changing or
   * filtering the list leaves these four numbers as they were.
   */
  matchs?: number
  /** Wins, losses and draws of the team that the run is about. */
  homeWin?: number
  homeLost?: number
  homeFlat?: number
  battleData?: MatDetailModel[]

  static fields: Fields<MatchDataHistoryBattleDetails> = {
    matchs: cutInt,
    homeWin: cutInt,
    homeLost: cutInt,
    homeFlat: cutInt,
    battleData: records(() => MatDetailModel).omitEmpty(),
  }
}

/** The two teams' past meetings. */
export class MatDataHistoryBattleModel extends Model {
  homeTeam?: MatchDataTeamInfoModel
  awayTeam?: MatchDataTeamInfoModel
  sixBattles?: MatchDataHistoryBattleDetails
  twelveBattles?: MatchDataHistoryBattleDetails

  static fields: Fields<MatDataHistoryBattleModel> = {
    homeTeam: record(() => MatchDataTeamInfoModel).omitEmpty(),
    awayTeam: record(() => MatchDataTeamInfoModel).omitEmpty(),
    sixBattles: record(() => MatchDataHistoryBattleDetails).omitEmpty(),
    twelveBattles: record(() => MatchDataHistoryBattleDetails).omitEmpty(),
  }
}

/**
 * The tally follows the team and not the side: under `awayRecentBattle`, `homeWin` counts the wins
 * of the away team.
 */
export class MatDataTeamRecentBattleModel extends Model {
  team?: MatchDataTeamInfoModel
  sixBattles?: MatchDataHistoryBattleDetails
  twelveBattles?: MatchDataHistoryBattleDetails

  static fields: Fields<MatDataTeamRecentBattleModel> = {
    team: record(() => MatchDataTeamInfoModel).omitEmpty(),
    sixBattles: record(() => MatchDataHistoryBattleDetails).omitEmpty(),
    twelveBattles: record(() => MatchDataHistoryBattleDetails).omitEmpty(),
  }
}

export class MatDataRecentBattleModel extends Model {
  homeRecentBattle?: MatDataTeamRecentBattleModel
  awayRecentBattle?: MatDataTeamRecentBattleModel

  static fields: Fields<MatDataRecentBattleModel> = {
    homeRecentBattle: record(() => MatDataTeamRecentBattleModel).omitEmpty(),
    awayRecentBattle: record(() => MatDataTeamRecentBattleModel).omitEmpty(),
  }
}

export class FutureRecordMatchDetailsModel extends Model {
  competitionName?: string
  date?: string
  homeTeamID?: number
  awayTeamID?: number
  homeTeamName?: string
  awayTeamName?: string
  /**
   * Held as text, so convert it before comparing or sorting: as strings, '10' comes before '9'.
   */
  intervalDay?: string

  static fields: Fields<FutureRecordMatchDetailsModel> = {
    competitionName: looseText,
    date: looseText,
    homeTeamID: cutInt,
    awayTeamID: cutInt,
    homeTeamName: looseText,
    awayTeamName: looseText,
    intervalDay: looseText,
  }
}

/** A team's coming matches. */
export class FutureRecordDetailsModel extends MatchDataTeamInfoModel {
  futureRecordDatas?: FutureRecordMatchDetailsModel[]

  /**
   * This table replaces the inherited static one, so the spread is what keeps the readers for the
   * team's id, name and logo. It runs while the class is being defined, which means the team model
   * must be loaded by then.
   */
  static fields: Fields<FutureRecordDetailsModel> = {
    ...MatchDataTeamInfoModel.fields,
    futureRecordDatas: records(() => FutureRecordMatchDetailsModel).omitEmpty(),
  }
}

/**
 * Each side is itself a team record, so the name is at `homeFutureRecord.teamName`, not under a
 * nested `team` as in the recent battles.
 */
export class MatchDataFutureRecord extends Model {
  homeFutureRecord?: FutureRecordDetailsModel
  awayFutureRecord?: FutureRecordDetailsModel

  static fields: Fields<MatchDataFutureRecord> = {
    homeFutureRecord: record(() => FutureRecordDetailsModel).omitEmpty(),
    awayFutureRecord: record(() => FutureRecordDetailsModel).omitEmpty(),
  }
}
