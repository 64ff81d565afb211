/*
 * Holds the download history page: its rows, the edit mode with its selection, and the actions on
 * a row. The loader joins the stored history with the download records, and a download event makes
 * it read both again. Live progress comes from a shared notifier, which followProgress writes into
 * a row on demand. Downloading again and deleting in edit mode both end in the same removal, which
 * clears the record's file and the progress along with the row.
 */
import { Loader } from '@/components/lists/loader'
import { Selection } from '@/components/lists/selection'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { DownloadState, type HistoryDownload } from '@/models/content/download_models'
import { DownloadEventModel } from '@/models/content/media_models'
import { Provider } from '@/platform/notifier'
import { VideoDownloadModelNoti } from '@/provider/video_download_model_noti'
import { DownloadTool } from '@/utils/files/download_tool'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { VideoDownloadTool } from '@/utils/files/video_download_tool'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const _tool = () => VideoDownloadTool.instance

/** Takes over what a running download says of the row. It is silent once the download has ended. */
export function followProgress(row: HistoryDownload): HistoryDownload {
  const downloads = Provider.of(VideoDownloadModelNoti)
  const { id = '' } = row
  // Without the check, a row whose download has ended would have its own status overwritten by a
  // lookup for an id the notifier doesn't hold.
  if (downloads.has(id)) row.updateStatusPercent(downloads.getProgressByMd5(id), downloads.getStatusByMd5(id))
  return row
}

/** Finished ones first, the newest before the others; then by state and progress. */
export function sortDownloads(rows: readonly HistoryDownload[]): HistoryDownload[] {
  // Finished rows rank as -1 with percent 0, so they tie, and the stable sort keeps the order they
  // came in. Among unfinished rows of one status, 80 percent comes before 30.
  const stateOf = ({ done, status = DownloadState.waiting }: HistoryDownload) => (done ? -1 : status)
  const percentOf = ({ done, percent = 0 }: HistoryDownload) => (done ? 0 : percent)
  return [...rows].sort((a, b) => stateOf(a) - stateOf(b) || percentOf(b) - percentOf(a))
}

export class DownloadHistoryState extends BasicUmengState {
  readonly selection = new Selection<string | undefined>()
  readonly loader = this.part(
    new Loader<HistoryDownload[]>({
      request: () => this._read(),
      worksOffline: true,
      onLoaded: (rows) => {
        // Ids whose rows are gone must leave the selection, because isAllSelected compares nothing
        // but the two counts.
        this.selection.retain(rows.map(({ id }) => id))
        // Not awaited, so the rows can show before their covers are restored.
        void this._restoreCovers(rows)
      },
    }),
  )

  getName(): string {
    return 'DownloadHistoryV'
  }

  get rows(): HistoryDownload[] {
    return this.loader.value ?? []
  }

  initState(): void {
    this.own(this.selection.addListener(() => this.setState()))
    this.own(G.eventBus.on(DownloadEventModel, () => void this.loader.refresh()))
  }

  /** The back button leaves edit mode first. */
  onWillPop(): boolean {
    if (!this.selection.isEditing) return true
    this.selection.toggleEditing()
    return false
  }

  private async _read(): Promise<HistoryDownload[]> {
    const [rows, records] = await Promise.all([
      new DownloadHistoryDaoProvider().getDownloadList(),
      _tool().getDbDownloadList(),
    ])
    for (const row of rows) {
      // The addresses must be equal, query included. A row without a matching record keeps the
      // status it has. Progress is a fraction here and a whole percent in the row, so 0.429
      // becomes 42.
      const { downloadState, progress = 0 } = records.find(({ url }) => url === row.url) ?? {}
      if (downloadState) row.updateStatusPercent(Math.trunc(progress * 100), downloadState)
    }
    return rows
  }

  private async _restoreCovers(rows: HistoryDownload[]): Promise<void> {
    // Covers are restored one after another, and the loop stops asking once the page is unmounted.
    // A failed one counts as not restored and doesn't hold up the next.
    for (const row of rows)
      if (this.mounted && (await DownloadTool.restoreCover(row).catch(() => false))) this.loader.setState()
  }

  // What the rows ask for

  async changeTask(row: HistoryDownload): Promise<void> {
    const record = await _tool().getVideoDownloadMediaInfo(row.url)
    if (!record?.url) return
    const { downloading, paused, failed, waiting, completed } = DownloadState
    // The row's status, brought up to date by a running download, wins over the stored record, and
    // with neither the task counts as waiting.
    const state = followProgress(row).status ?? record.downloadState ?? waiting
    // A waiting or completed task is left alone; a state that none of the branches names starts a
    // new download.
    if (state === downloading) await _tool().cancelDownload(record.url)
    else if (state === paused || state === failed) await DownloadToolBusiness.resume(row)
    else if (state !== waiting && state !== completed) await this.downloadAgain(row)
  }

  /** The new download takes the row's place. If it is refused, the row stays for another try. */
  async downloadAgain(row: HistoryDownload): Promise<void> {
    const url = FileTool.removeUrlParams(row.url ?? '')
    const title = FileTool.removeRandomSuffix(FileTool.removeFileSuffix(row.name ?? ''))
    await DownloadToolBusiness.videoDownload(url, title)
    // With equal ids the new download uses this very row, and deleting it would lose the new
    // entry. With different ids the old row goes only if the new address is known by now, which it
    // isn't after a refusal.
    const hasNewRow = FileTool.getUrlToMd5(url) !== row.id && (await DownloadToolBusiness.isKnown(url))
    if (hasNewRow) await this._delete(row)
  }

  // Edit mode

  get isAllSelected(): boolean {
    return this.selection.size === this.rows.length
  }

  toggleAll(): void {
    if (this.isAllSelected) this.selection.clear()
    else this.selection.choose(this.rows.map(({ id }) => id))
  }

  delSelected(): void {
    if (this.selection.size === 0) return
    const rightOnTap = async () => {
      G.pop()
      // The rows are picked before the selection is cleared, as the filter would find none
      // afterwards.
      const gone = this.rows.filter(({ id }) => this.selection.has(id))
      this.selection.clear()
      await this.run(() => Promise.all(gone.map((row) => this._delete(row))), { failure: '删除失败' })
    }
    G.showCustomDialog({ costs: true, contentText: '删除选择的下载任务', rightOnTap })
  }

  /** A running transfer ends before its file goes. */
  private async _delete(row: HistoryDownload): Promise<void> {
    const { id = '', url, done } = row
    // Read first, because the record is still needed for its file after the history row has been
    // deleted.
    const record = await _tool().getVideoDownloadMediaInfo(url)
    if (record?.url && !done) await _tool().cancelDownload(record.url)
    await new DownloadHistoryDaoProvider().deleteTaskById(id)
    await _tool().delDownloadFile(record)
    Provider.of(VideoDownloadModelNoti).clearProgress(id)
    this.loader.setState(() => {
      // Several deletions can run at once, so each filters the rows as they are at that moment. A
      // list taken before the awaits would bring back rows that another deletion has removed.
      this.loader.value = this.rows.filter((one) => one.id !== id)
    })
  }
}
