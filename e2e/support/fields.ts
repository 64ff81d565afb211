import type { Locator, Page } from 'playwright-core'

/** What an input bar's field shows, with its emoji as their codes. */
export function typedText(field: Locator): Promise<string> {
  return field.evaluate(({ childNodes }) =>
    Array.from(childNodes, (node) => (node instanceof HTMLImageElement ? node.alt : node.textContent)).join(
      '',
    ),
  )
}

/** The keyboard comes, and the system puts it away without taking the focus. */
export async function dismissKeyboard(page: Page): Promise<void> {
  for (const height of [500, 812]) {
    await page.setViewportSize({ width: 375, height })
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
}
