/*
 * Gathers the functions that a match's screen calls under one class and manages that screen's push
 * groups. Most fields only pass on functions from the match_details modules, while joinPush and
 * quitGroup do work of their own. Both look up the match's entry in MatchWebSocketCache, whose
 * pushActions records the joined groups and whose pageLocation records where the match is shown,
 * then tell ScorePushReqService what to join or leave. That record lies in the cache and not here,
 * so an instance other than the one that joined can also quit.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { WebSocketAction } from '@/common/web_socket_action'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import * as basketball from './match_details/basketball_sections'
import { catchUp } from './match_details/catch_up'
import { getMatchDetailsRouter } from './match_details/details_router'
import * as football from './match_details/football_sections'
import { checkSingleVipTimeShift, loadFuncFeeData } from './match_details/paid_features'
import { getMatchVideoMap } from './match_details/sections'
import { getStatusStr, isShowPlayTime } from './match_details/status_text'
import { getTabBarModel } from './match_details/tabs'
import { ScorePushReqService } from './score_push_req_service'

/** Lists share these groups, so a match's own screen never leaves them. */
const SCORE_KINDS: string[] = [WebSocketAction.FBScore, WebSocketAction.BtBScore, WebSocketAction.TMatchScore]

/** What a screen of one match needs. Instances hold nothing of their own. */
export class MatchDetailsReqService {
  static readonly dealWithFullCountStatData = basketball.dealWithFullCountStatData

  readonly getStatusStr = getStatusStr
  readonly isShowPlayTime = isShowPlayTime
  readonly getMatchDetailsRouter = getMatchDetailsRouter
  readonly getTabBarModel = getTabBarModel
  readonly checkSingleVipTimeShift = checkSingleVipTimeShift
  readonly loadFuncFeeData = loadFuncFeeData
  readonly catchUp = catchUp

  readonly getBasketballDetailsDynamic = basketball.getBasketballDetailsDynamic
  readonly getBasketBallDetailsScore = basketball.getBasketBallDetailsScore
  readonly getScoreList = basketball.getScoreList
  readonly listBasketBallOptimal = basketball.listBasketBallOptimal
  readonly getBasketballPlayerCount = basketball.getBasketballPlayerCount
  readonly getBasketballTeamCount = basketball.getBasketballTeamCount
  readonly getFootballDetailsDynamic = football.getFootballDetailsDynamic
  readonly listFootballDynamicEvent = football.listFootballDynamicEvent
  readonly listFootballFullCount = football.listFootballFullCount
  readonly getMatchVideoMap = getMatchVideoMap

  private readonly _push = new ScorePushReqService()

  /** Tells the cache of the match, and joins the groups that it is not in yet. */
  joinPush(match: MatInfoDataModel, { isLiveRoom = false } = {}): void {
    const { matchID, sportType } = match
    if (matchID === undefined) return
    const fresh = new MatchWebSocketCache(match)
    ScorePushModelNoti.getMatchPushCache(fresh)
    // An entry found here may already hold groups that a list has joined, and these must survive.
    // The fresh one serves when nothing is found.
    const entry = MatchWebSocketCache.find({ matchID, sportType }) ?? fresh

    // Must be worked out before pushActions is widened below, or nothing would be left to join. If
    // a list has already joined FBScore, that kind drops out here, and no missed scores are asked
    // for on its account.
    const kinds = WebSocketAction.getMatchDetailAllAction(sportType).filter(
      (kind) => !entry.pushActions?.has(kind),
    )
    entry.pageLocation = PageIndexType.matchDetail
    entry.pushActions = new Set([...(entry.pushActions ?? []), ...kinds])
    this._push.joinGroup([String(matchID)], kinds)
    if (kinds.some((kind) => SCORE_KINDS.includes(kind))) void this._push.askForMissed([match])
    if (match.isChallengeNotFinish() && !isLiveRoom) this._push.joinMatchChange(match)
  }

  quitGroup(matchID: string, sportType: number | undefined): void {
    const entry = MatchWebSocketCache.find({ matchID, sportType })
    if (!entry?.pushActions?.size) return
    // Only score kinds stay on record, so the next joinPush finds the others missing and joins
    // them again.
    entry.pushActions = new Set([...entry.pushActions].filter((kind) => SCORE_KINDS.includes(kind)))
    entry.pageLocation = PageIndexType.listPages
    // Starts from the sport's whole list and not from the entry, so a kind that was never recorded
    // is quit as well.
    const kinds = WebSocketAction.getMatchDetailAllAction(sportType).filter(
      (kind) => !SCORE_KINDS.includes(kind),
    )
    this._push.quitGroup([matchID], kinds)
  }
}
