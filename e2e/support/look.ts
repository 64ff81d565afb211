import type { Page } from 'playwright-core'

/**
 * For a press of what costs something, right after another at its place: it would pass for a repetition that was meant
 * for what lay there before. Whoever reads what has come takes longer than a test does, and may scroll it, which ends that.
 */
export function look(page: Page): Promise<void> {
  return page.evaluate(() => void dispatchEvent(new PointerEvent('pointercancel')))
}
