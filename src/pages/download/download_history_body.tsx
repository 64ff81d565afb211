/*
 * Shows the user's downloads and, in edit mode, lets rows be selected and deleted. The state
 * object owns the rows and the selection; the loader view decides when the list is drawn. The list
 * follows the download notifier for its order.
 */
import { useSyncExternalStore } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { LoaderView } from '@/components/lists/loader_view'
import { EditBar, SelectableRow } from '@/components/lists/selection_view'
import { Provider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import styles from './download_history.module.css'
import { DownloadHistoryState, followProgress, sortDownloads } from './download_history_state'
import { DownloadItemView } from './download_item_view'

export default function DownloadHistoryV() {
  const state = useViewState(DownloadHistoryState, {})
  const { selection, rows } = state
  const { isEditing, size } = selection
  // The bar needs rows as well as edit mode, so it disappears once the last row is deleted.
  return (
    <div className={styles.page}>
      <AppNavBar
        title="我的下载"
        actions={
          <Button look="text" className={styles.edit} onClick={() => selection.toggleEditing()}>
            {isEditing ? '取消' : '编辑'}
          </Button>
        }
      />
      <LoaderView loader={state.loader} pullDown>
        {() => <DownloadListView state={state} />}
      </LoaderView>
      {isEditing && rows.length > 0 && (
        <EditBar className={styles.bar}>
          <button type="button" onClick={() => state.toggleAll()}>
            {state.isAllSelected ? '取消全选' : '全选'}
          </button>
          <button type="button" className={styles.delete} onClick={() => state.delSelected()}>
            删除({size})
          </button>
        </EditBar>
      )}
    </div>
  )
}

/**
 * As a component of its own, it can redraw for a new order without redrawing the whole page.
 */
function DownloadListView({ state }: { state: DownloadHistoryState }) {
  // Used for both the snapshot and the drawing, so the two agree. The snapshot joins the ids into
  // a string because React compares snapshots with Object.is: '3,1' equals '3,1', while a fresh
  // array would differ each time and redraw without end.
  const sorted = () => sortDownloads(state.rows.map(followProgress))
  // Redraws when the order changes; its progress is a row's own affair.
  useSyncExternalStore(Provider.of(VideoDownloadModelNoti).addListener, () =>
    sorted()
      .map(({ id }) => id)
      .join(),
  )
  return (
    <div className={styles.rows}>
      {sorted().map((row) => (
        <SelectableRow key={row.id} selection={state.selection} id={row.id} label={row.name}>
          <DownloadItemView state={state} row={row} />
        </SelectableRow>
      ))}
    </div>
  )
}
