import { LOCATED_PICTURES, PLACE, TURNED } from '@test/located_pictures'
import { expect, test } from 'vitest'
import { orientationIn } from '@/utils/media/exif'
import { plainPicture } from './plain_picture'

const plain = async (file: Uint8Array) =>
  Buffer.from(await (await plainPicture(new Blob([new Uint8Array(file)]))).arrayBuffer())
const table = Object.entries(LOCATED_PICTURES)

test.each(table)('%s loses the place, and stays turned as it was', async (_, file) => {
  const bytes = await plain(file)
  expect(bytes.includes(PLACE)).toBe(false)
  expect(orientationIn(new DataView(new Uint8Array(bytes).buffer, bytes.indexOf('MM\0*')))).toBe(TURNED)
  expect((await plain(bytes)).equals(bytes)).toBe(true)
})

test.each(table)('%s tells no place either when it is cut off somewhere', async (_, file) => {
  for (let length = 0; length < file.length; length++) {
    const bytes = await plain(file.subarray(0, length)).catch(() => Buffer.of())
    expect(bytes.includes(PLACE), `${length} bytes`).toBe(false)
  }
})
