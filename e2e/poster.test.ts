/*
 * Saves posters from the gallery as pictures and checks the files themselves: their size, single
 * pixels, and whether the code in them scans back to `LINK`. Most of this goes through
 * `saveByLongPress`, which waits for the layout to rest, presses, confirms and captures the saved
 * picture. For the share sheet, `shareFiles` counts the poster files in the page's IndexedDB,
 * which shows when the temporary file comes and goes.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { savedPicture } from './support/pictures'
import { toast } from './support/toasts'
import { longPress, restingBox } from './support/touch'

const app = useApp()
/**
 * The query and the characters outside ASCII must survive both the drawing and the scan unchanged.
 */
const LINK = 'https://example.org/赛事?id=42&from=海报'

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()

async function saveByLongPress(page: Page, name: string) {
  await restingBox(page.getByRole('img', { name: '二维码' }))
  await longPress(page, [160, 440], page.getByText('是否保存二维码到本地相册？'))
  // As when a notification opens another page meanwhile.
  const cover = (isCovered: boolean) =>
    page.locator('[data-animated]').evaluateAll((routes, is) => {
      for (const route of routes) route.toggleAttribute('data-covered', is)
    }, isCovered)
  // The covering happens inside the callback, after the confirmation, so the poster is drawn while
  // its page is marked as covered. The mark is removed once the picture is there.
  const picture = await savedPicture(page, name, async () => {
    await tap(page, '确定')
    await cover(true)
  })
  await cover(false)
  return picture
}

const shareFiles = (page: Page) =>
  page.evaluate(async () => {
    const answer = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => request.addEventListener('success', () => resolve(request.result)))
    const db = await answer(indexedDB.open('korvel-files'))
    const paths = await answer(db.transaction('files').objectStore('files').getAllKeys())
    // The keys of the store are paths, so no file contents need to be read to count the posters.
    return paths.filter((path) => String(path).includes('/QrCode/')).length
  })

test('a long press saves the plain code, and a scanner reads it', async () => {
  const page = await app.gallery('poster')
  await tap(page, 'plain code')
  const picture = await saveByLongPress(page, 'poster-plain')
  await toast(page, '图片保存成功！')
  expect([picture.width, picture.height]).toEqual([540, 540])
  expect(await picture.scan()).toBe(LINK)
})

test('a poster longer than the screen is saved whole, in the chosen colour', async () => {
  const page = await app.gallery('poster', { width: 430 })
  await tap(page, 'long poster')
  await tap(page, '主题色3')
  await page.getByRole('button', { name: '主题色3', pressed: true }).waitFor()
  await page.getByText('江湾20号队').scrollIntoViewIfNeeded()
  const { height } = await restingBox(page.getByRole('article'))
  const picture = await saveByLongPress(page, 'poster-long')
  // Twice the layout size: 430 becomes 860, and a height of 1200.5 would give 2400, as the
  // fraction is dropped first.
  expect([picture.width, picture.height]).toEqual([860, Math.floor(height) * 2])
  // One pixel from the very last row: a poster cut off at the screen's edge or drawn in another
  // theme would not end in this opaque green.
  expect([...(await picture.pixels([4, picture.height - 1, 1, 1]))]).toEqual([0x37, 0xa2, 0x40, 255])
  expect(await picture.scan(260)).toBe(LINK)
})

test('a font that hangs holds up no poster; pictures that do, are gone or may not be copied leave their default picture', async () => {
  const page = await app.gallery('poster', { width: 375 })
  // A handler that does nothing leaves the request unanswered, which is how the font and the third
  // logo hang.
  await page.route(/\.woff2$/, () => {})
  await page.route(/storage\/team\/3/, () => {})
  // The image element may load the logo, but any other kind of request for it fails, so the page
  // can show the picture without getting at its bytes.
  await page.route(/storage\/team\/4/, (route) =>
    route.request().resourceType() === 'image' ? route.continue() : route.abort(),
  )
  await tap(page, 'short poster')
  const poster = await restingBox(page.getByRole('article'))
  const picture = await saveByLongPress(page, 'poster-missing')
  const middles: number[][] = []
  for (const logo of await page.locator('article li > span:first-of-type').all()) {
    const { x, y } = await restingBox(logo)
    // The picture has three pixels per layout pixel. Skipping 12 and taking 60 reads a square 20
    // layout pixels wide, starting 4 inside the logo's corner.
    const area = await picture.pixels([Math.round(x * 3) + 12, Math.round((y - poster.y) * 3) + 12, 60, 60])
    // The values come as red, green, blue, alpha in turn, so channel 1 adds up positions 1, 5, 9
    // and so on, over 60 × 60 = 3600 pixels.
    const mean = (channel: number) =>
      area.reduce((sum, v, at) => (at % 4 === channel ? sum + v : sum), 0) / 3600
    middles.push([0, 1, 2].map(mean))
  }
  const [loaded, gone, hanging, uncopyable] = middles
  // The logo that is gone serves as the sample of the default picture, and others are measured by
  // their distance in colour from it. Differences of 3, 4 and 0 give 5, already too far for the
  // two checks below 5.
  const unlikeDefault = (colour: number[]) => Math.hypot(...colour.map((value, at) => value - gone[at]))
  // Guards the sample itself: if the default had been left out on a white ground, the comparisons
  // after it would mean little.
  expect(unlikeDefault([255, 255, 255])).toBeGreaterThan(30)
  expect(unlikeDefault(loaded)).toBeGreaterThan(10)
  expect(unlikeDefault(hanging)).toBeLessThan(5)
  expect(unlikeDefault(uncopyable)).toBeLessThan(5)
  expect(await picture.scan(340)).toBe(LINK)
})

test('the share sheet gets the poster, and its file goes when the sheet is done', async () => {
  const page = await app.gallery('poster', { width: 320, height: 568 })
  await tap(page, 'short poster')
  await tap(page, '更多')
  await page.getByText('朋友圈').waitFor()
  await shot(page, 'poster-share')
  expect(await page.getByText('复制链接').count()).toBe(0)
  // The file exists while the sheet is open, and has to go both after cancelling and after a
  // download.
  expect(await shareFiles(page)).toBe(1)
  await tap(page, '取消')
  await expect.poll(() => shareFiles(page)).toBe(0)

  await tap(page, '更多')
  const picture = await savedPicture(page, 'poster-shared', () => tap(page, '下载'))
  expect(await picture.scan(300)).toBe(LINK)
  await expect.poll(() => shareFiles(page)).toBe(0)
})
