import type { Page } from 'playwright-core'
import { expect } from 'vitest'

/** The player's controls hide by themselves, so this brings them back if need be. */
export async function pressControl(page: Page, name: string): Promise<void> {
  const pressed = async () => {
    const found = await page
      .getByRole('button', { name, exact: true })
      .evaluateAll((all: HTMLElement[]) =>
        all.filter((one) => !one.closest('[inert]')).map((one) => one.click()),
      )
    if (found.length === 0)
      await page.getByRole('region', { name: '播放器' }).tap({ position: { x: 90, y: 120 } })
    return found.length
  }
  await expect.poll(pressed, { timeout: 20_000, interval: 600 }).toBe(1)
}
