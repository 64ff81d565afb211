/*
 * Checks that a change made on the topmost screen is also on the screens that lie below it. Most
 * of the changes sit in a table: a test opens one screen over another, makes the change on the
 * last, then walks down with back() and looks at what is shown before each step. Two further tests
 * do the same for a goal entered in an embedded web form and for a deleted clip. Names written by
 * one step, such as 村口联队, are what later steps search for, so they have to agree.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { back, button, scrollTo } from './support/finders'
import { toast } from './support/toasts'

/**
 * One gesture or a series of them; it resolves once the waits inside it are over. The resolved
 * value is ignored, so a bare tap() can serve as a step.
 */
type Step = (page: Page) => Promise<unknown>

/**
 * A change needs at least one of `was` and `now`, or the loop would check nothing. `was` has to be
 * the whole text of an element, while `now` may be part of one.
 */
interface Change {
  /** Opens the screens that show the thing, each over the last. */
  way: Step[]
  /**
   * Runs on the screen that the last step of `way` has opened.
   */
  make: Step
  /** What no screen may show any longer. */
  was?: string
  /** What each of them shows instead. */
  now?: string
}

const app = useApp()
const tab =
  (name: string): Step =>
  (page) =>
    page.getByRole('navigation').getByRole('button', { name, exact: true }).tap()

const openCareer: Step = (page) => page.getByRole('tab', { name: '生涯' }).tap()
/**
 * Both names are accepted, so the step works before and after renameTeam. The anchors keep out
 * buttons that merely contain a name.
 */
const openTeam: Step = async (page) => {
  await button(page, /^(青禾联|新青禾)$/)
    .last()
    .tap()
  await button(page, '修改资料').waitFor()
}
const openMatch: Step = (page) => page.locator('[data-match]').filter({ visible: true }).last().tap()
const openTeamOfMatch: Step = async (page) => {
  // Only the page's own record knows the teams' ids.
  await page.getByRole('tab', { name: '阵容' }).waitFor()
  await button(page.getByRole('region', { name: '比赛' }), /^(青禾联|新青禾)$/).tap()
  await button(page, '修改资料').waitFor()
}
const renameTeam: Step = async (page) => {
  // The way to this step opens the team's page twice, first from the career and then from the
  // match, so last() picks the button of the upper one.
  await button(page, '修改资料').last().tap()
  await page.getByLabel('球队名称').fill('新青禾')
  await button(page, '保存').tap()
  await toast(page, '球队信息修改成功')
}

const createMatch: Step = async (page) => {
  await button(page, '创建比赛').last().tap()
  await page.getByLabel('比赛名称*').fill('今晚加赛')
  await page.getByLabel('比赛场地*').fill('村口水泥地')
  // The time that the picker proposes is confirmed as it stands. The opponent's button is tapped
  // only after closed() has resolved.
  await button(page, '开始时间*').tap()
  await button(page, '确定').tap()
  await closed(page)
  await button(page, '对手*').tap()
  // The opponent is added under the typed name. That name is how madeMatch and openMatchMenu find
  // the match again, since its id isn't known here.
  await page.getByPlaceholder('搜索球队...').fill('村口联队')
  await page.keyboard.press('Enter')
  await button(page, '添加为对手').tap()
  await button(page, '保存').tap()
  await toast(page, '比赛创建成功')
}
const madeMatch = (page: Page) => page.locator('[data-match]').filter({ hasText: '村口联队' }).last()
const openMadeMatch: Step = (page) => madeMatch(page).tap()
const openMatchMenu: Step = (page) =>
  button(page.locator('[data-item-index]').filter({ hasText: '村口联队' }), '更多').tap()
const deleteMatch: Step = async (page) => {
  await openMatchMenu(page)
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await toast(page, '删除赛程成功')
}

/**
 * Runs from the feed and again from the author's page, hence the last visible scroller. The list
 * is virtualised, so the link may have to be scrolled into existence before it can be tapped.
 */
const openPost: Step = async (page) => {
  const feed = page.locator('[data-virtuoso-scroller]').filter({ visible: true }).last()
  await (await scrollTo(feed, page.getByRole('link', { name: '雨后的球场' }))).getByText('雨后的球场').tap()
  await button(page, '收藏').waitFor()
}
const openAuthor: Step = (page) =>
  page.getByRole('article').getByRole('button', { name: '追风的阿杰' }).first().tap()
const deletePost: Step = async (page) => {
  // Related posts have such a button too.
  await button(page, '更多').first().tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await toast(page, '删除成功')
}

/**
 * Follows the organisation first, so that its name stands under 我关注的 as well as 我管理的. It ends on
 * 我管理的, where manageOrganisation expects to find it.
 */
const openFollowedOrganisation: Step = async (page) => {
  await button(page, '机构').tap()
  await button(page, '更多').first().tap()
  await button(page, '主页').tap()
  await button(page, '+ 关注').tap()
  await toast(page, '关注成功')
  await back(page)
  await page.getByRole('tab', { name: '我关注的' }).tap()
  await button(page, '杭州市业余体育联合会').waitFor()
  await page.getByRole('tab', { name: '我管理的' }).tap()
}
const manageOrganisation: Step = (page) => button(page, '杭州市业余体育联合会').tap()
const renameOrganisation: Step = async (page) => {
  await button(page, '机构信息').tap()
  await page.getByRole('textbox', { name: '机构名称：' }).fill('杭州业余联')
  await button(page, '提交').tap()
  await toast(page, '机构信息修改成功')
}

const rename: Step = async (page) => {
  await page.getByLabel('昵称').fill('改了名')
  await button(page, '保存').tap()
  await toast(page, '保存成功')
}

/**
 * The keys become the test titles. Order matters: the deletion makes no match of its own but opens
 * the one with 村口联队, which the entry before it creates.
 */
const CHANGES: Record<string, Change> = {
  "a match's creation": { way: [openCareer, openTeam], make: createMatch, now: '村口联队' },
  "a match's deletion": {
    way: [openCareer, openTeam, openMadeMatch, openTeamOfMatch],
    make: deleteMatch,
    was: '村口联队',
  },
  "a team's new name": {
    way: [tab('比赛'), tab('首页'), openCareer, openTeam, openMatch, openTeamOfMatch],
    make: renameTeam,
    was: '青禾联',
    now: '新青禾',
  },
  "an organisation's new name": {
    way: [tab('我的'), openFollowedOrganisation, manageOrganisation],
    make: renameOrganisation,
    was: '杭州市业余体育联合会',
  },
  "a post's deletion": {
    way: [tab('发现'), openPost, openAuthor, openPost],
    make: deletePost,
    was: '雨后的球场，今晚七点照常开踢',
  },
  "a user's new name": {
    way: [tab('发现'), tab('我的'), (page) => button(page, '头像').tap()],
    make: rename,
    was: '追风的阿杰',
    now: '改了名',
  },
}

test.each(Object.entries(CHANGES))('%s is on every screen at once, also after Back', async (name, change) => {
  const page = await app.open({ user: '1001' })
  const { way, make, was, now } = change
  for (const open of way) await open(page)
  await make(page)
  // The top screen is checked before the first back(), and the loop ends on the screen that has no
  // 返回 button, after that one has been checked too.
  for (;;) {
    // count() includes hidden elements, so the old text must also be gone from covered screens
    // that are still in the DOM. It doesn't wait by itself, hence the poll.
    if (was) await expect.poll(() => page.getByText(was, { exact: true }).count()).toBe(0)
    if (now) await page.getByText(now).filter({ visible: true }).first().waitFor()
    if ((await button(page, '返回').count()) === 0) break
    await back(page)
  }
  await shot(page, name)
})

test('a goal that is entered on the web page of a match that is over is on the screens below', async () => {
  const page = await app.open({ user: '1001' })
  for (const step of [openCareer, openTeam, createMatch]) await step(page)
  // Read while the team's page still shows the new card; the control call needs the id as a
  // number.
  const matchID = Number(await madeMatch(page).getAttribute('data-match'))
  await app.control('play', { matchID, speed: 100_000 })
  for (const step of [openMadeMatch, openTeamOfMatch, openMatchMenu]) await step(page)
  await button(page, '数据录入').tap()
  const form = page.frameLocator('iframe')
  await form.getByRole('button', { name: '主队得分' }).tap()
  // The expected score is taken from the form, so the test needn't know how the match ended. "比分 3
  // : 1" would give home "3" and away "1"; without digits both are undefined and the poll below
  // fails.
  const [home, away] = (await form.getByText(/^比分/).innerText()).match(/\d+/g) ?? []
  await form.getByRole('button', { name: '返回' }).tap()
  await page.locator('iframe').waitFor({ state: 'detached' })
  // Cards may put a dash or the opponent's name between the figures. For 3 and 1 both "3 - 1" and
  // "3 村口联队 1" match, but "13 - 1" doesn't, because of the word boundary.
  const score = new RegExp(`\\b${home}\\s+(-|村口联队)\\s+${away}\\b`)
  // The way down is the team's page, the match and the team's page again. The entries just name
  // the screens; their number sets how often back() is called.
  for (const _screen of ['team', 'match', 'team']) {
    await expect.poll(() => page.locator('body').innerText()).toMatch(score)
    await back(page)
  }
})

test('the own clip that is deleted where it plays is gone from the list below', async () => {
  type ShortVideos = { first: { title: string; user: { id: string } } }
  const { title, user } = (await app.control<{ shortVideos: ShortVideos }>('showcase')).shortVideos.first
  const page = await app.open({ user: user.id })
  await page.getByRole('tab', { name: '小视频' }).tap()
  const cards = page.getByRole('article').filter({ has: button(page, title) })
  await cards.first().waitFor()
  // Several clips may share the title, so the test expects one card fewer rather than none: 2
  // before, 1 after. The wait above is needed because count() would return 0 for a list that
  // hasn't loaded.
  const before = await cards.count()
  await button(cards.first(), title).tap()
  await button(page, '更多').tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await expect.poll(() => cards.count()).toBe(before - 1)
})
