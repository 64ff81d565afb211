import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'

const app = useApp()

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()
/** The day that the strip of 足球 calls today, by its place. */
const todayAt = async (page: Page) =>
  (await page.getByRole('tab', { name: /^今天$|星期/ }).allTextContents()).indexOf('今天')

test('whatever names a day names it anew at midnight, and on return to the front', async () => {
  const page = await app.phone()
  await page.clock.install({ time: new Date().setHours(23, 59, 40) })
  await page.goto('/')
  const home = page.getByRole('button', { name: /(昨天|今天|明天) \d\d:\d\d/ })
  await home.filter({ hasText: '明天' }).first().waitFor()
  const tomorrows = await home.filter({ hasText: '明天' }).count()

  await page.getByRole('navigation').getByText('比赛').click()
  await tab(page, '活动').click()
  const draw = page.getByRole('article').filter({ hasText: '抽签仪式' }).getByRole('time')
  expect(await draw.textContent()).toBe('明天 19:00')
  await tab(page, '足球').click()
  expect(await todayAt(page)).toBe(3)
  // Six matches are on at any hour.
  const footer = page.getByText(/^(没有更多数据了|今日精彩赛程已结束)$/)
  await expect.poll(() => footer.allTextContents()).toEqual(['没有更多数据了'])

  const [day] = await Promise.all([
    page.waitForRequest((request) => request.url().endsWith('MatchListByDate')),
    page.clock.runFor(30_000),
  ])
  expect(day.postDataJSON()).toMatchObject({ sportType: 0 })
  await expect.poll(() => todayAt(page)).toBe(4)
  await shot(page, 'after-midnight')
  await tab(page, '活动').click()
  expect(await draw.textContent()).toBe('今天 19:00')
  await page.getByRole('navigation').getByText('首页').click()
  expect(await home.filter({ hasText: '今天' }).count()).toBe(tomorrows)

  // Timers sleep in the background.
  await page.clock.setSystemTime(new Date().setHours(48, 0, 10))
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByRole('navigation').getByText('比赛').click()
  await tab(page, '足球').click()
  await expect.poll(() => todayAt(page)).toBe(5)
})
