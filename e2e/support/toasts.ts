import type { Page } from 'playwright-core'
import { expect } from 'vitest'

declare global {
  interface Window {
    shownToasts?: { text: string; awaited: boolean; element: Element }[]
    toastRecorder?: MutationObserver
  }
}

/** Runs in the page. */
export function recordToasts(): void {
  const shown: Window['shownToasts'] = []
  window.shownToasts = shown
  window.toastRecorder = new MutationObserver(() => {
    const element = document.querySelector('[role=status][data-gravity] p')
    const last = shown.at(-1)
    if (!element || (element === last?.element && element.textContent === last.text)) return
    shown.push({ text: element.textContent, awaited: false, element })
  })
  window.toastRecorder.observe(document, { subtree: true, childList: true, characterData: true })
}

/** Every toast since the page was loaded. */
export function toasts(page: Page): Promise<string[]> {
  return page.evaluate(() => window.shownToasts?.map(({ text }) => text) ?? [])
}

/** Waits for a toast that has this text in it, however long ago it went. One that has gone counts once. */
export async function toast(page: Page, text: string): Promise<void> {
  const take = (wanted: string) => {
    const shown = window.shownToasts ?? []
    // A toast that is repeated while it shows changes nothing on the screen.
    const isShowing = (each: object) => each === shown.at(-1) && shown.at(-1)?.element.isConnected
    const found = shown.find((each) => each.text.includes(wanted) && (!each.awaited || isShowing(each)))
    if (!found) return shown.filter((each) => !each.awaited).map((each) => each.text)
    found.awaited = true
    return [wanted]
  }
  await expect.poll(() => page.evaluate(take, text), { message: 'toasts' }).toEqual([text])
}
