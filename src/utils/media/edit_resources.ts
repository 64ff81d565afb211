// Watermarks, curves and music: what the editing tools fetch once and keep.
import { files } from '@/platform/files'
import { encodeImage } from '@/platform/images'
import { ReadableError } from '@/platform/readable_error'

const DOWNLOAD_MS = 120_000

/** Answers whether it worked. The file appears whole or not at all. */
export async function fetchResource(url: string, path: string): Promise<boolean> {
  try {
    const response = await fetch(url, { signal: AbortSignal.timeout(DOWNLOAD_MS) })
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    await files.write(path, await response.blob())
    return true
  } catch (error) {
    console.warn('download e', error)
    return false
  }
}

/** A file that is no picture is deleted, so that the next try fetches it anew. */
export async function decodeWatermark(path: string): Promise<ImageBitmap> {
  try {
    return await createImageBitmap(await files.read(path))
  } catch (cause) {
    await files.delete(path)
    throw new ReadableError('水印下载失败', { cause })
  }
}

export async function writeScaled(
  mark: ImageBitmap,
  width: number,
  height: number,
  path: string,
): Promise<void> {
  const scaled = await createImageBitmap(mark, {
    resizeWidth: width,
    resizeHeight: height,
    resizeQuality: 'high',
  })
  await files.write(path, await encodeImage(scaled, 'image/png'))
}
