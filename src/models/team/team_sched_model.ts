/*
 * Holds a competition's name, logo and match rows, and turns a row's totals into the text to show.
 * Reading follows the fields tables, with schedule building the rows. A row's two getters then
 * hand the total, the match state and the team ids to StringTool.checkScore, which settles the
 * text, so the rules for special results are not repeated here.
 */
import { cutInt, type Fields, int, looseText, Model, records } from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'

export class TeamScheduleDetailModel extends Model {
  date?: string
  matchID?: number
  matchIndex?: number
  matchState?: number
  periodMode?: string
  periodName?: string
  roundNum?: number
  roundName?: string
  stadium?: string
  homeTeamID?: number
  homeTeamName?: string
  homeTeamLogo?: string
  homeScore?: string
  awayTeamID?: number
  awayTeamName?: string
  awayTeamLogo?: string
  awayScore?: string
  /**
   * Shared by both sides: checkScore gets it together with one side's own team id.
   */
  winOutTeamID?: number
  homeScoreAll?: number
  awayScoreAll?: number
  homeScorePoint?: number
  awayScorePoint?: number

  static fields: Fields<TeamScheduleDetailModel> = {
    date: looseText,
    matchID: cutInt,
    matchIndex: cutInt,
    matchState: cutInt,
    periodMode: looseText,
    periodName: looseText,
    roundNum: cutInt,
    roundName: looseText,
    stadium: looseText,
    homeTeamID: cutInt,
    homeTeamName: looseText,
    homeTeamLogo: looseText,
    homeScore: looseText,
    awayTeamID: cutInt,
    awayTeamName: looseText,
    awayTeamLogo: looseText,
    awayScore: looseText,
    winOutTeamID: int,
    homeScoreAll: int,
    awayScoreAll: int,
    homeScorePoint: int,
    awayScorePoint: int,
  }

  /**
   * Score and team id must come from the same side. With state 18, home 7, away 9 and winOutTeamID
   * 9, rules 3 and sportType 1 give '4' for a home total of 4, while the away getter gives 'W'.
   */
  getCheckedHomeScoreAll(rules?: number, sportType?: number): string {
    const { homeScoreAll: score, matchState: status, homeTeamID: teamID, winOutTeamID } = this
    return StringTool.checkScore({ score, rules, sportType, status, teamID, winOutTeamID })
  }

  getCheckedAwayScoreAll(rules?: number, sportType?: number): string {
    const { awayScoreAll: score, matchState: status, awayTeamID: teamID, winOutTeamID } = this
    return StringTool.checkScore({ score, rules, sportType, status, teamID, winOutTeamID })
  }
}

/** The matches of chosen teams in one competition. */
export class TeamSchedModel extends Model {
  competitionName?: string
  competitionLogo?: string
  schedule?: TeamScheduleDetailModel[]

  static fields: Fields<TeamSchedModel> = {
    competitionName: looseText,
    competitionLogo: looseText,
    schedule: records(() => TeamScheduleDetailModel).omitEmpty(),
  }
}
