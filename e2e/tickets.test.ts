import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { endpointOf, loseReplies } from './support/endpoints'
import { back, button, tab } from './support/finders'
import { pushMatch } from './support/match_page'
import { pressControl } from './support/player'
import { toast } from './support/toasts'

const app = useApp()
/** The answers that are lost: to the order, and to the look at what came of it. */
const LOST = /^(MatchTicketBuy|CompetitionTicketPackageBuy|QueryMyMatchOrders)$/
const UNSURE = '未能确认是否成功，请先查看我的钱包'
const tickets = (id: string) => app.control<number>('tickets', { id })
const paywall = (page: Page) => button(page, /张.*观看/)
/** How many videos are running. */
const playing = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((all: HTMLVideoElement[]) => all.filter((one) => !one.paused && one.readyState > 2).length)

/** The orders for tickets that go out. A server may charge for each. */
function ordersOf(page: Page): string[] {
  const orders: string[] = []
  page.on('request', (request) => {
    const name = endpointOf(request.url())
    if (name === 'MatchTicketBuy' || name === 'CompetitionTicketPackageBuy') orders.push(name)
  })
  return orders
}

/** Opens the paid match, also where it is open already, and answers its id. */
async function openMatch(page: Page): Promise<number> {
  const { paid } = await app.control<{ paid: { matchID: number; sportType: number } }>('showcase')
  const pages = page.locator('section[aria-label=比赛]')
  const count = await pages.count()
  await pushMatch(page, paid)
  await expect.poll(() => pages.count()).toBe(count + 1)
  return paid.matchID
}

async function order(page: Page, what?: RegExp): Promise<void> {
  await paywall(page).last().tap()
  if (what) await button(page, what).tap()
  await button(page, '立即购买').tap()
  await button(page, '确定').last().tap()
}

test('a stream that is bought on one page plays on every page that offered it, for one order', async () => {
  const page = await app.screen('match', { user: '1002' })
  const orders = ordersOf(page)
  await tab(page, '活动').tap()
  await button(page, /大师赛：/).tap()
  await paywall(page).waitFor()
  for (const _ of ['below', 'above']) {
    await openMatch(page)
    await paywall(page).waitFor()
  }
  await order(page)
  for (const _ of ['above', 'below']) {
    await expect.poll(() => playing(page)).toBe(1)
    await page.getByText('给你支持的球队点赞吧').waitFor()
    await page.keyboard.press('Escape')
    await closed(page)
    await pressControl(page, '返回')
    await button(page, '视频直播').waitFor()
    await back(page)
  }
  await button(page, '聊一聊').waitFor()
  await expect.poll(() => playing(page)).toBe(1)
  expect(await button(page, /购买/).count()).toBe(0)
  expect(orders).toEqual(['MatchTicketBuy'])
  expect(await tickets('1002')).toBe(19_970)
})

test('a package whose answer is lost opens every match by itself, and none of them sells it again', async () => {
  const page = await app.gallery('replay', { user: '1002' })
  const orders = ordersOf(page)
  const before = await tickets('1002')
  await button(page, 'Of a competition').tap()
  const marks = page.locator('img[alt=付费]')
  await marks.first().waitFor({ state: 'attached' })
  await tab(page, '视频').tap()
  await tab(page, '回放').tap()
  await button(page, /全场回放/)
    .last()
    .tap()
  await loseReplies(page, LOST)
  await order(page, /赛事套票/)
  await toast(page, UNSURE)
  // The app looks by itself once more. What is paid by then opens without a word.
  await page.waitForResponse(/VerifyTheMatchVideoPurchase$/)
  await app.control('chargeTickets')
  await toast(page, '支付成功')
  await expect.poll(() => marks.count()).toBe(0)
  await expect.poll(() => playing(page)).toBe(1)
  await button(page, /全场回放/)
    .last()
    .tap()
  await expect.poll(() => playing(page)).toBe(1)
  expect(orders).toEqual(['CompetitionTicketPackageBuy'])
  expect(await tickets('1002')).toBe(before - 120)
})

test('a replay whose order got no answer is not ordered again unasked, and opens once it is paid', async () => {
  const page = await app.gallery('replay', { user: '1001' })
  const orders = ordersOf(page)
  await button(page, 'Paid replays').tap()
  await page.getByRole('region', { name: '球员集锦' }).getByRole('article').first().tap()
  await loseReplies(page, LOST)
  await order(page)
  await toast(page, UNSURE)
  await button(page, '立即购买').tap()
  await page.getByText('上次可能已成功，仍要提交吗？').waitFor()
  await button(page, '取消').tap()
  await app.control('chargeTickets')
  await expect.poll(() => playing(page)).toBe(1)
  expect(await page.getByRole('img', { name: '付费' }).count()).toBe(0)
  expect([orders, await tickets('1001')]).toEqual([['MatchTicketBuy'], 580])
})

test('what came of an order is learnt after a restart', async () => {
  const page = await app.open({ user: '1001' })
  const orders = ordersOf(page)
  await openMatch(page)
  await loseReplies(page, LOST)
  await order(page)
  await toast(page, UNSURE)
  await page.reload()
  await app.control('chargeTickets')
  await toast(page, '支付成功')
  await openMatch(page)
  await expect.poll(() => playing(page)).toBe(1)
  expect([orders, await tickets('1001')]).toEqual([['MatchTicketBuy'], 550])
})

test('a stream that ends while its sheet is open is not sold, and its paywall goes', async () => {
  const page = await app.open({ user: '1003' })
  await app.control('tickets', { id: '1003', change: 100 })
  const orders = ordersOf(page)
  const matchID = await openMatch(page)
  await paywall(page).tap()
  await button(page, '立即购买').waitFor()
  const cameras = ['a', 'b'].map((letter) => ({ stream: `${matchID}${letter}` }))
  for (const camera of cameras) await app.control('endStream', camera)
  await button(page, '立即购买').tap()
  await toast(page, '直播已结束')
  await paywall(page).waitFor({ state: 'detached' })
  expect([orders, await button(page, '付费观看').count()]).toEqual([[], 0])
  for (const camera of cameras) await app.control('resumeStream', camera)
})

test('an order whose answer is lost is found and opens the stream, and none goes out again', async () => {
  const page = await app.open({ user: '1005' })
  const orders = ordersOf(page)
  const before = await app.control<number>('tickets', { id: '1005', change: 200 })
  await openMatch(page)
  await loseReplies(page, 'CompetitionTicketPackageBuy')
  await order(page, /赛事套票/)
  await expect.poll(() => playing(page)).toBe(1)
  expect([orders, before - (await tickets('1005'))]).toEqual([['CompetitionTicketPackageBuy'], 200])
})

test("a room whose streamer has gone isn't sold while another camera goes on", async () => {
  const page = await app.screen('match', { user: '1004' })
  await app.control('tickets', { id: '1004', change: 100 })
  const orders = ordersOf(page)
  const { paid } = await app.control<{ paid: { matchID: number } }>('showcase')
  await tab(page, '活动').tap()
  await button(page, /大师赛：/).tap()
  await paywall(page).tap()
  await button(page, '立即购买').waitFor()
  await app.control('endStream', { stream: `${paid.matchID}a` })
  await button(page, '立即购买').tap()
  await toast(page, '直播已结束')
  await page.getByText('直播结束').waitFor()
  await shot(page, 'tickets-room-over')
  expect([orders, await button(page, /付费|购买/).count()]).toEqual([[], 0])
  await app.control('resumeStream', { stream: `${paid.matchID}a` })
})

test('a room whose match ends under its paywall says that the stream is over, and sells nothing', async () => {
  const page = await app.screen('match', { user: '1004' })
  await tab(page, '活动').tap()
  await button(page, /大师赛：/).tap()
  await paywall(page).waitFor()
  const { paid } = await app.control<{ paid: object }>('showcase')
  await app.control('advance', { ...paid, seconds: 100_000 })
  await page.getByText('直播结束').waitFor()
  await shot(page, 'tickets-over')
  expect(await button(page, /购买/).count()).toBe(0)
})
