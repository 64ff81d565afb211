/*
 * Runs the QR scanner: it owns the camera, reads frames in a loop and acts on the text found,
 * whether from the camera or from an album picture. Both sources meet in `dealResult`, which
 * handles one text at a time and then opens a page or redeems a permission. The `camera` field
 * also serves as a token: a start or a loop whose controller is no longer the current one ends by
 * itself. The camera is released when a page covers the scanner and started anew on return.
 */
import { settings } from '@/common/settings'
import { QRActionInfo } from '@/models/config/qr_action_info'
import { WebViewOpenApp } from '@/pages/webview/open_app'
import { CameraController } from '@/platform/camera'
import { files } from '@/platform/files'
import { rootNavigator, whileHere } from '@/platform/navigator'
import { readQrCode } from '@/platform/qr_reader'
import { UnsureError } from '@/platform/readable_error'
import { RequestTool } from '@/request/request_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

/**
 * A code with a token and one of these acts is redeemed here; with any other act its address is
 * opened.
 */
const ROLE_ACTS = [10, 11]
const FRAME_MS = 200
/** A code that stays in front of the camera is read again only after this. */
const REPEAT_MS = 2500

function _isAppLinkMessage(text: string): boolean {
  try {
    // Most codes are not JSON, so `parse` throwing is the normal case and means no. A missing
    // `uriValue` decodes to "undefined", which fails the prefix test.
    return decodeURIComponent(JSON.parse(text).uriValue).startsWith(`kvl://${settings.appLinkHost}#`)
  } catch {
    return false
  }
}

export class QRScanViewState extends BasicUmengState {
  camera?: CameraController
  hasNoCamera = false
  isTorchOn = false
  private _isWaiting = false
  /**
   * `until` is on the `performance.now()` clock, in milliseconds.
   */
  private _handled = { text: '', until: 0 }

  getName() {
    return 'QRScanView'
  }

  initState() {
    void this._startCamera()
  }

  didPushNext() {
    this._releaseCamera()
  }

  didPopNext() {
    // The code whose page has just been closed is often still in view.
    this._handled.until = performance.now() + REPEAT_MS
    void this._startCamera()
  }

  /** The user may have allowed the camera in the phone's settings. */
  async didReturn() {
    if (this.hasNoCamera && (await this.latest(PermissionTool.isGranted('camera')))) void this._startCamera()
  }

  dispose() {
    this._releaseCamera()
  }

  async toggleTorch(): Promise<void> {
    const track = this.camera?.stream?.getVideoTracks()[0]
    // Not every browser has `getCapabilities`, so its absence counts as having no torch.
    if (!track || !('torch' in (track.getCapabilities?.() ?? {}))) return G.toast('当前设备没有可用的灯光')
    const torch = !this.isTorchOn
    await this.run(
      async () => {
        await track.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] })
        // Set after the track has accepted the change; if that fails, the button keeps showing the
        // old state.
        this.isTorchOn = torch
      },
      { key: 'torch', overlay: false },
    )
  }

  async scanAlbum(): Promise<void> {
    const path = await FileTool.chooseOneImageOrVideo({ showCamera: false })
    if (!path) return
    const read = async () => (await readQrCode(await files.read(path))) ?? ''
    // A picture that can't be read and one without a code both give an empty string and the same
    // message.
    const text = await whileHere(read().catch(() => ''))
    if (text) await this.dealResult(text)
    else if (text === '') G.toast('没有可识别的二维码')
  }

  /** Acts on a scanned text, which may be anything. */
  async dealResult(text: string): Promise<void> {
    if (this._isWaiting) return
    this._isWaiting = true
    try {
      await this._open(text)
    } catch (error) {
      console.warn(error)
      G.toast('扫码失败')
    }
    // Reached after a failure too, since the error is caught above; otherwise scanning would stay
    // blocked.
    this._isWaiting = false
    // Counted from the end of the handling: a code finished at 10000 is ignored until 12500.
    this._handled = { text, until: performance.now() + REPEAT_MS }
  }

  private async _open(text: string): Promise<unknown> {
    if (_isAppLinkMessage(text)) return WebViewOpenApp.openAppView(text)
    if (!/^https?:\/\//.test(text)) return G.toast('扫码失败')
    const { tk, act = 0 } = QRActionInfo.fromUrl(text)
    return tk && ROLE_ACTS.includes(act) ? this._handlePermission(tk, act) : WebViewOpenApp.switchOpen(text)
  }

  private async _handlePermission(token: string, act: number): Promise<void> {
    const redeem = () =>
      new RequestTool().match.getPermission(token, act).catch((error) => {
        // The code would be read again, and may have been good for one time only.
        if (error instanceof UnsureError) this.close()
        throw error
      })
    const reply = await this.run(redeem, { failure: '授权失败' })
    if (!reply?.okOrToast('授权失败')) return
    G.toast(reply.msg ?? '授权成功')
    this.close()
  }

  private async _startCamera(): Promise<void> {
    this._releaseCamera()
    const camera = new CameraController()
    this.camera = camera
    this.setState()
    const isRunning = await camera.initialize().then(
      () => true,
      () => false,
    )
    // Another start or a release may have come while the camera was opening; this result is then
    // out of date.
    if (camera !== this.camera) return
    this.hasNoCamera = !isRunning
    this.setState()
    if (isRunning) await this._watch(camera)
  }

  private async _watch(camera: CameraController): Promise<void> {
    // Asked again after each read, because a page or another text may have come in while the frame
    // was being decoded.
    const isLooking = () => camera === this.camera && !this._isWaiting && rootNavigator.top === this.route
    while (camera === this.camera) {
      const text = isLooking() && camera.isInitialized && (await readQrCode(camera.video).catch(console.warn))
      const isRepeat = text === this._handled.text && performance.now() < this._handled.until
      // Not awaited: the loop keeps turning, but `_isWaiting` stops it from reading meanwhile.
      if (text && !isRepeat && isLooking()) void this.dealResult(text)
      await G.sleep(FRAME_MS)
    }
  }

  private _releaseCamera(): void {
    this.camera?.dispose()
    this.camera = undefined
    this.isTorchOn = false
  }
}
