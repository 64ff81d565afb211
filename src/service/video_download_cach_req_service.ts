import { VideoDownloadCachDaoProvider } from '@/dao/video_download_cach_dao_provider'
import { reportingFailure } from '@/db/write_failure'
import type { VideoDownloadMediaInfo } from '@/models/content/download_models'

/** How far each download has come, so that it can go on after a restart. */
export class VideoDownloadCachReqService {
  private readonly _provider = new VideoDownloadCachDaoProvider()

  getVideoDownloadList(): Promise<VideoDownloadMediaInfo[]> {
    return this._provider.getVideoDownloadCachList()
  }

  async updateOrInsertCach(info: VideoDownloadMediaInfo): Promise<void> {
    await reportingFailure(() => this._provider.updateOrInsertCach(info))
  }

  deleteByUrl(url: string): Promise<number> {
    return this._provider.deleteByUrl(url)
  }
}
