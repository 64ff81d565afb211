import type { Locator, Page, Request } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, useApp } from './support/app'
import { endpointOf, hold, rewrite } from './support/endpoints'
import { backArrow, button, tab } from './support/finders'
import { pushMatch, withoutStreams } from './support/match_page'

const app = useApp()
/** Whoever thinks that a tap wasn't felt taps again about that soon. */
const AGAIN_MS = 450
const PAUSE_MS = 1000

interface Case {
  user: string
  /** Answers what is tapped on and on. */
  open: (page: Page) => Promise<Locator>
  /** Where, as a part of its width. */
  at: number
  /** What comes to lie there. */
  beneath: RegExp
}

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
    beneath: /^支付$/,
  },
  'a gift': {
    user: '1002',
    open: async (page) => {
      await withoutStreams(page)
      await openStop(page, 'liveRoomMatchDetailMain')
      await button(page, '礼物').last().tap()
      await button(page, /球票$/).and(page.locator('[aria-pressed=true]')).waitFor()
      return button(page, '赠送')
    },
    at: 0.2,
    beneath: /^礼物$/,
  },
  'the price of a ticket': {
    // Whose voucher makes the sheet as high as that.
    user: '1005',
    open: async (page) => {
      await openStop(page, 'match')
      const { paid } = await app.control<{ paid: { matchID: number; sportType: number } }>('showcase')
      await pushMatch(page, paid)
      await button(page, /张.*观看/).tap()
      await button(page, '立即购买').tap()
      await button(page, '确定').waitFor()
      // The sheet stays as long as the price is being asked for again.
      await hold(page, 'TicketProduct')
      return button(page, '确定')
    },
    at: 0.5,
    beneath: /^赛事套票/,
  },
  'a cooperation that is being confirmed': {
    user: '1001',
    open: async (page) => {
      await openStop(page, 'manageOrganizationHomepage')
      await button(page, '青训俱乐部').tap()
      return button(page, '确认合作')
    },
    at: 0.5,
    beneath: /^取消合作$/,
  },
}

/** Answers a function that taps there. The clock only goes on with the taps, however slow the machine is. */
async function fingerOn(page: Page, target: Locator, at = 0.5) {
  await target.tap({ trial: true })
  const { x, y, width, height } = (await target.boundingBox()) ?? expect.fail()
  const point = [x + width * at, y + height / 2] as const
  await page.clock.pauseAt(Date.now() + PAUSE_MS)
  const tap = async (wait = AGAIN_MS) => {
    await page.touchscreen.tap(...point)
    await page.clock.runFor(wait)
  }
  // In quicker succession the page's calls would time out on a busy machine, by a clock that has gone ahead.
  const tapUntil = (isSo: () => Promise<boolean>) =>
    expect.poll(() => tap().then(isSo), { interval: 200 }).toBe(true)
  return { tap, tapUntil, point }
}

test.each(Object.entries(CASES))(
  'whoever taps on and on at %s presses nothing that comes to lie there, until they pause',
  async (_, { user, open, at, beneath }) => {
    const page = await app.phone({ user })
    await page.clock.install()
    const { tap, tapUntil, point } = await fingerOn(page, await open(page), at)

    const pressed: string[] = []
    await page.exposeFunction('press', (name: string) => pressed.push(name))
    await page.evaluate(() => {
      const nameOf = (element: Element | null) => {
        const button = element?.closest('button')
        return button?.ariaLabel ?? (button?.textContent || button?.querySelector('img')?.alt)
      }
      Object.assign(window, { nameOf })
      addEventListener('click', ({ target }) => Reflect.get(window, 'press')(nameOf(target as Element)))
    })
    const isThere = async () =>
      beneath.test(await page.evaluate(`nameOf(document.elementFromPoint(${point})) ?? ''`))
    await tapUntil(isThere)
    for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
    expect(pressed.filter((name) => beneath.test(name))).toEqual([])
    await tap()
    await expect.poll(() => pressed.at(-1)).toMatch(beneath)
  },
)

test('nor do they press the like of it in the next row, once theirs has gone', async () => {
  const page = await app.phone({ user: '1003' })
  await page.clock.install()
  await openStop(page, 'cooperationCompetitionList')
  const offers: Request[] = []
  page.on('request', (request) => {
    if (endpointOf(request.url()) === 'OrganizationCooperation') offers.push(request)
  })
  const rows = button(page, '发起合作')
  const { tap, tapUntil } = await fingerOn(page, rows.first())
  const count = await rows.count()
  await tapUntil(async () => (await rows.count()) < count)
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(offers).toHaveLength(1)
  await tap()
  await expect.poll(() => offers.length).toBe(2)
})

test('nor those of the list below, which moves up once the last row has gone', async () => {
  const page = await app.phone({ user: '1003' })
  await page.clock.install()
  // One that is free and one partner, the same ones whenever the list is read.
  let ids: unknown[] | undefined
  type Row = { competitionID: number; cooperationStatus: number }
  await rewrite<Row[]>(page, 'MyCompetitionCooperationList', (reply) => {
    ids ??= [0, 1].map((status) => reply.data.find((one) => one.cooperationStatus === status)?.competitionID)
    reply.data = reply.data.filter(({ competitionID }) => ids?.includes(competitionID))
  })
  await openStop(page, 'cooperationCompetitionList')
  const cancelled: Request[] = []
  page.on('request', (request) => {
    if (endpointOf(request.url()) === 'CooperationReject') cancelled.push(request)
  })
  const last = button(page, '发起合作')
  const { tap, tapUntil } = await fingerOn(page, last)
  await tapUntil(() => last.isHidden())
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(cancelled).toHaveLength(0)
  await tap()
  await expect.poll(() => cancelled.length).toBe(1)
})

test('nor do they remove the next manager', async () => {
  const page = await app.phone()
  await page.clock.install()
  await rewrite<object[]>(page, 'GetOrganizationManagers', (reply) => {
    reply.data = ['1', '2', '3'].map((userID) => ({ ...reply.data[0], userID }))
  })
  await openStop(page, 'manageOrganizationAuthority')
  const rows = button(page, '移除')
  const { tap } = await fingerOn(page, rows.first())
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  expect(await rows.count()).toBe(2)
  await tap()
  expect(await rows.count()).toBe(1)
})

test('nor do they take back the like of a short video', async () => {
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  await openStop(page, 'shortVideo')
  const like = button(page, '点赞').first()
  const { tap } = await fingerOn(page, like)
  const isLiked = await like.getAttribute('aria-pressed')
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) {
    await tap(wait)
    // It takes no tap while it moves.
    await like.evaluate((node) =>
      Promise.allSettled(node.getAnimations({ subtree: true }).map(({ finished }) => finished)),
    )
    await expect.poll(() => like.getAttribute('aria-pressed')).not.toBe(isLiked)
  }
})

test('nor the order whose 支付 has gone', async () => {
  await app.control('tickets', { id: '1001', change: 600 })
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  await openStop(page, 'mineOrder')
  await tab(page, '场馆视频').tap()
  const unpaid = button(page, '支付')
  const { tap, tapUntil } = await fingerOn(page, unpaid.first())
  const count = await unpaid.count()
  await tapUntil(async () => (await unpaid.count()) < count)
  for (const wait of [AGAIN_MS, AGAIN_MS, PAUSE_MS]) await tap(wait)
  const camera = page.locator('[data-route="/courtMonitoringDetail"]')
  expect(await camera.count()).toBe(0)
  await tap()
  await camera.waitFor()
})

test('whoever goes back quickly closes a page with each tap, and opens none again where the arrow was', async () => {
  const page = await app.phone()
  await page.clock.install()
  await page.goto('/')
  for (const name of ['我的', '设置', '关于我们']) await button(page, name).tap()
  const { tap } = await fingerOn(page, backArrow(page))
  const pages = page.locator('[data-route]')
  for (const left of [2, 1, 1]) {
    await tap()
    expect(await pages.count()).toBe(left)
  }
  await tap(PAUSE_MS)
  // 设置, and what has opened there.
  for (const _ of [1, 2]) {
    await tap()
    await expect.poll(() => pages.count()).toBe(2)
  }
})

test('whoever goes quickly from one tab of 发现 to the next opens each', async () => {
  const page = await app.phone({ user: '1001' })
  await page.clock.install()
  await page.goto('/')
  await button(page, '发现').tap()
  const follows = await fingerOn(page, tab(page, '关注'))
  const all = await fingerOn(page, tab(page, '推荐'))
  for (const [name, { tap }] of Object.entries({ 关注: follows, 推荐: all })) {
    await tap()
    expect(await tab(page, name).getAttribute('aria-selected')).toBe('true')
  }
})
