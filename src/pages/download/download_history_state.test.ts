/*
 * Downloads three stored history rows again, against a local media service and a faked Android
 * host, then reads the stored list back. The rows start with the same old gallery path and are
 * handled in turn, each step ending at its expected toast. A refused video must keep its row as it
 * was, while an accepted one must end with the new path, whether or not its stored id is the hash
 * of its address.
 */
import { fakeHost } from '@test/fake_host'
import { startLocalService } from '@test/local_service'
import { expect, test, vi } from 'vitest'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { DBTool } from '@/db/db_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { HistoryDownload } from '@/models/content/download_models'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { FileTool } from '@/utils/files/file_tool'
import { DownloadHistoryState } from './download_history_state'

test('a new download of a lost video takes its row, but a refused one leaves it', async () => {
  await DBTool.init()
  const { origin, control } = await startLocalService()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', {}))
  fakeHost('android', {
    permissionStatus: () => 'granted',
    requestPermission: () => 'granted',
    saveFileToGallery: () => ({ isSuccess: true, filePath: '/Movies/new.mp4' }),
  })
  const history = new DownloadHistoryDaoProvider()
  const urls = ['refused', 'replay', 'plain'].map((shelf) => `${origin}/media/${shelf}/short.mp4`)
  // The last was downloaded from another address than the app knows it by.
  const ids = [...urls.slice(0, 2).map(FileTool.getUrlToMd5), 'another']
  for (const [at, id] of ids.entries()) {
    const name = `决_赛${at}_abcdef.mp4`
    // The stored address carries a query that the ids were hashed without, so downloadAgain can
    // match them only after cutting it off.
    await history.insert(
      HistoryDownload.of({ id, name, done: 1, savePath: '/Movies/old.mp4', url: `${urls[at]}?sign=1` }),
    )
  }
  const state = new DownloadHistoryState({}).mount()
  await vi.waitUntil(() => state.rows.length === 3)

  const again = async (id: string, said: string) => {
    const row = state.rows.find((one) => one.id === id) as HistoryDownload
    await state.downloadAgain(row)
    await vi.waitUntil(() => toastOverlay.value?.message === said)
  }
  await again(ids[0], '该视频暂时无法播放')
  await again(ids[1], '视频下载完成，已保存到相册！')
  await again(ids[2], '视频下载完成，已保存到相册！')
  const rows = await history.getDownloadList()
  // Five characters, such as 决_赛0_, leave out the suffix, which may differ after a new download.
  // Three entries in the result also show that the old row with the id "another" was replaced and
  // not doubled.
  expect(rows.map(({ name, savePath }) => `${name?.slice(0, 5)} ${savePath}`).sort()).toEqual([
    '决_赛0_ /Movies/old.mp4',
    '决_赛1_ /Movies/new.mp4',
    '决_赛2_ /Movies/new.mp4',
  ])
  await vi.waitUntil(() => state.rows.length === 3)
  state.unmount()
})
