import type { Page } from 'playwright-core'
import { button } from './finders'
import { look } from './look'

/** Gives what the open gift sheet has chosen, which is nothing before its gifts have come. */
export async function giveGift(page: Page): Promise<void> {
  await page
    .getByRole('button', { name: /球票|免费/, pressed: true })
    .first()
    .waitFor()
  // It lies over the button that opens the sheet.
  await look(page)
  await button(page, '赠送').tap()
}
