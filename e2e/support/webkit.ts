import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { afterAll, afterEach, beforeAll, beforeEach, expect, inject, vi } from 'vitest'
import { hasWebKit } from '../../tools/browsers.mjs'
import { refusePosition } from './position'
import { type Saved, useService } from './service'
import { skipTeenagerSheet } from './teenager_sheet'
import { WebKitPhone } from './webkit_phone'

/** Runs in the page. */
function reportCrashes(): void {
  const report = (error: unknown) =>
    navigator.sendBeacon('/crash', error instanceof Error ? `${error}\n${error.stack}` : String(error))
  // Without an error it is only a note, such as that a ResizeObserver goes on in the next frame.
  addEventListener('error', ({ error }) => error && report(error))
  addEventListener('unhandledrejection', ({ reason }) => report(reason))
}

/** Runs scripts in every page before the app's own, which the driver can't, and hears of uncaught errors. */
function pageScripts(crashes: string[]): Plugin {
  const scripts = [reportCrashes, refusePosition, skipTeenagerSheet].map((run) => `(${run})();`).join('\n')
  return {
    name: 'page-scripts',
    configurePreviewServer({ middlewares }) {
      middlewares.use('/crash', async (request, response) => {
        crashes.push(Buffer.concat(await request.toArray()).toString())
        response.end()
      })
      middlewares.use(async ({ url = '' }, response, next) => {
        const { pathname } = new URL(url, 'http://localhost')
        const page = { '/': 'index.html', '/gallery.html': 'gallery.html' }[pathname]
        if (!page) return next()
        const html = await readFile(join(inject('outDir'), page), 'utf8')
        response.setHeader('Content-Type', 'text/html')
        response.end(html.replace('<head>', `<head><script>${scripts}</script>`))
      })
    },
  }
}

/** `useApp` for the engine of iPhones: the same app and service, driven by plain WebDriver. */
export function useWebKit(plugins: Plugin[] = []) {
  const crashes: string[] = []
  const { origin, control, storage } = useService([pageScripts(crashes), ...plugins])
  let driver: ChildProcess | undefined
  let address = ''
  let phone: WebKitPhone | undefined

  const isMissing = !hasWebKit() && !process.env.CI
  beforeEach(({ skip }) => skip(isMissing, 'needs WebKitWebDriver and Xvfb'))
  beforeAll(async () => {
    if (isMissing) return
    // A process group of its own, because the script ends its group.
    driver = spawn('e2e/support/webkit.sh', { detached: true, stdio: ['pipe', 'pipe', 'ignore'] })
    // The run was killed, and has left this worker behind.
    process.once('disconnect', () => driver?.stdin?.end())
    const [port] = await once(driver.stdout ?? driver, 'data')
    address = `http://127.0.0.1:${String(port).trim()}`
    await vi.waitFor(() => fetch(`${address}/status`), { timeout: 30_000 })
  })
  afterEach(async ({ task }) => {
    if (task.result?.state === 'fail') await phone?.shot(`failed-${task.id}`)
    await phone?.close()
    phone = undefined
    expect(crashes.splice(0), 'uncaught errors in the page').toEqual([])
  })
  afterAll(() => void driver?.stdin?.end())

  return {
    control,
    /** A new phone on an address, or on a stop of the tour. There is one at a time. */
    async open(place: string, saved: Saved = {}): Promise<WebKitPhone> {
      phone = await WebKitPhone.start(address)
      await phone.goto(`${origin()}/ping`)
      await phone.run((all) => void Object.assign(localStorage, all), await storage(saved))
      await phone.goto(origin() + (place.startsWith('/') ? place : `/gallery.html#tour/${place}`))
      return phone
    },
  }
}
