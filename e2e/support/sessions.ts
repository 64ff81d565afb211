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

/** Another tab of the browser tells that the session has ended, or who is signed in now. */
export async function tellOfUser(send: ReturnType<typeof control>, page: Page, id?: string) {
  const user = id ? JSON.stringify(await send('signIn', { id })) : ''
  await page.evaluate((value) => {
    localStorage.setItem('user', value)
    window.dispatchEvent(new StorageEvent('storage', { key: 'user', newValue: value }))
  }, user)
}
