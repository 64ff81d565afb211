import md5 from 'blueimp-md5'
import { files } from '@/platform/files'
import { Platform } from '@/platform/host'
import { whileHere } from '@/platform/navigator'
import { TransportError, tellIfOffline } from '@/request/http_client'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { beginningOf } from '@/utils/text/string_tool'
import type { AppletCodeKey } from './applet_code'

const LETTERS = 'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ'
const UNITS = ['B', 'K', 'M', 'G']
const _folder = (name: string) => `${files.temporaryDir}/${name}/`
/** Leaves room for a stamp and an extension within the 255 bytes of a phone's file name. */
const MAX_NAME_LENGTH = 70

interface PickOptions {
  showCamera?: boolean
  maxCount?: number
  maxSize?: number
  showRatio?: boolean
}

/** What follows the choice mustn't wait for anything, or a form could be sent without its picture. */
async function _pick({ showCamera = false, ...options }: PickOptions = {}): Promise<CusMideaInfo[]> {
  const picker = await whileHere(import('@/pages/picker/img_pick_view'))
  return (await picker?.ImgPick.pickImage(showCamera, options)) ?? []
}

/** Folders need no creating. Whatever is more than a few lines loads on first use. */
export class FileTool {
  static readonly acvPath = _folder('acv')
  static readonly imageFilterPath = _folder('imageFilter')
  static readonly imageFramesPath = _folder('imageFrames')
  static readonly imageResizePath = _folder('imageResize')
  static readonly videoCachePath = _folder('videoCache')
  static readonly resourceFromNetPath = _folder('resourceFromNet')
  static readonly resouceGifPath = _folder('resouceGif')
  static readonly resouceImageCachePath = _folder('resouceImageCache')
  static readonly appletCodeCachePath = _folder('appletCodeCache')
  static readonly adImageCachePath = _folder('adImageCache')

  /** A folder of the phone, not of the app's files. */
  static get downloadPath(): string {
    return Platform.isIOS ? 'Documents/' : '/sdcard/download/'
  }

  /** The folders whose content can be made again at any time. */
  static needDeleteCache(): string[] {
    return [
      FileTool.imageFilterPath,
      FileTool.imageFramesPath,
      FileTool.imageResizePath,
      FileTool.videoCachePath,
      FileTool.resouceImageCachePath,
      FileTool.resourceFromNetPath,
      FileTool.resouceGifPath,
    ]
  }

  /** Trims the file cache of network pictures to `maxBytes`, the oldest first. */
  static async checkCacheUse(maxBytes = 400 * 1024 * 1024): Promise<void> {
    const newestFirst = (await files.list(_folder('kvlImageCache'))).sort((a, b) => b.modified - a.modified)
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

  /** Answers the path of the mini-program code of a match (`type` 0) or competition (1); empty after any failure. */
  static async downloadAppletCode(of: AppletCodeKey): Promise<string> {
    return (await import('./applet_code')).download(of)
  }

  /** Saves the picture at that address into the phone's album, and says how it went. */
  static async downloadImage(url: string | undefined): Promise<void> {
    await (await import('@/utils/media/picture_saver')).saveAddress(url)
  }

  /** The same for a PNG that is at hand. */
  static async downloadImageByBytes(png: Blob): Promise<void> {
    await (await import('@/utils/media/picture_saver')).saveBytes(png)
  }

  /** Lets the user choose a folder of the phone, downloads the file into it, and says how it went. */
  static async pickDirectoryAndDownload(url: string, name?: string, suffix?: string): Promise<void> {
    await (await import('./folder_download')).downloadFile(url, name, suffix)
  }

  /** Answers the address of the stored object; nothing after a failure. Without a network it tells so, and fails. */
  static async uploadToOss(path: string, objectKey?: string): Promise<string | undefined> {
    try {
      return await (await import('./object_storage')).upload(path, objectKey)
    } catch (cause) {
      console.warn('Could not upload', path, cause)
      const error = new TransportError(cause)
      tellIfOffline(error)
      if (error.isTold) throw error
      return undefined
    }
  }

  static getUploadVersion(): string {
    return md5(String(Date.now()))
  }

  /** The query that tells a picture's shape, for the address of its upload. Fails for a broken picture. */
  static async getImgPrameter(path: string): Promise<string> {
    return (await import('./object_storage')).imageQuery(path)
  }

  /** Answers the paths of the pictures; nothing when none was chosen. */
  static async chooseImage({ limitCount = 1 } = {}): Promise<string[] | undefined> {
    const picked = await _pick({ showCamera: true, maxCount: limitCount })
    return picked.length > 0 ? picked.flatMap(({ path }) => path ?? []) : undefined
  }

  /** One picture of the phone's library, with its size. */
  static async choosePhoto(options?: PickOptions): Promise<CusMideaInfo | undefined> {
    return (await _pick(options))[0]
  }

  /** Answers its path. */
  static async chooseOneImageOrVideo(options?: PickOptions): Promise<string | undefined> {
    return (await FileTool.choosePhoto(options))?.path
  }

  static deleteFileSafe(path: string): Promise<void> {
    // An empty path, or a folder's, must not take everything below it.
    return files
      .exists(path)
      .then((exists) => (exists ? files.delete(path) : undefined))
      .catch(console.warn)
  }

  static async deleteFilesSafe(paths: string[]): Promise<void> {
    await Promise.all(paths.map(FileTool.deleteFileSafe))
  }

  static getRandom(): string {
    return Array.from({ length: 6 }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)]).join('')
  }

  /** A new unique name with the same extension. */
  static getFileName(path: string): string {
    return FileTool.getNameWithTitle(path, undefined)
  }

  static getNameWithTitle(url: string | undefined, title: string | undefined): string {
    const suffix = FileTool.getFileSuffix(url).toLowerCase()
    return `${FileTool.plainName(title ?? String(Date.now()))}_${FileTool.getRandom()}${suffix}`
  }

  static getFileUploadName(folder: string | undefined, path: string): string {
    return (folder ? `${folder}/` : '') + FileTool.getFileName(path)
  }

  /** Makes foreign text fit to be one step of a path. */
  static plainName(text: string): string {
    const plain = text.replace(/["']/g, '').replace(/[\\/:*?<>|\p{Cc}]/gu, '_')
    return beginningOf(plain.replace(/^[.\s]+/, '').trim(), MAX_NAME_LENGTH, (letter) => [...letter].length)
  }

  /** Takes off what `getNameWithTitle` has put behind the title. */
  static removeRandomSuffix(name: string): string {
    const at = name.lastIndexOf('_')
    return at > 0 ? name.slice(0, at) : name
  }

  static removeUrlParams(url: string): string {
    return url.split('?')[0]
  }

  static getFileNameByPath(path: string): string {
    return FileTool.removeUrlParams(path).replace(/^.*\//s, '')
  }

  static encodeMd5(text: string): string {
    return md5(text)
  }

  /** The identity of a video download, whatever its address is signed with. */
  static getUrlToMd5(url: string): string {
    return md5(FileTool.removeUrlParams(url))
  }

  static getFileNameByMd5Url(url: string): string {
    return md5(url) + FileTool.getFileSuffix(url)
  }

  /** The folder's file of what is at that address, fetched only once; nothing when the host doesn't have it. */
  static async fetchOnce(url: string, folder: string, signal?: AbortSignal): Promise<string | undefined> {
    const path = folder + FileTool.getFileNameByMd5Url(url)
    if (await files.exists(path)) return path
    const response = await fetch(url, { signal })
    if (!response.ok) return undefined
    await files.write(path, await response.blob())
    return path
  }
}
