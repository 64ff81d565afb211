/*
 * Follows a visitor through competitions: from a match card to a league, through the tabs of a
 * finished cup, and from the list to signing up a player and entering a team. Failing or held
 * endpoints are set up before the step that calls them and released in the middle of the test,
 * which shows how the screens recover. The forms for signing up run in an iframe, and their
 * results are checked on the app's own page behind it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { fail, hold } from './support/endpoints'
import { back, button, heading, scrollTo, tab } from './support/finders'
import { giveGift } from './support/gifts'
import { drag, restingBox } from './support/touch'

const app = useApp()

/**
 * The tap gives the field the focus that insertText needs; the text arrives in one piece, without
 * key events. The search starts with Enter.
 */
async function search(page: Page, hint: string, keyword: string) {
  await page.getByPlaceholder(hint).tap()
  await page.keyboard.insertText(keyword)
  await page.keyboard.press('Enter')
}

test('a league, from a match card: its notices, sponsors and replays; it is followed and shared', async () => {
  // Comes before the screen is opened, so that a match is under way when the cards load.
  await app.control('startMatch', { sportType: 0 })
  const page = await app.screen('match', { user: true })
  await button(page, /^杭州城市足球超级联赛/)
    .first()
    .tap()
  await button(page, '关注赛事').tap()
  await page.getByText('粉丝 : 1').waitFor()

  await page.getByText('公告', { exact: true }).locator('+ button').tap()
  await page.getByText('赛区纪律通报第 20 期').waitFor()
  await back(page)
  await button(page, '龙井山泉').tap()
  await page.getByText('十个赛季').waitFor()
  await back(page)
  await button(page, '运河体育用品').tap()
  await page.getByRole('link', { name: '在新标签页中打开' }).waitFor()
  await back(page)

  await heading(page, '比赛回放').locator('+ button').tap()
  // The button beside the heading must lead to the tab with 回放 already selected, not merely to the
  // tabs.
  await page.getByRole('tab', { name: '回放', selected: true }).waitFor()
  await shot(page, 'competition-collapsed')
  await button(page, '分享赛事').tap()
  await button(page, '复制链接').waitFor()

  // A second screen, opened after the follow, has to list the league too, so the follow can't just
  // live in the first page's state.
  const mine = await app.screen('mineCompetition')
  await tab(mine, '我关注的').tap()
  await mine.getByRole('tabpanel').getByRole('heading', { name: '杭州城市足球超级联赛' }).waitFor()
})

test('a finished cup loads at the second try: placings, facts, charter, posts and teams', async () => {
  const page = await app.phone()
  // Both endpoints fail from the first request on. They are mended one at a time: the details
  // right away, the stages not before 赛程 has been opened, so each screen needs its own 点击刷新.
  const mend = await fail(page, 'CompetitionDetail')
  const mendStages = await fail(page, 'CompPeriodList')
  await openStop(page, 'competitionDetails:banner')
  await page.getByText('页面加载错误').waitFor()
  await shot(page, 'competition-failed')
  await mend()
  await button(page, '点击刷新').tap()
  await page.getByText('冠军').waitFor()

  // Waiting starts before the pull, or a quick answer could be missed. The drag uses fixed
  // coordinates, so the tab has to be at rest first.
  const reloaded = page.waitForResponse(/CompetitionCityList/)
  await restingBox(tab(page, '主页'))
  await drag(page, [180, 330], [180, 630])
  await reloaded

  await tab(page, '赛程').tap()
  await mendStages()
  await button(page, '点击刷新').tap()
  await tab(page, '决赛').waitFor()

  await tab(page, '榜单').tap()
  // The tabs have moved to the top of the screen, above 60 pixels, which means that the header has
  // collapsed.
  await expect.poll(async () => (await tab(page, '榜单').boundingBox())?.y).toBeLessThan(60)
  await shot(page, 'competition-ranking')
  await tab(page, '资料').tap()
  await page.getByText('官方饮用水').waitFor()
  await tab(page, '简介').tap()
  await heading(page, '竞赛办法').waitFor()
  await tab(page, '动态').tap()
  await page.getByText('明年湖边再见').waitFor()
  await shot(page, 'competition-posts')
  await tab(page, '球队').tap()
  await search(page, '搜索球队...', '钱塘')
  await expect
    .poll(() => page.getByRole('tabpanel').getByRole('heading', { level: 3 }).allInnerTexts())
    .toEqual(['钱塘潮'])
})

test("a gift raises a player's count, and the contributors are a tap away", async () => {
  const page = await app.screen('competitionDetails:popularity')
  const podium = page.getByRole('region', { name: '球员支持榜' })
  const like = podium.getByRole('button', { name: /点赞/ }).first()
  await like.waitFor()
  // The whole text of the podium is compared, so the test depends neither on the count nor on how
  // much the gift adds.
  const before = await podium.innerText()
  await like.tap()
  await giveGift(page)
  await expect.poll(() => podium.innerText()).not.toBe(before)
  await button(page, '贡献榜>').tap()
  await page.getByRole('region', { name: '贡献榜' }).getByAltText('第1名').waitFor()
})

test('from the list to an open competition: a team is entered, and a player signs up', async () => {
  const page = await app.screen('competitionMore', { user: true })
  await button(page, '全部').tap()
  // One step down in the list goes from 全部 to 足球, which the button then shows as its label.
  await page.getByRole('listbox').press('ArrowDown')
  await button(page, '确定').tap()
  await button(page, '足球').waitFor()
  await search(page, '搜索热门赛事...', '运河')
  await expect
    .poll(() => page.getByRole('heading', { level: 3 }).allInnerTexts())
    .toEqual(['运河新秀八人制联赛'])
  await button(page, '运河新秀八人制联赛').tap()
  await heading(page, '报名人数要求').waitFor()
  await button(page, '球员报名').tap()
  await page.getByText('已满员').waitFor()

  const web = page.frameLocator('iframe')
  // Finds a team's card by its heading, both in the list of players' teams and in the list of
  // teams to enter.
  const team = (name: string) => page.getByRole('article').filter({ has: heading(page, name) })
  await team('龙井茶农').getByRole('button', { name: '报名' }).tap()
  await web.getByPlaceholder('球衣号码').fill('99')
  await web.getByRole('button', { name: '提交报名' }).tap()
  await team('龙井茶农').getByText('1人 >').waitFor()

  await button(page, '球队报名').tap()
  await page.getByRole('checkbox', { name: '青禾联' }).check()
  await button(page, '报名参赛').tap()
  // Two players are ticked, and the team's card must then say 2人. No reload is made in between.
  await web.getByRole('checkbox').nth(0).check()
  await web.getByRole('checkbox').nth(1).check()
  await web.getByRole('button', { name: '保存名单' }).tap()
  await team('青禾联').getByText('2人 >').waitFor()
  await page.getByText('参赛球队 : 4').waitFor()
  await button(page, '球队报名').tap()
  await team('青禾联').getByText('已报名').waitFor()
})

test('whoever has reached the end of a list gets its next page, also when a change has it load again', async () => {
  const page = await app.screen('competitionMore', { user: true })
  await page.getByRole('article').first().waitFor()
  // Held before scrolling, so that the next page is still on its way when the visitor leaves for
  // the web form and comes back.
  const answer = await hold(page, 'CompetitionList')
  const list = page.locator('[data-virtuoso-scroller]')
  await scrollTo(list, button(page, '正在加载...'))
  const height = () => list.evaluate(({ scrollHeight }) => scrollHeight)
  const before = await height()
  await button(page, '申请办赛').tap()
  await page.locator('iframe').waitFor()
  await page.goBack()
  await page.locator('iframe').waitFor({ state: 'detached' })
  answer()
  // The list has to grow without further scrolling, since whoever waits at the end makes no new
  // gesture.
  await expect.poll(height).toBeGreaterThan(before)
})

test('a competition behind a password asks for it at every visit', async () => {
  const page = await app.screen('competitionMore')
  const field = page.getByPlaceholder('请输入观看密码')
  await search(page, '搜索热门赛事...', '青训')
  await button(page, '青训内部教学赛').tap()
  await field.fill('1234')
  await button(page, '进入观看').tap()
  await tab(page, '主页').waitFor()
  await back(page)
  // It forgets the password when it goes, which is after it has been hidden.
  await page.locator('[data-route="/competitionDetails"]').waitFor({ state: 'detached' })
  await button(page, '青训内部教学赛').tap()
  await field.waitFor()
  // Giving up closes the page too.
  await back(page)
  await field.waitFor({ state: 'detached' })
  // The tap waits until the field can receive it, so it fails if the competition's page still
  // covers the list.
  await page.getByPlaceholder('搜索热门赛事...').tap()
})
