/*
 * Stores the state of video downloads by address, to be listed, looked up, saved or deleted.
 */
import { DbProvider } from '@/db/db_provider'
import { VideoDownloadMediaInfo } from '@/models/content/download_models'

export class VideoDownloadCachDaoProvider extends DbProvider {
  readonly table = 'videodownloadcach'

  getVideoDownloadCachList(): Promise<VideoDownloadMediaInfo[]> {
    return this.select((row) => VideoDownloadMediaInfo.fromJson(row), {})
  }

  getCachByUrl(url: string): Promise<VideoDownloadMediaInfo | undefined> {
    return this.first((row) => VideoDownloadMediaInfo.fromJson(row), { url })
  }

  /** A download keeps its place in the list. */
  async updateOrInsertCach(info: VideoDownloadMediaInfo): Promise<void> {
    const key = { url: info.url }
    // An existing row is updated in place, and the insertion then finds its address taken. Without
    // a row the update changes nothing and the insertion adds one.
    await this.run(this.updating(info.toJson(), key), this.inserting(info.toJson(), { unless: key }))
  }

  deleteByUrl(url: string): Promise<number> {
    return this.deleteWhere({ url })
  }
}
