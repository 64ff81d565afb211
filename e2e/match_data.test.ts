/*
 * Goes through the data and squad tabs of a match, the match calendar and the activities list,
 * each on a page of its own. The finders at the top take the last match in the document, as
 * covered pages and hidden tabs can stay in it. The activities test depends on its order: the
 * reservation is made without permission for notifications, the permission is granted afterwards,
 * and a reload has to bring both the reservation and its reminder.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { toast } from './support/toasts'

const app = useApp()

/**
 * Panels of tabs that are not shown remain in the document with `aria-hidden` true, so they have
 * to be filtered out.
 */
const shownTab = (page: Page) => page.locator('[role=tabpanel][aria-hidden=false]').last()
/**
 * `exact` applies to names given as strings. Playwright ignores it for a regular expression, which
 * brings its own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last()
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()

async function openMatchTab(page: Page, name: string) {
  await page.getByRole('navigation').getByRole('button', { name: '比赛' }).click()
  await tab(page, name).click()
}

test('the data tab has eight cards and switches between six and twelve matches; the squad lists the absent', async () => {
  const page = await app.screen('matchDetails:data')
  // The heading has to match exactly, because "场均数据对比" is also the end of "球员场均数据对比".
  const card = (name: string) =>
    page.locator('section', { has: page.getByRole('heading', { name, exact: true }) }).last()
  const titles = [
    '积分排名',
    '伤停情况',
    '历史交锋',
    '近期战绩',
    '未来三场',
    '球队概况',
    '场均数据对比',
    '球员场均数据对比',
  ]
  await expect.poll(() => shownTab(page).locator('section h2').allInnerTexts()).toEqual(titles)
  for (const reason of ['停赛', '受伤', '生病', '个人原因'])
    await card('伤停情况').getByAltText(reason).waitFor()

  const results = card('近期战绩').locator('tbody tr')
  // Six matches for each of two teams give 12 rows. After the switch there must be more, while the
  // exact number is left open.
  expect(await results.count()).toBe(12)
  await card('近期战绩').getByRole('tab', { name: '近12场' }).click()
  await expect.poll(() => results.count()).toBeGreaterThan(12)
  await card('历史交锋').getByText('最近6场交锋').waitFor()
  await shot(page, 'data-form')

  await tab(page, '阵容').click()
  await card('伤停信息').getByAltText('受伤').waitFor()
  await card('伤停信息').getByText('追加停赛至赛季结束').scrollIntoViewIfNeeded()
  await shot(page, 'data-squad-absences')
})

test('the calendar changes its month by arrow and wheel, lists a day and opens a match', async () => {
  const page = await app.open()
  await openMatchTab(page, '推荐')
  await button(page, '选择日期').click()
  await page.getByRole('heading', { name: '赛程日历' }).waitFor()
  await button(page, '今天').click()
  const month = button(page, /^\d{4} 年 \d+ 月$/)
  const thisMonth = await month.innerText()
  await page.getByRole('button', { pressed: true }).getByText(/\d场/).waitFor()
  await button(page, / VS /).waitFor()
  await shot(page, 'calendar')

  await button(page, '下个月').click()
  await expect.poll(() => month.innerText()).not.toBe(thisMonth)
  await month.click()
  // The first wheel holds the years, so one step down is one year later. The title does not follow
  // until the choice is confirmed, which is why it is still read as the old month two lines below.
  await page.getByRole('listbox').first().press('ArrowDown')
  await shot(page, 'calendar-wheels')
  const nextMonth = await month.innerText()
  await button(page, '确定').click()
  // Only the leading digits are raised: "2030 年 3 月" has to become "2031 年 3 月".
  await expect.poll(() => month.innerText()).toBe(nextMonth.replace(/^\d+/, (year) => `${Number(year) + 1}`))

  const { penalties } = await app.control<{ penalties: Record<string, string> }>('showcase')
  const day = page.locator(`time[datetime="${penalties.date.slice(0, 10)}"]`)
  // The calendar is a year ahead by now, so it returns to the current month before the day is
  // looked for.
  await button(page, '今天').click()
  await expect.poll(() => month.innerText()).toBe(thisMonth)
  // On the first of a month yesterday is on the page before.
  if ((await day.count()) === 0) await button(page, '上个月').click()
  await day.click()
  const match = button(page, `${penalties.homeTeamName} VS ${penalties.awayTeamName}`)
  await match.evaluate((row) => row.scrollIntoView({ block: 'center' }))
  await shot(page, 'calendar-folded')
  await match.click()
  await page.getByRole('region', { name: '比赛', exact: true }).getByText(penalties.homeTeamName).waitFor()
})

test('the activities page on, a reservation outlasts a reload and has its reminder once notifications are allowed, and a card opens its room', async () => {
  const page = await app.open({ user: '1006' })
  await openMatchTab(page, '活动')
  const cards = shownTab(page).locator('article')
  await cards.getByText('直播中').first().waitFor()
  const coming = cards.filter({ hasText: '三分球大赛' })
  // Cards further down are loaded page by page. Each poll that doesn't find the target brings the
  // last card into view, which asks for the next page, and then looks again.
  const scrollTo = (target: typeof cards) =>
    expect
      .poll(async () => {
        const found = await target.count()
        if (!found) await cards.last().evaluate((card) => card.scrollIntoView())
        return found
      })
      .toBeGreaterThan(0)
  await shot(page, 'activities')
  await scrollTo(coming)
  await coming.getByRole('button', { name: '预约', exact: true }).click()
  await toast(page, '预约成功')
  // Permission is still missing at this point. The reminder can't be set, but the reservation has
  // to remain.
  await button(page, '立即开启').click()
  await toast(page, '没有通知权限，开播时无法提醒您')
  await scrollTo(shownTab(page).locator('[data-status=noMore]'))
  await cards.getByText('直播结束').last().waitFor()
  await shot(page, 'activities-end')

  await page.context().grantPermissions(['notifications'])
  await page.reload()
  // Read from local storage after the reload, without another tap on the card: the app has to make
  // up for the missing reminder by itself.
  const reminders = () => page.evaluate(() => localStorage.getItem('standInReminders'))
  await expect.poll(reminders).toContain('三分球大赛')
  await openMatchTab(page, '活动')
  await scrollTo(coming)
  await coming.getByRole('button', { name: '已预约' }).waitFor()
  // Waiting begins before the tap, so a quick answer isn't missed. Its text shows that the room
  // belongs to the tapped card.
  const room = page.waitForResponse(/LiveRoomDetail/)
  await coming.getByRole('button', { name: '三分球大赛' }).click()
  expect(await (await room).text()).toContain('三分球大赛')
})
