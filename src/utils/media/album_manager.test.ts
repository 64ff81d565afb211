/*
 * Runs paging through the photo library and the fetching of an original against a fake host, which
 * answers with fixed albums and items and records what it is asked. The second test covers two
 * cases in which choosing pictures ends before a picker opens.
 */
import { fakeHost } from '@test/fake_host'
import { expect, test, vi } from 'vitest'
import { rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { FileTool } from '@/utils/files/file_tool'
import { AlbumManager, AlbumType } from './album_manager'
import { CusMideaInfo } from './cus_midea_info'

const LIMIT = 8 * 1024 * 1024

test('a page of the first of the largest albums skips missing files; an original is fetched on demand, and once', async () => {
  const host = fakeHost('android', {
    libraryFile: ({ id }) => `/tmp/${id}`,
    libraryAlbums: () => [3, 53, 53].map((count, at) => ({ id: `album${at}`, count })),
    libraryItems: () => [
      { name: 'a', size: LIMIT, thumbPath: '/tmp/a' },
      { name: 'b', size: LIMIT + 1, thumbPath: '/tmp/b' },
      { name: 'gone', size: 1 },
    ],
  })
  const onItem = vi.fn()
  // Fifty items from position 50 are cut to the album's 53, so the host is asked for 50 to 53. A
  // later album has to be strictly larger to win, hence `album1` and not `album2`.
  const page = await AlbumManager.getSysImages(onItem, 50, AlbumType.image, 50)
  expect(page.map(({ isCanSelect }) => isCanSelect)).toEqual([true, false])
  // The item without a thumbnail is still reported, as undefined, so the last call comes at
  // position 50 + 2 = 52.
  expect(onItem).toHaveBeenLastCalledWith(undefined, true, 52)
  expect(await AlbumManager.getSysImages(onItem, 50, AlbumType.image, 53)).toEqual([])
  expect(host.sent('libraryItems')).toEqual([{ album: 'album1', kind: 'image', from: 50, to: 53 }])
  expect(host.sent('libraryFile')).toEqual([])

  const unlimited = await AlbumManager.getSysImages(undefined, 50, AlbumType.image, 50, { maxSizeLimit: -1 })
  expect(unlimited[1].isCanSelect).toBe(true)

  const video = CusMideaInfo.of({ id: 'long.mp4', duration: 6000 })
  // The first call enters its promise in the map before it gives way, so the second finds it and
  // shares the fetch.
  const paths = await Promise.all([AlbumManager.loadFile(video), AlbumManager.loadFile(video)])
  expect([paths, host.sent('libraryFile').length]).toEqual([['/tmp/long.mp4', '/tmp/long.mp4'], 1])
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
