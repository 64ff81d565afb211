/*
 * Opens and leaves a playing match 20 times and looks for what stays behind. Memory, nodes and
 * listeners are printed after every fifth visit, while leftover videos, stream viewers, push
 * groups and timers fail the test.
 */
import { expect, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { pushMatch } from '../e2e/support/match_page'
import { metersOf, pushGroupsOf, timersOf } from './meters'

const VISITS = 20

const app = useApp()

test('visits to a playing match leave nothing behind', async () => {
  const page = await app.phone()
  const groups = pushGroupsOf(page)
  // Both this and the group watcher must be in place before the page opens, since they only see
  // sockets and timers created afterwards.
  const timers = await timersOf(page)
  await page.goto('/')
  await page.getByRole('navigation').waitFor()
  const meters = await metersOf(page)
  const { football } = await app.control<{ football: { matchID: number; sportType: number } }>('showcase')
  const readings: string[] = []
  const timersBefore = await timers()

  for (let n = 1; n <= VISITS; n++) {
    await pushMatch(page, football)
    await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0)
    await page.goBack()
    // Leaving takes two steps back, the first for the player and the second for the match, and
    // each has to be gone before the next step.
    await page.getByRole('region', { name: '播放器' }).waitFor({ state: 'detached' })
    await page.goBack()
    await page.getByRole('region', { name: '比赛', exact: true }).waitFor({ state: 'detached' })
    if (n % 5 > 0) continue
    const { JSHeapUsedSize, Nodes, JSEventListeners } = await meters({ collect: true })
    readings.push(
      `${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes, ${JSEventListeners} listeners`,
    )
  }
  console.log(`memory after visits to a playing match (budget: flat): ${readings.join('; ')}`)

  const patience = { timeout: 15_000 }
  expect(await page.locator('video').count()).toBe(0)
  await expect.poll(() => app.control('streamViewers'), patience).toBe(0)
  // The score's group is the lists' too.
  await expect.poll(() => [...groups].filter((group) => !/Score /.test(group)), patience).toEqual([])
  // Compared with the count before the visits, because the app has timers of its own running.
  await expect.poll(timers, patience).toBeLessThanOrEqual(timersBefore)
})
