/** What was asked for as a picture. A refusal, like a network's login page, can come with status 200. */
export async function pictureOf(response: Response): Promise<Blob> {
  const picture = await response.blob()
  if (/json|text/.test(picture.type)) throw new Error(`${picture.type} in place of a picture`)
  return picture
}

/** Draws the picture at that size and encodes it as "image/jpeg", "image/png" or "image/webp". */
export function encodeImage(image: ImageBitmap, type: string, scale = 1): Promise<Blob> {
  const canvas = _canvas(image.width * scale, image.height * scale)
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height)
  return _encode(canvas, type)
}

const SEEK_MS = 10_000

/** The picture at that second of a video, or its last one, and the video's length in milliseconds. */
export async function videoFrame(
  data: Blob,
  second: number,
): Promise<{ image: ImageBitmap; duration: number }> {
  const video = document.createElement('video')
  const src = URL.createObjectURL(data)
  let timer: ReturnType<typeof setTimeout> | undefined
  try {
    await new Promise((onseeked, onerror) => {
      timer = setTimeout(onerror, SEEK_MS)
      const onloadedmetadata = () => (video.currentTime = Math.min(second, video.duration))
      Object.assign(video, { muted: true, preload: 'auto', onloadedmetadata, onseeked, onerror, src })
    })
    return { image: await createImageBitmap(video), duration: Math.round(video.duration * 1000) }
  } finally {
    clearTimeout(timer)
    video.removeAttribute('src')
    video.load()
    URL.revokeObjectURL(src)
  }
}

/** Phones refuse a larger canvas. */
const MAX_PIXELS = 16_000_000

/** That part of the picture as a PNG, at full size if that is within `maxPixels`. */
export function cropImage(
  image: CanvasImageSource,
  { x, y, width, height }: { x: number; y: number; width: number; height: number },
  maxPixels = MAX_PIXELS,
): Promise<Blob> {
  const scale = Math.min(1, Math.sqrt(maxPixels / (width * height)))
  const canvas = _canvas(width * scale, height * scale)
  canvas.getContext('2d')?.drawImage(image, x, y, width, height, 0, 0, canvas.width, canvas.height)
  return _encode(canvas, 'image/png')
}

function _canvas(width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  canvas.width = Math.max(1, Math.round(width))
  canvas.height = Math.max(1, Math.round(height))
  return canvas
}

function _encode(canvas: HTMLCanvasElement, type: string): Promise<Blob> {
  return new Promise((resolve, reject) => {
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Could not encode the picture'))), type)
  })
}
