/*
 * Checks downloads, TV casting, chosen media, the app bar and the calendar title through their
 * notifiers, without a view. Each test builds its own notifiers, runs a fixed sequence of calls
 * and compares the state or the redraws that result. The steps build on each other, so their order
 * matters.
 */
import { expect, test, vi } from 'vitest'
import { KvlPath, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { ChooseMediaModel } from '@/models/content/media_models'
import { CastDeviceInfoModel } from '@/models/live/cast_models'
import { files } from '@/platform/files'
import { G } from '@/utils/g'
import { MainAppBarModel } from './app_bar_models'
import { ChooseMediaModelNoti } from './choose_media_model_noti'
import { MedicHistoryNoti } from './page_notis'
import { TvDevicesModelNoti } from './tv_devices_model_noti'
import { VideoDownloadModelNoti } from './video_download_model_noti'

test('a download is followed from waiting to failure', () => {
  const downloads = new VideoDownloadModelNoti()
  const shown = () => [downloads.getProgressByMd5('m'), downloads.getTaskStatusTxt('m')]
  const report = (downloadState: number) =>
    downloads.changeProgress(VideoDownloadMediaInfo.of({ url: 'u', progress: 0.999, downloadState }), 'm')

  // Before `startProgress` has been called for this md5, a report doesn't alter what is shown.
  report(302)
  expect(shown()).toEqual([0, '等待中...'])
  downloads.startProgress(KvlPath.of({ urlMd5: 'm' }))
  report(302)
  // 0.999 is cut to 99 rather than rounded to 100, so an unfinished download doesn't look
  // complete.
  expect(shown()).toEqual([99, '下载中'])
  report(-1)
  expect(shown()).toEqual([99, '下载失败,请稍后重试'])
  downloads.delModelByUrl('u')
  expect(downloads.getProgressModel('u')).toBeUndefined()
})

test('a TV gets the address once it plays, and is stopped once', () => {
  const stop = vi.fn()
  const deviceInfo = CastDeviceInfoModel.of({ device: { stop } })
  const tv = new TvDevicesModelNoti()
  tv.playUrl = 'u'
  tv.changeConnectStatus(true, { connectCode: -1, deviceInfo })
  // The address equals `playUrl` already, so this returns early and the device stays without one.
  tv.startPlayByUrl('u')
  expect(deviceInfo.videoUrl).toBeUndefined()
  // Code 0 hands over the waiting address without that comparison.
  tv.changeConnectStatus(true, { connectCode: 0, deviceInfo })
  expect(deviceInfo.videoUrl).toBe('u')

  // This stops the device and forgets it, so neither `startPlayByUrl` nor `replaceAll` finds one
  // afterwards.
  tv.changeConnectStatus(false)
  tv.startPlayByUrl('v')
  expect(tv.playUrl).toBeUndefined()
  tv.replaceAll()
  expect(stop).toHaveBeenCalledOnce()
})

test('a new choice deletes the files it replaces, but none that were chosen again', async () => {
  for (const name of 'abcd') await files.write(`/pick/${name}`, name)
  const media = new ChooseMediaModelNoti()
  // The deletions aren't awaited by `choosed`, so they get a turn of the event loop before the
  // files are listed.
  const left = async () =>
    (await G.sleep(0).then(() => files.list('/pick'))).map(({ path }) => path.at(-1)).join('')
  const choose = (key: number, names: string) =>
    media.choosed(ChooseMediaModel.of({ key, data: [...names].map((name) => `/pick/${name}`) }))

  choose(1, 'ab')
  // This drops a and b, but the next choice takes b again before its file is gone, so only a is
  // deleted.
  choose(1, '')
  choose(1, 'bc')
  choose(2, 'd')
  expect(await left()).toBe('bcd')
  media.clear()
  // Clearing deletes d, the latest choice, and leaves the files chosen under key 1.
  expect(await left()).toBe('bc')
})

test('scrolling redraws a bar or the calendar title only when there is a change', () => {
  const bar = new MainAppBarModel()
  const drawn: unknown[] = []
  bar.addListener(() => drawn.push([bar.operator, bar.isShowBar]))
  // Values are clamped to the range 0 to 1: 7 is drawn as 1, and the 2 after it is no change.
  for (const value of [-3, 0, 0.4, 7, 2, 0]) bar.operator = value
  expect(drawn).toEqual([
    [0.4, true],
    [1, true],
    [0, false],
  ])

  const calendar = new MedicHistoryNoti()
  let redraws = 0
  calendar.addListener(() => redraws++)
  // The second day 1 is another `Date` object with the same time, so it causes no redraw.
  for (const day of [1, 1, 2]) calendar.setFirstCurrentPageTime(new Date(2026, 2, day))
  expect(redraws).toBe(2)
})
