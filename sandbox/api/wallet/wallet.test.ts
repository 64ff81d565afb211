/*
 * Checks the wallet's two limits through the controls: a balance can't go below zero, and an order
 * can't be paid twice.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

test('a charge that the user cannot afford takes nothing', async () => {
  const { control } = await startService()
  expect((await control('tickets', { id: '1004', change: -6 })).msg).toBe('余额不足')
  // Reaching exactly 0 shows that the refused charge of 6 left all 5 tickets in place.
  expect((await control('tickets', { id: '1004', change: -5 })).data).toBe(0)
})

test('an order is paid once', async () => {
  const { control } = await startService()
  const { orderNo } = (await control('newOrder', { title: '门票', cents: 600 })).data
  expect((await control('payOrder', { orderNo })).code).toBe(200)
  expect((await control('payOrder', { orderNo })).msg).toBe('订单已支付')
})
