/*
 * Checks that actions whose answers never arrive take effect once, are paid once and leave the
 * page in the right state: chat lines, gifts, tickets and orders. `costOf` reads the ticket
 * balance around steps that run while an endpoint's replies are lost, so a repeated payment shows
 * up as a higher cost. The gateway test does the same by hand, because it needs the balance in the
 * middle of its steps. Costs of user 1002 are taken as differences, so the tests can share that
 * account.
 */
import type { Page, Request, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, useApp } from './support/app'
import { hold, loseReplies } from './support/endpoints'
import { button, region, tab } from './support/finders'
import { giveGift } from './support/gifts'
import { look } from './support/look'
import { withoutStreams } from './support/match_page'
import { toast, toasts } from './support/toasts'

const app = useApp()
const USER = '1002'
const tickets = () => app.control<number>('tickets', { id: USER })
const agree = (page: Page) => button(page, '确定').last().tap()

/** What the steps, in which an endpoint's answers are lost, have cost. */
async function costOf(page: Page, endpoint: string, steps: () => Promise<unknown>): Promise<number> {
  // The balance comes from `app.control` and not from the page, so what the page believes has no
  // influence. A balance of 1000 before and 480 after gives a cost of 520.
  const before = await tickets()
  const mend = await loseReplies(page, endpoint)
  await steps()
  await mend()
  return before - (await tickets())
}

test('a line and a gift whose answers are lost are there once, and both inputs are done with them', async () => {
  const page = await app.phone({ user: USER })
  await withoutStreams(page)
  // The chat history is let through at the first socket frame, so the socket is up when the page
  // goes on to join the room. The listener and the wait for the join are set before `openStop`, as
  // both events could otherwise pass unseen.
  const release = await hold(page, 'ChatMsgList')
  page.once('websocket', (socket) => socket.once('framereceived', release))
  const joined = page.waitForResponse(/JoinChatRoom/)
  await Promise.all([joined, openStop(page, 'liveRoomMatchDetailMain')])

  const text = page.getByRole('textbox')
  const line = page.getByRole('log').getByText('只说一次')
  await text.fill('只说一次')
  const say = async () => {
    await text.press('Enter')
    await line.waitFor()
  }
  expect(await costOf(page, 'SendChatMsg', say)).toBe(0)
  // A line that was sent again would give a count of 2, and a send that was taken for failed would
  // leave its text in the field.
  expect([await line.count(), await text.textContent()]).toEqual([1, ''])

  await button(page, '礼物').tap()
  await button(page, /^冠军奖杯/).tap()
  // The wait starts before the gift is given and is awaited afterwards, since the banner may have
  // gone again by the time the steps are done.
  const banner = page.getByRole('list', { name: '礼物横幅' }).getByText('小鹿看球').waitFor()
  const give = async () => {
    await giveGift(page)
    await region(page, '送礼物').waitFor({ state: 'detached' })
  }
  // Paying twice would give 1040.
  expect(await costOf(page, 'GiftGiving', give)).toBe(520)
  await banner
  expect(await toasts(page)).toEqual([])
})

test('a gift that is stored some seconds after a gateway has given it up is paid once', async () => {
  const page = await app.gallery('support', { user: USER })
  const before = await tickets()
  const sent: Request[] = []
  // Answers 504 without passing the request on, so nothing is stored yet. The request is kept to
  // be sent later, and `times: 1` lets the following attempts through.
  const giveUp = (route: Route) => {
    sent.push(route.request())
    return route.fulfill({ status: 504 })
  }
  await page.route(/GiftGiving$/, giveUp, { times: 1 })
  await button(page, 'gift to a streamer').tap()
  await giveGift(page)
  await toast(page, '未能确认是否成功，请先查看我的钱包')
  // After an unclear outcome the second attempt asks first. Cancelling here means that nothing
  // more is sent before the late request below.
  await giveGift(page)
  await page.getByText('上次可能已成功，仍要提交吗？').waitFor()
  await button(page, '取消').tap()
  // Now the request that was given up reaches the server, as if the gateway had been too
  // impatient. The last `giveGift` then has to finish without a second charge.
  await page.request.fetch(sent[0])
  const cost = before - (await tickets())
  await giveGift(page)
  await region(page, '送礼物').waitFor({ state: 'detached' })
  // `cost > 0` shows that the late request was really charged. Without it two unchanged balances
  // would pass as well.
  expect([cost > 0, before - (await tickets())]).toEqual([true, cost])
})

test('a ticket whose answer is lost is found among the orders, and opens what it was for', async () => {
  const page = await app.gallery('replay', { user: USER })
  await button(page, 'Paid replays').tap()
  await button(page, '剪辑').tap()
  const order = async () => {
    await look(page)
    await button(page, '立即购买').tap()
    await page.getByText('将扣除您20球票').waitFor()
    await agree(page)
    // This button belongs to the bought replay, so waiting for it shows that the purchase opened
    // it although its answer was lost.
    await button(page, '截取').waitFor()
  }
  expect(await costOf(page, 'MatchTicketBuy', order)).toBe(20)
})

test('what is done with orders without an answer shows on them', async () => {
  const page = await app.screen('mineOrder', { user: true })
  const orders = page.getByRole('article')
  // The function that restores the replies is not kept, so the answers of both endpoints stay lost
  // until the test ends.
  await loseReplies(page, /StadiumVideoOrderCreate|CancelMatchLiveOrder/)
  await button(orders.first(), '取消订单').tap()
  await agree(page)
  await toast(page, '订单取消成功')
  await orders.first().getByText('交易关闭').waitFor()
  await tab(page, '场馆视频').tap()
  await button(orders.first(), '支付').tap()
  await orders.first().getByText('当前状态：队列中').waitFor()
  // An absolute balance, unlike the differences above. It depends on what user 1001 starts with
  // and on the price of the order, so a change to either changes this number.
  expect(await app.control('tickets', { id: '1001' })).toBe(594)
})
