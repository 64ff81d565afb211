import { LiProgCardView } from '@/components/match_card/li_prog_card_view'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { StyleUtil } from '@/utils/look/style_util'
import { compareTexts } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'

export const CARD_HEIGHT = 210
/** In pixels. */
const LEAST_BELOW = 500

/** A line of a list: a match, or without one the header of its day. */
export interface MatchRow {
  key: string
  day: MatDataModel
  match?: MatInfoDataModel
  isFirst?: boolean
  isLast?: boolean
}

export function dayKey(dateText: string | undefined): string {
  return TimeTool.formatDate(dateText, 'yyyy-MM-dd')
}

export function matchesOf(days: readonly MatDataModel[]): MatInfoDataModel[] {
  return days.flatMap((day) => day.matchInfos ?? [])
}

function _newDay(dateText: string | undefined): MatDataModel {
  const date = TimeTool.tryParse(dateText)
  const headDate = dayKey(dateText)
  return MatDataModel.of({
    headDate,
    headWeek: date && TimeTool.weekdayOf(date),
    displayDate: `${headDate} 00:00:00`,
  })
}

const _isSame = (a: MatInfoDataModel, b: MatInfoDataModel) =>
  a.matchID === b.matchID && a.sportType === b.sportType

/** Whether the day lies between the first and the last of these. Nothing is known of an empty list's days. */
export function isWithin(days: readonly MatDataModel[], date: string | undefined): boolean {
  const [first, last] = [days.at(0), days.at(-1)].map((day) => dayKey(day?.displayDate))
  return days.length === 0 || (first <= dayKey(date) && dayKey(date) <= last)
}

/** A day that this leaves empty goes too. */
export function withoutMatch(days: readonly MatDataModel[], match: MatInfoDataModel): MatDataModel[] {
  for (const day of days) day.matchInfos = day.matchInfos?.filter((one) => !_isSame(one, match))
  return days.filter((day) => day.matchInfos?.length)
}

/** Puts the match under this day alone, which is new if it has to be. */
export function withMatch(
  days: readonly MatDataModel[],
  match: MatInfoDataModel,
  date = match.date,
): MatDataModel[] {
  const day = days.find(({ displayDate }) => dayKey(displayDate) === dayKey(date)) ?? _newDay(date)
  const others = day.matchInfos?.filter((one) => !_isSame(one, match)) ?? []
  day.matchInfos = [...others, match].sort((a, b) => compareTexts(a.date, b.date))
  const rest = withoutMatch(
    days.filter((one) => one !== day),
    match,
  )
  return [...rest, day].sort((a, b) => compareTexts(a.displayDate, b.displayDate))
}

/**
 * Takes a match of the list to the date that it was moved to. Past either end of the list, the next page brings it.
 * Answers nothing when the list doesn't have it.
 */
export function withMoved(
  days: readonly MatDataModel[],
  moved: MatInfoDataModel,
): MatDataModel[] | undefined {
  const match = matchesOf(days).find((one) => _isSame(one, moved))
  if (!match) return undefined
  match.date = moved.date
  return isWithin(days, match.date) ? withMatch(days, match) : withoutMatch(days, match)
}

export function rowsOf(days: readonly MatDataModel[], withHeaders: boolean): MatchRow[] {
  return days.flatMap((day) => {
    const date = day.displayDate ?? ''
    const rows = (day.matchInfos ?? []).map((match, index, all) => ({
      // A fixture whose teams are still to be decided has no id.
      key: `${date} ${match.sportType} ${match.matchID || `#${index}`}`,
      day,
      match,
      isFirst: index === 0,
      isLast: index === all.length - 1,
    }))
    return withHeaders ? [{ key: date, day }, ...rows] : rows
  })
}

/** In design units. */
export function rowHeight({ match }: MatchRow): number {
  if (!match) return MatTimeHeaderView.height
  return match.liveProgram ? LiProgCardView.height : CARD_HEIGHT
}

export function heightOf(rows: readonly MatchRow[]): number {
  return rows.reduce((total, row) => total + rowHeight(row), 0)
}

/** With so little of it left below the current match, a list with day headers opens at its top. */
export function isNearEnd(below: number): boolean {
  return StyleUtil.w(below) <= LEAST_BELOW
}
