/*
 * Joins the chat room of the barrage page, then has measurePushes send one message at a time,
 * thirty a second, each push numbered as its sender.
 */
import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { measurePushes } from './meters'

const PER_SECOND = 30

const app = useApp()

test('a busy barrage', async () => {
  const page = await app.gallery('barrage')
  await Promise.all([
    page.waitForResponse(/JoinChatRoom/),
    page.getByRole('button', { name: 'join' }).click(),
  ])
  const name = `barrage, ${PER_SECOND} messages a second`
  await measurePushes(page, { name, perSecond: PER_SECOND }, (n) =>
    app.control('pushChat', { chatRoomId: 'gallery', from: n, count: 1 }),
  )
})
