/*
 * Takes one page per platform through a long session inside a simulated native host: first run,
 * sign-in, a live match, a payment, a video and the loss of a server. `page`, `host` and
 * `firstApiHost` are set once in `beforeAll` and shared by the tests of that platform, which have
 * to run in order. The page reaches the API through a proxy, so that the last test can take that
 * host away while `app.control` still works.
 */
import type { Page } from 'playwright-core'
import { beforeAll, describe, expect, test } from 'vitest'
import { startApiProxy } from './support/api_proxy'
import { useApp } from './support/app'
import { hide } from './support/background'
import { backArrow, button } from './support/finders'
import { addLongVideo, hostAddress } from './support/host_video'
import { type HostPlatform, NativeHost } from './support/native_host'
import { toast } from './support/toasts'

/**
 * The fields that the tests read from the server's account of a match.
 */
interface LiveMatch {
  matchID: number
  homeScoreAll: number
}

const app = useApp([hostAddress])
/** For what encodes a video. */
const SLOW = { timeout: 200_000 }

// Each test goes on where the one before it has stopped.
describe.each<HostPlatform>(['android', 'ios'])('in a host for %s', (platform) => {
  let page: Page
  let host: NativeHost
  let firstApiHost: Awaited<ReturnType<typeof startApiProxy>>

  // The proxy has to run first, because its address goes into the preferences the phone starts
  // with. The host is attached before the first test opens the page, so that it is there when the
  // app loads.
  beforeAll(async () => {
    firstApiHost = await startApiProxy(app.origin())
    const preferences = { apiHost: firstApiHost.address }
    page = await app.phone({ firstRun: true, countdown: false, kept: true, preferences })
    host = await NativeHost.start(page, platform)
  })

  test('the first run', async () => {
    await page.goto('/')
    await page.getByLabel('我已认真阅读各项条款').check()
    await button(page, '同意').click()
    await button(page, '第5页').click()
    await button(page, '开启Korvel之旅>>').click()
    await button(page, '保存').click()
    await page.getByRole('navigation').waitFor()
  })

  test('signing in', async () => {
    await button(page, '我的').click()
    await button(page, /^点击登录/).click()
    await page.getByText('追风的阿杰').waitFor()
  })

  test('a live match whose socket dies unnoticed', async () => {
    const { matchID } = await app.control<LiveMatch>('startMatch', { sportType: 0 })
    const match = await app.control<LiveMatch>('advance', { matchID, seconds: 1 })
    await button(page, '比赛').click()
    const score = page.locator(`article[data-match="${matchID}"] [data-score=home]`).first()
    // Compares the page with the score the server has just returned, so the test does not depend
    // on how many goals the match already has.
    const shows = ({ homeScoreAll }: LiveMatch) =>
      expect.poll(() => score.innerText()).toBe(String(homeScoreAll))
    await shows(match)
    // From here the page gets nothing through the socket, though it is not told of any break. The
    // goal that follows is the one it has to catch up on by itself.
    host.muteSocket()
    const missed = await app.control<LiveMatch>('score', { matchID })
    // Another network.
    await page.context().setOffline(true)
    await page.context().setOffline(false)
    await shows(missed)
    // Catching up once could be the work of a single fetch. Another goal shows that updates are
    // flowing again.
    await shows(await app.control<LiveMatch>('score', { matchID }))
  })

  test.runIf(platform === 'android')('a payment without a callback', async () => {
    const orders: string[] = []
    // Replaces the host's payment method before the purchase starts. It returns no result, so the
    // app cannot learn the outcome from it, and it records an order only if the signed text
    // contains that order's number.
    host.channels['co.korvel/android_method'].pay = ({
      sign,
      orderNo,
    }: Record<'sign' | 'orderNo', string>) => {
      if (sign.includes(orderNo)) orders.push(orderNo)
    }
    await button(page, '我的').click()
    await button(page, '钱包').click()
    await button(page, '+ 充值球票').click()
    await button(page, /^球票 ?300/).click()
    await button(page, '我已同意').click()
    await button(page, '充值').click()
    await button(page, '确认支付').click()
    await button(page, '允许').click()
    await expect.poll(() => orders).toHaveLength(1)
    // Hiding and showing the page imitates the trip to a payment app and back. With no answer from
    // the host, this return is the app's cue to look up the order.
    await hide(page, true)
    await hide(page, false)
    // The server books it some seconds later.
    await host.ask('payOrder', { orderNo: orders[0] })
    await toast(page, '充值成功')
    await expect.poll(() => button(page, /^我的球票/).innerText()).toContain('900')
    // The next test starts from the navigation, which has to be within reach again.
    await backArrow(page).click()
  })

  // Both hosts send and read files alike, and encoding takes its time.
  test.runIf(platform === 'android')('choosing a video of 200 MB', async () => {
    await addLongVideo(host, app.origin())
    await button(page.getByRole('navigation'), '发布').click()
    await button(page, '发视频').click()
    await button(page, '相册').click()
    await button(page, 'match.mp4').click()
    await button(page, '下一步').click()
    // The default time limit would not do: this text appears only after the video has been
    // processed.
    await page.getByText('已选择6秒').waitFor(SLOW)
  })

  // Starts on the screen where the previous test has stopped, so the two have to be run or skipped
  // together.
  test.runIf(platform === 'android')('publishing it', async () => {
    await button(page, '下一步').click()
    await page.getByLabel('描述').fill('整场比赛')
    await button(page, '选择关联').click()
    await button(page, '杭州野球圈').click()
    // The list of circles must have closed before 发布 is pressed on the screen beneath it.
    await page.getByRole('heading', { name: '全部圈子' }).waitFor({ state: 'detached' })
    await button(page, '发布').click()
    await page.getByRole('article').filter({ hasText: '整场比赛' }).waitFor(SLOW)
  })

  test('the loss of the first API host', async () => {
    const { matchID } = await app.control<LiveMatch>('startMatch', { sportType: 0 })
    await app.control('advance', { matchID, seconds: 1 })
    // The host goes before the reload, so the app starts with a preferred address that no longer
    // answers and has to find another.
    firstApiHost.lose()
    await page.reload()
    await button(page, '比赛').click()
    const score = page.locator(`article[data-match="${matchID}"] [data-score=home]`).first()
    await expect.poll(() => score.innerText()).toBe('0')
    // The 0 shows that the match could be fetched by way of the other host; the 1 shows that later
    // changes arrive as well.
    await app.control('score', { matchID })
    await expect.poll(() => score.innerText()).toBe('1')
  })
})
