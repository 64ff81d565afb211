/*
 * Works out the order and the wording of the hot match cards. Sorting looks each match up in the
 * push cache, so it follows the current status, whereas the two text functions read just the
 * record they are given and need the live one from their caller.
 */
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatchStatusType, MatStateType } from '@/common/match_status'
import { endText, type Side } from '@/components/match_card/match_card_texts'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TimeTool } from '@/utils/text/time_tool'

/** Under way, to come, over: as the pushes have left the item's match. */
export function phaseOf({ match }: DisDataModel): number {
  const live = match && MatchWebSocketCache.liveOf(match)
  // An item without a match fails both tests and lands in phase 1.
  if (live?.matchStatus === MatStateType.playing) return 0
  return live?.matchStatus === MatStateType.end ? 2 : 1
}

/** By phase, and the latest results first. One without a date is the last of its phase. */
export function sortHotMatches(items: readonly DisDataModel[]): DisDataModel[] {
  const placed = items.map((item) => {
    const start = TimeTool.tryParse(item.match?.date)?.getTime()
    const phase = phaseOf(item)
    return { item, phase, time: start === undefined ? Number.MAX_SAFE_INTEGER : phase === 2 ? -start : start }
  })
  // `placed` is a new array, so sorting it leaves the caller's `items` in their order. Equal items
  // keep their relative places.
  return placed.sort((a, b) => a.phase - b.phase || a.time - b.time).map(({ item }) => item)
}

export function scoreText(match: MatInfoDataModel, side: Side): string {
  if (!match.hasScore) return '-'
  // A side without a score reads '0' during play, but '-' otherwise.
  if (match[`${side}ScoreAll`] === undefined) return match.matchStatus === MatStateType.playing ? '0' : '-'
  return side === 'home' ? match.getCheckedHomeScoreAll() : match.getCheckedAwayScoreAll()
}

export function timeText(match: MatInfoDataModel): string {
  if (match.matchStatus === MatStateType.noStart) {
    // `||` also catches an empty text from the formatter, not only a missing one.
    return match.isOnline ? '直播中' : TimeTool.toNearDay(match.date, { namesYesterday: true }) || '未开始'
  }
  if (match.matchStatus === MatStateType.end) {
    return match.isOnline ? '直播中' : endText(match)
  }
  return MatchStatusType.getStatusStr(match.sportType, match.status, match)
}
