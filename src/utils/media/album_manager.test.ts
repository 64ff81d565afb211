import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { FileTool } from '@/utils/files/file_tool'
import { AlbumManager, AlbumType } from './album_manager'

const LIMIT = 8 * 1024 * 1024

test('a page of the first of the largest albums skips missing files, and fetches no original', async () => {
  const host = fakeHost('android', {
    libraryAlbums: () => [3, 53, 53].map((count, at) => ({ id: `album${at}`, count })),
    libraryItems: () => [
      { name: 'a', size: LIMIT, thumbPath: '/tmp/a' },
      { name: 'b', size: LIMIT + 1, thumbPath: '/tmp/b' },
      { name: 'gone', size: 1 },
    ],
  })
  const onItem = vi.fn()
  const page = await AlbumManager.getSysImages(onItem, 50, AlbumType.image, 50)
  expect(page.map(({ isCanSelect }) => isCanSelect)).toEqual([true, false])
  expect(onItem).toHaveBeenLastCalledWith(undefined, true, 52)
  expect(await AlbumManager.getSysImages(onItem, 50, AlbumType.image, 53)).toEqual([])
  expect(host.sent('libraryItems')).toEqual([{ album: 'album1', kind: 'image', from: 50, to: 53 }])
  expect(host.sent('libraryFile')).toEqual([])

  const unlimited = await AlbumManager.getSysImages(undefined, 50, AlbumType.image, 50, { maxSizeLimit: -1 })
  expect(unlimited[1].isCanSelect).toBe(true)
})

test('no picker opens for a limit of 0, or without the permission', async () => {
  const host = fakeHost('ios', { requestPermission: () => 'denied' })
  const before = rootNavigator.top
  expect(await FileTool.chooseImage({ limitCount: 0 })).toBeUndefined()
  expect(host.calls).toEqual([])
  expect(await FileTool.chooseImage()).toBeUndefined()
  expect(toastOverlay.value?.message).toContain('相机和相册权限被禁用')
  expect(rootNavigator.top).toBe(before)
})
