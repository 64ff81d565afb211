import { whileHere } from '@/platform/navigator'
import { FileTool } from '@/utils/files/file_tool'
import { CusImgCropView } from './cus_img_crop_view'

/** More than any view of a logo shows. */
const MAX_PIXELS = 1_000_000

/**
 * One photo from the album, which the user cuts to a square unless it is one: lists show logos whole, and a landscape
 * would be a strip there. Answers its path.
 */
export async function chooseLogo(): Promise<string | undefined> {
  const { path, width = 0, height = 0 } = (await whileHere(FileTool.choosePhoto())) ?? {}
  if (!path) return void console.info('没有选择图片')
  if (Math.abs(width / height - 1) < 0.02) return path
  const folder = FileTool.resouceImageCachePath
  return CusImgCropView.startMyselfCallback(1, path, folder, `logo_${Date.now()}`, MAX_PIXELS)
}
