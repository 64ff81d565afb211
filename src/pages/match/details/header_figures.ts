import type { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { BkbStatus, FtbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { isSetScored, SportType } from '@/common/sport_type'
import { clockText } from '@/components/match_card/match_card_texts'
import type { MatchBase } from '@/models/match/match_base'
import { getStatusStr } from '@/service/match_details/status_text'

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

/** What has become of a match that isn't going ahead: put off, called off, broken off. */
export function getStoppage(live: MatchBase): string | undefined {
  return live.matchStatus === MatStateType.postponed ? getStatusStr(live) : undefined
}

/** While a set is being played, its points. */
export function getScore(live: MatchBase): string {
  if (!live.hasScore) return 'VS'
  if (!isSetScored(live.sportType))
    return `${live.getCheckedHomeScoreAll()} - ${live.getCheckedAwayScoreAll()}`
  return live.matchStatus === MatStateType.playing
    ? `${live.quarterHomeScore ?? 0} - ${live.quarterAwayScore ?? 0}`
    : `${live.homeScoreAll ?? 0} - ${live.awayScoreAll ?? 0}`
}

/** `elapsed` are the minutes since football's running half kicked off. */
export function getStatusLine(detail: MatchBase, entry?: MatchWebSocketCache, elapsed = -1): StatusLine {
  const live = entry?.matchInfo ?? detail
  const text = getStatusStr(live, { pausedType: entry?.pausedType }).trim()
  // A live copy that a push began knows nothing of the length of a half.
  const clocked = Object.assign(live.clone(), { time: detail.time, isMatchTimeDown: detail.isMatchTimeDown })
  const clock = clockText(clocked, elapsed < 0 ? undefined : elapsed)
  if (!clock) return { text }
  return { text: live.sportType === SportType.football ? `${text} ${clock}` : text, blinks: true }
}

/** The three texts between the badges of the collapsed bar. */
export function getBarTexts(live: MatchBase): [home: string, centre: string, away: string] {
  if (live.matchStatus === MatStateType.noStart || _isPutOff(live)) return ['', 'VS', '']
  const isPlaying = live.matchStatus === MatStateType.playing
  const centre = isPlaying ? '-' : MatchStatusType.getStatusStr(live.sportType, live.status, live)
  if (!live.hasScore) return ['', centre, '']
  return [live.getCheckedHomeScoreAll(), centre, live.getCheckedAwayScoreAll()]
}
