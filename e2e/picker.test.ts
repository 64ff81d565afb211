/*
 * Chooses, shoots and downloads files as a user would, and checks what reaches the forms, the
 * server and the device. The tests open the picker from a real form or from the gallery's files
 * page, whose outcomes are read back as JSON from status elements. Where contents matter, bytes
 * are compared with those the test server hands out. Waits for requests and downloads are set up
 * before or together with the tap that causes them.
 */
import { readFile } from 'node:fs/promises'
import type { Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { LOCATED_PICTURES } from '../test/located_pictures'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { endpointOf } from './support/endpoints'
import { addToLibrary, reachPicker } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()
/**
 * Takes the last match in the document, as several buttons may bear the same name at once. For a
 * regular expression Playwright ignores exact, so such names carry their own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const tap = (page: Page, name: string | RegExp) => button(page, name).click()
/**
 * Reading the text waits for the status element to appear, so a result that comes late is still
 * found.
 */
const answer = async (page: Page, title: string) =>
  JSON.parse((await page.getByRole('status', { name: title }).textContent()) ?? '')
/**
 * A path is resolved against the app's origin, while a full address is used as it is.
 */
const bytesAt = async (url: string) =>
  Buffer.from(await (await fetch(new URL(url, app.origin()))).arrayBuffer())

test('a photo from the second page of the library becomes the avatar, for all to see', async () => {
  const page = await app.screen('userDetails', { user: true })
  await tap(page, /^头像/)
  await tap(page, '从相册选择')
  await reachPicker(page)
  // This picture is over the size limit. It is refused with a message, and the picker stays open
  // for another choice.
  await tap(page, 'IMG_1011.jpg')
  await toast(page, '文件超出大小限制，最大允许8M')
  // Wheel events go to whatever lies under the pointer, so it must first be moved over the list.
  await page.mouse.move(180, 400)
  // Scrolling is repeated until the picture's button exists, since its page of the library has to
  // load on the way.
  await expect
    .poll(() => page.mouse.wheel(0, 600).then(() => button(page, '选择 IMG_1063.jpg').count()))
    .toBe(1)
  await tap(page, '选择 IMG_1063.jpg')
  await tap(page, '完成(1)')
  await page.getByText('图片选择器').waitFor({ state: 'detached' })
  await shot(page, 'own-avatar')
  // Two pages have a button of this name. The wait after the first tap makes sure that the avatar
  // page is gone, so that the second tap saves the user's details.
  await tap(page, '保存')
  await page.getByText('默认头像').waitFor({ state: 'detached' })
  await tap(page, '保存')
  await toast(page, '保存成功')
  // Signing in again gives the photo as the server knows it, not as the page holds it. Equal bytes
  // show that the file was not encoded anew on its way.
  const { photo } = await app.control<{ photo: string }>('signIn', {})
  expect((await bytesAt(photo)).equals(await bytesAt('/storage/photos/IMG_1063.jpg'))).toBe(true)
})

test('the choice stops at nine, and is changed and finished in the preview', async () => {
  const page = await app.gallery('files')
  await tap(page, 'pick nine')
  await reachPicker(page)
  // Ten taps for nine places: the last one, IMG_1008, must have no effect. Picture 12 is the
  // library's GIF, hence the other extension.
  for (const number of [1, 2, 3, 4, 5, 6, 7, 12, 17, 8])
    await tap(page, `选择 IMG_${1000 + number}.${number === 12 ? 'gif' : 'jpg'}`)
  await shot(page, 'picker')
  await tap(page, '预览')
  await page.getByRole('heading', { name: '9/9' }).waitFor()
  await tap(page, '4:3')
  await shot(page, 'picker-preview')
  await page.mouse.move(180, 400)
  // The preview follows the order of choice, in which 17 is ninth and 12 is eighth. Turning back
  // by one screen's width therefore lands on the GIF, which is then taken out of the choice.
  await page.mouse.wheel(-375, 0)
  await page.getByRole('heading', { name: '8/9' }).waitFor()
  await shot(page, 'picker-gif')
  await tap(page, '选择 IMG_1012.gif')
  expect(await button(page, '4:3').getAttribute('aria-pressed')).toBe('true')
  await tap(page, '完成(8)')
  // The names come in the order of choice, without the refused tenth and the GIF removed in the
  // preview.
  expect(await answer(page, 'pick nine')).toEqual([1, 2, 3, 4, 5, 6, 7, 17].map((n) => `IMG_${1000 + n}.jpg`))
})

test('what is no picture is refused by name, as is one that is gone, and the form gets the others', async () => {
  const page = await app.screen('publish', { user: true })
  await tap(page, '添加图片')
  await reachPicker(page)
  const drawing = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  await addToLibrary(page, 'drawing.svg', 'image/svg+xml', drawing)
  // The file fails only from here on, after the picker has been reached, so it can still be chosen
  // but no longer read.
  await page.route('**/storage/photos/IMG_1002.jpg', (route) => route.fulfill({ status: 404 }))
  for (const name of ['drawing.svg', 'IMG_1002.jpg', 'IMG_1001.jpg']) await tap(page, `选择 ${name}`)
  await tap(page, '完成(3)')
  // Both refusals share one message, a line for each file, in the order in which they were chosen.
  await toast(page, '不支持的格式drawing.svg\n图片读取失败：IMG_1002.jpg')
  await button(page, '删除图片1').waitFor()
  expect(await button(page, '删除图片2').count()).toBe(0)
})

test('a large cover is saved by a tap that follows the choice at once', async () => {
  const page = await app.screen('teamAlbumEdit', { user: true })
  await tap(page, '更换封面')
  await reachPicker(page)
  // Given a total length, Buffer.concat fills the rest with zeros. The JPEG thus grows to
  // 2,000,000 bytes and still decodes, as what follows its end marker is ignored.
  const photo = Buffer.concat([LOCATED_PICTURES['a.jpg']], 2_000_000)
  await addToLibrary(page, 'large.jpg', 'image/jpeg', photo)
  await tap(page, '选择 large.jpg')
  // A processor slowed to a quarter of its speed stretches the time between the choice and the end
  // of the work on the photo. This command exists only in Chromium.
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.evaluate(() => {
    const save = [...document.querySelectorAll('button')].find((each) => each.textContent === '保存')
    // Runs inside the page once per frame and clicks as soon as nothing covers the middle of the
    // button. A tap sent from the test would come later and could miss the moment under test. It
    // has to start before the picker is closed.
    const tapWhenFree = () => {
      const { x = 0, y = 0, width = 0, height = 0 } = save?.getBoundingClientRect() ?? {}
      if (document.elementFromPoint(x + width / 2, y + height / 2) === save) save?.click()
      else requestAnimationFrame(tapWhenFree)
    }
    tapWhenFree()
  })
  const isSaving = (request: Request) => endpointOf(request.url()) === 'AlbumEdit'
  const saved = page.waitForRequest(isSaving)
  await tap(page, '完成(1)')
  // The cover must be an address on the server, which shows that saving waited for the upload.
  expect((await saved).postDataJSON().cover).toMatch(/\/storage\/teamAlbum\//)
})

test('once the camera is allowed, a photo is taken, taken again and accepted; the library has it', async () => {
  const page = await app.gallery('files', { user: true })
  // Waits until the video shows a stream and gives a handle to its track. The handle outlives the
  // video element, so the track's end can be checked later.
  const camera = () =>
    page.waitForFunction(
      () => (document.querySelector('video')?.srcObject as MediaStream)?.getVideoTracks()[0],
    )
  await tap(page, 'pick and upload')
  await reachPicker(page)
  // Rejecting with NotAllowedError is what a browser does when the user denies the camera.
  await page.evaluate(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotAllowedError'))
  })
  await tap(page, '拍照')
  await tap(page, '确定')
  await toast(page, '无法打开相机，请检查相机权限')
  // Permission comes back while the page is hidden, as if the user had been to the settings. No
  // button is tapped afterwards: returning to the page must be enough to start the camera.
  await hide(page, true)
  // The browser's own function is the prototype's.
  await page.evaluate(() => Reflect.deleteProperty(navigator.mediaDevices, 'getUserMedia'))
  await hide(page, false)
  const first = await camera()
  await tap(page, '切换摄像头')
  // Switching must stop the old track, or the first camera would stay on beside the second. The
  // labels then prove that it is another device.
  await page.waitForFunction((track) => track.readyState === 'ended', first)
  const second = await camera()
  expect(await second.evaluate(({ label }) => label)).not.toBe(await first.evaluate(({ label }) => label))
  await shot(page, 'camera')
  await tap(page, '拍摄')
  await tap(page, '重新拍摄')
  await tap(page, '拍摄')
  await button(page, '重新拍摄').waitFor()
  await shot(page, 'camera-photo')
  await Promise.all([page.waitForEvent('download'), tap(page, '完成')])
  expect(await answer(page, 'pick and upload')).toMatch(
    /\.jpg\?v=\w{32}&isVerOrHor=1&picPro=false&picType=false&w=\d+&h=\d+$/,
  )
  // Accepting the photo must release the camera as well.
  await page.waitForFunction((track) => track.readyState === 'ended', second)
  await tap(page, 'pick nine')
  await button(page, /^\d{13}_\w{6}\.jpg$/).waitFor()
})

test('a replay is paused, resumed after its address has expired and saved whole; a second download asks first', async () => {
  const page = await app.gallery('files', { user: true })
  // The whole file serves as the measure for both downloads below.
  const served = await bytesAt('/media/video/wide.mp4')
  await app.control('nextTransfer', { fault: 'slow' })
  await tap(page, 'download a replay')
  await page.waitForFunction(() => Number(document.querySelector('progress')?.value) > 2)
  await tap(page, 'pause')
  await page.getByText('已暂停').waitFor()
  // The old address no longer works and the reload discards the page's memory, so resuming must
  // rely on stored progress and on a new address.
  await app.control('expireAddresses')
  await page.reload()
  const [request, saved] = await Promise.all([
    page.waitForRequest((request) => 'range' in request.headers()),
    page.waitForEvent('download'),
    tap(page, 'resume'),
  ])
  // The range starts above zero, so the part received before the pause is kept. The comparison of
  // bytes below then shows that both parts were joined without a gap or an overlap.
  expect(request.headers().range).toMatch(/^bytes=[1-9]\d+-$/)
  expect(saved.suggestedFilename()).toMatch(/^决赛 回放_\w{6}\.mp4$/)
  expect((await readFile(await saved.path())).equals(served)).toBe(true)
  await toast(page, '视频下载完成，已保存到相册！')
  await tap(page, 'history row')
  expect(await answer(page, 'history row')).toMatchObject({
    done: 1,
    size: served.length,
    coverPath: expect.stringMatching(/\.jpg$/),
  })
  await tap(page, 'play from the album')
  await page.waitForFunction(() => Number(document.querySelector('video')?.currentTime) > 0)

  await tap(page, 'download a replay')
  await page.getByText('已下载过当前视频，是否重新下载？').waitFor()
  // Saying yes fetches the video once more, and the second copy must be complete too.
  const [again] = await Promise.all([page.waitForEvent('download'), tap(page, '是')])
  expect((await readFile(await again.path())).equals(served)).toBe(true)
})

test('a document is saved under the name that its server gives', async () => {
  const page = await app.gallery('files')
  const [saved] = await Promise.all([page.waitForEvent('download'), tap(page, 'download a document')])
  // The page's button does not carry this name; it comes with the server's reply.
  expect(saved.suggestedFilename()).toBe('球队名单.csv')
  await toast(page, '已保存到下载目录')
})
