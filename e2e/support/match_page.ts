import type { Page } from 'playwright-core'
import { rewrite } from './endpoints'
import { openNotification } from './host_calls'

type Match = { matchID: number; sportType: number }

/** A stream would start by itself and cover the header. */
export function withoutStreams(page: Page) {
  return rewrite(page, 'MatchLiveSources', (reply) => Object.assign(reply, { data: [] }))
}

/** Opens a match as a notification does. */
export function pushMatch(page: Page, { matchID, sportType }: Match): Promise<void> {
  return openNotification(page, { act: 3, matchId: matchID, sportType })
}

/** Opens a match without a stream, and shows one of its tabs. */
export async function openMatchTab(page: Page, match: Match, tab: string) {
  await withoutStreams(page)
  await pushMatch(page, match)
  await page.getByRole('tab', { name: tab, exact: true }).last().click()
}
