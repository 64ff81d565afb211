import { StringTool } from '@/utils/text/string_tool'

export class RequestImageCache {
  /** The headers that the server, not a cache, sends for a picture. Fails on an error status. */
  async getImgEtagInfo(url: string | undefined): Promise<Headers | undefined> {
    if (!StringTool.isWebUrl(url)) return undefined
    const response = await fetch(url, { cache: 'no-store' })
    await response.body?.cancel()
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    return response.headers
  }
}
