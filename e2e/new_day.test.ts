/*
 * Checks that relative day names and the list of matches follow the date when midnight passes,
 * both with the app open and on its return from the background. The page starts at 23:50 on a
 * controlled clock, with one match in the home feed dated tomorrow. The test first crosses
 * midnight with running timers, then sets the time to later days without them. The steps build on
 * each other: the list opened on the first day is the one whose distance from today is measured
 * throughout.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { rewrite } from './support/endpoints'

type Feed = { groupData: { groupKey: string; list: { displayDatas: unknown[] }[] }[] }

const app = useApp()

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()
/** How many days before today the open list of 足球 is. */
async function shownDaysBack(page: Page): Promise<number> {
  // The strip is matched by 今天 or a weekday, so its tabs must stay in date order for the
  // subtraction below: with 今天 at index 7 and the selected tab at 6, the result is 1.
  const days = await page.getByRole('tab', { name: /^今天$|星期/ }).all()
  const isShown = await Promise.all(days.map((day) => day.getAttribute('aria-selected')))
  const names = await Promise.all(days.map((day) => day.textContent()))
  return names.indexOf('今天') - isShown.indexOf('true')
}

test('whatever names a day names it anew at midnight, and on return to the front', async () => {
  const page = await app.phone()
  // Its clock runs on: a busy machine has ten minutes.
  await page.clock.install({ time: new Date().setHours(23, 50, 0) })
  // Hour 24 rolls over to tomorrow, and the Swedish locale writes dates as YYYY-MM-DD.
  const date = `${new Date(new Date().setHours(24)).toLocaleDateString('sv')} 10:00:00`
  await rewrite<Feed>(page, 'IndexRecommend', ({ data }) => {
    const strip = data.groupData.find(({ groupKey }) => groupKey === 'hotmatch')?.list[0]
    if (strip) strip.displayDatas = [{ match: { matchID: 1, sportType: 0, status: 0, date } }]
  })
  await page.goto('/')
  await page.getByText('明天 10:00').waitFor()

  await page.getByRole('navigation').getByText('比赛').click()
  await tab(page, '活动').click()
  const draw = page.getByRole('article').filter({ hasText: '抽签仪式' }).getByRole('time')
  expect(await draw.textContent()).toBe('明天 19:00')
  await tab(page, '足球').click()
  expect(await shownDaysBack(page)).toBe(0)

  // 23:50 and eleven minutes make 00:01. The wait for the request starts together with the jump,
  // so the reload at midnight can't slip by.
  const [day] = await Promise.all([
    page.waitForRequest((request) => request.url().endsWith('MatchListByDate')),
    page.clock.fastForward(11 * 60_000),
  ])
  expect(day.postDataJSON()).toMatchObject({ sportType: 0 })
  await expect.poll(() => shownDaysBack(page)).toBe(1)
  await shot(page, 'after-midnight')
  await tab(page, '活动').click()
  expect(await draw.textContent()).toBe('今天 19:00')
  await page.getByRole('navigation').getByText('首页').click()
  await page.getByText('今天 10:00').waitFor()

  // Timers sleep in the background.
  await page.getByRole('navigation').getByText('比赛').click()
  await tab(page, '足球').click()
  // Two days on, the list that was open is kept and is now two days old; nine days on, today's is
  // shown instead.
  for (const [days, daysBack] of [
    [2, 2],
    [9, 0],
  ]) {
    // setSystemTime moves the date without firing timers, so only the return to the front can
    // bring the update. Hours count from the real today: 48 hours and 10 seconds is just after
    // midnight in two days.
    await page.clock.setSystemTime(new Date().setHours(24 * days, 0, 10))
    await hide(page, false)
    await expect.poll(() => shownDaysBack(page)).toBe(daysBack)
  }
})
