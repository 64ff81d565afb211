const ORIENTATION_TAG = 0x0112
/** The EXIF block lies among the first segments, each of which has at most 64 KiB. */
const HEAD_BYTES = 256 * 1024

/** A JPEG's EXIF orientation, 0 when it has none. Fails on a block that is cut off. */
export async function readOrientation(photo: Blob): Promise<number> {
  const view = new DataView(await photo.slice(0, HEAD_BYTES).arrayBuffer())
  if (view.getUint16(0) !== 0xffd8) return 0
  const isHeader = (at: number) => at + 8 < view.byteLength && view.getUint16(at) > 0xffda
  for (let at = 2; isHeader(at); at += 2 + view.getUint16(at + 2)) {
    const isExif = view.getUint16(at) === 0xffe1 && view.getUint32(at + 4) === 0x45786966
    const orientation = isExif && orientationIn(new DataView(view.buffer, at + 10))
    if (orientation) return orientation
  }
  return 0
}

/** The same for a block itself, which is the same in every format. */
export function orientationIn(exif: DataView): number {
  const little = exif.getUint16(0) === 0x4949
  const directory = exif.getUint32(4, little)
  for (let n = 0; n < exif.getUint16(directory, little); n++) {
    const entry = directory + 2 + n * 12
    if (exif.getUint16(entry, little) === ORIENTATION_TAG) return exif.getUint16(entry + 8, little)
  }
  return 0
}

/** A block that tells nothing else. */
export function exifOf(orientation: number): Uint8Array<ArrayBuffer> {
  const block = new Uint8Array(26)
  block.set([0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, ORIENTATION_TAG >> 8, ORIENTATION_TAG & 255, 0, 3])
  block.set([0, 0, 0, 1, 0, orientation], 14)
  return block
}
