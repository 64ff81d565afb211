/*
 * Swipes through 100 short videos and measures how long after the finger lifts the next one begins
 * to move. Memory is read after every 25 clips, to show whether the feed grows with its length.
 */
import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { drag, restingBox } from '../e2e/support/touch'
import { metersOf } from './meters'

const CLIPS = 100

const app = useApp()

test('a long feed of short videos', async () => {
  await app.control('publishShortVideos', { count: CLIPS })
  const page = await app.screen('shortVideo')
  const meters = await metersOf(page)
  const pages = page.locator('[data-pages]')
  await restingBox(pages)
  const readings: string[] = []
  const waits: number[] = []

  for (let n = 1; n <= CLIPS; n++) {
    const next = pages.locator('> div').nth(n).locator('video')
    // Batches are of five, less the one refused clip.
    if (n % 5 === 4) await drag(page, [150, 500], [150, 200])
    await next.waitFor({ state: 'attached' })
    const watch = await next.evaluateHandle((video: HTMLVideoElement) => {
      const measure = async () => {
        const lift = await new Promise<Event>((done) => addEventListener('touchend', done, { once: true }))
        while (video.currentTime === 0) await new Promise(requestAnimationFrame)
        // An event's time stamp and performance.now count from the same origin, so they can be
        // subtracted.
        const wait = performance.now() - lift.timeStamp
        const top = () => video.closest('article')?.getBoundingClientRect().top ?? 0
        // The wait is already taken here; this only holds the next swipe back until the clip has
        // settled at the top.
        while (top() >= 1) await new Promise(requestAnimationFrame)
        return wait
      }
      // Wrapped in an object, because a bare promise would be awaited before the swipe that it
      // waits for could begin.
      return { wait: measure() }
    })
    await drag(page, [150, 600], [150, 150])
    waits.push(await watch.evaluate(({ wait }) => wait))
    await watch.dispose()
    if (n % 25 > 0) continue
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  waits.sort((a, b) => a - b)
  // Of the 100 sorted waits, number 50 stands for the median and number 99 is the longest.
  const [median, worst] = [waits[CLIPS / 2], waits[CLIPS - 1]].map(Math.round)
  console.log(
    `the next short video moves ${median} ms after the finger lifts, at worst ${worst} (budget: 200)`,
  )
  console.log(`the feed's memory (budget: flat): ${readings.join('; ')}`)
})
