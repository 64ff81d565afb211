import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { isSetScored, SportType } from '@/common/sport_type'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ChangeNotifier } from '@/platform/notifier'

function _takePause(fresh: MatchWebSocketCache, cached: MatchWebSocketCache): boolean {
  const { paused, pausedType } = cached
  cached.paused = fresh.paused ?? paused
  cached.pausedType = fresh.pausedType ?? pausedType
  return cached.paused !== paused || cached.pausedType !== pausedType
}

function _setScoreCount({ quarterScores = [], homeScoreAll, awayScoreAll }: MatInfoDataModel): ScoreCount {
  return {
    homeList: [...quarterScores.map((set) => set.homeScore), homeScoreAll].map((score) => score?.toString()),
    awayList: [...quarterScores.map((set) => set.awayScore), awayScoreAll].map((score) => score?.toString()),
  }
}

/** Tells that some match's score changed. A view of one match listens with `useMatchCache` instead. */
export class ScorePushModelNoti extends ChangeNotifier {
  /** Stores the entry, or merges it into the cached one. Answers whether the match or its pause changed. */
  static getMatchPushCache(fresh: MatchWebSocketCache): boolean {
    const match = fresh.matchInfo
    const cached = MatchWebSocketCache.find(match.matchID, match.sportType)
    if (!cached) {
      MatchWebSocketCache.put(fresh)
      return true
    }

    const tableBefore = JSON.stringify(cached.scoreCount)
    cached.matchInfo.quarterScores?.sort((a, b) => (a.quarterID ?? 0) - (b.quarterID ?? 0))
    let changed = MatInfoDataModel.copy(match, cached.matchInfo)
    if (match.sportType === SportType.basketball) {
      changed = _takePause(fresh, cached) || changed
      cached.scoreCount = fresh.scoreCount
    } else if (isSetScored(match.sportType) && match.quarterScores) {
      cached.scoreCount = _setScoreCount(match)
    }
    if (changed || JSON.stringify(cached.scoreCount) !== tableBefore) cached.notifyListeners()
    return changed
  }

  addMapMatchInfo(entry: MatchWebSocketCache): void {
    if (ScorePushModelNoti.getMatchPushCache(entry)) this.notifyListeners()
  }
}
