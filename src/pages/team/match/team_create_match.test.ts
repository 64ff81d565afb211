/*
 * Runs TeamCreateMatchState without its view: mounts it with route arguments, lines up the
 * server's answers and checks the toasts, request paths and bodies that follow. The answers are
 * used up in the order given, so the saves in a test must fit that order.
 */
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { SportType } from '@/common/sport_type'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TeamModel } from '@/models/team/team_model'
import { rootNavigator } from '@/platform/navigator'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { TeamCreateMatchState } from './team_create_match_state'

const mount = (args: Partial<MatCreatePageRouter>) =>
  new TeamCreateMatchState({ args: MatCreatePageRouter.of(args) }).mount()

const home = { homeTeamID: 7, homeTeamName: '青禾联', isNew: true }

test('each sport starts with its largest format, or with none', () => {
  // Object.values on a numeric enum yields the member names too, so whatever isn't a number is
  // dropped before mounting.
  const starts = Object.values(SportType).flatMap((sportType) => {
    if (typeof sportType !== 'number') return []
    const state = mount({ ...home, sportType })
    return [[state.match.rule, state.hasRule && state.ruleName(), state.ruleName(3)]]
  })
  // Each row holds the starting rule, its name and the name for 3 players. The third sport has no
  // rule, so hasRule is false and && hands that false on.
  expect(starts.slice(0, 3)).toEqual([
    [11, '10 + 1 人制', '3 人制'],
    [5, '5 v 5', '3 v 3'],
    [undefined, false, '3 v 3'],
  ])
  expect(mount({ ...home, sportType: 0 }).ruleName(4)).toBe('3 + 1 人制')
})

test('an edited match keeps what the form cannot show, and its opponent once it has begun', () => {
  const record = {
    matchID: 5,
    homeTeamID: 7,
    matchRules: 15,
    date: '待定',
    homeClothesColor: 40,
    winOutCount: 2,
  }
  const edit = (status: number) =>
    mount({ sportType: 0, match: MatInfoDataModel.fromJson({ ...record, sportType: 0, status }) })
  const { match } = edit(0)
  // 15 is none of football's formats and falls back to the largest, 11. The unreadable date and
  // colour 40 come through unchanged, and the absent away colour becomes 3.
  expect(match).toMatchObject({ rule: 11, date: '待定', homeColor: 40, awayColor: 3, winOutCount: 2 })
  expect([0, 1, 2].map((status) => edit(status).canChangeOpponent)).toEqual([true, false, false])
})

test('blank texts are missing, the home team is no opponent, and a typed one has no id', async () => {
  const sent = answer({ code: 500 }, ok())
  const toast = vi.spyOn(G, 'toast')
  fakeScreens('/teamCreateMatch')
  const state = mount({ ...home, sportType: 0 })
  const choose = async (team: Partial<TeamModel>) => {
    // The promise is held here and awaited only after the pop, because pickOpponent waits for the
    // pushed screen's result. The pop in turn has to wait until that screen is on top.
    const done = state.pickOpponent()
    await vi.waitUntil(() => rootNavigator.top?.name === '/teamSelectOpponent')
    G.pop(TeamModel.of(team))
    await done
  }
  await choose({ teamID: 7, teamName: '青禾联' })
  expect(toast).toHaveBeenLastCalledWith('主队与客队不能选择同一支队伍')
  await choose({ teamName: '隔壁队' })
  // A stadium of two spaces counts as unfilled, so the first save stops at the form check and uses
  // up no answer. That is why three saves send only two requests.
  state.edit({ title: '约战', stadium: '  ', date: '2027-01-01 08:00' })
  await state.save()
  expect(toast).toHaveBeenLastCalledWith('表单未填写完整')
  state.edit({ stadium: '操场' })
  await state.save()
  expect(toast).toHaveBeenLastCalledWith('比赛创建失败')
  await state.save()
  expect(toast).toHaveBeenLastCalledWith('比赛创建成功')
  expect(sent.map(({ path }) => path)).toEqual(['MatchCreate', 'MatchCreate'])
  expect(sent[1].body).toMatchObject({
    AwayTeamID: null,
    AwayTeamName: '隔壁队',
    CityId: null,
    matchID: null,
  })
})

test('a match whose answer is lost is created when the schedule has it; else only the user sends it again', async () => {
  const listed = (date: string) => ok([{ date, awayTeamName: '隔壁队' }])
  const earlier = listed('2027-01-01 08:00:00')
  // The earlier entry has the same opponent but is a day off, so it doesn't count as this match.
  // The last one does, though its time carries seconds.
  const sent = answer(new Error('lost'), earlier, earlier, new Error('lost'), listed('2027-01-02 08:00:00'))
  const ask = vi.spyOn(G, 'showConfirmDialog').mockClear().mockResolvedValue(true)
  const toast = vi.spyOn(G, 'toast')
  const state = mount({ ...home, sportType: 0 })
  state.edit({ awayTeamName: '隔壁队', title: '约战', stadium: '操场', date: '2027-01-02 08:00' })
  await state.save()
  // After the first save the outcome is unknown, so there is neither a toast nor a question. The
  // second save asks once, is told yes, and reports success as the schedule then has the match.
  expect([toast.mock.calls, ask.mock.calls.length]).toEqual([[], 0])
  await state.save()
  expect([toast.mock.calls, ask.mock.calls.length]).toEqual([[['比赛创建成功']], 1])
  const calls = ['MatchCreate', 'TeamSchedule', 'TeamSchedule', 'MatchCreate', 'TeamSchedule']
  expect(sent.map(({ path }) => path)).toEqual(calls)
})
