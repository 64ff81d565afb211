/*
 * Tries out single parts of the interface in a gallery: wheels, slider, calendar, banners, lists
 * and tabs, and the update offer in the app itself. Mouse drags go through `dragMouse` and touch
 * drags through `drag`; both start from measured boxes, so an element has to be at rest before it
 * is moved. Where time matters the tests install a clock of their own and push it forward instead
 * of waiting. Results are mostly read from roles and ARIA states.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { button } from './support/finders'
import { look } from './support/look'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()
/**
 * Collects the selected options of all wheels on the page in document order, so linked wheels are
 * compared as one list.
 */
const chosen = (page: Page) => page.getByRole('option', { selected: true }).allTextContents()

/**
 * `share` is the point across the width where the press begins: 0.5 is the middle, 0.05 takes the
 * slider near its left end. The move is split into five steps, so the page sees a drag and not a
 * jump.
 */
async function dragMouse(page: Page, element: Locator, [dx, dy]: number[], share = 0.5) {
  const box = await restingBox(element)
  const [x, y] = [box.x + box.width * share, box.y + box.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + dx, y + dy, { steps: 5 })
  await page.mouse.up()
}

test('wheels turn by mouse, keyboard and tap, and linked ones follow', async () => {
  const page = await app.gallery('pickers', { desk: true })
  await button(page, 'with time').click()
  await dragMouse(page, page.getByRole('listbox').nth(1), [0, -36])
  await expect.poll(() => chosen(page)).toEqual(['2024年', '2月', '29日', '19时', '30分'])
  await shot(page, 'date')
  // The days follow the month: February has 29 in 2024 and 28 in 2023. After the step to March the
  // result is the 31st, so the day must not stay at 28 once the month is longer.
  await page.getByRole('listbox').first().press('ArrowUp')
  await expect.poll(() => chosen(page)).toEqual(['2023年', '2月', '28日', '19时', '30分'])
  await page.getByRole('listbox').nth(1).press('ArrowDown')
  await page.keyboard.press('Enter')
  await page.getByText('2023-03-31 19:30:00').waitFor()

  await button(page, 'city').click()
  await expect.poll(() => chosen(page)).toEqual(['浙江省', '杭州市'])
  await page.getByRole('option', { name: '宁波市' }).click()
  // Changing the province has to replace the city as well: 宁波市 was chosen, but 江苏省 comes with 南京市.
  await page.getByRole('listbox').first().press('ArrowUp')
  await button(page, '确定').click()
  await page.getByText('江苏省 南京市').waitFor()

  await button(page, '数量 1').click()
  await shot(page, 'gifts')
  await page.getByRole('menuitem', { name: '赠送50个' }).click()
  await button(page, '数量 50').waitFor()
})

test('a wheel turns by touch, also with higher rows, and an empty one confirms nothing', async () => {
  const page = await app.gallery('pickers')
  await button(page, 'two lines').click()
  const wheel = await restingBox(page.getByRole('listbox'))
  await drag(page, [wheel.x + 100, wheel.y + 150], [wheel.x + 100, wheel.y + 45])
  await expect.poll(() => chosen(page)).toEqual(['之江理工大学机械工程学院第十二届校友足球邀请赛'])
  await button(page, '确定').click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await button(page, 'field scale').click()
  const { x, y } = await restingBox(page.getByRole('listbox'))
  await drag(page, [x + 100, y + 200], [x + 100, y + 10])
  await expect.poll(() => chosen(page)).toEqual(['11人场'])
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await button(page, 'nothing to pick').click()
  // With no row to choose there is nothing to hand back, so the button has to be disabled.
  expect(await button(page, '确定').isDisabled()).toBe(true)
})

test('the slider verifies at its end, and the countdown ends after 61 seconds', async () => {
  const page = await app.gallery('form_parts', { desk: true })
  await page.clock.install()
  // Stops short of the end, so no countdown may start.
  await dragMouse(page, page.getByRole('slider'), [120, 0], 0.05)
  // Waits until the handle has come to rest, because the next drag grips the slider near its left
  // end again.
  await restingBox(page.getByRole('slider').locator('span'))
  expect(await page.getByRole('timer').count()).toBe(0)
  await dragMouse(page, page.getByRole('slider'), [330, 0], 0.05)
  await page.getByRole('timer').waitFor()
  await shot(page, 'form')
  // Runs the clock on by 61 seconds at once; the button to ask for a code must be back by then.
  await page.clock.fastForward(61_000)
  await button(page, '获取验证码').waitFor()
})

test('a manager cancels, renews and confirms certifications', async () => {
  const page = await app.gallery('cus_player_group_item', { user: true })
  await button(page, '取消认证').click()
  await look(page)
  await button(page, '发起认证').click()
  await toast(page, '添加成功')
  await shot(page, 'players')
  await button(page, '确认认证').click()
  await toast(page, '确认认证成功')
  await expect.poll(() => button(page, '取消认证').count()).toBe(2)
})

test('the calendar collapses to the chosen week', async () => {
  const page = await app.gallery('calendar')
  await button(page, '上个月').click()
  await page.getByText('2024 年 2 月').waitFor()
  await button(page, '14').click()
  await shot(page, 'calendar')
  await page.getByText('第30场').scrollIntoViewIfNeeded()
  const weekday = await restingBox(page.getByText('三', { exact: true }))
  const gap = (await restingBox(button(page, '14'))).y - weekday.y
  // In the full month the 14th of February 2024 stands in the third row. A gap of 25 to 55 pixels
  // below its weekday means that its week is now the first row.
  expect([gap > 25, gap < 55]).toEqual([true, true])
  await shot(page, 'collapsed')
})

test('a dragged banner turns without opening, and a tapped one opens', async () => {
  const page = await app.gallery('banner', { desk: true, width: 430 })
  // The frame is the first div that has the current banner two levels below it, and `next` is the
  // button right after that banner.
  const frame = page.locator('div:has(> div > [aria-current=true])').first()
  const next = frame.locator('[aria-current=true] + button')
  const [shown, hidden] = await Promise.all([restingBox(frame), restingBox(next)])
  // Its width is no whole number of pixels here, yet no line of the next banner shows.
  expect(hidden.x).toBeGreaterThanOrEqual(shown.x + shown.width)
  // Starts at four fifths of the width to leave room for 260 pixels to the left.
  await dragMouse(page, page.locator('[aria-current=true]').first(), [-260, 0], 0.8)
  await page.getByRole('status').getByText('新款球鞋上市').waitFor()
  await shot(page, 'banner')
  // The release of the drag must not count as a click, which would have opened the iframe that the
  // plain click below brings.
  expect(await page.locator('iframe').count()).toBe(0)
  await page.locator('[aria-current=true]').first().click()
  await page.locator('iframe').waitFor()
})

test('banners turn by themselves, but not for who has asked for less motion', async () => {
  const page = await app.gallery('banner')
  await page.locator('[aria-current=true]').first().waitFor()
  await page.clock.install()
  const shown = () => page.locator('[aria-current=true]').first().getAttribute('aria-label')
  const first = await shown()
  // Runs five seconds on the clock and tells whether the first banner has been replaced. Three
  // calls cover 15 seconds without a turn, until the wish for less motion is lifted.
  const turns = async () => {
    await page.clock.runFor(5000)
    return (await shown()) !== first
  }
  for (let wait = 0; wait < 3; wait++) expect(await turns()).toBe(false)
  await page.emulateMedia({ reducedMotion: 'no-preference' })
  // Each poll runs another five seconds, so the turn may come at any of them.
  await expect.poll(turns).toBe(true)
})

test.each(['channel=kvl', 'host=ios'])('a published update is offered with ?%s', async (query) => {
  // Published before the page is opened, so that the update is already there when the app starts.
  await app.control('publishUpdate', { version: '2.4' })
  const page = await app.phone()
  await page.goto(`/?${query}`)
  await page.getByRole('heading', { name: '检测到更新 V2.4' }).waitFor()
  await shot(page, 'update')
  await button(page, '优先体验').click()
  await toast(page, '浏览器中无法安装更新')
})

test('a list row that throws spoils no other', async () => {
  const page = await app.gallery('refresher')
  const list = page.getByRole('region', { name: 'a row that throws' })
  await list.scrollIntoViewIfNeeded()
  await button(list, '内容无法显示，点击重试').click()
  await list.getByText('第 1 行').waitFor()
  await list.getByText('第 3 行').waitFor()
  await shot(page, 'broken-row')
})

test('a fast swipe turns one page, two turn two, and a tap then reaches a far one', async () => {
  const page = await app.gallery('tabs')
  const selected = () => page.getByRole('tab', { selected: true }).first().innerText()
  const pages = page.getByRole('tabpanel').first().locator('..')
  const [x, y] = (await restingBox(pages)).centre
  // The way -1 drags from right to left and leads to the next page, 1 leads back.
  const swipe = (way: 1 | -1) => drag(page, [x - way * 175, y], [x + way * 175, y])
  const rest = () =>
    pages.evaluate((box) => new Promise((resolve) => box.addEventListener('scrollend', resolve)))

  for (const next of ['阵容', '技术统计', '文字直播']) {
    // `rest` is started first, so that it is already listening when the swipe ends; started
    // afterwards it could miss the one `scrollend` and wait for good.
    await Promise.all([rest(), swipe(-1)])
    expect(await selected()).toBe(next)
  }
  // The second swipe comes without waiting for the first to settle, and both must count: from 文字直播
  // over 技术统计 back to 阵容.
  await swipe(1)
  await swipe(1)
  await expect.poll(selected).toBe('阵容')
  await page.getByRole('tab', { name: '积分榜' }).click()
  // The scroll offset divided by the width of one page is the index counted from 0, so 7 is the
  // eighth page. One decimal place allows a deviation below 0.05.
  await expect.poll(() => pages.evaluate((box) => box.scrollLeft / box.clientWidth)).toBeCloseTo(7, 1)
})
