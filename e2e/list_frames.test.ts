/*
 * Tries list layouts in the gallery with real drags: in a sheet, and in tabs under a header that
 * collapses. The first test swipes until the end of the content lies within the screen, once for
 * each kind of list. The second pulls a list down to refresh it while the touched row is swapped
 * for a copy.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { drag, restingBox } from './support/touch'

const app = useApp()

/**
 * Maps a gallery entry to the text that marks its end. For `empty` and `failed` that is the
 * message shown in place of rows.
 */
const ENDS = {
  list: '第 40 行',
  grid: '第 40 行',
  record: '第 40 行',
  empty: '暂无数据',
  failed: '页面加载错误',
}

async function swipeTo(page: Page, target: Locator) {
  const height = page.viewportSize()?.height ?? 0
  // Each poll drags up by 300 pixels and then measures: on a screen 800 high, from 770 to 470. The
  // count comes first because `boundingBox` would wait for a row that is not there yet. One pixel
  // is allowed for rounding.
  const isReached = async () => {
    await drag(page, [60, height - 30], [60, height - 330])
    const box = (await target.count()) > 0 ? await target.boundingBox() : null
    return box !== null && box.y > 0 && box.y + box.height <= height + 1
  }
  await expect.poll(isReached).toBe(true)
}

test.each(Object.entries(ENDS))('%s can be read to its end, in a tab and in a sheet', async (name, end) => {
  const page = await app.gallery('list_frames')
  await page.getByRole('button', { name: `${name} sheet` }).tap()
  await restingBox(page.getByRole('heading', { name, exact: true }))
  await shot(page, `${name}-sheet`)
  await swipeTo(page, page.getByText(end))
  await page.keyboard.press('Escape')
  await page.getByText(end).waitFor({ state: 'detached' })

  await page.getByRole('button', { name: 'tabs' }).click()
  await restingBox(page.getByRole('tablist'))
  await page.getByRole('tab', { name }).click()
  // The tabs start below 200 and must end above 100, which shows that reading the list also
  // collapsed the header.
  expect((await restingBox(page.getByRole('tablist'))).y).toBeGreaterThan(200)
  await shot(page, `${name}-tab`)
  await swipeTo(page, page.getByRole('tabpanel').getByText(end))
  await expect.poll(async () => (await page.getByRole('tablist').boundingBox())?.y).toBeLessThan(100)
  await shot(page, `${name}-tab-end`)
})

test('a list under a collapsing header can be pulled down, also while it replaces the row under the finger', async () => {
  const page = await app.gallery('list_frames')
  await page.getByRole('button', { name: 'tabs' }).tap()
  const row = page.getByText('第 1 行')
  const { y } = await restingBox(row)
  // Puts an identical copy in the row's place, so the element that received the touch leaves the
  // document in mid-gesture.
  const replace = () => row.evaluate((old) => old.replaceWith(old.cloneNode(true)))
  // A drag of 100 pixels sideways must not start a refresh, nor may the pointer's later move 200
  // pixels down.
  await drag(page, [60, y + 10], [160, y + 10], undefined, replace)
  // As a tap further down does, too.
  await page.mouse.move(60, y + 210)
  expect(await page.getByText('松手刷新').count()).toBe(0)

  await drag(page, [60, y + 10], [60, y + 210], replace)
  await page.getByText('刷新完成').waitFor({ state: 'attached' })
})
