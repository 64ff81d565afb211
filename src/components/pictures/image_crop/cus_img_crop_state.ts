/*
 * Loads the source into an image, holds the frame the user adjusts, and on request writes the
 * cut-out to a file and closes with its path. `picture` and `frame` are set together after a
 * successful load, so either both are there or neither is.
 */
import { files } from '@/platform/files'
import { cropImage } from '@/platform/images'
import { ViewState } from '@/platform/view_state'
import { FileTool } from '@/utils/files/file_tool'
import { type CropFrame, initialFrame } from './crop_frame'

export interface CropProps {
  aspectRatio: number
  source: string
  folder: string
  name: string
  /** Of the result. */
  maxPixels?: number
}

export class CusImgCropState extends ViewState<CropProps> {
  picture?: HTMLImageElement
  frame?: CropFrame
  isUnreadable = false

  async initState() {
    try {
      const picture = new Image()
      const url = await files.objectUrl(this.props.source)
      this.own(() => URL.revokeObjectURL(url))
      picture.src = url
      // The picture's width and height are needed for the first frame, so decoding has to finish
      // first. A picture that can't be decoded rejects here and ends in `isUnreadable`.
      await picture.decode()
      this.picture = picture
      this.frame = initialFrame(picture, this.props.aspectRatio)
    } catch {
      this.isUnreadable = true
    }
    this.setState()
  }

  setFrame(frame: CropFrame): void {
    this.frame = frame
    this.setState()
  }

  async onCropImage(): Promise<void> {
    const { picture, frame } = this
    if (!picture || !frame) return
    await this.run(async () => this.saveImage(await cropImage(picture, frame, this.props.maxPixels)), {
      failure: '裁剪失败',
    })
  }

  async saveImage(png: Blob): Promise<void> {
    // A user who has gone back in the meantime keeps the earlier file of that name.
    if (!this.mounted || this.route?.leaving) return
    const { source, folder, name } = this.props
    // The parts are joined as they are, so `folder` has to end with its separator.
    const path = folder + name + (FileTool.getFileSuffix(source).toLowerCase() || '.png')
    await files.write(path, png)
    this.close(path)
  }
}
