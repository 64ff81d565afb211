/*
 * Measures the script time that one basket costs an open match tab. It scores 600 baskets first,
 * opens the tab with its trend picture and lets it settle. Then it sends 100 more and divides the
 * growth of ScriptDuration, which counts seconds, by their number.
 */
import { expect, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { openMatchTab } from '../e2e/support/match_page'
import { metersOf } from './meters'

const LINES = 600
const PUSHES = 100

const app = useApp()

test('one basket', async () => {
  await app.control('pause')
  const match = await app.control<{ matchID: number; sportType: number }>('startMatch', { sportType: 1 })
  const { matchID } = match
  // Odd numbers score for the home side and even ones for the away side, though the reply gives
  // the home total either way.
  const score = (n: number) =>
    app.control<{ homeScoreAll: number }>('score', { matchID, side: n % 2 ? 'home' : 'away', points: 1 })
  for (let line = 0; line < LINES; line++) await score(line)

  const page = await app.open()
  await openMatchTab(page, match, '赛况')
  await page.getByRole('tab', { name: '比分走势' }).click()
  await page.getByRole('img', { name: '比分走势' }).waitFor()
  // The pictures' checks are not what is measured.
  await page.waitForTimeout(4000)

  const meters = await metersOf(page)
  const before = await meters()
  let points = 0
  for (let push = 0; push < PUSHES; push++) {
    points = (await score(push)).homeScoreAll
    // Far enough apart that each is drawn by itself.
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  const ms = (((await meters()).ScriptDuration - before.ScriptDuration) * 1000) / PUSHES
  // The second footer cell has to reach the home total of the last reply.
  const total = page.getByRole('region', { name: '球员统计' }).locator('tfoot td').nth(1)
  await expect.poll(() => total.textContent(), { timeout: 60_000 }).toBe(String(points))
  console.log(
    `a basket (line, statistics and score) with ${LINES} lines loaded: ${ms.toFixed(2)} ms of script (budget 8 ms)`,
  )
})
