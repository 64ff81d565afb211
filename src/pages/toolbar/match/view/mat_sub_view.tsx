/*
 * Draws the list of a MatSubState, with a header above each day and, for followed matches, an
 * empty view whose tap calls onFindMatches. Only a pinned header gets the calendar callback, which
 * opens the calendar at that header's day.
 */
import { MatMenuType } from '@/common/match_menus'
import { CusNoConcernView } from '@/components/lists/empty_views'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import { useViewState } from '@/platform/view_state'
import { type MatSubProps, MatSubState } from './mat_sub_state'
import { MatchListView } from './match_list_view'

export function MatSubView(props: MatSubProps) {
  const state = useViewState(MatSubState, props)
  const isFollow = props.type === MatMenuType.follow
  return (
    <MatchListView
      state={state}
      empty={isFollow ? <CusNoConcernView showButton onTap={props.onFindMatches} /> : undefined}
      renderDayHeader={(day, isPinned) => (
        <MatTimeHeaderView
          title={`${day.headDate ?? ''} ${day.headWeek ?? ''}`}
          onCalendar={isPinned ? () => state.openCalendar(day) : undefined}
        />
      )}
    />
  )
}
