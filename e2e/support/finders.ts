import type { Locator, Page } from 'playwright-core'
import { expect } from 'vitest'

const named =
  (role: 'button' | 'heading' | 'region' | 'tab' | 'textbox') =>
  (within: Page | Locator, name: string | RegExp) =>
    within.getByRole(role, { name, exact: true })

export const button = named('button')
export const field = named('textbox')
export const heading = named('heading')
export const region = named('region')
export const tab = named('tab')

/** The arrow of the topmost screen, which has none while its code is still on its way. */
export const backArrow = (page: Page) => button(page, '返回').and(page.locator(':not([inert] *)')).last()
export const back = (page: Page) => backArrow(page).tap()

/** Scrolls the list down until the target is in it, which loads pages on the way. Long steps may pass a row. */
export async function scrollTo(list: Locator, target: Locator, step = 400): Promise<Locator> {
  const isThere = async () => {
    if (await target.count()) {
      // Rows above may grow just then, and the list drop it. This fails, and it is looked for again.
      await target.first().scrollIntoViewIfNeeded({ timeout: 1000 })
      return true
    }
    await list.evaluate(async (scroller, by) => {
      // A card whose code is still on its way has yet to show what it holds.
      if (scroller.querySelector('[aria-label=加载中]')) return
      scroller.scrollBy(0, by)
      // The rows of the new place: of the old ones the target may be among those that go.
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
    }, step)
    return false
  }
  await expect.poll(isThere, { interval: 40 }).toBe(true)
  return target
}
