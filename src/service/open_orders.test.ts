/*
 * Checks how open orders are followed until their payment is known, against a local service that
 * plays the server. Orders enter through payOrder or directly through openOrder; followOrders then
 * asks the server about them, and reportPayment brings in what the host says. The outcome shows in
 * three places: the callback given to watchPayments, the toast, and the news that OwnThingEBModel
 * carries. The signed-in user is shared state, and switching it decides whose orders are followed.
 */
import { startLocalService } from '@test/local_service'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { type PayParamModel, PayResultModel } from '@/models/wallet/pay_models'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { couponsOf, PayStatus } from '../../sandbox/world/coupons.ts'
import { Access, ticketsOf } from '../../sandbox/world/tickets.ts'
import { payOrder, watchPayments } from './host_payment'
import { dropOrder, findTicketOrders, followOrders, openOrder, reportPayment } from './open_orders'

const toast = () => toastOverlay.value?.message

async function start() {
  const { control } = await startLocalService()
  const signIn = async (id: string) => {
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id }))
  }
  await signIn('1001')
  // The host only confirms that it took the order over. Whether it is paid is decided by pay
  // below, which books it on the server, so tests can put the two in either order.
  vi.spyOn(AndroidTool, 'pay').mockResolvedValue(true)
  const order = async () => {
    const placed = (await new RequestTool().wallet.getTicketRecharge('r60', 2)) as PayParamModel
    await payOrder('recharge', placed)
    return placed
  }
  const pay = ({ orderNo }: PayParamModel) => control('payOrder', { orderNo })
  const news: string[] = []
  G.eventBus.on(OwnThingEBModel, ({ kind }) => news.push(kind ?? ''))
  return { signIn, order, pay, news }
}

beforeEach(() => {
  // Pauses between questions to the server end at once. The spy also lets tests count them, or
  // make something happen during one.
  vi.spyOn(G, 'sleep').mockResolvedValue()
})

it('tells the screen that waits of a payment that only the server knows of, once', async () => {
  const { order, pay, news } = await start()
  const placed = await order()
  const paid: unknown[] = []
  watchPayments(
    ({ orderNo }) => orderNo === placed.orderNo,
    ({ orderNo }) => paid.push(orderNo),
  )
  await followOrders()
  // An order that stays unpaid is asked about with four pauses, after which followOrders ends
  // without telling anyone.
  expect([paid, G.sleep]).toEqual([[], expect.toSatisfy(() => vi.mocked(G.sleep).mock.calls.length === 4)])
  // The server books it while it is being asked.
  vi.mocked(G.sleep).mockImplementationOnce(async () => void (await pay(placed)))
  await followOrders()
  // The host's report and one more round come after the payment is already known. Neither may tell
  // the screen or refresh the wallet a second time.
  reportPayment(PayResultModel.of({ success: true, orderNo: placed.orderNo }))
  await followOrders()
  expect([paid, news, toast()]).toEqual([[placed.orderNo], ['wallet'], undefined])
})

it('says so itself where no screen waits, and to the user who paid', async () => {
  const { signIn, order, pay, news } = await start()
  const placed = [await order(), await order()]
  await pay(placed[1])
  await signIn('1002')
  const told = vi.fn()
  // This watcher would accept any order, so its silence shows that the payment of user 1001 is
  // kept from user 1002, even when the host reports it.
  const leave = watchPayments(() => true, told)
  reportPayment(PayResultModel.of({ success: true, orderNo: placed[1].orderNo }))
  await followOrders()
  leave()
  expect([told.mock.calls, toast(), news]).toEqual([[], undefined, []])
  await signIn('1001')
  await followOrders()
  // Back with the user who paid, and with no watcher left, the toast takes the screen's place. The
  // first order is still unpaid, so there is only one piece of wallet news so far.
  expect([toast(), news]).toEqual(['充值成功', ['wallet']])
  await pay(placed[0])
  await followOrders()
  expect(news).toEqual(['wallet', 'wallet'])
})

it('refreshes the balance when the server books a payment after the host has told of it', async () => {
  const { order, pay, news } = await start()
  const placed = await order()
  watchPayments(
    () => true,
    () => {},
  )
  vi.mocked(G.sleep).mockImplementationOnce(async () => void (await pay(placed)))
  reportPayment(PayResultModel.of({ success: true, orderNo: placed.orderNo }))
  // reportPayment is not awaited, and the booking happens only during the pause that follows it,
  // so the news has to be waited for.
  await vi.waitFor(() => expect(news).toEqual(['wallet']))
  expect(toast()).toBeUndefined()
})

it('asks for nothing that was never handed over, and for nothing without a network', async () => {
  const { order } = await start()
  // The host turns down this one order, so there is nothing to follow. The second is taken over,
  // but then the network is gone; the single check at the end covers both.
  vi.mocked(AndroidTool.pay).mockResolvedValueOnce(false)
  await order()
  await followOrders()
  await order()
  NetStateTool.currentState = 'none'
  // currentState is static and would leave the tests that follow without a network.
  onTestFinished(() => (NetStateTool.currentState = undefined))
  await followOrders()
  expect(G.sleep).not.toHaveBeenCalled()
})

it('follows orders of every kind', async () => {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1001' }))
  const { match, user } = new RequestTool()
  const told: unknown[] = []
  watchPayments(
    () => true,
    ({ orderID }) => told.push(orderID),
  )
  const [order] = (await user.getMineMatchLiveOrders(1)) ?? []
  const coupon = couponsOf(world).find(({ payStatus }) => payStatus === PayStatus.unpaid)
  if (!coupon) throw new Error('no unpaid coupon')
  openOrder('match', order)
  openOrder('coupon', { orderID: coupon.id })
  await followOrders()
  expect(told).toEqual([])

  const { payData } = (await match.matchLiveOrderPay(order.orderID)).map as { payData: object }
  await control('payOrder', payData)
  coupon.payStatus = PayStatus.paid
  await followOrders()
  // Sorted on both sides, because the order in which the two kinds are told does not matter.
  expect(told.toSorted()).toEqual([order.orderID, coupon.id].toSorted())
})

it('learns what came of tickets whose order got no answer, and knows them at all that they would open', async () => {
  const { world, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1002' }))
  const { id: matchID, sportType, competition } = world.showcase.paid
  const competitionID = competition.id
  const order = { orderNo: 'tickets', matchID, sportType, isLive: true, competitionID }
  // Looks for the open order with some details changed. An explicit undefined in what overwrites
  // the value from order, which the last search below depends on.
  const find = (what: object) => findTicketOrders({ ...order, ...what })[0]?.orderNo
  openOrder('ticket', order)
  await followOrders()
  // An order for a whole competition also counts for another match in it, here match 1, but not
  // for another sport or for tickets that are not live.
  expect([find({ matchID: 1 }), find({ isLive: false }), find({ sportType: 1 })]).toEqual([
    'tickets',
    undefined,
    undefined,
  ])

  // The tickets simply appear on the server, without a payment being reported. Following the order
  // finds them, says so and closes it.
  ticketsOf(world).grant(world.users.require('1002'), { subject: competition, access: Access.live })
  await followOrders()
  expect([toast(), find({})]).toEqual(['支付成功', undefined])

  openOrder('ticket', { ...order, competitionID: undefined })
  // Without a competition the order covers its own match alone: match 1 no longer finds it, while
  // the same match does.
  expect([find({ matchID: 1 }), find({ competitionID: undefined })]).toEqual([undefined, 'tickets'])
  // Nothing grants tickets for this second order, so it is taken out by hand and not left open.
  dropOrder(order)
})
