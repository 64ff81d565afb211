// A score push becomes a partial match record, which is merged into the cached one.
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { MatchBase } from '@/models/match/match_base'
import { QuarterScoresDataModel } from '@/models/match/match_parts'
import { BkbPushModel, FtbPushModel, TMatchScoreWebSocketModel } from '@/models/socket/score_push_models'
import { getInt } from '@/platform/loose'
import type { Json } from '@/platform/model'
import { nextMoment } from '@/platform/moment'
import { Provider } from '@/platform/notifier'
import { FtbMatchEventPushModelNoti, FtbMatchStatPushModelNoti } from '@/provider/match_stat_notis'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { RequestTool } from '@/request/request_tool'

/** All who have the match in a list hear of its end at once, and must not all ask at once. */
const SPREAD_MS = 4000

/** Matches that have begun or ended, until they are asked for. */
const _movedOn = new Set<MatchWebSocketCache>()

/** No push says that a stream has begun or ended, or that there are videos now. */
function _askForVideos(entry: MatchWebSocketCache): void {
  if (_movedOn.size === 0) {
    const ask = async () => {
      const matches = [..._movedOn].map(({ matchInfo }) => matchInfo)
      _movedOn.clear()
      await new RequestTool().match.matchListByIds(matches)
    }
    setTimeout(() => ask().catch(console.warn), SPREAD_MS * (0.5 + Math.random() / 2))
  }
  _movedOn.add(entry)
}

/** Tells the match's live copy. The record has only what was pushed. */
export function applyPush(
  match: MatInfoDataModel,
  live?: ConstructorParameters<typeof MatchWebSocketCache>[1],
): void {
  const entry = MatchWebSocketCache.find(match)
  match.asOf = nextMoment()
  Provider.of(ScorePushModelNoti).addMapMatchInfo(new MatchWebSocketCache(match, live))
  if (entry?.movedOnAt === match.asOf) _askForVideos(entry)
}

/** Of a football match, with the shoot-out counted in. */
export function finalScoreText(match: MatchBase): string {
  const home = (match.homeScoreAll ?? 0) + (match.homeScorePoint ?? 0)
  const away = (match.awayScoreAll ?? 0) + (match.awayScorePoint ?? 0)
  return `${home}-${away}`
}

/** Ends the timeline of a finished football match. */
export function markFinalWhistle(match: MatInfoDataModel): void {
  if (match.matchStatus !== MatStateType.end) return
  Provider.of(FtbMatchEventPushModelNoti).updateMatchEndState(match.matchID, finalScoreText(match))
}

export function getFootballScore(matchID: number, data: Json): void {
  const push = FtbPushModel.fromJson(data)
  const overall = push.scoreAll?.map(getInt)
  const score = overall?.some((goals) => goals > 0) ? overall : push.score?.map(getInt)
  const match = MatInfoDataModel.of({
    matchID,
    sportType: SportType.football,
    status: push.status,
    homeScoreAll: score?.[0],
    awayScoreAll: score?.[1],
    homeScorePoint: getInt(push.scorePoint?.[0]),
    awayScorePoint: getInt(push.scorePoint?.[1]),
    realTime: push.tStartTime,
  })
  if (score?.length) {
    applyPush(match)
    markFinalWhistle(match)
  }
  if (match.matchStatus === MatStateType.noStart) {
    Provider.of(FtbMatchStatPushModelNoti).updateMatchStat([], matchID)
    Provider.of(FtbMatchEventPushModelNoti).updateMatchEvent([], matchID)
  }
}

export function getBasketballScore(matchID: number, data: Json): void {
  const push = BkbPushModel.fromJson(data)
  const orZeros = (row?: unknown[]) => (row?.length ? row : [0, 0, 0, 0, 0, 0])
  const scoreCount = {
    homeList: orZeros(push.aScore),
    awayList: orZeros(push.bScore),
    aScoreOT: push.aScoreOT ?? [],
    bScoreOT: push.bScoreOT ?? [],
  }
  const match = MatInfoDataModel.of({
    matchID,
    sportType: SportType.basketball,
    status: push.status,
    homeScoreAll: getInt(scoreCount.homeList[0]),
    awayScoreAll: getInt(scoreCount.awayList[0]),
    otQuarter: push.otQuarter,
    proceedTime: getInt(push.time),
  })
  applyPush(match, { paused: push.paused, pausedType: push.pausedType, scoreCount })
}

/** Badminton, table tennis and volleyball. */
export function tmatchScoreMsg(matchID: number, data: Json): void {
  const push = TMatchScoreWebSocketModel.fromJson(data)
  const justBegun = push.status === 1 && push.currentQuarter === 1 && !push.quarterScores?.length
  const match = MatInfoDataModel.of({
    matchID,
    sportType: push.sportType,
    status: push.status,
    homeScoreAll: push.homeScoreAll,
    awayScoreAll: push.awayScoreAll,
    quarter: push.currentQuarter,
    quarterHomeScore: push.quarterHomeScore,
    quarterAwayScore: push.quarterAwayScore,
    homeClothesColor: push.homeColor,
    awayClothesColor: push.awayColor,
    quarterScores: justBegun
      ? [QuarterScoresDataModel.of({ quarterID: 1, homeScore: 0, awayScore: 0 })]
      : push.quarterScores,
  })
  applyPush(match)
}
