/*
 * Turns the live commentary of a basketball match into two series of points, seconds played
 * against score, with the figures a chart needs around them. One pass over the lines picks those
 * that count, reads score and clock from their text, and gathers the top score, the largest leads
 * and the number of overtimes. Afterwards each series is put in order of time, started at nil and,
 * once the match is over, drawn out to its full length. The lines must come newest first, because
 * the last step relies on that order.
 */
import { BkbStatus, MatchStatusType, MatStateType } from '@/common/match_status'
import { SportType } from '@/common/sport_type'
import type { BkbScoreTrendChartModel, ScoreTrendPoint } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchDetailsTextLiveItem as Line } from '@/models/match/text_live_models'
import type { Struct } from '@/platform/model'

export type ScoreTrend = Required<Omit<BkbScoreTrendChartModel, keyof Struct>>
type Periods = Pick<MatDetailModel, 'quarter' | 'time' | 'overTime'>

/** Between two lines of the score scale. */
export const SCORE_STEP = 30
/**
 * Reads "5'30" and "5'30'" alike as 5 minutes 30 seconds.
 */
const CLOCK = /^\s*(\d+)\s*'\s*(\d+)\s*(?:'|$)/
const SCORE = /^\s*(\d+)\s*-\s*(\d+)\s*(?:-|$)/
const ALWAYS_COUNTED = [BkbStatus.FirstSection, BkbStatus.Overtime, BkbStatus.FinishOvertime]

function _counts({ time, showType = 0, matchStatus = 0 }: Line, state: MatStateType): boolean {
  // A line of play needs a clock, but the statuses in ALWAYS_COUNTED get through without one.
  const isPlay = state === MatStateType.playing && !!time && (showType === 0 || showType === 1)
  return isPlay || ALWAYS_COUNTED.includes(matchStatus)
}

/** Seconds of play up to the line, whose clock counts down. NaN where it can't be read. */
function _elapsed(line: Line, { quarter = 0, time = 0, overTime = 0 }: Periods): number {
  const [, minutes, seconds] = CLOCK.exec(line.time ?? '') ?? []
  const period = Number(line.quarter ?? 0)
  // With 4 quarters of 720 seconds and overtimes of 300, 5'30 left in the second quarter is 1440 -
  // 330 = 1110. In period 5 with otQuarter 1, 2'00 left is 2880 + 300 - 120 = 3060.
  const periodEnd = period > quarter ? quarter * time + (line.otQuarter ?? 0) * overTime : period * time
  return periodEnd - (Number(minutes) * 60 + Number(seconds))
}

/** From the commentary, newest line first. Nothing when the match doesn't say how long it is. */
export function scoreTrend(lines: readonly Line[], match: Periods): ScoreTrend | undefined {
  const { quarter = 0, time = 0, overTime = 0 } = match
  if (quarter <= 0 || time <= 0) return undefined
  const homePoints: ScoreTrendPoint[] = []
  const awayPoints: ScoreTrendPoint[] = []
  let [topScore, homeMaxLead, awayMaxLead, otCount] = [0, 0, 0, 0]
  let ended = false
  let lastEndedOvertime: number | undefined

  for (const line of lines) {
    const state = MatchStatusType.getMatchStatus(SportType.basketball, line.matchStatus)
    ended ||= state === MatStateType.end
    if (!_counts(line, state)) continue
    const { otQuarter = 0, homeOrAway } = line
    // Counted before the score is read, so an overtime whose line has no readable score still
    // lengthens the time axis.
    otCount = Math.max(otCount, otQuarter)
    if (line.matchStatus === BkbStatus.FinishOvertime)
      lastEndedOvertime = Math.max(lastEndedOvertime ?? 0, otQuarter)

    const score = SCORE.exec(line.score ?? '')
    if (!score) continue
    const [home, away] = [Number(score[1]), Number(score[2])]
    topScore = Math.max(topScore, home, away)
    if (homeOrAway === 1) homeMaxLead = Math.max(homeMaxLead, home - away)
    else awayMaxLead = Math.max(awayMaxLead, away - home)

    const elapsed = _elapsed(line, match)
    // A line with an unreadable clock gives no point, though its score has already counted towards
    // the top score and the leads.
    if (Number.isNaN(elapsed)) continue
    if (homeOrAway === 1) homePoints.push([elapsed, home])
    else if (homeOrAway === 2) awayPoints.push([elapsed, away])
  }

  const totalTime = quarter * time + otCount * overTime
  // An overtime's end is not the match's when another has begun.
  const isOver = ended && (lastEndedOvertime ?? otCount) >= otCount
  // The origin is pushed last and comes first after the reversal. Before that, points[0] is the
  // newest point, or the origin itself for a side without points, whose finished series then runs
  // flat at 0.
  for (const points of [homePoints, awayPoints]) {
    points.push([0, 0])
    const [lastTime, lastScore] = points[0]
    points.reverse()
    if (isOver && lastTime !== totalTime) points.push([totalTime, lastScore])
  }
  // A top score of 95 gives 120, while exactly 90 stays 90.
  const maxScore = Math.ceil(topScore / SCORE_STEP) * SCORE_STEP
  return { homePoints, awayPoints, maxScore, totalTime, quarter, time, otCount, homeMaxLead, awayMaxLead }
}
