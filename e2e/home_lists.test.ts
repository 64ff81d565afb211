/*
 * Walks from the tabs of the app into the lists and detail pages behind them and back, checking
 * that a change made in one place shows in the others. `openMore` enters a list from the header of
 * its section and `leave` returns from it; both wait for the title to come or go, so that calls
 * can follow one another in a loop. `scrollTo` underlies them, since a row may not exist before
 * its list has been scrolled. Replies are rewritten where the seeded data lacks the case, such as
 * two rows with one id or a room that has ended.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { rewrite } from './support/endpoints'
import { back } from './support/finders'
import { toast } from './support/toasts'
import { restingBox } from './support/touch'

const app = useApp()
/**
 * `exact` keeps a tab whose name merely contains this one from matching.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).tap()
/**
 * Tabs and screens that are out of sight can stay in the DOM with their articles, hence the filter
 * on visibility.
 */
const card = (page: Page, name: string) =>
  page.getByRole('article').filter({ hasText: name }).filter({ visible: true })

/**
 * Returning before the title is gone would let the next `openMore` or `back` meet the screen that
 * is still closing.
 */
async function leave(page: Page, title: string) {
  await back(page)
  await page.locator('h1', { hasText: title }).waitFor({ state: 'detached' })
}

/** Scrolls the list in view onwards until it shows the target. */
async function scrollTo(page: Page, target: Locator) {
  // One attempt of the poll below: it either finds the target or scrolls 500 pixels and reports
  // failure, so the list moves on every 50 ms until the target shows or the poll times out.
  const isThere = async () => {
    if (await target.first().isVisible()) return true
    // Wheel events go to whatever lies under the pointer, so it is first placed over the list.
    await page.mouse.move(187, 400)
    await page.mouse.wheel(0, 500)
    return false
  }
  await expect.poll(isThere, { interval: 50 }).toBe(true)
  await target.first().scrollIntoViewIfNeeded()
}

const scrollToEnd = (page: Page) => scrollTo(page, page.getByRole('button', { name: '没有更多数据了' }))

/**
 * `section` is the heading on the tab and `title` that of the list it opens. They mostly agree,
 * but 同城主播 leads to 人气主播.
 */
async function openMore(page: Page, section: string, title = section) {
  const header = page.locator('header', { has: page.getByRole('heading', { name: section }) })
  const more = header.getByRole('button').filter({ visible: true })
  await scrollTo(page, more)
  await more.first().tap()
  await restingBox(page.getByRole('heading', { name: title, level: 1 }))
}

test('the lists behind 更多 page to their end', async () => {
  const page = await app.open()
  // Competitions of two sports may have one id.
  await rewrite<object[]>(page, 'CompetitionHotRank', ({ data }) => {
    // A page past the end is empty and has to stay so. There is no first row to copy, and an added
    // one would make the end look like more data.
    if (data.length === 0) return
    // The copy keeps the id of the first row and differs in title and sport. A list that told its
    // rows apart by id alone would lose one of the two.
    data.push({ ...data[0], title: '同号的羽毛球赛', sportType: 7 })
  })
  for (const section of ['赛事热榜', '热门活动', '精选专题', '知识库']) {
    // Listening starts before the list opens. A request without a body gives undefined here, which
    // counts as no match. Awaiting it after the end has been reached proves that the end came from
    // paging and not from a short first page.
    const second = page.waitForRequest((request) => request.postData()?.includes('"page":2') ?? false)
    await openMore(page, section)
    await scrollToEnd(page)
    await second
    if (section === '赛事热榜') await page.getByText('同号的羽毛球赛').last().waitFor()
    await leave(page, section)
  }
})

test("a special's bar turns solid, and it shares itself and deletes an own post", async () => {
  const page = await app.screen('displaySelectSpecialDetailView')
  const title = page.getByRole('heading', { level: 1 })
  await page.getByRole('article').first().waitFor()
  // Computed styles are strings, so the values compared are '0' and '1'.
  const opacity = () => title.evaluate((element) => getComputedStyle(element).opacity)
  expect(await opacity()).toBe('0')

  // The author's name and a 更多 button together pick out a post of the user's own.
  const own = card(page, '追风的阿杰').filter({ has: page.getByRole('button', { name: '更多' }) })
  await scrollTo(page, own)
  // Locators are resolved anew on each use, so after the deletion `own.first()` would be the next
  // post. The time, read beforehand, still names the deleted one.
  const text = await own.first().locator('time').innerText()
  await own.first().getByRole('button', { name: '更多' }).tap()
  await page.getByRole('button', { name: '删除' }).tap()
  await page.getByRole('button', { name: '确定' }).tap()
  await toast(page, '删除成功')
  await own.filter({ hasText: text }).waitFor({ state: 'detached' })

  await scrollToEnd(page)
  // Polled, because the bar may still be changing when the list reaches its end.
  await expect.poll(opacity).toBe('1')
  await page.locator('header', { has: title }).getByRole('button', { name: '更多' }).tap()
  await page.getByRole('button', { name: '朋友圈' }).waitFor()
  expect(await page.getByRole('button', { name: /复制链接|二维码/ }).count()).toBe(0)
  await shot(page, 'special-share')
})

test('an anchor, a team and a player followed in 同城 are followed in their lists and on their pages, and the reverse', async () => {
  const page = await app.open({ user: '1006' })
  await tab(page, '同城')
  // Each entry holds the value of `data-kind`, the heading of the strip and the title of the list
  // behind it.
  const strips = [
    ['anchor', '同城主播', '人气主播'],
    ['team', '热门球队', '热门球队'],
    ['star', '热门球星', '热门球星'],
  ]
  for (const [kind, section, title] of strips) {
    const first = page.locator(`[data-kind=${kind}]`).filter({ visible: true }).first()
    await scrollTo(page, first)
    // The name ties the card in the strip to its row in the list, where the order may differ.
    const name = await first.getByRole('heading').innerText()
    await first.getByRole('button', { name: '+关注' }).tap()
    await first.getByRole('button', { name: '已关注' }).waitFor()
    await shot(page, `strip-${kind}`)
    await openMore(page, section, title)
    // Cards elsewhere can carry the same name; the level 2 heading singles out the row of the
    // list.
    const row = card(page, name).filter({ has: page.getByRole('heading', { level: 2 }) })
    await row.getByRole('button', { name: '已关注' }).waitFor()
    await shot(page, `list-${kind}`)

    await row.getByRole('button').first().tap()
    // Satisfied both when the row is removed and when it merely goes out of sight beneath the page
    // that opens.
    await row.waitFor({ state: 'hidden' })
    await page.getByRole('button', { name: '已关注' }).filter({ visible: true }).first().tap()
    await toast(page, '取消关注成功')
    await back(page)
    // Nothing is reloaded on the way back: the list and then the strip must both have taken over
    // what was done on the detail page.
    await row.getByRole('button', { name: '+关注' }).waitFor()
    await leave(page, title)
    await first.getByRole('button', { name: '+关注' }).waitFor()
  }
})

test('in 直播 a room is shielded and another reported; in 小视频 a video opens', async () => {
  const page = await app.open({ user: true })
  await tab(page, '直播')
  await page.getByRole('img', { name: '第1名' }).filter({ visible: true }).last().waitFor()
  const options = page.getByRole('button', { name: '更多功能' })
  const rooms = page.getByRole('article').filter({ has: options })
  // Remembered so that the poll after shielding can tell that another room has moved into first
  // place.
  const title = await rooms.first().getByRole('heading').innerText()
  await shot(page, 'live')
  await options.first().tap()
  await page.getByRole('button', { name: '屏蔽', exact: true }).tap()
  await toast(page, '直播间屏蔽成功')
  await expect.poll(() => rooms.first().getByRole('heading').innerText()).not.toBe(title)
  // The next tap has to reach the second room and not a dialog that is still closing.
  await closed(page)
  await options.first().tap()
  await page.getByRole('button', { name: /^举报/ }).tap()
  await shot(page, 'live-report')
  await page.getByRole('button', { name: '广告推销' }).tap()
  await toast(page, '举报成功')

  await tab(page, '小视频')
  const videos = card(page, '三脚传递')
  await videos.first().waitFor()
  await shot(page, 'small-videos')
  await scrollToEnd(page)
  await shot(page, 'small-videos-end')
  await videos.last().getByRole('button').tap()
  await page.locator('[data-pages] video').first().waitFor()
})

test.each([
  ['首页', '直播', 'LiveRoomList'],
  ['比赛', '活动', 'LiveProgramList'],
])('what has gone off the air leaves %s › %s when that opens again', async (shell, name, endpoint) => {
  // The two endpoints name the title differently, so both fields are optional and both are
  // compared below.
  type Room = { title?: string; roomName?: string }
  const page = await app.open()
  await page.getByRole('navigation').getByText(shell).tap()
  await tab(page, name)
  const rooms = page.getByRole('article').filter({ has: page.getByRole('button', { name: '更多功能' }) })
  const titles = () => rooms.getByRole('heading').allInnerTexts()
  await rooms.first().waitFor()
  const [first] = await titles()
  // Installed after the first load, so the room is there at first and missing from the next reply.
  // One endpoint may answer with a bare array and the other with an object around `list`.
  await rewrite<Room[] | { list: Room[] }>(page, endpoint, ({ data }) => {
    const list = Array.isArray(data) ? data : data.list
    const at = list.findIndex(({ title, roomName }) => [title, roomName].includes(first))
    // Without the check, an index of -1 would make `splice` remove the last room of a reply that
    // does not hold the one sought.
    if (at >= 0) list.splice(at, 1)
  })
  // Going to another tab and back is what makes the list ask again.
  await tab(page, '推荐')
  await tab(page, name)
  await expect.poll(titles).not.toContain(first)
})
