import { TabBarDataModel } from '@/models/config/tab_models'
import { DisDataModel } from '@/models/content/dis_data_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import type { FuncFeeOrderAndExpireInfoModel } from '@/models/wallet/func_fee_models'
import {
  blankText,
  type Checks,
  count,
  type Fields,
  flag,
  int,
  local,
  looseInt,
  looseText,
  record,
  records,
} from '@/platform/model'
import { boxScoreRemainder, boxScoreRows } from './bkb_box_score'
import type { BkbPlayerModel } from './bkb_player_model'
import { MatInfoDataModel } from './mat_info_data_model'
import { MatchBase } from './match_base'

const SQUAD_TAB = 3

/** What the match's page learns from other requests and from its user. It keeps all this when the match reloads. */
const _learnt = {
  userIsSupport: looseInt,
  hasGiftGiving: flag,
  currentSourceModel: record(() => LiSourceModel),
  sources: records(() => LiSourceModel),
  isManager: local,
  thirdPartySources: local,
  videoPurchased: local,
  clipAvailable: local,
  playerView: local,
  funcFee: local,
}

/** A match as its own page sees it. */
export class MatDetailModel extends MatchBase {
  homeTeamScore?: number
  awayTeamScore?: number
  competitionCity?: string
  competitionHalfTime?: number
  competitionStartDate?: string
  /** Basketball: the length of an overtime period. */
  overTime?: number
  homeSupportCount?: number
  awaySupportCount?: number
  muted?: boolean
  canShift?: boolean
  isHaveRecord?: boolean
  isHaveCollectVideo?: boolean
  hasCustomShareImage?: boolean
  tabs?: TabBarDataModel[]
  sponsors?: DisDataModel[]
  /** This and the next are asked for with each load of a challenge. */
  challengeNewestMatchID?: number
  challengeMatchCount?: number
  /** The side the viewer supports: 1 home, 2 away. */
  userIsSupport?: number
  hasGiftGiving?: boolean
  currentSourceModel?: LiSourceModel
  sources?: LiSourceModel[]
  isManager = false
  thirdPartySources: LiSourceModel[] = []
  /** The viewer may watch the paid videos. */
  videoPurchased = true
  clipAvailable = false
  playerView?: unknown
  funcFee?: FuncFeeOrderAndExpireInfoModel

  static fields: Fields<MatDetailModel> = {
    ...MatchBase.fields,
    homeTeamScore: int,
    awayTeamScore: int,
    competitionCity: blankText.key('city'),
    competitionHalfTime: int.key('halfTime'),
    competitionStartDate: blankText.key('startDate'),
    overTime: looseInt.readOnly(),
    homeSupportCount: count,
    awaySupportCount: count,
    muted: flag,
    canShift: flag,
    isHaveRecord: flag,
    isHaveCollectVideo: flag,
    hasCustomShareImage: flag,
    tabs: records(() => TabBarDataModel),
    sponsors: records(() => DisDataModel),
    challengeNewestMatchID: local,
    challengeMatchCount: local,
    ..._learnt,
    roundName: blankText,
    date: blankText,
    homeTeamName: blankText,
    awayTeamName: blankText,
    competitionName: blankText,
    competitionLogo: blankText,
    displayStateName: blankText,
    homeScorePoint: looseInt.readOnly(),
    awayScorePoint: looseInt.readOnly(),
    time: looseInt.readOnly(),
    stadiumName: looseText,
  }

  static checks: Checks = { cityID: int }

  /** One side's box score: starters, the other players, what was booked to the team alone, the total. */
  static transModelWithList(
    match: MatDetailModel | undefined,
    players: unknown[],
    total?: BkbPlayerModel,
  ): BkbPlayerModel[] {
    return boxScoreRows(players, total, match?.displayConfig?.playingTimeEnabled === true)
  }

  static dealWithOther(sum: BkbPlayerModel, total?: BkbPlayerModel): BkbPlayerModel | undefined {
    return total && boxScoreRemainder(sum, total)
  }

  /** Takes over what the page has learnt since it opened. */
  keepLearnt(before: MatDetailModel): void {
    const names = Object.keys(_learnt) as (keyof typeof _learnt)[]
    for (const name of names) Object.assign(this, { [name]: before[name] })
  }

  /** Appended to the match's share address. */
  getArenaParam(): string {
    return this.isChallengeNotFinish() ? '&arena=true' : ''
  }

  getSquadTabID(): string | undefined {
    return this.tabs?.find((tab) => tab.tabType === SQUAD_TAB)?.tabID
  }

  toMatchInfo(): MatInfoDataModel {
    return MatInfoDataModel.of({
      ...this._baseValues(),
      city: this.competitionCity,
      halfTime: this.competitionHalfTime,
      startDate: this.competitionStartDate,
      isOnline: Boolean(this.sources?.length),
    })
  }

  /**
   * What it tells the lists. A match's streams are asked for apart, so it can't say whether one is on air, and
   * a flag that the reply lacks reads as false.
   */
  toNews(): MatInfoDataModel {
    return Object.assign(this.toMatchInfo(), {
      isOnline: undefined,
      isHaveRecord: this.isHaveRecord || undefined,
      isHaveCollectVideo: this.isHaveCollectVideo || undefined,
    })
  }
}
