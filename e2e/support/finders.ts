import type { Locator, Page } from 'playwright-core'
import { expect } from 'vitest'

export const button = (within: Page | Locator, name: string | RegExp) =>
  within.getByRole('button', { name, exact: true })

/** Scrolls the list down until the target is in it, which loads pages on the way. */
export async function scrollTo(list: Locator, target: Locator): Promise<Locator> {
  const isThere = async () => {
    if (await target.count()) return true
    await list.evaluate((scroller) => scroller.scrollBy(0, 400))
    return false
  }
  await expect.poll(isThere, { timeout: 30_000, interval: 40 }).toBe(true)
  await target.first().scrollIntoViewIfNeeded()
  return target
}
