/*
 * Drives the photo viewer and the image cropper with touch gestures and checks where the picture
 * ends up. The viewer tests read the picture's box after each gesture and compare it with a screen
 * 375 wide and 812 high. The cropper test decodes the image that comes out, so it checks the
 * pixels and not just the frame.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { drag, pinch, quickTaps, restingBox } from './support/touch'

const app = useApp()

const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()
const photo = (page: Page, number: number) => restingBox(page.getByAltText(`第${number}张图片`))

test('the viewer pages by swipe, asks for more, saves, and closes on a tap', async () => {
  const page = await app.gallery('photo_viewer')
  await tap(page, 'album')
  await page.getByText('2/3').waitFor()
  await photo(page, 2)
  // The swipe goes 290 px to the left. The counter then reads 3/5 instead of 3/3, because more
  // pictures have been added by the time the last one is reached.
  await drag(page, [330, 400], [40, 410])
  await page.getByText('3/5').waitFor()
  expect(await photo(page, 3)).toMatchObject({ x: 0, width: 375 })

  const [download] = await Promise.all([page.waitForEvent('download'), tap(page, '保存图片')])
  expect(download.suggestedFilename()).toMatch(/\.svg$/)
  await page.getByText('8', { exact: true }).waitFor()

  await quickTaps(page, [180, 150], 1)
  await page.getByText('3/5').waitFor({ state: 'detached' })
})

test('the viewer zooms by double tap and pinch, and a zoomed photo pans before it pages', async () => {
  const page = await app.gallery('photo_viewer')
  await tap(page, 'album')
  const { centre } = await photo(page, 2)
  // The zoom is threefold and keeps the tapped point in place: 100 - 3 * 100 gives x = -200, and 3
  // * 375 gives the width 1125.
  await quickTaps(page, [100, centre[1]], 2)
  expect(await photo(page, 2)).toMatchObject({ x: -200, width: 1125 })
  await shot(page, 'photo-zoomed')
  await drag(page, [330, 400], [40, 400])
  // A drag of 290 px moves the left edge from -200 to -490 or beyond. The counter must not change,
  // as the zoomed photo still has room to pan.
  expect((await photo(page, 2)).x).toBeLessThanOrEqual(-490)
  await page.getByText('2/3').waitFor()

  await quickTaps(page, centre, 2)
  expect(await photo(page, 2)).toMatchObject({ x: 0, width: 375 })
  // Spreading the fingers from 100 to 200 doubles 375 to 750. Closing them from 300 to 50 would
  // leave 750 / 6 = 125, less than the screen's width, so the photo returns to 375.
  await pinch(page, centre, 100, 200)
  expect((await photo(page, 2)).width).toBeCloseTo(750, 0)
  await pinch(page, centre, 300, 50)
  expect(await photo(page, 2)).toMatchObject({ x: 0, width: 375 })
})

test('a long picture starts at its top and is dragged to its end', async () => {
  const page = await app.gallery('photo_viewer')
  await tap(page, 'long picture')
  expect(await photo(page, 1)).toMatchObject({ y: 0, height: 1875 })
  // Two drags of 600 px ask for 1200, but only 1875 - 812 = 1063 px lie below the screen. The
  // picture must stop with its lower end at the screen's edge.
  for (const _ of [1, 2]) await drag(page, [180, 700], [180, 100])
  expect((await photo(page, 1)).y).toBe(812 - 1875)
})

test('the cropper cuts what the dragged frame shows, and a second cut replaces the first', async () => {
  const page = await app.gallery('image_crop')
  const frame = page.getByRole('img', { name: '裁剪框' })
  const result = () =>
    page.getByAltText('result').evaluate(async (image: HTMLImageElement) => {
      // An image that cannot be decoded yet gives undefined sizes instead of an error, so the poll
      // simply tries again.
      const bitmap = await createImageBitmap(image).catch(() => undefined)
      const pen = new OffscreenCanvas(1, 1).getContext('2d')
      // Drawing the whole cut into one pixel gives a single colour to compare.
      if (bitmap) pen?.drawImage(bitmap, 0, 0, 1, 1)
      return {
        size: [bitmap?.width, bitmap?.height],
        colour: [...(pen?.getImageData(0, 0, 1, 1).data ?? [])],
      }
    })

  await tap(page, 'square from a wide photo')
  const { x, y, width } = await restingBox(frame)
  await drag(page, [x, y], [x + width / 2, y + width / 2])
  // The frame's box is read again, because the first drag, from its corner to its middle, has
  // changed it.
  await drag(page, (await restingBox(frame)).centre, [370, 100])
  await shot(page, 'crop-dragged')
  await tap(page, '裁剪')
  await page.getByText('/tmp/gallery/crop.jpg').waitFor()
  await expect.poll(result).toEqual({ size: [400, 400], colour: [0, 0xaa, 0, 255] })

  await tap(page, '4:3 from a tall photo')
  await restingBox(frame)
  await tap(page, '裁剪')
  // The new size differs from the 400 by 400 of the first cut, so a result left over from before
  // cannot pass.
  await expect.poll(result).toMatchObject({ size: [480, 360] })
})
