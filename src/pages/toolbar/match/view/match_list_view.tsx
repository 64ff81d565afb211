/*
 * Draws a match list from a state object that owns the rows, the load phase and the refresh
 * controller. Pulling down, loading more, the retry buttons and the floating button all go back to
 * that state, which supplies the next rows and phase. Callers vary the footer, the empty view and
 * the day headers, and passing a header renderer also changes the spacing and turns on pinning.
 */
import type { ReactNode } from 'react'
import type { MatMenuType } from '@/common/match_menus'
import { OfflineNotice } from '@/components/bars/offline_notice'
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { CusLoadErrorView, CusLoadingView, CusNoDataView, CusNoNetView } from '@/components/lists/empty_views'
import { RefreshList } from '@/components/lists/refresh_list'
import type { FooterStyle } from '@/components/lists/refresher_style'
import { MatchRowView } from '@/components/match_days/match_row_view'
import { type MatchRow, rowHeight } from '@/components/match_days/match_rows'
import type { MatDataModel } from '@/models/match/mat_data_model'
import { cx } from '@/platform/class_names'
import { NetStateTool } from '@/utils/host/net_state_tool'
import styles from './match_list.module.css'
import type { MatchListState } from './match_list_state'

interface Props {
  state: MatchListState<{ type: MatMenuType }>
  footer?: FooterStyle
  /** Replaces the plain empty view. */
  empty?: ReactNode
  /**
   * isPinned is true for the copy drawn through renderPinned and false for the header at its own
   * place among the rows.
   */
  renderDayHeader?: (day: MatDataModel, isPinned: boolean) => ReactNode
}

/** Draws any list of the match tab. */
export function MatchListView({ state, footer, empty = <CusNoDataView />, renderDayHeader }: Props) {
  const { rows, phase, refreshController } = state

  const refresh = () => state.refresh()
  // Offline the list stays where it is, so rows already on screen are not scrolled away for a load
  // that cannot succeed; the refresh is still asked for.
  const refreshFromTop = () => {
    if (!NetStateTool.isOffline) refreshController.jumpTo(0)
    refresh()
  }
  const failure = NetStateTool.isOffline ? (
    <CusNoNetView onTap={refresh} />
  ) : (
    <CusLoadErrorView showButton onTap={refresh} />
  )
  // A row without a match stands for a day header. With no renderDayHeader such a row draws
  // nothing.
  const renderRow = ({ day, match, isFirst, isLast }: MatchRow) =>
    match ? (
      <MatchRowView match={match} isFirst={isFirst} isLast={isLast} squareAlone />
    ) : (
      renderDayHeader?.(day, false)
    )

  return (
    <>
      <OfflineNotice isStale={phase === 'failed' && rows.length > 0} />
      <RefreshList
        className={styles.list}
        controller={refreshController}
        onRefresh={() => state.onRefresh()}
        onLoading={() => state.onLoading()}
        footer={footer}
        items={rows}
        itemKey={(row) => row.key}
        itemHeight={rowHeight}
        renderItem={renderRow}
        renderPinned={renderDayHeader && ((row) => renderDayHeader(row.day, true))}
        keepPlace
        head={!renderDayHeader && <div className={styles.gap} />}
        empty={
          <div className={cx(styles.empty, renderDayHeader && styles.spaced)}>
            {{ loading: <CusLoadingView />, loaded: empty, failed: failure }[phase]}
          </div>
        }
      />
      <CusPlazaRefView onTap={refreshFromTop} />
    </>
  )
}
