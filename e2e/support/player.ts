import type { Page } from 'playwright-core'
import { expect } from 'vitest'

const DOUBLE_TAP_MS = 250

/** The player's controls hide by themselves, so this brings them back if need be. */
export async function pressControl(page: Page, name: string): Promise<void> {
  const pressed = async () => {
    // One player can still be leaving while the next is there.
    const found = await page.getByRole('button', { name, exact: true }).evaluateAll((all: HTMLElement[]) => {
      const shown = all.filter((one) => one.isConnected && !one.closest('[inert]'))
      if (shown.length === 1) shown[0].click()
      return shown.length
    })
    if (found === 0) {
      // The tap counts once no second has come. On a busy page that could be after the press, and undo it.
      const counted = await page.evaluateHandle((ms) => {
        const isOver = new Promise((done) =>
          addEventListener('pointerup', () => setTimeout(done, ms), { once: true }),
        )
        return { isOver }
      }, DOUBLE_TAP_MS)
      // Neither the chat of the landscape player nor a button is there.
      await page.getByRole('region', { name: '播放器' }).tap({ position: { x: 250, y: 120 } })
      await counted.evaluate(({ isOver }) => isOver)
    }
    return found
  }
  await expect.poll(pressed, { interval: 350 }).toBe(1)
}

/** Waits until a video whose address holds this is running, and gives the address. */
export async function plays(page: Page, address: RegExp): Promise<string> {
  const running = (videos: HTMLVideoElement[]) =>
    videos.find((video) => !video.paused && video.readyState > 2)?.src ?? ''
  let found = ''
  const look = async () => (found = await page.locator('video').evaluateAll(running))
  await expect.poll(look).toMatch(address)
  return found
}
