import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TimeTool } from '@/utils/text/time_tool'

/** A line of the schedule: a match, or without one the header of its day. */
export interface ScheduleRow {
  key: string
  /** Empty for a match without a date. */
  day: string
  match?: MatInfoDataModel
}

export function dayTitle(dateText: string | undefined, now = new Date()): string {
  const date = TimeTool.tryParse(dateText)
  if (!date) return ''
  const day = TimeTool.formatYYYYMMDD(date)
  const isToday = day === TimeTool.formatYYYYMMDD(now)
  const name = isToday ? '今天' : TimeTool.isTomorrow(now, date) ? '昨天' : day
  return `${name} ${TimeTool.weekdayOf(date)}`
}

/** The matches, which are in order, with a header above each day. Each one without a date is on its own. */
export function scheduleRows(matches: readonly MatInfoDataModel[]): ScheduleRow[] {
  return matches.flatMap((match, index) => {
    const day = dayTitle(match.date)
    const row = { key: `${match.matchID ?? `#${index}`}`, day, match }
    const isFirst = !day || day !== dayTitle(matches[index - 1]?.date)
    return isFirst ? [{ key: `day ${row.key}`, day }, row] : [row]
  })
}
