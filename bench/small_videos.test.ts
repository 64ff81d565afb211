/*
 * Scrolls a grid of 2,000 small videos and reads memory after 200, 1000 and all of them.
 */
import { expect, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { metersOf } from './meters'

const VIDEOS = 2000

const app = useApp()

test('a long grid of small videos', async () => {
  await app.control('publishShortVideos', { count: VIDEOS })
  const page = await app.open()
  await page.getByRole('tab', { name: '小视频' }).click()
  const grid = page.locator('[data-staggered]')
  await grid.waitFor()
  const meters = await metersOf(page)
  const readings: string[] = []
  for (const passed of [200, 1000, VIDEOS]) {
    await grid.evaluate(async (box, count) => {
      // The grid's own attribute tells how far it has come, and it is read again after each
      // frame's scroll of 400 pixels.
      while (Number(box.dataset.staggered) < count) {
        box.parentElement?.scrollBy(0, 400)
        await new Promise(requestAnimationFrame)
      }
    }, passed)
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${passed}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  console.log(`the grid's memory (budget: flat): ${readings.join('; ')}`)
  // After 2,000 videos fewer than 40 may be in the document, so those out of sight must have been
  // removed.
  expect(await grid.getByRole('article').count()).toBeLessThan(40)
})
