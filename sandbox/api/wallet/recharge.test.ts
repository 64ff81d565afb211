/*
 * Checks over a started service that a recharge is credited once and that cancelling a gate ticket
 * depends on its state and owner. signedIn gives each test a fresh service and an ask function
 * that carries the user's token.
 */
import { expect, test } from 'vitest'
import type { Json } from '../../core/call.ts'
import { startService } from '../../test_client.ts'

async function signedIn(id: string) {
  const { call, control } = await startService()
  const token = String((await control('signIn', { id })).data.accessToken)
  return { control, ask: <T = Json>(endpoint: string, body: Json = {}) => call<T>(endpoint, body, { token }) }
}

test('a recharge credits its tickets once, when it is paid', async () => {
  const { ask, control } = await signedIn('1006')
  const balance = async () => (await ask<number>('UserWallet', { type: 2 })).data
  const { orderNo } = (await ask('TicketRecharge', { goodsId: 'r300', payType: 1, redPacketId: '' })).data
  const status = async () => (await ask('TicketRechargeResult', { orderNo })).data.orderStatus
  // Placing the order alone credits nothing: the balance is 0 and the status is 1, unpaid.
  expect([await balance(), await status()]).toEqual([0, 1])
  await control('payOrder', { orderNo })
  // Paid a second time on purpose. The balance must end at 300, not 600.
  await control('payOrder', { orderNo })
  expect([await balance(), await status()]).toEqual([300, 2])
})

test('only an unpaid gate ticket can be cancelled, and only by its owner', async () => {
  const { ask } = await signedIn('1001')
  const tickets = async () =>
    (await ask<{ coupons: Json[] }[]>('MyCoupons')).data.flatMap(({ coupons }) => coupons)
  const withStatus = async (payStatus: number) => (await tickets()).find((one) => one.payStatus === payStatus)
  const [unpaid, paid] = [await withStatus(1), await withStatus(2)]
  expect((await ask('CouponOrderCancel', { couponID: paid?.id })).code).toBe(422)
  expect((await ask('CouponOrderCancel', { couponID: unpaid?.id })).code).toBe(200)
  expect((await tickets()).find(({ id }) => id === unpaid?.id)?.payStatus).toBe(5)
  // This signs in to a second service with a world of its own, where c1 must still be refused to
  // user 1002.
  const other = await signedIn('1002')
  expect((await other.ask('CouponOrderCancel', { couponID: 'c1' })).code).toBe(422)
})
