import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { BkbPausedType } from '@/common/basketball_enums'
import { MatStateType } from '@/common/match_status'
import { isSetScored, SportType } from '@/common/sport_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ChangeNotifier } from '@/platform/notifier'

const NO_PAUSE = { paused: false, pausedType: BkbPausedType.noPaused }

/** A reply tells of no pause, but may rule one out. */
function _takePause(fresh: MatchWebSocketCache, cached: MatchWebSocketCache): boolean {
  const { paused, pausedType, matchInfo } = cached
  const isOver = fresh.paused === undefined && matchInfo.matchStatus !== MatStateType.playing
  const news = isOver ? NO_PAUSE : fresh
  cached.paused = news.paused ?? paused
  cached.pausedType = news.pausedType ?? pausedType
  return cached.paused !== paused || cached.pausedType !== pausedType
}

/** A reply has no table either. The known one is old when it doesn't add up to the score. */
function _isOldTable({ scoreCount = {}, matchInfo }: MatchWebSocketCache): boolean {
  const totals = [scoreCount.homeList, scoreCount.awayList].map((row) => Number(row?.[0] ?? 0))
  return totals[0] !== (matchInfo.homeScoreAll ?? 0) || totals[1] !== (matchInfo.awayScoreAll ?? 0)
}

function _setScoreCount({ quarterScores = [], homeScoreAll, awayScoreAll }: MatInfoDataModel): ScoreCount {
  return {
    homeList: [...quarterScores.map((set) => set.homeScore), homeScoreAll].map((score) => score?.toString()),
    awayList: [...quarterScores.map((set) => set.awayScore), awayScoreAll].map((score) => score?.toString()),
  }
}

/** Tells that some match's score changed. A view of one match listens with `useMatchCache` instead. */
export class ScorePushModelNoti extends ChangeNotifier {
  /**
   * The one way into the cache, for replies and pushes: stores the entry, or tells the cached one what is newer
   * than what it knows. Answers whether the match or its pause changed.
   */
  static getMatchPushCache(fresh: MatchWebSocketCache): boolean {
    const match = fresh.matchInfo
    const cached = MatchWebSocketCache.find(match)
    if (!cached) {
      MatchWebSocketCache.put(fresh)
      return true
    }

    const tableBefore = JSON.stringify(cached.scoreCount)
    const { matchInfo } = cached
    matchInfo.quarterScores?.sort((a, b) => (a.quarterID ?? 0) - (b.quarterID ?? 0))
    let changed = cached.learn(match)
    if (match.sportType === SportType.basketball) {
      changed = _takePause(fresh, cached) || changed
      if (fresh.scoreCount || _isOldTable(cached)) cached.scoreCount = fresh.scoreCount
    } else if (
      isSetScored(match.sportType) &&
      match.quarterScores &&
      match.quarterScores === matchInfo.quarterScores
    ) {
      cached.scoreCount = _setScoreCount(matchInfo)
    }
    if (changed || JSON.stringify(cached.scoreCount) !== tableBefore) cached.notifyListeners()
    return changed
  }

  addMapMatchInfo(entry: MatchWebSocketCache): void {
    if (ScorePushModelNoti.getMatchPushCache(entry)) this.notifyListeners()
  }
}
