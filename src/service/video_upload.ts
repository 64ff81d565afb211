/*
 * Uploads a video and then its cover, and builds the article block that shows them. The cover
 * waits until the video has an address, so a failed video leaves no cover behind. The result of
 * `uploadVideo` is what `videoBlock` takes, together with the size and duration of the media.
 */
import type { CusMidea } from '@/models/content/media_models'
import { PublishArticleContent } from '@/models/content/publish_models'
import { ReadableError } from '@/platform/readable_error'
import { isTold } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { TXVodToUpload } from '@/utils/media/tx_vod_to_upload'
import { PubShareInstance } from './pub_share_instance'

export interface UploadedVideo {
  videoID: string
  videoURL: string
  /** With the query that tells its shape. */
  cover: string
}

interface Upload {
  title: string
  videoPath: string
  coverPath: string
  /**
   * Called once, between the two uploads. The cover can still fail after it, so it doesn't mean
   * that all is done.
   */
  onVideoUploaded?(): void
}

/** Fails with what the user is told. */
export async function uploadVideo({
  title,
  videoPath,
  coverPath,
  onVideoUploaded,
}: Upload): Promise<UploadedVideo> {
  const video = await TXVodToUpload.uploadVideo({ title, videoPath, coverPath }).catch((error) => {
    // An error that the user is told of passes unchanged. Any other is logged and leaves `video`
    // undefined, which the next check turns into a readable one.
    if (isTold(error)) throw error
    console.warn(error)
  })
  if (!video?.videoURL) throw new ReadableError('视频上传失败')
  onVideoUploaded?.()
  const address = await FileTool.uploadToOss(coverPath, PubShareInstance.formatObjkey(coverPath))
  if (!address) throw new ReadableError('封面图上传失败')
  return { ...video, cover: address + (await FileTool.getImgPrameter(coverPath)) }
}

/** The only block of a published video. */
export function videoBlock(video: UploadedVideo, info: CusMidea, rest: Partial<PublishArticleContent>) {
  // A duration of 12 becomes `12s`, a missing one `0s`. `rest` comes last, so it overrides any of
  // these fields.
  return PublishArticleContent.of({
    type: 4,
    content: video.videoURL,
    width: info.width,
    height: info.height,
    thumbnail: video.cover,
    videoTime: `${info.duration ?? 0}s`,
    videoSize: info.size,
    ...rest,
  })
}
