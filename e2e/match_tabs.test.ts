/*
 * Checks what the tabs under a match header show and how they follow the match: timeline,
 * commentary, statistics, competition, squads, posts and the rounds of a challenge. A test takes a
 * match from the showcase or starts one with kickOff, opens it on a chosen tab with open, and
 * moves it on through app.control. What it reads is mostly looked up through shownTab and card,
 * which keep to the panel on show. Waits for a request or response are set up before the step that
 * causes it.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail } from './support/endpoints'
import { openMatchTab } from './support/match_page'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

interface Match {
  matchID: number
  sportType: number
  competitionName: string
}

const app = useApp()

const header = (page: Page) => page.getByRole('region', { name: '比赛', exact: true })
const shownTab = (page: Page) => page.locator('[role=tabpanel][aria-hidden=false]').last()
/**
 * Finds a section by a heading inside it. An outer section around the card would match as well,
 * but it comes earlier in the document, so last() gives the inner one.
 */
const card = (page: Page, title: string) =>
  shownTab(page)
    .locator('section', { has: page.getByRole('heading', { name: title }) })
    .last()
const showcase = async (name: string) => (await app.control<Record<string, Match>>('showcase'))[name]
/**
 * Returns the match again, which lets kickOff hand on the result directly.
 */
const advance = ({ matchID }: Match, seconds: number) => app.control<Match>('advance', { matchID, seconds })
const kickOff = async (sportType: number) => advance(await app.control<Match>('startMatch', { sportType }), 1)

/**
 * When two pages have a tab of the same name, last() takes the one later in the document.
 */
async function showTab(page: Page, name: string) {
  await page.getByRole('tab', { name, exact: true }).last().click()
}

async function open(match: Match, tab: string, options?: Parameters<typeof app.open>[0]) {
  const page = await app.open(options)
  await openMatchTab(page, match, tab)
  return page
}

test('a goal reaches the timeline, the statistics and the commentary, which pages back to the kick-off', async () => {
  const match = await kickOff(0)
  const page = await open(match, '文字直播')
  // The latest line is on top, so the last one is the oldest. It is kept to prove at the end that
  // scrolling gets back as far as the kick-off.
  const firstLine = await shownTab(page).locator('article p').last().innerText()
  await showTab(page, '赛况')
  const entries = card(page, '比赛事件').getByRole('listitem')
  await entries.getByText('比赛开始').waitFor()

  await app.control('score', { matchID: match.matchID })
  await entries.getByText('1-0').waitFor()
  const onTarget = card(page, '全场统计').locator('p', { hasText: '射正' })
  // textContent joins the home count, the label and the away count without spaces, so one home
  // goal also counts as one shot on target.
  await expect.poll(() => onTarget.textContent()).toBe('1射正0')
  await showTab(page, '文字直播')
  await shownTab(page).getByText('1-0').first().waitFor()

  await showTab(page, '赛况')
  // 100,000 seconds are almost 28 hours, far more than a match takes, so it is surely over.
  await advance(match, 100_000)
  await entries.getByText('比赛结束').waitFor()
  await shot(page, 'tabs-timeline')
  const { y } = await restingBox(shownTab(page))
  // Pulls the panel down by 280 pixels from just below its top edge, which refreshes it.
  await drag(page, [180, y + 20], [180, y + 300])
  await page.getByText('刷新完成').first().waitFor({ state: 'attached' })
  // Counted before the switch is pressed, as the filtered list is judged against it.
  const all = await entries.count()
  await page.getByRole('switch', { name: '只看进球' }).click()
  await expect.poll(() => entries.count()).toBeLessThan(all)
  // The latest entry comes first, and the final score may be the same.
  await entries.getByText('1-0').last().waitFor()

  await showTab(page, '文字直播')
  await shot(page, 'tabs-text-live')
  const lines = shownTab(page).locator('article')
  // Brings the last line into view and returns its text. Repeated by poll, this loads older lines
  // until the one noted at the start is last.
  const scrollOn = () =>
    lines.last().evaluate((line) => {
      line.scrollIntoView()
      return line.textContent
    })
  await expect.poll(scrollOn).toContain(firstLine)
})

test('the competition card follows the competition and opens its rankings, its schedule and its page', async () => {
  const match = await showcase('penalties')
  const page = await open(match, '赛况', { user: '1006' })
  await card(page, '赛事信息').getByRole('button', { name: '+关注' }).click()
  await card(page, '赛事信息').getByRole('button', { name: '已关注' }).waitFor()
  // Both sheets go through the same steps. The first has to be out of the document before the
  // button for the second is pressed.
  for (const name of ['数据榜', '赛程']) {
    await card(page, '赛事工具').getByRole('button', { name }).click()
    const sheet = page.getByRole('region', { name })
    await sheet.locator('img[src*="/storage/"]').first().waitFor()
    await shot(page, `tabs-sheet-${name}`)
    await page.keyboard.press('Escape')
    await sheet.waitFor({ state: 'detached' })
  }
  await shot(page, 'tabs-competition')

  const competition = page.waitForResponse(/CompetitionDetail$/)
  await card(page, '赛事信息').getByLabel(match.competitionName, { exact: true }).click()
  await competition
  // Coming back loads the match again, so the 已关注 checked next is what the reloaded page shows,
  // not a leftover of the tap.
  const reload = page.waitForResponse(/MatchInfo$/)
  await page.goBack()
  await reload
  await card(page, '赛事信息').getByRole('button', { name: '已关注' }).waitFor()
  await shot(page, 'tabs-back-from-competition')
})

test('a badminton table grows by a set', async () => {
  const match = await kickOff(2)
  const page = await open(match, '赛况')
  // allInnerTexts does not wait for anything, which is why the headings are polled.
  const headings = () => page.getByRole('region', { name: '比分统计' }).locator('thead th').allInnerTexts()
  await expect.poll(headings).toEqual(['球队', '一', '总分'])
  await advance(match, 100_000)
  // How many sets were played by the end is left open; a second column is enough.
  await expect.poll(headings).toContain('二')
  await shot(page, 'tabs-sets')
})

test('squads, information and posts: a failed tab loads again, a post and the publish menu open', async () => {
  const page = await open(await showcase('overtime'), '阵容')
  await card(page, '首发阵容').getByText('中锋').first().waitFor()
  await card(page, '伤停信息').waitFor()
  const share = await restingBox(shownTab(page).getByRole('button', { name: '分享' }))
  // The lower edge of the button must lie inside the screen. An unknown screen size counts as 0
  // and fails the check instead of passing it.
  expect(share.y + share.height, 'under the open header too').toBeLessThan(page.viewportSize()?.height ?? 0)
  await shot(page, 'tabs-squad')

  // Has to be in place before the tab is shown, since that is when it loads.
  const mend = await fail(page, 'CompetitionInfo')
  await showTab(page, '信息')
  await shownTab(page).getByText('页面加载错误').waitFor()
  await mend()
  await shownTab(page).getByRole('button', { name: '点击刷新' }).click()
  await card(page, '积分榜').waitFor()
  await card(page, '报名要求')
    .getByText(/\d{4}-\d\d-\d\d \d\d:\d\d/)
    .waitFor()
  await shot(page, 'tabs-info')

  await showTab(page, '资讯')
  const posts = shownTab(page).getByRole('link')
  await posts.first().waitFor()
  await shot(page, 'tabs-posts')
  const footer = shownTab(page).locator('[data-status]')
  // Scrolls to the footer and reads its state; each repeat may load one more page, until noMore
  // says that the end is reached.
  const scrollOn = () =>
    footer.evaluate((end) => {
      end.scrollIntoView()
      return end.dataset.status
    })
  await expect.poll(scrollOn).toBe('noMore')
  // The refresh fails on purpose. The posts already loaded must survive it, because one of them is
  // opened below.
  await fail(page, 'MatchDetailCont')
  await shownTab(page).getByRole('button', { name: '刷新', exact: true }).click()
  await toast(page, '加载失败')
  await page.getByRole('button', { name: '发布' }).click()
  await page.getByRole('button', { name: '说说' }).waitFor()
  await shot(page, 'tabs-publish')
  await page.getByRole('button', { name: '关闭' }).click()
  const detail = page.waitForRequest(/ContentDetail/)
  // A click lands in the middle by default; the corner keeps it on the link itself and off
  // whatever fills the card.
  await posts.first().click({ position: { x: 8, y: 8 } })
  await detail
})

test('picking an earlier round of a challenge moves the header and the tabs to it', async () => {
  const page = await open(await showcase('challenge'), '赛况')
  await header(page).getByRole('button', { name: /擂台/ }).click()
  await page.getByText(/\(共\d+轮\)/).waitFor()
  const first = page.locator('li[aria-current=false] article').first()
  // The label reads "home 对 away", so "A 对 B" gives "A". Name and ID are read now, before the tap
  // moves the page to that round.
  const [home] = (await first.getByRole('button').first().getAttribute('aria-label'))?.split(' 对 ') ?? []
  const matchID = await first.getAttribute('data-match')
  await shot(page, 'tabs-rounds')
  // The ID in the request body shows that the tabs load the chosen round; the header is checked
  // separately below.
  const sections = page.waitForRequest(
    (call) => /MatchDetail$/.test(call.url()) && !!call.postData()?.includes(`${matchID}`),
  )
  await first.getByRole('button').first().click()
  await sections
  await header(page).getByText(home).waitFor()
  // An earlier round is over, and any of these three words for it will do.
  await header(page)
    .getByText(/完场|完赛|已结束/)
    .waitFor()
})
