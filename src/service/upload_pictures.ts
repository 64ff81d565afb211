import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { Imgfilter } from '@/utils/media/img_filter'
import { type PubModel, PubShareInstance } from './pub_share_instance'

async function _upload(picture: PubModel): Promise<void> {
  const { localPath } = picture
  // Always the original: a second attempt must not stamp it twice.
  const stamped = await Imgfilter.addWaterMast(localPath).catch(() => localPath)
  try {
    const address = await FileTool.uploadToOss(stamped, PubShareInstance.formatObjkey(stamped))
    if (address) picture.uploadUrl = address + (await FileTool.getImgPrameter(stamped))
    picture.uploadState = address ? 1 : 2
  } finally {
    if (stamped !== localPath) void FileTool.deleteFileSafe(stamped)
  }
}

export function tellFailedUpload(): void {
  G.toast(NetStateTool.isOffline ? OFFLINE_TIP : '图片上传失败，请重试')
}

/**
 * Stamps and uploads them side by side, and tells which one is being waited for, from 1. Answers whether all
 * have arrived.
 */
export async function uploadPictures(
  pictures: PubModel[],
  onProgress: (current: number) => void,
): Promise<boolean> {
  let done = 0
  for (const picture of pictures) picture.uploadState = 0
  if (pictures.length > 0) onProgress(1)
  const uploads = pictures.map(async (picture) => {
    await _upload(picture).catch((error) => {
      console.warn(error)
      picture.uploadState = 2
    })
    onProgress(Math.min(++done + 1, pictures.length))
  })
  await Promise.all(uploads)
  return pictures.every(({ uploadState }) => uploadState === 1)
}
