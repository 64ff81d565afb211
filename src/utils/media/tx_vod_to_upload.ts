/*
 * Fetches an upload signature, hands it to the host together with the video's paths, and reads the
 * JSON answer into an ID and an address. The host's upload events go to one listener for the whole
 * app, which only logs them.
 */
import { VOD_UPLOAD_CHANNEL, VOD_UPLOAD_EVENTS_CHANNEL } from '@/platform/channel_names'
import { EventChannel, MethodChannel } from '@/platform/host'
import { readAgain } from '@/request/lost_host'
import { RequestTool } from '@/request/request_tool'

const VIDEO_CLASS_ID = 897163

export interface VodSession {
  title?: string
  videoPath: string
  coverPath?: string
}

export interface VodVideoResult {
  videoID: string
  videoURL: string
}

/**
 * Shared by all uploads, so that the second one doesn't add another listener and log each event
 * twice.
 */
let _isListening = false

/** The host uploads a video to the cloud service. */
export class TXVodToUpload {
  /** Answers nothing when no upload took place. Fails when the host does. */
  static async uploadVideo({ title, videoPath, coverPath }: VodSession): Promise<VodVideoResult | undefined> {
    const { user } = new RequestTool()
    const signature = await readAgain(() => user.getTXUploadSignature(String(VIDEO_CLASS_ID)))
    if (!signature) return undefined
    if (!_isListening)
      new EventChannel(VOD_UPLOAD_EVENTS_CHANNEL).listen((event) => console.debug('upload', event))
    _isListening = true

    const session = { title, videoClassId: VIDEO_CLASS_ID, videoPath, coverPath, signature }
    const answer = await new MethodChannel(VOD_UPLOAD_CHANNEL).invoke<string>('upload_video', session)
    if (answer === undefined) return undefined
    // The host writes videoId, the result videoID. Text that isn't JSON throws here, and missing
    // fields throw below.
    const { videoId: videoID, videoURL } = JSON.parse(answer)
    if (typeof videoID !== 'string' || typeof videoURL !== 'string')
      throw new Error('Unreadable upload result')
    return { videoID, videoURL }
  }
}
