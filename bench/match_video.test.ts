import { expect, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { pushMatch } from '../e2e/support/match_page'
import { metersOf } from './meters'

const VISITS = 20

const app = useApp()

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

test('visits to a playing match leave nothing behind', { timeout: 240_000 }, async () => {
  const page = await app.phone()
  const groups = new Set<string>()
  page.on('websocket', (socket) =>
    socket.on('framesent', ({ payload }) => {
      const { Command, Action, IDs = [] } = JSON.parse(String(payload))
      for (const id of IDs) groups[Command === 'JoinGroup' ? 'add' : 'delete'](`${Action} ${id}`)
    }),
  )
  await page.addInitScript(countTimers)
  await page.goto('/')
  await page.getByRole('navigation').waitFor()
  const meters = await metersOf(page)
  const timers = () => page.evaluate(() => Reflect.get(window, 'timers').size as number)
  const { football } = await app.control<{ football: { matchID: number; sportType: number } }>('showcase')
  const readings: string[] = []
  const timersBefore = await timers()

  for (let n = 1; n <= VISITS; n++) {
    await pushMatch(page, football)
    await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0)
    await page.goBack()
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
  await expect.poll(timers, patience).toBeLessThanOrEqual(timersBefore)
})
