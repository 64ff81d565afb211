import type { Page } from 'playwright-core'
import { ANDROID_EVENTS_CHANNEL } from '../../src/platform/channel_names'

/** Calls the app as its host does. */
export function callApp(page: Page, method: string, args: string): Promise<void> {
  const call = JSON.stringify({ type: 'call', channel: ANDROID_EVENTS_CHANNEL, method, args })
  return page.evaluate((message) => window.korvelReceive?.(message), call)
}

/** Opens what a notification leads to. */
export const openNotification = (page: Page, payload: object) =>
  callApp(page, 'pushData', JSON.stringify(payload))
