// Saving pictures into the phone's album. Every outcome is told to the user; nothing here fails.
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { pictureOf } from '@/platform/images'
import { oneAtATime } from '@/platform/one_at_a_time'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { NO_STORAGE_PERMISSION, storageExplanation } from '@/utils/files/storage_texts'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { PermissionTool } from '@/utils/host/permission_tool'

const FAILED = '图片保存失败！'
const DOWNLOAD_MS = 60_000

/**
 * A rejection is logged and turns into undefined, so it ends in the same message as an answer of
 * false.
 */
async function _report(saving: Promise<boolean | undefined>): Promise<void> {
  G.toast((await saving.catch(console.warn)) ? '图片保存成功！' : FAILED)
}

/**
 * Goes through a temporary file, which is deleted whether the save succeeds, fails or throws. The
 * await before the album move matters: without it the file would be deleted while the move is
 * still running.
 */
async function _saveAsFile(picture: Blob, name: string): Promise<boolean | undefined> {
  const path = `${DownloadTool.findLocalPath()}/tmp_${name}`
  await files.write(path, picture)
  try {
    if (Platform.isIOS) return await DownloadTool.movePathToAlbum(path)
    return (await AndroidTool.saveFile(path))?.isSuccess
  } finally {
    await files.delete(path)
  }
}

/**
 * Android takes the bytes directly, so only iOS needs the temporary file.
 */
async function _savePng(png: Blob): Promise<boolean | undefined> {
  const name = FileTool.getFileName('.png')
  if (Platform.isIOS) return _saveAsFile(png, name)
  return (await AndroidTool.saveImage(new Uint8Array(await png.arrayBuffer()), name))?.isSuccess
}

/** Nothing shows that a download is on its way, so a user may well tap again. */
export async function saveAddress(url: string | undefined): Promise<void> {
  // The key holds the address, so a second tap meets the first save, while another picture has a
  // key of its own.
  await oneAtATime(`save ${url}`, () => _saveAddress(url))
}

async function _saveAddress(url: string | undefined): Promise<void> {
  if (!(await PermissionTool.request('photos', { refusal: NO_STORAGE_PERMISSION }))) return
  if (!url) return G.toast(FAILED)
  // Being offline or out of time gives undefined, which leads to the plain failure message; a 404
  // adds its status text.
  const response = await fetch(url, { signal: AbortSignal.timeout(DOWNLOAD_MS) }).catch(() => undefined)
  if (response?.status !== 200) return G.toast(FAILED + (response?.statusText ?? ''))
  await _report(pictureOf(response).then((picture) => _saveAsFile(picture, FileTool.getFileName(url))))
}

export async function saveBytes(png: Blob): Promise<void> {
  const texts = { explanation: storageExplanation('照片'), refusal: NO_STORAGE_PERMISSION }
  // The first request carries no texts. Only after a refusal does the second one explain the need
  // and ask again.
  if (!(await PermissionTool.request('photos')) && !(await PermissionTool.request('photos', texts))) return
  await _report(_savePng(png))
}
