import { afterEach, expect, test, vi } from 'vitest'
import { toastOverlay } from '@/platform/overlay'
import { ImgFilterModel, SingleFilter } from '@/utils/media/single_filter'
import { VideoTool } from '@/utils/media/video_tool'
import { CutCoverPageViewState } from './cover/cut_cover_state'
import { ImgFilterState } from './filter/img_filter_state'

afterEach(() => vi.restoreAllMocks())

test('of several filters the last tap wins, and a failed one leaves the last good picture', async () => {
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
  const grab = vi.spyOn(VideoTool, 'generalPicWithStartTime').mockResolvedValueOnce(['/1', '/2'])
  const args = { path: '/clip.mp4', startSecond: 3, endSecond: 5 }
  let frames: string[] = []
  const onFrames = (grabbed: string[]) => {
    frames = grabbed
  }
  const first = new CutCoverPageViewState({ args, onFrames }).mount()
  await vi.waitFor(() => expect(first.coverPath).toBe('/1'))
  first.onCutSecondChange('/2')
  expect(new CutCoverPageViewState({ args, frames, onFrames }).mount().coverPath).toBe('/1')
  expect(grab.mock.calls).toEqual([['/clip.mp4', 3, 5]])

  grab.mockRejectedValueOnce(new Error('no video'))
  const broken = new CutCoverPageViewState({ args }).mount()
  await vi.waitFor(() => expect(toastOverlay.value?.message).toBe('视频截帧处理失败'))
  broken.save()
  expect(toastOverlay.value?.message).toBe('未选择封面图')
})
