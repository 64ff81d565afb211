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

/** Leaves the topmost screen by its arrow. */
export const back = (page: Page) => button(page, '返回').last().tap()

/** Scrolls the list down until the target is in it, which loads pages on the way. Long steps may pass a row. */
export async function scrollTo(list: Locator, target: Locator, step = 400): Promise<Locator> {
  const isThere = async () => {
    if (await target.count()) return true
    await list.evaluate(async (scroller, by) => {
      scroller.scrollBy(0, by)
      // The rows of the new place: of the old ones the target may be among those that go.
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
    }, step)
    return false
  }
  await expect.poll(isThere, { interval: 40 }).toBe(true)
  await target.first().scrollIntoViewIfNeeded()
  return target
}
