import { MatStateType } from '@/common/match_status'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import { heightOf, isNearEnd, type MatchRow } from '@/components/match_days/match_rows'
import { TimeTool } from '@/utils/text/time_tool'

/**
 * Where a list opens, as a row and its distance from the top: on the live match that began last, or else
 * on the one that starts nearest to now, with the match before it still in view.
 */
export function jumpToCurrent(rows: MatchRow[]): [index: number, offset: number] {
  const dated = rows.flatMap(({ match }, index) => {
    const start = TimeTool.tryParse(match?.date)?.getTime()
    return start === undefined ? [] : { index, start, isLive: match?.matchStatus === MatStateType.playing }
  })
  const now = Date.now()
  const live = dated.filter(({ isLive }) => isLive).sort((a, b) => a.start - b.start)
  const target = live.at(-1) ?? dated.sort((a, b) => Math.abs(a.start - now) - Math.abs(b.start - now)).at(0)
  if (!target?.index) return [0, 0]
  const index = target.index - 1
  if (rows[0].match) return [index, 0]
  const offset = rows[index].match ? MatTimeHeaderView.height : 0
  return isNearEnd(heightOf(rows.slice(index)) + offset) ? [0, 0] : [index, offset]
}
