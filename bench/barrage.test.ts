import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { countFrames, metersOf } from './meters'

const PER_SECOND = 30
const SECONDS = 60

const app = useApp()

test('a busy barrage', { timeout: 120_000 }, async () => {
  const page = await app.gallery('barrage')
  await Promise.all([
    page.waitForResponse(/JoinChatRoom/),
    page.getByRole('button', { name: 'join' }).click(),
  ])
  const meters = await metersOf(page)
  const frames = countFrames(page, SECONDS)

  const readings: string[] = []
  const before = await meters()
  const start = Date.now()
  for (let n = 1; n <= PER_SECOND * SECONDS; n++) {
    await app.control('pushChat', { chatRoomId: 'gallery', from: n, count: 1 })
    if (n % (PER_SECOND * 20) === 0) {
      const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
      readings.push(`${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
    }
    await new Promise((resolve) => setTimeout(resolve, start + (n * 1000) / PER_SECOND - Date.now()))
  }
  const { all, late } = await frames
  console.log(`barrage, ${PER_SECOND} messages a second: ${late} of ${all} frames late (budget: none)`)
  const ms = (((await meters()).TaskDuration - before.TaskDuration) * 1000) / all
  console.log(`its work on the main thread: ${ms.toFixed(1)} ms a frame`)
  console.log(`its memory (budget: flat): ${readings.join('; ')}`)
})
