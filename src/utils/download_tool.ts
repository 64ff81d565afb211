import { files } from '@/platform/files'
import { System } from '@/platform/system'

const ALBUM = 'Korvel'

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
}
