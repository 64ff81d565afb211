import type { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { BkbStatus, FtbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { isSetScored, SportType } from '@/common/sport_type'
import type { MatchBase } from '@/models/match/match_base'
import { getStatusStr, isShowPlayTime } from '@/service/match_details/status_text'

const DEFAULT_HALF_MINUTES = 30
const FULL_TIME = 90

export interface StatusLine {
  text: string
  /** The text ends in a running clock. */
  blinks?: boolean
}

function _isPutOff({ sportType, status }: MatchBase): boolean {
  if (sportType === SportType.football) return status === FtbStatus.PutOff
  return sportType === SportType.basketball && status === BkbStatus.Extension
}

/** False for a match that was opened by its id, until it has loaded. */
export function isDescribed(match: MatchBase): boolean {
  return match.date !== undefined
}

/** The header shows the kick-off, not a score. */
export function isPreStart(detail: MatchBase, entry?: MatchWebSocketCache): boolean {
  return (entry?.matchInfo ?? detail).matchStatus === MatStateType.noStart || _isPutOff(detail)
}

/** While a set is being played, its points. */
export function getScore(live: MatchBase): string {
  if (!isSetScored(live.sportType))
    return `${live.getCheckedHomeScoreAll()} - ${live.getCheckedAwayScoreAll()}`
  return live.matchStatus === MatStateType.playing
    ? `${live.quarterHomeScore ?? 0} - ${live.quarterAwayScore ?? 0}`
    : `${live.homeScoreAll ?? 0} - ${live.awayScoreAll ?? 0}`
}

function _footballMinute(detail: MatchBase, status: number | undefined, elapsed: number): string {
  const { time: half = DEFAULT_HALF_MINUTES, isMatchTimeDown } = detail
  if (isMatchTimeDown) return String(Math.max(0, half - elapsed))
  const minute = Math.max(1, status === FtbStatus.SecondHalf ? half + elapsed : elapsed)
  return minute > FULL_TIME ? `${FULL_TIME}+` : String(minute)
}

/** `elapsed` are the minutes since football's running half kicked off. */
export function getStatusLine(detail: MatchBase, entry?: MatchWebSocketCache, elapsed = -1): StatusLine {
  const live = entry?.matchInfo ?? detail
  const text = getStatusStr(live, { pausedType: entry?.pausedType }).trim()
  if (live.matchStatus !== MatStateType.playing || !isShowPlayTime(live.sportType, live.status))
    return { text }
  if (live.sportType === SportType.basketball) return { text, blinks: (live.proceedTime ?? 0) > 0 }
  return elapsed < 0
    ? { text }
    : { text: `${text} ${_footballMinute(detail, live.status, elapsed)}`, blinks: true }
}

/** The three texts between the badges of the collapsed bar. */
export function getBarTexts(live: MatchBase): [home: string, centre: string, away: string] {
  if (live.matchStatus === MatStateType.noStart || _isPutOff(live)) return ['', 'VS', '']
  const isPlaying = live.matchStatus === MatStateType.playing
  const centre = isPlaying ? '-' : MatchStatusType.getStatusStr(live.sportType, live.status, live)
  return [live.getCheckedHomeScoreAll(), centre, live.getCheckedAwayScoreAll()]
}
