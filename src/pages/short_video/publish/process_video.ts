/*
 * Turns the chosen stretch of a video into the file to be published, and supplies its cover and
 * watermark. cutAndEncode comes first, and its result is the input of grabCover and stampVideo.
 * The steps hand their work on through files with fixed names, so two runs at the same time would
 * overwrite each other's files.
 */
import { MediaRate } from '@/common/media_rate'
import type { CusMidea } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { ReadableError } from '@/platform/readable_error'
import type { ShortVideoPageRouter } from '@/routes/entity/page_routers'
import { FileTool } from '@/utils/files/file_tool'
import type { OnProgress, RunHandle } from '@/utils/media/ffmpeg_tool'
import { VideoTool } from '@/utils/media/video_tool'

const COVER_SIZE = { newWidth: 720, newHeight: 480 }
const MARK_SECONDS = 2

/**
 * The names on the left must keep the order of the steps on the right, as each path is built from
 * its step, such as splitVideo.mp4 for SPLIT.
 */
const [SPLIT, TRANSFORM, SPEED, MARK] = ['split', 'transform', 'speed', 'mark'].map(
  (step) => `${FileTool.videoCachePath}${step}Video.mp4`,
)
/** Each run writes them anew. */
export const WORK_FILES = [SPLIT, TRANSFORM, SPEED, MARK]

/**
 * Logs the time and hands back the return code. A run that rejects passes its error on unlogged.
 */
async function _timed(step: string, run: Promise<RunHandle>): Promise<number | undefined> {
  const start = Date.now()
  const { returnCode } = await run
  console.debug(`${step}耗时：${Date.now() - start}`)
  return returnCode
}

/**
 * Both a rejected run and a non-zero code end in the same readable error: the catch logs the cause
 * and yields undefined, which isn't 0 either. A code of 0 is not enough, as the output must exist
 * too.
 */
async function _finish(step: string, run: Promise<RunHandle>, output: string): Promise<string> {
  if ((await _timed(step, run).catch(console.warn)) !== 0) throw new ReadableError(`${step}失败`)
  if (!(await files.exists(output))) throw new ReadableError(`${step}失败：输出路径没有对应的文件`)
  return output
}

interface Steps {
  onCut: OnProgress
  onTransform: OnProgress
}

/** The chosen stretch at the chosen speed. Fails with what the user is told. */
export async function cutAndEncode(
  args: ShortVideoPageRouter,
  { onCut, onTransform }: Steps,
): Promise<string> {
  const { path = '', trimStart = 0, clipLength = 0, duration = 0, mediaRate } = args
  // A clip of 5 from a video of 9 is cut; one as long as the video is only copied, so the next
  // step finds its input in SPLIT either way. In that case onCut is never called.
  if (clipLength < duration) {
    const cutting = VideoTool.cutVideoByDuration(path, trimStart, clipLength, SPLIT, onCut)
    await _finish('视频裁剪', cutting, SPLIT)
  } else await files.copy(path, SPLIT)
  await _finish('视频转码', VideoTool.transToMp4(SPLIT, TRANSFORM, onTransform), TRANSFORM)
  if (mediaRate === MediaRate.normal) return TRANSFORM
  // Removes the result of an earlier run, so that the check in _finish can't be met by an old
  // file.
  await files.delete(SPEED)
  const changing = VideoTool.changeMp4WithRate(TRANSFORM, SPEED, mediaRate)
  return _finish('调整视频速度处理', changing, SPEED)
}

/** An early frame of the processed video, which may be shorter than where its stretch began. */
export async function grabCover(video: string, { width, height, duration = 0 }: CusMidea): Promise<string> {
  const size = { ...COVER_SIZE, videoW: width, videoH: height }
  // A video of 9 seconds gives the frame at second 1, one of a second or less its very first
  // frame.
  const cover = await VideoTool.cutPicBySecond(video, duration > 1 ? 1 : 0, size)
  if (!cover) throw new ReadableError('封面图截取失败')
  if (!(await files.exists(cover))) throw new ReadableError('封面图截取失败：输出路径没有对应的文件')
  return cover
}

/** Shows the mark in the last seconds. Answers nothing when that didn't work. */
export async function stampVideo(
  video: string,
  { width, height, duration }: CusMidea,
): Promise<string | undefined> {
  // This throws, unlike a failed stamping, which gives undefined; callers have to handle both.
  if (!width || !height || !duration) throw new Error('The video has no size or length')
  // Half the shorter side, rounded down: 720 by 1280 gives 360. With a duration of 9 the mark
  // starts at 7.
  const side = Math.min(width, height) >> 1
  const stamping = VideoTool.addWaterMast(video, MARK, duration - MARK_SECONDS, side, side)
  return (await _timed('添加水印', stamping)) === 0 ? MARK : undefined
}
