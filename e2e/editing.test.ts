/*
 * Puts photos and videos through the editor and measures the result in pixels, seconds and sound
 * instead of trusting the page's own report. `brightness` turns a picture or a frame into rows of
 * grey values, and `playedLength` waits until a video really runs before it reads the length. The
 * positions and thresholds in the checks belong to the test pictures and the gallery's videos, so
 * they have to change together with those. Encoding is slow, which is why some waits take the long
 * limit.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'

const app = useApp()
/** For what encodes a video. */
const SLOW = { timeout: 200_000 }

/** The brightness, 0 to 255, of a picture or a video's frame, row by row. */
function brightness(view: Locator) {
  return view.evaluate(async (source: HTMLImageElement | HTMLVideoElement) => {
    // An image has `decode` and a video doesn't; waiting for it makes sure that there are pixels
    // to copy.
    if ('decode' in source) await source.decode()
    const { width, height } = await createImageBitmap(source)
    const context = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D
    context.drawImage(source, 0, 0)
    return Array.from({ length: height }, (_, y) => {
      const { data } = context.getImageData(0, y, width, 1)
      return Array.from({ length: width }, (_, x) => (data[x * 4] + data[x * 4 + 1] + data[x * 4 + 2]) / 3)
    })
  })
}

async function playedLength(video: Locator) {
  await video.waitFor(SLOW)
  // A position above 0 shows that the video plays and not merely that its length is known.
  await expect.poll(() => video.evaluate((it: HTMLVideoElement) => it.currentTime)).toBeGreaterThan(0)
  return Math.round(await video.evaluate((it: HTMLVideoElement) => it.duration))
}

test('every filter and the watermark set a sideways photo upright', async () => {
  const page = await app.gallery('editing')
  // Orientation 6: the dark corner, stored at the bottom left, belongs at the top left.
  const jpeg = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(240, 160)
    const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D
    context.fillStyle = '#7a9468'
    context.fillRect(0, 0, 240, 160)
    context.fillStyle = '#000'
    context.fillRect(20, 100, 40, 40)
    return [...new Uint8Array(await (await canvas.convertToBlob({ type: 'image/jpeg' })).arrayBuffer())]
  })
  const exif = Buffer.from(
    'ffd8ffe100224578696600004d4d002a00000008000101120003000000010006000000000000',
    'hex',
  )
  // Drops the first two bytes of the canvas's JPEG, its start marker, because the header put
  // before it already begins with one.
  const buffer = Buffer.concat([exif, Buffer.from(jpeg.slice(2))])
  await page.locator('input').setInputFiles({ name: 'a.jpg', mimeType: 'image/jpeg', buffer })
  await page.getByAltText('水印').waitFor(SLOW)
  await shot(page, 'filters')

  const results = await page.locator('[data-gallery] img').all()
  expect(results).toHaveLength(13)
  for (const result of results) {
    const rows = await brightness(result)
    // The darkest value in rows 10 to 69 of a strip 60 pixels wide. The square stored at x 20 to
    // 60 and y 100 to 140 turns to x 20 to 60 and y 20 to 60, so it falls into the strip at 10,
    // while the strip at 90 shows bare ground. The margin of 15 leaves room for filters that
    // flatten the contrast.
    const darkest = (x: number) => Math.min(...rows.slice(10, 70).flatMap((row) => row.slice(x, x + 60)))
    // Stored as 240 by 160, the upright picture has to be 160 wide and 240 high.
    expect([rows[0].length, rows.length]).toEqual([160, 240])
    expect(darkest(10)).toBeLessThan(darkest(90) - 15)
  }
  const stamped = await brightness(page.getByAltText('水印'))
  // Looks for the light mark near the bottom right, comparing the brightest of columns 120 to 153
  // with column 60 of the same row.
  expect(Math.max(...stamped[229].slice(120, 154))).toBeGreaterThan(stamped[229][60] + 30)
})

test.each(['edit and upload', 'the same without sound'])(
  'a video is cut, slowed, stamped and played: %s',
  async (name) => {
    const page = await app.gallery('editing', { user: true })
    await page.getByRole('button', { name }).click()
    expect(await playedLength(page.locator('video'))).toBe(8)
    expect(await page.locator('video').getAttribute('src')).toContain('/media/uploaded/')
    await shot(page, name)
    const { progress } = JSON.parse(await page.getByLabel(name).innerText())
    expect(progress.length).toBeGreaterThan(1)

    const isMarked = async (frame: number) => {
      const rows = await brightness(page.getByAltText(`frame ${frame}`))
      expect([rows[0].length, rows.length]).toEqual([320, 180])
      // The upright of the "K", against the ground above it.
      const x = name === 'edit and upload' ? 120 : 107
      return rows[90][x] > rows[76][x] + 20
    }
    // The first frame has to be free of the mark and the later one has to carry it, so a mark over
    // the whole video would fail too.
    expect([await isMarked(0), await isMarked(3)]).toEqual([false, true])
  },
)

test.each(['MP4', 'HLS'])(
  '30 seconds of an %s replay get music, and little else is fetched',
  async (kind) => {
    const page = await app.gallery('editing')
    const fetched: string[] = []
    page.context().on('request', (request) => {
      if (/\/media\/(?:segment|replay)\/.*\.(?:ts|mp4)/.test(request.url()) && request.method() === 'GET') {
        // A request for a part is noted by its range, one for a whole file by its address. An
        // entry with .mp4 in it therefore means that a replay was fetched whole, which the last
        // check on this list rules out.
        fetched.push(request.headers().range ?? request.url())
      }
    })
    const name = `cut an ${kind} replay`
    await page.getByRole('button', { name }).click()
    expect(await page.getByLabel(name).innerText(SLOW)).toBe('[0.5,1]')
    const video = page.locator('video')
    expect(await playedLength(video)).toBe(30)
    if (kind === 'HLS') expect(fetched).toHaveLength(17)
    else expect(new Set(fetched).size).toBeLessThan(7)
    expect(fetched.filter((each) => each.includes('.mp4'))).toEqual([])

    // The replay's own sound is at volume 0, so all that can be heard is the music.
    const loudest = await video.evaluate(async (it: HTMLVideoElement) => {
      it.pause()
      it.currentTime = 0.1
      // The event comes from a later task, so a listener added after the assignment still catches
      // it. The pause keeps this early frame in place for the brightness check below.
      await new Promise((seeked) => it.addEventListener('seeked', seeked))
      const sound = await new OfflineAudioContext(1, 1, 8000).decodeAudioData(
        await (await fetch(it.src)).arrayBuffer(),
      )
      // Decoding resamples to the context's 8000 samples a second, so the slice from 200000 to
      // 208000 is second 25 to 26, near the end of the 30.
      return Math.max(...sound.getChannelData(0).slice(25 * 8000, 26 * 8000))
    })
    expect(loudest).toBeGreaterThan(0.05)
    const bar = (await brightness(video)).at(-1) ?? []
    // Finds where the bottom row first gets darker than 170 and scales that place to a width of
    // 180. In a row of 360 pixels, index 182 gives 91. If no pixel is dark enough the index is -1
    // and the check fails.
    expect(Math.abs((bar.findIndex((value) => value < 170) / bar.length) * 180 - 91)).toBeLessThan(0.9)
  },
)
