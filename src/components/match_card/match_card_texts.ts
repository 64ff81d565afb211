/*
 * Turns a match record into what its cards show: the winner, the brackets after the totals, the
 * state text, the clock and the labels. The functions keep no state and change no record. Most of
 * them branch on matchStatus first, because the same fields mean different things before, during
 * and after play.
 */
import { FtbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { isSetScored, SportType } from '@/common/sport_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { MatchBase } from '@/models/match/match_base'
import { isShowPlayTime } from '@/service/match_details/status_text'
import { PlaytimeTool } from '@/utils/text/playtime_tool'
import { TimeTool } from '@/utils/text/time_tool'

export type Side = 'home' | 'away'

/**
 * Stands in for a record that does not give the length of its half.
 */
const DEFAULT_HALF_MINUTES = 30
const LAST_MINUTE = 90

/** Nobody before the end and in a draw. A shoot-out decides over the goals. */
export function winnerOf(match: MatInfoDataModel): Side | undefined {
  if (match.matchStatus !== MatStateType.end) return undefined
  // A W in place of a number marks the winner outright and must be asked for before the totals,
  // which may say otherwise.
  if (match.getCheckedHomeScoreAll() === 'W') return 'home'
  if (match.getCheckedAwayScoreAll() === 'W') return 'away'
  const { homeScorePoint = 0, awayScorePoint = 0, homeScoreAll = 0, awayScoreAll = 0 } = match
  if (homeScorePoint + awayScorePoint > 0) return homeScorePoint > awayScorePoint ? 'home' : 'away'
  // Missing totals count as 0, so an ended match without scores is a draw.
  if (homeScoreAll === awayScoreAll) return undefined
  return homeScoreAll > awayScoreAll ? 'home' : 'away'
}

/** What stands in brackets after the totals: the shoot-out, or the points of the set in play. */
export function bracketsOf(match: MatInfoDataModel): Record<Side, number> | undefined {
  if (match.sportType === SportType.football) {
    const { homeScorePoint: home = 0, awayScorePoint: away = 0 } = match
    const hasEnded = match.matchStatus === MatStateType.end
    // During the shoot-out 0 and 0 are shown too. After the end they mean that none took place.
    return match.status === FtbStatus.PenaltyKick || (hasEnded && home + away > 0)
      ? { home, away }
      : undefined
  }
  const { quarterHomeScore: home, quarterAwayScore: away } = match
  const isInSet = isSetScored(match.sportType) && match.matchStatus === MatStateType.playing
  // Compared with undefined, so that a set at 0 points still gets its brackets.
  return isInSet && home !== undefined && away !== undefined ? { home, away } : undefined
}

export function stateText(match: MatInfoDataModel): string {
  if (match.matchStatus === MatStateType.noStart) return TimeTool.formatDate(match.date, 'HH:mm')
  if (match.matchStatus !== MatStateType.end) {
    return MatchStatusType.getStatusStr(match.sportType, match.status, match)
  }
  const videos = [match.isHaveCollectVideo && '集锦', match.isHaveRecord && '回放']
  return videos.filter(Boolean).join(' | ') || '暂无集锦'
}

/**
 * Tells whether the minutes since the start of the half are worth counting. Half-time and the
 * shoot-out are no halves.
 */
export function isInHalf({ sportType, status }: MatchBase): boolean {
  return sportType === SportType.football && isShowPlayTime(sportType, status)
}

/** The running clock, if there is one. `minutes` have passed in the football half. */
export function clockText(match: MatchBase, minutes: number | undefined): string | undefined {
  const { sportType, status, proceedTime = 0, time: half = DEFAULT_HALF_MINUTES } = match
  // A match in play may still have no clock, as at half-time or between two quarters.
  if (match.matchStatus !== MatStateType.playing || !isShowPlayTime(sportType, status)) return undefined
  // The played time is in seconds: 125 gives 02:05, and less than one second gives no clock.
  if (sportType !== SportType.football)
    return proceedTime < 1 ? undefined : PlaytimeTool.formatTime(proceedTime)
  if (minutes === undefined) return undefined
  // Counts down and stops at 0: a half of 30 after 35 minutes gives 0, not -5.
  if (match.isMatchTimeDown) return String(Math.max(0, half - minutes))
  // The first minute reads 1, not 0. The second half goes on from the length of the first: 45 and
  // 5 make 50.
  const minute = Math.max(1, minutes + (status === FtbStatus.SecondHalf ? half : 0))
  return minute > LAST_MINUTE ? `${LAST_MINUTE}+` : String(minute)
}

export function endText({ sportType, status }: MatchBase): string {
  // A walkover keeps its own name, such as 弃权, so that it is told from an ordinary end.
  return MatchStatusType.isWalkover(sportType, status)
    ? MatchStatusType.getStatusStr(sportType, status)
    : '已结束'
}

export function liveLabelOf(match: MatInfoDataModel) {
  // Asked before the state, so a stream wins even after the end.
  if (match.isOnline) return { text: '直播中', icon: 'camera', tone: 'live' } as const
  switch (match.matchStatus) {
    case MatStateType.noStart:
      return { text: '即将直播', icon: 'camera', tone: 'quiet' } as const
    case MatStateType.playing:
      return { text: '文字直播', icon: 'article', tone: 'live' } as const
    case MatStateType.end:
      return { text: endText(match), icon: undefined, tone: 'plain' } as const
    default:
      return undefined
  }
}

export function programmeStateOf(match: MatInfoDataModel) {
  const status = match.liveProgram?.status
  const isLive = status === MatStateType.playing
  const hasEnded = status === MatStateType.end
  // The kick-off time is left out once the match is being played, even if the programme has yet to
  // begin.
  const showsTime = status === MatStateType.noStart && match.matchStatus !== MatStateType.playing
  // A stream decides the text alone. Tone and icon go by the state of the programme.
  return {
    time: showsTime ? TimeTool.formatDate(match.date, 'HH:mm') : '',
    text: match.isOnline ? '视频直播' : isLive ? '直播中' : hasEnded ? '直播结束' : '即将直播',
    tone: isLive ? 'on-air' : 'quiet',
    hasIcon: !hasEnded,
  }
}
