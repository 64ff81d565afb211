/*
 * Buys things with tickets and with money while answers get lost, orders go stale or teenager mode
 * is on, and checks that nothing is charged twice or in vain. Each purchase is described once as a
 * `Way`, and the tables of ways feed shared tests that open it, buy, confirm and look for the
 * result. Costs are measured as the difference between two readings of `tickets`. Replies are
 * tampered with before the tap that needs them, and mended before the retry.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { type PhoneOptions, shot, useApp } from './support/app'
import { hide } from './support/background'
import { closed } from './support/dialogs'
import { loseReplies, rewrite } from './support/endpoints'
import { button, tab } from './support/finders'
import { toast, toasts } from './support/toasts'

const app = useApp()
/** Of a football match. */
const CANCELLED = 6
/**
 * Asks the control side for the balance instead of reading it from the page, so a stale screen
 * can't hide a charge.
 */
const tickets = () => app.control<number>('tickets', { id: '1001' })
/**
 * Takes the last match in document order, as a name can occur more than once when a dialog or
 * sheet lies over a page.
 */
const tap = (page: Page, name: string | RegExp) => button(page, name).last().tap()
const cards = (page: Page) => page.getByRole('article')

async function agree(page: Page) {
  await button(page.getByRole('dialog'), '确定').last().tap()
  // Waits until the dialog has closed, so that the next tap doesn't land on it.
  await closed(page)
}

/** Pays in the payment app, which doesn't tell, and comes back from it. */
async function payElsewhere(page: Page) {
  // `fetch` carries the payment to the server and `abort` then withholds the answer: the order is
  // paid, but the page sees a failed request.
  await page.route('**/sandbox/payOrder', async (route) => {
    await route.fetch()
    await route.abort()
  })
  await tap(page, '允许')
  await tap(page, /^确认支付 ?¥/)
  await tap(page, '知道了')
  await hide(page, false)
}

interface Way {
  /**
   * Options given here must reach the page that is opened, since the teenager mode test sets its
   * preference through them.
   */
  open: (options?: PhoneOptions) => Promise<Page>
  /**
   * Stops before anything is confirmed. The teenager mode test calls `buy` alone and expects the
   * refusal at this point, so a tap on a confirmation belongs in `confirm`.
   */
  buy: (page: Page) => Promise<unknown>
  /** What the user is asked then. */
  confirm?: (page: Page) => Promise<unknown>
}

interface TicketWay extends Way {
  /** The answers that are lost: to the purchase, and then to the look at what came of it. */
  lost: [sale: string, look: string]
  told: string
  /** Where the thing shows once it is bought. */
  find: (page: Page) => Promise<Locator>
  price: number
}

const WITH_TICKETS: Record<string, TicketWay> = {
  'a gift': {
    // The spread comes last, so a caller's options win over `user: true`.
    open: async (options) => {
      const page = await app.gallery('support', { user: true, ...options })
      await tap(page, 'gift to a streamer')
      await button(page, /^啤酒/).tap()
      return page
    },
    buy: (page) => tap(page, '赠送'),
    lost: ['GiftGiving', 'MyGivingGiftList'],
    told: '未能确认是否成功，请先查看我的钱包',
    // The gift shows on another screen, so this opens that screen and returns a locator there, not
    // on the page it was given.
    find: async (page) => {
      await closed(page)
      const given = await app.screen('myGiftPage')
      await tab(given, '我送出的').tap()
      return given.getByText('送给老周说球')
    },
    price: 10,
  },
  'a clip at its camera': {
    open: async (options) => {
      const page = await app.screen('courtMonitoringDetail', options)
      await tap(page, '前一天')
      // `at` is 0 for the start and 1 for the end, and picks the listbox at that place in the
      // document.
      for (const [at, bound] of [/^起始时间/, /^结束时间/].entries()) {
        await tap(page, bound)
        await page.getByRole('listbox').nth(at).press('ArrowDown')
        await agree(page)
      }
      // The fee appears once both bounds are set, and its 2 tickets are the `price` below.
      await page.getByText('合成费用：2球票').waitFor()
      return page
    },
    buy: (page) => tap(page, '支付，并下载高清原视频'),
    confirm: agree,
    lost: ['StadiumVideoOrderCreate', 'GetStadiumVideoOrder'],
    told: '未能确认是否成功，请先查看订单',
    find: async (page) => cards(page).filter({ hasText: '01:00:00(1分钟)' }).getByText('支付成功'),
    price: 2,
  },
  'a clip among the orders': {
    open: async (options) => {
      const page = await app.screen('mineOrder', options)
      await tab(page, '场馆视频').tap()
      return page
    },
    buy: (page) => button(page, '支付').first().tap(),
    lost: ['StadiumVideoOrderCreate', 'GetStadiumVideoOrder'],
    told: '未能确认是否成功，请先查看订单',
    find: async (page) => cards(page).first().getByText('支付成功'),
    price: 6,
  },
}

interface MoneyWay extends Way {
  /** Answers with the order to pay. */
  endpoint: string
  /**
   * Call it after the payment, because an implementation may read the balance at that moment.
   */
  find: (page: Page) => Promise<Locator>
  /** In tickets. */
  gain: number
}

const WITH_MONEY: Record<string, MoneyWay> = {
  tickets: {
    open: async (options) => {
      const page = await app.screen('mineWallet', options)
      await tap(page, '+ 充值球票')
      await tap(page, /^球票 ?60 /)
      await tap(page, '我已同意')
      return page
    },
    buy: (page) => tap(page, '充值'),
    confirm: (page) => tap(page, '确认支付'),
    endpoint: 'TicketRecharge',
    // The name is built from the balance on the server: with 160 tickets there it looks for 我的球票
    // followed by 160, and so waits for the page to catch up.
    find: async (page) => button(page, new RegExp(`^我的球票 ?${await tickets()}`)),
    gain: 60,
  },
  "a match's order": {
    open: (options) => app.screen('mineOrder', options),
    buy: (page) => button(page, '支付').first().tap(),
    endpoint: 'MatchLiveOrderPay',
    find: async (page) => cards(page).first().getByText('支付成功'),
    gain: 0,
  },
}

const gateTickets = async (options?: PhoneOptions) => {
  const page = await app.screen('mineWallet', options)
  await tap(page, '观赛券')
  return page
}
const ticketSheet = async (options?: PhoneOptions) => {
  const page = await app.gallery('replay', { user: true, ...options })
  await tap(page, 'Of a competition')
  await tab(page, '视频').tap()
  await tab(page, '回放').tap()
  await tap(page, /全场回放/)
  await tap(page, /张.*观看/)
  await button(page, '立即购买').waitFor()
  return page
}
const payGate = (page: Page) => button(page, '继续支付').first().tap()

test.each<[string, Way]>([
  ...Object.entries(WITH_TICKETS),
  ...Object.entries(WITH_MONEY),
  ['a gate ticket', { open: gateTickets, buy: payGate }],
  ['a ticket for a match', { open: ticketSheet, buy: (page) => tap(page, '立即购买') }],
])('in teenager mode %s is refused before anything is asked', async (_, { open, buy }) => {
  const page = await open({ preferences: { TeenagerModeIsOpen: 'true' } })
  // Some ways are already inside a dialog when they buy, so the number is compared with the one
  // before instead of with 0.
  const dialogs = await page.getByRole('dialog').count()
  await buy(page)
  await toast(page, '青少年模式下无法进行充值')
  // Gives the page a frame to draw a dialog or a second toast that would come right after the
  // first.
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await toasts(page)).toHaveLength(1)
  expect(await page.getByRole('dialog').count()).toBe(dialogs)
})

test.each(Object.entries(WITH_TICKETS))(
  '%s whose answer is lost is paid once, and there after another tap',
  async (name, way) => {
    const page = await way.open()
    const before = await tickets()
    const [sale, look] = way.lost
    // The order matters. The sale reaches the server first, then the replies to the look are cut
    // off, and last the page is told that the sale failed. It therefore knows neither of the sale
    // nor of what came of it.
    await page.route(`**/api/${sale}`, async (route) => {
      await route.fetch()
      await loseReplies(page, look)
      await route.abort()
    })
    await way.buy(page)
    await way.confirm?.(page)
    await toast(page, way.told)
    // Lifts both the lost sale and the lost look, so the next tap can learn the truth.
    await page.unrouteAll()
    // There is no `confirm` this time, because the purchase has to be found, not made again. For
    // the gift the balance falls by 10 in all, not by 20.
    await way.buy(page)
    await (await way.find(page)).first().waitFor()
    await shot(page, `bought-${name}`)
    expect(before - (await tickets())).toBe(way.price)
  },
)

test('an order for a stream that is over takes no money, and leads to the match all the same', async () => {
  const page = await app.screen('mineOrder')
  // An empty list of sources is how the page learns that the stream is over.
  await rewrite(page, 'MatchLiveSources', (reply) => {
    reply.data = []
  })
  await button(page, '支付').first().tap()
  await toast(page, '直播已结束')
  expect(await page.getByRole('dialog').count()).toBe(0)
  await button(page, /^订单 /)
    .first()
    .tap()
  await tab(page, '信息').waitFor()
})

test('an order for a package that tickets have bought since takes no money', async () => {
  const page = await app.screen('mineOrder')
  // Adds a copy of the first order without a `matchID`, under another ID and with status 2. The
  // unpaid one stays in the list, so its button can still be tapped.
  await rewrite<{ orders: { matchID?: number }[] }>(page, 'QueryMyMatchOrders', ({ data: { orders } }) => {
    const [order] = orders.filter(({ matchID }) => matchID === undefined)
    if (order) orders.push({ ...order, ...{ orderID: 'another', orderStatus: 2 } })
  })
  await button(cards(page).filter({ hasText: '套票' }), '支付').tap()
  await toast(page, '已经可以观看，无需支付')
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test.each([
  ['观看比赛', '订单已支付或已关闭'],
  ['场馆视频', '支付失败'],
])(
  'an order of %s that was cancelled without an answer costs nothing, and shows it as soon as the orders load',
  async (kind, refusal) => {
    const page = await app.screen('mineOrder')
    const before = await tickets()
    await tab(page, kind).tap()
    const order = cards(page)
      .filter({ has: button(page, '支付') })
      .last()
    // Noted now because `order` is found by its pay button. Locators are resolved afresh, so once
    // that button has gone, `order` would no longer lead to this card.
    const number = (await order.innerText()).match(/订单编号：(\S+)/)?.[1] ?? ''
    // The cancellation takes effect, but neither its answer nor the reloaded orders arrive, so the
    // card goes on offering to pay.
    const mend = await loseReplies(page, /^(CancelMatchLiveOrder|QueryMyMatchOrders|GetStadiumVideoOrder)$/)
    await button(order, '取消订单').tap()
    await agree(page)
    await toast(page, '未能确认是否成功，请先查看订单')
    await button(order, '支付').tap()
    await toast(page, refusal)
    await mend()
    // With the replies back, this tap makes the page load the orders and show the closed one.
    await button(order, '支付').tap()
    await cards(page).filter({ hasText: number }).getByText('交易关闭').waitFor()
    expect(await tickets()).toBe(before)
  },
)

test.each(Object.entries(WITH_MONEY))(
  '%s: nothing is paid for an order that got no answer, and a payment that nobody reports is found',
  async (name, way) => {
    const page = await way.open()
    const before = await tickets()
    // This time the order itself gets no answer, so there is nothing to pay. The second `buy`
    // starts over, and the gain must be that of one order: 60 tickets, not 120.
    const mend = await loseReplies(page, way.endpoint)
    const buy = async () => {
      await way.buy(page)
      await way.confirm?.(page)
    }
    await buy()
    await toast(page, '支付失败')
    await mend()
    await buy()
    await payElsewhere(page)
    await (await way.find(page)).waitFor()
    await shot(page, `paid-${name}`)
    expect((await tickets()) - before).toBe(way.gain)
  },
)

test('a gate ticket whose payment got no answer is there, and none is sold for a match that is cancelled', async () => {
  const page = await gateTickets()
  const unpaid = button(page, '继续支付')
  // Two unpaid tickets are the starting point. One has to remain after the payment whose answer is
  // lost.
  await expect.poll(() => unpaid.count()).toBe(2)
  await loseReplies(page, 'WebPayCoupon')
  await payGate(page)
  // Listens before the tap, then goes back only when the request has failed, since leaving sooner
  // could break off the payment itself.
  const paid = page.waitForEvent('requestfailed')
  await page.frameLocator('iframe').getByRole('button', { name: '支付' }).tap()
  await paid
  await page.goBack()
  await expect.poll(() => unpaid.count()).toBe(1)
  await rewrite<{ coupons: { matchStatus: number }[] }[]>(page, 'MyCoupons', ({ data }) => {
    // Cancels the match of every coupon, so it doesn't matter which one `payGate` taps.
    for (const coupon of data.flatMap(({ coupons }) => coupons)) coupon.matchStatus = CANCELLED
  })
  await payGate(page)
  await toast(page, '本场比赛已结束或取消，无法购票')
  expect(await page.locator('iframe').count()).toBe(0)
})
