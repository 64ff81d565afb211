/*
 * Plays a release that happens while the app is open: files not yet loaded answer with an error or
 * a wrong page until the app is started again. Each test first loads what it needs, then calls
 * release, then opens something whose code has gone. The tests tell a new start from a retry in
 * the same run by `performance.timeOrigin`, which belongs to one document. The later ones check
 * that unsent text or photos bring up a question before the new start.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, useApp } from './support/app'
import { closed } from './support/dialogs'
import { back, button, field, tab } from './support/finders'
import { withoutStreams } from './support/match_page'
import { pickPhotos } from './support/picker'
import { toast } from './support/toasts'

const app = useApp()

/** What the tab hasn't loaded yet is gone. The next start gets the new release. */
async function release(
  page: Page,
  answer: Parameters<Route['fulfill']>[0] = { status: 404 },
  files = /\/assets\/.*\.(js|css|wasm)/,
) {
  // Only requests made from here on are answered this way, so whatever a test needs from the old
  // release has to be loaded before. Passing undefined for `answer` or `files` selects the
  // default.
  await page.route(files, (route) => route.fulfill(answer))
  await page.route('/', async (route) => {
    // Loading the root page lifts the block before the page itself is delivered, so that its
    // scripts are served normally. Other requests for the root leave the block in place.
    if (route.request().isNavigationRequest()) await page.unroute(files)
    await route.continue()
  })
}

/**
 * Without a status, fulfill answers 200: the request succeeds, but what arrives is HTML in place
 * of a script or style sheet.
 */
const APP_PAGE = { contentType: 'text/html', body: '<!doctype html>' }
const starts = (page: Page) => page.evaluate(() => performance.timeOrigin)

/** Until then the old page is still there. */
async function startAnew(page: Page): Promise<void> {
  // Has to be read before the click, since the value afterwards may already be that of the new
  // document.
  const before = await starts(page)
  await button(page, '刷新').click()
  await page.waitForFunction((start) => performance.timeOrigin !== start, before)
}

// The first two columns only fill in the title. An undefined pattern leaves release at its default
// of scripts, styles and wasm, while the last row takes away the style sheets alone.
test.each([
  ['code', 'nothing', { status: 404 }, undefined],
  ['code', "the app's page", APP_PAGE, undefined],
  ['style sheet', "the app's page", APP_PAGE, /\.css/],
])(
  'a screen whose %s has gone, with %s in its place, is opened by a new start',
  async (_, _place, answer, files) => {
    const page = await app.open({ user: true })
    await page.getByRole('navigation').getByText('我的').click()
    const settings = button(page, '设置')
    await settings.waitFor()
    await release(page, answer, files)
    await settings.click()
    await button(page, '点击刷新').click()
    await button(page, '退出登录').waitFor()
    // The new start must have kept the history, so that Back leads from the settings to the tab
    // they were opened from.
    await page.goBack()
    await settings.waitFor()
  },
)

test('a form that was tapped is opened by a new start, too', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('发现').click()
  const search = button(page, '搜索')
  await search.waitFor()
  await release(page)
  await search.click()
  await button(page, '点击刷新').click()
  await page.getByRole('searchbox').waitFor()
})

// Neither page comes from the app. The login page even answers 200 and has an element with the id
// app, so success of the request alone doesn't mark a release.
test.each([
  ['error', { status: 502, contentType: 'text/html', body: 'Bad Gateway' }],
  ['login', { contentType: 'text/html', body: '<!doctype html><div id="app">请先登录酒店网络</div>' }],
])("a screen that got a proxy's %s page is tried again in the same run", async (_, answer) => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('我的').click()
  const before = await starts(page)
  await page.route('**/*', (route) => route.fulfill(answer))
  await button(page, '设置').click()
  const retry = button(page, '点击刷新')
  // This retry still meets the proxy. The button has to vanish first, which shows that a new
  // attempt has begun.
  await retry.click()
  await retry.waitFor({ state: 'detached' })
  await page.unroute('**/*')
  // The attempt under way may have failed before the route was lifted or succeeded after it, so
  // either button may turn up. If it is the retry, one more click has to do.
  await retry.or(button(page, '退出登录')).waitFor()
  if (await retry.isVisible()) await retry.click()
  await button(page, '退出登录').waitFor()
  expect(await starts(page)).toBe(before)
})

test('a screen that can no longer ask for its data offers the new start', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('我的').click()
  // Only files matching this name are gone, so the rest of the wallet screen can still load.
  await release(page, { status: 404 }, /request_wallet/)
  await page.getByText('钱包', { exact: true }).click()
  await startAnew(page)
  await page.getByText('充值球票').waitFor()
  expect(await page.getByText('加载失败').count()).toBe(0)
})

test("records on the device offer it too when their engine's code has gone", async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('我的').click()
  const history = page.getByText('观看历史').first()
  // An engine that ends before its first answer would pass for one that is still on its way.
  await history.click()
  await page.getByText('暂无数据').waitFor()
  await back(page)
  await release(page, { status: 404 }, /worker/)
  // A worker that is already running would need no file. Ending it forces the next visit to fetch
  // the engine's code, which now answers 404.
  for (const worker of page.workers()) await worker.evaluate('close()')
  await history.click()
  await startAnew(page)
  await page.getByText('暂无数据').waitFor()
})

test('a written post stays until the user agrees to the new start', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('发布').click()
  await button(page, '说说').click()
  const text = field(page, '请输入内容')
  await text.fill('比赛改到周日')
  const before = await starts(page)
  await release(page)
  const question = page.getByRole('dialog').getByText('Korvel已更新')

  await button(page, '添加图片').click()
  await question.waitFor()
  await button(page, '取消').click()
  // Here the way to the question is longer: the screen opens, fails to load and offers 点击刷新.
  // Cancelling leaves that failed screen open, so Back is needed to return to the post.
  await button(page, '选择关联类型').click()
  await button(page, '点击刷新').click()
  await question.waitFor()
  await button(page, '取消').click()
  await page.goBack()
  // The same text and the same time origin together show that the post was never rebuilt by a
  // reload.
  expect([await text.textContent(), await starts(page)]).toEqual(['比赛改到周日', before])

  await button(page, '添加图片').click()
  await question.waitFor()
  // Agreeing while offline must not reload either, as the page couldn't be fetched again and the
  // text would be lost with it.
  await page.context().setOffline(true)
  await button(page, '刷新').click()
  await toast(page, '当前无法连接到网络')
  expect(await text.textContent()).toBe('比赛改到周日')
  await page.context().setOffline(false)
  await button(page, '添加图片').click()
  await startAnew(page)
  await button(page, '说说').waitFor()
})

test('photos without a text count too', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('发布').click()
  await button(page, '说说').click()
  await button(page, '添加图片').click()
  await pickPhotos(page, 2)
  // Comes after the picking, since the picker's code is itself loaded on demand, as the test above
  // relies on.
  await release(page)
  await button(page, '选择关联类型').click()
  await button(page, '点击刷新').click()
  await page.getByText('未提交的内容会丢失').waitFor()
})

test('a comment that was begun counts also when its input is closed', async () => {
  const page = await app.screen('contentDetails', { user: true })
  await button(page, '写评论...').tap()
  const comment = page.getByRole('dialog').getByRole('textbox')
  await comment.pressSequentially('好文章')
  // The first puts away the keyboard.
  await page.goBack()
  await page.goBack()
  await closed(page)
  // Takes away only the files of this one screen, with the default 404, so that the rest of the
  // article page keeps working.
  await release(page, undefined, /my_follow_body/)
  await page.getByRole('article').locator('header button').first().tap()
  await button(page, '点击刷新').tap()
  await page.getByText('未提交的内容会丢失').waitFor()
  await button(page, '取消').tap()
})

test('what was begun in the chat of a match counts when another of its tabs has gone', async () => {
  const page = await app.phone({ user: true })
  await withoutStreams(page)
  await openStop(page, 'liveRoomMatchDetailMain')
  await tab(page, '聊天').tap()
  await page.getByRole('textbox').fill('好球')
  // The chat is open by now and keeps its code; 文字直播 hasn't been visited, so its code is what goes
  // missing.
  await release(page)
  await tab(page, '文字直播').tap()
  await button(page, '点击刷新').tap()
  await page.getByText('未提交的内容会丢失').waitFor()
})
