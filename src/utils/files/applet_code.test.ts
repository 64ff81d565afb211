/*
 * Checks how mini-program codes are fetched and kept as files, against a local service. The
 * signed-in user is shared state that goes into both the address and the file name, so it is reset
 * after each test.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { files } from '@/platform/files'
import { FileTool } from './file_tool'

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test('each kind, and each sharer, has a code of its own, which is fetched once', async () => {
  await startLocalService()
  const fetching = vi.spyOn(globalThis, 'fetch')
  CacheUserTool.user = UserDataModel.of({ id: '9' })
  const match = await FileTool.downloadAppletCode({ id: 55, sportType: 0, type: 0 })
  expect((await files.read(match)).type).toBe('image/png')
  // Answered from the stored file, which is why the requests below list this match only once for
  // user 9.
  expect(await FileTool.downloadAppletCode({ id: 55, sportType: 0, type: 0 })).toBe(match)
  const competition = await FileTool.downloadAppletCode({ id: 55, sportType: 0, type: 1 })
  CacheUserTool.user = UserDataModel.of({ id: '10' })
  // The file name now ends in `_10` instead of `_9`, so the code that names user 9 as its sharer
  // isn't reused.
  const other = await FileTool.downloadAppletCode({ id: 55, sportType: 0, type: 0 })
  expect(new Set([match, competition, other]).size).toBe(3)

  const queries = fetching.mock.calls.map(([url]) => String(url).split('/api/')[1])
  expect(queries).toEqual([
    'MiniProgramCode?width=280&scene=matchid%3D55%26sporttype%3D0%26shareid%3D9',
    'MiniProgramCode?width=280&scene=competitionID%3D55%26sportType%3D0%26shareid%3D9&page=pagesComp/CompetitionDetails/index',
    'MiniProgramCode?width=280&scene=matchid%3D55%26sporttype%3D0%26shareid%3D10',
  ])
})

test('a failure answers nothing and is tried again', async () => {
  const { control } = await startLocalService()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await control('failMiniCodes')
  expect(await FileTool.downloadAppletCode({ id: 56, sportType: 1, type: 0 })).toBe('')
  await control('failMiniCodes', { isOn: false })
  // A reply with status 200 but JSON for a body passes the status check. It has to fail before the
  // file is written, or the next call would find that file and answer its path.
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ code: 500, msg: '系统繁忙' }))
  expect(await FileTool.downloadAppletCode({ id: 56, sportType: 1, type: 0 })).toBe('')
  // Nobody is signed in here, so the name ends in a bare underscore: `applet_match_56_1_.png`.
  expect(await FileTool.downloadAppletCode({ id: 56, sportType: 1, type: 0 })).toContain('applet_match_56_1_')
})
