/*
 * Words the status line and the video button of the match card. The state is settled first, since
 * a match that has not begun, has ended or is postponed needs no clock. For one in play, the
 * shoot-out comes before the question of pushed data, and a clock is reckoned only when there is
 * such data.
 */
import { FtbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TimeTool } from '@/utils/text/time_tool'
import { clockText } from './match_card_texts'

export interface StatusLine {
  status: string
  time?: string
  /** The time is a running clock. */
  isRunning?: boolean
}

/** What only the push cache knows. `minutes` have passed in the football half. */
interface Pushed {
  pausedType?: number
  minutes?: number
}

export const matchDateText = (match: MatInfoDataModel) => TimeTool.formatDate(match.date, 'MM-dd HH:mm')

export function statusLineOf(match: MatInfoDataModel, timeText?: string, pushed?: Pushed): StatusLine {
  const { sportType, homeScorePoint = 0, awayScorePoint = 0 } = match
  const status = MatchStatusType.getStatusStr(sportType, match.status, match)
  const isFootball = sportType === SportType.football
  const penalties = `${homeScorePoint} - ${awayScorePoint}`
  switch (match.matchStatus) {
    case MatStateType.noStart:
      // The match's own date is used only with pushed data. If it can't be read it is empty, and
      // the caller's text steps in.
      return { status, time: (pushed && matchDateText(match)) || timeText }
    case MatStateType.end:
      // Points of 0 and 0 mean that there was no shoot-out, while 4 and 3 give 点球 with 4 - 3.
      return isFootball && homeScorePoint + awayScorePoint > 0
        ? { status: '点球', time: penalties }
        : { status }
    case MatStateType.postponed:
      return { status }
  }
  // Stands before the check for pushed data, so the shoot-out score shows with or without it.
  if (isFootball && match.status === FtbStatus.PenaltyKick) return { status, time: penalties }
  if (!pushed)
    return isFootball && match.status === FtbStatus.Midfielder ? { status } : { status, time: timeText }
  // False for other sports, so a pause type has no effect on them.
  const pause =
    sportType === SportType.basketball && MatchStatusType.getBBPausedNameByValue(pushed.pausedType)
  const time = clockText(match, pushed.minutes)
  return { status: pause ? `${status} ${pause}` : status, time, isRunning: time !== undefined }
}

export function videoTextOf({
  isOnline,
  matchStatus,
  isHaveCollectVideo,
  isHaveRecord,
}: MatInfoDataModel): string {
  if (isOnline) return '视频直播'
  // The status line above tells why a stopped match has none.
  if (matchStatus === MatStateType.playing || matchStatus === MatStateType.postponed) return '暂无直播'
  if (matchStatus !== MatStateType.end) return '即将直播'
  // With both kinds of video the text is 集锦 | 回放. With neither, the joined text is empty and gives
  // way to 暂无集锦.
  return [isHaveCollectVideo && '集锦', isHaveRecord && '回放'].filter(Boolean).join(' | ') || '暂无集锦'
}
