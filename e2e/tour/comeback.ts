import type { Page } from 'playwright-core'
import { button } from '../support/finders'
import type { Misbehaviour, reusable } from './reusable'

type Phone = Awaited<ReturnType<typeof reusable>>

/** How a page fails, and how the cause goes without a tap on the page. */
export interface Comeback {
  server?: Misbehaviour
  /** The user's session ends before the page opens. */
  endsSession?: boolean
  mend(phone: Phone, user: string): Promise<unknown>
}

/** Another page over this one and back, or another tab of the shell. */
async function _showAgain(page: Page): Promise<void> {
  // A page can have shortcuts of its own.
  const tabs = page.getByRole('navigation').filter({ has: page.locator('[aria-current=true]') })
  if (await tabs.count()) {
    const shown = await tabs.locator('[aria-current=true]').innerText()
    for (const tab of [tabs.getByRole('button').nth(2), button(tabs, shown)]) await tab.dispatchEvent('click')
    return
  }
  await page.evaluate(() => {
    history.replaceState(history.state, '', `${location.hash}/covered`)
    dispatchEvent(new Event('hashchange'))
  })
  await page.locator('[data-route="/about"]:not([data-covered])').waitFor()
  await page.goBack()
}

const FAILED = /暂无|错误|失败|不给力|点击(刷新|重试)/
/** Clocks, the sign of a running minute, a player's title that hides, and a camera that starts. */
const MOVES = /\d:\d\d|^.$| VS |加载中/

/** What a user misses on a page that reads like this, and what tells of a failure there. */
export function gaps(sound: string[], texts: string[]): string[] {
  const missing = sound.filter((text) => !texts.includes(text) && !MOVES.test(text))
  const failures = texts.filter((text) => !sound.includes(text) && FAILED.test(text))
  return [...missing.map((text) => `missing: ${text}`), ...failures]
}

export const COMEBACKS: Record<string, Comeback> = {
  'it is shown again': {
    server: () => ({ status: 502 }),
    async mend({ page, mend }) {
      mend()
      await _showAgain(page)
    },
  },
  'the network is back': {
    // No reply can have this status, so `fetch` fails, though the phone still believes that it is online.
    server: () => ({ status: 0 }),
    async mend({ page, mend }) {
      await page.context().setOffline(true)
      mend()
      await page.context().setOffline(false)
    },
  },
  'the user has signed in again': {
    endsSession: true,
    async mend({ page }, user) {
      const choice = button(page, new RegExp(`^1\\d+.*${user}`))
      if (!(await choice.count())) return
      await choice.dispatchEvent('click')
      await choice.waitFor({ state: 'detached' })
    },
  },
}
