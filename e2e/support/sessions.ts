import type { Locator, Page } from 'playwright-core'
import type { control } from '../../test/control'
import { button } from './finders'

/**
 * Taps something that needs a user, just after every session has ended. The login opens for the tap's own call, or
 * for one that a live match or a tap before it has caused.
 */
export async function tapWithoutSession(send: ReturnType<typeof control>, page: Page, target: Locator) {
  await send('expireSessions')
  await target.tap({ timeout: 10_000 }).catch(() => button(page, /^138/).first().waitFor())
}

/** In another tab of the browser the user signs out, and this one signs in. */
export async function switchUser(send: ReturnType<typeof control>, page: Page, id: string) {
  const tell = (user: string) =>
    page.evaluate((newValue) => {
      localStorage.setItem('user', newValue)
      window.dispatchEvent(new StorageEvent('storage', { key: 'user', newValue }))
    }, user)
  await tell('')
  await tell(JSON.stringify(await send('signIn', { id })))
}
