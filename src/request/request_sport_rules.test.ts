/*
 * Checks what the request classes send and return where a sport, password, filter or follow state
 * changes the outcome. Each test queues replies with `answer`, calls through the one shared
 * `RequestTool`, and then looks at the requests sent, the result or the state left behind. Replies
 * are used up in order, so their number and sequence are part of each test. Mocks and remembered
 * passwords are cleared before every test, and the shield service is replaced throughout.
 */
import { answer } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { FavType } from '@/common/fav_type'
import { ShieldDataModel } from '@/models/account/report_models'
import { Period } from '@/models/competition/period'
import { OrganiCooperApplyModel } from '@/models/organization/cooperation'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { G } from '@/utils/g'
import { RequestTool } from './request_tool'

// Vitest moves this call above the imports, so `RequestTool` is loaded with this class in place of
// the real service.
vi.mock('@/service/shield_req_service', () => ({
  ShieldReqService: class {
    /**
     * `ShieldDataModel` is touched only when the method is called, by which time the imports are
     * loaded. Just type 2 has an entry, so a lookup with another type would shield nothing and the
     * news test would fail.
     */
    getShieldList = async (type: number) => (type === 2 ? [ShieldDataModel.of({ contentID: 'hidden' })] : [])
  },
}))

const toast = vi.fn()
const ask = vi.fn()
const api = new RequestTool()
const wrongPassword = { code: 401, msg: '密码错误' }

beforeEach(() => {
  // Resetting removes implementations as well as calls, so it must come before the spies are given
  // theirs.
  vi.resetAllMocks()
  vi.spyOn(G, 'toast').mockImplementation(toast)
  // Both password dialogs share one mock, so a test queues its answers without regard to which
  // dialog opens.
  vi.spyOn(G, 'showPwdDialog').mockImplementation(ask)
  vi.spyOn(G, 'showPwdOrganizationDialog').mockImplementation(ask)
  // A password remembered for competition 5 would otherwise reach the next tests, which expect
  // none for it.
  G.pwdMap.clear()
})

describe('a protected competition', () => {
  test('asks until the password is right, and remembers that one', async () => {
    const found = { code: 200, data: { competitionID: 5 } }
    // The first call uses up three replies and the second call the last one.
    const sent = answer({ code: 403 }, wrongPassword, found, found)
    ask.mockResolvedValueOnce('1111').mockResolvedValueOnce('2222')
    expect(await api.competition.getCompetitionDetail({ competitionID: 5, sportType: 0 })).toMatchObject({
      competitionID: 5,
    })
    await api.competition.getCompetitionDetail({ competitionID: 5, sportType: 0 })
    // Null goes out first, '1111' is refused and '2222' is accepted. The fourth request, from the
    // second call, starts with '2222' at once, and no further answer is queued for the dialog.
    expect(sent.map(({ body }) => body.AccessPassword)).toEqual([null, '1111', '2222', '2222'])
  })

  // No dialog answer is queued, so `ask` gives undefined, as when the user leaves it. The last two
  // rows share code 401 and differ in the message alone: a wrong password, and a competition that
  // has been taken down.
  test.each([[{ code: 403, msg: '需要密码' }], [wrongPassword], [{ code: 401, msg: '赛事已下架' }]])(
    'says once why it stays closed after %j',
    async (reply) => {
      answer(reply)
      expect(await api.competition.getCompetitionDetail({ competitionID: 5, sportType: 0 })).toBeUndefined()
      // Comparing the whole list of calls proves that the message appears once, not merely that it
      // appears.
      expect(toast.mock.calls).toEqual([[reply.msg]])
      expect(G.getCompetitionPwd({ id: 5, sportType: 0 })).toBeUndefined()
    },
  )
})

test('a cooperation request starts without a password and ends when the user leaves the dialog', async () => {
  const sent = answer({ code: 403 }, wrongPassword)
  // One answer is queued; when the dialog opens again it gives undefined, which counts as leaving.
  ask.mockResolvedValueOnce('1111')
  // The old password is there to show that it is not sent: the first body must carry null.
  const application = OrganiCooperApplyModel.of({ organizationID: 1, accessPassWord: 'stale' })
  expect(await api.organization.organizationCooperationApply(application)).toBeUndefined()
  expect(sent.map(({ body }) => body.accessPassWord)).toEqual([null, '1111'])
  expect(sent[1].body).toMatchObject({ organizationID: 1, isValidate: null })
})

/**
 * Both schedule cases pass this same round. Mode 1 must replace it with nulls, while mode 3 must
 * send 4 and 'p'.
 */
const round = { roundGroupValue: 4, planID: 'p' }
/**
 * A filter goes out by value, not by name: the entry A with value 5 becomes `GroupIDs: [5]`, and
 * `Names` stays empty.
 */
const periods = [Period.fromJson({ periodID: 12, dicList: [{ name: 'A', value: 5 }] })]

// A row holds a title, the call, the expected path and the part of the body that matters to the
// case.
test.each<[string, () => Promise<unknown>, string, Json]>([
  [
    'a knockout stage',
    () =>
      api.competition.getCompScheduleData({
        competitionID: 5,
        mode: 1,
        periodID: 12,
        sportType: 0,
        ...round,
      }),
    'CompSchedule',
    { RoundGroupValue: null, PlanID: null },
  ],
  [
    'a group stage',
    () =>
      api.competition.getCompScheduleData({
        competitionID: 5,
        mode: 3,
        periodID: 12,
        sportType: 0,
        ...round,
      }),
    'CompSchedule',
    { RoundGroupValue: 4, PlanID: 'p', roundName: null },
  ],
  [
    'a basketball state',
    () => api.competition.changeCompetitionState({ competitionID: 5, sportType: 1, state: 3 }),
    'Basketball/Competition/UpdateState',
    { compid: 5, state: 3 },
  ],
  [
    'a volleyball state',
    () => api.competition.changeCompetitionState({ competitionID: 5, sportType: 4, state: 3 }),
    'Competition/UpdateState',
    { compid: 5 },
  ],
  [
    'a whole ranking',
    () => api.teamRank.compPlayerRank({ sportType: 0, competitionID: 5, periods: [] }),
    'CompPlayerRank',
    { SportType: 0, CompetitionID: 5 },
  ],
  [
    'a filtered ranking',
    () => api.teamRank.compTeamRank({ sportType: 0, competitionID: 5, periods }),
    'CompPeriodTeamRank',
    { SportType: 0, CompetitionID: 5, Periods: [{ PeriodID: 12, GroupIDs: [5], Names: [] }] },
  ],
  [
    'all sports and cities',
    () =>
      api.organization.organizationCompetitionList({ organizationID: 1, page: 1, sportType: -1, cityID: 0 }),
    'OrganizationCompetitionList',
    { SportType: null, CityID: null },
  ],
  [
    'football in one city',
    () =>
      api.organization.organizationCompetitionList({ organizationID: 1, page: 1, sportType: 0, cityID: 31 }),
    'OrganizationCompetitionList',
    { SportType: 0, CityID: 31 },
  ],
  [
    'a referee',
    () => api.player.getCoachJudgeDetails({ personID: 7, sportType: 0, role: 1 }),
    'RefereeInfo',
    { refereeId: 7 },
  ],
  [
    'a coach',
    () => api.player.getCoachJudgeDetails({ personID: 7, sportType: 0, role: 0 }),
    'CoachInfo',
    { coachId: 7 },
  ],
  ["a court's cameras", () => api.stadium.getStadiumEquipments(9), 'GetCamera', { stadiumID: '9' }],
])('the request for %s', async (_, call, path, body) => {
  const sent = answer({ code: 200 })
  await call()
  // Matching against an array of one also demands that exactly one request was sent. Body fields
  // that a row does not mention are ignored, so a row proves nothing about them.
  expect(sent).toMatchObject([{ path, body }])
})

test('a refused list of teams is a failure, not an empty list', async () => {
  // The same call is made twice: the 500 must reject with the server's message, and the 200 with
  // no rows must resolve to an empty list.
  answer({ code: 500, msg: '服务繁忙' }, { code: 200, data: [] })
  await expect(api.team.getMineTeam({ page: 1, teamType: 0 })).rejects.toThrow('服务繁忙')
  expect(await api.team.getMineTeam({ page: 1, teamType: 0 })).toEqual([])
})

test('followed organisations are marked as followed', async () => {
  // The row says nothing about following, so the mark can only come from its being in this list.
  answer({ code: 200, data: [{ organizationID: 1 }] })
  await api.organization.myFollowOrganization(1)
  expect(Provider.of(Relations).get({ type: FavType.organization, id: 1 }).is).toBe(true)
})

test("a team's news leave out the blocks whose first item is shielded", async () => {
  const block = (...ids: string[]) => ({ displayDatas: ids.map((contentID) => ({ contentId: contentID })) })
  // The shielded item leads the first block and comes second in the next; the third block has no
  // first item at all.
  answer({ code: 200, data: { list: [block('hidden', 'a'), block('b', 'hidden'), block()] } })
  const page = await api.team.teamDetailNews({
    competitionID: undefined,
    minTime: undefined,
    seasonID: undefined,
    sportType: 0,
    teamID: 3,
  })
  const left = page?.list?.map(({ displayDatas }) => displayDatas?.map(({ contentID }) => contentID))
  // Only the first block goes. The second stays whole, with its shielded item, and the empty one
  // is kept too.
  expect(left).toEqual([['b', 'hidden'], []])
})
