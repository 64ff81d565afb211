/*
 * Checks that plainPicture removes the place from photos without changing how they are turned.
 * Sample files of several formats carry a known place, which is searched for in the raw bytes of
 * the result. The same samples are then cut short or given wrong lengths, and a GIF built by hand
 * shows exactly which blocks stay.
 */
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
  // MM\0* begins the camera data. The copy gives it a buffer of its own, as a Buffer may lie
  // inside a larger shared one, which would shift the offset.
  expect(orientationIn(new DataView(new Uint8Array(bytes).buffer, bytes.indexOf('MM\0*')))).toBe(TURNED)
  // Cleaning a clean file must change nothing.
  expect((await plain(bytes)).equals(bytes)).toBe(true)
})

test.each(table)('%s tells no place either when it is cut off somewhere', async (_, file) => {
  for (let length = 0; length < file.length; length++) {
    // Failing is a fair answer for a cut file; the empty result then passes the check.
    const bytes = await plain(file.subarray(0, length)).catch(() => Buffer.of())
    expect(bytes.includes(PLACE), `${length} bytes`).toBe(false)
  }
})

test('a place behind a segment that tells a wrong length, or behind the end, is lost too', async () => {
  const { 'a.jpg': jpeg, 'a.webp': webp } = LOCATED_PICTURES
  const short = Buffer.from(jpeg)
  // The length of the first segment stands at byte 4. Made shorter by the size of the place, it
  // ends before the segment really does.
  short.writeUInt16BE(short.readUInt16BE(4) - PLACE.length, 4)
  for (const file of [short, Buffer.concat([webp, Buffer.from(PLACE)])])
    expect((await plain(file)).includes(PLACE.slice(0, 8))).toBe(false)
})

test('a GIF keeps its pictures, their times and how often they play, and nothing else', async () => {
  // Each part is led by its length, and a zero ends the block.
  const block = (start: string, ...content: string[]) =>
    `${start}${content.map((part) => String.fromCharCode(part.length) + part).join('')}\0`
  // The flag 0x80 announces a table of two colours, six bytes.
  const head = `GIF89a\x01\0\x01\0\x80\0\0${'\xff\0\0'.repeat(2)}`
  const frame =
    block('!\xf9', '\0\x0a\0\0') + block(`,\0\0\0\0\x01\0\x01\0\x80${'\0\0\xff'.repeat(2)}\x02`, 'D\x01')
  const pictures = [block('!\xff', 'NETSCAPE2.0', '\x01\0\0'), frame, frame]
  const told = [block('!\xff', 'XMP DataXMP', PLACE), block('!\xfe', PLACE), PLACE]
  const file = [head, told[0], pictures[0], pictures[1], told[1], pictures[2], ';', told[2]].join('')
  // latin1 turns each character into one byte, so lengths and marks survive.
  const bytes = await plain(Buffer.from(file, 'latin1'))
  expect(bytes.toString('latin1')).toBe([head, ...pictures, ';'].join(''))
})
