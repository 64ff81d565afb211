/*
 * Opens a live match on a phone, takes the chat room's id from the app's own join request and
 * waits until the video really plays. Only then do the messages and gifts start.
 */
import { test } from 'vitest'
import { openStop, useApp } from '../e2e/support/app'
import { measurePushes } from './meters'

const MESSAGES = 20
const GIFTS = 2
/** Of every four that "pushChat" can send, the third is a gift and the first a text. */
const [TEXT, GIFT] = [0, 2]

const app = useApp()

test('a busy chat over a playing stream', async () => {
  const page = await app.phone()
  const [join] = await Promise.all([
    page.waitForResponse(/JoinChatRoom/, { timeout: 45_000 }),
    openStop(page, 'liveRoomMatchDetailMain'),
  ])
  const { chatRoomId } = join.request().postDataJSON()
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some((video) => video.currentTime > 0),
  )
  const push = (from: number) => app.control('pushChat', { chatRoomId, from, count: 1 })
  const name = `chat, ${MESSAGES} messages and ${GIFTS} gifts a second`
  // Every tenth push brings a gift too: push 10 sends number 40 as a text and 42 as a gift.
  await measurePushes(page, { name, perSecond: MESSAGES }, async (n) => {
    await push(4 * n + TEXT)
    if (n % (MESSAGES / GIFTS) === 0) await push(4 * n + GIFT)
  })
})
