import type { Locator, Page } from 'playwright-core'

/**
 * Right after another tap, one at its place would pass for a repetition that was meant for what lay there before. Whoever
 * reads what has come takes longer than a test does, and may scroll it, which ends that.
 */
export function look(page: Page): Promise<void> {
  return page.evaluate(() => void dispatchEvent(new PointerEvent('pointercancel')))
}

let _looksFirst = false

/** From now on whoever presses something by its name looks first, on every page. */
export function lookBeforePresses(page: Page): void {
  if (_looksFirst) return
  _looksFirst = true
  const locators: Locator = Object.getPrototypeOf(page.locator('body'))
  for (const name of ['tap', 'click'] as const) {
    const press = locators[name]
    locators[name] = async function (...options) {
      await Promise.all([look(this.page()), press.apply(this, options)])
    }
  }
}
