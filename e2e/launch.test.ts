/*
 * Checks what happens while the app starts: adverts, a shake of the phone, pushes and links from
 * the host, and tabs prepared before they are tapped. Several tests watch requests as well as the
 * screen, and set up their waiting before the action that causes the request. The advert tests
 * share a helper that needs two starts, since an advert must be stored before it can be shown.
 * Other tests hold files back or act in the middle of the start to get an order of events that
 * would otherwise depend on luck.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { holdFiles } from './support/endpoints'
import { button } from './support/finders'
import { callApp, openNotification } from './support/host_calls'
import { withoutStreams } from './support/match_page'
import { toast } from './support/toasts'

const app = useApp()

type Match = { matchID: number; sportType: number; homeTeamName: string }
/**
 * Looks up prepared matches by name. It is a function, so the request is made when a test runs and
 * not while the file loads.
 */
const showcase = () => app.control<Record<string, Match>>('showcase')

/** The first start stores the adverts. The second shows one, with a countdown that stands still. */
async function startWithAdvert(): Promise<Page> {
  const page = await app.open({ countdown: true })
  // The reload must not come before the adverts are stored, or the second start would have none to
  // show.
  await page.waitForFunction(() => localStorage.ADVERT_DATA_LIST_KEY?.includes('poster'))
  // A start that is cut off before it knows its city settles for 全国, and a later one offers to change.
  await page.getByRole('button', { name: '城市 杭州' }).waitFor()
  // Init scripts run before the page's own scripts on later loads, so the first start keeps its
  // timers and the reloads lose theirs. With `setInterval` doing nothing the countdown stays at 3,
  // and the advert cannot close by itself in mid-test.
  await page.addInitScript(() => Object.assign(window, { setInterval: () => 0 }))
  await page.reload()
  await page.getByRole('button', { name: '3 跳过广告' }).waitFor()
  return page
}

/**
 * Call this before the action: `waitForRequest` does not see requests that have already gone out.
 * The action type is compared too, as visits of other kinds go to the same address.
 */
function visitRecord(page: Page, actionType: string) {
  return page.waitForRequest(
    (request) => request.url().endsWith('AddVisitRecord') && request.postDataJSON().ActionType === actionType,
  )
}

test('the advert can be skipped at once, and the next start shows the other one', async () => {
  const page = await startWithAdvert()
  await page.getByRole('button', { name: '城市联赛激战中' }).waitFor()
  await shot(page, 'launch-advert')
  // The home list is already in the document behind the advert. It is attached but not visible,
  // and skipping reveals it without another load.
  const row = page.locator('main [data-index]').first()
  await row.waitFor({ state: 'attached' })
  expect(await row.isVisible()).toBe(false)
  // The name matches as a part, so the button is found with its 3 in front.
  await page.getByRole('button', { name: '跳过广告' }).click()
  await page.getByRole('navigation').waitFor()
  expect(await row.isVisible()).toBe(true)

  await page.reload()
  const other = page.getByRole('button', { name: '办一场好比赛' })
  await other.waitFor()
  await shot(page, 'launch-other-advert')
  await other.click()
  await page.frameLocator('iframe').getByText('比分与直播').waitFor()
  await shot(page, 'launch-advert-page')
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByRole('navigation').waitFor()
})

test("a shake opens the advert's match and counts as a click; a nudge does not", async () => {
  const { football } = await showcase()
  const page = await startWithAdvert()
  // Sends one motion event and tells whether the advert is still up. The test takes 5 sideways as
  // a nudge and 20 as a shake, with 9.8 on the z axis in both.
  const move = (x: number) =>
    page.evaluate((x) => {
      dispatchEvent(Object.assign(new Event('devicemotion'), { accelerationIncludingGravity: { x, z: 9.8 } }))
      return document.body.textContent.includes('跳过广告')
    }, x)
  expect(await move(5)).toBe(true)
  // Both records are awaited before the shake. Their order in the array is fixed, so index 1 below
  // is the match visit whichever request goes out first.
  const counted = Promise.all([visitRecord(page, 'StartupClick'), visitRecord(page, 'Match')])
  // Shakes again on every poll until the advert is gone, so one event that comes too early does no
  // harm.
  await expect.poll(() => move(20)).toBe(false)
  expect((await counted)[1].postDataJSON().MatchId).toBe(football.matchID)
})

test('a push that starts the app opens its match; nonsense after it changes nothing', async () => {
  const { matchID, sportType, homeTeamName } = (await showcase()).basketball
  const page = await app.phone({ countdown: true })
  await withoutStreams(page)
  await page.goto('/')
  // Either sign of a running start will do, the logo or the navigation. `first` is needed because
  // both may be present at once.
  await page.getByAltText('Korvel').or(page.getByRole('navigation')).first().waitFor()
  await openNotification(page, { act: '3', matchId: `${matchID}`, sportType: `${sportType}` })
  const back = page.getByRole('button', { name: '返回' })
  await back.waitFor()
  await page.getByText(homeTeamName).filter({ visible: true }).first().waitFor()
  await shot(page, 'launch-pushed-match')

  // Broken JSON, an array in place of an object, and a match number that is no number. None may
  // disturb the match already open.
  for (const payload of ['{', '[]', '{"act":"3","matchId":"x","sportType":"0"}']) {
    await callApp(page, 'pushData', payload)
  }
  await callApp(page, 'uriOpen', 'kvl://korvel#/pagesLive/MatchDetails/index')
  await toast(page, '该比赛尚未安排')
  // A single step back has to reach the navigation, which shows that neither the bad payloads nor
  // the link without a match has left a page on top.
  await back.click()
  await page.getByRole('navigation').waitFor()
})

// Each row holds a label, a pattern for the code files to hold back, and the call by which the
// host hands something over.
test.each([
  ['notification', /push_payload/, (page: Page) => openNotification(page, { act: 5, communityId: '1' })],
  ['link', /open_app/, (page: Page) => callApp(page, 'uriOpen', 'kvl://korvel#/pagesUser/Personal/MyTeam')],
])(
  'a %s that the host hands over opens, though a dialog comes while its code loads',
  async (_, code, send) => {
    const page = await app.open({ user: true })
    const deliver = await holdFiles(page, code)
    await page.getByRole('navigation').getByText('我的').click()
    await button(page, '设置').click()
    await send(page)
    await button(page, '退出登录').click()
    await button(page, '取消').waitFor()
    // The files are released only after the dialog is up, so the page opens over a dialog that was
    // not there when the host called.
    deliver()
    await page.locator('[data-route="/circle"], [data-route="/mineTeam"]').waitFor()
    await page.goBack()
    // Back from the opened page the dialog must still be there and take an answer.
    await button(page, '取消').click()
  },
)

test('比赛 and 发现 are there before the tap, and count as visited with it', async () => {
  const page = await app.phone({ countdown: true })
  const visits: string[] = []
  const depths = new Set<number>()
  page.on('request', (request) => {
    // Other requests yield an empty object, so they have no `URI` and are passed over.
    const { URI, BootDeep } = request.url().endsWith('AddPageVisitRecord') ? request.postDataJSON() : {}
    if (!URI) return
    visits.push(URI)
    depths.add(BootDeep)
  })
  await page.goto('/')
  // Each row gives the position of the tab's `main`, its label, and the visits counted before its
  // tap. For 发现 that is /home and /match: its row is loaded, but /find is not yet recorded.
  for (const [at, tab, visited] of [
    [1, '比赛', ['/home']],
    [2, '发现', ['/home', '/match']],
  ] as const) {
    const row = page.locator('main').nth(at).locator('[data-index]').first()
    await row.waitFor({ state: 'attached' })
    expect(await row.isVisible()).toBe(false)
    await expect.poll(() => visits).toEqual(visited)
    await page.getByRole('navigation').getByText(tab).click()
    expect(await row.isVisible()).toBe(true)
  }
  await expect.poll(() => visits).toEqual(['/home', '/match', '/find'])
  // Three visits with three different depths: a repeated `BootDeep` would leave the set smaller.
  expect(depths.size).toBe(3)
})
