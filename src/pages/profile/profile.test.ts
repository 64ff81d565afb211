/*
 * Checks the arithmetic behind the figures, and how the page states behave when a request is
 * refused, a user logs in or the network is gone. The tests of states queue their replies with
 * answer, or start the local service, before they mount the state. They then wait for the first
 * load, act, and look at the state again. The states are unmounted at the end.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { UserDataModel } from '@/models/account/user_data_model'
import { PlayerFtbDataItemModel } from '@/models/player/player_ftb_data_model'
import { PlayerMatDataModel } from '@/models/player/player_stat_model'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { CoachJudgePageRouter, PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { PlayerDetailState } from './home/player_detail_state'
import { CoachJudgeDetailState } from './staff/coach_judge_detail_state'
import { BasketballStatState, SearchType } from './stats/basketball_stat_state'
import { efficiencyOf, startOf } from './stats/figures'
import { FootPlayerDataState } from './stats/foot_player_data_state'

// In 3, 4, 2 the last figure is at index 2, and one before it gives 1. In 1, 0, 0, 0, 2, 0 it is
// at 4, and two before it gives 2. For 3, 0, 0 and for a row of zeros the result would be
// negative, and is held at 0.
test.each([
  [[3, 0, 0], 1, 0],
  [[3, 4, 2], 1, 1],
  [[0, 0, 0], 1, 0],
  [[1, 0, 0, 0, 2, 0], 2, 2],
])('a row of %j with %i before the last figure opens at %i', (counts, before, start) => {
  const lines = counts.map((count) => PlayerFtbDataItemModel.of({ count }))
  expect(startOf(lines, ({ count }) => count >= 1, before)).toBe(start)
})

// Gained: 20 + 3 + 5 + 2 + 1 = 31. Missed: 7 shots and 2 free throws, so 9. With 3 turnovers that
// leaves 31 - 9 - 3 = 19.
test('the efficiency takes off misses and turnovers', () => {
  const shots = { shootNum: 8, shots: 15, freeThrowsNum: 2, freeThrows: 4 }
  const match = { score: 20, totalBoards: 5, assists: 3, steals: 2, blocks: 1, error: 3, ...shots }
  expect(efficiencyOf(PlayerMatDataModel.fromJson(match))).toBe(19)
  // Figures that the server leaves out have to count as 0; an undefined one would turn the sum
  // into NaN.
  expect(efficiencyOf(PlayerMatDataModel.fromJson({}))).toBe(0)
})

test('figures that the server refuses leave the choice of those that are shown', async () => {
  const refusal = { code: 500, msg: '稍后再试' }
  answer(ok({ stats: { score: 12 } }), refusal, refusal)
  const data = PlayerDetailsPageRouter.of({ playerID: 1, sportType: 1 })
  const state = new BasketballStatState({ data, search: SearchType.league }).mount()
  const score = () => state.figures.find(({ label }) => label === '得分')?.value
  await vi.waitFor(() => expect(score()).toBe(12))
  // Not awaited, so that the next line sees the new choice while its request is still under way.
  void state.choose({ statType: 1 })
  expect(state.choice.statType).toBe(1)
  await vi.waitFor(() => expect(state.choice.statType).toBe(0))
  expect(score()).toBe(12)
  state.unmount()
  vi.restoreAllMocks()
})

test('after a failure a footballer’s filter says again what the figures are of', async () => {
  const refusal = { code: 500, msg: '稍后再试' }
  answer(ok({ attendance: { total: 12 } }), refusal, refusal)
  const data = PlayerDetailsPageRouter.of({ playerID: 1, sportType: 0 })
  const state = new FootPlayerDataState({ data }).mount()
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  const chosen = state.choose({ year: 2020 })
  // The filter changes before the first await in choose, so 2020 can be read at once; the refusal
  // then takes it back to 0.
  expect(state.filter.year).toBe(2020)
  await chosen
  expect(state.filter.year).toBe(0)
  state.unmount()
  vi.restoreAllMocks()
})

test('who is opened as a referee stays one, and is found to be a coach too', async () => {
  const { world } = await startLocalService()
  const { userId: userID, sportType } = world.staff.seeded.both
  const referee = world.staff.referees.ofUser(userID, sportType)
  const args = CoachJudgePageRouter.of({ userID, sportType, refereeID: String(referee?.id) })
  const state = new CoachJudgeDetailState({ args }).mount()
  await state.loader.refresh()
  // The refereeID that the page was opened with settles the role, and the coach id found later
  // doesn't change it.
  expect(state).toMatchObject({ isReferee: true, staffID: String(referee?.id) })
  expect(state.coachID).toBe(String(world.staff.seeded.both.id))
  state.unmount()
})

test('a login from anywhere on the page brings whom the user follows', async () => {
  answer(ok({ playerID: 1 }), ok({ playerID: 1, isFavorite: true }))
  const args = PlayerDetailsPageRouter.of({ playerID: 1, sportType: 0 })
  const state = new PlayerDetailState({ args }).mount()
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  // The first reply has no isFavorite, so the wait below succeeds only once the login has brought
  // in the second one.
  Provider.of(UserModelNoti).user = UserDataModel.of({ id: '1' })
  await vi.waitFor(() => expect(state.loader.value?.isFavorite).toBe(true))
  state.unmount()
  vi.restoreAllMocks()
})

test('without a network a coach’s page opens with what it knows', async () => {
  NetStateTool.currentState = 'none'
  const args = CoachJudgePageRouter.of({ userID: '1', sportType: 0, coachID: '2' })
  const state = new CoachJudgeDetailState({ args }).mount()
  expect(state.isFindingIDs).toBe(true)
  await vi.waitFor(() => expect(state.loader.phase).toBe('offline'))
  // The end of the loading phase is enough to open the page, whether or not the ids were
  // completed.
  expect(state.isFindingIDs).toBe(false)
  state.unmount()
  // Other tests read the same network state, so it has to be put back.
  NetStateTool.currentState = 'wifi'
})
