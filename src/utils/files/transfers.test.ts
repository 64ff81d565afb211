/*
 * Runs uploads, video downloads and folder downloads from the call down to the stored bytes and
 * the toast. Some tests talk to a local service that can be told to refuse or break the next
 * transfer; others replace fetch to give one exact answer. A fake host stands for the phone and
 * records what it was sent. The database is set up and the files are emptied before each test, as
 * downloads leave traces in both.
 */
import { fakeHost } from '@test/fake_host'
import { startLocalService } from '@test/local_service'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { settings } from '@/common/settings'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { DBTool } from '@/db/db_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { files } from '@/platform/files'
import { HostError } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { NetStateTool } from '../host/net_state_tool'
import { DownloadToolBusiness } from './download_tool_business'
import { FileTool } from './file_tool'
import { downloadFile } from './folder_download'
import { VideoDownloadTool } from './video_download_tool'

const tool = VideoDownloadTool.instance
const PATH = '/documents/VideoDownLoadCach/a.mp4'
const text = async (path: string) => (await files.read(path)).text()

beforeEach(async () => {
  await DBTool.init()
  await files.delete('/')
})

test('an upload can be read back under its key; a refused one answers nothing, and one without a network fails', async () => {
  const { origin, control } = await startLocalService()
  // Uploading needs a grant from the server, so a user is signed in first.
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', {}))
  // The format is judged by the first bytes, not by the name. These six are taken as a GIF without
  // blocks and pass through unchanged, which is why the same text can be read back.
  await files.write('/tmp/我的 照片.PNG', 'GIF89a')

  expect(await FileTool.uploadToOss('/tmp/我的 照片.PNG', '/logo/队徽.png')).toBe(
    `${origin}/storage/logo/队徽.png`,
  )
  expect(await (await fetch(`${origin}/storage/logo/队徽.png?v=1`)).text()).toBe('GIF89a')
  // Without a key the name is made from the day, a time of 13 digits and six random letters, and
  // the extension turns to lower case.
  expect(await FileTool.uploadToOss('/tmp/我的 照片.PNG')).toMatch(
    /\/\d{4}-\d\d-\d\d\/\d{13}_[a-zA-Z]{6}\.png$/,
  )
  expect(await FileTool.uploadToOss('/tmp/missing.png')).toBeUndefined()
  await control('nextTransfer', { fault: 'refuse' })
  expect(await FileTool.uploadToOss('/tmp/我的 照片.PNG')).toBeUndefined()

  NetStateTool.currentState = 'none'
  // The state is shared by the whole module, so it must be put back even when an expectation
  // fails.
  onTestFinished(() => {
    NetStateTool.currentState = undefined
  })
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('lost'))
  // isTold marks an error the user has already seen, here as the toast checked below.
  await expect(FileTool.uploadToOss('/tmp/我的 照片.PNG')).rejects.toMatchObject({ isTold: true })
  expect(toastOverlay.value?.message).toBe('当前无法连接到网络!')
})

test('an upload keeps its address when the app moves to another host meanwhile', async () => {
  const { origin, control } = await startLocalService()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', {}))
  await files.write('/tmp/a.png', 'GIF89a')
  const send = fetch
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await send(...request)
    // The host changes after the storage has answered but before upload goes on. An address read
    // only then would point to a place where the file never went.
    if (String(request[0]).endsWith('/storage/')) settings.hostInUse.production = 'https://next.test/'
    return answer
  })
  onTestFinished(() => {
    settings.hostInUse = {}
  })
  expect(await FileTool.uploadToOss('/tmp/a.png', 'a.png')).toBe(`${origin}/storage/a.png`)
})

test('a broken download goes on under a newly signed address, and can be played from the library on iOS', async () => {
  const { origin, control } = await startLocalService()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', {}))
  // Taken from another path of the service than the download uses, to compare the saved video byte
  // by byte.
  const served = Buffer.from(await (await fetch(`${origin}/media/video/short.mp4`)).arrayBuffer())
  let saved = Buffer.alloc(0)
  const host = fakeHost('ios', {
    requestPermission: () => 'granted',
    async librarySaveVideo({ path }: { path: string }) {
      // The bytes are copied during the call, so the comparison doesn't depend on the file staying
      // there afterwards.
      saved = Buffer.from(await (await files.read(path)).arrayBuffer())
      return 'asset-7'
    },
  })
  const fetching = vi.spyOn(globalThis, 'fetch')
  // The end of a download is known by its toast, so the wait is for the text and not only for the
  // call.
  const downloadUntil = async (said: string) => {
    await DownloadToolBusiness.videoDownload(`${origin}/media/replay/short.mp4`, '../"决赛"')
    await vi.waitUntil(() => toastOverlay.value?.message.includes(said))
  }

  // The fault hits one transfer only: the first download fails halfway and the second finds a part
  // to go on from.
  await control('nextTransfer', { fault: 'break' })
  await downloadUntil(']下载失败！')
  await downloadUntil('已保存到相册')
  // A range that doesn't start with 0 shows that the second request asked for the rest, not for
  // the whole video.
  expect(fetching.mock.lastCall?.[1]?.headers).toEqual({ range: expect.stringMatching(/^bytes=[1-9]/) })
  expect(saved.equals(served)).toBe(true)
  // Slashes, quotes and leading dots are gone from the title, and six characters are added to it.
  expect(host.sent('librarySaveVideo')).toMatchObject([{ name: expect.stringMatching(/^_决赛_\w{6}$/) }])
  expect(await new DownloadHistoryDaoProvider().getDownloadList()).toMatchObject([
    { done: 1, savePath: 'asset-7' },
  ])
  // Both attempts share one row, though the first had failed.
  expect(await tool.getDbDownloadList()).toHaveLength(1)
})

test.each([
  ['the rest', 206, 'bytes 3-5/6', 'def', 304, 'abcdef'],
  ['the whole file', 200, undefined, 'ABCDEF', 304, 'ABCDEF'],
  ['"nothing is left"', 416, 'bytes */3', '', 304, 'abc'],
  ['too little', 206, 'bytes 3-5/6', 'd', 305, 'abcd'],
  ['a redirect', 302, undefined, '', 305, 'abc'],
])('a resume that is answered with %s', async (_, status, range, body, state, content) => {
  // Three bytes on disk make the request start at byte 3, counted from 0.
  await files.write(PATH, 'abc')
  const headers: HeadersInit = range ? { 'content-range': range } : {}
  const fetching = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { status, headers }))
  await tool.download(PATH, 'https://v.test/a.mp4')
  expect(fetching.mock.lastCall?.[1]?.headers).toEqual({ range: 'bytes=3-' })
  expect((await tool.getVideoDownloadMediaInfo('https://v.test/a.mp4'))?.downloadState).toBe(state)
  expect(await text(PATH)).toBe(content)
})

// Each row gives the caller's name and suffix, the header, and the name that must reach the host.
// The header loses to a given name, and its encoded form beats the plain one. The content type
// adds "zip" only where a header is present but offers no usable name.
test.each([
  ['report', 'xlsx', 'attachment; filename=a.pdf', /^report\.xlsx$/],
  ['../../etc/x', '../sh', '', /^_\.\._etc_x\._sh$/],
  ['', '', 'attachment; filename="../a b.pdf"; size=3', /^a b\.pdf$/],
  ['', '', "attachment; filename=a.pdf; filename*=UTF-8''%E8%B5%9B.pdf", /^赛\.pdf$/],
  ['', '', 'attachment; filename=..', /^\d{17}\.zip$/],
  ['', '', undefined, /^\d{17}$/],
])('the file %j.%j offered as %j gets one plain name', async (name, suffix, disposition, expected) => {
  const host = fakeHost('android', { permissionStatus: () => 'granted' })
  const headers = new Headers({ 'content-type': 'application/zip;' })
  // Setting undefined would send the word "undefined" as a header, and the case without one would
  // go untested.
  if (disposition !== undefined) headers.set('content-disposition', disposition)
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('data', { headers }))
  await downloadFile('https://k.co/file', name, suffix)
  // The fake host chooses no folder, so the default download folder is expected.
  expect(host.sent('saveToFolder')).toMatchObject([
    { folder: '/sdcard/download/', name: expect.stringMatching(expected) },
  ])
  expect(toastOverlay.value?.message).toBe('已保存到下载目录')
  // The working copy must be gone once the host has saved the file.
  expect(await files.list('/')).toEqual([])
})

test('a file that the host could not save is not called saved', async () => {
  // The host's own message has to reach the toast, in place of the one for success.
  const saveToFolder = () => Promise.reject(new HostError('unavailable', '存储空间不足'))
  fakeHost('ios', { permissionStatus: () => 'granted', saveToFolder })
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('data'))
  await downloadFile('https://k.co/file', 'a', 'pdf')
  expect(toastOverlay.value?.message).toContain('存储空间不足')
})

test('a file that breaks off halfway is called failed, and nothing of it is saved', async () => {
  const { origin, control } = await startLocalService()
  const host = fakeHost('android', { permissionStatus: () => 'granted' })
  await control('nextTransfer', { fault: 'break' })
  // The service answers with good headers and breaks off in the body, so the status alone would
  // look like success.
  await downloadFile(`${origin}/documents/teams`)
  expect(toastOverlay.value?.message).toBe('下载失败！')
  // The host is never asked to save, so half a file can't end up in the folder.
  expect(host.sent('saveToFolder')).toEqual([])
})
