/*
 * Tests the formation tables as plain functions and the line-up editor through SquadState, without
 * rendering it. The state tests begin with `open`, which signs in against a local service and also
 * returns a way to visit again. Picks are fed in by stubbing FormationView.show, and fetch or the
 * replies are replaced where a test is about timing, failure or what gets sent.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FormationView } from '@/components/pickers/formation_view'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { FOOTBALL_RULES, formationsOf, slotsOf } from './formations'
import { SquadState } from './squad_state'

const toast = () => toastOverlay.value?.message
const labels = (formation: string) => slotsOf(formation).map(({ label }) => label)

// The user and the spied functions are shared by the tests, so both would leak into the next one.
afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

/** The line-up page of a team that 1001 manages, once it has loaded. */
async function open(options: Partial<TeamDetailsPageRouter> = {}) {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
  const { league, hoops } = world.teams.seeded
  // Mounts a fresh state on the same service, which lets a test read back what an earlier one
  // saved. `changes` is spread last and wins over `options`.
  const again = async (changes: Partial<TeamDetailsPageRouter> = {}) => {
    const team = (changes.sportType ?? options.sportType) === 1 ? hoops[0] : league[0]
    const args = { teamID: team.id, sportType: team.sportType, isManager: true, ...options, ...changes }
    const state = new SquadState({ args: TeamDetailsPageRouter.of(args) }).mount()
    // Waits for any other phase, so a failed load returns a state as well.
    await vi.waitFor(() => expect(state.loader.phase).not.toBe('loading'))
    return state
  }
  return { state: await again(), again }
}

const onPitch = (state: SquadState) => state.placed.map(({ position }) => position)

test('the formations of every number of players', () => {
  expect(FOOTBALL_RULES.map(({ label }) => label)).toEqual([
    '3人制',
    ...[3, 4, 5, 6, 7, 8, 9, 10].map((players) => `${players}+1人制`),
  ])
  // One string for each number from 3 to 11. The first two agree because three players are shared
  // out in both. For 7 there are six to share with at least two at the back, so the list runs from
  // 2-3-1 to 4-1-1.
  expect(FOOTBALL_RULES.map(({ value = 0 }) => formationsOf(value).join(' '))).toEqual([
    '1-2 2-1',
    '1-2 2-1',
    '1-2-1 1-1-2 2-1-1',
    '2-2-1 2-1-2 3-1-1',
    '2-3-1 2-2-2 2-1-3 3-2-1 3-1-2 4-1-1',
    '3-3-1 3-2-2 3-1-3 4-2-1 4-1-2 5-1-1',
    '3-4-1 3-3-2 3-2-3 3-1-4 4-3-1 4-2-2 4-1-3 5-2-1 5-1-2 6-1-1',
    '3-5-1 3-4-2 3-3-3 3-2-4 4-4-1 4-3-2 4-2-3 5-3-1 5-2-2 6-2-1',
    '3-6-1 3-5-2 3-4-3 3-3-4 3-2-5 4-5-1 4-4-2 4-3-3 4-2-4 5-4-1 5-3-2 5-2-3 6-3-1 6-2-2 7-2-1',
  ])
  // Letters go by line from the back, so a formation of two lines has no F.
  expect(labels('1-2')).toEqual(['D1', 'M1', 'M2', 'G'])
  expect(labels('2-3-1')).toEqual(['D1', 'D2', 'M1', 'M2', 'M3', 'F1', 'G'])
})

test('players take each other’s place, leave the pitch, and stand where they were saved', async () => {
  const { state, again } = await open()
  const { lineUp = [] } = state.loader.value ?? {}
  const [keeper, , , , , , striker, substitute] = lineUp
  expect([state.people, state.formation, onPitch(state)]).toEqual([
    7,
    '2-3-1',
    ['G', 'D1', 'D2', 'M1', 'M2', 'M3', 'F1'],
  ])

  // Ratios are rounded to four decimals and bounded: 0.123456 becomes 0.1235 and 1.2 becomes 1.
  // The substitute then inherits the striker's spot.
  state.move(striker, 0.123456, 1.2)
  state.updateSelect('F1')
  state.selectPlayer(substitute)
  expect([state.getPlayer('F1'), substitute.posX, substitute.posY]).toEqual([substitute, 0.1235, 1])
  // F1 is still selected after a choice, so the keeper moves there and leaves G empty; choosing
  // the keeper again clears F1.
  state.selectPlayer(keeper)
  expect([state.getPlayer('F1'), state.getPlayer('G')]).toEqual([keeper, undefined])
  state.selectPlayer(keeper)
  expect(state.getPlayer('F1')).toBeUndefined()
  state.selectPlayer(striker)
  state.updateSelect()
  // With no slot selected, choosing a placed player takes them off, here the one at D1.
  state.selectPlayer(lineUp[1])
  expect(onPitch(state)).toEqual(['D2', 'M1', 'M2', 'M3', 'F1'])

  await state.save()
  expect(toast()).toBe('保存成功')
  const visitor = await again({ isManager: false })
  expect(visitor.placed.map((player) => player.toJson())).toEqual(
    state.placed.toSorted((a, b) => Number(a.playerID) - Number(b.playerID)).map((player) => player.toJson()),
  )
  expect(visitor.getPlayer('M2')?.posX).toBe(0.5)
  visitor.updateSelect('M2')
  visitor.selectPlayer(visitor.placed[0])
  expect([visitor.selectedSlot, visitor.placed.length]).toEqual([undefined, 5])
})

test('a line-up that has not loaded is never saved, and only the latest choice counts', async () => {
  const { state, again } = await open({ matchRules: 99, lineup: '9-9-9' })
  expect([state.people, state.formation]).toEqual([7, '2-3-1'])
  const choose = vi.spyOn(FormationView, 'show')
  // Taken before the spy goes in, so held calls reach the real function instead of the mock.
  const { fetch } = globalThis
  let release = () => {}
  const held = new Promise<void>((resolve) => {
    release = resolve
  })
  const calls = vi.spyOn(globalThis, 'fetch')
  // Keeps the load for 8 players pending while a save is tried and another number is chosen.
  calls.mockImplementation((...call) => held.then(() => fetch(...call)))
  choose.mockResolvedValueOnce(8)
  void state.choosePeople()
  await vi.waitFor(() => expect(state.people).toBe(8))
  await state.save()
  expect([toast(), state.formation, state.placed]).toEqual(['阵容尚未加载完成', '3-3-1', []])
  choose.mockResolvedValueOnce(7)
  const latest = state.choosePeople()
  // Lets both loads go at once; the one for 8 must not overwrite the later choice of 7.
  release()
  await latest
  expect([state.people, state.formation, state.placed.length]).toEqual([7, '2-3-1', 7])

  calls.mockRejectedValue(new Error('no route'))
  await state.reset()
  expect(state.loader.phase).toBe('failed')
  calls.mockRestore()
  // The network works again, but this state's load failed, so saving must leave the seven stored
  // players alone.
  await state.save()
  expect((await again()).placed).toHaveLength(7)
})

test('a formation that was never saved has the players beside an empty pitch', async () => {
  const { state } = await open()
  const { lineUp: players = [] } = state.loader.value ?? {}
  const choose = vi.spyOn(FormationView, 'show')
  state.selectPlayer(players[0])
  // Picking the current values again must not reload anything: the player just removed stays off,
  // leaving 7 - 1 = 6.
  choose.mockResolvedValueOnce(state.formation).mockResolvedValueOnce(state.people)
  await state.chooseFormation()
  await state.choosePeople()
  expect(state.placed, 'what was already chosen').toHaveLength(6)
  choose.mockResolvedValueOnce('3-2-1')
  const sent = answer(ok())
  await state.chooseFormation()
  expect(sent[0].body).toMatchObject({ MatchesPeople: 7, MatchesPeopleRule: '3-2-1' })
  expect([state.formation, state.placed, state.loader.value?.lineUp]).toEqual(['3-2-1', [], players])
})

test('basketball has roles in place of formations, and a default of its own', async () => {
  const { state } = await open({ sportType: 1 })
  // Nobody stands at SG, so four of the five roles are listed.
  expect([state.people, onPitch(state)]).toEqual([5, ['C', 'SF', 'PF', 'PG']])
  const sent = answer(ok())
  await state.makeDefault()
  expect([toast(), sent[0].body]).toMatchObject(['默认阵容设置成功', { MatchRules: 5, LineUp: null }])
})
