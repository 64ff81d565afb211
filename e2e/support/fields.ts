import type { Locator } from 'playwright-core'

/** What an input bar's field shows, with its emoji as their codes. */
export function typedText(field: Locator): Promise<string> {
  return field.evaluate(({ childNodes }) =>
    Array.from(childNodes, (node) => (node instanceof HTMLImageElement ? node.alt : node.textContent)).join(
      '',
    ),
  )
}
