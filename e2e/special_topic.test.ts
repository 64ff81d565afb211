/*
 * Walks the 浙城赛 tab of the built app in a browser, against the local service behind `useApp`.
 * `openTopic` waits until the topic is there, and two tests go on from it to posts, standings and
 * the password; the third breaks the requests before its tap, so it opens the app itself. Waits
 * for a response begin before the tap that causes it, and `fail` answers the function that lets
 * calls through again.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail } from './support/endpoints'
import { button, scrollTo, tab } from './support/finders'
import { toast } from './support/toasts'

const app = useApp()

async function openTopic(user?: true) {
  const page = await app.open({ user })
  await tab(page, '浙城赛').tap()
  await page.getByRole('heading', { name: '近期比赛' }).waitFor()
  return page
}

test('the summary unfolds its placings and leads to the open competitions; posts page on and can be deleted', async () => {
  const page = await openTopic(true)
  const groups = page.locator('section').filter({ has: page.getByRole('heading', { name: /足球|周末杯/ }) })
  await button(page, '查看全部数据').tap()
  // `count()` doesn't wait, so the button that folds the list again has to show first.
  await button(page, '收起').waitFor()
  expect(await groups.count()).toBeGreaterThan(3)
  await button(page, '查看更多').tap()
  const card = page.getByRole('article').filter({ hasText: '7 + 1' })
  await card.getByText('参赛球队数: 3支').waitFor()
  await button(card, '建队参赛').tap()
  const competition = page.locator('[data-route="/competitionDetails"]')
  await competition.waitFor()
  await page.goBack()
  await competition.waitFor({ state: 'detached' })
  await page.goBack()

  await tab(page, '动态').tap()
  const posts = page.getByRole('link', { name: /^浙城赛/ })
  await posts.first().waitFor()
  const title = '浙城赛杭州站收官，冠军把奖杯带回了更衣室'
  await page.getByRole('link', { name: title }).getByRole('button', { name: '更多' }).tap()
  await page.getByText('删除', { exact: true }).tap()
  await button(page.getByRole('dialog'), '确定').tap()
  await toast(page, '删除成功')
  await page.getByRole('link', { name: title }).waitFor({ state: 'detached' })
  const list = page.locator('[data-virtuoso-scroller]').filter({ has: posts })
  // The list mounts just the rows near the viewport, so a post further down has to be scrolled to
  // before it can be found.
  await scrollTo(list, page.getByRole('link', { name: '浙城赛丽水站抽签结果出炉，首轮就有强强对话' }))
  await shot(page, 'topic-posts')
})

test('the data tab follows the chosen season and competition, and a password can be declined', async () => {
  const page = await openTopic()
  const reply = page.waitForResponse(/OrganizationCompetitions/)
  await tab(page, '数据').tap()
  const { data } = await (await reply).json()
  const all: { competitionName: string; seasonID: number }[] = data
  const newest = Math.max(...all.map(({ seasonID }) => seasonID))
  // One season each, whatever the date.
  const seasonOf = (name: string) => String(all.find((one) => one.competitionName === name)?.seasonID)
  const LOCKED = '青训内部教学赛'
  const past = all.find(({ competitionName }) => /^\d{4}杭州/.test(competitionName))?.competitionName ?? ''

  // The page is expected to start with the newest season and the first competition listed for it.
  // `choose` keeps both in step, since `pick` finds a button by its present label.
  let [season, competition] = [String(newest), all.find((one) => one.seasonID === newest)?.competitionName]
  const pick = async (current = '', name: string) => {
    if (current === name) return
    await button(page, current).tap()
    await page.getByRole('option', { name, exact: true }).click()
    await button(page.getByRole('dialog'), '确定').tap()
  }
  const choose = async (name: string) => {
    await pick(season, seasonOf(name))
    await closed(page)
    // A new season brings its own first competition. With A in season 2, and B and C in season 1,
    // going from A to C picks season 1, expects B on the button, then picks C.
    if (season !== seasonOf(name)) {
      season = seasonOf(name)
      competition = all.find((one) => String(one.seasonID) === season)?.competitionName
    }
    // No wait for closing follows, because a locked competition opens its password dialog next.
    await pick(competition, name)
    competition = name
  }
  await tab(page, '球员榜').tap()
  await choose(past)
  await button(page, past).waitFor()
  expect(await tab(page, '球员榜').getAttribute('aria-selected')).toBe('true')
  await tab(page, '积分榜').tap()
  const table = page.getByRole('table', { name: '排名' })
  await expect.poll(() => table.getByRole('row').count()).toBe(5)
  await shot(page, 'topic-data')

  await choose(LOCKED)
  await page.getByRole('heading', { name: '请输入观看密码' }).waitFor()
  await shot(page, 'topic-password')
  await button(page.getByRole('dialog'), '返回').tap()
  await closed(page)

  // What comes by itself after a lost connection doesn't ask for it again.
  const mend = await fail(page, /List$/)
  await tab(page, '动态').tap()
  await button(page, '点击刷新').waitFor()
  await mend()
  // The details are asked for again without a dialog; the tap on 点击刷新 below brings the password
  // field.
  const asked = page.waitForResponse(/CompetitionDetail/)
  await tab(page, '数据').tap()
  await asked
  await button(page, '点击刷新').tap()
  await page.getByPlaceholder('请输入观看密码').fill('1234')
  await button(page, '进入观看').tap()
  await table.getByRole('row').nth(3).waitFor()
})

test('a topic that fails to load can be asked for again, and a lost summary leaves the introduction', async () => {
  const page = await app.open()
  const mend = await fail(page, /^Organization/)
  await tab(page, '浙城赛').tap()
  await page.getByText('你家的网络不给力呀').waitFor()
  await mend()
  // A string must equal the endpoint's name, so `OrganizationCompetitions`, which the pattern
  // above also caught, now gets through.
  await fail(page, 'Organization')
  await button(page, '点击刷新').tap()
  await toast(page, '加载失败')
  await page.getByText('浙江城市足球系列赛面向业余爱好者').waitFor()
  expect(await page.getByRole('img', { name: '加载中' }).count()).toBe(0)
})
