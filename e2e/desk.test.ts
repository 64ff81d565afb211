/*
 * Checks desktop behaviour in a window of 1280 by 720: what Escape closes, what it has to leave
 * open, and where the skip button of the launch advert sits. The tests prove that something stayed
 * open by using it afterwards, since a click on a vanished button would time out.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'

const app = useApp()
const DESK = { desk: true, width: 1280, height: 720 }

test('Escape closes a menu and the sheet below it, one at a time, but never a page', async () => {
  const page = await app.gallery('app_dialogs', { ...DESK, user: true })
  // Leaves out a dialog whose parent is marked as leaving, so one that is still animating away
  // isn't counted as open.
  const open = page.locator(':not([data-leaving]) > [role=dialog], [role=menu]')
  await page.getByRole('button', { name: 'comments', exact: true }).click()
  await page.getByText('这脚远射').first().click({ button: 'right' })
  await page.getByRole('menuitem').first().waitFor()
  // The first Escape takes the menu and leaves the sheet (1), the second takes the sheet (0), and
  // the third finds nothing to close. The click after the loop shows that the page itself survived
  // it.
  for (const left of [1, 0, 0]) {
    await page.keyboard.press('Escape')
    await expect.poll(() => open.count()).toBe(left)
  }
  await page.getByRole('button', { name: 'comments', exact: true }).click()
  await open.waitFor()
})

test('Escape leaves a dialog that Back may not close', async () => {
  const page = await app.phone({ ...DESK, preferences: { api_url: '' } })
  await page.goto('/')
  const refuse = page.getByRole('button', { name: '不同意' })
  await refuse.waitFor()
  await page.keyboard.press('Escape')
  await refuse.click()
  await page.waitForFunction(() => JSON.parse(localStorage.api_url).checkProtocol === 0)
})

test("the skip button stays clear of the launch advert's headline", async () => {
  const page = await app.open({ ...DESK, countdown: true })
  await page.waitForFunction(() => localStorage.ADVERT_DATA_LIST_KEY?.includes('poster'))
  // After the reload no interval fires, so a countdown driven by one can't remove the advert while
  // it is measured.
  await page.addInitScript(() => Object.assign(window, { setInterval: () => 0 }))
  await page.reload()
  const poster = page.locator('img[src*=poster]')
  await poster.waitFor()
  await shot(page, 'launch-advert-desk')
  // The same drawing, laid over the picture as `cover` lays it, can be measured.
  const headlineTop = await poster.evaluate(async (image: HTMLImageElement) => {
    const text = await (await fetch(image.src)).text()
    const drawing = new DOMParser().parseFromString(text, 'image/svg+xml').documentElement
    drawing.setAttribute('preserveAspectRatio', 'xMidYMid slice')
    drawing.style.cssText = 'position: absolute; inset: 0; width: 100%; height: 100%'
    image.after(drawing)
    return drawing.querySelector('text')?.getBoundingClientRect().top
  })
  const skip = await page.getByRole('button', { name: '跳过广告' }).boundingBox()
  // Without a box for the button the bound is NaN, and a comparison with NaN fails instead of
  // passing unnoticed.
  expect(headlineTop).toBeGreaterThan(skip ? skip.y + skip.height : Number.NaN)
})
