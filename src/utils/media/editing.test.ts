/*
 * Checks the editing tools down to the commands they give to ffmpeg, with the engine replaced by a
 * mock. It answers ffprobe with `probe`, records other commands in `commands`, and throws where
 * `crashesOn` is among the arguments. Tests set these before they call a tool, and `beforeEach`
 * resets them along with `/tmp`. As the mock encodes nothing, one test hands a recorded command on
 * to be run for real.
 */
import { readFile } from 'node:fs/promises'
import { startLocalService } from '@test/local_service'
import { beforeEach, expect, test, vi } from 'vitest'
import { MediaRate } from '@/common/media_rate'
import { OnlineVideoModel } from '@/models/content/media_models'
import { runJob } from '@/platform/ffmpeg/engine'
import { files } from '@/platform/files'
import { MethodChannel } from '@/platform/host'
import { System } from '@/platform/system'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { produce } from '../../../sandbox/media/studio.ts'
import { FFmpegTool } from './ffmpeg_tool'
import { Imgfilter } from './img_filter'
import { SingleFilter } from './single_filter'
import { TXVodToUpload } from './tx_vod_to_upload'
import { VideoTool } from './video_tool'

vi.mock('@/platform/ffmpeg/engine')

const VIDEO = '/tmp/a.mp4'
const PICTURE = { codec_type: 'video', width: 1280, height: 720 }
let probe: object
let commands: string[]
let crashesOn: string | undefined

beforeEach(async () => {
  probe = { format: { duration: '100.2', bit_rate: '5000000' }, streams: [PICTURE] }
  commands = []
  crashesOn = undefined
  await files.delete('/tmp')
  // Random content makes this a new file for each test. Records are kept until the file changes,
  // so an old one would hide this test's `probe`.
  await files.write(VIDEO, crypto.randomUUID().repeat(2))
  vi.mocked(runJob).mockImplementation(async ({ program, args }) => {
    if (program === 'ffprobe') return { code: 0, output: new Blob([JSON.stringify(probe)]) }
    // Recorded before the crash below, so that a test can still look at the command that failed.
    commands.push(args.join(' '))
    if (crashesOn && args.includes(crashesOn)) throw new Error('memory access out of bounds')
    return { code: 0, output: new Blob(['made']) }
  })
})

// 3690.52 is 1 × 3600 + 1 × 60 + 30.52. A blank has to follow the value, so a line that ends right
// after it tells no progress.
test.each([
  ['size=1kB time=01:01:30.52 bitrate=1', 3690.52],
  ['time=N/A bitrate=N/A', 0],
  ['time=-577014:32:22.77 bitrate=0', 0],
  ['time=00:00:07.00', undefined],
  ['Stream mapping:', undefined],
])('reads the progress of "%s"', (line, seconds) => {
  expect(FFmpegTool.parseLogToProgress(line)).toBe(seconds)
})

test('a command text is split at blanks outside quotes', async () => {
  const run = vi.spyOn(FFmpegTool, 'executeWithArguments').mockResolvedValue({})
  // Two blanks make no empty word, quotes of one kind protect the other, and an escaped quote
  // outside quotes keeps its backslash.
  await FFmpegTool.execute(String.raw`-i  "it's a.mp4" 'say "x"' a\"b`)
  expect(run).toHaveBeenCalledWith(['-i', "it's a.mp4", 'say "x"', String.raw`a\"b`])
})

test('a record is turned though fields are missing, and is kept until its file changes', async () => {
  probe = {
    format: {},
    streams: [{ codec_type: 'audio' }, { ...PICTURE, side_data_list: [{ rotation: -90 }] }],
  }
  const record = await VideoTool.getMediaInfp(VIDEO)
  // The turn by -90 degrees swaps 1280 and 720. A missing frame count becomes undefined, not NaN.
  expect(record).toMatchObject({ width: 720, height: 1280, rotate: '-90', videoFrames: undefined })
  expect(await VideoTool.getMediaInfp(VIDEO)).toBe(record)
  await expect(VideoTool.transToMp4(VIDEO, '/tmp/b.mp4')).rejects.toThrow('bit rate')

  probe = { format: { duration: '3' }, streams: [] }
  // Without this write the kept record would be answered and the new `probe` not be seen.
  await files.write(VIDEO, 'other')
  expect((await VideoTool.getMediaInfp(VIDEO)).duration).toBe(3)
})

test('thumbnails are spread over the video, and a cut caps the bit rate', async () => {
  const frames = await VideoTool.generalPic(VIDEO, 20, { newWidth: 720, newHeight: 480 })
  expect(new Set(frames).size).toBe(20)
  // The duration of 100.2 is rounded to 100. From second 1 the frames lie 5 apart, which puts the
  // nineteenth at 1 + 18 × 5 = 91; the last is taken at 99. A picture of 1280x720 fits into
  // 720x480 as 720x405.
  const times = commands.map((command) => /-ss 00:(\S+)\.000 .* -s 720x405/.exec(command)?.[1])
  expect([times[0], times[1], times[18], times[19]]).toEqual(['00:01', '00:06', '01:31', '01:39'])

  await VideoTool.cutVideoByDuration(VIDEO, 12.25, 5, '/tmp/b.mp4')
  expect(commands.at(-1)).toMatch(/-ss 00:00:12.250 -t 5 -i .* -b 2000000.0 /)
  // At the normal rate nothing is run, hence no return code, yet the output has to be as large as
  // the source.
  expect(await VideoTool.changeMp4WithRate(VIDEO, '/tmp/b.mp4', MediaRate.normal)).toEqual({})
  expect(await files.size('/tmp/b.mp4')).toBe(await files.size(VIDEO))
})

test('an encoded video no longer tells where it was filmed', async () => {
  await VideoTool.transToMp4(VIDEO, '/tmp/b.mp4')
  const film = '-f lavfi -i color=size=64x48:duration=1 -metadata location=+39.9042+116.4074/ in0.mp4'
  // Splitting at blanks holds only while no argument contains one.
  const steps = [film, commands[0].replace('out.mp4', '/out/b.mp4')].map((command) => command.split(' '))
  const folder = await produce(steps, () => ({ inputs: {}, commands: steps }))
  const video = await readFile(`${folder}/b.mp4`)
  // `moov` shows that a real MP4 came out; `loci` is the box that would hold the place.
  expect([video.includes('moov'), video.includes('loci')]).toEqual([true, false])
})

test('a crash while mixing ends at -1 and leaves no work files', async () => {
  await files.write(`${FileTool.resourceFromNetPath}${FileTool.encodeMd5('tune')}.mp3`, 'music')
  const before = await files.list('/tmp')
  crashesOn = '-stream_loop'
  probe = { format: { bit_rate: '5000000' }, streams: [PICTURE, { codec_type: 'audio' }] }
  const clip = OnlineVideoModel.of({ url: VIDEO, startTime: 1, endTime: 2 })
  const progress = vi.fn()
  expect(
    await VideoTool.cutVideoShortOnline([clip, clip, clip], progress, '/tmp/b.mp4', 'tune', 1, 0.5),
  ).toBe(false)
  // Each of the three clips is worth a quarter. The crash then puts -1 where 1 would be.
  expect(progress.mock.calls.flat()).toEqual([0.25, 0.5, 0.75, -1])
  expect(commands.at(-1)).toContain('[0:a]volume=0.5[a0];[1:a]volume=1.0[a1]')
  expect(await files.list('/tmp')).toEqual(before)
})

test('a silent clip sounds of the music alone, and ends with its picture', async () => {
  await files.write(`${FileTool.resourceFromNetPath}${FileTool.encodeMd5('tune')}.mp3`, 'music')
  const clip = OnlineVideoModel.of({ url: VIDEO, startTime: 1, endTime: 2 })
  expect(await VideoTool.cutVideoShortOnline([clip], undefined, '/tmp/b.mp4', 'tune', 0.4)).toBe(true)
  // The default `probe` has no audio stream, so input 1, the music, is the only sound. `-shortest`
  // keeps it from outlasting the picture.
  expect(commands.at(-1)).toMatch(/-filter_complex \[1:a\]volume=0.4\[aout\] .* -shortest /)
})

test('a filter runs once, and without the permission only a kept curve works', async () => {
  vi.spyOn(System, 'requestPermission').mockResolvedValue('denied')
  const toast = vi.spyOn(G, 'toast').mockImplementation(() => {})
  await files.write('/tmp/a.jpg', 'photo')
  await SingleFilter.filterByIndex('/tmp/a.jpg', 10)
  expect(await SingleFilter.filterByIndex('/tmp/a.jpg', 10)).toMatchObject({
    isProcessed: true,
    isFailed: false,
  })
  expect(commands).toHaveLength(1)

  expect((await SingleFilter.filterByIndex('/tmp/a.jpg', 1)).isFailed).toBe(true)
  await files.write(`${FileTool.acvPath}rixi.acv`, 'curve')
  expect((await SingleFilter.filterByIndex('/tmp/a.jpg', 1)).isFailed).toBe(false)
  // The permission is asked for before the curve is looked up, so the refusal appears both times,
  // even when the kept curve then works.
  expect(toast.mock.calls.flat()).toEqual(Array(2).fill('没有存储权限无法开启滤镜'))
  await expect(SingleFilter.initFilterByReturn('/tmp/none.jpg')).rejects.toThrow('不支持的图片文件')
})

test('without a signature the host is not asked to upload', async () => {
  await startLocalService()
  const invoke = vi.spyOn(MethodChannel.prototype, 'invoke')
  expect(await TXVodToUpload.uploadVideo({ videoPath: VIDEO })).toBeUndefined()
  expect(invoke.mock.calls.flat()).not.toContain('upload_video')
})

test('clearing empties the folders of edited videos and of filters, and no other', async () => {
  for (const folder of [FileTool.videoCachePath, FileTool.imageFilterPath])
    await files.write(`${folder}a`, 'a')
  await Promise.all([VideoTool.clear(), Imgfilter.clear()])
  // What remains is the video that `beforeEach` wrote.
  expect((await files.list('/tmp')).map(({ path }) => path)).toEqual([VIDEO])
})
