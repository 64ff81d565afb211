import type { BarcodeDetector } from 'barcode-detector/ponyfill'
import wasmUrl from 'zxing-wasm/reader/zxing_reader.wasm?url'
import { awaited } from './lost_code'

let _detector: BarcodeDetector | undefined

async function _load(): Promise<BarcodeDetector> {
  const { BarcodeDetector, prepareZXingModule } = await awaited(import('barcode-detector/ponyfill'))
  prepareZXingModule({ overrides: { locateFile: () => wasmUrl } })
  return new BarcodeDetector({ formats: ['qr_code'] })
}

/** The text of a QR code in the picture, if it has one. The engine loads on first use. */
export async function readQrCode(picture: Blob | HTMLVideoElement): Promise<string | undefined> {
  _detector ??= await _load()
  return (await _detector.detect(picture))[0]?.rawValue
}
