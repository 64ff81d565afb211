import type { Page } from 'playwright-core'
import { button } from './finders'

/** Gives what the open gift sheet has chosen, which is nothing before its gifts have come. */
export async function giveGift(page: Page): Promise<void> {
  await page
    .getByRole('button', { name: /球票|免费/, pressed: true })
    .first()
    .waitFor()
  await button(page, '赠送').tap()
}
