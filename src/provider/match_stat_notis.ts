// What the match page's pushes bring. It is kept in the match's cache entry, whose listeners hear of it too.
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import type { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { BkbPlayingTimeModel } from '@/models/match/bkb_player_model'
import { FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { ChangeNotifier } from '@/platform/notifier'
import { Res } from '@/utils/look/res'

type MatchId = number | string | undefined
type Details = Pick<MatchWebSocketCache, 'ftbEventList' | 'ftbStatList' | 'bkbStat' | 'bkbPlayingTimes'>

/**
 * The write path that the notifiers below share: each passes the one field it is concerned with,
 * and the match and sport select the entry.
 */
abstract class EntryNoti extends ChangeNotifier {
  /** A match without an entry is nobody's concern. */
  protected store(matchID: MatchId, sportType: SportType, details: Details): void {
    const entry = MatchWebSocketCache.find({ matchID, sportType })
    if (!entry) return
    // `Object.assign` returns the entry itself, so its own listeners hear first and those of this
    // notifier second. Fields that `details` doesn't name keep their values.
    Object.assign(entry, details).notifyListeners()
    this.notifyListeners()
  }
}

/**
 * Takes over the time of the last event, or 1 without one, and sits on the opposite side: after
 * team 2 it gets 1, otherwise 2.
 */
export function finalWhistle(last: FtbDynamicEventModel | undefined, score: string): FtbDynamicEventModel {
  return FtbDynamicEventModel.of({
    type: FtbEventType.matchEnd,
    time: last?.time ?? 1,
    teamType: last?.teamType === 2 ? 1 : 2,
    playerName: '比赛结束',
    score,
    icon: Res.iconWhistle,
  })
}

export class FtbMatchEventPushModelNoti extends EntryNoti {
  updateMatchEvent(events: FtbDynamicEventModel[], matchID: MatchId): void {
    this.store(matchID, SportType.football, { ftbEventList: events })
  }

  /** Ends the match's timeline with the final whistle, once. */
  updateMatchEndState(matchID: MatchId, score: string): void {
    const events = MatchWebSocketCache.find({ matchID, sportType: SportType.football })?.ftbEventList
    // Stops for a match without an entry or without a list. An empty list passes and gets the
    // whistle alone, at time 1.
    if (!events) return
    const ended = events.some((event) => event.type === FtbEventType.matchEnd)
    // A repeated call stores the same list again, so listeners are told but the first whistle and
    // its score stay. The spread leaves the cached array itself untouched.
    this.updateMatchEvent(ended ? events : [...events, finalWhistle(events.at(-1), score)], matchID)
  }
}

export class FtbMatchStatPushModelNoti extends EntryNoti {
  updateMatchStat(rows: FullStatCountModel[], matchID: MatchId): void {
    this.store(matchID, SportType.football, { ftbStatList: rows })
  }
}

export class BkbMatStatModelNoti extends EntryNoti {
  updateMatchStat(stat: BkbDetailsDynamicModel, matchID: MatchId): void {
    this.store(matchID, SportType.basketball, { bkbStat: stat })
  }
}

export class BkbPlayingTimeModelNoti extends EntryNoti {
  updateMatchStat(rows: BkbPlayingTimeModel[] | undefined, matchID: MatchId): void {
    // An empty or absent list is ignored, so the playing times known so far survive it.
    if (rows?.length) this.store(matchID, SportType.basketball, { bkbPlayingTimes: rows })
  }
}
