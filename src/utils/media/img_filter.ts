import { settings } from '@/common/settings'
import { files } from '@/platform/files'
import { FileTool } from '@/utils/files/file_tool'
import { NO_STORAGE_PERMISSION } from '@/utils/files/storage_texts'
import { PermissionTool } from '@/utils/host/permission_tool'
import { StringTool } from '@/utils/text/string_tool'
import { decodeWatermark, fetchResource, writeScaled } from './edit_resources'
import { FFmpegTool } from './ffmpeg_tool'
import { type ImgFilterModel, SingleFilter } from './single_filter'

const RotationType = {
  Rotation_FH: 'hflip',
  Rotation_FV: 'vflip',
  Rotation_S90: "transpose='1'",
  Rotation_N90: "transpose='2'",
}

/** What sets a photo of each EXIF orientation upright. */
const TURNS: Record<number, (keyof typeof RotationType)[] | undefined> = {
  2: ['Rotation_FH'],
  3: ['Rotation_N90', 'Rotation_N90'],
  4: ['Rotation_FV'],
  5: ['Rotation_S90', 'Rotation_FH'],
  6: ['Rotation_S90'],
  7: ['Rotation_S90', 'Rotation_FV'],
  8: ['Rotation_N90'],
}

const _turns = (orientation: number) => TURNS[orientation]?.map((turn) => RotationType[turn]) ?? []

/** Answers whether the output is there, from this run or an earlier one. */
async function _pass(input: string, filters: string[], output: string): Promise<boolean> {
  const encoding = '-strict -2 -threads 1 -preset ultrafast'.split(' ')
  await FFmpegTool.executeWithArguments(['-i', input, '-vf', filters.join(','), ...encoding, output])
  return files.exists(output)
}

const _isAllowed = (refusal: string) => PermissionTool.request('photos', { refusal })

/** The path itself, or for a web address that of a new download. */
async function _local(pathOrUrl: string): Promise<string> {
  if (!StringTool.isWebUrl(pathOrUrl)) return pathOrUrl
  const name = FileTool.getFileName('imagesourcepic.png')
  await Imgfilter.downloadWaterMask(pathOrUrl, FileTool.resourceFromNetPath, name)
  return FileTool.resourceFromNetPath + name
}

const _marks = new Map<string, ImageBitmap>()

async function _watermark(source: string): Promise<ImageBitmap> {
  const load = async () => decodeWatermark(await _local(source))
  const mark = _marks.get(source) ?? (await load().catch(load))
  _marks.set(source, mark)
  return mark
}

/** Filters and the watermark. Every result is upright, and the source is never changed. */
export class Imgfilter {
  /** Answers whether the entry's picture is there. */
  static async filterImage(input: string, entry: ImgFilterModel): Promise<boolean> {
    const { plocalPath = '', plocalPathTemp, pacvLocalPath, pacvRemotePath = '', pFfmpegParams2 } = entry
    if (await files.exists(plocalPath)) return true
    if (pacvLocalPath) await Imgfilter.downloadACV(pacvRemotePath, pacvLocalPath)
    const first = entry.pFFmepegParams ?? `curves=psfile='${pacvLocalPath}'`
    // Turning within the last pass spares a lossy copy, and leaves no sideways result if it fails.
    const turns = _turns((await SingleFilter.readRatation(input)).orientation)
    if (!plocalPathTemp || !pFfmpegParams2) return _pass(input, [first, ...turns], plocalPath)
    return (
      (await _pass(input, [first], plocalPathTemp)) &&
      _pass(plocalPathTemp, [pFfmpegParams2, ...turns], plocalPath)
    )
  }

  /** Answers the path; "" when the download failed, and nothing without the permission. */
  static async downloadACV(url: string, path: string): Promise<string | undefined> {
    if (!(await _isAllowed('没有存储权限无法开启滤镜'))) return undefined
    return (await files.exists(path)) || (await fetchResource(url, path)) ? path : ''
  }

  /** Answers the path of an upright copy, or the photo's own where it needs none. */
  static async tranPoseImageProcessWithPath(
    hasRotate: boolean,
    orientation: number,
    path: string,
  ): Promise<string> {
    const turns = hasRotate ? _turns(orientation) : []
    if (!turns.length) return path
    const upright = SingleFilter.getLocalPath(path, 'xuanzhuan')
    if (!(await _pass(path, turns, upright))) throw new Error(`Could not turn ${path}`)
    return upright
  }

  /** Answers the path of a copy that is stamped at the bottom right. Fails when there is none. */
  static async addWaterMast(
    photo: string,
    { waterMastPathOrUrl = `${settings.storageUrl}uservideo/imageWaterMask.png` } = {},
  ): Promise<string> {
    const path = await _local(photo)
    const mark = await _watermark(waterMastPathOrUrl)
    const { hasRotate, orientation } = await SingleFilter.readRatation(path)
    const upright = await Imgfilter.tranPoseImageProcessWithPath(hasRotate, orientation, path)
    const picture = await createImageBitmap(await files.read(upright))
    const side = Math.min(picture.width, picture.height)
    picture.close()

    const size = [0.21 * side, (0.21 * side * mark.height) / mark.width].map(Math.round)
    const [width, height] = size.includes(0) ? [7, 2] : size
    const scaled = `${FileTool.resourceFromNetPath}${width}${height}imagewaterpicscale.png`
    if (!(await files.exists(scaled))) await writeScaled(mark, width, height, scaled)

    const margin = Math.round(0.04 * side)
    const graph = `movie=${scaled}[watermask];[in][watermask] overlay=main_w-overlay_w-${margin}:main_h-overlay_h-${margin} [out]`
    const output = FileTool.resourceFromNetPath + FileTool.getFileName(path)
    const { returnCode } = await FFmpegTool.executeWithArguments(['-i', upright, '-vf', graph, output])
    if (returnCode !== 0) throw new Error(`Could not stamp ${path}`)
    return output
  }

  static clear(): Promise<void> {
    return files.delete(FileTool.imageFilterPath).catch(console.warn)
  }

  static async downloadWaterMask(url: string, folder: string, name: string): Promise<void> {
    if (await _isAllowed(NO_STORAGE_PERMISSION)) await fetchResource(url, folder + name)
  }
}
