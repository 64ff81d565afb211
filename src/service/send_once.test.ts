import { expect, test, vi } from 'vitest'
import { UnsureError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { sendOnce } from './send_once'

test('only a try after one whose answer was lost asks, until the user has agreed or ten minutes are over', async () => {
  const ask = vi.spyOn(G, 'showConfirmDialog')
  const send = vi.fn(async () => 'sent')
  const lose = () => expect(sendOnce('gift', send.mockRejectedValueOnce(new UnsureError()))).rejects.toThrow()
  const outcome = async (deed = 'gift') => [await sendOnce(deed, send), ask.mock.calls.length]

  await expect(sendOnce('gift', send.mockRejectedValueOnce(new Error('refused')))).rejects.toThrow('refused')
  expect(await outcome()).toEqual(['sent', 0])
  await lose()
  expect(await outcome('post')).toEqual(['sent', 0])
  ask.mockResolvedValue(undefined)
  expect(await outcome()).toEqual([undefined, 1])
  ask.mockResolvedValue(true)
  expect(await outcome()).toEqual(['sent', 2])
  expect(await outcome()).toEqual(['sent', 2])
  await lose()
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 601_000)
  expect(await outcome()).toEqual(['sent', 2])
})

test.each([
  ['has it', async () => 'found', 'found', 0],
  ["doesn't have it", async () => false as const, 'sent', 0],
  ["can't tell", async () => null, undefined, 1],
  ['is out of reach', () => Promise.reject(new Error('no route')), undefined, 1],
])('after a lost answer, when the server %s', async (server, find, outcome, questions) => {
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
  const answer = vi.fn(find).mockResolvedValueOnce(null)
  await expect(sendOnce<string>(server, () => Promise.reject(new UnsureError()), answer)).rejects.toThrow()
  expect([await sendOnce(server, async () => 'sent', answer), ask.mock.calls.length]).toEqual([
    outcome,
    questions,
  ])
  const [lost, next] = answer.mock.calls
  expect(next).toEqual(lost)
})

test.each([
  ['something is', async () => 'found', undefined, 1],
  ['nothing is', async () => false as const, 'again', 0],
])('while the answer is awaited, and %s there', async (deed, find, outcome, questions) => {
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(undefined)
  let answer = (_: string) => {}
  const first = sendOnce(deed, () => new Promise<string>((resolve) => (answer = resolve)))
  expect([await sendOnce<string>(deed, async () => 'again', find), ask.mock.calls.length]).toEqual([
    outcome,
    questions,
  ])
  answer('sent')
  expect([await first, await sendOnce(deed, async () => 'another')]).toEqual(['sent', 'another'])
})

test('what the server is known to have done at once needs no second try', async () => {
  const lose = () => Promise.reject(new UnsureError())
  expect(await sendOnce<string>('known', lose, async () => 'found')).toBe('found')
  expect(await sendOnce('known', async () => 'another')).toBe('another')
})

test('what the phone has ended the app over is looked for in the next run', async () => {
  void sendOnce('cut off', () => new Promise(() => {}))
  vi.resetModules()
  const next = await import('./send_once')
  const send = vi.fn(async () => 'again')
  expect(await next.sendOnce<string>('cut off', send, async () => 'found')).toBe('found')
  expect(await next.sendOnce('cut off', send)).toBe('again')
})
