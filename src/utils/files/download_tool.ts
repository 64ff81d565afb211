import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { HistoryDownload, type KvlPath } from '@/models/content/download_models'
import { DownloadEventModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { encodeImage, videoFrame } from '@/platform/images'
import { PhotoLibrary } from '@/platform/photo_library'
import { System } from '@/platform/system'
import { tabLocks } from '@/platform/tab_locks'
import { G } from '@/utils/g'
import { AndroidTool, type GalleryResult } from '@/utils/host/android_tool'
import { FileTool } from './file_tool'

const ALBUM = 'Korvel'
const COVER_SIDE = 640

async function _saveVideo(source: string, name: string): Promise<GalleryResult | undefined> {
  if (!Platform.isIOS) return AndroidTool.saveFile(source, { name, isReturnPathOfIOS: true })
  const filePath = await PhotoLibrary.saveVideo(source, name)
  return { isSuccess: !!filePath, filePath }
}

/** The browser's own decoder reads only what it needs of a long replay. */
async function _makeCover(video: string): Promise<string> {
  const { image } = await videoFrame(await files.read(video), 2)
  const scale = Math.min(1, COVER_SIDE / Math.max(image.width, image.height))
  const path = FileTool.imageFramesPath + FileTool.getFileName('.jpg')
  await files.write(path, await encodeImage(image, 'image/jpeg', scale).finally(() => image.close()))
  return path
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

  /** Covers lie in a cache that can be emptied. Answers whether a finished video has a new one. */
  static async restoreCover(row: HistoryDownload): Promise<boolean> {
    if (row.done !== 1 || !row.savePath || (row.coverPath && (await files.exists(row.coverPath))))
      return false
    const video = await PhotoLibrary.file(row.savePath)
    row.coverPath = await _makeCover(video).finally(() => files.delete(video))
    await new DownloadHistoryDaoProvider().update(row)
    return true
  }

  /** Moves a downloaded video into the album and marks it done in the history. After a failure it stays pending. */
  static async taskFileToAlbum(download: KvlPath): Promise<boolean> {
    const source = download.medialnfo?.playPath
    // Another tab that starts meanwhile finds the video pending too.
    return !!source && tabLocks.run(`album ${source}`, () => DownloadTool._toAlbum(download, source))
  }

  private static async _toAlbum(download: KvlPath, source: string): Promise<boolean> {
    if (!(await files.exists(source))) return false
    const saved = await _saveVideo(source, FileTool.removeFileSuffix(download.name ?? '')).catch(console.warn)
    if (!saved?.isSuccess) return false
    // At once: whatever fails from here on, the next start must not put a second copy into the album.
    G.removeDownloadVideoUnComplete(download)

    const history = new DownloadHistoryDaoProvider()
    const known = await history.getDownload(download.urlMd5)
    const row = known ?? HistoryDownload.fromKvlPath(download)
    row.savePath = saved.filePath ? await _plainPath(saved.filePath) : undefined
    row.size = await files.size(source)
    row.coverPath ||= await _makeCover(source).catch(() => undefined)
    row.done = 1
    await (known ? history.update(row) : history.insert(row))
    await files.delete(source)
    G.eventBus.fire(DownloadEventModel.of({ id: row.id }))
    return true
  }
}
