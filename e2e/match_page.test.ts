/*
 * Plays through the match page in a browser: opening a match, live goals, lost connections, failed
 * loads, passwords, following and tabs. The tests change a match through app.control and then wait
 * for the screen to catch up, with no fixed pauses. start opens the app and records the push
 * groups it joins; findInList and tapNotification lead to a match, and back leaves it. back has to
 * finish before a match is opened again, or two match pages could be in the document at once.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { hide } from './support/background'
import { fail, refuse } from './support/endpoints'
import { pushMatch, withoutStreams } from './support/match_page'
import { watchRest } from './support/rest'
import { toast } from './support/toasts'
import { drag } from './support/touch'

interface Match {
  matchID: number
  sportType: number
  homeTeamName: string
  homeScoreAll: number
  awayScoreAll: number
}

const app = useApp()

/**
 * Without exact, Playwright would also accept a region whose name merely contains 比赛.
 */
const header = (page: Page) => page.getByRole('region', { name: '比赛', exact: true })
/**
 * Several panels can be shown at once, nested or on stacked pages; last() takes the latest in
 * document order. The locator is resolved anew at each use, so it follows a change of tab.
 */
const shownList = (page: Page) => page.locator('[role=tabpanel][aria-hidden=false]').last()
const row = (page: Page, { matchID }: Match) => shownList(page).locator(`[data-match="${matchID}"]`)
/**
 * A misspelt name gives undefined here and fails only where the match is used.
 */
const showcase = async (name: string) => (await app.control<Record<string, Match>>('showcase'))[name]
const scoreOf = (match: Match) => `${match.homeScoreAll} - ${match.awayScoreAll}`
/**
 * The tests count on this being one goal for the home side: 0 - 0 becomes 1 - 0, then 2 - 0.
 */
const goal = ({ matchID }: Match) => app.control<Match>('score', { matchID })

/** A football match in its first minute that moves only when the test says so. */
async function kickOff(): Promise<Match> {
  // startMatch alone leaves the match not yet begun; it is the one second added next that kicks it
  // off, and the header then reads 上半场 1.
  const { matchID } = await app.control<Match>('startMatch', { sportType: 0 })
  return app.control<Match>('advance', { matchID, seconds: 1 })
}

/** Starts the app. `groups` tells which push groups of a match it is in on its present socket. */
async function start(options?: Parameters<typeof app.phone>[0]) {
  const page = await app.phone(options)
  await withoutStreams(page)
  // Holds entries such as "123 FBScore", a match and an action parted by a space.
  const joined = new Set<string>()
  // The listener has to be there before goto, or the frames of the first socket would be missed.
  page.on('websocket', (socket) => {
    // Groups belong to a socket. If the old ones stayed, a test could not tell a page that joined
    // again from one that did not.
    joined.clear()
    socket.on('framesent', ({ payload }) => {
      const { Command, Action, IDs } = JSON.parse(String(payload))
      // One frame may name several matches, and a command other than JoinGroup takes its groups
      // out of the set.
      for (const id of IDs) joined[Command === 'JoinGroup' ? 'add' : 'delete'](`${id} ${Action}`)
    })
  })
  await page.goto('/')
  await page.getByRole('navigation').waitFor()
  // The space after the ID keeps match 12 from picking up the groups of match 123. Sorting lets
  // the tests compare whole lists whatever the order of joining.
  const groups = ({ matchID }: Match) =>
    [...joined].flatMap((group) => (group.startsWith(`${matchID} `) ? group.split(' ')[1] : [])).sort()
  return { page, groups }
}

/**
 * Looks for the row by scrolling the last drawn article into view until the wanted one is drawn
 * too. The row is then on the screen, ready to be measured or tapped.
 */
async function findInList(page: Page, match: Match): Promise<void> {
  await page.getByRole('navigation').getByText('比赛').click()
  await page.getByRole('tab', { name: '足球' }).click()
  const list = shownList(page)
  await list.locator('article').first().waitFor()
  const wanted = row(page, match)
  // The list draws only the rows near the screen.
  await expect
    .poll(async () => {
      // While the row is absent the callback ends with undefined, which makes poll scroll and look
      // again.
      if (await wanted.count()) return true
      await list
        .locator('article')
        .last()
        .evaluate((last) => last.scrollIntoView())
    })
    .toBe(true)
  // Being drawn is not being visible: the row may still lie just outside the screen.
  await wanted.scrollIntoViewIfNeeded()
}

/**
 * Waits for the header alone, not for the match to load, so it also serves matches that fail or
 * ask for a password.
 */
async function tapNotification(page: Page, match: Pick<Match, 'matchID' | 'sportType'>) {
  await pushMatch(page, match)
  await header(page).waitFor()
}

async function back(page: Page): Promise<void> {
  await header(page).getByRole('button', { name: '返回' }).click()
  // Until then it keeps what belongs to it, such as a password.
  await page.locator('[data-leaving]').first().waitFor({ state: 'detached' })
}

test('a row opens its match, goals arrive, and Back returns to a list that is still live', async () => {
  const match = await kickOff()
  const { page, groups } = await start()
  await findInList(page, match)
  // A trial click does the scrolling and the checks of a real one without pressing. The box
  // measured next is therefore where the real click leaves the row, and Back can be held to it.
  await row(page, match).click({ trial: true })
  const place = await row(page, match).boundingBox()
  await row(page, match).click()

  await header(page).getByText(match.homeTeamName).waitFor()
  await header(page).getByText('上半场 1').waitFor()
  // The open page needs all three groups; after Back only FBScore may remain, which keeps the list
  // live.
  await expect.poll(() => groups(match)).toEqual(['FBMatchEvent', 'FBMatchStat', 'FBScore'])
  await goal(match)
  await header(page).getByText('1 - 0').waitFor()
  await shot(page, 'match-page-live')

  await back(page)
  await expect.poll(() => groups(match)).toEqual(['FBScore'])
  expect(await row(page, match).boundingBox()).toEqual(place)
  await goal(match)
  await row(page, match).getByText('2', { exact: true }).waitFor()
})

test('after the socket drops the page fetches what it missed and is live again', async () => {
  const match = await kickOff()
  const { page, groups } = await start()
  await tapNotification(page, match)
  await expect.poll(() => groups(match)).toHaveLength(3)

  await app.control('dropSockets')
  // The wait is set up before the goal, since a response that came before it began would be
  // missed.
  const statistics = page.waitForResponse('**/MatchDetail')
  await goal(match)
  await header(page).getByText('1 - 0').waitFor()
  await statistics
  // start empties its set when a new socket opens, so three groups here were joined on the new
  // one. Only then does the second goal test the push again.
  await expect.poll(() => groups(match)).toHaveLength(3)
  await goal(match)
  await header(page).getByText('2 - 0').waitFor()
})

test('offline the page keeps the score and says so, and loads by itself once the network is back', async () => {
  const match = await kickOff()
  const { page } = await start()
  await findInList(page, match)
  await row(page, match).click()
  // The chat tab shows that the match has loaded once, before the network is taken away.
  await page.getByRole('tab', { name: '聊天' }).waitFor()
  await page.context().setOffline(true)
  await page.getByText('可能不是最新的').last().waitFor()
  await back(page)

  await row(page, match).click()
  await page.getByText('你家的网络不给力呀').last().waitFor()
  await header(page).getByText('0 - 0').waitFor()
  await shot(page, 'match-page-offline')
  // The goal is scored while the browser is offline, so 1 - 0 can only appear after the page has
  // loaded again, with no tap from the test.
  await goal(match)
  await page.context().setOffline(false)
  await page.getByRole('tab', { name: '聊天' }).waitFor()
  await header(page).getByText('1 - 0').waitFor()
})

test('a load that fails can be tried again', async () => {
  const match = await showcase('penalties')
  const { page } = await start()
  const mend = await fail(page, 'MatchInfo')
  await tapNotification(page, match)
  await page.getByText('页面加载错误').waitFor()
  // The failure is lifted before the button is pressed, or the second attempt would fail like the
  // first.
  await mend()
  await page.getByRole('button', { name: '点击刷新' }).click()
  await header(page).getByText(scoreOf(match)).waitFor()
  await header(page)
    .getByText(/^点球 \d+ - \d+$/)
    .waitFor()
})

test('a postponed match says so', async () => {
  const { page } = await start()
  await tapNotification(page, await showcase('postponed'))
  await header(page).getByText('延期').waitFor()
})

test('a protected match asks until the password is right, and again after the page was closed', async () => {
  const match = await showcase('protected')
  const { page } = await start()
  const field = page.getByRole('dialog').getByRole('textbox')
  const enter = async (password: string) => {
    await field.fill(password)
    // Keeps hold of this very field. After a wrong password the dialog may come back with a new
    // one, and the locator would then wait for that to vanish.
    const refused = await field.elementHandle()
    await page.getByRole('button', { name: '进入观看' }).click()
    await refused?.waitForElementState('hidden')
  }

  await tapNotification(page, match)
  await enter('0000')
  await toast(page, '密码错误')
  await shot(page, 'match-page-password')
  // The team names must stay out of the header until the password has been accepted.
  expect(await header(page).innerText()).not.toContain(match.homeTeamName)
  await enter('1234')
  await header(page).getByText(match.homeTeamName).waitFor()
  await back(page)

  await tapNotification(page, match)
  // Leaving the dialog by its own button closes the match page under it too.
  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click()
  await header(page).waitFor({ state: 'detached' })
  await page.getByRole('navigation').waitFor()
})

test.each(['matchDetails:badminton', 'liveStreamingRoomDetail'])(
  'what %s loads by itself asks nobody for a password that the match has got meanwhile',
  async (stop) => {
    const page = await app.screen(stop)
    const rest = watchRest(page)
    // The screen settles before the refusal is put in place, so that it meets only what is loaded
    // afterwards.
    await rest()
    // The pattern is anchored at both ends, so a longer name such as MatchDetailCont is not
    // refused.
    await refuse(page, /^Match(Info|Detail)$/, '请输入观看密码', 403)
    const refused = page.waitForResponse(/MatchInfo/)
    // Going to the background and returning is what makes the screen load by itself.
    await hide(page, true)
    await hide(page, false)
    await refused
    await rest()
    // count reads the page once without waiting, so it comes after the refused response and the
    // second rest.
    expect(await page.getByRole('dialog').count()).toBe(0)
  },
)

test('a match that has not begun can be followed and shared', async () => {
  // There is no advance after startMatch, which leaves the match waiting for its start.
  const match = await app.control<Match>('startMatch', { sportType: 1 })
  const { page } = await start({ user: true })
  await tapNotification(page, match)
  await page.getByRole('tab', { name: '聊天' }).waitFor()
  // exact matters: 关注 is also part of 已关注, the name that the button bears once the match is
  // followed.
  await header(page).getByRole('button', { name: '关注', exact: true }).click()
  await toast(page, '关注成功')
  await back(page)

  await tapNotification(page, match)
  await header(page).getByRole('button', { name: '已关注' }).waitFor()
  await header(page).getByRole('button', { name: '更多' }).click()
  await page.getByText('复制链接').waitFor()
})

test('tabs: tap, swipe, the header collapses and returns, and the tab is handed back', async () => {
  const page = await app.gallery('match_page')
  await withoutStreams(page)
  const selected = () => page.getByRole('tab', { selected: true }).innerText()
  // This bar is the collapsed header: it is in the document while the page is scrolled up and gone
  // once the full header is back.
  const bar = page.locator('header').filter({ has: page.getByRole('button', { name: '更多' }) })
  await page.getByRole('button', { name: 'a live match with sample tabs' }).click()
  await expect.poll(selected).toBe('聊天')
  await page.getByRole('tab', { name: '赛况' }).click()
  await page.getByText('dynamic 1', { exact: true }).waitFor()
  await shot(page, 'match-page-tabs')

  await drag(page, [180, 700], [180, 300])
  await expect.poll(() => bar.evaluate((it) => it.style.opacity)).toBe('1')
  const [top, tabs] = [await bar.boundingBox(), await page.getByRole('tablist').boundingBox()]
  // With 0 digits toBeCloseTo allows a difference below 0.5, so the tabs must sit right under the
  // bar, give or take rounding.
  expect(tabs?.y).toBeCloseTo(top?.height ?? 0, 0)
  await shot(page, 'match-page-collapsed')

  // Past the first tab there is nothing, though a browser may take that for Back.
  await drag(page, [30, 500], [340, 500])
  // The finger moves left, which leads from 赛况, the first tab, to 聊天, the second.
  await drag(page, [340, 500], [30, 500])
  await expect.poll(selected).toBe('聊天')
  await expect
    .poll(async () => {
      // One drag may not reach the top, so it is repeated until the bar has gone.
      await drag(page, [180, 300], [180, 700])
      return bar.count()
    })
    .toBe(0)

  await back(page)
  // The index counts from 0: the page was left on 聊天, so 1 is handed back.
  await page.getByText('{"pageIndex":1}').waitFor()
  await page.getByRole('button', { name: 'starting on its third tab' }).click()
  await expect.poll(selected).toBe('人气榜')
})
