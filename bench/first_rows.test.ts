import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { withoutStreams } from '../e2e/support/match_page'
import { watchRest } from '../e2e/support/rest'
import { ANDROID_EVENTS_CHANNEL } from '../src/platform/channel_names'

declare global {
  interface Window {
    timeToRows(view: View): Promise<number>
    timeToMarkup(view: View): number
  }
}

const RUNS = 5
const TAB_ROWS = 'main:not([inert]) [data-index]'
const PAGE_ROWS = '[data-collapsing] [role=tabpanel]'

interface View {
  /** The label of a tab, or an app link. */
  open: string
  rows: string
  budget: number
}

const app = useApp()

/**
 * Runs in the page, for which it is all the same whether a tap or the host opens a view. A view counts as there
 * once it is laid out: frames would wait for the pictures that come in.
 */
function installStopwatch(channel: string) {
  const isShown = (selector: string) =>
    [...document.querySelectorAll(selector)].some(
      (it) => it.textContent && it.checkVisibility({ visibilityProperty: true }),
    )
  function laidOut(): number {
    document.body.getBoundingClientRect()
    return performance.now()
  }
  // Looks from the first change on: until then the view before still shows.
  const until = (selector: string) =>
    new Promise<number>((done) => {
      const observer = new MutationObserver(() => {
        if (!isShown(selector)) return
        observer.disconnect()
        done(laidOut())
      })
      observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true })
    })

  const home = until('nav').then(async (start) => (await until('main [data-index]')) - start)
  Object.assign(window, {
    async timeToRows({ open, rows }: View) {
      if (open === '首页') return home
      const start = performance.now()
      const shown = until(rows)
      const tab = [...document.querySelectorAll('nav button')].find((it) => it.textContent === open)
      if (tab instanceof HTMLElement) tab.click()
      else window.korvelReceive?.(JSON.stringify({ type: 'call', channel, method: 'uriOpen', args: open }))
      return (await shown) - start
    },
    /** The finished view's markup, put beside the view that it replaces. */
    timeToMarkup({ rows }: View) {
      const row = [...document.querySelectorAll(rows)].find((it) =>
        it.checkVisibility({ visibilityProperty: true }),
      )
      const view = row?.closest<HTMLElement>('main, #app > *')
      if (!view) throw new Error('The view has gone')
      const { outerHTML, style } = view
      style.display = 'none'
      const start = laidOut()
      view.insertAdjacentHTML('afterend', outerHTML)
      const time = laidOut() - start
      view.nextElementSibling?.remove()
      style.display = ''
      return time
    },
  })
}

test('first rows', { timeout: 900_000 }, async () => {
  const { football, teams, competition } = await app.control<{
    football: { matchID: number }
    teams: { football: { teamID: number } }
    competition: { competitionID: number }
  }>('showcase')
  const link = (path: string, ids: string) => `kvl://korvel#/${path}/index?sportType=0&${ids}`
  const views: Record<string, View> = {
    首页: { open: '首页', rows: TAB_ROWS, budget: 2 },
    'match tab': { open: '比赛', rows: 'main [data-match]', budget: 1.5 },
    发现: { open: '发现', rows: TAB_ROWS, budget: 2 },
    'a match': {
      open: link('pagesLive/MatchDetails', `matchID=${football.matchID}`),
      rows: PAGE_ROWS,
      budget: 2,
    },
    'a team': {
      open: link('pagesTeam/TeamDetailPro', `teamId=${teams.football.teamID}`),
      rows: PAGE_ROWS,
      budget: 2,
    },
    'a competition': {
      open: link('pagesComp/CompetitionDetails', `competitionID=${competition.competitionID}`),
      rows: PAGE_ROWS,
      budget: 2,
    },
  }
  const times: Record<string, { rows: number; markup: number }[]> = {}

  for (let run = 0; run < RUNS; run++) {
    const page = await app.phone()
    await withoutStreams(page)
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await page.addInitScript(installStopwatch, ANDROID_EVENTS_CHANNEL)
    const rest = watchRest(page)
    await page.goto('/')
    for (const [name, view] of Object.entries(views)) {
      const rows = await page.evaluate((it) => window.timeToRows(it), view)
      await rest()
      const markup = await page.evaluate((it) => window.timeToMarkup(it), view)
      times[name] = [...(times[name] ?? []), { rows, markup }]
      if (view.rows !== PAGE_ROWS) continue
      await page.goBack()
      await page.locator('[data-collapsing]').waitFor({ state: 'detached' })
    }
  }

  const median = (values: number[]) => Math.round(values.toSorted((a, b) => a - b)[RUNS >> 1])
  for (const [name, runs] of Object.entries(times)) {
    const [rows, markup] = [median(runs.map((it) => it.rows)), median(runs.map((it) => it.markup))]
    console.log(
      `${name}, CPU slowed 4×: first rows after ${rows} ms, the same markup in ${markup} ms: ` +
        `${(rows / markup).toFixed(1)} times (budget ${views[name].budget})`,
    )
  }
})
