/*
 * Two separate measurements of file handling. The first times the picker from the confirming tap
 * until 50 thumbnails have loaded. The second serves 200 MB from a local server, points the app's
 * video address at it, and reads the page's memory at three points of the download.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Readable } from 'node:stream'
import { expect, onTestFinished, test } from 'vitest'
import { useApp } from '../e2e/support/app'

const app = useApp()
const MIB = 1024 * 1024

test('the picker', async () => {
  await app.control('librarySamples')
  // Tall enough for the whole first page.
  const page = await app.gallery('files', { height: 1400 })
  await page.getByRole('button', { name: 'pick nine' }).click()
  // Listening on the window in the capture phase sets the mark before the handlers of the tapped
  // button run.
  await page.evaluate(() => addEventListener('click', () => performance.mark('tap'), true))
  await page.getByRole('button', { name: '确定' }).click()
  const time = await page.waitForFunction(() => {
    const shown = [...document.images].filter(
      ({ src, naturalWidth }) => src.startsWith('blob:') && naturalWidth,
    )
    // Yields false, and so goes on waiting, until 50 pictures have a width; then the duration
    // itself ends the wait and becomes its result.
    return shown.length >= 50 && performance.measure('cells', 'tap').duration
  })
  console.log(
    `picker: the first 50 cells after ${Math.round(Number(await time.jsonValue()))} ms (budget 1000)`,
  )
})

test('a download of 200 MB', async () => {
  const server = createServer((req, res) => {
    res.writeHead(206, {
      'access-control-allow-origin': '*',
      'access-control-expose-headers': '*',
      'content-range': `bytes 0-${200 * MIB - 1}/${200 * MIB}`,
    })
    // One buffer of 1 MiB is sent 200 times over, and requests other than GET get headers without
    // a body.
    Readable.from(Array(req.method === 'GET' ? 200 : 0).fill(Buffer.alloc(MIB, 1))).pipe(res)
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')
  onTestFinished(() => void server.close())
  const data = `http://127.0.0.1:${(server.address() as AddressInfo).port}/large.mp4`

  const page = await app.gallery('files', { user: true })
  await page.route('**/VideoUrl', (route) => route.fulfill({ json: { code: 200, status: 1, data } }))
  const session = await page.context().newCDPSession(page)
  await page.getByRole('button', { name: 'download a replay' }).click()
  const sizes = []
  for (const percent of [10, 50, 90]) {
    await page.waitForFunction(
      (least) => {
        // Without a progress bar this is NaN, which fails the comparison, so the text for a
        // finished download has to end the wait.
        const now = Number(document.querySelector('progress')?.value)
        return now >= least || document.body.textContent.includes('视频下载完成')
      },
      percent,
      { timeout: 60_000 },
    )
    await session.send('HeapProfiler.collectGarbage')
    const { usedSize, backingStorageSize } = await session.send('Runtime.getHeapUsage')
    sizes.push(Math.round((usedSize + backingStorageSize) / MIB))
  }
  console.log(`download of 200 MB: heap and buffers at 10, 50 and 90 %: ${sizes.join(', ')} MB`)
  // From 10 to 90 % is 160 MB, so a download kept in memory would go far beyond this limit.
  expect(sizes[2] - sizes[0]).toBeLessThan(20)
})
