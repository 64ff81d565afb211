import { test } from 'vitest'
import { openStop, useApp } from '../e2e/support/app'
import { countFrames, metersOf } from './meters'

const MESSAGES = 20
const GIFTS = 2
const SECONDS = 60
/** Of every four that "pushChat" can send, the third is a gift and the first a text. */
const [TEXT, GIFT] = [0, 2]

const app = useApp()

test('a busy chat over a playing stream', { timeout: 180_000 }, async () => {
  const page = await app.phone()
  const [join] = await Promise.all([
    page.waitForResponse(/JoinChatRoom/, { timeout: 45_000 }),
    openStop(page, 'liveRoomMatchDetailMain'),
  ])
  const { chatRoomId } = join.request().postDataJSON()
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some((video) => video.currentTime > 0),
  )
  const meters = await metersOf(page)
  const frames = countFrames(page, SECONDS)

  const readings: string[] = []
  const before = await meters()
  const start = Date.now()
  const push = (from: number) => app.control('pushChat', { chatRoomId, from, count: 1 })
  for (let n = 1; n <= MESSAGES * SECONDS; n++) {
    await push(4 * n + TEXT)
    if (n % (MESSAGES / GIFTS) === 0) await push(4 * n + GIFT)
    if (n % (MESSAGES * 20) === 0) {
      const { JSHeapUsedSize, Nodes } = await meters({ collect: true })
      readings.push(`${n}: ${(JSHeapUsedSize / 2 ** 20).toFixed(1)} MB, ${Nodes} nodes`)
    }
    await new Promise((resolve) => setTimeout(resolve, start + (n * 1000) / MESSAGES - Date.now()))
  }
  const { all, late } = await frames
  console.log(
    `chat, ${MESSAGES} messages and ${GIFTS} gifts a second: ${late} of ${all} frames late (budget: none)`,
  )
  const ms = (((await meters()).TaskDuration - before.TaskDuration) * 1000) / all
  console.log(`its work on the main thread: ${ms.toFixed(1)} ms a frame`)
  console.log(`its memory (budget: flat): ${readings.join('; ')}`)
})
