import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'

const PROBE_TIMEOUT_MS = 8000

export class VideoTool {
  /** A replay whose file answers 404 has been moved to the archive. */
  static async isVideoArchive(url: string | undefined): Promise<boolean> {
    if (!StringTool.isWebUrl(url)) return false
    try {
      const response = await fetch(url, { method: 'HEAD', signal: AbortSignal.timeout(PROBE_TIMEOUT_MS) })
      return response.status === 404
    } catch (error) {
      G.toast(`判断视频是否已归档抛异常：${error}`)
      return false
    }
  }
}
