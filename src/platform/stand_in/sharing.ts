/*
 * Gets stored files and links out to the user. `share` prefers the browser's own share sheet and
 * otherwise falls back to a download for a picture or the clipboard for text, each with a note to
 * the tester.
 */
import { copyText } from '../clipboard'
import { files } from '../files'
import { HostError } from '../host'
import { encodeImage } from '../images'
import type { ShareState } from '../system'
import { askTester } from './tester_sheet'

/** Hands the tester a file. */
export function download(data: Blob, name: string): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(data)
  link.download = name
  link.click()
  // Revoking at once could break off a download that has barely begun.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

export async function readAsFile(path: string): Promise<File> {
  const data = await files.read(path)
  return new File([data], path.slice(path.lastIndexOf('/') + 1), { type: data.type })
}

/** Without Web Share the tester gets the picture or the link; whether it is passed on stays unknown. */
export async function share(item: {
  title?: string
  text?: string
  imagePath?: string
}): Promise<ShareState> {
  const { title, text, imagePath } = item
  // A path without a file counts as no picture, so the text can still be shared.
  const image = imagePath && (await files.exists(imagePath)) ? await readAsFile(imagePath) : undefined
  if (!image && !text) throw new HostError('bad_arguments', 'Nothing to share')
  // Empty strings become undefined, so that only what is really there gets offered.
  const data = { title: title || undefined, text: text || undefined, files: image && [image] }
  if (navigator.canShare?.(data)) {
    try {
      await navigator.share(data)
      return 'success'
    } catch (error) {
      // AbortError means the share sheet was dismissed. Any other error goes on to the fallback
      // below.
      if ((error as Error).name === 'AbortError') return 'cancel'
    }
  }
  if (image) {
    download(image, image.name)
    await askTester('图片已下载', '此浏览器无法直接分享，请把图片发送给好友')
  } else if (text) {
    await askTester((await copyText(text)) ? '链接已复制，可粘贴给好友' : '请复制链接发送给好友', text)
  }
  return 'unknown'
}

/** Fails in a browser that cannot decode HEIC. */
export async function heicToJpg({
  heicPath,
  jpgPath,
}: {
  heicPath: string
  jpgPath?: string
}): Promise<string> {
  // Without a target, 'a.heic' becomes 'a.heic.jpg' beside it.
  const target = jpgPath ?? `${heicPath}.jpg`
  const image = await createImageBitmap(await files.read(heicPath))
  await files.write(target, await encodeImage(image, 'image/jpeg').finally(() => image.close()))
  return target
}
