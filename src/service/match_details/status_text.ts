/*
 * Composes the status line of a match and decides whether its running clock is shown. getStatusStr
 * settles the matches that are not being played first, then branches by sport, and asks
 * isShowPlayTime before it adds a basketball clock.
 */
import { BkbStatus, FtbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { isSetScored, SportType } from '@/common/sport_type'
import type { MatchBase } from '@/models/match/match_base'
import { PlaytimeTool } from '@/utils/text/playtime_tool'

const CLOCK_STOPPED: (number | undefined)[] = [
  BkbStatus.AfterFirstQuarter,
  BkbStatus.AfterSecondQuarter,
  BkbStatus.AfterThirdQuarter,
  BkbStatus.SectionIVFinish,
  BkbStatus.FinishField,
  BkbStatus.FinishOvertime,
]

export function isShowPlayTime(sportType: number | undefined, status: number | undefined): boolean {
  // Basketball lists the statuses without a clock, so an unknown status shows one; football lists
  // those with a clock, so an unknown status shows none.
  if (sportType === SportType.basketball) return !CLOCK_STOPPED.includes(status)
  return (
    sportType === SportType.football && (status === FtbStatus.FirstHalf || status === FtbStatus.SecondHalf)
  )
}

/** The line under the score. Parts that are missing leave their blanks behind. */
export function getStatusStr(match: MatchBase, { pausedType }: { pausedType?: number } = {}): string {
  const { sportType, status, matchStatus, homeScorePoint = 0, awayScorePoint = 0, proceedTime = 0 } = match
  const name = MatchStatusType.getStatusStr(sportType, status, match)
  const shootOut = `${homeScorePoint} - ${awayScorePoint}`
  const isFootball = sportType === SportType.football

  if (matchStatus === MatStateType.noStart) return '即将直播'
  // One shoot-out goal on either side is enough: 4 and 3 read '点球 4 - 3', while 0 and 0 fall
  // through to the plain name.
  if (matchStatus === MatStateType.end && isFootball && (homeScorePoint > 0 || awayScorePoint > 0)) {
    return `点球 ${shootOut}`
  }
  if (matchStatus !== MatStateType.playing) return name
  if (isFootball) return `${name} ${status === FtbStatus.PenaltyKick ? shootOut : ''}`
  if (isSetScored(sportType)) return `${match.homeScoreAll ?? 0} - ${match.awayScoreAll ?? 0}`
  if (sportType !== SportType.basketball) return name
  // A time of 0 is left out too, whereas 300 in a running quarter reads 05:00.
  const clock =
    proceedTime > 0 && isShowPlayTime(sportType, status) ? PlaytimeTool.formatTime(proceedTime) : ''
  return `${name} ${MatchStatusType.getBBPausedNameByValue(pausedType)} ${clock}`
}
