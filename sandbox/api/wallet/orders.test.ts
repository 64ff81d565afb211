/*
 * Runs a match order through its life against a started service: paid by one order and cancelled
 * on another, with the replies checked after each step. User 1001 must start with at least two
 * unpaid match orders on the first page.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

test('a match order is paid once through the payment app, or cancelled, and then bought for good', async () => {
  const { call, control } = await startService()
  const { accessToken: token } = (await control<{ accessToken: string }>('signIn', { id: '1001' })).data
  type Order = { orderID: string; orderStatus: number; matchID?: number; sportType: number }
  const list = await call<{ orders: Order[] }>('QueryMyMatchOrders', { Page: 1 }, { token })
  const unpaid = list.data.orders.filter(({ orderStatus }) => orderStatus === 0)
  const [first, second] = unpaid
  const pay = () =>
    call<{ payData: { orderNo: string } }>('MatchLiveOrderPay', { OrderID: first.orderID }, { token })
  const { orderNo } = (await pay()).data.payData
  // Asking to pay again while the order is open must return the same payment number, so that one
  // order can't lead to two payments.
  expect((await pay()).data.payData.orderNo).toBe(orderNo)
  expect((await control('payOrder', { orderNo })).code).toBe(200)
  expect((await call('MatchLiveQueryOrder', { OrderID: first.orderID }, { token })).data).toEqual({
    paySuccess: true,
  })
  expect((await pay()).msg).toBe('订单已支付或已关闭')
  const match = { MatchID: first.matchID, SportType: first.sportType }
  expect((await call('VerifyTheMatchLivePurchase', match, { token })).data).toEqual({ isBuy: true })
  const cancel = () => call('CancelMatchLiveOrder', { OrderID: second.orderID }, { token })
  // The first cancel succeeds with status 1; the second finds the order closed and fails with 0.
  expect([(await cancel()).status, (await cancel()).status]).toEqual([1, 0])
})
