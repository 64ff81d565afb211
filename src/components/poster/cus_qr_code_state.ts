/*
 * Keeps the chosen colour of a poster's page and turns its poster into a picture that is saved or
 * shared. Both ways return at once while `isRunning()` holds, and both then go through `_capture`,
 * which wraps `capturePng` in `run`.
 */
import type { ReactNode } from 'react'
import type { UserShareEventModel } from '@/models/account/user_activity_models'
import { rootNavigator } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { capturePng } from './capture_png'
import { sharePicture } from './share_picture'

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
  /**
   * Undefined when the owner gives no position, and then no swatch is marked as pressed.
   */
  selectedColor = this.props.selectColorsPos

  didUpdateProps(old: CusQrCodeProps) {
    // Compares with the old props, not with `selectedColor`, so an owner that renders again with
    // the same position leaves the user's choice alone.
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
        // Remembered before the capture, because by its end something else may be on top, and that
        // must not be closed instead.
        const dialog = rootNavigator.top
        const png = await this._capture('图片保存失败！')
        // Whoever leaves the dialog during the capture gets no download, even if the picture was
        // finished.
        if (dialog?.leaving) return
        rootNavigator.close(dialog)
        if (png) void FileTool.downloadImageByBytes(png)
      },
    })
  }

  async shareQrCode(): Promise<void> {
    if (this.isRunning()) return
    // Hands over the promise, not the finished picture, so `sharePicture` is called before the
    // capture ends.
    await sharePicture(this._capture('分享失败'), this.props.userShareEvent)
  }

  private async _capture(failure: string): Promise<Blob | undefined> {
    const poster = this.poster.current
    return poster ? this.run(() => capturePng(poster, failure)) : undefined
  }
}
