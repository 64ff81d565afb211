/*
 * Checks that content already on the page survives a refused reload, both when the user comes back
 * to the app and after an edit. Each test arranges the refusal, waits for the reply and for the
 * page to settle, and then looks for what should have stayed.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { fail, refuse } from './support/endpoints'
import { button } from './support/finders'
import { watchRest } from './support/rest'
import { toast, toasts } from './support/toasts'
import { drag } from './support/touch'

const BUSY = '服务器忙'
const app = useApp()

test('an order that has to be paid stays when the server is busy as the user comes back', async () => {
  const page = await app.screen('mineOrder', { user: '1001' })
  const orders = 'QueryMyMatchOrders'
  const asked = () => page.waitForResponse((reply) => reply.url().endsWith(orders))
  await button(page, '支付').first().waitFor()
  const recover = await fail(page, orders)
  // The wait for the reply starts together with the drag, since a reply that came before it would
  // be missed.
  await Promise.all([asked(), drag(page, [190, 300], [190, 600])])
  await recover()
  await refuse(page, orders, BUSY, 500)
  await hide(page, true)
  const rest = watchRest(page)
  await Promise.all([asked(), hide(page, false)])
  // Counting sooner could find the buttons before the refusal had been handled.
  await rest()
  await shot(page, 'orders-busy-server')
  expect(await button(page, '支付').count()).toBeGreaterThan(0)
})

test('a managed competition stays when the server is busy after a change', async () => {
  const page = await app.screen('competitionManage')
  await button(page, '报名中').tap()
  await refuse(page, 'CompetitionDetail', BUSY, 422)
  const rest = watchRest(page)
  // Begun before the tap and awaited after the message, because the refused reload follows the
  // successful change.
  const asked = page.waitForResponse(/CompetitionDetail$/)
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /进行中/ })
    .tap()
  await toast(page, '修改成功')
  await asked
  await rest()
  await shot(page, 'competition-busy-server')
  expect(await button(page, '球队管理').count()).toBe(1)
  expect(await toasts(page)).not.toContain(BUSY)
})
