/*
 * Checks what the start of the app does with unfinished and complete downloads, and that a
 * repeated download is asked about once. Each test puts its state into the records, the history or
 * the pending list first, then runs the step on it.
 */
import { fakeHost } from '@test/fake_host'
import { beforeEach, expect, test, vi } from 'vitest'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { DBTool } from '@/db/db_tool'
import { KvlPath, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { files } from '@/platform/files'
import { VideoDownloadCachReqService } from '@/service/video_download_cach_req_service'
import { G } from '@/utils/g'
import { DownloadToolBusiness } from './download_tool_business'

beforeEach(() => DBTool.init())

test('downloads that were running are paused, the others stay as they are', async () => {
  const records = new VideoDownloadCachReqService()
  for (const downloadState of [301, 302, 304, 305]) {
    await records.updateOrInsertCach(VideoDownloadMediaInfo.of({ url: `v${downloadState}`, downloadState }))
  }
  await DownloadToolBusiness.syncDownloadDB()
  const states = (await records.getVideoDownloadList()).map(({ url, downloadState }) => [url, downloadState])
  // Compared as an object, so the order in which the records are listed doesn't matter.
  expect(Object.fromEntries(states)).toEqual({ v301: 303, v302: 303, v304: 304, v305: 305 })
})

test('a complete video stays pending until the album has taken it, and goes there once', async () => {
  // One answer for each attempt: the album first refuses the video, then takes it.
  const answers = [{ isSuccess: false }, { isSuccess: true, filePath: 'content://videos/7' }]
  const host = fakeHost('android', {
    saveFileToGallery: () => answers.shift(),
    uri_to_path: () => '/Movies/final.mp4',
  })
  const medialnfo = VideoDownloadMediaInfo.of({ url: 'https://v.test/a.mp4', playPath: '/documents/a.mp4' })
  await files.write('/documents/a.mp4', 'video')
  G.saveDownloadVideoUnComplete(KvlPath.of({ name: 'final.mp4', urlMd5: 'md5', medialnfo }))

  await DownloadToolBusiness.syncDownloadUnComplete()
  // The refusal returns before the pending entry and the file are touched, and that lets the
  // second run try again.
  expect(await files.exists('/documents/a.mp4')).toBe(true)

  await DownloadToolBusiness.syncDownloadUnComplete()
  expect(host.sent('saveFileToGallery')).toMatchObject([{ name: 'final' }, { name: 'final' }])
  expect(await new DownloadHistoryDaoProvider().getDownloadList()).toMatchObject([
    { id: 'md5', done: 1, size: 5, savePath: '/Movies/final.mp4' },
  ])
  expect(G.getDownloadVideoUnComplete()).toEqual([])
  expect(await files.exists('/documents/a.mp4')).toBe(false)
})

test('two quick taps on a video that was downloaded before ask once whether to do it again', async () => {
  const url = 'https://v.test/again.mp4'
  // Writes the history row that makes the video known; without it no question would come.
  await DownloadToolBusiness.save(VideoDownloadMediaInfo.of({ url }), url, '决赛')
  // The answer no ends the run before sign-in and permissions come into play.
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(false)
  // Both calls begin before either has finished, and share a key because their address is the
  // same.
  await Promise.all([1, 2].map(() => DownloadToolBusiness.checkVideoReDownload(url, '决赛')))
  expect(confirm).toHaveBeenCalledTimes(1)
})
