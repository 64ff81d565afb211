/*
 * Drives the home tab in a browser page and checks what it shows, keeps and sends. Each test sets
 * up server state through `app.control`, opens a page from the shared `app`, acts through the
 * finders and waits for the outcome on screen, in local storage or in a request. Replies are
 * altered or failed before the load that should meet them. Settings such as the caller's city and
 * the adverts belong to the server and outlast a page, so the tests that change them put them back
 * with `onTestFinished`.
 */
import type { Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail, rewrite } from './support/endpoints'
import { button, heading, scrollTo } from './support/finders'
import { refusePosition } from './support/position'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()

type Match = { matchID: number; homeTeamName: string }
/**
 * Covers just the path through the IndexRecommend reply that the first test follows down to the
 * entries of one strip.
 */
type Feed = { groupData: { groupKey: string; list: { displayDatas: object[] }[] }[] }

/**
 * The scroller of a virtualised list, which renders rows near the viewport and no others. A row
 * further down is not in the DOM until the list has been scrolled to it, hence the many `scrollTo`
 * calls on this locator.
 */
const feed = (page: Page) => page.locator('[aria-hidden=false] [data-virtuoso-scroller]').first()

/**
 * A reload keeps local storage, so this stands for closing and reopening the app. Waiting for the
 * navigation keeps the next step from acting before the app has rendered.
 */
async function restart(page: Page) {
  await page.reload()
  await page.getByRole('navigation').waitFor()
}

test('推荐 shows every kind of section, follows a goal, and is still there without the server', async () => {
  const first = await app.control<Match>('startMatch', { sportType: 0 })
  // The first match is started and left at that, while this one is also advanced five seconds. The
  // cards below therefore expect a digit after 晚场 but a dash after 早场.
  const { matchID } = await app.control<Match>('startMatch', { sportType: 0 })
  const second = await app.control<Match>('advance', { matchID, seconds: 5 })
  const matches = [
    { ...first, homeTeamName: '早场', date: '2020-01-01 10:00:00' },
    { ...second, homeTeamName: '晚场' },
  ]
  const page = await app.phone({ user: true })
  await rewrite<Feed>(page, 'IndexRecommend', ({ data }) => {
    const strip = data.groupData.find(({ groupKey }) => groupKey === 'hotmatch')?.list[0]
    // The leading empty object has no `match` and must give no card: the list is expected to hold
    // exactly two. 早场 comes first in the data but second on the page, so the order is the page's
    // own work.
    if (strip) strip.displayDatas = [{}, ...matches.map((match) => ({ match }))]
  })
  // Its answer would bring the teams' real names back.
  await fail(page, /ListByIds/i)
  await page.goto('/')
  const cards = button(page, /^[早晚]场/)
  await expect
    .poll(() => cards.allTextContents())
    .toEqual([expect.stringMatching(/^晚场\d/), expect.stringMatching(/^早场-/)])
  // Another goal is scored on every attempt, so one that falls before the page listens does no
  // harm. That is why 1 to 9 is accepted and not just 1. Reading the first card also demands that
  // 早场 has moved ahead of 晚场.
  await expect
    .poll(
      async () => {
        await app.control('score', { matchID: first.matchID })
        return cards.first().textContent()
      },
      { interval: 300 },
    )
    .toMatch(/^早场[1-9]/)
  for (const name of ['热门赛事', '赛事热榜', '热门活动', '精选专题', '知识库', '7×24']) {
    await scrollTo(feed(page), heading(page, name))
    await shot(page, `home-${name}`)
  }
  expect(await heading(page, '旧版主播').count()).toBe(0)

  // With the feed, the token refresh and the start-up call failing, the cards can come only from
  // what the page has kept. The stored user must survive too: a failed refresh is not a sign-out.
  const mend = await fail(page, /IndexRecommend|UserRefreshToken|StartUp/)
  await restart(page)
  await cards.first().waitFor()
  expect(await page.evaluate(() => localStorage.user)).toContain('1001')
  const notice = page.getByRole('alert').getByText('比分可能不是最新的')
  await notice.waitFor()
  await shot(page, 'home-without-server')
  // The failure has to end before the connection is dropped and regained, or the requests made on
  // coming back online would fail again and the notice would stay.
  await mend()
  await page.context().setOffline(true)
  await page.context().setOffline(false)
  await notice.waitFor({ state: 'detached' })
})

test('banners and the three pages of the menu lead on', async () => {
  const page = await app.open()
  const menu = page.getByRole('region', { name: '快捷入口' })
  await button(menu, '赛事').waitFor()
  await shot(page, 'home')
  expect(await button(page, '旧版活动').count()).toBe(0)
  for (const last of ['办赛介绍', '合作伙伴']) {
    // Measured again on each pass. The swipe runs 40 pixels below the top of the menu, from x 330
    // to x 40, which is 290 pixels to the left and turns one page. Two passes reach the third
    // page.
    const { y } = await restingBox(menu)
    await drag(page, [330, y + 40], [40, y + 40])
    await button(menu, last).waitFor()
    await restingBox(button(menu, last))
    await shot(page, `home-menu-${last}`)
  }
  await button(menu, '合作伙伴').click()
  await page.getByText('即将离开Korvel').waitFor()
  // Cancelling keeps the browser in the app, since the banners below are on the same page.
  await button(page, '取消').click()

  for (const [banner, target] of [
    [/公开赛$/, page.getByRole('tab', { name: '榜单' })],
    ['本周必读', page.getByText('写评论')],
  ] as const) {
    // Matching `aria-current` as well makes the locator wait until the carousel has come to this
    // banner. The event is dispatched directly because a real click first waits for its target to
    // stand still, which a moving slide may not do in time.
    await page.locator('[aria-current]').and(button(page, banner)).dispatchEvent('click')
    await target.waitFor()
    await button(page, '返回').click()
    // The page just left must be gone before the next banner is looked for.
    await target.waitFor({ state: 'detached' })
  }
  await button(page, '焦点之战').dispatchEvent('click')
  await page.getByRole('tab', { name: '赛况' }).waitFor()
})

test('a followed competition brings its matches, which go with the user', async () => {
  const page = await app.open({ user: '1006' })
  await scrollTo(feed(page), button(page, '关注'))
  await button(page, '关注').first().click()
  await toast(page, '关注成功')
  // The pull that follows refreshes only from the top, and the search for 关注 has scrolled the list
  // down.
  await feed(page).evaluate((list) => list.scrollTo(0, 0))
  await button(page, '焦点之战').waitFor()
  // A pull of 350 pixels downwards, from y 300 to y 650.
  await drag(page, [180, 300], [180, 650])
  // Being in the DOM is enough here; the message need not be visible at the moment of the check.
  await page.getByText('刷新完成').waitFor({ state: 'attached' })
  await scrollTo(feed(page), heading(page, '关注赛事'))
  await shot(page, 'home-followed')

  await button(page.getByRole('navigation'), '我的').click()
  await page.getByRole('button', { name: '设置' }).click()
  await page.getByRole('button', { name: '退出登录' }).click()
  await button(page, '确定').click()
  await button(page.getByRole('navigation'), '首页').click()
  await heading(page, '关注赛事').waitFor({ state: 'detached' })
})

test('the sport and the city change the feeds, and a new city is offered once', async () => {
  // Registered before anything else, so the city is put back even if a later step fails.
  onTestFinished(() => app.control('callerCity', { code: '330106' }))
  const page = await app.open()
  await button(page, '城市 杭州').waitFor()
  await page.getByRole('tab', { name: '同城' }).click()
  await heading(page, '同城赛事').waitFor()
  await shot(page, 'home-city')
  await scrollTo(feed(page), heading(page, '同城动态'))
  await shot(page, 'home-city-news')
  // The wait starts before the scrolling, as a reply that came earlier than the wait would be
  // missed.
  const nextPage = page.waitForResponse(/ContentList/)
  await feed(page).evaluate((list) => {
    // Runs inside the page after `evaluate` has returned: 800 pixels every 50 ms, so it goes on as
    // rows are added and the list grows. The timer clears itself once the list has left the
    // document.
    const timer = setInterval(() => (list.isConnected ? list.scrollBy(0, 800) : clearInterval(timer)), 50)
  })
  await nextPage

  await button(page, '私人定制').click()
  await page.getByText('篮球', { exact: true }).click()
  // Both waits are set up before saving. The two feeds must each ask again with the new sport, not
  // just the one on show.
  const asked = ['IndexRecommend', 'IndexCity'].map((name) => page.waitForRequest(new RegExp(name)))
  await button(page, '保存').click()
  for (const request of await Promise.all(asked))
    expect(request.postDataJSON()).toMatchObject({ sportType: 1 })

  // The server now places the caller in another city than the one the page has kept, and the
  // restart is when the page compares them.
  await app.control('callerCity', { code: '330203' })
  await restart(page)
  await page.getByText('本地城市是否切换到宁波市').waitFor()
  await button(page, '切换').click()
  await button(page, '城市 宁波').waitFor()
  await page.getByRole('tab', { name: '同城' }).click()
  await scrollTo(feed(page), page.getByText('宁波市足球协会'))
  await shot(page, 'home-other-city')
})

test('the reminder is switched on in the web page; signing in shows the points, and on day 7 that page', async () => {
  // Two days are already signed, so the tap below makes the third and the message must say 3天. The
  // second user starts from six and gets the message for 7.
  await app.control('signInRun', { id: '1004', days: 2 })
  const page = await app.open({ user: '1004' })
  await button(page, '任务中心').click()
  await page.frameLocator('iframe').getByLabel('签到提醒').check()
  // The switch sits in a web page inside a frame, yet the setting has to land in the app's own
  // storage, as the string 'true'. It is polled because it arrives some time after the click, and
  // the restart must not come before it.
  await expect.poll(() => page.evaluate(() => localStorage.SignNoticeKey)).toBe('true')
  await restart(page)
  await button(page, '立即签到').waitFor()
  await shot(page, 'home-sign')
  await button(page, '立即签到').click()
  const days = page.getByText('本周已累计签到3天')
  await days.waitFor()
  await shot(page, 'home-points')
  await days.waitFor({ state: 'detached' })

  await app.control('signInRun', { id: '1005', days: 6 })
  // The stored preference replaces the trip through 任务中心 that the first user made.
  const other = await app.open({ user: '1005', preferences: { SignNoticeKey: 'true' } })
  await button(other, '立即签到').click()
  await toast(other, '连续签到7天，大奖已到账')
  await button(other.frameLocator('iframe').locator('body'), '今天已签到').waitFor()
})

test('a refused position leaves the feed alone, and a tap on the popup opens its competition and is reported', async () => {
  await app.control('homeAdverts', { offered: true })
  onTestFinished(() => app.control('homeAdverts', { offered: false }))
  const page = await app.open({ asksPosition: true })
  await page.getByText('定位权限使用说明').waitFor()
  await button(page, '取消').click()
  await button(page, '焦点之战').waitFor()
  // The adverts of a first start may come after the home tab has looked for them.
  await page.waitForFunction(() => localStorage.ADVERT_DATA_LIST_KEY?.includes('杯赛火热进行'))
  // An init script takes effect from the next navigation on, so it has to be added before the
  // reload.
  await page.addInitScript(refusePosition)
  await page.reload()
  await feed(page).getByText('广告', { exact: true }).waitFor()
  await button(page, '广告').waitFor()
  await shot(page, 'home-popup')
  // Set up before the tap. The check on `type` keeps other reports to the same endpoint from
  // passing for the one the tap sends.
  const reported = page.waitForRequest(
    (request) => /AdvEventCallback/.test(request.url()) && request.postDataJSON().type === 2,
  )
  await button(page, '广告').click()
  await reported
  await page.getByRole('tab', { name: '榜单' }).waitFor()
})
