import type { Page } from 'playwright-core'
import { rewrite } from './endpoints'

/** Opens a match as a notification would, without a stream, and shows one of its tabs. */
export async function openMatchTab(page: Page, match: { matchID: number; sportType: number }, tab: string) {
  // A stream would start by itself and cover the header.
  await rewrite(page, 'MatchLiveSources', (reply) => Object.assign(reply, { data: [] }))
  const args = JSON.stringify({ act: 3, matchId: match.matchID, sportType: match.sportType })
  const call = JSON.stringify({ type: 'call', channel: 'co.korvel/hostui_method', method: 'pushData', args })
  await page.evaluate((message) => window.korvelReceive?.(message), call)
  await page.getByRole('tab', { name: tab, exact: true }).last().click()
}
