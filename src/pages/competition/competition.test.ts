/*
 * Tests the competition pages by mounting their states directly against a local service, beside
 * plain checks of the functions that build tabs, rows and texts. `serviceAs` starts the service
 * and can sign a user in; `until` then waits for loads that go on in the background. Several cases
 * change the seeded competitions in `world` between two requests, so that the next answer differs
 * from what the mounted page knows.
 */
import { startLocalService } from '@test/local_service'
import { spoil } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { settings } from '@/common/settings'
import { RefreshController } from '@/components/lists/refresh_controller'
import { RankType } from '@/components/support/ranking'
import { UserDataModel } from '@/models/account/user_data_model'
import { UserLocationModel } from '@/models/account/user_location_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CompInfoModel } from '@/models/competition/comp_info_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LocationView } from '@/pages/city/location_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import type { Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestCompetition } from '@/request/request_competition'
import { RequestMatchDetails } from '@/request/request_match_details'
import { CompMoreRouter, CompPageRouter, OrganiPageRouter } from '@/routes/entity/competition_routers'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { headcounts } from './apply/apply_info_body'
import { SelTeamState, stampOf } from './apply/sel_team_state'
import { CompDetailsState } from './details/comp_details_state'
import { formatText, hotText } from './details/comp_summary'
import { shareCompetition } from './details/share_competition'
import { tabsOf } from './details/tabs'
import { HomeViewState, homeRows } from './home/home_state'
import { ruleRows } from './info/info_rows'
import { CompMoreState } from './list/comp_more_state'
import { joinApply } from './open_entry_pages'
import { CompetitionPopularityState } from './popularity/comp_popularity_state'
import { openSponsor } from './sponsors/comp_sponsors_view'

/**
 * Wraps groups in the shape that `tabsOf` and `homeRows` read. `competitionData` is written last,
 * so `more` can add fields such as `state` but not replace the groups.
 */
const withGroups = (groupData: Json[], more: Json = {}) =>
  CompDetailsModel.fromJson({ ...more, competitionData: { groupData } })
const until = (check: () => unknown) => vi.waitFor(check)

/**
 * Without an `id` nobody is signed in. With one, the user is cached before the test mounts its
 * first page.
 */
async function serviceAs(id?: string) {
  const service = await startLocalService()
  if (id) CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', { id }))
  const detailOf = async (seed: string) =>
    CompDetailsModel.fromJson(await service.control('competitionDetail', { seed }))
  return { ...service, detailOf }
}

// The cached user is static and would otherwise pass from one test to the next.
beforeEach(() => {
  CacheUserTool.user = undefined
})

test('the last menu gives the tabs: known ids only, twins apart', () => {
  const menu = (...ids: unknown[]) => ({ displayDatas: ids.map((contentID) => ({ contentId: contentID })) })
  // The menu with `4` comes first and is ignored. In the last one `abc`, `null`, `10` and `-1` are
  // among the dropped ids, while `07` passes and keeps its zero in the key. The second part of a
  // key tells twins apart, so the two `1` entries become `1 0` and `1 1`.
  const list = [menu('4'), menu('0', 'abc', '', null, '10', '-1', '07', '1', '1')]
  const keys = tabsOf(withGroups([{ groupKey: 'menus', list }]))?.map(({ key }) => key)
  expect(keys).toEqual(['0 0', '07 0', '1 0', '1 1'])
  // A menu group without a list gives `undefined`, not an empty array.
  expect(tabsOf(withGroups([{ groupKey: 'menus' }]))).toBeUndefined()
})

test('an open competition starts on its registration tab; a reload stays on the tab shown, whatever it brings', async () => {
  const { world } = await serviceAs('1003')
  const { applying } = world.competitions.seeded
  const args = CompPageRouter.of({ competitionID: applying.id, sportType: applying.sportType })
  const page = new CompDetailsState({ args }).mount()
  const shown = () => page.tabs[page.tabIndex]?.tabID
  await until(() => expect(shown()).toBe('7'))

  page.animateTo(4)
  // The change is made on the service, so the page learns of it with the reload: the new state
  // arrives, and the chosen tab stays.
  applying.state = 3
  await page.loader.refresh()
  expect([shown(), page.tabIndex, page.detail?.state]).toEqual(['4', 4, 3])

  // The mounted page shares this object, so its next load asks for a competition that the service
  // doesn't know. It keeps its tab and stays `ready`, whereas the page opened afresh below with
  // the same arguments ends as `empty`.
  args.competitionID = 1
  await page.loader.refresh()
  expect([shown(), page.loader.phase]).toEqual(['4', 'ready'])
  // Asking for tab 7 now leads to tab `0`, no longer to the registration tab on which the page
  // started.
  page.animateTo(7)
  expect(shown()).toBe('0')

  const unknown = new CompDetailsState({ args }).mount()
  await until(() => expect(unknown.loader.phase).toBe('empty'))
})

test('a login brings what the user may do and follows, a lost answer leaves it, and a logout takes it away', async () => {
  const { world, control } = await serviceAs()
  const { id: competitionID, sportType } = world.competitions.seeded.applying
  const page = new CompDetailsState({ args: CompPageRouter.of({ competitionID, sportType }) }).mount()
  await until(() => expect(page.detail?.canManage).toBe(false))
  // The page was mounted without a user and no reload is called here, so it has to take up the
  // login from the notifier by itself.
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', { id: '1003' }))
  await until(() => expect(page.detail?.canManage).toBe(true))
  // Just one answer is lost, the one about the user. The refresh still ends, and `canManage` must
  // keep its `true` and not fall back to `undefined`.
  vi.spyOn(RequestCompetition.prototype, 'getCompetitionUserInfo').mockRejectedValueOnce(new Error('lost'))
  await page.loader.refresh()
  expect(page.detail?.canManage).toBe(true)
  // Read before the logout to compare with afterwards: the user's fields are cleared, but the
  // competition's own state remains.
  const { state } = page.detail ?? {}
  Provider.of(UserModelNoti).logout({ accelerate: false })
  expect(page.detail).toMatchObject({ canManage: undefined, userRole: undefined, state })
})

test('a ranking that got no answer comes by itself; until then nothing moves', async () => {
  const { detailOf } = await serviceAs()
  const ask = vi.spyOn(RequestMatchDetails.prototype, 'getTeamSupportRank')
  // The load on mounting and the first return fail; the second return gets a real answer. That
  // makes the three calls counted at the end.
  ask.mockRejectedValueOnce(new Error('lost')).mockRejectedValueOnce(new Error('lost'))
  const tab = new CompetitionPopularityState({ data: await detailOf('applying'), isShown: true }).mount()
  const phase = () => tab.phaseOf(RankType.team)
  await until(() => expect(phase()).toBe('failed'))
  const phases = new Set<string>()
  // Collects each phase that listeners are told of, so a `loading` between two tries would show up
  // in the set.
  tab.addListener(() => phases.add(phase()))
  for (const known of ['failed', 'ready']) {
    tab.didReturn(true)
    await until(() => expect(phases.has(known)).toBe(true))
  }
  // Once the ranking is there, coming back asks for nothing: the count stays at 3.
  tab.didReturn(true)
  expect([[...phases], ask.mock.calls.length]).toEqual([['failed', 'ready'], 3])
})

test('a password is kept until the last page of its competition has closed', async () => {
  await serviceAs()
  const open = (sportType: number) =>
    new CompDetailsState({ args: CompPageRouter.of({ competitionID: 7, sportType }) }).mount()
  // Two pages show the same competition. The third has the same id in another sport and stays open
  // to the end, so it must not keep the password of sport 0 alive.
  const [first, second] = [open(0), open(0), open(1)]
  G.setCompetitionPwd({ id: 7, sportType: 0 }, '1234')
  // One page of the competition is still open, so the password has to outlive this one.
  second.unmount()
  expect(G.getCompetitionPwd({ id: 7, sportType: 0 })).toBe('1234')
  first.unmount()
  expect(G.getCompetitionPwd({ id: 7, sportType: 0 })).toBeUndefined()
})

test('a password that the competition gets meanwhile is asked for when the user loads the page again, not before', async () => {
  const { world } = await serviceAs()
  const { applying } = world.competitions.seeded
  const args = CompPageRouter.of({ competitionID: applying.id, sportType: applying.sportType })
  const page = new CompDetailsState({ args }).mount()
  await until(() => expect(page.loader.phase).toBe('ready'))
  // The dialog answers with the password set below, so the later refresh doesn't wait for a user.
  const dialog = vi.spyOn(G, 'showPwdDialog').mockResolvedValue('1234')
  applying.password = '1234'
  // A quiet refresh comes after the password was set, yet it may neither open the dialog nor take
  // the page out of `ready`.
  await page.loader.refreshQuietly()
  expect([page.loader.phase, dialog.mock.calls.length]).toEqual(['ready', 0])
  await page.loader.refresh()
  expect(dialog).toHaveBeenCalledOnce()
})

test('a load that nobody asked for keeps the stages when the server refuses them, without a word', async () => {
  const { world } = await serviceAs()
  const { id: competitionID, sportType } = world.competitions.seeded.league
  const page = new CompDetailsState({ args: CompPageRouter.of({ competitionID, sportType }) }).mount()
  await until(() => expect(page.loader.value?.periods?.length).toBeGreaterThan(0))
  const shown = page.loader.value
  // Clears an earlier toast, so that `undefined` at the end means the quiet load showed none.
  toastOverlay.cancel()
  // The refusal is an ordinary HTTP 200 response with code 500 in its body, so the request itself
  // succeeds and the code has to be noticed.
  spoil('CompPeriodList', async () => Response.json({ code: 500, msg: '服务器忙' }))
  await page.loader.refreshQuietly()
  // A new value object shows that the load did finish; without this check, a load that changed
  // nothing would pass as well.
  expect(page.loader.value).not.toBe(shown)
  expect([page.loader.value?.periods, toastOverlay.value]).toEqual([shown?.periods, undefined])
})

test('the texts of the header', () => {
  // 1000 is still written out. Above it the number is divided by 10,000 and cut to one decimal,
  // not rounded: 1001 gives `0.1W`, and 99,999,999 gives `9999.9W` and not `10000.0W`. At 1e8 the
  // unit becomes 亿.
  expect([999, 1000, 1001, 99_999_999, 1e8].map(hotText)).toEqual(['999', '1000', '0.1W', '9999.9W', '1.0亿'])
  const format = (sportType: number, competitionRules?: number) =>
    formatText(sportType, CompInfoModel.of({ competitionType: 1, competitionRules }))
  // In sport 0 a rule of 11 is split into `10 + 1` and 3 is not, while sport 1 writes 3 as `3 v
  // 3`. Without a rule, or in sport 4, just the type remains.
  expect([format(0, 11), format(0, 3), format(1, 3), format(0), format(4, 6)]).toEqual([
    '联赛10 + 1人制',
    '联赛3 人制',
    '联赛3 v 3人制',
    '联赛',
    '联赛',
  ])
})

// The first case gives no values at all, and the third no name; both titles then fall back to 赛事.
test.each([
  [{}, '赛事', '了解更多赛事信息快来KorvelAPP'],
  [
    { state: 2, sportType: 0, competitionName: '甲' },
    '甲正在火热报名中！',
    '吧！赛事赛程、积分榜、红黄牌、射手榜即将在此',
  ],
  [
    { state: 3, sportType: 1, matchCount: 9 },
    '赛事正在进行中！',
    '多支球队，9场比赛的精彩角逐，赛程、积分榜、得分王',
  ],
])('sharing %o', (values, title, text) => {
  // The menu is replaced, so nothing opens and its last arguments can be read.
  const sheet = vi.spyOn(G, 'showShareMenu').mockReturnValue()
  // The second argument comes back as `Firstlevel=1` at the end of the address.
  shareCompetition(CompDetailsModel.of(values), '1')
  expect(sheet.mock.lastCall?.[0]).toMatchObject({
    title,
    text: expect.stringContaining(text),
    url: expect.stringMatching(/&navlocked=false&Firstlevel=1$/),
  })
})

describe('the home tab', () => {
  // Each type gets one empty data object, so that its row isn't without content.
  const group = (groupName: string, ...types: number[]) => ({
    groupName,
    list: types.map((displayType) => ({ displayType, displayDatas: [{}] })),
  })

  test('videos follow the recent matches, and only a finished competition leads with a prize', () => {
    // This group has neither a name nor data, and no row of it may appear in the results.
    const empty = { list: [{ displayType: 1019 }] }
    const groups = [group('a', 1017, 1025, 1025), group('b', 1027, 1016, 1026), empty, group('c', 1027, 1017)]
    const order = (state: number, from: Json[] = groups) => {
      const { prize, rows } = homeRows(withGroups(from, { state }))
      return [prize?.name, rows.map(({ name, type }) => `${name}${type}`).join(' ')]
    }
    // In state 3 both 1017 rows move up behind `b1016`, and the second 1025 of group a is dropped.
    // In state 4 the prize is the 1027 of group b, and no 1027 is left among the rows. Without a
    // 1016, as in the last case, the 1017 row leads.
    expect(order(3)).toEqual([undefined, 'a1025 b1027 b1016 a1017 c1017 b1026 c1027'])
    expect(order(4)).toEqual(['b', 'a1025 b1016 a1017 c1017 b1026'])
    expect(order(3, [group('a', 1026, 1017)])).toEqual([undefined, 'a1017 a1026'])
  })

  test('a score group is joined once, and quit when no other screen needs it', async () => {
    await serviceAs()
    const join = vi.spyOn(ScorePushReqService.prototype, 'joinGroup')
    const quit = vi.spyOn(ScorePushReqService.prototype, 'quitGroup')
    // Stands for another screen that needs the scores of a match, here a list page.
    const list = (matchID: number) =>
      new ScorePushReqService().joinScorePush(
        [MatInfoDataModel.of({ matchID, sportType: 0 })],
        PageIndexType.listPages,
      )
    const open = (...ids: number[]) => {
      const displayDatas = ids.map((matchID) => ({ match: { matchID, sportType: 0 } }))
      const detail = withGroups([{ list: [{ displayType: 1016, displayDatas }] }])
      const rest = { showsHeader: false, controller: new RefreshController(), onRefresh() {}, animateTo() {} }
      return new HomeViewState({ detail, ...rest }).mount()
    }
    // Match 1 is joined by a list before the tabs open and match 2 after them, so both orders are
    // covered. Match 3 is on both tabs, and match 4 on the first one alone.
    list(1)
    const [first, second] = [open(1, 2, 3, 4), open(3)]
    list(2)
    join.mockClear()
    // A new props object with the same values must not join again; the mock was cleared just
    // before to show this.
    first.didUpdateProps({ ...first.props })
    expect(join).not.toHaveBeenCalled()

    first.unmount()
    // Lists still need 1 and 2, and the second tab needs 3, so 4 is the one to quit. Match 3
    // follows when that tab closes.
    expect(quit.mock.calls).toEqual([[['4'], ['FBScore']]])
    second.unmount()
    expect(quit.mock.lastCall).toEqual([['3'], ['FBScore']])
    // The matches of the two lists still have their push actions after both tabs are gone.
    expect(
      [1, 2, 3, 4].filter((id) => MatchWebSocketCache.find({ matchID: id, sportType: 0 })?.pushActions),
    ).toEqual([1, 2])
  })

  test("only the service's own sponsor page gets the token", async () => {
    // A user is signed in so that there is a token to add; without one the test would prove
    // little.
    await serviceAs('1001')
    const push = vi.spyOn(G, 'pushNamed').mockReturnValue()
    const own = `${settings.production.webUrl}tovaweb/index.html#/a`
    for (const h5Url of [own, 'https://shop.example/?from=1', ''])
      openSponsor(DisDataModel.of({ act: 2, h5Url }))
    openSponsor(DisDataModel.of({ act: 1, contentDatas: [] }))
    // Four sponsors are opened but two pages pushed; the one with `act: 1` and no contents leads
    // nowhere. The first address has no query yet and gets its parameters after a `?`, the second
    // already has one and gets them after `&`. The token is in the first alone.
    expect(push.mock.calls).toMatchObject([
      [expect.anything(), { url: expect.stringMatching(/#\/a\?appver=\d*&token=[^&]+&appos=1$/) }],
      [expect.anything(), { url: expect.stringMatching(/\?from=1&appver=\d*&appos=1$/) }],
    ])
  })
})

// Sport 1 shows a `halfTime` of 600 as 10 minutes and leaves the value blank for 60. Sport 4 shows
// 45 unchanged as minutes, and has neither the 比赛类型 nor the 赛制 row.
test.each([
  [1, 600, '比赛类型 标准篮球|赛事类型 未设置|积分规则 |赛制 |单节时长 10 分钟'],
  [1, 60, '比赛类型 标准篮球|赛事类型 未设置|积分规则 |赛制 |单节时长 '],
  [4, 45, '赛事类型 未设置|积分规则 |半场时长 45 分钟'],
])('the rules of sport %i with periods of %i', (sportType, halfTime, shown) => {
  const rows = ruleRows(CompInfoModel.of({ halfTime }), sportType)
  expect(rows.map((row) => row.join(' ')).join('|')).toBe(shown)
})

describe('registration', () => {
  test('the headcounts', () => {
    const limits = {
      mostPlayerNum: 10,
      leastPlayerNum: 3,
      mostLeaderNum: 5,
      mainCoachNum: 1,
      lessDoctorNum: 3,
    }
    // 助理教练 has no limits here and so gets no entry. `mainCoachNum` serves as both limits, which
    // makes it exactly `1 人`.
    expect(headcounts(CompDetailsModel.fromJson(limits)).join('|')).toBe(
      '球员,3~10 人|领队,最多 5 人|主教练,1 人|队医,3~0 人',
    )
    expect(headcounts(new CompDetailsModel())).toEqual([])
  })

  test('a refusal keeps the selection; a team that is in already counts as entered', async () => {
    const { world, detailOf } = await serviceAs('1003')
    const toast = vi.spyOn(G, 'toast')
    const launch = vi.spyOn(CusWebView, 'launch').mockResolvedValue(undefined)
    const { applying } = world.competitions.seeded
    const detail = await detailOf('applying')
    const sheet = new SelTeamState({ detail }).mount()
    await until(() => expect(sheet.list.phase).toBe('ready'))
    const stamps = sheet.list.items.map((team) => stampOf(team)?.text)
    // The first team has no stamp and is free to enter; the second is already in. The test goes on
    // with these two.
    expect(stamps).toEqual([undefined, '已报名', '已通过', '未通过', '报名中', undefined])

    const [free, entered] = sheet.list.items
    // `toggle` ignores a team that has entered, so `enter` finds no selection and asks for one.
    sheet.toggle(entered)
    await sheet.enter()
    expect(toast).toHaveBeenLastCalledWith('请选择球队')

    sheet.toggle(free)
    // Registration ends on the service while the sheet still holds the older detail, so the
    // refusal has to come from the server's reply.
    applying.state = 3
    await sheet.enter()
    expect(toast).toHaveBeenLastCalledWith('报名参赛失败：该赛事不在报名期')
    expect(launch).not.toHaveBeenCalled()

    applying.state = 2
    // Puts the team in behind the sheet's back, so the next try is answered with 该球队已参赛. The team
    // isn't toggled again: `enter` works on the selection that outlived the refusal.
    applying.teams.push(world.teams.require(free.teamID, 0))
    G.setCompetitionPwd({ id: applying.id, sportType: 0 }, '4321')
    await sheet.enter()
    // The address for choosing players carries the password stored for this competition and sport.
    expect(launch.mock.lastCall?.[0].url).toContain(
      `&teamId=${free.teamID}&competitionID=${applying.id}&seasonID=${applying.seasonId}&accessPassword=4321`,
    )
  })

  test("a player signs up only with an archive in the team's sport", async () => {
    await serviceAs('1001')
    const push = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
    const launch = vi.spyOn(CusWebView, 'launch').mockResolvedValue('refresh')
    // This user has no archive in sport 1 and is sent to `/mineArchives` for that sport, without
    // the web page being launched.
    await joinApply({}, { sportType: 1 })
    expect(push.mock.lastCall).toMatchObject(['/mineArchives', { sportType: 1 }])
    expect(launch).not.toHaveBeenCalled()
    await joinApply({}, { sportType: 0 })
    // Counts over both calls, so the one launch belongs to sport 0.
    expect(launch).toHaveBeenCalledOnce()
  })
})

describe('the list', () => {
  // Resolves when the first page has an answer, whether rows came or not, so tests can read the
  // list at once.
  async function open(options: Partial<CompMoreRouter>) {
    const state = new CompMoreState({ args: CompMoreRouter.of(options) }).mount()
    await until(() => expect(state.list.phase).not.toBe('loading'))
    return state
  }
  const names = ({ list }: CompMoreState) => list.items.map(({ competition }) => competition?.name)

  test('has all competitions in its pages, and only the newest filter counts', async () => {
    const { world } = await serviceAs()
    const state = await open({})
    // The first page and this one together have to hold every seeded competition.
    await state.list.loadMore()
    expect(names(state)).toHaveLength(world.competitions.all.length)

    // The first search isn't awaited, so two are under way at once, and its answer must not
    // replace the rows of the newer one.
    void state.search('篮球')
    await state.search('湖滨')
    expect(names(state)).toEqual(['湖滨杯八人制足球赛'])

    // Clears the search text, so that the city alone filters the rows below.
    await state.search('')
    const choose = vi
      .spyOn(LocationView, 'push')
      .mockResolvedValue(UserLocationModel.of({ cityID: '330200' }))
    await state.pushToCityMenu()
    // `savesHomeCity` is `false`: a city chosen for this list must not become the home city.
    expect([names(state), choose.mock.lastCall?.[0]?.savesHomeCity]).toEqual([['青训内部教学赛'], false])
  })

  test("keeps to a club's sport, to the hot ones, and to the home city", async () => {
    await serviceAs()
    const club = await open({
      organizationRouter: OrganiPageRouter.of({ organizationKind: 2, sportType: 1 }),
    })
    expect(new Set(club.list.items.map(({ competition }) => competition?.sportType))).toEqual(new Set([1]))
    // The club fixes the sport, so the page doesn't offer a choice of it.
    expect(club.choosesSport).toBe(false)

    expect(names(await open({ isHot: false }))).toContain('社区乒乓球联赛')
    expect(names(await open({ isHot: true }))).not.toContain('社区乒乓球联赛')

    // The home city has to be saved before the list opens, because `isSameCity` makes the list
    // start from it.
    LocationView.saveHomeSelectedLocationModel(
      UserLocationModel.of({ city: '宁波', cityID: '330200' }),
      false,
    )
    const local = await open({ isSameCity: true })
    expect([local.city?.city, names(local)]).toEqual(['宁波', ['青训内部教学赛']])
  })
})
