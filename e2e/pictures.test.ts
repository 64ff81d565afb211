/*
 * Checks how pictures behave when their download fails or is slow. Failures are made by aborting
 * requests in the browser, slowness by a small local server that holds its answers back. Success
 * is measured by served, which counts the visible pictures that have a real source, so a default
 * image never passes for a loaded one.
 */
import { once } from 'node:events'
import { createServer, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Locator } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { shot, useApp } from './support/app'

const app = useApp()

/** How many of the pictures in view came from the server, and so are no default ones. */
const served = (area: Locator) =>
  area
    .locator('img:visible')
    .evaluateAll((all: HTMLImageElement[]) => all.filter(({ src }) => /^blob:|\/storage\//.test(src)).length)

test('a failed picture is tried again when its list is refreshed', async () => {
  const page = await app.phone()
  await page.route('**/storage/team/**', (route) => route.abort())
  await page.goto('/')
  // Set up before the click so that no failure is missed. Only a failed fetch counts, not the
  // failed request of an image element.
  const lastAttempt = page.waitForEvent('requestfailed', (request) => request.resourceType() === 'fetch')
  await page.getByRole('navigation').getByText('比赛').click()
  await lastAttempt
  const rows = page.locator('[data-match]')
  await expect.poll(() => rows.locator('img[data-stand-in*=team]').count()).toBe(0)
  // Other pictures in the rows may have loaded already, so the later check asks for more than this
  // number and not for a fixed one.
  const before = await served(rows)

  await page.unrouteAll()
  await page.getByRole('button', { name: '刷新', exact: true }).click()
  await expect.poll(() => served(rows)).toBeGreaterThan(before)
})

test('failed pictures are tried again when the network is back', async () => {
  const page = await app.phone()
  await page.route('**/storage/**', (route) => route.abort())
  await page.goto('/gallery.html#def_images')
  const sample = page.getByRole('region', { name: 'loaded' })
  await sample.waitFor()
  // Lets every first attempt run out, so that none of them is still under way when the network
  // returns.
  await page.waitForLoadState('networkidle')
  await expect.poll(() => served(sample)).toBe(0)

  // The block is lifted only while the page is offline. Otherwise a retry for some other reason
  // could succeed, and the return of the network would prove nothing.
  await page.context().setOffline(true)
  await page.waitForFunction(() => !navigator.onLine)
  await page.unrouteAll()
  await page.context().setOffline(false)
  await expect.poll(() => served(sample)).toBe(4)
})

test('a slow download shows its progress, for the types that have a ring', async () => {
  // Spaces after the root element are valid in XML, so the drawing can be padded to 40,000 bytes
  // and still be shown.
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'.padEnd(40_000)
  const held: ServerResponse[] = []
  let isSlow = true
  const host = createServer((_, response) => {
    // The pictures come from another origin, hence the first header. The exact length is what
    // makes a percentage possible, and no-store keeps a cached copy from skipping the wait.
    response.writeHead(200, {
      'access-control-allow-origin': '*',
      'cache-control': 'no-store',
      'content-type': 'image/svg+xml',
      'content-length': svg.length,
    })
    if (!isSlow) return response.end(svg)
    // A quarter is sent at once, 10,000 of 40,000 bytes, which is the 25% expected below. The
    // response stays open in held.
    response.write(svg.slice(0, 10_000))
    held.push(response)
  })
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await once(host.listen(0, '127.0.0.1'), 'listening')
  // Held responses would keep the server open if a check fails, so their connections are cut too.
  onTestFinished(() => host.close().closeAllConnections())
  const url = `http://127.0.0.1:${(host.address() as AddressInfo).port}/slow.svg`

  const page = await app.phone()
  await page.route('**/storage/team/**', (route) => route.continue({ url }))
  // The default wait for the load event could last as long as the pictures are held back.
  await page.goto('/gallery.html#cus_img_cache_view', { waitUntil: 'commit' })
  const sample = page.getByRole('region', { name: 'loaded' })
  // A team's logo, a sport's team, a competition's logo, a live cover, a preview.
  const texts = () => sample.locator('div > span').allTextContents()
  await expect.poll(texts).toEqual(['', '25%', '', '25%', '25%'])
  await shot(page, 'pictures-progress')

  // The flag changes first, so that a request arriving from now on is answered in full while the
  // held ones get their remaining 30,000 bytes.
  isSlow = false
  for (const response of held) response.end(svg.slice(10_000))
  await expect.poll(() => served(sample)).toBe(5)
  expect(await page.getByRole('progressbar').count()).toBe(0)
})
