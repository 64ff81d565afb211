// Pictures as phones take them: turned by a tag, and with the place in every corner where it can be.
import { crc32, deflateSync } from 'node:zlib'
import jpeg from 'jpeg-js'

/** Wherever a picture tells the place, it is in these words. */
export const PLACE = '+39.9042+116.4074/'
/** Stored as a landscape, red beside blue. The tag makes it a portrait, red above blue. */
export const TURNED = 6
const SIZE = { width: 32, height: 16 }
const [RED, BLUE] = [
  [255, 0, 0],
  [0, 0, 255],
]
/** The same as WebP. */
const RED_AND_BLUE = '2f1fc003000f10f3bffff31f0e040249fed2032c10d1ff2856'

const _bytes = (...parts: (string | number | Uint8Array)[]) =>
  Buffer.concat(
    parts.map((part) =>
      typeof part === 'string' ? Buffer.from(part, 'latin1') : typeof part === 'number' ? _long(part) : part,
    ),
  )

function _long(value: number): Buffer {
  const bytes = Buffer.alloc(4)
  bytes.writeUInt32BE(value)
  return bytes
}

/** A TIFF block of two directories: the orientation, and behind it the GPS record. */
const EXIF = _bytes(
  ...['MM\0*', 8, '\0\x02', '\x01\x12\0\x03', 1, `\0${String.fromCharCode(TURNED)}\0\0`],
  ...['\x88\x25\0\x04', 1, 38, 0, '\0\x01', '\0\x1b\0\x07', PLACE.length, 56, 0, PLACE],
)
const XMP = `<x:xmpmeta><rdf:Description exif:GPSLatitude="${PLACE}"/></x:xmpmeta>`

function _pixels({ alpha = [] as number[], rowStart = [] as number[] }): Buffer {
  const half = (colour: number[]) =>
    Array.from({ length: SIZE.width / 2 }, () => [...colour, ...alpha]).flat()
  const row = [...rowStart, ...half(RED), ...half(BLUE)]
  return Buffer.from(Array.from({ length: SIZE.height }, () => row).flat())
}

/** With a second picture or a short film behind its end, as some phones add them. */
function _jpeg(): Buffer {
  const segment = (code: number, content: string | Buffer) => {
    const length = Buffer.alloc(2)
    length.writeUInt16BE(content.length + 2)
    return _bytes(Buffer.from([0xff, code]), length, content)
  }
  const plain = jpeg.encode({ data: _pixels({ alpha: [255] }), ...SIZE }, 95).data
  return _bytes(
    plain.subarray(0, 2),
    segment(0xe1, _bytes('Exif\0\0', EXIF)),
    segment(0xe1, `http://ns.adobe.com/xap/1.0/\0${XMP}`),
    segment(0xed, `Photoshop 3.0\0${PLACE}`),
    segment(0xfe, PLACE),
    plain.subarray(2),
    `....ftypmp42....\xa9xyz${PLACE}`,
  )
}

function _png(): Buffer {
  const chunk = (type: string, content: string | Buffer) =>
    _bytes(content.length, type, content, crc32(_bytes(type, content)))
  return _bytes(
    '\x89PNG\r\n\x1a\n',
    chunk('IHDR', _bytes(SIZE.width, SIZE.height, '\x08\x02\0\0\0')),
    chunk('eXIf', EXIF),
    chunk('iTXt', `XML:com.adobe.xmp\0\0\0\0\0${XMP}`),
    chunk('tEXt', `Comment\0${PLACE}`),
    chunk('IDAT', deflateSync(_pixels({ rowStart: [0] }))),
    chunk('IEND', ''),
    PLACE,
  )
}

function _webp(): Buffer {
  const chunk = (type: string, content: Buffer) => {
    const length = Buffer.alloc(4)
    length.writeUInt32LE(content.length)
    return _bytes(type, length, content, content.length % 2 ? '\0' : '')
  }
  const [width, height] = [SIZE.width - 1, SIZE.height - 1]
  const body = _bytes(
    'WEBP',
    chunk('VP8X', Buffer.from([0x0c, 0, 0, 0, width, 0, 0, height, 0, 0])),
    chunk('VP8L', Buffer.from(RED_AND_BLUE, 'hex')),
    chunk('EXIF', EXIF),
    chunk('XMP ', Buffer.from(XMP)),
  )
  return chunk('RIFF', body)
}

export const LOCATED_PICTURES = { 'a.jpg': _jpeg(), 'a.png': _png(), 'a.webp': _webp() }
