import { LiProgCardView } from '@/components/match_card/li_prog_card_view'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { StyleUtil } from '@/utils/look/style_util'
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
