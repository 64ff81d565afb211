import type { ReactNode } from 'react'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import type { UserShareEventModel } from '@/models/account/user_activity_models'
import { files } from '@/platform/files'
import { rootNavigator } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { ShareContentType } from '@/utils/host/share_tool'
import { capturePng } from './capture_png'

const LEFTOVER_MS = 24 * 3600_000

export interface CusQrCodeProps {
  /** The poster. Without one, the QR code of `shareUrl` is shown. */
  content?: ReactNode
  shareUrl?: string
  scrollable?: boolean
  /** Also shows the hint that says so. */
  longPressSave?: boolean
  showMoreButton?: boolean
  appBarColor?: string
  appBarBrightness?: 'light' | 'dark'
  customTitle?: ReactNode
  /** Colour texts, offered as swatches. What a colour means is up to the poster. */
  colors?: readonly string[]
  selectColorsPos?: number
  colorChangeCallback?: (index: number) => void
  userShareEvent?: UserShareEventModel
}

export class CusQrCodeState extends ViewState<CusQrCodeProps> {
  readonly poster: { current: HTMLDivElement | null } = { current: null }
  selectedColor = this.props.selectColorsPos

  didUpdateProps(old: CusQrCodeProps) {
    if (old.selectColorsPos === this.props.selectColorsPos) return
    this.selectedColor = this.props.selectColorsPos
    this.setState()
  }

  selectColor(index: number): void {
    this.selectedColor = index
    this.setState(() => this.props.colorChangeCallback?.(index))
  }

  onSaveQrCode(): void {
    G.showCustomDialog({
      title: '保存二维码',
      contentText: '是否保存二维码到本地相册？',
      rightOnTap: async () => {
        if (this.isRunning()) return
        const dialog = rootNavigator.top
        const png = await this._capture()
        if (dialog?.leaving) return
        rootNavigator.close(dialog)
        if (png) void FileTool.downloadImageByBytes(png)
        else G.toast('图片保存失败！')
      },
    })
  }

  async shareQrCode(): Promise<void> {
    if (this.isRunning()) return
    const png = await this._capture()
    if (!this.mounted || this.route?.leaving) return
    const imagePath = png && (await _writeShareFile(png).catch(() => undefined))
    if (!imagePath) return G.toast('分享失败')
    const remove = () => void files.delete(imagePath).catch(console.warn)
    G.showShareMenu({
      imagePath,
      shareType: ShareContentType.image,
      shareSource: ShareSourceEnum.QrCodeDetail,
      menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: false, showCopyLink: false }),
      userShareEvent: this.props.userShareEvent,
      callback: remove,
      // After a tap on an entry the share that is starting still needs the file.
      closeCallback: (reason) => reason !== 'autoClose' && remove(),
    })
  }

  private async _capture(): Promise<Blob | undefined> {
    const poster = this.poster.current
    return poster ? this.run(() => capturePng(poster)) : undefined
  }
}

async function _writeShareFile(png: Blob): Promise<string> {
  const folder = `${DownloadTool.findLocalPath()}/QrCode/`
  // The system's share never reports back, so its files are still here.
  for (const { path, modified } of await files.list(folder)) {
    if (Date.now() - modified > LEFTOVER_MS) await files.delete(path)
  }
  const path = folder + FileTool.getFileName('.png')
  await files.write(path, png)
  return path
}
