/*
 * Opens the pages of players, coaches and referees and checks following, the figures with their
 * filters, and the ways onward to matches, teams and competitions. Replies of the backend are
 * held, failed or rewritten to bring about moments that would otherwise depend on timing, such as
 * a second tap during a request or an answer that comes too late. Numbers are compared with what
 * the page showed earlier, so the tests need few fixed figures.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail, hold, rewrite } from './support/endpoints'
import { back, button, tab } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()
const header = (page: Page) => page.locator('[data-collapsing]').last()

test('a player is followed once, counts the fan, and leads to matches, competitions and teams', async () => {
  const page = await app.screen('playerDetails', { user: '1002' })
  const fans = page.getByRole('button', { name: /^粉丝：/ })
  // Drops the three characters of the label, so "粉丝：12" becomes 12.
  const before = Number((await fans.innerText()).slice(3))
  // Holding the reply lets the second click of the double click land while the first request is
  // still open. The fans must then grow by exactly one.
  const release = await hold(page, 'UserFavoriteCreate')
  await button(page, '+关注').dblclick()
  release()
  await toast(page, '关注成功')
  await button(page, '已关注').waitFor()
  expect(await fans.innerText()).toBe(`粉丝：${before + 1}`)
  await fans.tap()
  await page.getByRole('dialog').getByText('小鹿看球').waitFor()
  await button(page, '关闭').tap()

  await tab(page, '动态').tap()
  const refresh = page.getByRole('button', { name: '刷新', exact: true })
  // The button counts as reached once its lower edge lies within the window, which needs a poll as
  // the page may still be moving.
  await expect
    .poll(() => refresh.evaluate((it) => it.getBoundingClientRect().bottom < innerHeight))
    .toBe(true)
  await page
    .getByText(/雨后的球场/)
    .first()
    .waitFor()
  await shot(page, 'profile-posts')
  await tab(page, '主页').tap()
  await page.getByText('更多球队').scrollIntoViewIfNeeded()
  // The page's own box must have scrolled, not just a list inside it.
  await expect.poll(() => header(page).evaluate((box) => box.scrollTop)).toBeGreaterThan(100)
  await page.getByText('更多球队').tap()
  await page.getByText('球队名称：钱塘潮').waitFor()
  await back(page)
  await page.getByText('更多赛事').tap()
  await page.getByRole('article').filter({ hasText: '第9届五人制周末杯' }).tap()
  await tab(page, '榜单').waitFor()
  await shot(page, 'profile-old-cup')
  await back(page)
  await back(page)

  await page.getByText('更多比赛').tap()
  await page.getByRole('heading', { name: '比赛', exact: true }).last().waitFor()
  const rows = page.locator('[data-match-row]')
  await rows.first().waitFor()
  await rows.first().tap()
  await tab(page, '聊天').waitFor()
  await back(page)
  await back(page)
  await tab(page, '档案').tap()
  await page.getByText('惯用脚：').waitFor()
})

test('a footballer’s figures follow the filter, and a late reply to an earlier choice is dropped', async () => {
  const page = await app.screen('playerStatView')
  const total = page.getByText(/^全部比赛\d+场$/)
  const all = await total.innerText()
  // Returns once the chip bears the new name, which says nothing about the figures: callers wait
  // for those themselves.
  const choose = async (chip: string, option: string) => {
    await button(page, chip).tap()
    await page.getByRole('dialog').getByText(option, { exact: true }).tap()
    await button(page, '确定').tap()
    await button(page, option).waitFor()
  }
  await choose('全部类型', '友谊赛')
  // The friendlies must give another total than all matches, or the check for the late reply could
  // not tell the two apart.
  await expect.poll(() => total.innerText()).not.toBe(all)
  const friendly = await total.innerText()

  let answered = 0
  let release = () => {}
  const held = new Promise<void>((resolve) => {
    release = resolve
  })
  await page.route(/FbPlayerStatData$/, async (route) => {
    // Counting starts after the first choice, so the league request is number 0 and waits, while
    // the one for friendlies passes it.
    if (answered++ === 0) await held
    await route.fallback()
  })
  await choose('友谊赛', '联赛')
  await choose('联赛', '友谊赛')
  // Listening begins before the release, as the held reply could otherwise arrive unnoticed.
  const late = page.waitForResponse(/FbPlayerStatData$/)
  release()
  await late
  expect(await total.innerText()).toBe(friendly)

  await tab(page, '个人荣誉').tap()
  await page.getByText('冠军').first().waitFor()
})

test('a basketball player’s figures by rule, per game and by competition', async () => {
  const page = await app.screen('playerStatView:basketball')
  await page.getByText(/^荣誉\(\d+\)$/).waitFor()
  await button(page, '全部').tap()
  await page.getByRole('radio', { name: '3v3' }).tap()
  await button(page, '确定').tap()
  await page.getByText('一分命中').waitFor()
  const score = page.locator('dl > div').filter({ hasText: '得分' }).first().locator('dd')
  // Totals are whole numbers; the same field shows one decimal per game, which is how the change
  // of tab is recognised.
  expect(await score.innerText()).not.toContain('.')
  await tab(page, '场均').tap()
  await expect.poll(() => score.innerText()).toMatch(/^\d+\.\d$/)

  await tab(page, '联赛').tap()
  const league = page.getByRole('tabpanel')
  const matches = league.locator('tbody tr')
  // More than ten rows must be there first, so that the two left afterwards are the filter's
  // doing.
  await expect.poll(() => matches.count()).toBeGreaterThan(10)
  await button(league, '全部').tap()
  await page.getByRole('radio', { name: '第12届三对三街球杯' }).tap()
  await button(page, '确定').tap()
  await expect.poll(() => matches.count()).toBe(2)
  await league.getByText('效率').scrollIntoViewIfNeeded()
  await shot(page, 'profile-basketball-table')
})

test('who is both a coach and a referee shows both marks, and can be followed once loaded', async () => {
  const page = await app.phone()
  // Set before the page opens, because its first request is the one that has to fail.
  const mend = await fail(page, 'CoachInfo')
  await page.goto('/gallery.html#tour/CoachJudgeDetails')
  await page.getByText('暂无数据').waitFor()
  // Nothing is made up about somebody unknown.
  expect(await button(page, '+关注').count()).toBe(0)
  expect(await page.getByText('粉丝：0').isVisible()).toBe(false)
  await mend()
  await button(page, '点击刷新').tap()
  await page.getByText('执教经历').waitFor()
  await page.getByText('裁判', { exact: true }).waitFor()
  await button(page, '+关注').tap()
  await toast(page, '关注成功')
  await page.getByRole('button', { name: /执教场次/ }).tap()
  await page.getByRole('heading', { name: '比赛列表' }).waitFor()
  await page.locator('[data-match-row]').first().waitFor()
})

test('a guest who signs in from the follow button sees whom they follow already', async () => {
  const page = await app.screen('CoachJudgeDetails:basketball')
  // An enabled button shows that the guest's own data has arrived. The replies are rewritten after
  // that, so the followed state can only come from what is loaded later, on signing in.
  await button(page, '+关注').and(page.locator(':enabled')).waitFor()
  await rewrite<{ isFlow: boolean }>(page, 'CoachInfo', ({ data }) => {
    data.isFlow = true
  })
  await rewrite<{ isFavorite: boolean }[]>(page, 'MyIsFavorite', ({ data }) => {
    for (const one of data) one.isFavorite = true
  })
  await button(page, '+关注').tap()
  await page.getByText('13800000002').tap()
  await button(page, '已关注').waitFor()
})
