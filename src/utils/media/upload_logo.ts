import { ExtensionImgCacheType, type ImgCacheType } from '@/common/img_cache_type'
import { FileTool } from '@/utils/files/file_tool'
import { ImgUrlProcessTool } from './img_url_process_tool'

/** Uploads the picture in the place of the object's earlier one. Answers the address to save; nothing when it fails. */
export async function uploadLogo(
  path: string,
  objectKey: string,
  shownAs: ImgCacheType,
): Promise<string | undefined> {
  const address = await FileTool.uploadToOss(path, objectKey)
  if (!address) return undefined
  ImgUrlProcessTool.imageUrls.delete(
    ImgUrlProcessTool.generalKey(address, ExtensionImgCacheType.name(shownAs)),
  )
  // The object's address stays the same, so viewers need a new one to fetch it again.
  return `${address}?v=${FileTool.getUploadVersion()}`
}
