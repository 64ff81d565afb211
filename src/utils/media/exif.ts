const ORIENTATION_TAG = 0x0112
/** The EXIF block lies among the first segments, each of which has at most 64 KiB. */
const HEAD_BYTES = 256 * 1024

/** A JPEG's EXIF orientation, 0 when it has none. Fails on a block that is cut off. */
export async function readOrientation(photo: Blob): Promise<number> {
  const view = new DataView(await photo.slice(0, HEAD_BYTES).arrayBuffer())
  if (view.getUint16(0) !== 0xffd8) return 0
  const isHeader = (at: number) => at + 8 < view.byteLength && view.getUint16(at) > 0xffda
  for (let at = 2; isHeader(at); at += 2 + view.getUint16(at + 2)) {
    if (view.getUint16(at) !== 0xffe1 || view.getUint32(at + 4) !== 0x45786966) continue
    const tiff = at + 10
    const little = view.getUint16(tiff) === 0x4949
    const directory = tiff + view.getUint32(tiff + 4, little)
    for (let n = 0; n < view.getUint16(directory, little); n++) {
      const entry = directory + 2 + n * 12
      if (view.getUint16(entry, little) === ORIENTATION_TAG) return view.getUint16(entry + 8, little)
    }
  }
  return 0
}
