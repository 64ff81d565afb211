/*
 * Checks the cache, saved JSON, file name and picture helpers against the file store, which starts
 * empty in each test. Files are written first, then the helper runs, then its answer or the paths
 * left behind are compared. The browser's canvas and the phone's converter are replaced by small
 * fakes, so sizes and failures can be chosen exactly.
 */
import { fakeHost } from '@test/fake_host'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { files } from '@/platform/files'
import { HostError } from '@/platform/host'
import { G } from '@/utils/g'
import { CacheTool } from './cache_tool'
import { FileTool } from './file_tool'
import { JsonTool } from './json_tool'

const MIB = 1024 * 1024
const paths = async () => (await files.list('/')).map(({ path }) => path)

// Some tests compare the whole tree, so a file left by an earlier test would fail them.
beforeEach(() => files.delete('/'))

test.each([
  [0, '0.00B'],
  [1024, '1024.00B'],
  [1536, '1.50K'],
  [MIB, '1024.00K'],
])('a cache of %i bytes reads %s, without what can be made again', async (size, text) => {
  // A unit is kept up to and including 1024 of it: 1024 bytes still read as bytes, while 1536 /
  // 1024 gives 1.50K.
  await files.write('/tmp/adImageCache/a.png', new Uint8Array(size))
  await files.write('/tmp/videoCache/deep/b.mp4', 'video')
  expect(await CacheTool.loadCache()).toBe(text)
  // The five bytes of the video are in none of the expected texts, and loadCache has deleted it by
  // now.
  expect(await paths()).toEqual(['/tmp/adImageCache/a.png'])
})

test('clearing the cache spares documents and folders of a like name', async () => {
  // /tmp2 begins with the same letters as /tmp, so comparing bare prefixes would delete it too.
  for (const path of ['/tmp/a', '/tmp/b/c', '/tmp2/d', '/documents/e']) await files.write(path, 'x')
  await CacheTool.clearCache()
  expect(await paths()).toEqual(['/tmp2/d', '/documents/e'])
})

test('the saved home feed is read until it gives something, then kept', async () => {
  // The first text can't be parsed; the second can, but is a list. Neither failure may be
  // remembered, or the loop below would get undefined.
  for (const broken of ['{"a":', '[1]']) {
    await files.write(JsonTool.getSaveJsonFilePath('homeRecommendData'), broken)
    expect(await G.homeRecommendCacheJsonData()).toBeUndefined()
  }
  for (const run of [1, 2]) {
    await JsonTool.createJsonFlie('homeRecommendData', { run })
    // The second round has { run: 2 } on disk and still gets the first value.
    expect(await G.homeRecommendCacheJsonData()).toEqual({ run: 1 })
  }
})

test('a new file name takes its extension from the file, not from a folder or a query', () => {
  expect(FileTool.getFileName('https://k.co/a.JPG?v=1.2')).toMatch(/^\d+_[a-zA-Z]{6}\.jpg$/)
  expect(FileTool.getFileName('https://k.co/photo')).toMatch(/^\d+_[a-zA-Z]{6}$/)
})

test('a picture of 20 MiB shrinks in its own proportions until it fits, and until the phone can draw it', async () => {
  let maximum = Infinity
  const canvas = {
    width: 0,
    height: 0,
    getContext: () => undefined,
    toBlob(done: BlobCallback) {
      const area = canvas.width * canvas.height
      // At 2.5 bytes a pixel, 4000 x 3000 makes 30,000,000 bytes, over the limit of 20,971,520,
      // and 3200 x 2400 makes 19,200,000, which fits. A null is how a canvas tells that it could
      // not make the picture.
      done(area > maximum ? null : new Blob([new Uint8Array(area * 2.5)]))
    },
  }
  vi.stubGlobal('document', { createElement: () => canvas })
  vi.stubGlobal('createImageBitmap', async () => ({ width: 4000, height: 3000, close() {} }))
  onTestFinished(() => void vi.unstubAllGlobals())

  // One byte below the limit the same path comes back, and exactly at the limit a new file is
  // made.
  await files.write('/tmp/a.BMP', new Uint8Array(20 * MIB - 1))
  expect(await G.compressImg('/tmp/a.BMP')).toBe('/tmp/a.BMP')
  await files.write('/tmp/a.BMP', new Uint8Array(20 * MIB))
  const path = await G.compressImg('/tmp/a.BMP')
  expect(path).toMatch(/^\/tmp\/resourceFromNet\/\w+\.jpg$/)
  expect([canvas.width, canvas.height, await files.size(path)]).toEqual([3200, 2400, 19_200_000])
  maximum = 5_000_000
  await G.compressImg('/tmp/a.BMP')
  // 3200 x 2400 has 7,680,000 pixels and is now refused; 2400 x 1800 has 4,320,000 and passes.
  expect([canvas.width, canvas.height]).toEqual([2400, 1800])
})

test('a HEIC photo is swapped only for a JPEG that is really there', async () => {
  // The two heads differ only in their brand, heic and mif1. The second file is kept although the
  // converter names a JPEG that exists.
  await files.write('/tmp/a', '\0\0\0\x18ftypheic')
  await files.write('/tmp/b', '\0\0\0\x18ftypmif1')
  await files.write('/tmp/a.jpg', 'jpeg')
  const convert = (path: string, heic_to_jpg: () => unknown) => {
    fakeHost('android', { heic_to_jpg })
    return G.formatImg(path)
  }
  expect(await convert('/tmp/a', () => '/tmp/a.jpg')).toBe('/tmp/a.jpg')
  expect(await convert('/tmp/b', () => '/tmp/a.jpg')).toBe('/tmp/b')
  expect(await convert('/tmp/a', () => '/tmp/missing.jpg')).toBe('/tmp/a')
  expect(await convert('/tmp/a', () => Promise.reject(new HostError('unsupported')))).toBe('/tmp/a')
})
