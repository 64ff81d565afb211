/*
 * Scrolls two feeds through 2,000 rows and prints late frames, main thread time per frame and
 * memory. Both tests only prepare their page and then share scrollThrough, which moves the list
 * inside the page frame by frame and stops four times to read the meters.
 */
import type { Locator, Page } from 'playwright-core'
import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { metersOf } from './meters'

const ITEMS = 2000
const READINGS = 4
const PIXELS_A_FRAME = 100
/** A frame and a half. */
const LATE_MS = 25

const app = useApp()

test('the feed scrolled through 2,000 items', async () => {
  await app.control('repeatPosts', { count: ITEMS })
  const page = await app.screen('find')
  await scrollThrough(page, page.locator('[data-virtuoso-scroller]'), 'the feed')
})

test('the same-city feed scrolled through 2,000 posts', async () => {
  await app.control('repeatPosts', { count: ITEMS })
  const page = await app.open()
  await page.getByRole('tab', { name: '同城' }).click()
  await page.getByRole('heading', { name: '同城赛事' }).waitFor()
  await scrollThrough(
    page,
    page.locator('[aria-hidden=false] [data-virtuoso-scroller]'),
    'the same-city feed',
  )
})

async function scrollThrough(page: Page, feed: Locator, name: string) {
  // A row has to be there first: without one, topRow gives NaN, the comparison with the goal fails
  // and the scrolling would end at once.
  await feed.locator('[data-index]').first().waitFor()
  const meters = await metersOf(page)

  const frames = { all: 0, late: 0 }
  const readings: string[] = []
  const before = await meters()
  // With 2,000 items and four readings the goals are rows 500, 1000, 1500 and 2000.
  for (let row = ITEMS / READINGS; row <= ITEMS; row += ITEMS / READINGS) {
    const { all, late } = await feed.evaluate(
      async (list, [until, step, lateMs]) => {
        const count = { all: 0, late: 0 }
        const topRow = () => Number(list.querySelector('[data-index]')?.getAttribute('data-index'))
        // Each pass scrolls 100 pixels and waits for one frame, so the passes counted are the
        // frames drawn. A gap of 33 ms between two frames counts as late, one of 17 ms doesn't.
        for (let last = await new Promise(requestAnimationFrame); topRow() < until; count.all++) {
          list.scrollBy(0, step)
          const now = await new Promise(requestAnimationFrame)
          if (now - last > lateMs) count.late++
          last = now
        }
        return count
      },
      [row, PIXELS_A_FRAME, LATE_MS],
    )
    frames.all += all
    frames.late += late
    // Collected between two stretches of scrolling, so that the pause falls into no counted frame.
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${row}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  const ms = (((await meters()).TaskDuration - before.TaskDuration) * 1000) / frames.all
  console.log(
    `${name}: ${frames.late} of ${frames.all} frames late (budget: under 1 %), ${ms.toFixed(1)} ms each`,
  )
  console.log(`its memory (budget: flat): ${readings.join('; ')}`)
}
