/*
 * Measures the match list in two ways. One test sends 200 goals for a single match among 500
 * others and works out the script time of each. The other scrolls back through 2,000 past matches
 * and reads memory along the way. Both run with the service paused before they start.
 */
import type { Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { metersOf } from './meters'

const PUSHES = 200

const app = useApp()
beforeAll(() => app.control('pause'))

const openTab = (page: Page) => page.getByRole('navigation').getByText('比赛').click()
const shown = (page: Page) => page.getByRole('tabpanel').last()

test('one push', async () => {
  await app.control('addMatches', { count: 500 })
  const { matchID } = await app.control<{ matchID: number }>('startMatch', { sportType: 0 })
  await app.control('advance', { matchID, seconds: 1 })
  const page = await app.open()
  await openTab(page)
  const score = shown(page).locator(`[data-match="${matchID}"] [data-score=home]`)
  await score.waitFor()
  // The pictures' checks, the preloading of the match page and the copy for being offline are not what is measured.
  await page.waitForTimeout(7000)

  const meters = await metersOf(page)
  const before = await meters()
  let goals = 0
  for (let push = 0; push < PUSHES; push++) {
    goals = (await app.control<{ homeScoreAll: number }>('score', { matchID })).homeScoreAll
    // Far enough apart that each is drawn by itself.
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  // ScriptDuration is in seconds: a growth of 0.1 over 200 pushes makes 0.5 ms each.
  const ms = (((await meters()).ScriptDuration - before.ScriptDuration) * 1000) / PUSHES
  // The score on the page has to reach that of the last reply, so pushes that were never drawn
  // can't pass for cheap ones.
  await expect.poll(() => score.textContent(), { timeout: 60_000 }).toBe(String(goals))
  console.log(`a push on a list of 500 matches: ${ms.toFixed(2)} ms of script (budget 1 ms)`)
})

test('memory', async () => {
  const ids = await app.control<number[]>('addMatches', { count: 2000, sportType: 1, day: -3 })
  const page = await app.open()
  await openTab(page)
  await page.getByRole('tab', { name: '篮球' }).click()
  await page.getByRole('tablist').last().getByRole('tab').first().click()
  const scroller = shown(page).locator('[data-virtuoso-scroller]')
  await scroller.locator('[data-match]').first().waitFor()
  await page.waitForTimeout(2000)

  const meters = await metersOf(page)
  const readings: string[] = []
  for (const passed of [200, 1000, 2000]) {
    // The list opens at its end, on the match that is nearest to now.
    await scroller.evaluate(
      async (box, rest) => {
        // The share still above the screen: 0.9 after 200 matches, 0.5 after 1000 and 0 after
        // 2000, which is the very top.
        const goal = (box.scrollHeight - box.clientHeight) * rest
        // The spare pixel lets the loop end although scroll positions may be fractions. Moving 300
        // pixels a frame gives the list time to draw rows on the way.
        while (box.scrollTop > goal + 1) {
          box.scrollTop -= 300
          await new Promise(requestAnimationFrame)
        }
      },
      1 - passed / 2000,
    )
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${passed}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  // The first match added has to show up at the top, which proves that the scrolling went through
  // the whole list.
  await scroller.locator(`[data-match="${ids[0]}"]`).waitFor()
  console.log(`memory after scrolling through matches (budget: flat): ${readings.join('; ')}`)
})
