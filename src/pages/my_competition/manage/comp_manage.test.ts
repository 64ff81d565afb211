/*
 * Drives CompManageState against a local service, without rendering a component. `pageAs` signs a
 * user in or out, mounts the state for a seeded competition and waits until its loader is ready.
 * The tests then call the state's methods and check the opened screens, the toasts and the events.
 * The signed-in user is kept in the shared CacheUserTool, so `pageAs` sets it on every call,
 * undefined included.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { spoil } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { Comp, CompData } from '@/models/match/mat_comp'
import { G } from '@/utils/g'
import { CompManageState } from './comp_manage_state'
import { SETTINGS, TO_DOS } from './entries'

async function pageAs(userID?: string, seed: 'applying' | 'editing' = 'applying') {
  const { world } = await startLocalService()
  CacheUserTool.user = userID
    ? UserDataModel.of({ id: userID, accessToken: world.users.signIn(userID).accessToken })
    : undefined
  const { id: competitionID, seasonId: seasonID, sportType } = world.competitions.seeded[seed]
  const competition = Comp.of({ competitionID, seasonID, sportType })
  const state = new CompManageState({ args: CompData.of({ competition }) }).mount()
  onTestFinished(() => state.unmount())
  // The role comes with the loaded detail. Before that, `allows` would refuse whatever has a role
  // limit.
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  return { state, competition, screens: fakeScreens(), toast: vi.spyOn(G, 'toast') }
}

// Of the 25 entries, three to-dos have neither a page nor a limit, so they open nothing and say
// nothing; 22 remain. User 1004 gets the 7 tools with limit 3 and the 2 to-dos with a page, hence
// 9. Signed out, those 2 to-dos are left.
test.each([
  ['1002', 22],
  ['1004', 9],
  [undefined, 2],
])('user %s opens %i of the entries, and is told of the others', async (userID, opened) => {
  const { state, screens, toast } = await pageAs(userID)
  for (const item of [...SETTINGS, ...TO_DOS, ...state.tools]) state.open(item)
  expect(screens.names()).toHaveLength(opened)
  expect(toast.mock.calls).toEqual(Array(22 - opened).fill(['无法访问当前模块，缺少相关权限']))
})

test("a tool's address names the competition and its days; closing forgets the password", async () => {
  const { state, screens, competition } = await pageAs('1003')
  const { competitionID, seasonID } = competition
  // Covers both forms of a day: a time of day is cut off, and a missing date reaches the address
  // as the word null.
  Object.assign(state.detail ?? {}, { startDate: '2024-03-01 08:00:00', endDate: undefined })
  state.open(state.tools[1])
  const query = `&compId=${competitionID}&seasonId=${seasonID}&sportType=0&startDate=2024-03-01&endDate=null`
  expect(screens.topArguments()).toMatchObject({ url: expect.stringMatching(`/Schedule\\?.*${query}$`) })

  G.setCompetitionPwd({ id: competitionID, sportType: 0 }, '1234')
  state.unmount()
  expect(G.getCompetitionPwd({ id: competitionID, sportType: 0 })).toBeUndefined()
})

test('a basketball competition changes its state too, which other pages hear; signed out, it stays and the login opens', async () => {
  const { state, toast } = await pageAs('1001', 'editing')
  const login = vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  const heard = vi.fn()
  onTestFinished(G.eventBus.on(OwnThingEBModel, heard))
  await state.changeState(2)
  expect(heard).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ kind: 'competition' }))
  CacheUserTool.user = undefined
  await state.changeState(4)
  expect([state.detail?.state, state.tools.length, login.mock.calls.length]).toEqual([2, 15, 1])
  expect(toast.mock.calls).toEqual([['修改成功'], ['请先登录']])
})

test('a refused competition stays empty, also for whoever comes back to it', async () => {
  const { state } = await pageAs('1001')
  const recover = spoil('CompetitionDetail', async () => Response.json({ code: 500 }))
  await state.loader.reload()
  // The service answers normally again before the return, so the empty phase shows that no new
  // load was started.
  recover()
  state.loader.didReturn()
  expect([state.loader.phase, state.loader.isReloading]).toEqual(['empty', false])
})
