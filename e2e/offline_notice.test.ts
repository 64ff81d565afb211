/*
 * Checks when the notice of a lost connection appears and when it goes. One test refuses the push
 * socket under an open match; the other leaves the socket alone and fails the other endpoints
 * under a list that was stored on an earlier visit. In both, the cause is then removed and the
 * notice has to disappear.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { fail } from './support/endpoints'

const app = useApp()

const notice = (page: Page) => page.getByRole('alert').getByText('网络已断开')
const rows = (page: Page) => page.getByRole('tabpanel').last().locator('[data-match]')

async function openMatchTab(page: Page): Promise<void> {
  await page.goto('/')
  await page.getByRole('navigation').getByText('比赛').click()
  await rows(page).first().waitFor()
}

test('an open match says so while the push socket is refused, and no longer once it is let in', async () => {
  const page = await app.phone()
  // The handler reads this flag at each connection attempt, so changing it affects the app's next
  // try to reconnect.
  let isRefused = true
  await page.routeWebSocket(/socket/, (socket) => (isRefused ? socket.close() : socket.connectToServer()))
  await openStop(page, 'matchDetails:penalties')
  const onMatch = page.locator('[data-route]').last().getByRole('alert')
  await page.getByRole('region', { name: '比赛', exact: true }).waitFor()
  await onMatch.getByText('网络已断开').waitFor()
  await shot(page, 'match-no-socket')
  isRefused = false
  await onMatch.waitFor({ state: 'detached' })
})

test('a stored list says so, after a grace, until the server answers for it again', async () => {
  const page = await app.phone()
  await openMatchTab(page)
  // Lets the first visit finish its requests, so that there is a stored list to show once the
  // server fails.
  await page.waitForLoadState('networkidle')
  // The socket stays up, so that only the list can tell.
  const mend = await fail(page, /^(?!WebSocketKey)/)
  // Runs in the next document before the app's own scripts, so neither moment can be missed.
  await page.addInitScript(() => {
    new MutationObserver(() => {
      // The home tab has a notice of its own.
      const tab = document.querySelector('[data-match]')?.closest('main')
      // `??=` keeps the first time only, however often the DOM changes.
      if (tab) sessionStorage.rowsAt ??= Date.now()
      if (tab?.textContent.includes('网络已断开')) sessionStorage.noticeAt ??= Date.now()
    }).observe(document, { childList: true, subtree: true })
  })
  await openMatchTab(page)
  await notice(page).waitFor()
  // Storage holds strings, which the subtraction turns into numbers. The notice must come more
  // than a second after the rows.
  expect(await page.evaluate(() => sessionStorage.noticeAt - sessionStorage.rowsAt)).toBeGreaterThan(1000)
  await shot(page, 'matches-server-down')

  await mend()
  await page.getByRole('button', { name: '刷新', exact: true }).click()
  await notice(page).waitFor({ state: 'detached' })
})
