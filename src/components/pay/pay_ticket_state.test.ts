/*
 * Runs ticket purchases through `PayTicketState` against a local service and checks what the user
 * is asked, what is charged and what is announced. `openSheet` prepares a signed-in user and a
 * loaded sheet; the tests then lose, delay or falsify single replies. Most compare the balance
 * before and after, since the rule behind them is that nobody pays twice or unasked. A second
 * `PayTicketState` for the same props plays a sheet opened again or in another tab.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls, loseReplies, spoil } from '@test/replies'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel, PayByTicketSucceEventModel, RefTicketEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { RequestMatch } from '@/request/request_match'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { followTickets } from '@/service/open_orders'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Access, ticketsOf } from '../../../sandbox/world/tickets.ts'
import { PayTicketState } from './pay_ticket_state'

const toast = () => toastOverlay.value?.message

afterEach(() => {
  CacheUserTool.user = undefined
  // Without a user it ends: the orders of one test would be asked for in the next.
  followTickets()
  Provider.reset()
  vi.restoreAllMocks()
})

/**
 * The question for the price is answered with yes unless a test changes that. The id picks a user
 * of the local world, and with it the starting balance: 600 for '1001', 20,000 for '1002' and 80
 * for '1005'.
 */
async function openSheet(id: string, { isLive = true, matchName = 'paid' as 'paid' | 'football' } = {}) {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id }))
  const balance = () => world.wallet.balance(world.users.require(id))
  const screens = fakeScreens('page', 'sheet')
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  const events: object[] = []
  // `on` returns what ends the subscription, and that runs when the test is over.
  for (const type of [PayByTicketSucceEventModel, RefTicketEBModel])
    onTestFinished(G.eventBus.on(type, (event) => events.push(event)))

  // Waits end at once, but their calls are recorded, so tests can count how often the state
  // waited.
  const sleep = vi.spyOn(G, 'sleep').mockResolvedValue()
  const onSuccess = vi.fn()
  const match = { matchID: world.showcase[matchName].id, sportType: 0 }
  const sheet = new PayTicketState({ match, isLive, onSuccess }).mount(rootNavigator.top)
  // The tests start from known products and the true balance; those about missing ones take them
  // away themselves.
  await vi.waitUntil(() => sheet.products && sheet.balance === balance())
  return { sheet, control, world, balance, screens, confirm, events, onSuccess, sleep }
}

test('a match is charged once, and a success after the sheet has gone closes nothing else', async () => {
  const { sheet, balance, screens, confirm, events, onSuccess } = await openSheet('1001')
  const buying = sheet.tapBuy()
  // The short interval makes sure that the payment is caught under way, for the second tap below
  // must fall into it.
  await vi.waitUntil(() => sheet.isPaying, { interval: 1, timeout: 20_000 })
  await sheet.tapBuy()
  sheet.close()
  sheet.unmount()
  // With another page on top, a late attempt to close the sheet would take that page away. The
  // names below show that it stays.
  G.pushNamed('/about')
  await buying
  expect(confirm.mock.calls.map(([question]) => question)).toEqual(['将扣除您30球票'])
  // One ticket at 30 leaves 570 of 600; a second charge would leave 540.
  expect([balance(), onSuccess.mock.calls.length, screens.names()]).toEqual([570, 1, ['page', '/about']])
  expect(events).toEqual([PayByTicketSucceEventModel.of({ isLive: true })])
})

test('a voucher pays for the match, but not for the package', async () => {
  const { sheet, balance, screens, confirm, events } = await openSheet('1005', { isLive: false })
  // The package costs 120 for videos, so 80 tickets fall short by 40, and the voucher doesn't
  // help.
  sheet.select(true)
  await sheet.tapBuy()
  expect([sheet.usesVoucher, sheet.shortfall, toast()]).toEqual([
    false,
    40,
    '您的球票不足，请先充值后，再操作',
  ])
  sheet.select(false)
  await sheet.tapBuy()
  expect(confirm.mock.calls.map(([question]) => question)).toEqual(['将使用掉您的观赛券，不会扣除您的球票'])
  // The voucher paid, so the balance is still 80, and the sheet has closed.
  expect([balance(), screens.names()]).toEqual([80, ['page']])
  expect(events.map((event) => event.constructor)).toEqual([RefTicketEBModel, PayByTicketSucceEventModel])
})

test('a tap on the package after the question for the price buys the match all the same', async () => {
  const { sheet, balance, confirm } = await openSheet('1001')
  confirm.mockImplementationOnce(async () => {
    // The timer fires just after the user has agreed, so the selection changes while the purchase
    // is already running. What was agreed to counts: 30 is charged, not the package's price.
    setTimeout(() => sheet.select(true))
    return true
  })
  await sheet.tapBuy()
  expect([confirm.mock.calls.length, balance()]).toEqual([1, 570])
})

test('a voucher that goes while the user thinks is not replaced by tickets unasked', async () => {
  const { sheet, world, balance, confirm } = await openSheet('1005', { isLive: false })
  confirm.mockImplementationOnce(async () => {
    // The voucher goes while the question is open. The cost is worked out again after the answer
    // and no longer matches, which leads to the second question.
    ticketsOf(world).vouchers.length = 0
    return true
  })
  // The no to the second question must leave no order behind. Later questions get the usual yes
  // again, so the last tap pays 20 of the 80.
  confirm.mockResolvedValueOnce(false)
  await sheet.tapBuy()
  const questions = confirm.mock.calls.map(([question]) => question)
  expect(questions).toEqual(['将使用掉您的观赛券，不会扣除您的球票', '将扣除您20球票'])
  expect([balance(), ticketsOf(world).orders.filter(({ user }) => user.id === '1005')]).toEqual([80, []])
  await sheet.tapBuy()
  expect(balance()).toBe(60)
})

test("a package opens the videos of the competition's other matches, and not their streams", async () => {
  const { sheet, world, balance } = await openSheet('1002', { isLive: false })
  sheet.select(true)
  await sheet.tapBuy()
  const [other] = world.matches.all.filter((match) => match.competition.ticketed)
  const { matchDetails } = new RequestTool()
  expect(await matchDetails.verifyTheMatchVideoPurchase({ matchID: other.id, sportType: 0 })).toBe(true)
  expect(await matchDetails.verifyTheMatchLivePurchase({ matchID: other.id, sportType: 0 })).toBe(false)
  // 20,000 less 120 for the package of videos.
  expect(balance()).toBe(19_880)
})

test('a package whose answer was lost is doubted at the other matches, and at none once it is there', async () => {
  const { sheet, world, balance, confirm, sleep } = await openSheet('1002', { isLive: false })
  const sent = vi.spyOn(RequestMatch.prototype, 'competitionTicketBuy')
  // The purchase and the list of orders both fail, so nothing can tell whether the package was
  // bought.
  loseCalls(/CompetitionTicketPackageBuy|QueryMyMatchOrders/)
  sheet.select(true)
  await sheet.tapBuy()
  expect([toast(), sleep.mock.calls]).toEqual(['未能确认是否成功，请先查看我的钱包', [[3000], [3000]]])

  const [other] = world.matches.all.filter((match) => match.competition.ticketed)
  const onSuccess = vi.fn()
  const match = { matchID: other.id, sportType: 0 }
  const another = new PayTicketState({ match, isLive: false, onSuccess }).mount(rootNavigator.top)
  another.select(true)
  confirm.mockClear().mockResolvedValue(false)
  await another.tapBuy()
  // The doubt belongs to the competition's package, so it also comes up at a different match. The
  // answer is no, so nothing is sent.
  expect(confirm.mock.calls).toEqual([['上次可能已成功，仍要提交吗？', undefined, { costs: true }]])

  // Gives the user the package directly in the world, as though the lost purchase had succeeded
  // after all. No tickets are taken for it, hence the full 20,000 at the end.
  ticketsOf(world).grant(world.users.require('1002'), { subject: other.competition, access: Access.videos })
  await another.tapBuy()
  // One question and one request in all, both from before the package was there; the last tap
  // succeeds without either.
  expect([confirm.mock.calls.length, sent.mock.calls.length, onSuccess.mock.calls.length]).toEqual([1, 1, 1])
  expect(balance()).toBe(20_000)
})

test('an order whose answer was lost is paid as soon as the list of orders has it, and not sent again', async () => {
  const { sheet, balance, confirm, onSuccess, sleep } = await openSheet('1002')
  const sent = vi.spyOn(RequestMatch.prototype, 'matchTicketBuy')
  // Only the reply is lost: the order itself reaches the service, as the charge of 30 at the end
  // shows.
  loseReplies('MatchTicketBuy')
  const list = vi.spyOn(RequestUser.prototype, 'getMineMatchLiveOrders').mockRejectedValue(new Error('lost'))
  await sheet.tapBuy()
  // From here on the list of orders answers again, so the second tap can find the order.
  list.mockRestore()
  expect([toast(), sleep.mock.calls]).toEqual(['未能确认是否成功，请先查看我的钱包', [[3000], [3000]]])
  await sheet.tapBuy()
  expect([confirm.mock.calls.length, sent.mock.calls.length, onSuccess.mock.calls.length]).toEqual([1, 1, 1])
  expect(balance()).toBe(19_970)
})

test('whoever opens the sheet again while an order is on its way waits for that one', async () => {
  const { sheet, balance, confirm, onSuccess } = await openSheet('1002')
  const sent = vi.spyOn(RequestMatch.prototype, 'matchTicketBuy')
  let deliver = () => {}
  // The promise's function runs at once, so `deliver` already holds the resolver when the request
  // is made. The order then stays on its way until the test lets it go.
  const onItsWay = new Promise<void>((resolve) => (deliver = resolve))
  spoil('MatchTicketBuy', (send) => onItsWay.then(send))
  const first = sheet.tapBuy()
  await vi.waitFor(() => expect(sent).toHaveBeenCalled())
  sheet.unmount()
  const again = new PayTicketState({ ...sheet.props, onSuccess }).mount(rootNavigator.top)
  const second = again.tapBuy()
  // The new sheet shows a payment although it has sent nothing itself.
  await vi.waitUntil(() => again.isPaying)
  deliver()
  await Promise.all([first, second])
  expect([confirm.mock.calls.length, sent.mock.calls.length, balance()]).toEqual([1, 1, 19_970])
  expect(onSuccess).toHaveBeenCalled()
})

// The two texts only complete the title. `isPackage` tells what is chosen second, and the price
// belongs to that choice.
test.each([
  ['the package', 'a ticket', true, 200],
  ['a ticket', 'the package', false, 30],
])('whoever chooses %s while %s is on its way is asked, and gets it', async (_, __, isPackage, price) => {
  const { sheet, balance, confirm } = await openSheet('1002')
  const [slow, quick] = ['matchTicketBuy', 'competitionTicketBuy'] as const
  // The first order never gets an answer and never reaches the service, so only the second choice
  // can be charged.
  const held = vi
    .spyOn(RequestMatch.prototype, isPackage ? slow : quick)
    .mockReturnValue(new Promise(() => {}))
  sheet.select(!isPackage)
  void sheet.tapBuy()
  await vi.waitFor(() => expect(held).toHaveBeenCalled())
  sheet.unmount()
  const another = new PayTicketState(sheet.props).mount(rootNavigator.top)
  await vi.waitUntil(() => another.products)
  another.select(isPackage)
  confirm.mockClear()
  await another.tapBuy()
  const questions = confirm.mock.calls.map(([question]) => question)
  // First comes the doubt about the order still open, then the price of the new choice.
  expect(questions).toEqual(['上次可能已成功，仍要提交吗？', `将扣除您${price}球票`])
  expect(balance()).toBe(20_000 - price)
})

test('two tabs that both show the price of a ticket order it once', async () => {
  const { sheet, balance, confirm } = await openSheet('1002')
  const sent = vi.spyOn(RequestMatch.prototype, 'matchTicketBuy')
  const other = new PayTicketState(sheet.props).mount(rootNavigator.top)
  let agree = (_: boolean) => {}
  // Both sheets wait for the same promise, so the two yeses arrive together, which is the closest
  // race between them.
  confirm.mockReturnValue(new Promise((resolve) => (agree = resolve)))
  const buying = [sheet.tapBuy(), other.tapBuy()]
  // Answering before both have asked would let one finish ahead of the other.
  await vi.waitFor(() => expect(confirm).toHaveBeenCalledTimes(2))
  agree(true)
  await Promise.all(buying)
  // One request and one charge of 30, though two sheets were told yes.
  expect([sent.mock.calls.length, balance()]).toEqual([1, 19_970])
})

test('a free match has nothing to sell', async () => {
  const { sheet, confirm } = await openSheet('1001', { matchName: 'football' })
  await sheet.tapBuy()
  expect([toast(), confirm.mock.calls]).toEqual(['该比赛不支持球票购买', []])
})

test('nor has a match whose products the server refuses, but a lost answer is no word against it', async () => {
  const { sheet, confirm } = await openSheet('1001')
  // A refusal is an answer, so the match counts as not for sale. A rejected fetch says nothing
  // about the match, so the message speaks of loading instead.
  for (const [reply, message] of [
    [async () => Response.json({ code: 500, msg: '服务器忙' }), '该比赛不支持球票购买'],
    [() => Promise.reject(new TypeError('lost')), '加载失败'],
  ] as const) {
    const mend = spoil('TicketProduct', reply)
    // A new state is needed, since `sheet` has its products already.
    await new PayTicketState(sheet.props).mount(rootNavigator.top).tapBuy()
    expect([toast(), confirm.mock.calls]).toEqual([message, []])
    mend()
  }
})

test.each([true, false])(
  'a session that has ended is no word against the match (price known: %s)',
  async (isKnown) => {
    const { sheet } = await openSheet('1001')
    // Without products the tap has to ask for them, so the ended session is met at an earlier
    // step.
    if (!isKnown) sheet.products = undefined
    const login = vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
    const toasts = vi.spyOn(toastOverlay, 'show')
    // The pattern matches every endpoint, so whichever request comes first learns that the session
    // has ended.
    spoil(/./, async () => Response.json({ code: 400, status: 0 }))
    await sheet.tapBuy()
    await vi.waitFor(() => expect(toast()).toBe('登录已失效，请重新登录！'))
    // The login opens once, and a price that was known stays known.
    expect([login.mock.calls.length, sheet.matchProduct?.price]).toEqual([1, isKnown ? 30 : undefined])
    expect(toasts.mock.calls.flat()).not.toContain('该比赛不支持球票购买')
  },
)

test('an old balance, or one that failed to load, keeps nobody from buying', async () => {
  const { sheet, balance } = await openSheet('1001')
  // The wallet says 0 while the service has 600. The purchase must go through, so the stale figure
  // can't be what decides.
  sheet.wallet.value = 0
  await sheet.tapBuy()
  expect(balance()).toBe(570)

  // A second `openSheet` starts the service anew, so the balance is 600 again and not the 570 from
  // above.
  const { sheet: another, balance: left } = await openSheet('1001')
  onTestFinished(loseCalls('UserWallet'))
  another.wallet.value = undefined
  await another.tapBuy()
  expect(left()).toBe(570)
})

test('every failure is told and frees the button, and trying again never charges twice', async () => {
  const { sheet, control, balance, onSuccess, sleep } = await openSheet('1001')
  const failsWith = async (message: string) => {
    // Clears the last message, so that an old toast can't pass for the new one.
    toastOverlay.cancel()
    await sheet.tapBuy()
    expect([toast(), sheet.isPaying, onSuccess.mock.calls]).toEqual([message, false, []])
  }
  const says = (data: object) => async () => Response.json({ code: 200, status: 1, data })

  await control('failNextOrder')
  await failsWith('下单失败，请稍后再试')
  await control('failNextOrder', { unpaid: true })
  await failsWith('支付失败，未扣除球票')
  // An unpaid order is looked up again after each of ten waits of 3000 before it counts as failed.
  // The calls cover both failures, so the first one didn't wait at all.
  expect([sleep.mock.calls, balance()]).toEqual([Array(10).fill([3000]), 600])

  for (const [endpoint, reply, message] of [
    ['MatchTicketBuy', says({}), '订单号异常'],
    ['MatchLiveQueryOrder', () => Promise.reject(new TypeError('lost')), '未能确认支付结果，请稍后再试'],
    ['VerifyTheMatchLivePurchase', says({ isBuy: false }), '未能确认支付结果，请稍后再试'],
  ] as const) {
    // Each round spoils one step, in the order of a purchase: placing the order, looking it up,
    // checking the access.
    const mend = spoil(endpoint, reply)
    await failsWith(message)
    mend()
  }
  // Three spoiled rounds have cost 30 altogether, so 570 remain.
  await vi.waitFor(() => expect(sheet.balance).toBe(570))
  // It was paid, so nothing is ordered.
  onTestFinished(loseCalls('MatchTicketBuy'))
  // Success without a working order endpoint shows that the earlier payment was recognised.
  await sheet.tapBuy()
  expect([balance(), onSuccess.mock.calls.length]).toEqual([570, 1])
})

test('a balance that changes while the network is away is right when that comes back', async () => {
  const { sheet, control } = await openSheet('1001')
  onTestFinished(() => (NetStateTool.currentState = undefined))
  NetStateTool.currentState = 'none'
  // Changes the balance behind the sheet's back: 600 less 5 is the 595 expected below.
  await control('tickets', { id: '1001', change: -5 })
  const mend = loseCalls('UserWallet')
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
  // Lets the reload that the event set off fail before the endpoint is mended.
  await new Promise((resolve) => setTimeout(resolve))
  mend()
  // No further event is fired, so the return of the network alone has to bring the new balance.
  NetStateTool.currentState = 'wifi'
  await vi.waitFor(() => expect(sheet.balance).toBe(595))
})

test('the next user hears nothing of a payment that the last one waits for', async () => {
  const { sheet, control, sleep } = await openSheet('1001')
  await control('failNextOrder', { unpaid: true })
  toastOverlay.cancel()
  // Another user signs in during the first wait for the unpaid order.
  sleep.mockImplementationOnce(async () => {
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1002' }))
  })
  await sheet.tapBuy()
  // No message and a single wait, where the same user would have gone through ten and been told of
  // the failure.
  expect([toast(), sleep.mock.calls.length]).toEqual([undefined, 1])
})
