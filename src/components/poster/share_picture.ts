import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import type { UserShareEventModel } from '@/models/account/user_activity_models'
import { files } from '@/platform/files'
import { whileHere } from '@/platform/navigator'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { ShareContentType } from '@/utils/host/share_tool'

const LEFTOVER_MS = 24 * 3600_000

/** Answers the new file's path. */
export async function writePosterFile(png: Blob): Promise<string> {
  const folder = `${DownloadTool.findLocalPath()}/QrCode/`
  // The system's share never reports back, so its files are still here.
  for (const { path, modified } of await files.list(folder)) {
    if (Date.now() - modified > LEFTOVER_MS) await files.delete(path)
  }
  const path = folder + FileTool.getFileName('.png')
  await files.write(path, png)
  return path
}

/** Opens the share sheet on a file of its own, which goes when the share is over. Without a picture it does nothing. */
export async function sharePicture(
  png: Promise<Blob | undefined>,
  userShareEvent?: UserShareEventModel,
): Promise<void> {
  const write = png.then((picture) => picture && writePosterFile(picture)).catch(() => '')
  const imagePath = await whileHere(write)
  if (imagePath === '') G.toast('分享失败')
  if (!imagePath) return
  const remove = () => void files.delete(imagePath).catch(console.warn)
  G.showShareMenu({
    imagePath,
    shareType: ShareContentType.image,
    shareSource: ShareSourceEnum.QrCodeDetail,
    menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: false, showCopyLink: false }),
    userShareEvent,
    callback: remove,
    // After a tap on an entry the share that is starting still needs the file.
    closeCallback: (reason) => reason !== 'autoClose' && remove(),
  })
}
