import type { Page } from 'playwright-core'
import { type Envelope, endpointOf } from '../support/endpoints'

/** What a bad server sends in place of the service's reply. */
export type Misbehaviour = (reply: Envelope) => { status: number; body?: Envelope }
/** Called when the tour has signed somebody in, before the app knows. */
export type SignIn = (user: { nickName: string }) => Promise<unknown>

declare global {
  interface Window {
    /** Nothing leaves the reply as it is. */
    replyFor(url: string, text: string): Promise<ReturnType<Misbehaviour> | undefined>
  }
}

/** Runs in the page. `page.route` would do the same, but it turns the browser's cache off. */
function passRepliesThrough() {
  const send = window.fetch
  window.fetch = async (...request) => {
    const response = await send(...request)
    if (!response.headers.get('content-type')?.includes('json')) return response
    const other = await window.replyFor(response.url, await response.clone().text())
    return other ? Response.json(other.body ?? null, { status: other.status }) : response
  }
}

/** Runs in the page: what comes back asks at a random moment, so that not all clients do at once. Here it is the first. */
function hurryComebacks() {
  const { random } = Math
  Math.random = () => random() / 100
}

/** A new phone costs more than a visit, so the visits share this one. */
export async function reusable(page: Page) {
  let server: Misbehaviour | undefined
  let onSignIn: SignIn | undefined
  await page.exposeFunction('replyFor', async (url: string, text: string) => {
    if (url.endsWith('/sandbox/signIn')) await onSignIn?.(JSON.parse(text).data)
    return endpointOf(url) ? server?.(JSON.parse(text)) : undefined
  })
  await page.addInitScript(passRepliesThrough)
  await page.addInitScript(hurryComebacks)
  const devTools = await page.context().newCDPSession(page)
  await page.goto('/ping')
  const saved = await page.evaluate(() => ({ ...localStorage }))

  return {
    page,
    /** From now on the app meets this server; without one, the local service as it is. */
    meet(misbehave?: Misbehaviour, signedIn?: SignIn): void {
      server = misbehave
      onSignIn = signedIn
      page.removeAllListeners()
    },
    /** The service answers the open page well again. */
    mend(): void {
      server = undefined
    },
    /** Leaves the app, and gives the phone the storage that it had at first. */
    async wipe(): Promise<void> {
      await page.goto('/ping')
      await devTools.send('Storage.clearDataForOrigin', {
        origin: new URL(page.url()).origin,
        storageTypes: 'all',
      })
      await page.evaluate((saved) => {
        sessionStorage.clear()
        Object.assign(localStorage, saved)
      }, saved)
      await devTools.send('Page.resetNavigationHistory')
    },
  }
}
