/*
 * Tests the tour's own checks and its shared phone, rather than the app. The harm cases open one
 * stop, confirm that it has no faults, spoil it in a single way and compare the kinds of fault
 * that the watcher then names. Others cover loads that never finish, a view that throws, movement
 * that must not be reported, and what a reused phone carries into its next visit.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, useApp } from '../support/app'
import { hold, refuse } from '../support/endpoints'
import { reusable } from './reusable'
import { watchVisit } from './visit'

const app = useApp()
const STOP = 'homeCustomerView'

/**
 * The watcher is attached before the stop opens, or it would miss the replies and errors of the
 * first load. The empty result proves that a fault found later comes from the harm.
 */
async function openSound() {
  const page = await app.phone({ width: 320, height: 640 })
  const visit = watchVisit(page)
  await openStop(page, STOP)
  expect(await visit.standing()).toEqual([])
  return { page, visit }
}

/** Harms a sound screen, and answers what the checks then find. */
async function faultsAfter(harm: (page: Page) => Promise<unknown>): Promise<string[]> {
  const { page, visit } = await openSound()
  await harm(page)
  // `looks` needs the screen still open, so it comes before `leaving`, which presses Back until
  // the screen has gone.
  return [...(await visit.standing()), ...(await visit.looks()), ...(await visit.leaving())]
}

const show = (html: string) => (page: Page) =>
  page
    .locator(`[data-route="/${STOP}"]`)
    .evaluate((screen, html) => screen.insertAdjacentHTML('afterbegin', html), html)
/**
 * `void` makes the result undefined, so `evaluate` doesn't wait for a promise that the script
 * makes. A held fetch would block the test otherwise, and a rejected promise would fail the call
 * instead of staying uncaught in the page.
 */
const run = (script: string) => (page: Page) => page.evaluate(`void (${script})`)
const wide = '<p style="width: 400px">宽</p>'

test.each([
  ['bad text', 'a number that is none', show('<p>第NaN轮</p>')],
  ['bad text', 'a field that holds nothing', show('<input type="search" value="undefined">')],
  ['broken picture', 'a picture that does not decode', show('<img src="data:image/png,x">')],
  ['broken picture', 'a missing background', show('<p style="background: url(/images/none.png)">图</p>')],
  ['wider than the screen', 'a wide box', show(wide)],
  ['wider than the screen', 'a long line', show(`<p style="white-space: nowrap">${'长'.repeat(60)}</p>`)],
  [
    'wider than the screen',
    'a wide row in a list',
    show(`<div style="flex: none; height: 400px; overflow-y: auto">${wide}</div>`),
  ],
  [
    'blank page',
    'nothing under the bar',
    show(`<style>[data-route="/${STOP}"] > :not(header) { display: none }</style>`),
  ],
  ['not declared as a form', 'a field on a page that stays for the next user', show('<input>')],
  ['closed by itself', 'a screen that goes', run('history.back()')],
  [
    'Back does not leave',
    'a screen that stays',
    run('history.back = () => dispatchEvent(new Event("popstate"))'),
  ],
  [
    'unanswered endpoint',
    'a call without a handler',
    async (page: Page) => {
      await refuse(page, 'Unknown', '接口不存在', 404)
      // Not through `run`: the promise is awaited here, so that the reply is in before the checks
      // begin.
      await page.evaluate('fetch("/api/Unknown").then((reply) => reply.text())')
    },
  ],
])('finds "%s" in %s', async (fault, _, harm) => {
  // Only the kind before the colon counts, once each: two "broken picture: ..." lines become one
  // entry. A second kind of fault fails the case, so each harm must set off its own check and no
  // other.
  expect([...new Set((await faultsAfter(harm)).map((it) => it.split(':')[0]))]).toEqual([fault])
})

test('finds a spinner that stays, and a call that never ends', async () => {
  const { page, visit } = await openSound()
  await show('<p role="progressbar">转</p>')(page)
  await hold(page, 'Slow')
  // The wait begins together with the fetch, so that the request can't slip by unseen.
  await Promise.all([page.waitForRequest(/Slow/), run('fetch("/api/Slow").catch(() => {})')(page)])
  expect((await visit.standing(500)).join()).toMatch(
    /still loading: <p role="progressbar">.*still loading: \S+Slow/,
  )
})

test('finds a view that throws while it is drawn', async () => {
  const page = await app.phone()
  const visit = watchVisit(page)
  const body = 'export default () => { throw new TypeError("drawn badly") }'
  // Replaces the script of the view's body with one whose default export throws. It must be in
  // place before the stop opens and asks for it.
  await page.route(/home_cus_body.*\.js/, (route) => route.fulfill({ body, contentType: 'text/javascript' }))
  await openStop(page, STOP)
  expect(await visit.standing()).toEqual([expect.stringContaining('error: TypeError: drawn badly')])
})

test('an uncaught error is kept, to fail its test', async () => {
  await faultsAfter(run('Promise.reject(new Error("lost"))'))
  // `splice(0)` also empties the list, so the crash made on purpose isn't left in it.
  expect(app.crashes.splice(0)).toEqual([expect.stringContaining('lost')])
})

test('takes no offence at sideways scrollers, carousels, clocks and polling', async () => {
  const faults = await faultsAfter(async (page) => {
    await show(
      `<div style="overflow: auto hidden">${wide}</div><div style="overflow: hidden">${wide}</div><time></time>`,
    )(page)
    // An endless animation, a text that changes every 10 ms and a request each second: a check
    // that waited for complete stillness would never finish here.
    await page.evaluate(() => {
      const clock = document.querySelector('time') as HTMLElement
      clock.animate({ opacity: [1, 0.5] }, { duration: 100, iterations: Number.POSITIVE_INFINITY })
      setInterval(() => clock.replaceChildren(String(Date.now())), 10)
      setInterval(() => fetch('/ping'), 1000)
    })
  })
  expect(faults).toEqual([])
})

test('a reused phone meets the server of its visit, and keeps nothing of the last', async () => {
  const { page, meet, wipe } = await reusable(await app.phone())
  const stored = () =>
    page.evaluate(async () => ({
      isSignedIn: 'user' in localStorage,
      hasAgreed: 'api_url' in localStorage,
      hasDatabase: (await indexedDB.databases()).length > 0,
    }))

  await openStop(page, 'teamFans')
  await page.getByRole('button', { name: /关注/ }).first().waitFor()
  await expect.poll(stored).toEqual({ isSignedIn: true, hasAgreed: true, hasDatabase: true })

  // The first visit must leave something behind, as polled above, or the wipe would prove nothing.
  // `api_url` outlives it because `reusable` saved the storage at the start and puts it back.
  await wipe()
  meet(() => ({ status: 502 }))
  expect(await stored()).toEqual({ isSignedIn: false, hasAgreed: true, hasDatabase: false })
  await openStop(page, 'teamFans')
  await page.getByText('页面加载错误').waitFor()
})
