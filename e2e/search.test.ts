/*
 * Drives the app's search in a browser: rank lists, suggestions and history on the start page, the
 * result tabs with their paging, following a streamer, and replies that come late, fail or are
 * refused. A test asks app for a page, either on a named screen or as a bare phone that is then
 * sent to a stop. Taps are mostly followed by a wait for what they lead to, which both checks the
 * tap and keeps the next step from running too early. Endpoints are held, failed, refused or
 * rewritten by name, before the action that calls them.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { endpointOf, fail, hold, refuse, rewrite } from './support/endpoints'
import { back, button, tab } from './support/finders'
import { toast, toasts } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()

const results = (page: Page) => page.getByRole('tabpanel')
/**
 * Virtuoso numbers the rows it renders, so index 0 is the first of the whole list and can leave
 * the document once the list is scrolled far enough.
 */
const firstRow = (page: Page) => results(page).locator('[data-index="0"]')

/**
 * Returns as soon as Enter is pressed, so callers wait for the results themselves. The late-reply
 * test needs just that to send a second search behind a held one.
 */
async function search(page: Page, text: string) {
  await page.getByRole('searchbox').fill(text)
  await page.keyboard.press('Enter')
}

test('from 发现 through the rank lists and a suggestion to its tab; the history lasts until it is cleared', async () => {
  const page = await app.screen('find')
  await button(page, '搜索').tap()
  for (const name of ['赛事榜', '比赛榜']) {
    await page.getByRole('region', { name, exact: true }).getByRole('button', { name: '完整榜单' }).tap()
    await page.getByRole('heading', { name: `${name}单` }).waitFor()
    await page.locator('[data-item-index]').last().waitFor()
    await shot(page, name)
    await back(page)
    // Back only starts the leaving. The next round taps on the start page, so the rank page has to
    // be gone first.
    await page.getByRole('heading', { name: `${name}单` }).waitFor({ state: 'detached' })
  }

  const field = page.getByRole('searchbox')
  await field.fill('青禾')
  // An input method sends such an Enter to accept its composition. It must not search: the
  // suggestions still have to come, and the history read below has no 青禾.
  await field.dispatchEvent('keydown', { key: 'Enter', isComposing: true })
  const suggestions = page.getByRole('list', { name: '搜索建议' })
  await suggestions.waitFor()
  await shot(page, 'suggestions')
  await suggestions.getByText('青禾联', { exact: true }).tap()
  await page.getByRole('tab', { name: '球队', selected: true }).waitFor()
  await results(page).getByRole('button', { name: '青禾联' }).waitFor()
  const again = page.locator('input[type=search]:focus')
  // The 37 characters and the family of 8 UTF-16 units make 45, and the flag's 4 would make 49.
  // The flag goes as a whole and the family stays whole, so the cut may not split a visible
  // character.
  await again.fill(`${'字'.repeat(37)}👨‍👩‍👧🇨🇳`)
  expect(await again.inputValue()).toBe(`${'字'.repeat(37)}👨‍👩‍👧`)

  // Unloading the app drops what it held in memory, so the history must come back from storage.
  await page.goto('about:blank')
  await openStop(page, 'searchIndex')
  const history = page.getByRole('region', { name: '搜索历史' })
  await page.getByRole('region', { name: '热门榜单' }).waitFor()
  // The empty text is that of a button without visible words. The long text above was filled in
  // but not submitted, so it is absent.
  expect(await history.getByRole('button').allInnerTexts()).toEqual(['', '青禾联'])
  await shot(page, 'start')
  await button(page, '删除搜索历史').tap()
  await button(page, '确定').tap()
  await history.waitFor({ state: 'detached' })
})

test('a competition, a post and a programme among the matches open', async () => {
  const page = await app.screen('search', { user: true })
  const open = async (row: Locator, opened: Locator) => {
    await row.tap()
    await opened.waitFor()
    await page.goBack()
    await opened.waitFor({ state: 'detached' })
  }
  await tab(page, '赛事').tap()
  await open(firstRow(page), button(page, '关注赛事'))
  await tab(page, '资讯').tap()
  await open(firstRow(page), page.getByText('写评论'))
  await tab(page, '比赛').tap()
  await search(page, '前瞻')
  await open(button(page, '周末赛事前瞻'), page.getByText('本场点赞'))
})

test('all seven tabs page', async () => {
  const page = await app.screen('search', { user: true })
  // Matches come by the day.
  const pageSizes = { 比赛: 2, 赛事: 10, 主播: 10, 球队: 10, 球员: 10, 活动: 10, 资讯: 20 }
  for (const [name, size] of Object.entries(pageSizes)) {
    await tab(page, name).tap()
    await firstRow(page).waitFor()
    await shot(page, `results-${name}`)
    // Scrolls to the end at each poll, as loaded rows move the end further down. With a page size
    // of 10 the first page ends at index 9, so index 10 proves a second page. With no row rendered
    // the result is NaN, which fails the comparison and is polled again.
    const lastIndex = () =>
      results(page)
        .locator('[data-virtuoso-scroller]')
        .evaluate((list) => {
          list.scrollTo(0, list.scrollHeight)
          return Number([...list.querySelectorAll<HTMLElement>('[data-index]')].at(-1)?.dataset.index)
        })
    await expect.poll(lastIndex, { message: name }).toBeGreaterThanOrEqual(size)
  }
})

test('a streamer is followed, a late reply is dropped and a failed search can be tried again', async () => {
  const page = await app.screen('search:streamers')
  const streamer = results(page).getByRole('article').filter({ hasText: '北区海风' })
  await button(streamer, '+ 关注').tap()
  await toast(page, '关注成功')
  await button(streamer, '北区海风').tap()
  await tab(page, '聊天室').waitFor()
  await button(page, '已关注').last().tap()
  await toast(page, '取消关注成功')
  await page.goBack()
  // The unfollowing happened in the room, and this row has to take it over.
  await button(streamer, '+ 关注').waitFor()

  await tab(page, '球队').tap()
  // Both searches go out before the release, so the first reply can still arrive after the second
  // text was sent. Only the last text's team may be listed.
  const release = await hold(page, 'SearchTeam')
  await search(page, '滨江')
  await search(page, '钱塘潮')
  release()
  await expect.poll(() => results(page).getByRole('heading').allInnerTexts()).toEqual(['钱塘潮'])

  const mend = await fail(page, 'SearchTeam')
  await search(page, '没有这支球队')
  await results(page).getByText('页面加载错误').waitFor()
  await mend()
  await results(page).getByRole('button', { name: '点击刷新' }).tap()
  await results(page).getByText('暂无搜索结果').waitFor()
  await shot(page, 'no-results')

  await search(page, '球')
  await tab(page, '活动').tap()
  await firstRow(page).waitFor()
  await refuse(page, 'SearchLivePrograms', '人太多了', 500)
  // A pull of 350 pixels downwards at the top of the list reloads it, and the refusal's own
  // message has to reach the user.
  await drag(page, [180, 300], [180, 650])
  await expect.poll(async () => (await toasts(page)).at(-1)).toBe('人太多了')
})

test('a login that + 关注 has opened leaves the streamers as they are, but for the marks of who signs in', async () => {
  const streamer = (page: Page, name: string) => results(page).getByRole('article').filter({ hasText: name })
  const user = await app.screen('search:streamers')
  // This follow is the mark that the second page must show after its login.
  await button(streamer(user, '北区海风'), '+ 关注').tap()
  await toast(user, '关注成功')

  const page = await app.screen('search')
  await tab(page, '主播').tap()
  const follow = button(results(page), '+ 关注').first()
  const login = button(page, /^13800000001/)
  await follow.tap()
  await login.waitFor()
  // Recording starts once the list and the login are there, so a call for the list in here would
  // be a reload.
  const calls: unknown[] = []
  page.on('request', (request) => calls.push(endpointOf(request.url())))
  await page.goBack()
  await login.waitFor({ state: 'detached' })
  await follow.tap()
  await login.tap()
  await button(streamer(page, '北区海风'), '已关注').waitFor()
  expect(calls).not.toContain('MoreLiveAuthorList')
})

test('rank rows without a match, a rank or a numeric id leave the start page whole', async () => {
  const page = await app.phone()
  // One row serves both groups. Its id is not a number, and the tap on it must end in a toast.
  const list = [{ displayDatas: [{ contentId: 'x', title: '无名杯' }] }]
  await rewrite(page, 'SearchIndex', (reply) => {
    reply.data = { groupData: ['matchrank', 'comptionrank'].map((groupKey) => ({ groupKey, list })) }
  })
  await openStop(page, 'searchIndex')
  await button(page, '无名杯').tap()
  await toast(page, '赛事不存在')
})
