import { CusMidea } from '@/models/content/media_models'
import { type MediaInformation, runFFmpeg, runFFprobe } from '@/platform/ffmpeg/ffmpeg'
import { isJson } from '@/platform/model'

/** A run that has ended. 0 is success; there is no code where nothing had to be run. */
export interface RunHandle {
  returnCode?: number
}

export type OnProgress = (fraction: number) => void

/** Nothing here fails: failure is the return code. */
export class FFmpegTool {
  /** Splits at blanks, except within quotes. A command with paths is safer as a list. */
  static execute(command: string): Promise<RunHandle> {
    const quoted = /\\["']|"((?:\\"|[^"])*)"|'((?:\\'|[^'])*)'/g
    const words = command.match(new RegExp(`(?:${quoted.source}|[^ ])+`, 'g')) ?? []
    return FFmpegTool.executeWithArguments(
      words.map((word) => word.replace(quoted, (escaped, double, single) => double ?? single ?? escaped)),
    )
  }

  static executeWithArguments(args: string[]): Promise<RunHandle> {
    return FFmpegTool.executeCutWithProcess(args, undefined, 0)
  }

  /** The progress ends at 1, also after a failure. */
  static async executeCutWithProcess(
    args: string[],
    onProgress: OnProgress | undefined,
    seconds: number,
  ): Promise<RunHandle> {
    const returnCode = await runFFmpeg(args, (line) => {
      console.debug(`ffmpeg:${line}`)
      const elapsed = onProgress && FFmpegTool.parseLogToProgress(line)
      if (elapsed !== undefined) onProgress?.(seconds > 0 ? Math.min(1, elapsed / seconds) : 1)
    }).catch((error) => {
      console.warn('ffmpeg e:', error)
      return 1
    })
    onProgress?.(1)
    return { returnCode }
  }

  /** The seconds that a line of statistics says are done. */
  static parseLogToProgress(line: string): number | undefined {
    const time = /time=([^ =]*) /.exec(line)?.[1]
    if (time === undefined) return undefined
    // Before the first frame it is "N/A", or far below zero.
    const [, hours = 0, minutes = 0, seconds = 0] = /^(\d+):(\d+):([\d.]+)$/.exec(time) ?? []
    return Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds)
  }
}

export class FFprobe {
  /** Nothing for what isn't media or can't be read. */
  static async getMediaInformation(path: string): Promise<MediaInformation | undefined> {
    try {
      return await runFFprobe(path)
    } catch (error) {
      console.warn('media info exception:', error)
      return undefined
    }
  }
}

function _number(value: unknown): number | undefined {
  const number = Number.parseFloat(String(value))
  return Number.isFinite(number) ? number : undefined
}

function _rounded(value: unknown, unit = 1): number | undefined {
  const number = _number(value)
  return number && Math.round(number / unit)
}

/** Width and height are those of the picture as it is shown. */
export function mediaRecord({ format, streams }: MediaInformation = { format: {}, streams: [] }): CusMidea {
  const record = CusMidea.of({
    rotate: '0',
    name: format.filename?.toString(),
    formatName: format.format_name?.toString(),
    size: _rounded(format.size, 1024),
    duration: _rounded(format.duration),
    videoBitRate: _number(format.bit_rate),
  })
  for (const stream of streams) {
    if (stream.codec_type === 'video') {
      record.width = _number(stream.width)
      record.height = _number(stream.height)
      record.videoFrames = _number(stream.nb_frames)
    } else if (stream.codec_type === 'audio') {
      record.audioFrames = _number(stream.nb_frames)
      record.audioBitRate = _number(stream.bit_rate)
    }
    const sideData = [stream.side_data_list].flat().filter(isJson)
    const tagged = isJson(stream.tags) ? stream.tags.rotate : undefined
    record.rotate = String(
      tagged ?? sideData.findLast((data) => 'rotation' in data)?.rotation ?? record.rotate,
    )
  }
  if (/^-?(?:90|270)$/.test(record.rotate ?? ''))
    [record.width, record.height] = [record.height, record.width]
  return record
}
