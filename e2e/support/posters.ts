import jsQR from 'jsqr'
import type { Locator, Page } from 'playwright-core'
import { button } from './finders'
import { savedPicture } from './pictures'
import { restingBox } from './touch'

/** Saves the open poster through its share sheet, or with `tap`. What it answers reads the code that the screen shows there. */
export async function savePoster(
  page: Page,
  name: string,
  tap = async () => {
    await button(page, '更多').last().tap()
    return () => button(page, '下载').tap()
  },
) {
  await page.locator('article [aria-busy=true]').first().waitFor({ state: 'detached' })
  const poster = await restingBox(page.getByRole('article').last())
  const picture = await savedPicture(page, name, await tap())
  const density = picture.width / poster.width
  /** RGBA values of the strip beside a view, in which nothing should stand. */
  const besides = async (view: Locator) => {
    const box = await view.boundingBox()
    if (!box) return undefined
    const strip = [box.x + box.width + 2 - poster.x, box.y - poster.y, 5, box.height] as const
    const [x, y, width, height] = strip.map((length) => Math.round(length * density))
    return picture.pixels([x, y, width, height])
  }
  const scan = async (code: Locator) => {
    const box = await code.boundingBox()
    if (!box) return undefined
    const margin = 4
    const [x, y, side] = [box.x - poster.x - margin, box.y - poster.y - margin, box.width + 2 * margin].map(
      (length) => Math.round(length * density),
    )
    return jsQR(await picture.pixels([x, y, side, side]), side, side)?.data
  }
  return { ...picture, scan, besides }
}
