/*
 * Lets one user look at a page while another user changes the same data behind it. The page is
 * driven by touch, and the other user's deeds go straight to the server through the control call
 * in act. Each of the first three tests first waits for the old state on the screen, then makes
 * the change, then goes to another page and back, and expects the new state. The last two look at
 * a refused confirmation and at a list that loads again by itself.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { fail, rewrite } from './support/endpoints'
import { back, button, heading, tab } from './support/finders'
import { toast } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()
/**
 * Posts a body to an endpoint in the name of any user, without a page of theirs. The Answer type
 * is only the caller's claim; nothing here checks the reply against it.
 */
const act = <Answer>(userID: string, endpoint: string, body: object) =>
  app.control<Answer>('act', { userID, endpoint, body })

type Team = { teamID: number; sportType: number; teamName: string }
const teams = async () => (await app.control<{ teams: Record<string, Team> }>('showcase')).teams

/**
 * Leaves the page for its member list and returns. Waiting for the list's own text makes sure that
 * it was really shown before going back.
 */
const lookAtMembers = async (page: Page) => {
  await button(page, /成员$/).tap()
  await page.getByText('队员', { exact: true }).first().waitFor()
  await back(page)
}

test('whoever is let into a team, or sent away, sees so after a look at its members', async () => {
  const { teamID, sportType } = (await teams()).newcomer
  // The application is filed before the page opens, so the button that the test waits for next is
  // still there while the request is pending.
  await act('1001', 'WebApplyToJoin', { teamId: teamID, sportType })
  const page = await app.screen('teamDetailsV2:password', { user: '1001' })
  const join = button(page, '申请入队')
  await join.waitFor()
  // Confirming needs the applicant's player ID, which the captain's list of requests gives. Its
  // first entry is taken, so the test counts on that being the request just made.
  const [{ playerID: playerId }] = await act<{ playerID: number }[]>('1002', 'TeamJoins', {
    teamID,
    sportType,
  })
  await act('1002', 'TeamJoinConfirm', { teamID, sportType, playerId })
  await lookAtMembers(page)
  await join.waitFor({ state: 'detached' })
  await act('1002', 'TeamRemovePlayer', { teamID, sportType, playerId })
  await lookAtMembers(page)
  await join.waitFor()
})

test('a team that was handed over meanwhile shows once the form for a new one is left', async () => {
  const page = await app.screen('index', { user: '1004' })
  // The teams work as a queue: each call of getTeamOn shifts one off. Three calls follow, so user
  // 1003 must start with at least three teams.
  const given = await act<{ teamId: number; teamName: string }[]>('1003', 'MyTeams', {
    teamType: 0,
    sportType: 0,
    page: 1,
  })
  const getTeamOn = async (opener: string | RegExp) => {
    await button(page, opener).last().tap()
    await heading(page, '创建球队').waitFor()
    const { teamId: TeamID, teamName } = given.shift() ?? expect.fail()
    // The handover waits until the form is open, so the list has been left before the team changes
    // hands and must catch up after the return.
    await act('1003', 'TeamOverwriteCreator', { TeamID, SportType: 0, InheritorID: '1004' })
    await back(page)
    await button(page, teamName).last().waitFor()
  }
  await tab(page, '生涯').tap()
  // This must come first, since it needs the button shown to a user without a team. Once the first
  // team has arrived, the form is opened by another button.
  await getTeamOn(/没有球队/)
  await getTeamOn('创建球队')
  await button(page, /更多球队/).tap()
  await getTeamOn('创建球队')
})

test('a match that the other captain has deleted leaves the schedule once it is opened', async () => {
  const { football, newcomer } = await teams()
  // The date lies 3,600,000 ms, one hour, ahead, so the match is still to come when the schedule
  // is opened.
  const { matchID } = await act<{ matchID: number }>('1001', 'MatchCreate', {
    HomeTeamID: football.teamID,
    AwayTeamID: newcomer.teamID,
    AwayTeamName: newcomer.teamName,
    SportType: football.sportType,
    Title: '加赛',
    Stadium: '村口水泥地',
    Date: new Date(Date.now() + 3_600_000).toISOString(),
  })
  const page = await app.screen('teamDetailsV2', { user: '1001' })
  const row = page.locator(`[data-match="${matchID}"]`)
  await row.waitFor()
  // The row is on the screen by now and stays tappable, which is how a deleted match can still be
  // opened.
  await act('1002', 'TeamMatchDelete', { matchID, sportType: football.sportType })
  await row.tap()
  await page.getByText('比赛，暂无内容').waitFor()
  await back(page)
  await row.waitFor({ state: 'detached' })
})

test('a request that was taken back goes once its confirmation is refused', async () => {
  const page = await app.screen('manageOrganizationHomepage', { user: '1001' })
  await button(page, '青训俱乐部').tap()
  const row = page.getByRole('article').filter({ hasText: '新芽青训俱乐部' })
  await button(row, '确认合作').waitFor()
  const [own] = await act<{ organizationID: number }[]>('1001', 'MyManagerOrganization', {})
  const partners = await act<{ organizationID: number; name: string }[]>('1001', 'MyCooperationList', {
    organizationID: own.organizationID,
    organizationType: 5,
  })
  const partner = partners.find(({ name }) => name === '新芽青训俱乐部')
  await act('1003', 'CooperationReject', {
    organizationId: partner?.organizationID,
    targetOrganizationId: own.organizationID,
  })
  // Not submitted, so it hides none of the other rows.
  await page.getByPlaceholder('搜索青训/俱乐部').fill('没有')
  await button(row, '确认合作').tap()
  await toast(page, '没有待确认的合作申请')
  await row.waitFor({ state: 'detached' })
  await shot(page, 'cooperation-taken-back')
  // Other requests must remain. This would fail if the typed search text had emptied the list when
  // the refused row went.
  expect(await page.getByRole('article').count()).toBeGreaterThan(0)
})

// Each case gives a page, the button that unfolds a row, and the endpoint that fills the list.
test.each([
  ['mineOrganizationView', '更多', 'MyManagerOrganization'],
  ['mineCourt', '桥下野球场', 'MyManageStadiumList'],
])(
  'what is unfolded in %s stays so when the list loads again by itself, until it is pulled',
  async (stop, row, list) => {
    const page = await app.screen(stop, { user: '1001' })
    await button(page, row).first().waitFor()
    const pull = () => drag(page, [190, 300], [190, 600])
    const recover = await fail(page, list)
    // The wait for the response is set up together with the pull, so a quick reply cannot slip
    // past it.
    await Promise.all([page.waitForResponse(new RegExp(list)), pull()])
    await button(page, row).first().tap()
    const tool = button(page, '主页')
    await tool.tap()
    await recover()
    // The city's name is swapped in the whole reply as a mark: once the new name shows, the list
    // has certainly been loaded again, and the unfolded tool can be checked against fresh data.
    await rewrite(page, list, (reply) => {
      reply.data = JSON.parse(JSON.stringify(reply.data).replaceAll('杭州', '湖州'))
    })
    await back(page)
    await page.getByText('湖州').first().waitFor()
    expect(await tool.count()).toBe(1)
    await pull()
    await tool.waitFor({ state: 'detached' })
  },
)
