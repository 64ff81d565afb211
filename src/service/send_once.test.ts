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
