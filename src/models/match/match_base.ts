import { MatchStatusType, MatStateType } from '@/common/match_status'
import {
  bool,
  custom,
  type Fields,
  flag,
  int,
  type Json,
  looseInt,
  Model,
  rawList,
  real,
  records,
  text,
} from '@/platform/model'
import { StringTool } from '@/utils/text/string_tool'
import { DisplayConfigModel, QuarterScoresDataModel } from './match_parts'

/** What a match's list record and its detail record have in common. */
export abstract class MatchBase extends Model {
  matchID?: number
  sportType?: number
  /** The detailed status, from the sport's own table. */
  status?: number
  displayStateName?: string
  date?: string
  roundName?: string
  homeTeamID?: number
  homeTeamName?: string
  homeTeamPhoto?: string
  homeScoreAll?: number
  awayTeamID?: number
  awayTeamName?: string
  awayTeamPhoto?: string
  awayScoreAll?: number
  /** Football: the penalty shoot-out. */
  homeScorePoint?: number
  awayScorePoint?: number
  competitionID?: number
  seasonID?: number
  competitionName?: string
  competitionLogo?: string
  /** Players per side; the match's own number holds over the competition's. */
  competitionRules?: number
  matchRules?: number
  rankingRule?: number
  compVIPID?: string
  stadiumName?: string
  stadiumLongitude?: number
  stadiumLatitude?: number
  isFavorite?: boolean
  isCompetitionFavorite?: boolean
  /** One round of a series that shares `challengeMatchID` and a chat room. */
  isChallengeMatch?: boolean
  challengeMatchID?: number
  /** The length of a half or a regular period. */
  time?: number
  isMatchTimeDown?: boolean
  /** Football: when the running half kicked off. */
  realTime?: string
  /** Basketball: the clock. */
  proceedTime?: number
  compPausedMode?: number
  /** Basketball: the time-outs taken. */
  homePaused?: unknown[]
  awayPaused?: unknown[]
  scoringCommandMode?: number
  /** The set in play; in basketball the number of regular periods. */
  quarter?: number
  otQuarter?: number
  /** The points of the set in play. */
  quarterHomeScore?: number
  quarterAwayScore?: number
  /** Who holds set point and match point. */
  quarterPointTeamID?: number
  matchPointTeamID?: number
  quarterScores?: QuarterScoresDataModel[]
  /** Sets needed to win. */
  winOutCount?: number
  winOutTeamID?: number
  giftSwitch?: boolean
  displayConfig?: DisplayConfigModel

  static fields: Fields<MatchBase> = {
    matchID: int,
    sportType: int,
    status: int,
    displayStateName: text,
    date: text,
    roundName: text,
    homeTeamID: int,
    homeTeamName: text,
    homeTeamPhoto: text,
    homeScoreAll: int,
    awayTeamID: int,
    awayTeamName: text,
    awayTeamPhoto: text,
    awayScoreAll: int,
    homeScorePoint: looseInt.or(0),
    awayScorePoint: looseInt.or(0),
    competitionID: int,
    seasonID: int,
    competitionName: text,
    competitionLogo: text,
    competitionRules: int,
    matchRules: int,
    rankingRule: int,
    compVIPID: text.key('compVIPId'),
    stadiumName: text,
    stadiumLongitude: real,
    stadiumLatitude: real,
    isFavorite: flag,
    isCompetitionFavorite: flag,
    isChallengeMatch: flag,
    challengeMatchID: int,
    time: int,
    isMatchTimeDown: flag,
    realTime: text,
    proceedTime: looseInt,
    compPausedMode: int,
    homePaused: rawList,
    awayPaused: rawList,
    scoringCommandMode: int,
    quarter: int,
    otQuarter: int,
    quarterHomeScore: int,
    quarterAwayScore: int,
    quarterPointTeamID: int,
    matchPointTeamID: int,
    quarterScores: records(() => QuarterScoresDataModel)
      .or(() => [])
      .writtenAs((sets) => sets ?? []),
    winOutCount: int,
    winOutTeamID: int,
    giftSwitch: bool.or(true),
    displayConfig: custom((value) => DisplayConfigModel.fromJson(value)),
  }

  get matchStatus(): MatStateType {
    return MatchStatusType.getMatchStatus(this.sportType, this.status)
  }

  get hasScore(): boolean {
    return MatchStatusType.hasScore(this.sportType, this.status, this)
  }

  getChatMatchID(): number | undefined {
    return this.isChallengeMatch ? this.challengeMatchID : this.matchID
  }

  getChatRoomID(): string {
    return `${this.getChatMatchID() ?? ''}${this.sportType ?? ''}`
  }

  isChallengeNotFinish(): boolean {
    return this.isChallengeMatch === true && this.matchStatus !== MatStateType.end
  }

  getCheckedHomeScoreAll(): string {
    return this._checkScore({ score: this.homeScoreAll, teamID: this.homeTeamID })
  }

  getCheckedAwayScoreAll(): string {
    return this._checkScore({ score: this.awayScoreAll, teamID: this.awayTeamID })
  }

  override toJson(): Json {
    return { ...super.toJson(), matchStatus: this.matchStatus }
  }

  /** The values of the fields above. Lists and nested records are shared. */
  protected _baseValues(): Partial<Pick<MatchBase, keyof Fields<MatchBase>>> {
    const names = [...Object.keys(MatchBase.fields), 'asOf']
    return Object.fromEntries(names.map((name) => [name, this[name as keyof this]]))
  }

  private _checkScore(side: { score?: number; teamID?: number }): string {
    const { sportType, status, winOutTeamID, matchRules: rules = this.competitionRules } = this
    return StringTool.checkScore({ ...side, rules, sportType, status, winOutTeamID })
  }
}
