/*
 * Times app starts on a slowed phone page, from navigation to the launch picture and on to the
 * first rows of the home list. A script added before navigation leaves performance marks in the
 * page; `start` loads the address and turns those marks into durations, and `report` prints their
 * medians. Each first start gets a fresh page, while the later starts share one page that has
 * already been started twice.
 */
import type { Page } from 'playwright-core'
import { test } from 'vitest'
import { useApp } from '../e2e/support/app'
import { median, slowDown } from './meters'

const RUNS = 5
/** Nothing is asked of the page while it starts, since that would run in it too. */
const START_MS = 5000

const app = useApp()

/** Runs in the page: marks each of these steps once it is laid out. */
function markSteps() {
  const isSeen = (selector: string) =>
    [...document.querySelectorAll(selector)].some((it) => it.checkVisibility({ visibilityProperty: true }))
  // The order matters: before the launch picture appears, `gone` would already be true, so it may
  // be tested only once `launch` has been marked.
  const steps: [name: string, isThere: () => boolean][] = [
    ['launch', () => isSeen('img[alt=Korvel]')],
    ['shell', () => document.querySelector('nav') !== null],
    ['gone', () => !isSeen('img[alt=Korvel]')],
    ['rows', () => isSeen('main:not([inert]) [data-index]')],
  ]
  const look = () => {
    // One change to the document can complete several steps at once, hence a loop. With the queue
    // empty, `steps[0]` is undefined and the loop ends.
    while (steps[0]?.[1]()) {
      // Reading a box forces the layout, so the mark's time includes it.
      document.body.getBoundingClientRect()
      performance.mark(steps.shift()?.[0] ?? '')
    }
  }
  const changes = { subtree: true, childList: true, attributes: true }
  new MutationObserver(look).observe(document, changes)
}

async function newPhone(): Promise<Page> {
  const page = await app.phone({ countdown: true })
  await page.addInitScript(markSteps)
  await slowDown(page)
  return page
}

async function start(page: Page) {
  await page.goto('/', { waitUntil: 'commit' })
  await page.waitForTimeout(START_MS)
  await page.waitForFunction(() => performance.getEntriesByName('rows').length > 0)
  return page.evaluate(() => {
    // The marks are told apart by position, which works as long as the app sets none of its own
    // before them.
    const [launch, shell, gone, rows] = performance.getEntriesByType('mark').map((it) => it.startTime)
    const isCode = ({ name, startTime }: PerformanceEntry) => /\.(js|css)$/.test(name) && startTime < shell
    const files = performance.getEntriesByType('resource').filter(isCode).length
    return { launch, home: rows - gone, files }
  })
}

function report(name: string, starts: Awaited<ReturnType<typeof start>>[]) {
  const launch = median(starts.map((it) => it.launch))
  const home = median(starts.map((it) => it.home))
  // The median of the sums, which can differ from the sum of the two medians.
  const sum = median(starts.map((it) => it.launch + it.home))
  console.log(
    `${name}, CPU slowed 4×: launch screen at ${launch} ms, 首页 ${home} ms after it has gone (budget 100), both ${sum} ms`,
  )
}

test('start', async () => {
  const first = []
  for (let run = 0; run < RUNS; run++) {
    const page = await newPhone()
    first.push(await start(page))
    await page.close()
  }
  report('first start', first)
  console.log(`script and style files fetched before the tab shell: ${first[0].files} (budget 30)`)

  // The browser keeps the compiled code from the second start on.
  const page = await newPhone()
  for (let run = 0; run < 2; run++) await start(page)
  const later = []
  for (let run = 0; run < RUNS; run++) later.push(await start(page))
  report('later start', later)
})
