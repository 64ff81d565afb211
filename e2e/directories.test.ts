/*
 * Walks through the directories of courts, referees and organisations and narrows them by filter,
 * search and tab. The helpers `filter` and `search` work the controls, and `names` reads the
 * headings of the rows, mostly under a poll because the list is loaded again after a change.
 * Filters carry over from one step to the next in the referee test, so the order of its steps
 * matters. The last test changes the cooperation between an association and its clubs.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { button } from './support/finders'
import { look } from './support/look'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()
const rows = (page: Page) => page.getByRole('article')
const names = (page: Page) => rows(page).getByRole('heading', { level: 2 }).allInnerTexts()

/**
 * Opens the drawer, taps the choices, looks up the city if there is one, and waits until the
 * drawer has gone after the confirmation. An empty `choices` changes the city alone.
 */
async function filter(page: Page, choices: string[], city?: string) {
  await button(page, '筛选').tap()
  for (const choice of choices) await button(page, choice).tap()
  if (city) {
    await button(page, '定位').tap()
    await page.getByPlaceholder('城市名/拼音').fill(city)
    await page.getByPlaceholder('城市名/拼音').press('Enter')
    // Matches the start of the name, so 宁波 also finds a button called 宁波市. `last` takes the match
    // that comes latest in the document when there are several.
    await button(page, new RegExp(`^${city}`))
      .last()
      .tap()
  }
  await button(page, '确定').tap()
  await closed(page)
}

async function search(page: Page, text: string) {
  // Pages can lie on top of one another, each with a search box, so the latest one in the document
  // is used.
  const field = page.getByRole('searchbox').last()
  await field.fill(text)
  await field.press('Enter')
}

test('courts are filtered by size, service and city, and found by name', async () => {
  const page = await app.open()
  await page.getByRole('region', { name: '快捷入口' }).getByText('场馆').tap()
  await rows(page).first().waitFor()
  await filter(page, ['5人场', '淋浴'])
  await expect.poll(() => names(page)).toEqual(['运河体育公园'])
  await shot(page, 'courts')
  await filter(page, ['5人场', '淋浴'], '宁波')
  await expect.poll(() => names(page)).toEqual(['青训基地'])
  await button(page, '筛选').tap()
  await button(page, '7人场').tap()
  const { x, width, centre } = await restingBox(page.getByRole('complementary', { name: '筛选' }))
  // Drags from 20 pixels inside the drawer's left edge to 5 before its right edge. That closes it
  // without confirming, so the tapped 7人场 must not take effect and the list stays as it was.
  await drag(page, [x + 20, centre[1]], [x + width - 5, centre[1]])
  await closed(page)
  expect(await names(page)).toEqual(['青训基地'])
  // Two spaces count as empty: the search is turned down with a toast.
  await search(page, '  ')
  await toast(page, '搜索内容不能为空')
  await search(page, '没有这个球场')
  await page.getByText('暂无数据').waitFor()
  await page.getByRole('searchbox').fill('')
  await button(page, '清空').tap()
  await button(page, '青训基地').tap()
  await page.locator('[data-route="/courtDetail"]').waitFor()
})

test('referees are filtered by sport and level; the filter survives until it is reset', async () => {
  const page = await app.open()
  const menu = page.getByRole('region', { name: '快捷入口' })
  const { centre, width } = await restingBox(menu)
  // Swipes the strip of shortcuts to the left first, to bring 裁判 into reach.
  await drag(page, [width - 20, centre[1]], [20, centre[1]])
  await menu.getByText('裁判', { exact: true }).tap()
  await page.getByText('注册足协').first().waitFor()
  const football = await names(page)
  await filter(page, ['篮球'])
  await page.getByText('注册篮协').first().waitFor()
  // Names the city alone; the sport chosen before has to stay in force, which the pressed state of
  // 篮球 confirms below.
  await filter(page, [], '宁波')
  await expect.poll(() => rows(page).count()).toBe(1)
  await button(page, '筛选').tap()
  expect(await button(page, '篮球').getAttribute('aria-pressed')).toBe('true')
  await button(page, '杭州市').tap()
  // One city at a time: choosing 宁波 must release 杭州市.
  await button(page, '宁波').tap()
  expect(await button(page, '杭州市').getAttribute('aria-pressed')).toBe('false')
  await shot(page, 'referee-filter')
  await button(page, '重置').tap()
  await button(page, '国家级裁判员').tap()
  await button(page, '确定').tap()
  await closed(page)
  // Football referees are back although just the level was picked after the reset, so the reset
  // has dropped basketball as well.
  await page.getByText('注册足协').first().waitFor()
  const best = await names(page)
  expect(best.length).toBeLessThan(football.length)
  await search(page, best[0])
  await expect.poll(() => names(page)).toEqual([best[0]])
  await button(page, best[0]).tap()
  await page.locator('[data-route="/CoachJudgeDetails"]').waitFor()
})

test('organisations by kind, name and city; a tab that was built before follows the search', async () => {
  const page = await app.screen('cooperationAgencyController')
  await button(page, '钱塘赛事运营中心').waitFor()
  await page.getByRole('tab', { name: '官方协会' }).tap()
  await button(page, '宁波市足球协会').waitFor()
  await search(page, '杭州')
  // Panels of other tabs can stay in the document while hidden, so the check is limited to the
  // visible one.
  const shown = page.getByRole('tabpanel').filter({ visible: true })
  await expect.poll(() => shown.getByRole('heading').allInnerTexts()).toContain('杭州市业余体育联合会')
  await button(page, '宁波市足球协会').waitFor({ state: 'detached' })
  await page.getByRole('tab', { name: '合作机构' }).tap()
  // This panel was filled before the search. Its old entry doesn't contain 杭州 and has to disappear
  // once the tab is shown again.
  await button(page, '钱塘赛事运营中心').waitFor({ state: 'detached' })
})

test('the hot organisations of 同城 open, and so do their competitions', async () => {
  const page = await app.open()
  await page.getByRole('tab', { name: '同城' }).tap()
  const heading = page.getByRole('heading', { name: '热门机构' })
  await button(page.locator('header').filter({ has: heading }), '更多').tap()
  // Its middle is the strip of competitions.
  await button(page, '钱塘赛事运营中心').tap({ position: { x: 150, y: 30 } })
  await page.locator('[data-route="/organizationDetails"]').waitFor()
  await page.goBack()
  await button(page, '钱塘业余篮球联赛').tap()
  await page.locator('[data-route="/competitionDetails"]').waitFor()
})

test('an association confirms one club, and ends and starts its cooperation with another', async () => {
  const page = await app.screen('manageOrganizationHomepage', { user: true })
  await button(page, '青训俱乐部').tap()
  await button(page, '添加').tap()
  // Asks for 粉丝 as well as the name, which tells a club's row from other articles that mention the
  // same club.
  const club = (name: string) => rows(page).filter({ hasText: name, has: page.getByText('粉丝') })
  const confirm = button(club('新芽青训俱乐部'), '确认合作')
  // A second tap that comes just as the button has changed under the finger.
  await confirm.evaluate((element: HTMLElement) => {
    // The observer runs as soon as the script that rewrote the label has finished, so the extra
    // click meets the new label, before a person could have read it.
    const taps = new MutationObserver(() => element.click())
    taps.observe(element, { characterData: true, subtree: true })
  })
  await confirm.tap()
  await toast(page, '确认合作成功')
  const other = club('运河夜跑与夜球俱乐部')
  await button(other, '取消合作').tap()
  await toast(page, '取消合作成功')
  await look(page)
  await button(other, '发起合作').tap()
  await toast(page, '发起合作成功')
  await button(other, '审核中').waitFor()
  // The label now offers to cancel, and the extra click must not have done so.
  await button(club('新芽青训俱乐部'), '取消合作').waitFor()
  await shot(page, 'partners')
})
