import { encodeImage } from '@/platform/images'
import { exifOf, orientationIn } from '@/utils/media/exif'

type Bytes = Uint8Array<ArrayBuffer>

// What a file needs to look as it does. All else tells of the photo, or is another one.
const JPEG_LOOKS = /^(?:JFIF|ICC_PROFILE|Adobe)\0/
const PNG_LOOKS = /^(?:[A-Z]...|tRNS|cHRM|gAMA|iCCP|sBIT|sRGB|cICP|bKGD|pHYs|acTL|fcTL|fdAT|eXIf)$/
const WEBP_LOOKS = /^(?:VP8.|ALPH|ANIM|ANMF|ICCP)$/
const GIF_LOOKS = /^(?:,|!\xf9|!\xff.(?:NETSCAPE|ANIMEXTS))/s

const _text = (bytes: Bytes, from: number, length: number) =>
  String.fromCharCode(...bytes.subarray(from, from + length))

/** Overwrites a part, so that nothing moves. Camera data goes on telling how the photo is turned. */
function _clear(bytes: Bytes, from: number, to: number): void {
  const start = _text(bytes, from, 4) === 'Exif' ? from + 6 : from
  const old = bytes.slice(start, to)
  bytes.fill(0, start, to)
  if (/^(?:II|MM)/.test(_text(old, 0, 2))) bytes.set(exifOf(_orientation(old)).subarray(0, old.length), start)
}

/** Browsers show a photo with broken camera data as it is stored. */
function _orientation(exif: Bytes): number {
  try {
    return orientationIn(new DataView(exif.buffer)) || 1
  } catch {
    return 1
  }
}

/** Where the next segment of a JPEG begins. Picture data has marks of its own. */
function _nextSegment(bytes: Bytes, from: number): number {
  for (let at = bytes.indexOf(0xff, from); at >= 0; at = bytes.indexOf(0xff, at + 1)) {
    const code = bytes[at + 1]
    if (code > 1 && code < 0xff && (code < 0xd0 || code > 0xd7)) return at
  }
  return bytes.length
}

/** Without what follows its end: a second picture, or a short film. */
function _jpeg(bytes: Bytes): Bytes {
  let at = 0
  let end = 2
  for (;;) {
    const next = _nextSegment(bytes, end)
    // Picture data follows its segment. Whatever else lies between two is skipped by readers.
    if (bytes[at + 1] !== 0xda) bytes.fill(0, end, next)
    at = next
    if (at === bytes.length || bytes[at + 1] === 0xd9) return bytes.subarray(0, at + 2)
    end = at + 2 + ((bytes[at + 2] << 8) | bytes[at + 3])
    if (bytes[at + 1] >= 0xe0 && !JPEG_LOOKS.test(_text(bytes, at + 4, 12))) _clear(bytes, at + 4, end)
  }
}

function _checksum(bytes: Bytes): number {
  let sum = -1
  for (const byte of bytes) {
    sum ^= byte
    for (let bit = 0; bit < 8; bit++) sum = (sum >>> 1) ^ (sum & 1 && 0xedb88320)
  }
  return ~sum
}

function _png(bytes: Bytes): Bytes[] {
  const view = new DataView(bytes.buffer)
  const parts = [bytes.subarray(0, 8)]
  for (let at = 8, type = ''; at + 8 <= bytes.length && type !== 'IEND'; ) {
    type = _text(bytes, at + 4, 4)
    const end = at + 12 + view.getUint32(at)
    if (type === 'eXIf') {
      _clear(bytes, at + 8, end - 4)
      view.setUint32(end - 4, _checksum(bytes.subarray(at + 4, end - 4)))
    }
    if (PNG_LOOKS.test(type)) parts.push(bytes.subarray(at, end))
    at = end
  }
  return parts
}

function _webp(file: Bytes): Bytes {
  const view = new DataView(file.buffer)
  const bytes = file.subarray(0, 8 + view.getUint32(4, true))
  for (let at = 12; at + 8 <= bytes.length; ) {
    const end = at + 8 + view.getUint32(at + 4, true)
    if (!WEBP_LOOKS.test(_text(bytes, at, 4))) _clear(bytes, at + 8, end)
    at = end + (end % 2)
  }
  return bytes
}

function _gif(bytes: Bytes): Bytes[] {
  const colours = (flags: number) => (flags & 0x80 ? 3 << ((flags & 7) + 1) : 0)
  let at = 13 + colours(bytes[10])
  const parts = [bytes.subarray(0, at)]
  while (/[,!]/.test(_text(bytes, at, 1))) {
    const start = at
    at += bytes[start] === 0x2c ? 11 + colours(bytes[start + 9]) : 2
    while (bytes[at]) at += bytes[at] + 1
    at++
    if (GIF_LOOKS.test(_text(bytes, start, 11))) parts.push(bytes.subarray(start, at))
  }
  return [...parts, bytes.subarray(at, at + 1)]
}

/**
 * The same picture, not encoded anew, in a file that doesn't tell where, when and with what it was taken. Fails for what
 * can't be read.
 */
export async function plainPicture(picture: Blob): Promise<Blob> {
  const bytes = new Uint8Array(await picture.arrayBuffer())
  const head = _text(bytes, 0, 12)
  if (head.startsWith('\xff\xd8')) return new Blob([_jpeg(bytes)])
  if (head.startsWith('\x89PNG')) return new Blob(_png(bytes))
  if (/^RIFF.{4}WEBP/s.test(head)) return new Blob([_webp(bytes)])
  if (head.startsWith('GIF8')) return new Blob(_gif(bytes))
  const image = await createImageBitmap(picture)
  return encodeImage(image, 'image/jpeg').finally(() => image.close())
}
