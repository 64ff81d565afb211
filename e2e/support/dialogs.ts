import type { Page } from 'playwright-core'

/** Waits until no dialog or sheet is left. One that is sliding out would be found beside the next. */
export const closed = (page: Page) => page.waitForFunction(() => !document.querySelector('[role=dialog]'))
