import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import jsQR from 'jsqr'
import type { Page } from 'playwright-core'

type Area = [x: number, y: number, width: number, height: number]

/** Runs in the page: the RGBA values of a part of the picture, in Base64. */
export async function readPixels(source: string, area: Area): Promise<string> {
  const pen = new OffscreenCanvas(area[2], area[3]).getContext('2d')
  pen?.drawImage(await createImageBitmap(await (await fetch(source)).blob()), -area[0], -area[1])
  const reader = new FileReader()
  reader.readAsDataURL(new Blob([pen?.getImageData(0, 0, area[2], area[3]).data ?? '']))
  await new Promise((resolve) => reader.addEventListener('load', resolve))
  return String(reader.result).split(',')[1]
}

/** The pixels of the picture that `save` makes the stand-in host put into its album. */
export async function savedPicture(page: Page, name: string, save: () => Promise<unknown>) {
  const [download] = await Promise.all([page.waitForEvent('download'), save()])
  if (process.env.SHOTS) await download.saveAs(join(process.env.SHOTS, `${name}.png`))
  const png = await readFile(await download.path())
  const [width, height] = [png.readUInt32BE(16), png.readUInt32BE(20)]

  /** RGBA values of a part of the picture. */
  const pixels = async (area: Area) => {
    const source = `data:image/png;base64,${png.toString('base64')}`
    const encoded = await page.evaluate(`(${readPixels})(${JSON.stringify(source)}, ${JSON.stringify(area)})`)
    return new Uint8ClampedArray(Buffer.from(String(encoded), 'base64'))
  }

  /** What a scanner reads in the square at the picture's bottom right. */
  const scan = async (side = width) =>
    jsQR(await pixels([width - side, height - side, side, side]), side, side)?.data

  return { width, height, pixels, scan }
}
