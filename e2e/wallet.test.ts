/*
 * Drives the wallet in a browser: recharging tickets, a balance that does not load, gifts, gate
 * tickets, refused orders and a start without an answer. Tests disturb a named endpoint through a
 * support helper, and where the page has to recover they call the function which that helper
 * returned before they ask again. Balances arrive late, so they are polled on the page, and some
 * are compared with the count that `app.control` reports.
 */
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { fail, refuse, rewrite } from './support/endpoints'
import { back, button, scrollTo } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()

test('from the mine tab a recharge that is cancelled costs nothing, and one that is paid raises the balance', async () => {
  const page = await app.open({ user: true })
  await page.getByRole('navigation').getByText('我的').tap()
  // Whoever has to sign in again on the page still sees their balance.
  const mend = await refuse(page, 'UserWallet', '', 400)
  await button(page, '钱包').tap()
  await button(page, /^13800000001/).waitFor()
  // The refusal has to be lifted before the account is picked, because the balance of 600 is
  // expected right after that.
  await mend()
  await button(page, /^13800000001/).tap()
  const balance = page.getByRole('button', { name: /^我的球票/ })
  await expect.poll(() => balance.innerText()).toContain('600')

  await button(page, '+ 充值球票').tap()
  await page.getByRole('button', { name: /^球票 ?300/ }).tap()
  // Without consent this press brings up only the reminder. The agreement is accepted after it,
  // and `pay` then presses the same button again.
  await button(page, '充值').tap()
  await toast(page, '请同意《Korvel充值协议》')
  await button(page, '我已同意').tap()
  // Goes as far as the simulated payment sheet and stops there, so that each caller decides
  // whether to cancel or confirm.
  const pay = async () => {
    await button(page, '充值').tap()
    await button(page, '微信').tap()
    await button(page, '确认支付').tap()
    await page.getByText('打开微信').waitFor()
    await button(page, '允许').tap()
    await page.getByText('模拟支付').waitFor()
  }
  await pay()
  await page.getByRole('button', { name: '取消' }).last().tap()
  // The sheet must be gone before the tickets are counted and before the second `pay`, which waits
  // for the same text and would otherwise find the old sheet.
  await page.getByText('模拟支付').waitFor({ state: 'detached' })
  expect(await app.control('tickets', { id: '1001' })).toBe(600)
  await pay()
  // The `s` flag lets the dot cross a line break between the label and the amount.
  await page.getByRole('button', { name: /确认支付.*30/s }).tap()
  await toast(page, '充值成功')
  await expect.poll(() => balance.innerText()).toContain('900')
  await shot(page, 'wallet')

  // The payment goes through, but the page is told order status 1 and so announces that the
  // tickets come later. Once the rewriting is undone, the balance is 900 + 300 = 1200.
  const book = await rewrite<{ orderStatus: number }>(page, 'TicketRechargeResult', ({ data }) => {
    data.orderStatus = 1
  })
  await button(page, '+ 充值球票').tap()
  await page.getByRole('button', { name: /^球票 ?300/ }).tap()
  await button(page, '我已同意').tap()
  await pay()
  await page.getByRole('button', { name: /确认支付.*30/s }).tap()
  await toast(page, '支付成功，球票稍后到账')
  await book()
  await expect.poll(() => balance.innerText()).toContain('1200')
})

test('a balance that fails to load says so, is asked for again, and is right where tickets are bought', async () => {
  const page = await app.phone({ user: '1001' })
  const mend = await fail(page, 'UserWallet')
  await openStop(page, 'mineWallet')
  const balance = page.getByRole('button', { name: /^我的球票/ })
  await expect.poll(() => balance.innerText()).toContain('加载失败，点击重试')
  await shot(page, 'wallet-failed')
  await button(page, '+ 充值球票').tap()
  const tickets = String(await app.control('tickets', { id: '1001' }))
  // `mend` has not been called yet, so the recharge page has to show the right count while the
  // wallet's own entry still reports a failure.
  await page.getByText(tickets, { exact: true }).waitFor()
  await back(page)
  await mend()
  await balance.tap()
  await expect.poll(() => balance.innerText()).toContain(tickets)
})

test('the wallet leads to gifts of many months, and to gate tickets that are cancelled or paid', async () => {
  const page = await app.screen('mineWallet')
  await button(page, '我的礼物').tap()
  const gifts = page.locator('[data-virtuoso-scroller]').last()
  // The list is virtualised, so its closing text is in the document only after scrolling down to
  // it.
  await scrollTo(gifts, page.getByText('没有更多数据了'))
  await page.getByRole('tab', { name: '我送出的' }).tap()
  await page.getByText('送给老周说球').first().waitFor()
  await back(page)

  await button(page, '观赛券').tap()
  // The locator is evaluated anew at each use, so an article drops out as soon as it loses its pay
  // button: 2, then 1 after cancelling, then 0 after paying.
  const unpaid = page.getByRole('article').filter({ has: button(page, '继续支付') })
  await expect.poll(() => unpaid.count()).toBe(2)
  await button(unpaid.first(), '取消支付').tap()
  await button(page, '确定').tap()
  await expect.poll(() => unpaid.count()).toBe(1)
  await button(unpaid, '继续支付').tap()
  await page.frameLocator('iframe').getByRole('button', { name: '支付' }).tap()
  await expect.poll(() => unpaid.count()).toBe(0)
  await shot(page, 'tickets')
})

test('offers that fail to load leave an error, and a refused order leaves the form as it was', async () => {
  const page = await app.phone({ user: true })
  const mend = await fail(page, 'TicketRechargeList')
  await page.goto('/gallery.html#tour/rechargeTicketPage')
  await page.getByText('页面加载错误').waitFor()
  await mend()

  const form = await app.screen('rechargeTicketPage', { user: true })
  await refuse(form, 'TicketRecharge', '')
  await button(form, '我已同意').tap()
  // The space after 60 keeps an offer of 600 from matching.
  await form.getByRole('button', { name: /^球票 ?60 / }).tap()
  await button(form, '充值').tap()
  await button(form, '确认支付').tap()
  await toast(form, '支付失败')
  expect(await form.getByRole('button', { name: /^球票 ?60 / }).getAttribute('aria-pressed')).toBe('true')
})

test('after a start that got no answer, the wallet asks for its entries again', async () => {
  const page = await app.phone({ user: '1001' })
  const mend = await fail(page, 'StartUp')
  await page.goto('/')
  await page.getByRole('navigation').getByText('我的').tap()
  await button(page, '钱包').tap()
  await page.getByText('页面加载错误').waitFor()
  await shot(page, 'wallet-without-start')
  // The endpoint has to answer again before the refresh is pressed, or the same error would come
  // back.
  await mend()
  await button(page, '点击刷新').tap()
  await button(page, /^我的球票/).waitFor()
  await shot(page, 'wallet-asked-again')
})
