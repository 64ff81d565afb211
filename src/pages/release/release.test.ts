/*
 * Exercises the filter state and the cover-cutting state without their pages, with the media tools
 * replaced by spies. The tests hold on to the resolvers of the fake jobs, so they decide when a
 * filter or a frame is done and can replay overlapping taps and an early exit. What a user would
 * notice is read from the states' fields, their callbacks and the shared toast overlay.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { CusMidea } from '@/models/content/media_models'
import { files } from '@/platform/files'
import { toastOverlay } from '@/platform/overlay'
import { ImgFilterModel, SingleFilter } from '@/utils/media/single_filter'
import { VideoTool } from '@/utils/media/video_tool'
import { CutCoverPageViewState } from './cover/cut_cover_state'
import { ImgFilterState } from './filter/img_filter_state'

// The spies sit on shared objects and would otherwise reach into the next test.
afterEach(() => vi.restoreAllMocks())

test('of several filters the last tap wins, and a failed one leaves the last good picture', async () => {
  // One resolver for each filter index, so that the test picks the order in which the jobs end and
  // whether each one failed.
  const finish = new Map<number, (isFailed: boolean) => void>()
  vi.spyOn(SingleFilter, 'initFilterByReturn').mockResolvedValue([])
  vi.spyOn(SingleFilter, 'filterByIndex').mockImplementation(
    (path, index) =>
      new Promise((resolve) => {
        finish.set(index, (isFailed) =>
          resolve(new ImgFilterModel({ plocalPath: `${path}.${index}`, isFailed })),
        )
      }),
  )
  const results: string[] = []
  const state = new ImgFilterState({ path: '/a', onChanged: (path) => results.push(path) }).mount()
  const works = [state.select(1), state.select(2)]
  // The overruled filter 1 ends last. By then `selectIndex` is 2, so '/a.1' is dropped and only
  // '/a.2' is reported.
  finish.get(2)?.(false)
  finish.get(1)?.(false)
  await Promise.all(works)
  expect([results, state.shownPath]).toEqual([['/a.2'], '/a.2'])

  const failing = state.select(3)
  expect(state.selectIndex).toBe(3)
  finish.get(3)?.(true)
  await failing
  expect([results, state.selectIndex, toastOverlay.value?.message]).toEqual([
    ['/a.2'],
    2,
    '滤镜处理失败，请重试',
  ])
})

test('the frames of a video are grabbed once, and the first is its cover again', async () => {
  const grab = vi.spyOn(VideoTool, 'generalPicWithStartTime')
  grab.mockImplementationOnce(async (_, __, ___, options) => {
    for (const frame of ['/1', '/2']) options?.onFrame?.(frame)
    return ['/1', '/2']
  })
  const args = { path: '/clip.mp4', startSecond: 3, endSecond: 5 }
  let frames: string[] = []
  const onFrames = (grabbed: string[]) => {
    frames = grabbed
  }
  const first = new CutCoverPageViewState({ args, onFrames }).mount()
  await vi.waitFor(() => expect(frames).toHaveLength(2))
  expect(first.coverPath).toBe('/1')
  // A choice other than the first frame shows that the next state starts from '/1' and not from
  // the last choice.
  first.onCutSecondChange('/2')
  expect(new CutCoverPageViewState({ args, frames, onFrames }).mount().coverPath).toBe('/1')
  expect(grab.mock.calls).toEqual([['/clip.mp4', 3, 5, expect.anything()]])

  grab.mockRejectedValueOnce(new Error('no video'))
  const broken = new CutCoverPageViewState({ args }).mount()
  await vi.waitFor(() => expect(toastOverlay.value?.message).toBe('视频截帧处理失败'))
  broken.save()
  expect(toastOverlay.value?.message).toBe('未选择封面图')
})

test('who leaves before all frames are made ends the work, and keeps only the chosen cover', async () => {
  vi.spyOn(VideoTool, 'getMediaInfp').mockResolvedValue(CusMidea.of({}))
  const finish: (() => void)[] = []
  const grab = vi.spyOn(VideoTool, 'cutPicBySecond').mockImplementation(async (_, second) => {
    // The file exists before the job is allowed to end, so an abandoned frame has something to
    // delete.
    await files.write(`/tmp/${second}.jpg`, 'frame')
    await new Promise<void>((resolve) => finish.push(resolve))
    return `/tmp/${second}.jpg`
  })
  const onFrames = vi.fn()
  const state = new CutCoverPageViewState({ args: { path: '/a.mp4', endSecond: 60 }, onFrames }).mount()
  // Calling a missing resolver throws, and `waitFor` tries again until the first job has begun.
  await vi.waitFor(() => finish[0]())
  await vi.waitUntil(() => finish[1])
  state.save()
  state.unmount()
  // Frame 1 is finished only after the unmount, and its file must still go, while the saved cover
  // '/tmp/0.jpg' stays.
  finish[1]()
  await vi.waitFor(async () => expect(await files.exists('/tmp/1.jpg')).toBe(false))
  expect([await files.exists('/tmp/0.jpg'), grab.mock.calls.length, onFrames.mock.calls]).toEqual([
    true,
    2,
    [],
  ])
})
