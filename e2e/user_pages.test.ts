/*
 * Follows what a user does on one page into the lists and counts of another: follows,
 * publications, watch history and collected posts. The tests read a list or a count first, act on
 * it or on a page opened from it, and then expect the change without loading the list anew. Some
 * also break the service's calls, to see a failure reported, a retry work or a deletion succeed
 * without a connection.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { EVERY_CALL, fail, refuse } from './support/endpoints'
import { back, button } from './support/finders'
import { withoutStreams } from './support/match_page'
import { toast } from './support/toasts'

const app = useApp()
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
/** The one in view. */
const panel = (page: Page) => page.getByRole('tabpanel')
/**
 * Searches inside the tab panel only, so the counts below are those of the chosen tab. The locator
 * is looked up afresh on each use, and so follows a change of tab.
 */
const articles = (page: Page) => panel(page).getByRole('article')

test("a follow from the fans shows at once in the own homepage's counts and follows", async () => {
  const page = await app.screen('mineFollow:own')
  const header = page.getByRole('banner').filter({ hasText: '签名：' })
  await expect.poll(() => header.innerText()).toMatch(/关注\s+2\s/)
  await tab(page, '关注').tap()
  // Opens this list before the new follow, so that it has to take up a change made after it was
  // loaded.
  await expect.poll(() => articles(page).count()).toBe(2)
  await tab(page, '粉丝').tap()
  const fan = articles(page).filter({ hasText: '+关注' }).first()
  // The name is read before the tap: `fan` is found by its "+关注" label, and would point to another
  // row once that label changes.
  const name = await fan.getByRole('heading').innerText()
  await button(fan, '+关注').tap()
  await toast(page, '关注成功')
  await expect.poll(() => header.innerText()).toMatch(/关注\s+3\s/)
  await tab(page, '关注').tap()
  const followed = articles(page).filter({ hasText: name })
  await button(followed, name).tap()
  // Those of somebody else are as they were loaded.
  const homepages = page.locator('[data-route="/mineFollow"]')
  // Both homepages are in the document under the same route. Index 0 is the user's own, index 1
  // the one opened from the list.
  const others = homepages.nth(1).getByText(/^粉丝\s+\d/)
  const known = await others.innerText()
  await button(page, '已关注').last().tap()
  await toast(page, '取消关注成功')
  expect(await others.innerText()).toBe(known)
  await back(page)
  // The row stays in the list after the unfollowing and offers "+关注" again, while the count in the
  // header falls from 3 back to 2.
  await button(followed, '+关注').waitFor()
  await expect.poll(() => header.innerText()).toMatch(/关注\s+2\s/)
})

test('the lists of followed teams and competitions know what was followed on their pages', async () => {
  const page = await app.screen('mineTeam')
  await tab(page, '我关注的').tap()
  // The list is loaded with its single team before the other one is followed. The 2 at the end
  // therefore shows that the list learned of it.
  await expect.poll(() => articles(page).count()).toBe(1)
  await tab(page, '我加入的').tap()
  await button(page, '钱塘潮').tap()
  await button(page, '+关注').tap()
  await toast(page, '关注成功')
  await back(page)
  await tab(page, '我关注的').tap()
  await expect.poll(() => articles(page).count()).toBe(2)

  const other = await app.screen('mineCompetition')
  await tab(other, '我关注的').tap()
  // Opens the first followed competition. It is the only one, so unfollowing it on its page has to
  // leave the empty text behind.
  await articles(other).getByRole('button').first().tap()
  await button(other, '关注赛事').tap()
  await toast(other, '取消关注成功')
  await back(other)
  await panel(other).getByText('暂无数据').waitFor()
})

test.each([
  ['mineFollow', (page: Page) => fail(page, 'UserPerson')],
  ['mineCompetition', (page: Page) => refuse(page, 'MyCompetition', '服务器忙', 500)],
])('%s offers a retry when it fails to load', async (stop, spoil) => {
  const page = await app.phone({ user: true })
  // The fault is set before the page opens, so that the first load meets it. What `spoil` answers
  // takes it away again, which must happen before the retry is tapped.
  const mend = await spoil(page)
  await page.goto(`/gallery.html#tour/${stop}`)
  await page.getByText('页面加载错误').waitFor()
  await mend()
  await button(page, '点击刷新').tap()
  await articles(page).first().waitFor()
})

test('publications show their review, and a deleted one is gone', async () => {
  const page = await app.screen('minePublish')
  const rows = page.getByRole('link')
  await page.getByRole('img', { name: '审核中' }).waitFor()
  await page.getByRole('img', { name: '未通过' }).waitFor()
  const refused = rows.filter({ has: page.getByRole('img', { name: '未通过' }) })
  // Runs twice on the same row. The second run finds the row only because a failed deletion has
  // left it in place.
  const remove = async () => {
    await button(refused, '更多').tap()
    await button(page, '删除').tap()
    await button(page, '确定').tap()
  }
  const mend = await fail(page, 'ContentDelete')
  await remove()
  await toast(page, '删除发布项出错：网络异常')
  await mend()
  await remove()
  await toast(page, '删除发布项成功')
  await expect.poll(() => refused.count()).toBe(0)
  await shot(page, 'publications')
})

test('the watch history is deleted by choice and as a whole, also without a connection', async () => {
  const page = await app.screen('watchHistory')
  await articles(page).first().waitFor()
  await tab(page, '比赛').tap()
  const matches = panel(page).locator('[data-match]')
  await expect.poll(() => matches.count()).toBe(5)
  // From here on the calls fail, after the five matches have been drawn. What is deleted below
  // can't depend on an answer from the service.
  await fail(page, EVERY_CALL)
  await button(page, '编辑').tap()
  await page.getByRole('checkbox').nth(1).tap()
  await page.getByRole('checkbox').nth(2).tap()
  // The label carries the number of ticked rows, so this button exists only if both ticks were
  // counted. Two of five go, which leaves three.
  await button(page, '删除(2)').tap()
  await button(page, '确定').tap()
  await expect.poll(() => matches.count()).toBe(3)

  await tab(page, '资讯').tap()
  await button(page, '编辑').tap()
  await button(page, '一键清空').tap()
  await button(page, '确定').tap()
  await panel(page).getByText('暂无数据').waitFor()
  // The button is back, so clearing the list has also ended the editing.
  await button(page, '编辑').waitFor()
  await tab(page, '比赛').tap()
  // Clearing one tab must not touch the other: the three matches are still there.
  await expect.poll(() => matches.count()).toBe(3)
  await shot(page, 'history')
})

test('a match that is watched again on another day moves to that day in the history', async () => {
  const page = await app.phone()
  await withoutStreams(page)
  // Sets the page's clock back by 86,400,000 ms, which is one day, before the app starts. The
  // history is then filled as of yesterday, under a single heading.
  await page.clock.install({ time: Date.now() - 86_400_000 })
  await openStop(page, 'watchHistory')
  await tab(page, '比赛').tap()
  const matches = panel(page).locator('[data-match]')
  const shown = () => matches.evaluateAll((all) => all.map((one) => one.getAttribute('data-match')))
  await expect.poll(() => matches.count()).toBe(5)
  const before = await shown()
  const days = panel(page).getByRole('heading')
  expect(await days.count()).toBe(1)

  // Moves the page on to today without a reload, so the next match watched belongs to another day
  // than the five.
  await page.clock.setSystemTime(Date.now())
  await button(matches.last(), / 对 /).tap()
  await tab(page, '聊天').waitFor()
  await back(page)
  // The last of the five comes first and the others keep their order: a, b, c, d, e becomes e, a,
  // b, c, d. The second heading is that of the new day.
  await expect.poll(shown).toEqual([before[4], ...before.slice(0, 4)])
  expect(await days.count()).toBe(2)
})

test('a goal reaches the watch history, though no other list follows the match', async () => {
  type Match = { matchID: number; homeScoreAll: number }
  const { matchID } = (await app.control<{ football: Match }>('showcase')).football
  const page = await app.screen('watchHistory')
  await tab(page, '比赛').tap()
  const score = panel(page).locator(`[data-match="${matchID}"] [data-score=home]`)
  // The score must be on the screen before the goal falls. Otherwise the list could load with the
  // new score, and the test would pass without an update.
  await score.waitFor()
  const { homeScoreAll } = await app.control<Match>('score', { matchID })
  await expect.poll(() => score.textContent()).toBe(String(homeScoreAll))
})

test('what is collected on its page is in its tab, behind the mine page', async () => {
  const page = await app.screen('contentDetails', { user: true })
  // Until the post has come, the only heading is the gallery's.
  const headings = page.getByRole('heading', { level: 1 })
  // Leaves out the gallery's heading, whose text has "tour" in it, and so waits for that of the
  // post.
  const title = await headings.filter({ hasNotText: 'tour' }).last().innerText()
  await page.getByRole('button', { name: '收藏' }).tap()
  await toast(page, '收藏成功')
  await page.goto('/')
  await page.getByRole('navigation').getByText('我的').tap()
  await button(page, '收藏').tap()
  await tab(page, '资讯').tap()
  const collected = articles(page).filter({ hasText: title })
  await collected.waitFor()
  await shot(page, 'collection')
  await collected.tap()
  // The post is open over the collection, so the last button of this name is taken.
  await page.getByRole('button', { name: '收藏' }).last().tap()
  await toast(page, '取消收藏成功')
  await back(page)
  await expect.poll(() => collected.count()).toBe(0)
})
