/*
 * Builds FFmpeg command lines that change speed, convert, cut, watermark and join videos, and that
 * grab frames from them. The commands that need a bit rate, duration or frame size first get the
 * video's record from getMediaInfp, which probes a file once and keeps the result until the file
 * changes. Editing methods answer the engine's run, where a returnCode of 0 is success, or a
 * boolean made from it. Clips from replays are cut one by one, joined without encoding them again
 * and then mixed with music, with scratch files deleted at the end.
 */
import { MediaRate } from '@/common/media_rate'
import { settings } from '@/common/settings'
import type { CusMidea, OnlineVideoModel } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { errorText } from '@/platform/readable_error'
import { FileTool } from '@/utils/files/file_tool'
import { NO_STORAGE_PERMISSION, storageExplanation } from '@/utils/files/storage_texts'
import { G } from '@/utils/g'
import { PermissionTool } from '@/utils/host/permission_tool'
import { StringTool } from '@/utils/text/string_tool'
import { AssetCache } from './asset_cache'
import { decodeWatermark, fetchResource, writeScaled } from './edit_resources'
import { FFmpegTool, FFprobe, mediaRecord, type OnProgress, type RunHandle } from './ffmpeg_tool'

const PROBE_TIMEOUT_MS = 8000
/**
 * The upper limit for cuts; a source with a lower rate keeps its own.
 */
const MAX_BIT_RATE = 2_000_000
const MAX_THUMBNAILS = 60
const WATERMARK = 'waterpic.png'
const QUICKLY = ['-threads', '5', '-preset', 'ultrafast']
/** The factors of the picture's times and of the sound's tempo. */
const SPEEDS = {
  [MediaRate.slowest]: ['2.0', '0.5'],
  [MediaRate.slower]: ['1.5', '0.67'],
  [MediaRate.faster]: ['0.67', '1.5'],
  [MediaRate.fastest]: ['0.5', '2.0'],
}

interface FrameSize {
  newWidth?: number
  newHeight?: number
}

interface FrameOptions extends FrameSize {
  hor?: boolean
  picName?: string
  videoW?: number
  videoH?: number
}

/** The state of the file that each record describes. */
const _versions = new WeakMap<CusMidea, string>()
let _lastStamp = 0

/** The time in milliseconds, but never the same twice. */
function _stamp(): number {
  // Two calls within the millisecond 5000 give 5000 and 5001. A clock that is set back doesn't
  // repeat a value either, so file names made from stamps don't collide during a run.
  _lastStamp = Math.max(_lastStamp + 1, Date.now())
  return _lastStamp
}

/**
 * Only undefined fails; a value of 0 passes.
 */
function _need<T>(value: T | undefined, what: string): T {
  if (value === undefined) throw new Error(`The video has no ${what}`)
  return value
}

/**
 * When the probe answers nothing, the video counts as having sound.
 */
async function _isSilent(path: string): Promise<boolean> {
  const streams = (await FFprobe.getMediaInformation(path))?.streams
  return streams?.every((stream) => stream.codec_type !== 'audio') === true
}

/**
 * Options for the output, so they belong between the input and the output path. A source of
 * 5,000,000 bits a second is held to 2000000.0, one of 1,200,000 stays as it is. Rejects when the
 * bit rate is unknown.
 */
async function _cutEncoding(input: string): Promise<string[]> {
  const { videoBitRate } = await VideoTool.getMediaInfp(input)
  const rate = Math.min(_need(videoBitRate, 'bit rate'), MAX_BIT_RATE).toFixed(1)
  return ['-max_muxing_queue_size', '1024', '-b', rate, '-strict', 'experimental', '-preset', 'veryfast']
}

/**
 * Keeps the proportions by working out one side from the other. A video of 1920x1080 with a new
 * width of 100 becomes 100x56. When hor is false the sides count as swapped, so a new height of
 * 100 gives 56x100. Without a new height there is no size option, even if a width is given.
 */
function _frameSize({
  hor = true,
  newWidth = 0,
  newHeight = 0,
  videoW = 0,
  videoH = 0,
}: FrameOptions): string[] {
  if (!newHeight) return []
  let size = [newWidth, newHeight]
  if (hor && videoW) size = [newWidth, (videoH * newWidth) / videoW]
  else if (!hor && videoH && videoW) size = [(videoH * newHeight) / videoW, newHeight]
  return ['-s', size.map(Math.round).join('x')]
}

interface GrabOptions extends FrameSize {
  /** Ends the work early, so that others needn't wait for it. What there is by then is answered. */
  signal?: AbortSignal
  /** Told of each picture at once. All of them can take a while. */
  onFrame?(path: string): void
}

/**
 * Grabs the frames one after another, in the order of the seconds. A rotation other than 0, 180 or
 * 360 makes the size count as upright.
 */
async function _grabFrames(
  path: string,
  seconds: number[],
  { signal, onFrame, ...size }: GrabOptions = {},
): Promise<string[]> {
  const { rotate = '0', width: videoW, height: videoH } = await VideoTool.getMediaInfp(path)
  const options = { ...size, hor: ['0', '180', '360'].includes(rotate), videoW, videoH }
  const frames: string[] = []
  for (const second of seconds) {
    // Looked at between frames only: a frame already begun is still finished and reported.
    if (signal?.aborted) break
    const frame = await VideoTool.cutPicBySecond(path, second, options)
    frames.push(frame)
    onFrame?.(frame)
  }
  return frames
}

export class VideoTool {
  /** The record is kept until the file changes. Only `rotate` is sure to be set. */
  static async getMediaInfp(path: string): Promise<CusMidea> {
    // Taken before the probe, so a file that changes meanwhile no longer matches on the next call
    // and is probed again.
    const version = JSON.stringify(await files.list(path))
    const known = AssetCache.getVideoInfo(path)
    // A record that got into the cache some other way has no version here, so it is not used.
    if (known && _versions.get(known) === version) return known
    const information = await FFprobe.getMediaInformation(path)
    const record = mediaRecord(information)
    // A lost connection or an engine that didn't load must not be remembered against the video.
    if (!information) return record
    _versions.set(record, version)
    return AssetCache.setVideoInfo(path, record)
  }

  /** "HH:mm:ss.SSS" */
  static getFormatTime4Ffmpeg(seconds: number): string {
    // 65.25 seconds become 65250 ms and then 00:01:05.250. The seconds must stay below 86400, as
    // the day is cut off; a value that isn't a number throws.
    return new Date(Math.round(seconds * 1000)).toISOString().slice(11, 23)
  }

  static getFramePicName(): string {
    return `${FileTool.imageFramesPath}${_stamp()}.jpg`
  }

  static clear(): Promise<void> {
    return files.delete(FileTool.videoCachePath).catch(console.warn)
  }

  // Editing

  static async changeMp4WithRate(input: string, output: string, rate: MediaRate): Promise<RunHandle> {
    // The empty handle has no returnCode, so a caller can't test this case for 0.
    if (rate === MediaRate.normal) {
      await files.copy(input, output)
      return {}
    }
    // The slowest rate doubles the picture's times and halves the tempo of the sound, so both last
    // twice as long and stay together.
    const [times, tempo] = SPEEDS[rate]
    const picture = `[0:v]setpts=${times}*PTS[v]`
    // Naming a sound stream that isn't there would make the whole run fail, so a silent video gets
    // a graph for the picture alone.
    const graph = (await _isSilent(input))
      ? [picture, '-map', '[v]']
      : [`${picture};[0:a]atempo=${tempo}[a]`, '-map', '[v]', '-map', '[a]']
    return FFmpegTool.executeWithArguments([
      '-y',
      '-i',
      input,
      '-filter_complex',
      ...graph,
      ...QUICKLY,
      output,
    ])
  }

  static async transToMp4(input: string, output: string, onProgress?: OnProgress): Promise<RunHandle> {
    const { videoBitRate, duration = 0 } = await VideoTool.getMediaInfp(input)
    // The rate isn't used for the encoding. It is a check that rejects before the earlier output
    // is deleted.
    _need(videoBitRate, 'bit rate')
    // The arguments carry no -y, so an existing output has to go first.
    await files.delete(output)
    const encoding = '-map_metadata -1 -c:v libx264 -c:a aac -strict -2 -threads 5 -preset veryfast'.split(
      ' ',
    )
    return FFmpegTool.executeCutWithProcess(['-i', input, ...encoding, output], onProgress, duration)
  }

  static async cutVideoByDuration(
    input: string,
    start: number,
    length: number,
    output: string,
    onProgress?: OnProgress,
  ): Promise<RunHandle> {
    const stretch = ['-ss', VideoTool.getFormatTime4Ffmpeg(start), '-t', String(length)]
    // Worked out before the deletion, so an unknown bit rate leaves the earlier output in place.
    const args = [...stretch, '-i', input, ...(await _cutEncoding(input)), output]
    await files.delete(output)
    return FFmpegTool.executeCutWithProcess(args, onProgress, length)
  }

  /** Fades the mark into the middle for two seconds. Fails when the mark can't be had. */
  static async addWaterMast(
    input: string,
    output: string,
    startSecond: number,
    markHeight: number,
    markWidth: number,
  ): Promise<RunHandle> {
    const folder = FileTool.resourceFromNetPath
    // The mark is downloaded once and kept. If the permission is missing, the download returns
    // without a file, and decoding the mark then rejects.
    if (!(await files.exists(folder + WATERMARK))) {
      await VideoTool.downloadWaterMask(`${settings.storageUrl}uservideo/water_mark.png`, folder, WATERMARK)
    }
    await files.delete(output)
    const { duration = 0, width = 0, height = 0 } = await VideoTool.getMediaInfp(input)
    // The size is part of the name, so each size is scaled once and then found again.
    const scaled = `${folder}${markWidth}x${markHeight}waterpicscale.png`
    if (!(await files.exists(scaled))) {
      await writeScaled(await decodeWatermark(folder + WATERMARK), markWidth, markHeight, scaled)
    }
    // A start outside the video falls back to 0. In a video of 10 seconds, a start of 4 shows the
    // mark until 6, and a start of 9 until 10.
    const start = startSecond < 0 || startSecond > duration ? 0 : startSecond
    const end = Math.min(start + 2, duration)
    // Half of the free room on each side: a mark of 200x80 on 1280x720 is placed at 540.0:320.0.
    const place = [width - markWidth, height - markHeight].map((room) => (room / 2).toFixed(1)).join(':')
    // The fade works on transparency alone, which is why the mark is first put into a format with
    // an alpha channel.
    const graph =
      `[1]format=yuva420p,fade=in:st=${start}:d=${end > 3 ? 3 : 1}:alpha=1[i]; ` +
      `[0][i]overlay=${place}:shortest=1:enable='between(t,${start},${end})'`
    // The still is looped into an endless stream; shortest=1 in the graph ends the output with the
    // video.
    const inputs = ['-i', input, '-loop', '1', '-i', scaled]
    return FFmpegTool.executeWithArguments([
      ...inputs,
      '-filter_complex',
      graph,
      '-c:v',
      'libx264',
      ...QUICKLY,
      output,
    ])
  }

  /** Without the permission it only asks for it, and doesn't wait for the answer. */
  static async downloadWaterMask(url: string, folder: string, name: string): Promise<void> {
    if (await PermissionTool.isGranted('photos')) await fetchResource(url, folder + name)
    else {
      // Not awaited: the file may arrive long after this method has returned, or not at all.
      void PermissionTool.explain(storageExplanation('照片')).then((agreed) =>
        agreed ? VideoTool.openPermission(folder + name, url) : undefined,
      )
    }
  }

  static async openPermission(path: string, url: string): Promise<void> {
    if (await PermissionTool.request('photos', { refusal: NO_STORAGE_PERMISSION }))
      await fetchResource(url, path)
  }

  // Frames

  /** Answers the picture's path, where there is no file if the frame couldn't be had. */
  static async cutPicBySecond(path: string, second: number, options: FrameOptions = {}): Promise<string> {
    // An empty name counts as none and gets a fresh one too.
    const picture = options.picName || VideoTool.getFramePicName()
    const source = ['-ss', VideoTool.getFormatTime4Ffmpeg(second), '-i', path]
    const encoding = '-q:v 1 -frames:v 1 -f image2'.split(' ')
    await FFmpegTool.executeWithArguments([...source, ..._frameSize(options), ...encoding, picture])
    return picture
  }

  /** A strip of thumbnails, at most one for each second. */
  static async generalPic(path: string, wanted: number, size: GrabOptions = {}): Promise<string[]> {
    const duration = _need((await VideoTool.getMediaInfp(path)).duration, 'duration')
    // At most 60. With a count of 1 or less, a clip under 6 seconds gives its frame at second 1,
    // or at 0 if it lasts no longer than a second; a longer one gives its middle.
    const count = Math.min(wanted, MAX_THUMBNAILS, duration)
    // A clip of one second has no frame at second 1.
    if (count <= 1) return _grabFrames(path, [duration < 6 ? Number(duration > 1) : duration / 2], size)
    // Four pictures from 10 seconds have a step of 2: seconds 1, 3 and 5, then 9 as the last.
    const step = Math.trunc(duration / count)
    return _grabFrames(
      path,
      [...Array.from({ length: count - 1 }, (_, n) => step * n + 1), duration - 1],
      size,
    )
  }

  /** One frame for each second. */
  static generalPicWithStartTime(
    path: string,
    start: number,
    end: number,
    options?: GrabOptions,
  ): Promise<string[]> {
    // The end is left out: 3 to 6 gives 3, 4 and 5. Equal ends still give one frame.
    const seconds = Array.from({ length: Math.max(1, Math.round(end - start)) }, (_, n) => start + n)
    return _grabFrames(path, seconds, options)
  }

  // Clips from replays

  /** Cuts the clips, joins them and lays the music under them. The progress ends at 1, or at -1. */
  static async cutVideoShortOnline(
    clips: OnlineVideoModel[],
    onProgress: OnProgress | undefined,
    output: string,
    musicUrl?: string,
    musicVolume = 1,
    videoVolume = 1,
  ): Promise<boolean> {
    const scratch = (text: string) => `${FileTool.imageFramesPath}${FileTool.encodeMd5(text)}.mp4`
    const cuts: string[] = []
    // Without music the join writes the output itself; with music it is one more scratch file.
    const joined = musicUrl ? scratch(output) : output
    let isDone = false
    try {
      if (!clips.length) return false
      // The value of endTime is passed on as the length of the cut. A clip without a startTime is
      // taken whole.
      for (const { url = '', startTime = -1, endTime = 0 } of clips) {
        // The stamp keeps two clips of the same source from sharing one file.
        const cut = scratch(url + _stamp())
        if (!(await VideoTool.cutOnlineShortVideo(url, startTime, endTime, cut))) return false
        cuts.push(cut)
        // Three clips report 0.25, 0.5 and 0.75. The last share is left for joining and mixing.
        onProgress?.(cuts.length / (clips.length + 1))
      }
      if ((await VideoTool.mergeVideoNoTrans(cuts, joined)).returnCode !== 0) return false
      isDone = !musicUrl || (await VideoTool._mixMusic(joined, musicUrl, musicVolume, videoVolume, output))
      return isDone
    } finally {
      // Runs after an early return or an exception as well. Without music, joined is the output,
      // so it must not be deleted here.
      await FileTool.deleteFilesSafe(musicUrl ? [...cuts, joined] : cuts)
      onProgress?.(isDone ? 1 : -1)
    }
  }

  /** A start of -1 takes the whole source. */
  static async cutOnlineShortVideo(
    url: string,
    start: number,
    length: number,
    output: string,
  ): Promise<boolean> {
    const stretch = start === -1 ? [] : ['-ss', VideoTool.getFormatTime4Ffmpeg(start), '-t', String(length)]
    // The source is probed for its bit rate first; if that is unknown, this rejects instead of
    // answering false.
    const args = ['-y', ...stretch, '-i', url, ...(await _cutEncoding(url)), output]
    return (await FFmpegTool.executeWithArguments(args)).returnCode === 0
  }

  /**
   * MP4 files can't simply be put end to end, but MPEG transport streams can. Each input is
   * therefore repacked as such a stream, and the streams are read as one and packed into an MP4.
   * Nothing is encoded again, so the inputs need H.264 video and matching formats.
   */
  static async mergeVideoNoTrans(inputs: string[], output: string): Promise<RunHandle> {
    // The parts lie beside the output: for /v/out.mp4 and a stamp of 5000 the part is /v/5000.ts.
    const parts = inputs.map(() => output.replace(/[^/]*$/, `${_stamp()}.ts`))
    const unpack = '-vcodec copy -bsf:v h264_mp4toannexb -f mpegts'.split(' ')
    for (const [n, input] of inputs.entries()) {
      await FFmpegTool.executeWithArguments(['-y', '-i', input, ...unpack, parts[n]])
    }
    // The filter turns AAC sound from its stream form into the one MP4 needs; faststart moves the
    // index to the front, so playing can begin before the whole file has arrived.
    const pack = '-vcodec copy -bsf:a aac_adtstoasc -movflags +faststart'.split(' ')
    const run = await FFmpegTool.executeWithArguments(['-i', `concat:${parts.join('|')}`, ...pack, output])
    await FileTool.deleteFilesSafe(parts)
    return run
  }

  /**
   * Copies the picture unchanged and makes only the sound anew. Volumes are factors with one
   * decimal, so 0.42 becomes 0.4.
   */
  private static async _mixMusic(
    video: string,
    url: string,
    musicVolume: number,
    videoVolume: number,
    output: string,
  ): Promise<boolean> {
    const [folder, name] = [FileTool.resourceFromNetPath, `${FileTool.encodeMd5(url)}.mp3`]
    // Kept under the hash of its address, so the same music is fetched once.
    if (!(await files.exists(folder + name))) await VideoTool.downloadWaterMask(url, folder, name)
    const music = `[1:a]volume=${musicVolume.toFixed(1)}`
    const isSilent = await _isSilent(video)
    const graph = isSilent
      ? `${music}[aout]`
      : `[0:a]volume=${videoVolume.toFixed(1)}[a0];${music}[a1];[a0][a1]amix=inputs=2:duration=first[aout]`
    const inputs = ['-y', '-i', video, '-stream_loop', '-1', '-i', folder + name]
    // The music repeats without end, so something else must stop the output: the video's own sound
    // through duration=first, or -shortest when it has none.
    const mapping = ['-map', '[aout]', '-c:v', 'copy', '-map', '0:v:0', ...(isSilent ? ['-shortest'] : [])]
    const run = await FFmpegTool.executeWithArguments([
      ...inputs,
      '-filter_complex',
      graph,
      ...mapping,
      output,
    ])
    if (run.returnCode !== 0) console.warn('混音失败')
    return run.returnCode === 0
  }

  /** A replay whose file answers 404 has been moved to the archive. */
  static async isVideoArchive(url: string | undefined): Promise<boolean> {
    if (!StringTool.isWebUrl(url)) return false
    try {
      // HEAD asks for the status without the video itself.
      const response = await fetch(url, { method: 'HEAD', signal: AbortSignal.timeout(PROBE_TIMEOUT_MS) })
      return response.status === 404
    } catch (error) {
      // A failed or timed-out request is told to the user and counts as not archived.
      G.toast(`判断视频是否已归档抛异常：${errorText(error, '网络异常')}`)
      return false
    }
  }
}
