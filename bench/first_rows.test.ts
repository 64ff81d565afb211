/*
 * Compares how soon the app shows the first rows of a view with how soon a bare React page shows
 * the same. In each run a slowed phone opens every view in turn, while a stopwatch in the page
 * times it and copies what is seen, and the requests made are recorded. The bare page then repeats
 * those requests and draws those copies, which gives the floor. The medians over all runs are
 * printed with their ratio; nothing fails when the budget is exceeded.
 */
import type { Page, Request } from 'playwright-core'
import { build, type Plugin, type Rollup } from 'vite'
import { beforeAll, test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { endpointOf } from '../e2e/support/endpoints'
import { watchRest } from '../e2e/support/rest'
import { ANDROID_EVENTS_CHANNEL } from '../src/platform/channel_names'
import type { Call, Drawn } from './bare_page'
import { median, slowDown } from './meters'

declare global {
  // The first two are put there by installStopwatch in the app's page, the third by the bare
  // page's script, so no page has all three.
  interface Window {
    timeToRows(view: View): Promise<number>
    drawn(view: View): Drawn
    timeToView(view: Drawn, steps: Call[][]): Promise<number>
  }
}

/**
 * An odd number, so that the median is a run's own time: the third of five.
 */
const RUNS = 5
const BUDGET = 1.5
/** By then the app has fetched the likely pages and built two tabs. Few taps meet that, and some runs would. */
const SETTLED_MS = 8000
const TAB_ROWS = 'main:not([inert]) [data-index]'
const PAGE_ROWS = '[data-collapsing] [role=tabpanel]'

interface View {
  /** The label of a tab, or an app link. */
  open: string
  /**
   * Selector for what counts as the first rows. The value PAGE_ROWS also marks a view that has to
   * be left by going back.
   */
  rows: string
  /** The calls that bring the rows. Each step needs the replies to the one before. */
  steps: string[][]
}

/** No match has a stream. The service says so, because a browser that holds requests up to change them slows all. */
const noStreams: Plugin = {
  name: 'no-streams',
  enforce: 'pre',
  // Added directly in the hook, this runs before the preview server's own middlewares and can
  // answer in their place.
  configurePreviewServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      if (request.url?.endsWith('/MatchLiveSources')) response.end('{"code":200,"data":[]}')
      else next()
    })
  },
}

const app = useApp([noStreams])
let barePage: string

beforeAll(async () => {
  // Built in memory without the app's config, and with React in production mode, since its
  // development build would raise the floor.
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, rolldownOptions: { input: 'bench/bare_page.ts' } },
  })) as Rollup.RollupOutput
  barePage = output[0].code
})

/**
 * Runs in the page, for which it is all the same whether a tap or the host opens a view. A view counts as there
 * once it is laid out: frames would wait for the pictures that come in.
 */
function installStopwatch(channel: string) {
  const isShown = (selector: string) =>
    [...document.querySelectorAll(selector)].some(
      (it) => (it.textContent || it.matches('img')) && it.checkVisibility({ visibilityProperty: true }),
    )
  // Looks from the first change on: until then the view before still shows.
  const until = (selector: string) =>
    new Promise<number>((done) => {
      // The layout is forced before the clock is read, so the time includes it. Observing stops at
      // the first match, so each call resolves once.
      const observer = new MutationObserver(() => {
        if (!isShown(selector)) return
        observer.disconnect()
        document.body.getBoundingClientRect()
        done(performance.now())
      })
      observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true })
    })

  /** Leaves out what isn't seen. */
  function read(node: Node): Drawn[] {
    if (node instanceof Text) return [node.data]
    if (!(node instanceof Element) || !node.checkVisibility({ visibilityProperty: true })) return []
    // What starts below the screen is left out with all its children, so the bare page isn't made
    // to draw it.
    if (node.getBoundingClientRect().top >= innerHeight) return []
    // For React a flag, such as `disabled`, is `true`.
    const props: Record<string, unknown> = Object.fromEntries(
      [...node.attributes].map(({ name, value }) => [
        name,
        value || Reflect.get(node, name) === true || value,
      ]),
    )
    // React takes styles as an object with camel-case names, not as text: "background-color"
    // becomes "backgroundColor". Custom properties keep their names, as React expects of them.
    if (props.style) {
      const { style } = node as HTMLElement
      const camel = (name: string) =>
        name.startsWith('--') ? name : name.replace(/-(.)/g, (_, letter) => letter.toUpperCase())
      props.style = Object.fromEntries([...style].map((it) => [camel(it), style.getPropertyValue(it)]))
    }
    return [{ tag: node.localName, props, children: [...node.childNodes].flatMap(read) }]
  }

  const launchScreen = 'img[alt=Korvel]'
  // The home tab opens by itself, so its time is taken from the start: wait for the launch screen,
  // then for its end, then for rows. Rows that are already there when the launch screen goes count
  // as 0 ms.
  const home = until(launchScreen)
    .then(() => until(`:root:not(:has(${launchScreen}))`))
    .then(async (start) => (isShown('main [data-index]') ? 0 : (await until('main [data-index]')) - start))
  Object.assign(window, {
    async timeToRows({ open, rows }: View) {
      if (open === '首页') return home
      const start = performance.now()
      // Watching begins before the tap, or a change made while the tap is handled could be missed.
      const shown = until(rows)
      // A tab is found by its exact label. An app link matches no button and goes to the app as a
      // message from the host instead.
      const tab = [...document.querySelectorAll('nav button')].find((it) => it.textContent === open)
      if (tab instanceof HTMLElement) tab.click()
      else window.korvelReceive?.(JSON.stringify({ type: 'call', channel, method: 'uriOpen', args: open }))
      return (await shown) - start
    },
    drawn({ rows }: View) {
      const row = [...document.querySelectorAll(rows)].find((it) =>
        it.checkVisibility({ visibilityProperty: true }),
      )
      // Climbs from the first visible row to the direct child of the app's root, so the copy holds
      // the whole view around the rows.
      const view = row?.closest('#app > *')
      if (!view) throw new Error('The view has gone')
      return read(view)[0]
    },
  })
}

/** A page with the app's style sheets, and nothing else of it. */
async function openBarePage(appPage: Page) {
  const html = await appPage.evaluate(() => {
    // Only the style sheets and meta tags are taken along, and the clone below is shallow: it
    // keeps the attributes of the root element, which styles may depend on, but no content.
    const head = [...document.querySelectorAll('meta, link[rel=stylesheet]')].map((it) => it.outerHTML)
    const { outerHTML } = document.documentElement.cloneNode() as Element
    return `<!doctype html>${outerHTML.replace('</html>', '')}${head.join('')}<div id="app"></div>`
  })
  const page = await appPage.context().newPage()
  // Served under the app's own address, so that relative links to the style sheets still resolve.
  await page.route('/bare', (route) => route.fulfill({ contentType: 'text/html', body: html }))
  await page.goto('/bare')
  await page.unroute('/bare')
  // Comes after the page has loaded, because the script looks up the "app" element as soon as it
  // runs.
  await page.addScriptTag({ content: barePage })
  return page
}

test('first rows', async () => {
  const { football, teams, competition } = await app.control<{
    football: { matchID: number }
    teams: { football: { teamID: number } }
    competition: { competitionID: number }
  }>('showcase')
  const page = (path: string, ids: string, steps: string[][]): View => ({
    open: `kvl://korvel#/${path}/index?sportType=0&${ids}`,
    rows: PAGE_ROWS,
    steps,
  })
  const views: Record<string, View> = {
    首页: { open: '首页', rows: TAB_ROWS, steps: [['IndexRecommend']] },
    比赛: { open: '比赛', rows: 'main [data-match]', steps: [['MatchList']] },
    发现: { open: '发现', rows: TAB_ROWS, steps: [['Find', 'ContentList']] },
    'a match': page('pagesLive/MatchDetails', `matchID=${football.matchID}`, [
      ['MatchInfo'],
      ['LiveAdvertisingData'],
    ]),
    'a team': page('pagesTeam/TeamDetailPro', `teamId=${teams.football.teamID}`, [['TeamDetail']]),
    'a competition': page('pagesComp/CompetitionDetails', `competitionID=${competition.competitionID}`, [
      ['CompetitionDetail'],
      ['CompetitionInfo', 'CompPeriodList'],
    ]),
  }
  const times: Record<string, { rows: number; floor: number }[]> = {}

  for (let run = 0; run < RUNS; run++) {
    const page = await app.phone({ countdown: true })
    await slowDown(page)
    // Has to be installed before the page is opened, or the launch screen could come and go
    // unseen.
    await page.addInitScript(installStopwatch, ANDROID_EVENTS_CHANNEL)
    const requests: Request[] = []
    page.on('request', (request) => requests.push(request))
    const rest = watchRest(page)
    await page.goto('/')

    const seen: { name: string; rows: number; drawn: Drawn; steps: Call[][] }[] = []
    for (const [name, view] of Object.entries(views)) {
      const rows = await page.evaluate((it) => window.timeToRows(it), view)
      const drawn = await page.evaluate((it) => window.drawn(it), view)
      // Turns the endpoint names of each step into the requests that the app really made, with
      // their headers and bodies. An endpoint called twice is repeated twice; a step without any
      // requests is passed at once.
      const steps = view.steps.map((names) =>
        requests
          .filter((it) => names.includes(endpointOf(it.url()) ?? ''))
          .map((it) => ({ url: it.url(), headers: it.headers(), body: it.postData() })),
      )
      seen.push({ name, rows, drawn, steps })
      await rest()
      if (name === '首页') await page.waitForTimeout(SETTLED_MS)
      // From here on only the requests for the next view are gathered. The ones before must have
      // been copied into steps by now.
      requests.length = 0
      if (view.rows !== PAGE_ROWS) continue
      await page.goBack()
      // The next page is found by the same selector, so rows of this one would be taken for its
      // rows if it were still there.
      await page.locator('[data-collapsing]').waitFor({ state: 'detached' })
    }

    const bare = await openBarePage(page)
    // Closed before the floor is measured, so that its work doesn't compete with the bare page.
    await page.close()
    // The slowdown holds for one page only, so the new one needs its own.
    await slowDown(bare)
    const bareRest = watchRest(bare)
    for (const { name, rows, drawn, steps } of seen) {
      const floor = await bare.evaluate(([view, of]) => window.timeToView(view, of), [drawn, steps] as const)
      await bareRest()
      times[name] = [...(times[name] ?? []), { rows, floor }]
    }
  }

  for (const [name, runs] of Object.entries(times)) {
    // Medians are taken of each side by itself, not of the ratios: 300 ms against 200 ms gives
    // 1.5, just on the budget.
    const [rows, floor] = [median(runs.map((it) => it.rows)), median(runs.map((it) => it.floor))]
    console.log(
      `${name}, CPU slowed 4×: first rows after ${rows} ms, on a bare page after ${floor} ms: ` +
        `${(rows / floor).toFixed(1)} times (budget ${BUDGET})`,
    )
  }
})
