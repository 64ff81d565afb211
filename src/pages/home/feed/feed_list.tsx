/*
 * Lays the rows of a feed into a list that can be pulled to refresh, and shows the phase of the
 * state where there are no rows. The state owns loading and the controller; the caller supplies
 * the rows and, if the feed has more pages, the way to load them.
 */
import type { ReactNode } from 'react'
import { CusLoadingView } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshList } from '@/components/lists/refresh_list'
import { cx } from '@/platform/class_names'
import styles from './feed.module.css'
import type { HomeContentBasicViewState } from './home_content_basic_view_state'

export interface FeedRow {
  key: string
  /**
   * Called when the list renders the row, not when the rows are put together.
   */
  draw(): ReactNode
}

interface Props {
  state: HomeContentBasicViewState
  rows: FeedRow[]
  /**
   * Without it the feed ends with its rows, and the last one is styled as the end.
   */
  onLoading?: () => void
}

/** A feed's headers and cards, on the white sheet that scrolls over the home's background. */
export function FeedList({ state, rows, onLoading }: Props) {
  // Sections can be loaded and still yield no row, which would otherwise leave a blank sheet.
  const phase = state.phase === 'ready' && rows.length === 0 ? 'empty' : state.phase
  return (
    <>
      <RefreshList
        className={styles.feed}
        controller={state.controller}
        onRefresh={() => void state.refresh()}
        onLoading={phase === 'ready' ? onLoading : undefined}
        items={rows}
        itemKey={(row) => row.key}
        renderItem={(row, at) => (
          <div
            className={cx(
              styles.row,
              at === 0 && styles.first,
              !onLoading && row === rows.at(-1) && styles.last,
            )}
          >
            {row.draw()}
          </div>
        )}
        empty={
          <div className={styles.placeholder}>
            <PhaseView of={{ phase, reload: () => state.reload() }} />
          </div>
        }
      />
      {state.isRenewing && (
        <div className={styles.renewing}>
          <CusLoadingView />
        </div>
      )}
    </>
  )
}
