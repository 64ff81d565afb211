import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { drag } from '../e2e/support/touch'
import { metersOf } from './meters'

const CLIPS = 100

const app = useApp()

test('a long feed of short videos', { timeout: 240_000 }, async () => {
  await app.control('publishShortVideos', { count: CLIPS })
  const page = await app.screen('shortVideo')
  const meters = await metersOf(page)
  const pages = page.locator('[data-pages]')
  const readings: string[] = []
  const waits: number[] = []

  for (let n = 1; n <= CLIPS; n++) {
    const next = pages.locator('> div').nth(n).locator('video')
    // Batches are of five, less the one refused clip.
    if (n % 5 === 4) await drag(page, [150, 500], [150, 200])
    await next.waitFor({ state: 'attached' })
    const wait = next.evaluate(async (video: HTMLVideoElement) => {
      while (video.readyState < video.HAVE_FUTURE_DATA) await new Promise(requestAnimationFrame)
      video.closest('article')?.scrollIntoView()
      const start = performance.now()
      while (video.currentTime === 0) await new Promise(requestAnimationFrame)
      return performance.now() - start
    })
    waits.push(await wait)
    if (n % 25 > 0) continue
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  waits.sort((a, b) => a - b)
  const [median, worst] = [waits[CLIPS / 2], waits[CLIPS - 1]].map(Math.round)
  console.log(
    `the next short video moves ${median} ms after its page arrives, at worst ${worst} (budget: 200)`,
  )
  console.log(`the feed's memory (budget: flat): ${readings.join('; ')}`)
})
