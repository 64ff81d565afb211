import type { Page } from 'playwright-core'

export const median = (values: number[]) => Math.round(values.toSorted((a, b) => a - b)[values.length >> 1])

/** To the speed of a cheap phone. */
export async function slowDown(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
}

/** Answers a function that reads the browser's meters of the page. */
export async function metersOf(page: Page) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  // The tests' own look at every change would be measured too.
  await page.evaluate(() => window.toastRecorder?.disconnect())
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

/** The groups whose pushes the page has joined and not left. */
export function pushGroupsOf(page: Page): Set<string> {
  const groups = new Set<string>()
  page.on('websocket', (socket) =>
    socket.on('framesent', ({ payload }) => {
      const { Command, Action, IDs = [] } = JSON.parse(String(payload))
      for (const id of IDs) groups[Command === 'JoinGroup' ? 'add' : 'delete'](`${Action} ${id}`)
    }),
  )
  return groups
}

/** Keeps the ids of the timers that are still to fire in `window.timers`. */
function countTimers() {
  const timers = new Set<number>()
  const { setTimeout, setInterval, clearTimeout } = window
  const clear = (id: number) => {
    timers.delete(id)
    clearTimeout(id)
  }
  Object.assign(window, {
    timers,
    clearTimeout: clear,
    clearInterval: clear,
    setInterval(...args: [() => void, number]) {
      const id = Number(setInterval(...args))
      timers.add(id)
      return id
    },
    setTimeout(task: (...args: unknown[]) => void, ms: number, ...args: unknown[]) {
      const run = () => {
        timers.delete(id)
        task(...args)
      }
      const id = Number(setTimeout(run, ms))
      timers.add(id)
      return id
    },
  })
}

/** For a page that hasn't been opened yet: answers a function that counts the timers still to fire. */
export async function timersOf(page: Page) {
  await page.addInitScript(countTimers)
  return () => page.evaluate(() => Reflect.get(window, 'timers').size as number)
}
