/*
 * Draws match days as one scrolling list that grows at both ends. MatchDaysState holds the days
 * and loads them, rowsOf turns them into header and match rows at each render, and the controller
 * links the state to the list. A pull loads earlier days, the list's onLoading later ones, and the
 * floating button the first page again.
 */
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshList } from '@/components/lists/refresh_list'
import { MatTimeHeaderView } from '@/components/match_card/mat_time_header_view'
import type { MatDataModel } from '@/models/match/mat_data_model'
import { useViewState } from '@/platform/view_state'
import { type MatchDaysProps, MatchDaysState } from './match_days_state'
import styles from './match_days_view.module.css'
import { MatchRowView } from './match_row_view'
import { rowHeight, rowsOf } from './match_rows'

interface Props extends MatchDaysProps {
  /** Gives the pinned header of a day its calendar button. */
  onCalendar?: (day: MatDataModel) => void
  /** Without the floating refresh button. */
  plain?: boolean
}

/** Matches by day, earlier ones above and later ones below. It fills a flex column. */
export function MatchDaysView({ onCalendar, plain, ...props }: Props) {
  const state = useViewState(MatchDaysState, props)
  // Serves both the header among the rows and the pinned one. The calendar button goes to the
  // pinned one alone, and needs onCalendar.
  const dayHeader = (day: MatDataModel, isPinned: boolean) => (
    <MatTimeHeaderView
      title={`${day.headDate ?? ''} ${day.headWeek ?? ''}`}
      align="left"
      onCalendar={isPinned && onCalendar ? () => onCalendar(day) : undefined}
    />
  )
  // Later days can be asked for once some are shown; until then onLoading is undefined. A pull on
  // an empty list becomes a reload inside loadEarlier.
  return (
    <>
      <RefreshList
        className={styles.list}
        controller={state.controller}
        onRefresh={() => void state.loadEarlier()}
        onLoading={state.phase === 'ready' ? () => void state.loadLater() : undefined}
        items={rowsOf(state.days, true)}
        itemKey={(row) => row.key}
        itemHeight={rowHeight}
        renderItem={({ match, day, ...row }) =>
          match ? (
            <MatchRowView match={match} isFirst={row.isFirst} isLast={row.isLast} />
          ) : (
            dayHeader(day, false)
          )
        }
        renderPinned={({ day }) => dayHeader(day, true)}
        keepPlace
        empty={<PhaseView of={state} />}
      />
      {!plain && <CusPlazaRefView onTap={() => void state.reload()} />}
    </>
  )
}
