/*
 * Checks that the selection page cleans up the file copies of videos, even when they finish
 * loading in another order than they were selected. The photo library is replaced by one whose
 * files arrive when the test says so.
 */
import { expect, test, vi } from 'vitest'
import { StretchPreview } from '@/components/video/stretch_preview'
import { files } from '@/platform/files'
import { PhotoLibrary } from '@/platform/photo_library'
import { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { SelShortVideoViewState } from './sel_short_video_state'

test('of all videos that were looked at, only the selected one keeps its copy, and that until the page goes', async () => {
  vi.spyOn(StretchPreview.prototype, 'play').mockResolvedValue()
  // Holds, for each video, the function that lets its file arrive.
  const arrivals: Record<string, () => void> = {}
  vi.spyOn(PhotoLibrary, 'file').mockImplementation(async (id) => {
    await new Promise<void>((resolve) => (arrivals[id] = resolve))
    await files.write(`/tmp/${id}.mp4`, 'video')
    return `/tmp/${id}.mp4`
  })
  const [a, b, c] = ['a', 'b', 'c'].map((id) => CusMideaInfo.of({ id, duration: 9000 }))
  const copies = async () => (await files.list('/tmp')).map(({ path }) => path)
  const state = new SelShortVideoViewState({}).mount()

  void state.select(a)
  // Works only because select reaches the mocked library before its first wait; otherwise there
  // would be no entry for a yet.
  arrivals.a()
  await vi.waitFor(() => expect(a.path).toBeDefined())
  void state.select(b)
  void state.select(c)
  arrivals.c()
  // The file of b arrives last, though c has been selected since. Its copy has to be dropped on
  // arrival, and that of a on the change of selection.
  arrivals.b()
  await vi.waitFor(async () => expect([await copies(), c.path]).toEqual([['/tmp/c.mp4'], '/tmp/c.mp4']))
  // Disposes of the state, which must remove the last copy too.
  state.unmount()
  await vi.waitFor(async () => expect(await copies()).toEqual([]))
})
