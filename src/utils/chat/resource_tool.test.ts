/*
 * Runs the sticker download three times against a faked `fetch`, to show that a stored file
 * outlives later failures.
 */
import { expect, test, vi } from 'vitest'
import { files } from '@/platform/files'
import { ResModel, ResourceTool } from './resource_tool'

test('a failed download ends the run, and the next run fetches only what is missing', async () => {
  const stored = async () => (await files.list(new ResModel('').localPath)).length
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('picture'))

  fetch.mockResolvedValueOnce(new Response('first')).mockResolvedValueOnce(new Response('', { status: 404 }))
  await ResourceTool.loadGifRes()
  // The first sticker is stored by now and skipped, so this rejection meets the second.
  fetch.mockRejectedValueOnce(new TypeError('offline'))
  await ResourceTool.loadGifRes()
  expect(await stored()).toBe(1)

  await ResourceTool.loadGifRes()
  expect(await stored()).toBe(12)
  // Still `first`, not `picture`: the third run fetched the other 11 only.
  expect(await (await files.read(new ResModel('666.png').localPath)).text()).toBe('first')
})
