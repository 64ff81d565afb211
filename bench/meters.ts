import type { Page } from 'playwright-core'

/** Answers a function that reads the browser's meters of the page. */
export async function metersOf(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  return async ({ collect = false } = {}) => {
    if (collect) await session.send('HeapProfiler.collectGarbage')
    const { metrics } = await session.send('Performance.getMetrics')
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]))
  }
}

/** A frame and a half. */
const LATE_MS = 25

/** The frames that the page draws in that time, and how many of them come late. */
export function countFrames(page: Page, seconds: number) {
  return page.evaluate(
    async ([ms, lateMs]) => {
      const count = { all: 0, late: 0 }
      let last = await new Promise(requestAnimationFrame)
      for (const end = last + ms; last < end; count.all++) {
        const now = await new Promise(requestAnimationFrame)
        if (now - last > lateMs) count.late++
        last = now
      }
      return count
    },
    [seconds * 1000, LATE_MS],
  )
}
