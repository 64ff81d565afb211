import { expect, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { changing } from '@/request/changes_settled'
import { G } from '@/utils/g'
import { Loader } from './loader'

test('a form loads after what is being saved of its kind, and waits for nothing else', async () => {
  void changing('player', new Promise(() => {}))
  let save = () => {}
  void changing('team', new Promise<void>((resolve) => (save = resolve)))
  const load = (isEdited: 'team' | 'album') => {
    const request = vi.fn(async () => 'loaded')
    new Loader({ request, isEdited }).mount()
    return request
  }
  const [team, album] = [load('team'), load('album')]
  await vi.waitFor(() => expect(album).toHaveBeenCalled())
  expect(team).not.toHaveBeenCalled()
  save()
  await vi.waitFor(() => expect(team).toHaveBeenCalled())
})

test('a form is opened with nothing that is known to be old', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const request = vi.fn().mockResolvedValueOnce('春训')
  const loader = new Loader({ request, shows: 'album' }).mount()
  expect(await loader.upToDate('album')).toBe('春训')
  request.mockRejectedValue(new Error('lost'))
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'album' }))
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2))
  expect(await loader.upToDate('album')).toBeUndefined()
  request.mockResolvedValue('夏训')
  expect(await loader.upToDate('album')).toBe('夏训')
})
