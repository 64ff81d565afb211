import { join } from 'node:path'
import type { Browser, BrowserContext, Page } from 'playwright-core'
import type { Plugin } from 'vite'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { launchBrowser } from './browser'
import { hurryLaunchCountdown, saveData, waitForLaunchData } from './hurry'
import { refusePosition } from './position'
import { type Saved, useService } from './service'
import { skipTeenagerSheet } from './teenager_sheet'
import { recordToasts } from './toasts'

export interface PhoneOptions extends Saved {
  width?: number
  height?: number
  /** A window with a mouse and no touch screen. */
  desk?: boolean
  /**
   * The launch screen takes its real seconds, and tabs are built ahead. Otherwise it leaves as soon as it has its
   * data, and no tab is there before its tap.
   */
  countdown?: boolean
  /** The position has never been asked for. Otherwise it has been refused. */
  asksPosition?: boolean
  /** It lasts as long as the file. Otherwise it ends with its test. */
  kept?: boolean
}

/** Gives a test file the built app, a local service with a world of its own, and phones to open it on. */
export function useApp(plugins?: Plugin[]) {
  const { origin, control, storage } = useService(plugins)
  let browser: Browser
  const phones: BrowserContext[] = []
  const crashes: string[] = []

  beforeAll(async () => {
    browser = await launchBrowser()
  })
  afterEach(async ({ task }) => {
    const last = phones.at(-1)?.pages().at(-1)
    if (last && task.result?.state === 'fail') await shot(last, `failed-${task.id}`)
    await Promise.all(phones.splice(0).map((phone) => phone.close()))
    expect(crashes.splice(0), 'uncaught errors in the page').toEqual([])
  })
  afterAll(() => browser?.close())

  /** A new phone with storage of its own, on a blank page. */
  async function phone({
    width = 375,
    height = 812,
    desk,
    firstRun,
    countdown = firstRun,
    user,
    preferences,
    asksPosition,
    kept,
  }: PhoneOptions = {}): Promise<Page> {
    const saved = await storage({ firstRun, user, preferences })
    const localStorage = Object.entries(saved).map(([name, value]) => ({ name, value }))
    const context = await browser.newContext({
      baseURL: origin(),
      viewport: { width, height },
      deviceScaleFactor: 2,
      isMobile: !desk,
      hasTouch: !desk,
      locale: 'zh-CN',
      // Pages and dialogs come and go at once, so that no test meets one that is still on its way.
      reducedMotion: 'reduce',
      timezoneId: process.env.TZ,
      storageState: { cookies: [], origins: [{ origin: origin(), localStorage }] },
    })
    if (!kept) phones.push(context)
    context.setDefaultTimeout(60_000)
    context.on('weberror', (error) => crashes.push(error.error().stack ?? String(error.error())))
    await context.addInitScript(recordToasts)
    if (preferences?.TeenagerModeAlertDate === undefined) await context.addInitScript(skipTeenagerSheet)
    if (!asksPosition) await context.addInitScript(refusePosition)
    const hurries = countdown ? [] : [hurryLaunchCountdown, waitForLaunchData, saveData]
    for (const hurry of hurries) await context.addInitScript(hurry)
    return context.newPage()
  }

  return {
    origin,
    phone,
    control,
    /** Uncaught errors in any page. A test fails if it leaves one here. */
    crashes,

    /** Starts the app and waits for the tab shell. */
    async open(options?: PhoneOptions): Promise<Page> {
      const page = await phone(options)
      await page.goto('/')
      await page.getByRole('navigation').waitFor()
      return page
    },

    /** Starts on a screen, by the id of its stop in the tour. */
    async screen(id: string, options?: PhoneOptions): Promise<Page> {
      const page = await phone(options)
      await openStop(page, id)
      return page
    },

    /** Opens one entry of the gallery: the name of a `*.gallery.tsx` file. */
    async gallery(name: string, options?: PhoneOptions): Promise<Page> {
      const page = await phone(options)
      await page.goto(`/gallery.html#${name}`)
      await page.locator('[data-gallery]').waitFor()
      return page
    },
  }
}

/** `app.screen` for a phone that had to be prepared first. */
export async function openStop(page: Page, id: string): Promise<void> {
  await page.goto(`/gallery.html#tour/${id}`)
  await _stopIsOpen(page, id)
}

/** The same without a new start, from the tour's list. */
export async function openFromList(page: Page, id: string): Promise<void> {
  await page.getByRole('button', { name: id, exact: true }).dispatchEvent('click')
  await _stopIsOpen(page, id)
}

async function _stopIsOpen(page: Page, id: string): Promise<void> {
  const tour = page.locator('[data-tour]:not([data-tour=opening])')
  await tour.waitFor({ state: 'attached' })
  expect(await tour.locator('output').allTextContents(), `opening ${id}`).toEqual([])
}

/** Saves a screenshot when SHOTS names a folder. */
export async function shot(page: Page, name: string): Promise<void> {
  if (!process.env.SHOTS) return
  await page.waitForTimeout(500)
  await page.screenshot({ path: join(process.env.SHOTS, `${name}.png`), scale: 'css' })
}
