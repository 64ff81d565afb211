/*
 * Records what a phone page sends before, during and after the choice about the terms, and checks
 * how it comes back online after a refusal. Request and socket listeners fill one array from
 * before the first navigation, so the refusal, the reload and the later consent are judged from
 * one log. Init scripts and listeners have to be in place before `goto`, or the start of the page
 * would escape them.
 */
import { expect, test } from 'vitest'
import { useApp } from './support/app'
import { endpointOf } from './support/endpoints'

const app = useApp()
const DEVICE_ID = 'the-lasting-device-id'

test('no record and no device id leaves before consent or after a refusal; both do once it is given', async () => {
  const page = await app.phone({ preferences: { api_url: '', deviceid: DEVICE_ID } })
  const sent: string[] = []
  // A set drops repeats, so one load and one reload give size 2 when each run keeps a single id.
  const standIns = new Set<string>()
  page.on('request', (request) => {
    sent.push(JSON.stringify([request.url(), request.headers(), request.postData()]))
    if (endpointOf(request.url())) standIns.add(request.headers().deviceid)
  })
  page.on('websocket', (socket) => {
    sent.push(socket.url())
    socket.on('framesent', ({ payload }) => sent.push(String(payload)))
  })
  const button = (name: string) => page.getByRole('button', { name, exact: true })

  await page.goto('/')
  await button('不同意').click()
  await page.getByRole('navigation').getByText('比赛').click()
  await page.locator('[data-match]').first().waitFor()
  // Waiting for this text shows that the log is being filled; without it the empty result below
  // could mean that nothing was recorded.
  await expect.poll(() => sent.some((text) => text.includes('JoinGroup'))).toBe(true)
  await page.reload()
  await page.getByLabel('我已认真阅读各项条款').check()
  expect(sent.filter((text) => text.includes(DEVICE_ID) || /Add\w+Record/.test(text))).toEqual([])
  await expect.poll(() => standIns.size, { message: 'one stand-in id for each run' }).toBe(2)

  await button('同意').click()
  await page.getByRole('navigation').waitFor()
  // Registered before the tap, because `waitForRequest` sees just the requests that come after it.
  const visit = page.waitForRequest(/AddPageVisitRecord/)
  await page.getByRole('navigation').getByText('比赛').click()
  expect((await visit).postDataJSON().DeviceID).toBe(DEVICE_ID)
  expect((await visit).headers().deviceid).toBe(DEVICE_ID)
})

test('who refuses the terms without a network is online again as soon as it is back', async () => {
  const page = await app.phone({ preferences: { api_url: '' } })
  await page.addInitScript(() => {
    let isOnline = false
    Object.defineProperty(navigator, 'onLine', { get: () => isOnline })
    // Capture listeners on the window run before its bubbling ones, so a handler that reads
    // `navigator.onLine` already gets true.
    window.addEventListener('online', () => (isOnline = true), { capture: true })
  })
  await page.goto('/')
  await page.getByRole('button', { name: '不同意', exact: true }).click()
  await page.getByRole('navigation').getByText('比赛').click()
  await page.getByText('网络已断开').filter({ visible: true }).first().waitFor()
  await page.evaluate(() => window.dispatchEvent(new Event('online')))
  await page.locator('[data-match]').first().waitFor()
})
