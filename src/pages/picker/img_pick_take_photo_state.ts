/*
 * Owns the camera and the one photo that waits for a decision. A camera is opened at the start, on
 * a return without one, or on switching; takePicture then writes a file and sets path. From there
 * the photo is either deleted by retake or handed to the caller by accept, and leaving the page
 * counts as a retake.
 */
import { availableCameras, CameraController, type CameraDescription } from '@/platform/camera'
import { files } from '@/platform/files'
import { ViewState } from '@/platform/view_state'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'

export class ImgPickTakePhotoState extends ViewState {
  controller?: CameraController
  /** Of the photo that waits to be accepted. */
  path?: string

  async initState(): Promise<void> {
    const [first] = await this.latest(availableCameras())
    if (first) await this._open(first)
  }

  /** The user may have allowed the camera in the phone's settings. */
  async didReturn(): Promise<void> {
    // A running camera is left alone; only a missing one is opened again.
    if (!this.controller && (await this.latest(PermissionTool.isGranted('camera')))) await this.initState()
  }

  override dispose(): void {
    this.controller?.dispose()
    // Deletes a photo that was neither accepted nor retaken. After accept path is already cleared,
    // so the caller's file survives.
    this.retake()
  }

  /** The cameras are listed anew: a browser names them all only once one has been allowed. */
  async switchCamera(): Promise<void> {
    const cameras = await this.latest(availableCameras())
    const direction = this.controller?.description.lensDirection
    // Takes the first camera that faces another way than the current one. With a single camera
    // nothing is found and it stays open.
    const next = cameras.find(({ lensDirection }) => lensDirection !== direction)
    if (next) await this._open(next)
  }

  async takePicture(): Promise<void> {
    const { controller } = this
    if (!controller?.isInitialized) return
    await this.run(
      async () => {
        const path = FileTool.resouceImageCachePath + FileTool.getFileName('.jpg')
        await files.write(path, await controller.takePicture())
        // Set only after the file is written, so a failed write leaves the live picture on screen.
        this.path = path
      },
      { failure: '保存失败', overlay: false },
    )
  }

  retake(): void {
    if (this.path) void FileTool.deleteFileSafe(this.path)
    this.setState(() => (this.path = undefined))
  }

  accept(): void {
    const { path } = this
    if (!path) return
    // From here on the file is the caller's.
    this.path = undefined
    this.close(path)
    // The original must stay, since the caller has just been given its path.
    void DownloadTool.movePathToAlbum(path, { delOrigin: false })
  }

  private async _open(camera: CameraDescription): Promise<void> {
    // The old camera is let go before the next one is opened.
    this.controller?.dispose()
    const controller = new CameraController(camera, { enableAudio: true })
    this.setState(() => (this.controller = controller))
    try {
      await controller.initialize()
    } catch (error) {
      console.warn(error)
      // Another camera may have been chosen while this one was opening. Its late failure must not
      // clear the newer controller or raise a toast.
      if (!this.mounted || controller !== this.controller) return
      G.toast('无法打开相机，请检查相机权限')
      controller.dispose()
      this.controller = undefined
    }
    this.setState()
  }
}
