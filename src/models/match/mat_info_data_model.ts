import type { MatStateType } from '@/common/match_status'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { count, type Fields, flag, int, type Json, looseInt, record, records, text } from '@/platform/model'
import { MatDetailModel } from './mat_detail_model'
import { MatchBase } from './match_base'
import { mergeLiveFields } from './match_merge'
import { LiveProgramDataModel } from './match_parts'

/**
 * A match as lists and cards show it, and as the push cache keeps it current. A list may be the same for
 * everybody, so it tells no `relations`: the star asks.
 */
export class MatInfoDataModel extends MatchBase {
  /** The server's row id, not the match id. */
  id?: number
  city?: string
  cityID?: number
  halfTime?: number
  startDate?: string
  periodMode?: string
  periodID?: number
  roundNum?: number
  createTime?: string
  updateTime?: string
  applyStatus?: number
  isHaveCollectVideo?: boolean
  isHaveRecord?: boolean
  hasLive?: boolean
  /** Being streamed right now. */
  isOnline?: boolean
  liveProgram?: LiveProgramDataModel
  hotCount?: number
  homeClothesColor?: number
  awayClothesColor?: number
  homeTeamRemoved?: boolean
  awayTeamRemoved?: boolean
  /** Rounds played in the challenge series. */
  challengeMatchNum?: number
  advertisingModels?: LiPlayerAdvert[]

  static fields: Fields<MatInfoDataModel> = {
    ...MatchBase.fields,
    id: int,
    city: text,
    cityID: int,
    halfTime: int,
    startDate: text,
    periodMode: text,
    periodID: int,
    roundNum: int,
    createTime: text,
    updateTime: text,
    applyStatus: int,
    isHaveCollectVideo: flag,
    isHaveRecord: flag,
    hasLive: flag,
    isOnline: flag,
    liveProgram: record(() => LiveProgramDataModel),
    hotCount: count,
    homeClothesColor: looseInt,
    awayClothesColor: looseInt,
    homeTeamRemoved: flag,
    awayTeamRemoved: flag,
    challengeMatchNum: int,
    advertisingModels: records(() => LiPlayerAdvert)
      .or(() => [])
      .writtenAs((adverts) => adverts ?? []),
    homeScoreAll: looseInt,
    awayScoreAll: looseInt,
    quarterHomeScore: int.readOnly(),
    quarterAwayScore: int.readOnly(),
    quarterPointTeamID: int.readOnly(),
    matchPointTeamID: int.readOnly(),
  }

  /** Merges what changes during a match into `to`, and tells whether that counts as a change. */
  static copy(from?: MatInfoDataModel, to?: MatInfoDataModel): boolean {
    return from !== undefined && to !== undefined && mergeLiveFields(from, to)
  }

  get haveLiveProgram(): boolean {
    return this.liveProgram !== undefined
  }

  getMatchStatus(): MatStateType {
    return this.matchStatus
  }

  /** What the match page shows until its own reply comes. */
  toMatchDetails(): MatDetailModel {
    const {
      homeTeamID,
      awayTeamID,
      stadiumName,
      stadiumLongitude,
      stadiumLatitude,
      compPausedMode,
      homePaused,
      awayPaused,
      ...carried
    } = this._baseValues()
    return MatDetailModel.of({
      ...carried,
      competitionCity: this.city,
      competitionHalfTime: this.halfTime,
      competitionStartDate: this.startDate,
    })
  }

  override toJson(): Json {
    return { ...super.toJson(), haveLiveProgram: this.haveLiveProgram }
  }
}
