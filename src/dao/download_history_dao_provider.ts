/*
 * Stores the history of downloads, one row for an address, because an insertion first deletes the
 * earlier row in the same run. The list is read newest first, with cover paths fitted to the app's
 * present folder.
 */
import { DbProvider } from '@/db/db_provider'
import { HistoryDownload } from '@/models/content/download_models'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'

/** iOS moves the app's folders with every update. */
function _withCurrentCover(download: HistoryDownload): HistoryDownload {
  // For example, "/old/Library/Caches/imageFrames/a.jpg" splits into "/old" and "a.jpg", and the
  // latter is put under the current temporary folder. A path without that middle part gives a
  // single piece and stays as it is.
  const parts = download.coverPath?.split('/Library/Caches/imageFrames/') ?? []
  if (Platform.isIOS && parts.length > 1)
    download.coverPath = `${files.temporaryDir}/imageFrames/${parts.at(-1)}`
  return download
}

export class DownloadHistoryDaoProvider extends DbProvider {
  readonly table = 'download_history'

  /** Takes the place of an earlier download of the same address. */
  async insert(download: HistoryDownload): Promise<number> {
    // The results come in the order of the statements, so the first, that of the deletion, is
    // skipped.
    const [, { rowID }] = await this.run(
      this.deleting({ url: download.url }),
      this.inserting(download.toJson()),
    )
    return rowID
  }

  /** Answers how many rows changed. */
  async update(download: HistoryDownload | undefined): Promise<number | undefined> {
    // Zero means that no row has this id; undefined, that there was no download to store.
    return download && (await this.run(this.updating(download.toJson(), { id: download.id })))[0].changes
  }

  getDownload(id: string | undefined): Promise<HistoryDownload | undefined> {
    return this.first((row) => HistoryDownload.fromJson(row), { id })
  }

  getDownloadList(): Promise<HistoryDownload[]> {
    return this.select(
      (row) => _withCurrentCover(HistoryDownload.fromJson(row)),
      {},
      { orderBy: 'timeCreated desc' },
    )
  }

  deleteTaskByUrl(url: string): Promise<number> {
    return this.deleteWhere({ url })
  }

  deleteTaskById(id: string): Promise<number> {
    return this.deleteWhere({ id })
  }
}
