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
function countFrames(page: Page, seconds: number) {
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

const ROUNDS = 3
const ROUND_SECONDS = 20

/** Calls `push` so often a second for a minute, with its number, and prints what the page makes of it. */
export async function measurePushes(
  page: Page,
  { name, perSecond }: { name: string; perSecond: number },
  push: (n: number) => Promise<unknown>,
) {
  const meters = await metersOf(page)
  const total = { all: 0, late: 0, seconds: 0 }
  const readings: string[] = []
  for (let round = 0, n = 0; round < ROUNDS; round++) {
    const before = await meters()
    const frames = countFrames(page, ROUND_SECONDS)
    const start = Date.now()
    for (let sent = 1; sent <= perSecond * ROUND_SECONDS; sent++) {
      await push(++n)
      await new Promise((resolve) => setTimeout(resolve, start + (sent * 1000) / perSecond - Date.now()))
    }
    const { all, late } = await frames
    total.all += all
    total.late += late
    total.seconds += (await meters()).TaskDuration - before.TaskDuration
    // Between the rounds, since a forced collection of all garbage holds up a frame or more.
    const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
    readings.push(`${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
  }
  console.log(`${name}: ${total.late} of ${total.all} frames late (budget: none)`)
  console.log(`its work on the main thread: ${((total.seconds * 1000) / total.all).toFixed(1)} ms a frame`)
  console.log(`its memory (budget: flat): ${readings.join('; ')}`)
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
