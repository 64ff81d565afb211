/*
 * Checks the web pages that the app shows in iframes: titles, sharing, signing in, Back, foreign
 * sites, failed loads and uploads. Most tests open the gallery of links, tap one and then work on
 * both sides, the app's own page and the document inside the frame. Playwright does not look into
 * frames from the page, so which of the two a helper is given decides whose button is pressed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { pickPhotos } from './support/picker'

const app = useApp()

/**
 * Takes a page or a frame, since both offer `getByRole`. Pages stack up, so the last match belongs
 * to the uppermost one, and `exact` keeps a short name from matching a longer label.
 */
const tap = (within: Pick<Page, 'getByRole'>, name: string) =>
  within.getByRole('button', { name, exact: true }).last().click()
/**
 * Finding the frame by its title also checks that the title has been set. The frame is looked up
 * at each use, so the result stays usable after the iframe has been replaced.
 */
const frame = (page: Page, title: string) => page.frameLocator(`iframe[title="${title}"]`)
const gone = (page: Page, title: string) =>
  page.locator(`iframe[title="${title}"]`).waitFor({ state: 'detached' })
const back = (page: Page) => page.evaluate(() => history.back())

test("an advert's page sets the title, is reloaded by the page above it, and shares", async () => {
  const page = await app.gallery('links')
  await tap(page, 'own page')
  await page.getByRole('heading', { name: '办一场好比赛' }).waitFor()
  const advert = frame(page, 'Korvel')
  // A handle stays with this one element, unlike a locator. That is how the test can tell a
  // replaced iframe from the one it saw first.
  const first = await advert.owner().elementHandle()
  await tap(advert, '办赛须知')
  await tap(frame(page, '办赛须知'), '我知道了')
  // Becomes true when the first iframe has left the document, which proves the reload. Waiting for
  // text alone could be satisfied by the old page.
  await page.waitForFunction((element) => !element?.isConnected, first)
  await advert.getByText('更新于').waitFor()
  await shot(page, 'advert')
  await tap(advert, '分享')
  await page.getByText('复制链接').waitFor()
  expect(await page.getByText('二维码').count()).toBe(0)
  await tap(page, '取消')
  await advert.getByRole('link', { name: '申请办赛' }).click()
  await page.getByRole('button', { name: '联系客服' }).waitFor()
  expect(await advert.getByRole('banner').count(), 'a second bar').toBe(0)
})

test('a signed-out user signs in from the VIP page and buys', async () => {
  const page = await app.gallery('links')
  await tap(page, 'VIP page')
  const vip = page.locator('iframe').last().contentFrame()
  await tap(vip, '登录')
  await page.getByText('13800000001').click()
  await tap(vip, '开通SVIP')
  // Asks for at least one character after `token=`, so an empty token does not pass.
  expect(await page.locator('iframe').last().getAttribute('src')).toMatch(/token=\w/)
  await expect.poll(() => page.evaluate(() => JSON.parse(localStorage.user).vipId)).toBe('10001')
  await shot(page, 'vip')
})

test('Back asks about unsaved settings, and saved ones are there next time', async () => {
  const page = await app.gallery('links', { user: true })
  await tap(page, 'bridge test')
  await shot(page, 'bridge')
  await tap(frame(page, '桥接测试'), '主播设置')
  const editor = frame(page, '主播设置')
  await editor.getByRole('textbox').fill('今晚八点开播')
  // This is the app's button, yet the question about unsaved changes appears inside the frame,
  // while 保存 is pressed on the app's page again. The test covers the exchange in both directions.
  await tap(page, '返回')
  await editor.getByText('修改还没有保存').waitFor()
  await shot(page, 'editor')
  await tap(page, '保存')
  await editor.getByText('已保存').waitFor()
  // With the text saved, Back closes the editor without another question.
  await back(page)
  await gone(page, '主播设置')
  await tap(frame(page, '桥接测试'), '主播设置')
  // The editor has been opened anew, so the text comes from what was saved and not from a field
  // that stayed open.
  expect(await editor.getByRole('textbox').inputValue()).toBe('今晚八点开播')
})

test('a foreign site opens in a new tab and gets no token', async () => {
  const page = await app.gallery('links', { user: true })
  await tap(page, 'bridge test')
  for (const [button, title] of [
    ['gotoThrirdPlatform', '运河体育用品'],
    ['linkView 外部网站', 'foreign.localhost'],
  ]) {
    await tap(frame(page, '桥接测试'), button)
    await page.getByRole('heading', { name: title }).waitFor()
    await shot(page, button)
    const link = page.getByRole('link', { name: '在新标签页中打开' })
    // The wait for the new tab starts before the click, because the event could otherwise fire
    // before anybody listens.
    const [tab] = await Promise.all([page.context().waitForEvent('page'), link.click()])
    await tab.getByText('无', { exact: true }).waitFor()
    await tab.close()
    await tap(page, '返回')
    // Both rounds use the same link name, so the first notice has to be gone before the second
    // site is opened.
    await link.waitFor({ state: 'detached' })
  }
})

test('a foreign site that an own page has led to has no bridge and does not swallow Back', async () => {
  const page = await app.gallery('links', { user: true })
  await tap(page, 'bridge test')
  const site = frame(page, '桥接测试')
  // The own page must have loaded before its address is changed from within.
  await site.getByRole('button', { name: 'matchBg' }).waitFor()
  await site.locator('body').evaluate(() => {
    location.href = location.href.replace(/web(\.localhost:\d+).*/, 'foreign$1/site/')
  })
  await page.getByText('外部网页').waitFor()
  await tap(site, '试着关闭 Korvel 的页面')
  // The link can be followed only if the attempt to close the app's page had no effect. It also
  // moves the site on within the frame, and a single Back must still close the whole page.
  await site.getByRole('link').click()
  await site.locator('a[href$="page=3"]').waitFor()
  await back(page)
  await gone(page, '桥接测试')
})

test('an own page that can not be reached says so, and loads again', async () => {
  const page = await app.gallery('links', { user: true })
  await page.route('**/tovaweb/**', (route) => route.abort('connectionrefused'))
  await tap(page, 'bridge test')
  const retry = page.getByRole('button', { name: '点击刷新' }).last()
  await retry.waitFor()
  // `unroute` needs the same pattern as `route`, and has to come before the retry.
  await page.unroute('**/tovaweb/**')
  await retry.click()
  await frame(page, '桥接测试').getByRole('button', { name: 'matchBg' }).waitFor()
})

test('the competition application has both side buttons, and shows the logo that it has had uploaded', async () => {
  const page = await app.gallery('links', { user: true })
  await tap(page, 'competition application')
  await page.getByRole('button', { name: '联系客服' }).waitFor()
  const form = page.locator('iframe').last().contentFrame()
  await tap(form, '上传标志')
  await pickPhotos(page)
  const logo = form.locator('img[src*="/CreateCompetition/"]')
  // The natural width is 0 until the picture has really loaded, so this proves more than an `img`
  // with the right address.
  await expect.poll(() => logo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0)
  await shot(page, 'application')
  await tap(page, '运动保险')
  await expect.poll(() => page.locator('iframe').last().getAttribute('src')).toMatch(/MyInsurance.*token=\w/)
})

test('a shared link works outside the app', async () => {
  const { teamWithFans, highlight } = await app.control<{
    teamWithFans: { teamID: number }
    highlight: { contentId: string }
  }>('showcase')
  const page = await app.phone()
  // Same server and port under another host name, so the page is opened directly, without the app
  // around it.
  const web = app.origin().replace('127.0.0.1', 'web.localhost')
  await page.goto(`${web}/web/tovaweb/#/pagesTeam/TeamDetailPro/index?teamId=${teamWithFans.teamID}`)
  await page.getByText('球队', { exact: true }).waitFor()
  await shot(page, 'landing')
  await page.getByRole('link', { name: '下载 Korvel' }).click()
  await page.getByRole('heading', { name: '下载 Korvel' }).waitFor()
  // The video's link has only its id; the app needs the file.
  await page.goto(`${web}/web/tovaweb/?#/pagesLive/Video/index?contentid=${highlight.contentId}`)
  const open = page.getByRole('link', { name: '在 Korvel 中打开' })
  expect(await open.getAttribute('href')).toMatch(/^kvl:.*&videoUrl=http/)
})

test('the orders are paid, and a bought clip is fetched from them', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('我的').click()
  await tap(page, '订单')
  const orders = page.locator('iframe').contentFrame()
  const unpaid = orders.getByRole('button', { name: /^支付 ¥/ })
  await unpaid.first().waitFor()
  await shot(page, 'orders')
  // Counted before paying, because the number of unpaid orders is not fixed: from 3 it has to fall
  // to 2.
  const count = await unpaid.count()
  await unpaid.first().click()
  await expect.poll(() => unpaid.count()).toBe(count - 1)
  await tap(orders, '下载视频')
  const [allow, done] = [page.getByRole('button', { name: '确定' }), orders.getByText('已下载')]
  // The confirmation may turn up at any moment of the wait below, so a handler presses it when it
  // appears instead of a step at a fixed place.
  await page.addLocatorHandler(allow, () => allow.click())
  await done.waitFor()
  await shot(page, 'orders-downloaded')
})
