/*
 * These tests tap at fixed points of the screen to check that a repeated tap doesn't trigger what
 * has just come to lie under the finger, while a deliberate quick press still works. Each installs
 * Playwright's clock first, opens its screen with time running, and then stops the clock, so that
 * the gaps between taps are exact on any machine. From then on timers in the page advance only
 * through runFor. fingerOn measures a target once and keeps its point, even when the target has
 * gone; callsOf counts requests to tell whether a tap had an effect.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, useApp } from './support/app'
import { endpointOf, refuse, rewrite } from './support/endpoints'
import { backArrow, button, tab } from './support/finders'
import { pushMatch, withoutStreams } from './support/match_page'
import { pickPhotos } from './support/picker'

const app = useApp()
/** Whoever thinks that a tap wasn't felt taps again about that soon. */
const AGAIN_MS = 450
/**
 * A tap after a gap this long is expected to count as a new decision, even at the same place.
 */
const PAUSE_MS = 1000

interface Case {
  user: string
  /** Answers what is tapped on and on. */
  open: (page: Page) => Promise<Locator>
  /** Where, as a part of its width. */
  at: number
  /** What comes to lie there, one after the other. Only the last one costs something. */
  beneath: RegExp[]
  /** Tells how often that was done. */
  count: (page: Page) => () => number | Promise<number>
}

/** Counts the calls from now on. */
function callsOf(endpoint: string) {
  // Calling this with a page starts the listener; the function it returns only reads the total.
  // Calls made before that are missed on purpose.
  return (page: Page) => {
    let calls = 0
    page.on('request', (request) => {
      if (endpointOf(request.url()) === endpoint) calls++
    })
    return () => calls
  }
}

/**
 * The keys become part of the test titles. In each entry open leaves the screen just before the
 * first tap, and the returned button is where all the tapping takes place.
 */
const CASES: Record<string, Case> = {
  'the question whether to cancel an order': {
    user: '1001',
    open: async (page) => {
      // Whoever has no tickets leaves the other order unpaid, for a test below.
      await app.control('tickets', { id: '1001', change: -600 })
      await openStop(page, 'mineOrder')
      await tab(page, '场馆视频').tap()
      await button(page, '取消订单').first().tap()
      return button(page, '确定')
    },
    at: 0.8,
    beneath: [/^支付$/],
    count: callsOf('StadiumVideoOrderCreate'),
  },
  'a gift': {
    user: '1002',
    open: async (page) => {
      await withoutStreams(page)
      await openStop(page, 'liveRoomMatchDetailMain')
      await button(page, '礼物').last().tap()
      // A gift priced in tickets must be selected before the finger is placed. Both conditions
      // have to hold for the same button.
      await button(page, /球票$/).and(page.locator('[aria-pressed=true]')).waitFor()
      return button(page, '赠送')
    },
    at: 0.2,
    beneath: [/^礼物$/, /^赠送$/],
    count: callsOf('GiftGiving'),
  },
  'the price of a ticket': {
    // Whose voucher makes the sheet as high as that.
    user: '1005',
    open: async (page) => {
      await openStop(page, 'match')
      // The match is taken from the running server's own data, which says which one has to be paid
      // for.
      const { paid } = await app.control<{ paid: { matchID: number; sportType: number } }>('showcase')
      await pushMatch(page, paid)
      await button(page, /张.*观看/).tap()
      await button(page, '立即购买').tap()
      await button(page, '确定').waitFor()
      // So the sheet stays.
      await refuse(page, 'MatchTicketBuy', '购买失败')
      return button(page, '确定')
    },
    at: 0.5,
    beneath: [/^赛事套票/],
    // No request tells of this choice, so the pressed buttons are counted instead: 0 before it is
    // chosen and 1 afterwards.
    count: (page) => () =>
      button(page, /^赛事套票/)
        .and(page.locator('[aria-pressed=true]'))
        .count(),
  },
  'a cooperation that is being confirmed': {
    user: '1001',
    open: async (page) => {
      await openStop(page, 'manageOrganizationHomepage')
      await button(page, '青训俱乐部').tap()
      // Once this has been confirmed, the button that undoes it takes its place, so a second tap
      // could reject the cooperation just made.
      return button(page, '确认合作')
    },
    at: 0.5,
    beneath: [/^取消合作$/],
    count: callsOf('CooperationReject'),
  },
  'the reasons for a report': {
    user: '1001',
    open: async (page) => {
      await openStop(page, 'homeHotLiveMoreView')
      await button(page, '更多功能').first().tap()
      // The reasons come up where this entry was, and choosing one sends a report at once.
      return button(page, /^举报/)
    },
    at: 0.5,
    beneath: [/^其他原因$/],
    count: callsOf('Report'),
  },
  'the photos for an album': {
    user: '1001',
    open: async (page) => {
      await openStop(page, 'teamAlbumUpload')
      await button(page, '添加图片').tap()
      await pickPhotos(page, 2)
      return button(page, '完成')
    },
    at: 0.5,
    beneath: [/^上传$/],
    count: callsOf('AlbumItemCreateList'),
  },
}

/** From now on the clock only goes on when it is told to, however slow the machine is. */
async function stopClock(page: Page) {
  // The clock can't be paused at a moment that has passed, and time goes by between reading it and
  // pausing. The ten seconds cover that and also put earlier taps well behind.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 10_000)
}

/** Answers a function that taps there, with which the clock goes on. */
async function fingerOn(page: Page, target: Locator, at = 0.5) {
  // A trial tap waits until the target is visible, stable and uncovered, and scrolls it into view
  // without pressing it. Measured earlier, the box could still be moving.
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox()) ?? expect.fail()
  // For a button that starts at x 90 and is 200 wide, a part of 0.8 gives 90 + 160 = 250.
  const point = [x + width * at, y + height / 2] as const
  await stopClock(page)
  const tap = async (wait = AGAIN_MS) => {
    // This goes to the point, not to an element, so it hits whatever lies there by now. The wait
    // comes afterwards and is therefore the gap before the next tap.
    await page.touchscreen.tap(...point)
    await page.clock.runFor(wait)
  }
  // In quicker succession the page's calls would time out on a busy machine, by a clock that has gone ahead.
  const tapUntil = (isSo: () => Promise<boolean>) =>
    expect.poll(() => tap().then(isSo), { interval: 200 }).toBe(true)
  return { tap, tapUntil, point }
}

test.each(Object.entries(CASES))(
  'whoever taps on and on at %s does nothing that costs with what comes to lie there, until they pause',
  async (_, { user, open, at, beneath, count }) => {
    const page = await app.phone({ user })
    await page.clock.install()
    // The argument is evaluated first, so the screen opens while the clock still runs; fingerOn
    // stops it only then.
    const { tap, tapUntil, point } = await fingerOn(page, await open(page), at)
    // Counting starts after the setup but before the first tap, so an effect of the first,
    // intended tap is included.
    const done = count(page)
    await page.evaluate(() => {
      const nameOf = (element: Element | null) => {
        const button = element?.closest('button')
        // The label comes first, then the text, and the picture's alternative text if the text is
        // empty. Without a button around the element the result is undefined, which the caller
        // turns into an empty string.
        return button?.ariaLabel ?? (button?.textContent || button?.querySelector('img')?.alt)
      }
      // The expression evaluated below is a string and finds the function by its name on window. A
      // point of 120 and 300 is joined in it to elementFromPoint(120,300).
      Object.assign(window, { nameOf })
    })
    for (const name of beneath) {
      await tapUntil(async () =>
        name.test(await page.evaluate(`nameOf(document.elementFromPoint(${point})) ?? ''`)),
      )
    }
    // This may already be 1, as with a gift, where the first tap gives one on purpose. Only what
    // is added to it matters.
    const before = await done()
    // Each of the three taps comes 450 ms after the one before it, so none may count. The full
    // second follows the third, and the next tap is a fresh one.
    for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
    expect(await done()).toBe(before)
    // Its answer may still be on its way.
    await expect.poll(() => tap(PAUSE_MS).then(done), { interval: 200 }).toBeGreaterThan(before)
  },
)

test('nor do they press the like of it in the next row, once theirs has gone', async () => {
  const page = await app.phone({ user: '1003' })
  await page.clock.install()
  await openStop(page, 'cooperationCompetitionList')
  const offers = callsOf('OrganizationCooperation')(page)
  const rows = button(page, '发起合作')
  // Both points are measured before any row goes, since the rows move up later while the fingers
  // stay where they are.
  const other = await fingerOn(page, rows.nth(2))
  const { tap, tapUntil } = await fingerOn(page, rows.first())
  const count = await rows.count()
  // One row fewer means that the first offer went through and the next row has moved under the
  // finger.
  await tapUntil(async () => (await rows.count()) < count)
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(offers()).toBe(1)
  // With no wait the clock stands still after the tap. The poll below then moves it on by 4 ms at
  // a time and so stops soon after the row has gone.
  await tap(0)
  // Another finger is on its way to a row when all move up.
  await expect.poll(() => page.clock.runFor(4).then(() => rows.count()), { interval: 40 }).toBe(count - 2)
  await other.tap(PAUSE_MS)
  // The two offers are those of the first finger. The other one hasn't tapped before, but the rows
  // have just moved beneath it, so its tap adds none.
  expect(offers()).toBe(2)
})

test('nor those of the list below, which moves up once the last row has gone', async () => {
  const page = await app.phone({ user: '1003' })
  await page.clock.install()
  // One that is free and one partner, the same ones whenever the list is read.
  let ids: unknown[] | undefined
  type Row = { competitionID: number; cooperationStatus: number }
  await rewrite<Row[]>(page, 'MyCompetitionCooperationList', (reply) => {
    // The choice is made from the first reply only. An offer changes a row's status, so choosing
    // by status again would bring in another row.
    ids ??= [0, 1].map((status) => reply.data.find((one) => one.cooperationStatus === status)?.competitionID)
    reply.data = reply.data.filter(({ competitionID }) => ids?.includes(competitionID))
  })
  await openStop(page, 'cooperationCompetitionList')
  const cancelled = callsOf('CooperationReject')(page)
  const last = button(page, '发起合作')
  const { tap, tapUntil } = await fingerOn(page, last)
  // With the only free row gone, the partner's row moves up, and its cancel button can come to lie
  // at the same point.
  await tapUntil(() => last.isHidden())
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(cancelled()).toBe(0)
  await tap()
  await expect.poll(cancelled).toBe(1)
})

test('nor do they remove the next manager', async () => {
  const page = await app.phone()
  await page.clock.install()
  await rewrite<object[]>(page, 'GetOrganizationManagers', (reply) => {
    // All three are copies of the first manager with an ID of their own, so they can be removed
    // one by one.
    reply.data = ['1', '2', '3'].map((userID) => ({ ...reply.data[0], userID }))
  })
  await openStop(page, 'manageOrganizationAuthority')
  const rows = button(page, '移除')
  const { tap } = await fingerOn(page, rows.first())
  // Of three managers the first tap removes one. The next two come too soon, which leaves 2, and
  // the tap after the pause brings it down to 1.
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(await rows.count()).toBe(2)
  await tap()
  expect(await rows.count()).toBe(1)
})

test('whoever is quick presses what they see, also where their last tap was', async () => {
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  // The last one lies where a team's page has its tabs.
  await rewrite<{ teamId: number }[]>(page, 'MyTeams', (reply) => {
    const [own] = reply.data
    // The real team stands last, so the fourth row leads to a page that exists. An empty reply is
    // left as it is.
    if (own) reply.data = [1, 2, 3, own.teamId].map((teamId) => ({ ...own, teamId }))
  })
  await page.goto('/')
  const city = page.getByRole('img', { name: '城市' })
  await city.tap({ trial: true })
  await stopClock(page)

  // The position is kept from one press to the next, as with a real finger, and press is what
  // changes it.
  const finger = { x: 0, y: 0 }
  /** Moves the finger no farther than it must, and answers how far that was. */
  const press = async (target: Locator) => {
    // What opens needs the clock, too.
    await expect.poll(() => page.clock.runFor(4).then(() => target.isVisible()), { interval: 40 }).toBe(true)
    await target.tap({ trial: true })
    const box = (await target.boundingBox()) ?? expect.fail()
    const { x, y } = finger
    // The finger stays where it is if that lies inside the box, at least 4 pixels from the edge.
    // From x 200 to a box between 20 and 120 it moves to 116.
    finger.x = Math.min(Math.max(x, box.x + 4), box.x + box.width - 4)
    finger.y = Math.min(Math.max(y, box.y + 4), box.y + box.height - 4)
    await page.touchscreen.tap(finger.x, finger.y)
    // The next press follows after about this time, which is less than PAUSE_MS, so it comes while
    // a blind repeat would still be ignored.
    await page.clock.runFor(AGAIN_MS)
    return Math.hypot(finger.x - x, finger.y - y)
  }
  // The limit proves that the press really lands near the last one. If the layout changed and
  // moved the target away, the step would no longer test anything.
  const pressNext = async (target: Locator) => expect(await press(target)).toBeLessThan(30)
  const pages = page.locator('[data-route]')
  // Every open page carries a route, so a single one means that all pages above the shell have
  // gone.
  const isOnShell = () => expect.poll(() => pages.count()).toBe(1)

  await press(city)
  await pressNext(backArrow(page))
  await isOnShell()
  await press(button(page, '我的'))
  await press(button(page, '设置'))
  await pressNext(backArrow(page))
  await isOnShell()

  await press(button(page, '我的球队').first())
  await press(tab(page, '我加入的'))
  await press(tab(page, '我管理的'))
  // This is the fourth row, placed there by the rewritten reply so that the tabs of the team's
  // page come up near the finger.
  await press(button(page, '青禾联').nth(3))
  await pressNext(tab(page, '动态'))
  await expect.poll(() => tab(page, '动态').getAttribute('aria-selected')).toBe('true')
  await press(backArrow(page))
  await press(backArrow(page))
  await isOnShell()

  await press(button(page, '比赛'))
  await press(tab(page, '足球'))
  await press(button(page, / 对 /).nth(1))
  await pressNext(tab(page, '人气榜'))
  await expect.poll(() => tab(page, '人气榜').getAttribute('aria-selected')).toBe('true')
  await press(backArrow(page))
  await isOnShell()

  await press(button(page, '首页'))
  await press(button(page, '搜索精彩比赛...'))
  await press(button(page, '滨江'))
  await pressNext(button(page, / 对 /).first())
  // Three pages are open if the quick press worked: the shell, the search and the match opened
  // from it.
  await expect.poll(() => pages.count()).toBe(3)
})

test('one more tap takes back what a toggle has done, half a second later', async () => {
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  await openStop(page, 'contentDetails')
  // The marks are recorded next, and they must be those of the loaded page and not of one still
  // waiting for its data.
  await button(page, '已关注').waitFor()
  const toggles = page.locator('button[aria-pressed]:not([aria-label])')
  const resting = toggles.and(page.locator('[aria-disabled]'))
  const marks = () => toggles.evaluateAll((all) => all.map((one) => one.ariaPressed))
  const before = await marks()
  for (const at of before.keys()) {
    const { tap } = await fingerOn(page, toggles.nth(at))
    // No time passes with the tap itself, so the change is awaited first and the 450 ms are then
    // run in full.
    await tap(0)
    await expect.poll(marks).not.toEqual(before)
    await page.clock.runFor(AGAIN_MS)
    // Just one of the two taps may count. If both did, the mark would flip twice and end up
    // changed.
    for (const _ of [1, 2]) await tap()
    await expect.poll(marks).toEqual(before)
    // The next one may show the same like.
    await expect.poll(() => page.clock.runFor(AGAIN_MS).then(() => resting.count())).toBe(0)
  }
})

test('whoever goes quickly from one tab of 发现 to the next opens each', async () => {
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  await page.goto('/')
  await button(page, '发现').tap()
  // Both fingers are placed before the first tap, so that no measuring comes between the two quick
  // ones.
  const follows = await fingerOn(page, tab(page, '关注'))
  const all = await fingerOn(page, tab(page, '推荐'))
  for (const [name, { tap }] of Object.entries({ 关注: follows, 推荐: all })) {
    await tap()
    // This is read once, without polling: the tab has to be selected by the time the 450 ms after
    // the tap are over.
    expect(await tab(page, name).getAttribute('aria-selected')).toBe('true')
  }
})
