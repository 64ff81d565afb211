/*
 * Checks `transImageType` on a picture that already has a converted copy and on one that needs
 * none.
 */
import md5 from 'blueimp-md5'
import { expect, test } from 'vitest'
import { files } from '@/platform/files'
import { FileTool } from '@/utils/files/file_tool'
import { CusMideaInfo } from './cus_midea_info'

test('a picture that was converted before takes that copy and stays the same picture', async () => {
  // The name has to be derived from the original path just as the record derives it, or the copy
  // is not found.
  const copy = `${FileTool.resouceImageCachePath}${md5('/a.heic')}.jpg`
  await files.write(copy, 'jpeg')
  const picked = CusMideaInfo.of({ path: '/a.heic', name: 'a', size: 1536 })
  // Converting changes the record in place; the clone leaves `picked` with its old path for the
  // comparison.
  const converted = picked.clone()
  await converted.transImageType()

  expect(converted).toMatchObject({ path: copy, thumbPath: copy, displaySize: '1.50K' })
  expect(converted.equals(picked)).toBe(true)
  expect(converted.equals(CusMideaInfo.of({ name: 'a', size: 1 }))).toBe(false)
})

test('a picture that needs no converting keeps its path', async () => {
  await files.write('/b.png', 'an ordinary picture')
  const picked = CusMideaInfo.of({ path: '/b.png' })
  await picked.transImageType()
  expect(picked.path).toBe('/b.png')
})
