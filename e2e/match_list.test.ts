/*
 * Checks the match lists: paging, the pinned day, the date strip, live changes, moved and finished
 * matches, offline use and following. Much of it is about position, so `topOf` measures where a
 * row has come to rest, and tests compare that value before and after something happens.
 * `openList` opens the list and records the frames the client sends, which lets a test wait until
 * a match is subscribed before it scores. Matches are created and changed through `app.control`,
 * and the finders look inside the last tab panel.
 */
import type { Locator, Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { type PhoneOptions, shot, useApp } from './support/app'
import { back, button, scrollTo } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

interface Match {
  matchID: number
  homeTeamName: string
  awayTeamName: string
  date: string
  homeScoreAll: number
}

const app = useApp()
// The simulation is paused for the whole file, since scores and positions are compared over time.
// Tests move single matches with `advance`, `score` or `play`.
beforeAll(() => app.control('pause'))

const shown = (page: Page) => page.getByRole('tabpanel').last()
const rows = (page: Page) => shown(page).locator('[data-match]')
/**
 * A locator searches anew at each use, so it still finds the row after the list has removed and
 * redrawn it.
 */
const row = (page: Page, { matchID }: Pick<Match, 'matchID'>) =>
  shown(page).locator(`[data-match="${matchID}"]`)
const homeScore = (card: Locator) => card.locator('[data-score=home]').textContent()
const scroller = (page: Page) => shown(page).locator('[data-virtuoso-scroller]')
/**
 * The pinned heading is told from the ordinary day headings by the calendar button next to it.
 */
const pinnedDay = (page: Page) =>
  shown(page).locator('div:has(> button[aria-label=选择日期]) h2').textContent()
const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name })
/**
 * The match is advanced by one second so that it is under way, and the state after that is
 * returned.
 */
const startMatch = async () => {
  const { matchID } = await app.control<Match>('startMatch', { sportType: 0 })
  return app.control<Match>('advance', { matchID, seconds: 1 })
}

/** Where the row is on the screen, once it has come to rest. */
async function topOf(card: Locator): Promise<number> {
  // Starts undefined, so the first poll can't succeed. Readings of 310, 296 and 296 end at the
  // third poll, and a row without a box keeps it waiting.
  let last: number | undefined
  const isStill = async () => {
    const before = last
    last = (await card.boundingBox())?.y
    return last !== undefined && last === before
  }
  await expect.poll(isStill, { interval: 250 }).toBe(true)
  return Math.round(last ?? 0)
}

/** `joined` waits until the client has joined a match's group once more than before. */
async function openList(options?: PhoneOptions) {
  const page = await app.phone(options)
  const frames: string[] = []
  // Attached before `goto`, so that frames sent during the start are recorded too.
  page.on('websocket', (socket) => socket.on('framesent', ({ payload }) => frames.push(String(payload))))
  await page.goto('/')
  await page.getByRole('navigation').getByText('比赛').click()
  await rows(page).first().waitFor()
  const joined = async ({ matchID }: Match) => {
    // The id is searched with its quotes, so that 12 is not found inside "123".
    const hasJoined = () => frames.some((frame) => /JoinGroup/.test(frame) && frame.includes(`"${matchID}"`))
    await expect.poll(hasJoined).toBe(true)
    // Emptying the record makes the next call wait for a new join, such as the one after a
    // reconnect. It also drops the joins of other matches seen so far.
    frames.length = 0
  }
  return { page, joined }
}

test('opens on the match being played, pages both ways under a pinned day, and finds its way back', async () => {
  const live = await startMatch()
  const { page } = await openList()
  // Kept until the end of the test, where a refresh has to bring the match back to exactly this
  // place.
  const top = await topOf(row(page, live))
  expect(top).toBeLessThan(300)
  expect(await pinnedDay(page)).toContain(live.date.slice(0, 10))
  await shot(page, 'matches-recommended')

  await scroller(page).evaluate((box) => box.scrollTo(0, 0))
  // Days written year first sort as text, so -1 means that the pinned day lies before the day of
  // the live match.
  await expect.poll(async () => (await pinnedDay(page))?.localeCompare(live.date.slice(0, 10))).toBe(-1)
  const firstDay = (await pinnedDay(page)) ?? ''
  // Fixed by its id, because "first row" would mean a different match once earlier ones have been
  // put above it.
  const first = row(page, { matchID: Number(await rows(page).first().getAttribute('data-match')) })
  // The callback runs with the finger still down, so the release comes only when the list has
  // announced that it will refresh.
  await drag(page, [180, 250], [180, 450], () => page.getByText('松手刷新').waitFor())
  await expect.poll(async () => (await pinnedDay(page))?.localeCompare(firstDay)).toBe(-1)
  await page.getByText('刷新完成').waitFor({ state: 'hidden' })
  // Earlier matches were added above, yet the row that was first has to be still in the upper part
  // of the screen.
  expect(await topOf(first)).toBeLessThan(400)
  await shot(page, 'matches-earlier')

  // Scrolls to the end again at each poll, since the box grows with every page that is loaded.
  const isAtEnd = async () => {
    await scroller(page).evaluate((box) => box.scrollTo(0, box.scrollHeight))
    return page.getByText('没有更多数据了').isVisible()
  }
  await expect.poll(isAtEnd).toBe(true)

  await page.getByRole('button', { name: '刷新', exact: true }).click()
  await expect.poll(() => topOf(row(page, live))).toBe(top)
})

test('the date strip and its pages move together, and a day is pulled down with a mouse too', async () => {
  const { page } = await openList()
  const showcase = await app.control<Record<string, Match>>('showcase')
  await tab(page, '篮球').click()
  await expect.poll(() => tab(page, '今天').getAttribute('aria-selected')).toBe('true')
  await rows(page).first().waitFor()
  await shot(page, 'matches-basketball')

  const dates = page.getByRole('tablist').last().getByRole('tab')
  // Today is at index 3 of the strip, so one swipe to the left has to select index 4.
  await drag(page, [340, 400], [60, 400])
  await expect.poll(() => dates.nth(4).getAttribute('aria-selected')).toBe('true')
  // Turns the day into the label of its tab: "2030-05-09" is cut to "05-09" and becomes "05/09".
  await tab(page, String(showcase.emptyDay).slice(5).replace('-', '/')).click()
  await shown(page).getByText('暂无数据').waitFor()
  await expect.poll(async () => (await shown(page).boundingBox())?.x).toBe(0)
  await shot(page, 'matches-empty-day')

  // Added while its day is already shown as empty, so the match can be used to see whether the
  // pull below really fetches again.
  const [matchID] = await app.control<number[]>('addMatches', { count: 1, sportType: 1, day: 2 })
  await page.mouse.move(180, 250)
  await page.mouse.down()
  // The intermediate steps matter: a single jump would give the page hardly any movement to
  // recognise as a drag.
  await page.mouse.move(180, 450, { steps: 5 })
  await page.mouse.up()
  await row(page, { matchID }).waitFor()
  await shown(page).getByText('没有更多数据了').waitFor()

  await page.getByRole('button', { name: '选择日期' }).click()
  const picked = page.getByRole('button', { pressed: true }).locator('time')
  await expect.poll(() => picked.getAttribute('datetime')).toBe(showcase.emptyDay)
})

test('a day that is tapped while a swipe still glides wins, and the pages do not flicker', async () => {
  const { page } = await openList()
  await tab(page, '篮球').click()
  await topOf(rows(page).first())

  // From inside the page, so that the tap falls into the glide however busy the machine is.
  const day = await page.getByRole('tablist').last().getByRole('tab').nth(5).elementHandle()
  // Returns a handle to an array that stays in the page. It is still empty now and is filled by
  // the scroll listener after the tap.
  const positions = await shown(page).evaluateHandle((today, day) => {
    const pages = today.parentElement as HTMLElement
    const position = () => pages.scrollLeft / pages.clientWidth
    const positions: number[] = []
    const tap = () => {
      // The position is counted in pages: an offset of 1368 at a width of 360 is 3.8, four fifths
      // of the way from today at 3 to the next day at 4. Until then it looks again at each frame.
      if (position() < 3.8) return void requestAnimationFrame(tap)
      ;(day as HTMLElement).click()
      // Added after the tap, so that the swipe's own movement before it isn't recorded.
      pages.addEventListener('scroll', () => positions.push(position()), { capture: true })
    }
    addEventListener('touchend', tap, { once: true })
    return positions
  }, day)
  await drag(page, [340, 400], [60, 400])
  await expect.poll(() => day?.getAttribute('aria-selected')).toBe('true')
  await expect.poll(async () => (await shown(page).boundingBox())?.x).toBe(0)
  // Compares the number of recorded positions over ten frames. As long as it grows, the pages are
  // still moving.
  const movesOn = () =>
    positions.evaluate(async (all) => {
      const before = all.length
      for (let frame = 0; frame < 10; frame++) await new Promise(requestAnimationFrame)
      return all.length > before
    })
  await expect.poll(movesOn).toBe(false)
  // Counts jumps back by more than half a page. Going from 5 to 4 counts, small corrections don't,
  // and the first entry has nothing before it and never counts.
  const returns = await positions.evaluate((all) => all.filter((it, at) => it < all[at - 1] - 0.5))
  expect(returns.length, 'the last fraction of a pixel may still pull').toBeLessThan(3)
})

test('on a desk, a wheel and a dragged mouse do what a finger does', async () => {
  const { page } = await openList({ desk: true, width: 1280, height: 800 })
  const offset = () => scroller(page).evaluate((box) => box.scrollTop)
  const dragMouse = async (across: number, down: number) => {
    await page.mouse.move(640, 400)
    await page.mouse.down()
    await page.mouse.move(640 + across, 400 + down, { steps: 4 })
    await page.mouse.up()
  }
  await topOf(rows(page).first())
  const start = await offset()
  await dragMouse(0, 40)
  // A precision of -1 allows a difference of less than 5 pixels. Pulling down by 40 has to lower
  // the offset by about as much.
  expect(await offset()).toBeCloseTo(start - 40, -1)

  // Over the pinned day, which must not keep the wheel to itself.
  await shown(page).getByRole('button', { name: '选择日期' }).hover()
  await page.mouse.wheel(0, -100_000)
  await expect.poll(offset).toBe(0)
  await topOf(rows(page).first())
  // Has to be waiting before the wheel turns. The list is already at its top, so turning further
  // up is what asks for earlier matches.
  const earlier = page.waitForRequest((request) => !!request.postData()?.includes('"isFuture":false'))
  await page.mouse.wheel(0, -400)
  await earlier
  await page.getByText('刷新完成').waitFor({ state: 'hidden' })

  await dragMouse(-120, 0)
  await expect.poll(() => tab(page, '足球').getAttribute('aria-selected')).toBe('true')
  // On this wide window the resting page begins at x 400, not at 0 as on a phone.
  await expect.poll(async () => (await shown(page).boundingBox())?.x).toBe(400)
  // A back button would mean that the drag was also taken for a click and opened a match.
  expect(await page.getByRole('button', { name: '返回' }).count()).toBe(0)
  await shot(page, 'matches-desk')
})

test('a goal changes its own row and moves nothing, and Back from the match returns to the same place', async () => {
  const live = await startMatch()
  const { page, joined } = await openList()
  // Without the subscription the goal below might not be pushed to this client at all.
  await joined(live)
  await topOf(row(page, live))
  // An odd distance from where the list opens, so that merely returning to the opening position
  // would be noticed.
  await scroller(page).evaluate((box) => box.scrollBy(0, -77))
  const top = await topOf(row(page, live))

  // Collects the match ids of articles whose content changes. A change outside an article adds
  // `undefined`, which fails the comparison below as well.
  const touched = await scroller(page).evaluateHandle((box) => {
    const matches = new Set<string | undefined>()
    new MutationObserver((changes) => {
      for (const { target } of changes) {
        // Changes of text report the text node, which has no `closest`, so its parent is used.
        const element = target instanceof Element ? target : target.parentElement
        // Minute clocks move by themselves.
        if (!element?.closest('[data-tone]')) matches.add(element?.closest('article')?.dataset.match)
      }
    }).observe(box, { subtree: true, childList: true, characterData: true })
    return matches
  })
  const scored = await app.control<Match>('score', { matchID: live.matchID })
  await expect.poll(() => homeScore(row(page, live))).toBe(String(scored.homeScoreAll))
  expect(await touched.evaluate((matches) => [...matches])).toEqual([String(live.matchID)])
  expect(await topOf(row(page, live))).toBe(top)

  await row(page, live).getByRole('button').first().tap()
  await page.getByRole('button', { name: '返回' }).waitFor()
  // Scored while the match page covers the list, which has to show the new score and the old
  // position after Back.
  const again = await app.control<Match>('score', { matchID: live.matchID })
  await page.goBack()
  await page.getByRole('button', { name: '返回' }).waitFor({ state: 'detached' })
  await expect.poll(() => homeScore(row(page, live))).toBe(String(again.homeScoreAll))
  expect(await topOf(row(page, live))).toBe(top)
})

test('after the socket drops, missed goals and matches arrive without the list moving', async () => {
  const live = await startMatch()
  const { page, joined } = await openList()
  await joined(live)
  const top = await topOf(row(page, live))

  await app.control('dropSockets')
  const missed = await app.control<Match>('score', { matchID: live.matchID })
  // Matches of the day before belong above the live one, so adding them would push it down if the
  // list didn't make up for their height.
  const [matchID] = await app.control<number[]>('addMatches', { count: 3, day: -1 })
  // Waits for a join of one of the new matches, which shows that the list has fetched them and
  // that the client has subscribed again.
  await joined({ ...live, matchID })
  await expect.poll(() => homeScore(row(page, live))).toBe(String(missed.homeScoreAll))
  expect(await topOf(row(page, live))).toBe(top)

  // A further goal shows that pushes arrive again on the new socket and that the catching up was
  // not a single fetch.
  const next = await app.control<Match>('score', { matchID: live.matchID })
  await expect.poll(() => homeScore(row(page, live))).toBe(String(next.homeScoreAll))
})

test('a match whose page tells that it was moved is under its new day in the lists below', async () => {
  const [matchID] = await app.control<number[]>('addMatches', { count: 1, day: 1 })
  const { page } = await openList()
  const moved = row(page, { matchID })
  // The nearest heading before the row in document order is the day under which the match is
  // listed.
  const day = () => moved.locator('xpath=preceding::h2[1]').textContent()
  const strip = page.getByRole('tablist').last().getByRole('tab')
  await tab(page, '足球').click()
  // Index 4 is tomorrow. Opening this list first means that it already holds the match under its
  // old day when the match moves.
  await strip.nth(4).click()
  await moved.waitFor()
  await tab(page, '推荐').click()
  await scrollTo(scroller(page), moved)
  const before = (await day()) ?? ''

  const { date } = await app.control<Match>('moveMatch', { matchID, days: 1 })
  // Opening the match is what brings its new date to the client. The lists below then have to take
  // it over.
  await moved.getByRole('button').first().tap()
  await back(page)
  await moved.waitFor({ state: 'detached' })
  await scrollTo(scroller(page), moved)
  expect(await day()).toContain(date.slice(0, 10))
  // Guards the check above, which would also pass if the match had been listed under the new day
  // from the start.
  expect(before).not.toContain(date.slice(0, 10))
  await shot(page, 'matches-moved')
  await tab(page, '足球').click()
  await moved.waitFor({ state: 'detached' })
  await strip.nth(5).click()
  await moved.waitFor()
})

test.each(['matchCalendar', 'searchMatchMore'])(
  'a match that ends is over in %s, though no other list follows it',
  async (stop) => {
    const { matchID, homeTeamName, awayTeamName } = await startMatch()
    const page = await app.screen(stop)
    if (stop === 'matchCalendar') await button(page, '今天').tap()
    const teams = new RegExp(`${homeTeamName}.*${awayTeamName}`)
    // The row is picked by its teams and by being in the first half, so it stops matching once the
    // state shown on it changes.
    const listed = page.getByRole('article').filter({ hasText: teams }).filter({ hasText: '上半场' })
    await listed.waitFor()
    await app.control('play', { matchID, speed: 100_000 })
    await listed.waitFor({ state: 'detached' })
    await page.getByRole('article').filter({ hasText: teams }).filter({ hasText: '集锦' }).waitFor()
  },
)

test('offline before the tab was ever opened: the stored matches show, say so, and catch up', async () => {
  const live = await startMatch()
  const { page } = await openList()
  // An image that failed or has not loaded has a natural width of 0. Returning the sources lets a
  // failure name the pictures.
  const isBroken = (all: HTMLImageElement[]) => all.filter((it) => !it.naturalWidth).map((it) => it.src)
  const brokenPictures = () => page.locator('img:visible').evaluateAll(isBroken)
  // What the reload cuts off can't be had offline.
  await expect.poll(brokenPictures).toEqual([])
  await page.reload()
  await page.getByRole('navigation').waitFor()
  // The tab's script has to be there before the network goes, since the tab is opened for the
  // first time after that and couldn't fetch it any more.
  const hasLoadedTab = () =>
    performance.getEntriesByType('resource').some(({ name }) => /mat_index_body.*js/.test(name))
  await page.waitForFunction(hasLoadedTab)
  await page.waitForLoadState('networkidle')
  await page.context().setOffline(true)
  // Drops the socket that is already open, in addition to cutting off new requests.
  await app.control('dropSockets')

  await page.getByRole('navigation').getByText('比赛').click()
  await row(page, live).waitFor()
  await page.getByRole('alert').getByText('网络已断开').waitFor()
  await page.getByRole('button', { name: '刷新', exact: true }).click()
  await toast(page, '没有网络')
  await shot(page, 'matches-offline')
  await expect.poll(brokenPictures).toEqual([])
  await tab(page, '足球').click()
  await row(page, live).waitFor()
  // This list was not opened before, so there is nothing stored to fall back on.
  await tab(page, '其他').click()
  await page.getByText('你家的网络不给力呀').waitFor()
  await shot(page, 'matches-offline-nothing-stored')

  const missed = await app.control<Match>('score', { matchID: live.matchID })
  await page.context().setOffline(false)
  // Still on the tab that had nothing to show: its rows have to come by themselves once the
  // network is back.
  await rows(page).first().waitFor()
  await tab(page, '推荐').click()
  await expect.poll(() => homeScore(row(page, live))).toBe(String(missed.homeScoreAll))
  await page.getByRole('alert').waitFor({ state: 'detached' })
})

test('a followed match joins the followed list and leaves it again', async () => {
  const [matchID] = await app.control<number[]>('addMatches', { count: 1, day: 3 })
  const { page } = await openList({ user: true })
  // The button keeps its name in both states, so it can be found before and after the tap.
  // `aria-pressed` tells them apart.
  const star = () => row(page, { matchID }).getByRole('button', { name: '关注比赛' })
  await tab(page, '关注').click()
  await page.getByRole('button', { name: '去关注' }).waitFor()
  await shot(page, 'matches-none-followed')
  await page.getByRole('button', { name: '去关注' }).click()
  await expect.poll(() => tab(page, '推荐').getAttribute('aria-selected')).toBe('true')

  await tab(page, '足球').click()
  // The last day of the strip is the one three days ahead, for which the match was added.
  await page.getByRole('tablist').last().getByRole('tab').last().click()
  await star().click()
  await toast(page, '关注成功')
  await tab(page, '关注').click()
  await star().waitFor()
  await shot(page, 'matches-followed')
  await star().click()
  await page.getByText('亲~您还未关注任何比赛哦').waitFor()
  await tab(page, '足球').click()
  // Unfollowing in one list has to show in the other, which was loaded while the match was still
  // followed.
  expect(await star().getAttribute('aria-pressed')).toBe('false')
})

test('a picture that is missing or fails shows its default, never a broken one', async () => {
  const page = await app.gallery('cus_img_cache_view')
  const pictures = (title: string) =>
    page
      .getByRole('region', { name: title })
      .locator('img')
      .evaluateAll((all: HTMLImageElement[]) =>
        all.map(
          (it) => it.naturalWidth > 0 && (it.src.startsWith('blob:') ? 'storage' : it.src.split('/')[3]),
        ),
      )
  await expect.poll(async () => (await pictures('loaded')).slice(0, 4)).toEqual(Array(4).fill('storage'))
  for (const title of ['not found', 'missing file', 'no address']) {
    // The defaults come from the app's own images folder, so five such entries mean that each
    // picture fell back and none is broken.
    await expect.poll(() => pictures(title)).toEqual(Array(5).fill('images'))
  }
  await shot(page, 'pictures')
})
