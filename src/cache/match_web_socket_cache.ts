import { MatStateType } from '@/common/match_status'
import type { PageIndexType } from '@/common/page_index_type'
import type { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { BkbPlayingTimeModel } from '@/models/match/bkb_player_model'
import type { FtbDynamicEventModel } from '@/models/match/ftb_dynamic_event_model'
import type { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LIVE_FIELDS } from '@/models/match/match_merge'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { MatchResultEventModel } from '@/models/match/match_result_event_model'
import { ChangeNotifier, useListenInTab } from '@/platform/notifier'
import { G } from '@/utils/g'

/** The rows of a match's score table, by period. The overtime rows are basketball's. */
export type ScoreCount = Partial<Record<'homeList' | 'awayList' | 'aScoreOT' | 'bScoreOT', unknown[]>>

type Subscription = Partial<
  Pick<MatchWebSocketCache, 'pageLocation' | 'pushActions' | 'time' | 'scoreCount' | 'paused' | 'pausedType'>
>

/** By name, since two numbers are easily swapped. A match, too, is a key of itself. */
interface MatchKey {
  matchID?: number | string
  sportType?: number
}

const LEARNED = [...LIVE_FIELDS, 'date'] as const
type Learned = (typeof LEARNED)[number]
const TOTALS: readonly Learned[] = ['hotCount', 'isHaveRecord', 'isHaveCollectVideo']

/** The row of a challenge has the first day and the totals of its series, of which a round knows its part. */
function _isPart(field: Learned, match: MatInfoDataModel, held: MatInfoDataModel): boolean {
  if (!match.isChallengeMatch) return false
  return field === 'date' || (TOTALS.includes(field) && Number(match[field]) < Number(held[field]))
}

/** On these depends what the server has for a match: tabs, streams, videos, tables. */
function _stageOf({ matchStatus, isHaveRecord, isHaveCollectVideo, date }: MatInfoDataModel): string {
  return [matchStatus, isHaveRecord === true, isHaveCollectVideo === true, date].join()
}

/** What tables and records count. A score can be corrected after the end, and a match be played on. */
function _resultOf({ matchStatus, homeScoreAll, awayScoreAll }: MatInfoDataModel): string {
  return matchStatus === MatStateType.end ? `${homeScoreAll}:${awayScoreAll}` : ''
}

/** Stand-ins for the entries that views wait for. */
const _awaited = new Map<string, ChangeNotifier>()

/**
 * The live copy of one match and what it is subscribed to. An entry lasts for the whole run.
 * Whoever changes an entry calls its `notifyListeners`, so that only the views of that match redraw.
 */
export class MatchWebSocketCache extends ChangeNotifier {
  /** Add to it with `put`. */
  static readonly matchMap = new Map<string, MatchWebSocketCache>()

  /** Where the match was last subscribed. */
  pageLocation?: PageIndexType
  pushActions?: Set<string>
  /** The match clock, in seconds. */
  time?: number
  scoreCount?: ScoreCount
  paused?: boolean
  /** A `BkbPausedType`. */
  pausedType?: number
  ftbStatList?: FullStatCountModel[]
  ftbEventList?: FtbDynamicEventModel[]
  bkbStat?: BkbDetailsDynamicModel
  /** Pushed since the box score was last loaded. */
  bkbPlayingTimes?: BkbPlayingTimeModel[]
  /** When the match last began, ended, got videos or was moved. What was asked for before is out of date. */
  movedOnAt = 0
  /** The moment of each value that came after the first record. */
  private readonly _toldAt: Partial<Record<Learned, number>> = {}
  private readonly _begunAt = this.matchInfo.asOf ?? 0

  constructor(
    public matchInfo: MatInfoDataModel,
    subscription: Subscription = {},
  ) {
    super()
    Object.assign(this, subscription)
  }

  /**
   * Takes what is newer than what is known, and what is missing. A reply that a push has overtaken still brings
   * the rest. Answers whether that was a change.
   */
  learn(match: MatInfoDataModel): boolean {
    const held = this.matchInfo
    const stage = _stageOf(held)
    const result = _resultOf(held)
    let news = match
    const at = match.asOf ?? 0
    for (const field of LEARNED) {
      if (match[field] === undefined) continue
      const isOld = at < (this._toldAt[field] ?? this._begunAt) || _isPart(field, match, held)
      if (isOld && held[field] !== undefined) {
        if (news === match) news = match.clone()
        news[field] = undefined
      } else this._toldAt[field] = at
    }
    const { date } = held
    const isMoved = news.date !== undefined && news.date !== date
    if (isMoved) held.date = news.date
    const hasChanged = MatInfoDataModel.copy(news, held) || isMoved
    if (_stageOf(held) !== stage) this.movedOnAt = at
    if (isMoved && date) G.eventBus.fire(MatchMovedEventModel.of({ match: held }))
    if (_resultOf(held) !== result) G.eventBus.fire(MatchResultEventModel.of({ match: held }))
    return hasChanged
  }

  static getKey({ matchID, sportType }: MatchKey = {}): string {
    return `${matchID ?? null}_${sportType ?? null}`
  }

  static find(match?: MatchKey): MatchWebSocketCache | undefined {
    return MatchWebSocketCache.matchMap.get(MatchWebSocketCache.getKey(match))
  }

  /** The match as it stands now. */
  static liveOf(match: MatInfoDataModel): MatInfoDataModel {
    const live = MatchWebSocketCache.find(match)?.matchInfo
    // The record of the list that subscribed first is the live copy itself.
    if (!live || live === match) return match
    const copy = match.clone()
    copy.date = live.date || match.date
    MatInfoDataModel.copy(live, copy)
    return copy
  }

  /** Stores the entry under its match's key, and tells the views that waited for it or showed the one before. */
  static put(entry: MatchWebSocketCache): void {
    const key = MatchWebSocketCache.getKey(entry.matchInfo)
    const before = MatchWebSocketCache.matchMap.get(key) ?? _awaited.get(key)
    MatchWebSocketCache.matchMap.set(key, entry)
    _awaited.delete(key)
    before?.notifyListeners()
  }

  /** What a view of the match listens to: its entry, or until there is one, a notifier that announces it. */
  static notifierOf(match?: MatchKey): ChangeNotifier {
    const key = MatchWebSocketCache.getKey(match)
    const known = MatchWebSocketCache.matchMap.get(key) ?? _awaited.get(key)
    if (known) return known
    const standIn = new ChangeNotifier()
    _awaited.set(key, standIn)
    return standIn
  }
}

/** The match's entry, if it has one. The view redraws when the entry appears or changes. */
export function useMatchCache(match?: MatchKey): MatchWebSocketCache | undefined {
  useListenInTab(MatchWebSocketCache.notifierOf(match))
  return MatchWebSocketCache.find(match)
}

/** The match as it stands now. The view redraws when that changes. */
export function useLiveMatch(match: MatInfoDataModel): MatInfoDataModel {
  useMatchCache(match)
  return MatchWebSocketCache.liveOf(match)
}
