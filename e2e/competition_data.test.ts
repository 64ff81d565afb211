/*
 * Checks the figures of a competition while they change: schedule, tables, rankings and the state
 * of the registration. Matches are started, scored and moved on through app.control, and the open
 * page must follow, by itself or after a pull. The other tests work on prepared cups, one of them
 * with answers rewritten to contain empty rows. In the last, a change by the organiser is looked
 * at from a second screen.
 */
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail, rewrite } from './support/endpoints'
import { button, tab } from './support/finders'
import { toast } from './support/toasts'
import { drag, restingBox } from './support/touch'

const app = useApp()

test('the schedule opens on the round being played, shows a goal, and the result reaches the table', async () => {
  const { matchID, homeTeamName } = await app.control('startMatch', { sportType: 0 })
  // One goal before the screen opens and one while the card is visible: the expected 2 shows that
  // the first was loaded and the second arrived live.
  await app.control('score', { matchID })
  const page = await app.screen('competitionDetails')

  // Recognised by its body, where the quotes make it match CompSchedule as a whole word. It is set
  // up before the tap that causes the request.
  const visit = page.waitForRequest((request) => !!request.postData()?.includes('"CompSchedule"'))
  await tab(page, '赛程').tap()
  await visit
  await page.getByRole('tab', { name: '附加赛', selected: true }).waitFor()
  const card = page.locator(`article[data-match="${matchID}"]`)
  await card.waitFor()
  await app.control('score', { matchID })
  await expect.poll(() => card.locator('[data-score=home]').innerText()).toBe('2')
  const opened = page.waitForRequest(/\/MatchInfo$/)
  await card.getByRole('button').first().tap()
  expect((await opened).postDataJSON().MatchID).toBe(matchID)
  // A second page in the same browser context shares its storage, so it belongs to the same
  // visitor and must list the match just opened.
  const history = await page.context().newPage()
  await openStop(history, 'watchHistory')
  await tab(history, '比赛').tap()
  await history.locator(`article[data-match="${matchID}"]`).waitFor()
  await history.close()

  await page.reload()
  await tab(page, '榜单').tap()
  await expect.poll(async () => (await tab(page, '榜单').boundingBox())?.y).toBeLessThan(60)
  const row = page.getByRole('row').filter({ hasText: String(homeTeamName) })
  const games = async () => Number(await row.getByRole('cell').first().innerText())
  // Taken before the match is moved on. The 10,000 seconds are nearly 2 hours 47 minutes, after
  // which the result has to count in the team's row.
  const before = await games()
  await app.control('advance', { matchID, seconds: 10_000 })
  await restingBox(row)
  // The first pull brings the header back.
  await drag(page, [180, 400], [180, 780])
  // The header moves during the first pull, so the row must come to rest before the second, which
  // is the one that refreshes.
  await restingBox(row)
  await drag(page, [180, 480], [180, 780])
  await expect.poll(games).toBeGreaterThan(before)
})

test("a cup's stages, groups and tree, and what can be shared of them", async () => {
  const page = await app.screen('competitionDetails:tables')
  const cards = page.locator('article[data-match]')
  await page.getByRole('article').getByText('冠军').waitFor()
  expect(await page.getByText('出线区').count()).toBe(2)
  expect(await page.getByText('总比分').count()).toBe(2)
  await button(page, 'A组赛程').tap()
  // Three teams that meet once each make three matches: 3 × 2 / 2.
  await expect.poll(() => cards.count()).toBe(3)
  await shot(page, 'group-sheet')
  await button(page, '关闭').tap()
  await closed(page)
  await button(page, '分享').tap()
  await page.getByText('小组赛 B组').waitFor()
  await shot(page, 'share-table')
  await button(page, '关闭').tap()

  await tab(page, '赛程').tap()
  await page.getByRole('tab', { name: '决赛', exact: true, selected: true }).waitFor()
  // Set after the final's schedule has loaded, so the failure hits the request for 小组赛.
  const mend = await fail(page, 'CompSchedule')
  await tab(page, '小组赛').tap()
  await page.getByText('页面加载错误').waitFor()
  await mend()
  // No 点击刷新 here: choosing another group must load the schedule by itself once the endpoint
  // answers again.
  await tab(page, 'B组').tap()
  await expect.poll(() => cards.count()).toBe(3)

  await button(page, '分享').tap()
  await button(page, '球队赛程表').tap()
  await page.getByRole('checkbox').first().waitFor()
  // Confirmed with nothing ticked, which must give a hint instead of a poster. The wait above
  // makes sure that there was something to tick.
  await button(page, '确定').tap()
  await toast(page, '请选择要分享的内容')
})

test('rankings are switched and filtered, a tree survives empty rows, and a prize opens', async () => {
  const page = await app.phone()
  // Has to be in place before the page opens. It leaves one stage with a match that has no fields
  // at all and one with an equally empty table row; the match must still show 时间待定.
  await rewrite(page, 'CompScoreRank', (reply) => {
    reply.data = [
      { scheduleList: [{ scheduleChildList: [{}] }] },
      { scoreRankGroupList: [{ scoreRankList: [{}] }] },
    ]
  })
  await openStop(page, 'competitionDetails:tables')
  await page.getByText('时间待定').waitFor()

  await tab(page, '球员榜').tap()
  await page.getByRole('list', { name: '射手榜' }).waitFor()
  await tab(page, '球队榜').tap()
  await tab(page, '角球榜').tap()
  const teams = page.getByRole('list', { name: '角球榜' }).getByRole('listitem')
  // Six teams in total, of which the filter for A组 leaves three.
  await expect.poll(() => teams.count()).toBe(6)
  await button(page, '筛选').tap()
  await button(page, 'A组').tap()
  await button(page, '确定').tap()
  await expect.poll(() => teams.count()).toBe(3)

  await tab(page, '主页').tap()
  await button(page, '最终名次').tap()
  await page.getByText('第6名').waitFor()
})

test('an organiser opens the registration for others, and a user finds their competitions', async () => {
  const page = await app.screen('competitionManage')
  await button(page, '报名中').tap()
  async function stepTo(name: string) {
    // The dot asks for at least one more character after the name, so a button labelled with just
    // the name isn't taken for the step.
    await page.getByRole('button', { name: new RegExp(`^${name}.`) }).tap()
    await page.locator('[aria-current=step]', { hasText: name }).waitFor()
  }
  await stepTo('赛事结束')
  await toast(page, '修改成功')
  const visitor = await app.screen('competitionDetails:applying')
  await visitor.getByText('已结束').waitFor()
  // count() doesn't wait, so this relies on 已结束 having appeared: by then the page has loaded and
  // the missing button is a result.
  expect(await button(visitor, '球队报名').count()).toBe(0)

  // Also puts the competition back into the state in which the test found it.
  await stepTo('报名中')
  await visitor.reload()
  await button(visitor, '球队报名').waitFor()

  const mine = await app.screen('mineCompetition')
  await button(mine, '更多').first().tap()
  await button(mine, '管理').waitFor()
  await tab(mine, '我参与的').tap()
  await mine.getByRole('heading', { name: '湖滨杯八人制足球赛' }).waitFor()
  await shot(mine, 'my-competitions')
})
