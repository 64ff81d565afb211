import md5 from 'blueimp-md5'
import { files } from '@/platform/files'
import { bool, count, type Fields, looseInt, looseText, Model } from '@/platform/model'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'

/** A picked picture or video on this device. */
export class CusMideaInfo extends Model {
  id?: string
  path?: string
  thumbPath?: string
  name?: string
  /** Bytes. */
  size = 0
  /** Milliseconds. */
  duration?: number
  width?: number
  height?: number
  rotate = '0'
  mimeType?: string
  mediaType?: string
  isCanSelect = true

  static fields: Fields<CusMideaInfo> = {
    id: looseText,
    path: looseText,
    thumbPath: looseText,
    name: looseText,
    size: count,
    duration: looseInt,
    width: looseInt,
    height: looseInt,
    rotate: looseText.or('0'),
    mimeType: looseText,
    mediaType: looseText,
    isCanSelect: bool.or(true),
  }

  get displaySize(): string {
    return FileTool.sizeText(this.size)
  }

  /** Paths are not compared: converting a picture changes its path. */
  equals(other: unknown): boolean {
    return other instanceof CusMideaInfo && other.name === this.name && other.size === this.size
  }

  /** Points the record at a JPEG copy where the picture needs one. Each picture is converted once. */
  async transImageType(): Promise<void> {
    if (!this.isCanSelect || !this.path) return
    const jpgPath = `${FileTool.resouceImageCachePath}${md5(this.path)}.jpg`
    if (await files.exists(jpgPath)) {
      this.path = jpgPath
      this.thumbPath = jpgPath
    } else {
      this.path = await G.formatImg(this.path, { jpgPath })
    }
  }
}
