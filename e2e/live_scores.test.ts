/*
 * Checks that a score pushed over the socket wins over an older reply that arrives later, and that
 * a finished match counts on pages already open. The first test repeats one pattern in `load`: an
 * endpoint's reply is held back, a goal is scored, the stale reply is delivered, and the scores on
 * screen must still agree with the goal. The second opens a team page and a competition page while
 * the match is running, then lets it end and expects both tallies to grow by one. Both begin with
 * `pause` and then move their match by explicit `control` calls.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { delayReply } from './support/endpoints'
import { button } from './support/finders'
import { openNotification } from './support/host_calls'
import { openMatchTab, pushMatch, withoutStreams } from './support/match_page'
import { drag } from './support/touch'

interface Match {
  matchID: number
  sportType: number
  competitionID: number
  homeTeamName: string
  awayTeamName: string
  homeScoreAll: number
  awayScoreAll: number
}

const app = useApp()
/**
 * Pages under the current one can stay in the document, so a name may match several tabs. The last
 * one in document order is taken.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last()
const navigate = (page: Page, name: string) => page.getByRole('navigation').getByText(name).click()

test('a goal that falls while a list loads is rolled back in no list and on no page', async () => {
  await app.control('pause')
  const { matchID } = await app.control<Match>('startMatch', { sportType: 0 })
  const match = await app.control<Match>('advance', { matchID, seconds: 1 })
  const { sportType, competitionID, homeTeamName, awayTeamName } = match
  const page = await app.phone()
  let pushed = ''
  // Has to be attached before `goto`, or a socket opened during the start would be missed.
  // `pushed` holds the latest frame and forgets those before it.
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      pushed = String(payload)
    }),
  )
  await page.goto('/')
  await withoutStreams(page)
  const rows = page.locator(`article[data-match="${matchID}"]:not(main[inert] *)`)
  // A card's text runs home name, home score and away name together, such as "A2B". The pattern
  // thus finds the cards of this match, and `scores` can cut the digits out behind the name.
  const hasScore = { hasText: new RegExp(`^${homeTeamName}\\d+${awayTeamName}`) }
  const cards = page.locator('button:not(main[inert] *)', hasScore)
  /** On every screen that is open, also under others. A hidden tab waits until it shows. */
  const scores = async () => [
    ...(await rows.locator('[data-score=home]').allTextContents()),
    ...(await cards.allTextContents()).map((text) => text.slice(homeTeamName.length).match(/^\d+/)?.[0]),
  ]
  // The set folds equal scores, so 2, 2, 2 becomes ['2'] and passes, while one stale row gives
  // ['2', '1'] and keeps the poll waiting. An empty screen fails as well.
  const agree = ({ homeScoreAll }: Match) =>
    expect.poll(async () => [...new Set(await scores())]).toEqual([String(homeScoreAll)])
  // Returns only after the goal has reached the client. Where no score is on screen to show that,
  // the pushed frame is the evidence; without this wait a stale reply could be delivered too early
  // and prove nothing.
  const goal = async () => {
    const after = await app.control<Match>('score', { matchID })
    if ((await scores()).length > 0) await agree(after)
    else await expect.poll(() => pushed).toContain(`"score":[${after.homeScoreAll},${after.awayScoreAll}]`)
    return after
  }
  await cards.waitFor()
  await goal()

  /** The reply was given before the goal and comes after it. `loaded` waits until it is shown. */
  async function load(endpoint: string, open: () => Promise<unknown>, loaded?: () => Promise<unknown>) {
    const deliver = await delayReply(page, endpoint, open)
    const after = await goal()
    // Counted after the goal and before the delivery, so that growth can come from the delayed
    // list. Callers whose load need not add a score pass `loaded` instead.
    const before = (await scores()).length
    deliver()
    if (loaded) await loaded()
    else await expect.poll(async () => (await scores()).length).toBeGreaterThan(before)
    await agree(after)
    await shot(page, `live-${endpoint}`)
    return after
  }
  const { homeScoreAll: missed } = await load('MatchList', () => navigate(page, '比赛'))
  // Click and reading share one call inside the page, so the text is taken one animation frame
  // after the tab is shown. A reading from the test process would come later and could miss a
  // flash of the old score.
  const firstFrame = page.locator('main[inert] button', hasScore).evaluate(async (card) => {
    document.querySelector<HTMLElement>('nav button')?.click()
    await new Promise(requestAnimationFrame)
    return card.textContent
  })
  expect(await firstFrame).toContain(`${homeTeamName}${missed}`)
  await load(
    'IndexRecommend',
    () => drag(page, [180, 250], [180, 600]),
    () => page.getByText('刷新完成').waitFor(),
  )
  await load('CompSchedule', async () => {
    await openNotification(page, { act: 4, competitionID, sportType })
    await tab(page, '赛程').click()
  })
  const { homeScoreAll } = await load(
    'MatchInfo',
    () => pushMatch(page, match),
    () => tab(page, '阵容').waitFor(),
  )
  // The away score is still the one from `advance`: the goals made here are expected to raise the
  // home score alone.
  expect(
    await page.getByText(`${homeScoreAll} - ${match.awayScoreAll}`, { exact: true }).count(),
  ).toBeGreaterThan(0)
  await load('TeamSchedule', () => page.getByText(homeTeamName, { exact: true }).last().click())
  await pushMatch(page, match)
  await tab(page, '阵容').click()
  await load('PlayerNewMatchList', async () => {
    await page.locator('[role=tabpanel][aria-hidden=false]').last().getByRole('button').first().click()
    await button(page, '更多比赛').click()
  })
})

test('a result counts at once on the open pages of its team and its competition', async () => {
  await app.control('pause')
  const match = await app.control<Match>('startMatch', { sportType: 0 })
  const { matchID, sportType, competitionID, homeTeamName } = match
  await app.control('score', { matchID })
  const team = await app.open()
  await openMatchTab(team, match, '阵容')
  await team.getByText(homeTeamName, { exact: true }).last().click()
  const record = team.getByText(/^\d+胜\d+平\d+负$/)
  // `parseInt` stops at the first character that is no digit, so "12胜3平4负" gives 12.
  const wins = async () => Number.parseInt(await record.innerText(), 10)
  await team.locator(`article[data-match="${matchID}"]`).last().waitFor()
  const won = await wins()

  const competition = await app.open()
  await openNotification(competition, { act: 4, competitionID, sportType })
  await tab(competition, '赛程').click()
  await competition.locator(`article[data-match="${matchID}"]`).last().waitFor()
  await tab(competition, '榜单').click()
  const row = competition.getByRole('row').filter({ hasText: homeTeamName })
  const games = async () => Number(await row.getByRole('cell').first().innerText())
  const played = await games()

  // 10,000 seconds are about 2 hours 47 minutes, enough to carry the match past its end. Both
  // baselines have to be read before this call.
  await app.control('advance', { matchID, seconds: 10_000 })
  await expect.poll(wins).toBe(won + 1)
  await expect.poll(games).toBe(played + 1)
})
