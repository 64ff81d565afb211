import { files } from '@/platform/files'
import { whileHere } from '@/platform/navigator'
import { FileTool } from '@/utils/files/file_tool'
import { CusImgCropView } from './cus_img_crop_view'

/** More than any view of a logo shows. */
const MAX_PIXELS = 1_000_000

async function _isSquare(path: string): Promise<boolean> {
  const picture = await createImageBitmap(await files.read(path))
  const { width, height } = picture
  picture.close()
  return Math.abs(width / height - 1) < 0.02
}

async function _pick() {
  const path = await FileTool.chooseOneImageOrVideo({ compressSize: true })
  // The page that cuts it tells of a picture that can't be read.
  return path && { path, isSquare: await _isSquare(path).catch(() => false) }
}

/**
 * One photo from the album, which the user cuts to a square unless it is one: lists show logos whole, and a landscape
 * would be a strip there. Answers its path.
 */
export async function chooseLogo(): Promise<string | undefined> {
  const picked = await whileHere(_pick())
  if (!picked) return void console.info('没有选择图片')
  if (picked.isSquare) return picked.path
  const folder = FileTool.resouceImageCachePath
  return CusImgCropView.startMyselfCallback(1, picked.path, folder, `logo_${Date.now()}`, MAX_PIXELS)
}
