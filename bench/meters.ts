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
