import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { HistoryDownload, type KvlPath } from '@/models/content/download_models'
import { DownloadEventModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { System } from '@/platform/system'
import { G } from '@/utils/g'
import { AndroidTool, type GalleryResult } from '@/utils/host/android_tool'
import { FileTool } from './file_tool'

const ALBUM = 'Korvel'

/** iOS doesn't tell where the video went. */
async function _saveVideo(source: string, name: string): Promise<GalleryResult | undefined> {
  if (Platform.isIOS) return { isSuccess: await System.saveToAlbum(source, ALBUM) }
  return AndroidTool.saveFile(source, { name, isReturnPathOfIOS: true })
}

/** An address that can't be turned into a path is kept as it is. */
async function _plainPath(address: string): Promise<string> {
  try {
    if (address.startsWith('content://')) return (await AndroidTool.uriToPath(address)) ?? address
    return address.startsWith('file://') ? decodeURIComponent(new URL(address).pathname) : address
  } catch {
    return address
  }
}

export class DownloadTool {
  /** The app's download folder, without a closing slash. */
  static findLocalPath(): string {
    return `${files.documentsDir}/Download`
  }

  /** Answers whether the file is now in the phone's album. */
  static async movePathToAlbum(path: string, { delOrigin = true } = {}): Promise<boolean> {
    const isSaved = await System.saveToAlbum(path, ALBUM)
    if (isSaved && delOrigin) await files.delete(path)
    return isSaved
  }

  /** Moves a downloaded video into the album and marks it done in the history. After a failure it stays pending. */
  static async taskFileToAlbum(download: KvlPath): Promise<boolean> {
    const source = download.medialnfo?.playPath
    if (!source || !(await files.exists(source))) return false
    const saved = await _saveVideo(source, FileTool.removeFileSuffix(download.name ?? '')).catch(console.warn)
    if (!saved?.isSuccess) return false
    // At once: whatever fails from here on, the next start must not put a second copy into the album.
    G.removeDownloadVideoUnComplete(download)

    const history = new DownloadHistoryDaoProvider()
    const known = await history.getDownload(download.urlMd5)
    const row = known ?? HistoryDownload.fromKvlPath(download)
    row.savePath = saved.filePath ? await _plainPath(saved.filePath) : undefined
    row.size = await files.size(source)
    row.done = 1
    await (known ? history.update(row) : history.insert(row))
    await files.delete(source)
    G.eventBus.fire(DownloadEventModel.of({ id: row.id }))
    return true
  }
}
