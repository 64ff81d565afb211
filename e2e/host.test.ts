import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'

const app = useApp()

const tap = (page: Page, name: string) => page.getByRole('button', { name }).click()
/**
 * The gallery prints an answer as JSON in an element labelled with the name of its button, so
 * `title` has to match that name exactly.
 */
const answer = async (page: Page, title: string) =>
  JSON.parse(await page.getByLabel(title, { exact: true }).innerText())

test.each(['android', 'ios'])(
  'the stand-in for %s gives a version, a socket and a one-key login',
  async (host) => {
    const page = await app.phone()
    const frames: string[] = []
    page.on('websocket', (socket) =>
      socket.on('framereceived', ({ payload }) => frames.push(String(payload))),
    )
    await page.goto(`/gallery.html?host=${host}#host`)
    await tap(page, 'version')
    expect(await answer(page, 'version')).toMatch(host === 'ios' ? /^V\d/ : /^\d/)
    await expect.poll(() => frames.join()).toContain('RegStatus')

    await tap(page, 'one-key login')
    await shot(page, 'host-one-key')
    await tap(page, '取消')
    expect(await answer(page, 'one-key login')).toMatchObject({ retCode: 3 })
    // The second attempt waits for the first sheet to go, or its tap could land on the old one.
    await page.getByText('本机号码一键登录').waitFor({ state: 'detached' })
    await tap(page, 'one-key login')
    await tap(page, '13800000002')
    // The element still shows the cancelled result with `retCode` 3 until the new one replaces it,
    // so a single read could come too early.
    await expect
      .poll(() => answer(page, 'one-key login'))
      .toMatchObject({ retCode: 0, token: expect.any(String) })
  },
)

test('a payment counts only when the tester confirms it', async () => {
  const page = await app.gallery('host')
  const paid: string[] = []
  page.on('request', (request) => request.url().endsWith('payOrder') && paid.push(request.url()))
  // Cancelling comes first. In the second pass the check for 支付成功 therefore also shows that the
  // cancelled attempt has not gone through late, and the single request counted at the end belongs
  // to the confirmed one.
  for (const choice of ['取消', '确认支付']) {
    await tap(page, 'pay')
    await tap(page, '允许')
    await page.getByText('¥9.90').waitFor()
    await page.getByText('允许').waitFor({ state: 'detached' })
    await shot(page, 'host-pay')
    expect(await page.getByText('支付成功').count()).toBe(0)
    await tap(page, choice)
    await page.getByText('¥9.90').waitFor({ state: 'detached' })
  }
  await page.getByText('支付成功').waitFor()
  expect(paid).toHaveLength(1)
})

test('without Web Share the link is copied', async () => {
  const page = await app.gallery('host')
  // Without this permission the browser would refuse the `readText` call below.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await tap(page, 'share')
  await page.getByText('链接已复制').waitFor()
  await shot(page, 'host-share')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(`Korvel ${app.origin()}`)
})

test('a file written in one tab is there in another', async () => {
  const page = await app.gallery('host')
  await tap(page, 'write a file')
  // Waits until the write has answered, so that the second tab cannot look too early. The tab
  // comes from the same context and so shares its storage.
  await answer(page, 'write a file')
  const other = await page.context().newPage()
  await other.goto(page.url())
  await tap(other, 'cache size')
  expect(await answer(other, 'cache size')).toBe('1.50K')
})

test.each([
  ['android', 'finish'],
  ['ios', 'popVC'],
])('Back closes a screen that the %s host has opened alone, as its arrow does', async (platform, close) => {
  const page = await app.phone()
  // A string and not a function, so that the platform can be written into it. `describe` hands
  // over JSON text, and its initial route makes the login screen the first and only one, with
  // nothing in the app to go back to.
  await page.addInitScript(`window.posted = []
    window.KorvelHost = {
      describe: () => '{"platform":"${platform}","initialRoute":"/login"}',
      postMessage: (text) => posted.push(JSON.parse(text)),
    }`)
  await page.goto('/')
  await page.getByRole('button', { name: '返回' }).waitFor()
  expect(await page.evaluate('posted[0]')).toEqual({ type: 'ready' })
  // Counts the messages that ask the host to close the screen. The system's Back must bring the
  // count to 1 and the arrow on the page to 2, so both take the same way out.
  const closings = () => page.evaluate(`posted.filter(({ method }) => method === '${close}').length`)
  await page.evaluate(`korvelReceive('{"type":"call","channel":"co.korvel/system","method":"back"}')`)
  await expect.poll(closings).toBe(1)
  await tap(page, '返回')
  await expect.poll(closings).toBe(2)
})

test('the status bar takes its icons from the page and the tab on show', async () => {
  const page = await app.phone()
  // New styles go to the front, which makes `styles[0]` the latest. Messages for other methods are
  // ignored.
  await page.addInitScript(`window.styles = []
    const postMessage = (text) => {
      const { method, args } = JSON.parse(text)
      if (method === 'setStatusBarStyle') styles.unshift(args.style)
    }
    window.KorvelHost = { describe: () => '{"platform":"android"}', postMessage }`)
  await page.goto('/')
  await tap(page, '我的')
  await page.getByRole('button', { name: '联系我们' }).scrollIntoViewIfNeeded()
  await expect.poll(() => page.evaluate('styles[0]')).toBe('dark')
  await tap(page, '联系我们')
  await expect.poll(() => page.evaluate('styles[0]')).toBe('light')
  await tap(page, '返回')
  await expect.poll(() => page.evaluate('styles[0]')).toBe('dark')
  // The order matters: the last style before the loop is dark, and the tabs then expect light,
  // dark, light, dark. Since each differs from the one before, a style left over from the previous
  // tab cannot pass.
  for (const [tab, style] of Object.entries({ 比赛: 'light', 我的: 'dark', 首页: 'light', 发布: 'dark' })) {
    await page.getByRole('navigation').getByRole('button', { name: tab }).click()
    await expect.poll(() => page.evaluate('styles[0]'), { message: tab }).toBe(style)
  }
})
