/*
 * Reads the matches of a competition's schedule and of a player's profile, and turns either kind
 * of row into the common match record. Both conversions start from one shared copy of the values
 * the two rows have in common and then add what only their own kind knows. A schedule row can also
 * give its scores as display text, for which it first settles who counts as the winner. Groups
 * merely collect schedule rows, and a schedule row may hold further rows of its own kind.
 */
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import {
  bool,
  count,
  cutInt,
  type Fields,
  flag,
  int,
  looseInt,
  looseText,
  Model,
  records,
  text,
} from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'

/** One scorer line of a match. */
export class PlayerScoreModel extends Model {
  playerName?: string
  /** The minute. */
  time?: number
  /** 1 a penalty goal, 2 an own goal. */
  event?: number

  static fields: Fields<PlayerScoreModel> = {
    playerName: looseText,
    time: cutInt,
    event: cutInt,
  }
}

/** One match of a competition's schedule. */
export class CompetitionScheduleData extends Model {
  id?: string
  homeTeamID?: number
  homeTeamName?: string
  homeTeamPhoto?: string
  homeScoreAll?: number
  homeClothesColor?: number
  awayTeamID?: number
  awayTeamName?: string
  awayTeamPhoto?: string
  awayScoreAll?: number
  awayClothesColor?: number
  competitionID?: number
  competitionName?: string
  homeTeamRemoved?: boolean
  awayTeamRemoved?: boolean
  date?: string
  /** A `CompModeType`, as text. */
  periodMode?: string
  periodID?: number
  groupName?: string
  groupID?: number
  roundNum?: number
  roundName?: string
  /** The general state, for when `status` is empty. */
  matchStatus?: number
  isHaveCollectVideo?: boolean
  isHaveRecord?: boolean
  createTime?: string
  updateTime?: string
  status?: number
  displayStateName?: string
  matchID?: number
  hasLive?: boolean
  homeScorePoint?: number
  awayScorePoint?: number
  isOnline?: boolean
  stadiumName?: string
  /** The place that the winner earns; 0 or empty when the winner plays on. */
  finalGrade?: number
  /**
   * Counts as the winner only while winOutTeamID is unset.
   */
  winTeamID?: number
  /** The team that goes through; it counts as the winner before `winTeamID`. */
  winOutTeamID?: number
  /** Minutes of a half. */
  time?: number
  /** When the current half started. */
  realTime?: string
  /** The basketball clock, in seconds. */
  proceedTime?: number
  /** The single matches of a tie. */
  scheduleChildList?: CompetitionScheduleData[]
  hotCount?: number
  isMatchTimeDown?: boolean
  homePlayerScore?: PlayerScoreModel[]
  awayPlayerScore?: PlayerScoreModel[]
  matchIndex?: number

  /**
   * The shirt colours, the score points and the final grade use the looser integer reader, which
   * also takes a number sent as text: a colour of '3' becomes 3. The child list is read with this
   * same class, so the matches of a tie have the full set of fields.
   */
  static fields: Fields<CompetitionScheduleData> = {
    id: text,
    homeTeamID: int,
    homeTeamName: text,
    homeTeamPhoto: text,
    homeScoreAll: int,
    homeClothesColor: looseInt,
    awayTeamID: int,
    awayTeamName: text,
    awayTeamPhoto: text,
    awayScoreAll: int,
    awayClothesColor: looseInt,
    competitionID: int,
    competitionName: text,
    homeTeamRemoved: bool,
    awayTeamRemoved: bool,
    date: text,
    periodMode: text,
    periodID: int,
    groupName: text,
    groupID: int,
    roundNum: int,
    roundName: text,
    matchStatus: int,
    isHaveCollectVideo: bool,
    isHaveRecord: bool,
    createTime: text,
    updateTime: text,
    status: int,
    displayStateName: text,
    matchID: int,
    hasLive: bool,
    homeScorePoint: looseInt,
    awayScorePoint: looseInt,
    isOnline: flag,
    stadiumName: text,
    finalGrade: looseInt,
    winTeamID: int,
    winOutTeamID: int,
    time: int,
    realTime: text,
    proceedTime: int,
    scheduleChildList: records(() => CompetitionScheduleData),
    hotCount: count,
    isMatchTimeDown: flag,
    homePlayerScore: records(() => PlayerScoreModel),
    awayPlayerScore: records(() => PlayerScoreModel),
    matchIndex: int,
  }

  /** The row knows neither its sport nor its rules: callers set them on the result. */
  toMatchInfo(): MatInfoDataModel {
    // The two flags become false when the row lacks them, whereas hasLive and the removed flags
    // may stay undefined. winOutTeamID is copied as it stands, without the fallback to winTeamID
    // that the score texts use: a row with only winTeamID 7 gives a match without a winOutTeamID.
    return MatInfoDataModel.of({
      ..._matchValuesOf(this),
      homeClothesColor: this.homeClothesColor,
      awayClothesColor: this.awayClothesColor,
      hasLive: this.hasLive,
      isHaveCollectVideo: this.isHaveCollectVideo ?? false,
      isHaveRecord: this.isHaveRecord ?? false,
      winOutTeamID: this.winOutTeamID,
      homeTeamRemoved: this.homeTeamRemoved,
      awayTeamRemoved: this.awayTeamRemoved,
    })
  }

  /**
   * Passes the settled winner on under the name winOutTeamID, so the score check sees one winner
   * whichever field was sent. In a three-a-side basketball walkover with status 18, home team 7 as
   * winner shows W instead of its 20; with five a side it shows 20.
   */
  getCheckedHomeScoreAll(rules?: number, sportType?: number): string {
    const { homeScoreAll: score, homeTeamID: teamID, status, _winner: winOutTeamID } = this
    return StringTool.checkScore({ score, rules, sportType, status, teamID, winOutTeamID })
  }

  /**
   * Mirrors the home side with the away score and team, and needs the same rules and sport for the
   * two texts to agree. With winOutTeamID 9 and winTeamID 7, away team 9 gets the W and the home
   * side keeps its 20.
   */
  getCheckedAwayScoreAll(rules?: number, sportType?: number): string {
    const { awayScoreAll: score, awayTeamID: teamID, status, _winner: winOutTeamID } = this
    return StringTool.checkScore({ score, rules, sportType, status, teamID, winOutTeamID })
  }

  /**
   * Falls back only on null or undefined, so a 0 in winOutTeamID would still count as set. With 9
   * there and 7 in winTeamID the result is 9; without the 9 it is 7.
   */
  private get _winner(): number | undefined {
    return this.winOutTeamID ?? this.winTeamID
  }
}

/** The matches of one group or round. */
export class CompeScheduleGroup extends Model {
  groupID?: number
  groupName?: string
  groupScheduleList?: CompetitionScheduleData[]

  /**
   * The group's id arrives as groupId, while the rows inside the group read theirs as groupID.
   */
  static fields: Fields<CompeScheduleGroup> = {
    groupID: int.key('groupId'),
    groupName: text,
    groupScheduleList: records(() => CompetitionScheduleData),
  }
}

/** One match of a player's profile. */
export class Schedule extends Model {
  applyStatus?: number
  awayScoreAll?: number
  awayScorePoint?: number
  awayTeamID?: number
  awayTeamName?: string
  awayTeamPhoto?: string
  cityID?: number
  competitionID?: number
  competitionName?: string
  date?: string
  displayStateName?: string
  homeScoreAll?: number
  homeScorePoint?: number
  homeTeamID?: number
  homeTeamName?: string
  homeTeamPhoto?: string
  isHaveCollectVideo?: boolean
  isHaveRecord?: boolean
  isHot?: boolean
  matchID?: number
  matchRules?: number
  matchStatus?: number
  peopleCountMax?: number
  roundName?: string
  /**
   * The spelling is also the JSON key, since the field table sets no other one. Renaming the
   * property needs an explicit key there; the match record receives the value as seasonID.
   */
  seasionID?: number
  sportType?: number
  stadiumName?: string
  status?: number
  isOnline?: boolean
  realTime?: string
  proceedTime?: number
  hotCount?: number
  time?: number
  isMatchTimeDown?: boolean

  /**
   * The readers differ from those of the schedule row: score points are plain integers here, while
   * time and proceedTime use the looser reader.
   */
  static fields: Fields<Schedule> = {
    applyStatus: int,
    awayScoreAll: int,
    awayScorePoint: int,
    awayTeamID: int,
    awayTeamName: text,
    awayTeamPhoto: text,
    cityID: int,
    competitionID: int,
    competitionName: text,
    date: text,
    displayStateName: text,
    homeScoreAll: int,
    homeScorePoint: int,
    homeTeamID: int,
    homeTeamName: text,
    homeTeamPhoto: text,
    isHaveCollectVideo: bool,
    isHaveRecord: bool,
    isHot: bool,
    matchID: int,
    matchRules: int,
    matchStatus: int,
    peopleCountMax: int,
    roundName: text,
    seasionID: int,
    sportType: int,
    stadiumName: text,
    status: int,
    isOnline: flag.readOnly(),
    realTime: text.readOnly(),
    proceedTime: looseInt.readOnly(),
    hotCount: count.readOnly(),
    time: looseInt.readOnly(),
    isMatchTimeDown: flag,
  }

  /** This row as a match record. */
  fromMatchInfo(): MatInfoDataModel {
    // The sport, the season and the rules come from the row itself, so callers need not add them.
    // The two flags are passed on without a default and may stay undefined, unlike in toMatchInfo.
    return MatInfoDataModel.of({
      ..._matchValuesOf(this),
      seasonID: this.seasionID,
      sportType: this.sportType,
      isHaveCollectVideo: this.isHaveCollectVideo,
      isHaveRecord: this.isHaveRecord,
      applyStatus: this.applyStatus,
      cityID: this.cityID,
      matchRules: this.matchRules,
    })
  }
}

/**
 * The union type lets only properties that both row classes have be read here, so a value known to
 * one kind belongs in that kind's own conversion. A field added here reaches both conversions. The
 * general matchStatus is left out, and status is copied without falling back to it.
 */
function _matchValuesOf(row: CompetitionScheduleData | Schedule): Partial<MatInfoDataModel> {
  return {
    asOf: row.asOf,
    matchID: row.matchID,
    homeTeamID: row.homeTeamID,
    homeTeamName: row.homeTeamName,
    homeTeamPhoto: row.homeTeamPhoto,
    homeScoreAll: row.homeScoreAll,
    homeScorePoint: row.homeScorePoint,
    awayTeamID: row.awayTeamID,
    awayTeamName: row.awayTeamName,
    awayTeamPhoto: row.awayTeamPhoto,
    awayScoreAll: row.awayScoreAll,
    awayScorePoint: row.awayScorePoint,
    competitionID: row.competitionID,
    competitionName: row.competitionName,
    date: row.date,
    status: row.status,
    displayStateName: row.displayStateName,
    stadiumName: row.stadiumName,
    isOnline: row.isOnline,
    time: row.time,
    realTime: row.realTime,
    proceedTime: row.proceedTime,
    hotCount: row.hotCount,
    isMatchTimeDown: row.isMatchTimeDown,
  }
}
