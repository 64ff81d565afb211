import { files } from '@/platform/files'

const LETTERS = 'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ'
const UNITS = ['B', 'K', 'M', 'G']
const CLEARABLE = [
  'imageFilter',
  'imageFrames',
  'imageResize',
  'videoCache',
  'resouceImageCache',
  'resourceFromNet',
  'resouceGif',
]

export class FileTool {
  static readonly resourceFromNet = `${files.temporaryDir}/resourceFromNet/`
  static readonly resouceImageCachePath = `${files.temporaryDir}/resouceImageCache/`

  /** The folders whose content can be made again at any time. */
  static needDeleteCache(): string[] {
    return CLEARABLE.map((name) => `${files.temporaryDir}/${name}/`)
  }

  /** Trims the folder of downloaded pictures to `maxBytes`, the oldest first. */
  static async checkCacheUse(maxBytes = 400 * 1024 * 1024): Promise<void> {
    const newestFirst = (await files.list(FileTool.resouceImageCachePath)).sort(
      (a, b) => b.modified - a.modified,
    )
    let total = 0
    for (const { path, size } of newestFirst) {
      total += size
      if (total > maxBytes) await files.delete(path)
    }
  }

  /** The extension of a path or address, with its dot; empty when it has none. */
  static getFileSuffix(path: string | undefined): string {
    return /\.[^./]*$/.exec((path ?? '').split('?')[0])?.[0] ?? ''
  }

  static removeFileSuffix(name: string): string {
    return name.replace(/\.[^.]*$/, '')
  }

  /** Such as "1.50K". */
  static sizeText(bytes: number): string {
    let size = bytes
    let unit = 0
    for (; size > 1024 && unit < UNITS.length - 1; unit++) size /= 1024
    return `${size.toFixed(2)}${UNITS[unit]}`
  }

  /** Saves the picture at that address into the phone's album, and says how it went. */
  static async downloadImage(url: string | undefined): Promise<void> {
    await (await import('@/utils/media/picture_saver')).saveAddress(url)
  }

  /** The same for a PNG that is at hand. */
  static async downloadImageByBytes(png: Blob): Promise<void> {
    await (await import('@/utils/media/picture_saver')).saveBytes(png)
  }

  /** A new unique name with the same extension. */
  static getFileName(path: string): string {
    const random = Array.from({ length: 6 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)])
    return `${Date.now()}_${random.join('')}${FileTool.getFileSuffix(path).toLowerCase()}`
  }
}
