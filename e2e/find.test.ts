/*
 * These tests drive the feed in a real browser page and compare what the screen shows with what
 * reached the server. Most start with openFeed, which returns once a known card is there, and then
 * reach further rows with scrollTo, because the list is virtualised. Refusals and altered replies
 * are put on a page before the step that meets them, and a refusal is lifted by the function it
 * answered. Posts are deleted for good within a test, so the deleting tests take different users
 * or posts.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { refuse, rewrite } from './support/endpoints'
import { typedText } from './support/fields'
import { button, scrollTo } from './support/finders'
import { toast, toasts } from './support/toasts'

const app = useApp()

/**
 * A string name matches as a part of the link's accessible name, so the title is enough even if
 * the card has more text.
 */
const card = (page: Page, title: string) => page.getByRole('link', { name: title })
/**
 * With no report yet this is undefined, and toMatchObject then fails instead of passing on
 * nothing.
 */
const lastReport = async () => (await app.control<object[]>('reports')).at(-1)
/**
 * Virtuoso keeps only the rows near the viewport in the DOM, so a card farther down must be
 * scrolled to before a locator can find it.
 */
const feed = (page: Page) => page.locator('[data-virtuoso-scroller]')

async function openFeed(user: string | true = true) {
  const page = await app.screen('find', { user })
  await card(page, '补时绝杀').waitFor()
  return page
}

test('the tab: a clock-in like, the publish menu, the follows, the pages, and what is left offline', async () => {
  const page = await openFeed()
  await shot(page, 'find')
  const like = page.getByRole('region', { name: '复盘打卡' }).getByRole('button', { name: '点赞' }).first()
  await like.tap()
  await expect.poll(() => like.getAttribute('aria-pressed')).toBe('true')

  await button(page, '今日打卡').tap()
  await page.getByRole('button', { name: /^图集/ }).waitFor()
  await shot(page, 'publish-menu')
  await button(page, '关闭').tap()
  await closed(page)

  // The offset is set before the tab changes and read afterwards, so a list that went back to its
  // top would give 0 instead of 400.
  await feed(page).evaluate((list) => list.scrollTo(0, 400))
  await page.getByRole('tab', { name: '关注' }).tap()
  await page.getByRole('region', { name: '我的关注' }).getByText('老周说球').waitFor()
  await shot(page, 'follows')
  expect(await feed(page).evaluate((list) => list.scrollTop)).toBe(400)
  await page.getByRole('tab', { name: '推荐' }).tap()
  await scrollTo(feed(page), page.getByText('热门直播'))
  await shot(page, 'live-group')
  await scrollTo(feed(page), page.getByText('没有更多数据了'), 5000)

  await page.context().setOffline(true)
  // The refresh must not start while the page still believes it is online, or it would not take
  // the offline path.
  await page.waitForFunction(() => !navigator.onLine)
  await button(page, '刷新').tap()
  await toast(page, '没有网络')
  await card(page, '补时绝杀').waitFor()
  await page.getByRole('region', { name: '热门话题榜' }).getByText('城市联赛').waitFor()
  await shot(page, 'offline')
})

test('an article: its pictures and video, a like, a comment and a report, and its card afterwards', async () => {
  const page = await openFeed()
  const row = await scrollTo(feed(page), card(page, '半程盘点'))
  const title = row.getByText('半程盘点')
  // The colour is read afresh on each call, so the value from before the visit can be compared
  // with the one after it.
  const colour = () => title.evaluate((text) => getComputedStyle(text).color)
  const unread = await colour()
  await title.tap()
  await page.getByText('立即发布第一条评论吧').waitFor()
  await shot(page, 'article')

  await button(page, '查看图片').first().tap()
  await page.getByText(/1\s*\/\s*3/).waitFor()
  await page.goBack()
  await button(page, '播放视频').tap()
  // A video element alone proves little; a current time above 0 shows that one of them really
  // plays.
  await page.waitForFunction(() => [...document.querySelectorAll('video')].some((one) => one.currentTime > 0))
  await page.goBack()

  await page.getByRole('button', { name: /^赞/ }).tap()
  await page.getByRole('button', { name: /^赞/, pressed: true }).waitFor()
  await button(page, '收藏').tap()
  await toast(page, '收藏成功')
  await button(page, '举报').tap()
  await page.getByRole('dialog').getByRole('button').first().tap()
  await toast(page, '举报成功')
  expect(await lastReport()).toMatchObject({ reportType: 2, contentId: '200002' })
  await shot(page, 'article-foot')

  // The first attempt is refused to show that the typed text survives it. The same draft is then
  // sent once the refusal is lifted.
  const allow = await refuse(page, 'ContentComment', '说得太快了', 500)
  await button(page, '写评论...').tap()
  await page.getByRole('textbox').pressSequentially('好文章')
  await button(page, '发布').last().tap()
  await toast(page, '说得太快了')
  expect(await typedText(page.getByRole('textbox'))).toBe('好文章')
  await allow()
  await button(page, '发布').last().tap()
  await closed(page)
  await button(page, '查看评论 1').tap()
  const comment = page.getByRole('region', { name: '最新评论' }).getByText('好文章')
  // Before the comment is rendered its box is null and y undefined, so the poll goes on. A y below
  // 750 means it was scrolled into sight.
  await expect.poll(async () => (await comment.boundingBox())?.y).toBeLessThan(750)
  await shot(page, 'article-comments')

  await button(page, '返回').tap()
  // The test doesn't refresh the feed, so the card has to take over the new count, the last
  // character of its footer, by itself.
  await expect.poll(() => row.locator('footer').textContent()).toMatch(/1$/)
  expect(await colour()).not.toBe(unread)
})

test('a card reports and shields a post; a shielded one stays away', async () => {
  const page = await openFeed()
  await button(card(page, '补时绝杀'), '更多').tap()
  await button(page, '举报').tap()
  // Nothing is chosen yet, so this submit must end in a toast and leave the sheet open for the
  // steps that follow.
  await button(page, '提交').tap()
  await toast(page, '请选择一项举报类型')
  await button(page, '其他原因').tap()
  await page.getByPlaceholder('在此填写举报理由').fill('盗用我的照片')
  // The first tap beside the sheet only puts the keyboard away.
  await page.touchscreen.tap(180, 30)
  await button(page, '提交').tap()
  await closed(page)
  expect(await lastReport()).toMatchObject({ reasonType: 4, reasonCont: '盗用我的照片', contentId: '200001' })

  await button(card(page, '补时绝杀'), '查看图片 6').tap()
  await page.getByText(/6\s*\/\s*9/).waitFor()
  await page.goBack()

  await button(card(page, '补时绝杀'), '屏蔽或举报').tap()
  await page.getByRole('button', { name: /^举报/ }).tap()
  // By this way the choice of a reason sends the report at once, without the submit button used
  // above.
  await button(page, '营销诈骗').tap()
  await closed(page)
  expect(await lastReport()).toMatchObject({ reportType: 2, reasonType: 6, contentId: '200001' })

  await button(card(page, '补时绝杀'), '屏蔽或举报').tap()
  await button(page, '不感兴趣').tap()
  await card(page, '补时绝杀').waitFor({ state: 'detached' })
  await button(page, '刷新').tap()
  // count() doesn't wait, and an empty list would also give 0, so another card has to be there
  // first.
  await card(page, '半程盘点').waitFor()
  expect(await card(page, '补时绝杀').count()).toBe(0)
})

test.each([
  ['its page', '1001', '雨后的球场'],
  ['its card', '1005', '新球拍'],
])('an own post is deleted from %s, but not while the server refuses', async (from, user, title) => {
  const page = await openFeed(user)
  const post = await scrollTo(feed(page), card(page, title))
  // Only the case that starts from the post's page opens it; the other one uses the menu on the
  // card in the feed.
  if (from === 'its page') await post.getByText(title).tap()
  const remove = async () => {
    await button(from === 'its page' ? page.getByRole('banner') : post, '更多').tap()
    await button(page, '删除').tap()
    await button(page, '确定').tap()
    await closed(page)
  }
  const allow = await refuse(page, 'ContentDelete', '审核中，不能删除', 500)
  await remove()
  await toast(page, '审核中，不能删除')
  // The refusal must not be followed by the message of success, which a deletion announced too
  // early would show.
  expect(await toasts(page)).not.toContain('删除成功')
  await allow()
  await remove()
  await toast(page, '删除成功')
  expect(await post.count()).toBe(0)
})

test('a post that its author has deleted meanwhile leaves the feed once it was opened', async () => {
  // Both feeds are loaded before the deletion, so the first user still has a card for a post that
  // no longer exists.
  const [page, author] = [await openFeed('1002'), await openFeed('1003')]
  const find = (on: Page) => scrollTo(feed(on), card(on, '半程盘点'))
  const post = await find(page)
  await (await find(author)).getByText('半程盘点').tap()
  await button(author.getByRole('banner'), '更多').tap()
  await button(author, '删除').tap()
  await button(author, '确定').tap()
  await toast(author, '删除成功')
  await post.getByText('半程盘点').tap()
  await page.getByText('暂无数据').waitFor()
  await page.goBack()
  await post.waitFor({ state: 'detached' })
})

test('a notice follows its competition, and is shared by its words when it has no title', async () => {
  const page = await app.phone({ user: '1006' })
  // Only the detail reply loses its title. The card in the list is still found by its own title
  // below.
  await rewrite<{ headList: object }>(page, 'ContentDetail', ({ data }) =>
    Object.assign(data.headList, { htmlTitle: '' }),
  )
  await openStop(page, 'competitionDetails')
  await page.getByText('公告', { exact: true }).locator('+ button').tap()
  await card(page, '开球时间调整').tap()
  await page.getByText('各参赛队：').waitFor()
  await button(page, '关注').tap()
  await button(page, '已关注').waitFor()
  await shot(page, 'notice')
  // The stubs must be in place before the tap. They keep the shared title where the test can read
  // it, and until share is called the stored value is null.
  await page.evaluate(() => {
    navigator.canShare = () => true
    navigator.share = async (data) => sessionStorage.setItem('shared', data?.title ?? '')
  })
  await button(page, '微信').tap()
  await expect.poll(() => page.evaluate(() => sessionStorage.getItem('shared'))).toBe('各参赛队：')

  await page.goBack()
  // Waiting for the notice to leave keeps the second step back from coming while the first is
  // still under way.
  await page.getByText('各参赛队：').waitFor({ state: 'detached' })
  await page.goBack()
  await page.getByRole('button', { name: '关注赛事', pressed: true }).waitFor()
  await page.getByText('粉丝 : 1').waitFor()
})
