import { DownloadState } from '@/models/content/download_models'
import { VideoDownloadCachReqService } from '@/service/video_download_cach_req_service'
import { G } from '@/utils/g'
import { DownloadTool } from './download_tool'

const RUNNING: (number | undefined)[] = [DownloadState.waiting, DownloadState.downloading]

/** Tidies up the video downloads that the end of the last run cut short. Nothing here fails. */
export class DownloadToolBusiness {
  /** What was still running is paused. */
  static async syncDownloadDB(): Promise<void> {
    const records = new VideoDownloadCachReqService()
    try {
      for (const record of await records.getVideoDownloadList()) {
        if (!RUNNING.includes(record.downloadState)) continue
        record.downloadState = DownloadState.paused
        await records.updateOrInsertCach(record)
      }
    } catch (error) {
      console.warn('Could not pause the interrupted downloads', error)
    }
  }

  /** What was complete goes into the album. */
  static async syncDownloadUnComplete(): Promise<void> {
    for (const download of G.getDownloadVideoUnComplete()) {
      await DownloadTool.taskFileToAlbum(download).catch(console.warn)
    }
  }
}
