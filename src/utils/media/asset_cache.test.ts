/*
 * Checks when the kept video information is dropped.
 */
import { expect, test } from 'vitest'
import { CusMidea } from '@/models/content/media_models'
import { AssetCache } from './asset_cache'

test('video information is kept until there is too much of it', () => {
  const first = AssetCache.setVideoInfo('/0.mp4', new CusMidea())
  for (let i = 1; i < 100; i++) AssetCache.setVideoInfo(`/${i}.mp4`, new CusMidea())
  expect(AssetCache.getVideoInfo('/0.mp4')).toBe(first)
  // The size is checked before adding, so this makes 101 entries; the next read finds more than
  // 100 and clears them all.
  AssetCache.setVideoInfo('/100.mp4', new CusMidea())
  expect(AssetCache.getVideoInfo('/0.mp4')).toBeUndefined()
})
