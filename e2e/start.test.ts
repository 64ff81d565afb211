/*
 * Starts the app under good and bad conditions and checks that it reaches the tab bar, or says
 * what is wrong. Saved data, init scripts and routes are set on a blank phone before the first
 * `goto`, as the app reads them while it loads. The tests that depend on time also steer the
 * page's clock, whose date is separate from the test's own.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { toast } from './support/toasts'
import { restingBox } from './support/touch'

const app = useApp()

test('the first minute: terms, guide, sport preference, launch screen, tabs; the next start skips them', async () => {
  // `countdown` follows `firstRun`, so the launch screen keeps its real seconds here and can be
  // pictured.
  const page = await app.phone({ firstRun: true })
  // Exact, because 同意 is also a part of 不同意.
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await page.goto('/')

  await button('同意').click()
  await toast(page, '请先勾选“我已认真阅读条款”')
  await shot(page, 'start-consent')
  await button('《Korvel隐私条款》').click()
  await page.frameLocator('iframe').getByText('隐私').first().waitFor()
  await shot(page, 'start-privacy')
  await page.goBack()
  await page.getByLabel('我已认真阅读各项条款').check()
  await button('同意').click()

  await shot(page, 'start-guide')
  await button('第5页').click()
  await button('开启Korvel之旅>>').waitFor()
  await shot(page, 'start-guide-end')
  await button('开启Korvel之旅>>').click()
  await page.getByRole('button', { name: /^篮球/ }).click()
  await shot(page, 'start-sport')
  await button('保存').click()
  await page.getByAltText('Korvel').waitFor()
  await shot(page, 'start-launch')
  await page.getByRole('navigation').waitFor()
  await shot(page, 'start-tabs')

  await page.reload()
  await page.getByRole('navigation').waitFor()
  expect(await page.evaluate(() => JSON.parse(localStorage.customerObjJsonKey).sportType)).toBe(1)
})

test('quick taps lead through the guide, also at the place where the terms were accepted', async () => {
  const page = await app.phone({ firstRun: true })
  await page.clock.install()
  await page.goto('/')
  await page.getByLabel('我已认真阅读各项条款').check()
  const { centre } = await restingBox(page.getByRole('button', { name: '同意', exact: true }))
  // From here page time moves just by `runFor`: 450 ms after each tap, however slow the machine
  // is.
  await page.clock.pauseAt(Date.now() + 1000)
  const tapOn = async () => {
    await page.touchscreen.tap(...centre)
    await page.clock.runFor(450)
    return page.getByRole('button', { name: '开启Korvel之旅>>' }).isVisible()
  }
  // Each poll is one more tap on the same spot: the first accepts the terms, later ones lead
  // through the guide. Polling ends once the last button shows, before a tap could press it.
  await expect.poll(tapOn).toBe(true)
})

test('refusing the terms still starts the app, and it takes Back twice to leave it', async () => {
  const page = await app.phone({ preferences: { api_url: '' } })
  // The second Back must come soon after the first. Later, the clock would say 1970 for a moment: time for a dialog.
  await page.clock.setFixedTime(Date.now())
  // Puts a page into the history for the app to go back to.
  await page.goto('/ping')
  await page.goto('/')
  await page.getByRole('button', { name: '不同意' }).click()
  await page.getByRole('navigation').waitFor()
  // A clock that was set back meanwhile doesn't make the next one the second.
  for (const time of [Date.now(), Date.now() - 3_600_000]) {
    await page.clock.setFixedTime(time)
    await page.evaluate(() => history.back())
    await toast(page, '再按一次退出')
  }
  // The clock still stands at the time of the Back before, so 0 ms lie between the two and this
  // one leaves.
  await page.evaluate(() => history.back())
  await page.waitForURL('**/ping')
})

test('saved data that does not parse and a server that answers no JSON still lead to the tabs', async () => {
  // JSON that is cut short, an array and a bare number: the last two do parse, but not to a record
  // with fields.
  const page = await app.phone({ preferences: { user: '{"id":', launch: '[1]', customerObjJsonKey: '7' } })
  // The status is 200, so the trouble shows only when the body is parsed.
  await page.route(/\/(api|stat)\//, (route) => route.fulfill({ body: '<h1>Bad gateway</h1>' }))
  await page.goto('/')
  await page.getByRole('navigation').waitFor()
})

test('with storage refused the app says so and runs', async () => {
  const page = await app.phone()
  await page.addInitScript(() =>
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('denied', 'SecurityError')
      },
    }),
  )
  await page.goto('/')
  await toast(page, '存储空间不足或不可用')
  await page.getByText('服务协议和隐私政策', { exact: true }).waitFor()
})

test.each([
  ['the iOS stand-in', '/?host=ios', ''],
  ['an Android host that never answers', '/', 'android'],
  ['an iOS host that never answers', '/', 'ios'],
])('starts on %s', async (_, url, silentHost) => {
  const page = await app.phone()
  await page.addInitScript((platform) => {
    // This host takes messages and does nothing with them, so a start that waited for a reply
    // without limit would hang.
    if (platform) window.KorvelHost = { describe: () => JSON.stringify({ platform }), postMessage() {} }
  }, silentHost)
  await page.goto(url)
  await page.getByRole('navigation').waitFor()
})

test('a screen whose code does not arrive offers to try again', async () => {
  const page = await app.phone()
  await page.route(/toolbar_body.*\.js/, (route) => route.abort())
  await page.goto('/')
  const retry = page.getByRole('button', { name: '点击刷新' })
  await retry.waitFor()
  // The block has to go before the tap, or the second attempt would be aborted too.
  await page.unrouteAll()
  await retry.click()
  await page.getByRole('navigation').waitFor()
})

test('a start route that cannot be read says so and starts as usual', async () => {
  const page = await app.phone()
  await page.goto('/?route=/detailPlayer?{')
  await toast(page, '无法打开该链接')
  await page.getByRole('navigation').waitFor()
})
