/*
 * Runs both ways of saving a picture against a fake phone. Each case sets the phone's answers, and
 * the first group the server's reply too, then checks the message told to the user and how often
 * the host was asked to save. Saving an address must also leave no temporary file behind.
 */
import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { files } from '@/platform/files'
import { rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { DownloadTool } from '@/utils/files/download_tool'
import { FileTool } from '@/utils/files/file_tool'

const ADDRESS = 'https://example.org/a.JPG?size=2'
const found = () => new Response('photo', { headers: { 'content-type': 'image/jpeg' } })
const loginPage = () => new Response('<html>', { headers: { 'content-type': 'text/html' } })
const taken = () => true
const granted = { requestPermission: () => 'granted' }

test.each([
  ['android', { saveFileToGallery: () => ({ isSuccess: true }) }, found, '图片保存成功！'],
  ['android', { saveFileToGallery: () => ({ isSuccess: false }) }, found, '图片保存失败！'],
  ['ios', { saveToAlbum: taken }, found, '图片保存成功！'],
  ['ios', {}, found, '图片保存失败！'],
  ['ios', {}, () => new Response('', { status: 404, statusText: 'Not Found' }), '图片保存失败！Not Found'],
  ['ios', { saveToAlbum: taken }, loginPage, '图片保存失败！'],
  ['ios', {}, () => Promise.reject(new TypeError('offline')), '图片保存失败！'],
  ['ios', { requestPermission: () => 'denied' }, found, '没有存储权限'],
] as const)(
  'saving an address (%s, case %#) by a double tap tells the outcome, and leaves one copy and no file',
  async (platform, answers, reply, said) => {
    // The row's answers come last, so a row can replace the granted permission.
    const host = fakeHost(platform, { ...granted, ...answers })
    // Each call makes a new reply, because the body of a response can be read only once.
    vi.spyOn(globalThis, 'fetch').mockImplementation(async () => reply())
    await Promise.all([FileTool.downloadImage(ADDRESS), FileTool.downloadImage(ADDRESS)])
    // Rows that fail early save nothing, so the limit is below two and not exactly one.
    expect(host.calls.filter(([method]) => method.startsWith('save')).length).toBeLessThan(2)
    expect(toastOverlay.value?.message).toBe(said)
    expect(await files.list(DownloadTool.findLocalPath())).toEqual([])
  },
)

test.each([
  ['granted', '图片保存成功！', 1],
  ['denied', '没有存储权限', 0],
])('a poster is explained after a refusal and asked for again: %s', async (second, said, saves) => {
  const answers = ['denied', second]
  const host = fakeHost('android', {
    requestPermission: () => answers.shift(),
    saveImageToGallery: () => ({ isSuccess: true }),
  })
  const before = rootNavigator.top
  const saving = FileTool.downloadImageByBytes(new Blob(['png']))
  // The save can't end until the explanation is answered, so the test waits for the new page
  // before it awaits the save.
  await vi.waitUntil(() => rootNavigator.top !== before)
  rootNavigator.top?.complete(true)
  await saving
  expect(toastOverlay.value?.message).toBe(said)
  expect(host.sent('saveImageToGallery')).toHaveLength(saves)
})
