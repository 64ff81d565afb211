/*
 * Checks the ordering rules on plain records and the state behind the member list against a local
 * service or a row of prepared answers. The service tests begin with open(), which signs in,
 * mounts the state for a manager and waits for the first list. After that, questions are answered
 * with yes unless a test says otherwise. Results are read from the state, from the toast and, in
 * places, from the service's own team, which tests also change to bring about a situation.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { TeamAndPlayerModel, TeamManager } from '@/models/match/team_and_player_model'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { RequestTeam } from '@/request/request_team'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { joinText, keepRows, sortMembers } from './member_list'
import { PlayerListState } from './player_list_state'
import { formatShirtNo, sortPlayers } from './roster_order'

/**
 * The text shown last, or undefined when there is no toast.
 */
const toast = () => toastOverlay.value?.message

// User, network state and spies are global, so what one test sets would otherwise reach the next.
afterEach(() => {
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
  vi.restoreAllMocks()
})

/**
 * The user is in place before the state is mounted, because mounting starts the loading. The state
 * is unmounted when the test ends, whether it passed or not.
 */
async function open() {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
  const [team] = world.teams.seeded.league
  const { id: teamID, sportType } = team
  const args = TeamDetailsPageRouter.of({ teamID, sportType, isManager: true })
  const state = new PlayerListState({ args }).mount()
  onTestFinished(() => state.unmount())
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  // Filters anew at each call, by the text a row would show, so it follows a record from one state
  // to the next.
  const joins = (text: string) => state.loader.value?.joins.filter((join) => joinText(join) === text) ?? []
  return { state, team, joins }
}

test('members go by their number, and join records by how far they have come', () => {
  const members = ['10', '7', '05', '100', undefined].map((shirtNo) => TeamAndPlayerModel.of({ shirtNo }))
  const joins = [3, 0, 2, 1].map((playerState) => TeamAndPlayerModel.of({ playerState }))
  sortMembers({ members, joins })
  // Shorter numbers come first and equal lengths are compared as text: a missing number has length
  // 0, "7" has 1, and "05" stands before "10".
  expect(members.map(({ shirtNo }) => shirtNo)).toEqual([undefined, '7', '05', '10', '100'])
  // Confirmed (1) comes before pending (0); refused (2) and withdrawn (3) follow by their own
  // codes.
  expect(joins.map(({ playerState }) => playerState)).toEqual([1, 0, 2, 3])
})

test('who has got another number keeps their place until the list has something new', () => {
  const members = (...numbers: string[]) =>
    numbers.map((shirtNo, at) => TeamAndPlayerModel.of({ playerID: at + 1, shirtNo }))
  // Sorts first and then calls keepRows, as a quiet reload does. The list on the screen is always
  // 99, 10, 11 for players 1, 2, 3.
  const orderAfter = (...numbers: string[]) => {
    const loaded = { members: members(...numbers), joins: [] }
    sortMembers(loaded)
    keepRows(loaded, { members: members('99', '10', '11'), joins: [] })
    return loaded.members.map(({ playerID }) => playerID)
  }
  // Sorting alone would give 2, 3, 1, but all three numbers are known, so the shown order stays.
  expect(orderAfter('99', '10', '11')).toEqual([1, 2, 3])
  // Player 3 now has 9, so just two of three rows match and the sorted order 9, 10, 99 holds.
  expect(orderAfter('99', '10', '9')).toEqual([3, 2, 1])
  // The fourth player is new: three kept rows against four loaded ones, so the list is sorted as
  // 8, 10, 11, 99.
  expect(orderAfter('99', '10', '11', '8')).toEqual([4, 2, 3, 1])
})

test('an applicant who is let in becomes a member, and a withdrawn invitation stays on record', async () => {
  const { state, joins, team } = await open()
  const [applicant] = joins('申请中')
  const { playerID } = applicant
  // Asked for, but taken.
  applicant.shirtNo = team.members[0].shirtNo
  // An older, refused application of the same player. It differs from the pending one just in its
  // state, and accepting must leave it alone.
  const earlier = TeamAndPlayerModel.of({ playerID, joinType: 1, playerState: 2, isJoinRecord: true })
  state.loader.value?.joins.push(earlier)
  await state.accept(applicant, true)
  expect(joins('已拒绝')).toContain(earlier)
  expect([toast(), state.members.length]).toEqual(['已确认加入球队', 17])
  expect(team.members).toHaveLength(17)
  // The service's record tells which number the new member got. The list may learn it from a later
  // read, hence the wait below.
  const { shirtNo } = team.members[16]
  const isIt = expect.objectContaining({ playerID, shirtNo })
  await vi.waitFor(() => expect(state.members).toContainEqual(isIt))
  // A copy, because sorting the list itself would make the comparison pass in any order.
  const sorted = { members: [...state.members], joins: [] }
  sortMembers(sorted)
  expect(state.members).toEqual(sorted.members)
  expect(joins('已确认').some((join) => join.playerID === playerID)).toBe(false)

  const [invited] = joins('邀请中')
  state.toggle(invited)
  await state.cancelInvite(invited)
  expect(joins('已撤回')).toContain(invited)
  // Nobody folded the row: withdrawing changed its state and with it the key under which it was
  // open.
  expect(state.isOpen(invited)).toBe(false)
})

test('a list that is read again under a dialog still shows what the dialog has changed', async () => {
  const { state, joins } = await open()
  const [{ playerID }] = joins('申请中')
  // The list is read again while the question is open, so the record handed to accept is no longer
  // the object in the list.
  vi.mocked(G.showConfirmDialog).mockImplementationOnce(async () => {
    await state.loader.refresh()
    return true
  })
  await state.accept(joins('申请中')[0], true)
  expect(joins('申请中')).toEqual([])
  // Exactly one row: the change must not add the player twice.
  expect(state.members.filter((member) => member.playerID === playerID)).toHaveLength(1)
})

test('deleting a record keeps its player in the team; removing the player deletes both', async () => {
  const { state, joins } = await open()
  const [first, second] = joins('已确认')
  const isMember = ({ playerID }: TeamAndPlayerModel) =>
    state.members.some((member) => member.playerID === playerID)
  await state.delJoin(first)
  // Deleting the join record takes one of the two confirmed ones away and doesn't touch the
  // members.
  expect([isMember(first), joins('已确认')]).toEqual([true, [second]])
  await state.deletePlayer(second)
  expect([toast(), isMember(second), joins('已确认')]).toEqual(['删除成功', false, []])
})

test("after a member was removed, the next one's form waits for no list", async () => {
  const { state } = await open()
  // This promise never settles, so anything that waited for a new team list would hang until the
  // test times out.
  vi.spyOn(RequestTeam.prototype, 'getTeamPlayersV2').mockReturnValue(new Promise(() => {}))
  await state.deletePlayer(state.members[0])
  expect(await state.loader.upToDate('team')).toBe(state.loader.value)
})

test('a refusal and a lost connection change nothing and leave nothing on the screen', async () => {
  const { state, team } = await open()
  // The service now sees another manager, so it refuses the signed-in user. The list must keep its
  // 16 members.
  team.managerId = '1003'
  await state.deletePlayer(state.members[0])
  expect([toast(), state.members.length]).toEqual(['删除失败: 你不是该球队的管理员', 16])
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('no route'))
  await state.deletePlayer(state.members[0])
  const unsure = '未能确认是否成功，请先查看成员列表'
  // A request that broke off leaves the outcome open, so the toast says so instead of reporting a
  // failure, and the loading overlay must be gone.
  expect([toast(), state.members.length, loadingOverlay.value]).toEqual([unsure, 16, false])
  await state.dialPhone(state.members[0])
  expect(toast()).toBe('操作失败')
  NetStateTool.currentState = 'none'
  await state.dialPhone(state.members[0])
  expect(toast()).toBe('当前无法连接到网络!')
})

test('clearing the nicknames gives every member the own name back and keeps the numbers', async () => {
  const { state, team } = await open()
  const [first] = team.members
  // Set on the service's side, so the state learns of it through the refresh.
  first.nickname = '门神'
  await state.loader.refresh()
  expect(state.members[0].playerName).toBe('门神')
  await state.clearNicknames()
  const { shirtNo, player } = first
  // The names are not changed locally by clearNicknames; they come with a later read, so the test
  // waits.
  await vi.waitFor(() => expect(state.members[0]).toMatchObject({ playerName: player.name, shirtNo }))
})

test('who may not see the applicants sees the members, and an empty answer keeps the rows', async () => {
  // The number is not a text here, and the expected lists show that such a row is dropped while
  // its neighbours stay.
  const unreadable = { playerID: 9, shirtNo: 9 }
  const groups = (...ids: number[]) =>
    ok([{ groupData: [unreadable, ...ids.map((playerID) => ({ playerID }))] }, {}])
  const refused = { code: 403, msg: '无权限' }
  const joins = ok([{ playerID: 3, joinType: 1, playerState: 0 }])
  // Each load takes two answers, first the groups and then the joins. The four pairs are for the
  // mount and the three refreshes.
  answer(groups(1, 2), refused, groups(1), joins, ok([]), ok([]), ok(), ok())
  const state = new PlayerListState({ args: TeamDetailsPageRouter.of({ teamID: 1, sportType: 0 }) }).mount()
  await vi.waitFor(() => expect(state.loader.value).toMatchObject({ members: [{}, {}], joins: [] }))
  // The first round brings one member and one join record. The other two bring empty lists and
  // then no data, and must leave both rows in place.
  for (let refreshes = 0; refreshes < 3; refreshes++) {
    await state.loader.refresh()
    expect(state.loader.value).toMatchObject({ members: [{ playerID: 1 }], joins: [{ playerID: 3 }] })
  }
})

test('a roster is sorted by entry time or by number', () => {
  const rows = [
    ['10', '2026-05-01 08:00'],
    ['-', '2026-06-01 08:00'],
    ['2', '2026-05-01 08:00'],
    ['甲', '2026-04-01 08:00'],
  ].map(([shirtNo, participatingTime]) => TeamManager.of({ shirtNo, participatingTime }))
  const numbers = (isByNumber: boolean) => sortPlayers(rows, isByNumber).map(({ shirtNo }) => shirtNo)
  // The latest entry comes first, and 2 stands before 10 where the times are equal.
  expect(numbers(false)).toEqual(['-', '2', '10', '甲'])
  expect(numbers(true)).toEqual(['甲', '2', '10', '-'])
  // A number of five digits is cut to three, other text stays whole, and an empty or missing one
  // becomes a dash.
  expect(['12345', 'A1234', '', undefined].map(formatShirtNo)).toEqual(['123', 'A1234', '-', '-'])
})
