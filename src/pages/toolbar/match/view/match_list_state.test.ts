/*
 * Drives the match list states without rendering them. The requests for pages are replaced by
 * promises that wait in a shared array until a test resolves them, so a test decides the order in
 * which replies arrive and what happens in between. The usual path is to open a list, trigger a
 * pull, an event or a refresh, answer it, and then compare match ids, controller statuses and the
 * number of requests. Lists of a single day are fed through a spy on RequestMatch instead. Caches
 * and providers are shared by the whole module, so they are cleared before each test, and mounted
 * states are unmounted after it.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { FavoriteEBModel, OwnThingEBModel, SocketReconnectedEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { MatMenuType } from '@/common/match_menus'
import { PageIndexType } from '@/common/page_index_type'
import { matchesOf, rowsOf } from '@/components/match_days/match_rows'
import { UserDataModel } from '@/models/account/user_data_model'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { noteLoss } from '@/platform/comeback'
import { Provider, ValueNotifier } from '@/platform/notifier'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestMatch } from '@/request/request_match'
import { RequestUser } from '@/request/request_user'
import { getFootballScore } from '@/service/push/score_push'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { jumpToCurrent } from './current_match'
import { MatCalendarSubState } from './mat_calendar_sub_state'
import { MatSubState } from './mat_sub_state'

/** Match 1203 is the third one on 12 March. */
const match = (matchID: number, values: Partial<MatInfoDataModel> = {}) =>
  MatInfoDataModel.of({
    matchID,
    sportType: 0,
    status: 0,
    date: `2026-03-${Math.floor(matchID / 100)} 1${matchID % 10}:00:00`,
    ...values,
  })
/**
 * Bare numbers become matches, so day(12, 1201) holds one that begins at 11:00 on 12 March.
 * Without matches it is a day with an empty list, which is still a reply and not a failure.
 */
const day = (date: number, ...matches: (number | MatInfoDataModel)[]) =>
  MatDataModel.of({
    displayDate: `2026-03-${date} 00:00:00`,
    matchInfos: matches.map((it) => (typeof it === 'number' ? match(it) : it)),
  })
const ids = (state: { matchList: MatDataModel[] }) => matchesOf(state.matchList).map((it) => it.matchID)
/**
 * Reads the shared live copy, not the record in a list, and gives undefined when there is none.
 */
const liveScore = (matchID: number) =>
  MatchWebSocketCache.find({ matchID, sportType: 0 })?.matchInfo.homeScoreAll

/**
 * Answered requests stay in here, so the length counts all that a test has caused and the index is
 * the order of asking.
 */
let asked: { anchor?: string; isFuture?: boolean; resolve(days?: MatDataModel[]): void }[]

/** Answers a request, the newest unless named. No days stand for a failure. */
async function answer(days?: MatDataModel[], index = -1) {
  asked.at(index)?.resolve(days)
  await G.sleep(0)
}

/**
 * The unmount is registered first, so that it also runs when the test fails halfway. A state left
 * mounted would go on hearing the event bus during later tests.
 */
function mount<S extends MatSubState | MatCalendarSubState>(state: S): S {
  onTestFinished(() => state.unmount())
  state.mount()
  return state
}

/**
 * Called without days, it answers with an empty array, which leaves a loaded, empty list.
 */
async function open(type: MatMenuType, ...days: MatDataModel[]) {
  const state = mount(new MatSubState({ type }))
  await answer(days)
  return state
}

/**
 * As in the real list, the controller decides first. If it doesn't begin, the state isn't asked to
 * load.
 */
const pullUp = (state: MatSubState) => state.refreshController.beginLoading() && state.onLoading()
const pullDown = (state: MatSubState) => state.refreshController.beginRefresh() && state.onRefresh()

beforeEach(() => {
  asked = []
  Provider.reset()
  MatchWebSocketCache.matchMap.clear()
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
  // The spy also records its calls, which the test about visits reads.
  vi.spyOn(StatUtil, 'matchListVisit').mockReturnValue()
  vi.spyOn(ToolBarReqService.prototype, 'getMatchData').mockImplementation(
    (anchor, _, isFuture) => new Promise((resolve) => asked.push({ anchor, isFuture, resolve })),
  )
})

// The start has no anchor. The pull down is anchored at the 12th, the pulls up at the 13th and
// then the 15th: a day without matches still counts as sent, otherwise the last page would be
// asked from the 14th again.
test('pages from the first and the last day, never shows a day twice, and knows its end', async () => {
  const state = await open(MatMenuType.other, day(12, 1201), day(13, 1301))
  expect(loadingOverlay.value).toBe(false)

  pullDown(state)
  await answer([day(11, 1101)])
  pullUp(state)
  // The 13th comes a second time and is merged into the day that is there. The page still counts
  // as growth because of 1401, so the footer stays idle.
  await answer([day(13, 1301), day(14, 1401), day(15)])
  expect(state.refreshController).toMatchObject({ headerStatus: 'completed', footerStatus: 'idle' })
  pullUp(state)
  // The 16th holds no match, so the merge reports no growth and the pull up ends the list.
  await answer([day(16)])

  expect(asked.map(({ anchor, isFuture }) => [anchor, isFuture])).toEqual([
    [undefined, undefined],
    ['2026-03-12 00:00:00.000', false],
    ['2026-03-13 00:00:00.000', true],
    ['2026-03-15 00:00:00.000', true],
  ])
  expect(ids(state)).toEqual([1101, 1201, 1301, 1401])
  expect(state.refreshController.footerStatus).toBe('noMore')
})

// Three requests are made: the start, the page and the refresh. The pull down adds none, because a
// load is running that isn't a catch-up.
test('a refresh overtakes a page under way, and a pull waits for the load that is running', async () => {
  const state = await open(MatMenuType.other, day(12, 1201))
  pullUp(state)
  state.refresh()
  pullDown(state)
  expect(asked).toHaveLength(3)

  // This answers the refresh, and finishing it ends the waiting pull as well. The page, request 1,
  // is answered only afterwards and has to be dropped.
  await answer([day(20, 2001)])
  await answer([day(13, 1301)], 1)
  expect(ids(state)).toEqual([2001])
  expect(state.refreshController).toMatchObject({ headerStatus: 'completed', footerStatus: 'idle' })

  // A reply that arrives after the unmount must leave the list as it was.
  state.refresh()
  state.unmount()
  await answer([day(21, 2101)])
  expect(ids(state)).toEqual([2001])
})

test('a failure is neither an empty list nor its end', async () => {
  const state = mount(new MatSubState({ type: MatMenuType.other }))
  await answer()
  expect(state.phase).toBe('failed')
  // With nothing in the list, a pull down is turned into a fresh start.
  pullDown(state)
  await answer([day(12, 1201)])

  pullUp(state)
  await answer()
  expect(state.refreshController.footerStatus).toBe('failed')
  // A failed refresh keeps the old matches. As the list isn't empty, a toast has to tell of the
  // failure.
  state.refresh()
  await answer()
  expect([ids(state), toastOverlay.value?.message]).toEqual([[1201], '加载失败'])
})

test('stored matches that stand in for a failed load say so', async () => {
  new AppBarCacheTool().matchSave([day(12, 1201)], MatMenuType.hot)
  // The toast outlives the test that caused it, and the shared set-up doesn't clear it.
  toastOverlay.value = undefined
  const state = mount(new MatSubState({ type: MatMenuType.hot }))
  await answer()
  expect([ids(state), toastOverlay.value]).toMatchObject([[1201], { message: '加载失败' }])
})

test('neither a slow reply nor the stored list rolls a pushed score back', async () => {
  // Makes new records for each use, so that the list, the reply and the store don't share one
  // object.
  const old = () => day(12, match(1201, { status: 1, homeScoreAll: 0 }))
  new AppBarCacheTool().matchSave([old()], MatMenuType.hot)
  const state = await open(MatMenuType.other, old())
  state.refresh()
  // The push comes while the refresh is under way, so the reply still says 0 when the live copy
  // already has 1.
  getFootballScore(1201, { status: 1, score: [1, 0] })
  await answer([old()])
  expect(liveScore(1201)).toBe(1)

  NetStateTool.currentState = 'none'
  const stored = mount(new MatSubState({ type: MatMenuType.hot }))
  const oneDay = mount(new MatCalendarSubState({ type: MatMenuType.football, date: '2026-03-12 00:00:00' }))
  await G.sleep(0)
  // Being offline, neither of the two new lists asks the server for pages: the two requests are
  // the start and the refresh from before.
  expect([ids(stored), ids(oneDay), liveScore(1201), asked.length]).toEqual([[1201], [1201], 1, 2])
})

test('catching up waits for a page under way, renews every day and leaves the place alone', async () => {
  const state = await open(MatMenuType.other, day(12, 1201))
  // Kept for a comparison by identity further down: a new jump, even to the same place, would be
  // another object.
  const { jump } = state.refreshController
  pullUp(state)
  // The page is still running, so the catch-up is only noted and begins when that page has been
  // taken in.
  G.eventBus.fire(new SocketReconnectedEBModel())
  await G.sleep(0)
  await answer([day(13, 1301), day(14, 1401), day(15, 1501)])
  // This reply reaches no further than the 12th, while the list goes to the 15th. Until the rest
  // is in, the old matches stay.
  await answer([day(12, 1200, 1201)])
  expect(ids(state)).toEqual([1201, 1301, 1401, 1501])
  // The renewed days lack the 14th, so it disappears along with 1401, and 1302 is new on the 13th.
  await answer([day(13, 1301, 1302), day(15, 1501)])
  expect(ids(state)).toEqual([1200, 1201, 1301, 1302, 1501])
  expect(state.refreshController.jump).toBe(jump)
  expect(asked).toHaveLength(4)

  G.eventBus.fire(OwnThingEBModel.of({ kind: 'match' }))
  await G.sleep(0)
  expect(asked, 'a new match may be among them').toHaveLength(5)
  await answer([day(12, 1200), day(15, 1501)])

  vi.spyOn(state, 'isCovered', 'get').mockReturnValue(true)
  G.eventBus.fire(new SocketReconnectedEBModel())
  await G.sleep(0)
  expect(asked, 'under another page it can wait').toHaveLength(5)
  // Nothing is lacking and the phase is loaded, so the only reason to ask is the catch-up that was
  // put off.
  state.didReturn(false)
  expect(asked).toHaveLength(6)
})

test('a match that is moved goes to its new day in every list, whoever hears of it', async () => {
  const state = await open(MatMenuType.other, day(12, 1201, 1202), day(14, 1401))
  const ofDay = vi.spyOn(RequestMatch.prototype, 'getMatchListByDate')
  const football = async (of: number, ...ofThatDay: number[]) => {
    // A reply for one call only. The lists are therefore opened one after the other, each waiting
    // until it has its own matches.
    ofDay.mockResolvedValueOnce(ofThatDay.map((id) => match(id)))
    const date = `2026-03-${of} 00:00:00`
    const list = mount(new MatCalendarSubState({ type: MatMenuType.football, date }))
    await vi.waitFor(() => expect(ids(list)).toEqual(ofThatDay))
    return list
  }
  const [twelfth, thirteenth] = [await football(12, 1201, 1202), await football(13, 1301)]
  const movedTo = (of: number) => match(1201, { date: `2026-03-${of} 21:30:00` })
  const moveTo = async (of: number) => {
    new ScorePushReqService().joinScorePush([movedTo(of)], PageIndexType.homePage)
    await G.sleep(0)
  }
  // Header rows have no match and are shown by their day of the month, so '12' is a header and
  // 1202 a match.
  const shown = () => state.rows.map(({ day, match }) => match?.matchID ?? day.displayDate?.slice(8, 10))

  // Queued before the move, for the list of the 13th: it covers the new date but doesn't hold the
  // match, so it has to load again.
  ofDay.mockResolvedValueOnce([match(1301), movedTo(13)])
  await moveTo(13)
  expect(shown()).toEqual(['12', 1202, '13', 1201, '14', 1401])
  expect(state.matchList[1]).toMatchObject({ headDate: '2026-03-13', headWeek: '星期五' })
  expect([ids(twelfth), ids(thirteenth)]).toEqual([[1202], [1301, 1201]])

  // Puts the footer at its end first, to show that a move opens it again. The 15th lies beyond the
  // last loaded day, so 1201 leaves the list, and the 13th goes too because it held nothing else.
  state.refreshController.loadNoData()
  await moveTo(15)
  expect(shown(), 'the next page will bring it').toEqual(['12', 1202, '14', 1401])
  expect(state.refreshController.footerStatus).toBe('idle')
})

test('whoever comes back on another day finds the current match, even if the network comes back later', async () => {
  // Only the date is faked. Real timers keep running, which the waiting in `answer` needs.
  vi.useFakeTimers({ toFake: ['Date'] })
  const page = Object.assign(new EventTarget(), { hidden: false })
  vi.stubGlobal('document', page)
  onTestFinished(() => void vi.useRealTimers())
  onTestFinished(() => void vi.unstubAllGlobals())
  vi.setSystemTime(new Date(2026, 2, 12, 20))
  const state = await open(MatMenuType.other, day(12, 1201), day(13, 1301))

  vi.setSystemTime(new Date(2026, 2, 15, 11))
  // The day change is noticed while offline, so the old matches stay, but the list remembers that
  // it has to start over.
  NetStateTool.currentState = 'none'
  page.dispatchEvent(new Event('visibilitychange'))
  expect(ids(state)).toEqual([1201, 1301])
  NetStateTool.currentState = 'wifi'
  const coming = [1600, 1601, 1602, 1603]
  await answer([day(14, 1400, 1401), day(15, 1501, 1502), day(16, ...coming)])
  // The days are replaced and not merged, so nothing of the 12th and 13th is left.
  expect(ids(state)).toEqual([1400, 1401, 1501, 1502, ...coming])
  // The rows are the header of the 14th, 1400, 1401, the header of the 15th and then 1501, which
  // begins at 11:00, exactly now. That is row 4, and the list opens one row above it.
  expect(state.refreshController.jump).toEqual({ index: 3, offset: 0 })
})

test('the followed list merges split days, follows changes made elsewhere, and goes with its user', async () => {
  // Without a user, a followed list is empty at once and sends no request that could be answered.
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  vi.spyOn(RequestUser.prototype, 'getMyIsFavorite').mockResolvedValue(undefined)
  const publish = (id: number, isFollow: boolean) =>
    Provider.of(MatchFollowNoti).changeFollowStatus(FavType.match, String(id), isFollow, match(id))
  const state = await open(MatMenuType.follow, day(12, 1201, 1202))
  pullUp(state)
  // The 12th is split over two pages that overlap in 1202, which must appear once while 1203 joins
  // the same day.
  await answer([day(12, 1202, 1203), day(13, 1301)])
  G.eventBus.fire(new SocketReconnectedEBModel())
  await G.sleep(0)
  await answer([day(12, 1201, 1202)])
  await answer([day(12, 1203), day(13, 1301)])
  expect(ids(state)).toEqual([1201, 1202, 1203, 1301])

  publish(1101, true)
  // Letting go of a match that isn't listed changes nothing.
  publish(1302, false)
  publish(1202, false)
  expect(ids(state)).toEqual([1101, 1201, 1203, 1301])
  expect(state.matchList[0]).toMatchObject({ headDate: '2026-03-11', headWeek: '星期三' })

  state.refresh()
  // The reply still contains 1301, so the change made during the load is applied once more after
  // it.
  publish(1301, false)
  await answer([day(12, 1201), day(13, 1301)])
  expect(ids(state), 'the reply was older than the tap').toEqual([1201])

  // The login is looked at before the network. That is why the list ends up empty and loaded even
  // offline, and not failed.
  NetStateTool.currentState = 'none'
  Provider.of(UserModelNoti).user = undefined
  await G.sleep(0)
  expect([ids(state), state.phase]).toEqual([[], 'loaded'])
})

// The 15th is in the list only because of the follow, so the first pull is anchored at the 12th,
// not there. Once the server has sent that day itself, with 1500 in it, it becomes the anchor of
// the third pull.
test('a match followed further on than the list has got leaves no gap before it', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const state = await open(MatMenuType.follow, day(12, 1201))
  Provider.of(MatchFollowNoti).changeFollowStatus(FavType.match, '1501', true, match(1501))
  for (const days of [[day(13, 1301)], [day(15, 1500, 1501)], []]) {
    pullUp(state)
    await answer(days)
  }
  expect(asked.slice(1).map(({ anchor }) => anchor?.slice(8, 10))).toEqual(['12', '13', '15'])
  expect(ids(state)).toEqual([1201, 1301, 1500, 1501])
})

test('a follow that names only the id loads the followed matches again, unless they know it', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  // A list of another type, which must not load again for these events.
  await open(MatMenuType.other, day(12, 1201))
  const state = await open(MatMenuType.follow, day(12, 1201))
  // 1201 is listed already and needs nothing. Only 1301 causes a load, the third request after the
  // two starts.
  for (const id of ['1201', '1301'])
    G.eventBus.fire(FavoriteEBModel.of({ type: FavType.match, id, sportType: 0, isFavorite: true }))
  await vi.waitFor(() => expect(asked.length).toBeGreaterThan(2))
  await answer([day(12, 1201), day(13, 1301)])
  expect([ids(state), asked.length]).toEqual([[1201, 1301], 3])
})

test('every day of a sport reloads for an app-wide refresh, although they share one type, and when a challenge moves on', async () => {
  const request = vi.spyOn(RequestMatch.prototype, 'getMatchListByDate').mockResolvedValue([])
  for (const date of ['a', 'b']) mount(new MatCalendarSubState({ type: MatMenuType.football, date }))
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(2))
  // Both lists must answer, taking the count from 2 to 4. If the first cleared the flag right
  // away, the second would find nothing to do.
  Provider.of(MatchFollowNoti).notifyRefresh()
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(4))
  expect(Provider.of(MatchFollowNoti).isRefresh).toBe(false)
  // The event carries no match that could take a row's place, so both lists ask again, which makes
  // 6.
  G.eventBus.fire(LeitaiChangedEventModel.of({ matchID: 1209 }))
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(6))
})

test("a challenge's row moves on to the next round, and the round before keeps its live copy", async () => {
  const series = { isChallengeMatch: true, challengeMatchID: 5 }
  const state = await open(MatMenuType.other, day(12, match(1201, { ...series, awayTeamName: '甲' })))
  const matchInfo = match(1209, { ...series, awayTeamName: '乙', challengeMatchNum: 2 })
  G.eventBus.fire(LeitaiChangedEventModel.of({ matchInfo }))
  await G.sleep(0)
  expect(matchesOf(state.matchList)).toMatchObject([
    { matchID: 1209, awayTeamName: '乙', challengeMatchNum: 2 },
  ])
  // Had the new round been written into the row's own record, the cache would now give 1209 under
  // the key of 1201.
  expect(MatchWebSocketCache.find({ matchID: 1201, sportType: 0 })?.matchInfo.matchID).toBe(1201)
})

test('a list opens one row above the live match that began last, or else above the nearest one', () => {
  vi.spyOn(Date, 'now').mockReturnValue(new Date(2026, 2, 13, 11, 30).getTime())
  const live = (id: number) => match(id, { status: 1 })
  const jump = (...days: MatDataModel[]) => jumpToCurrent(rowsOf(days, true))
  // Four more matches below, to keep the end of the list away from the rows that are jumped to.
  const later = day(14, 1401, 1402, 1403, 1404)
  // 1201 and 1202 are live in rows 1 and 2. 1202 began later, so the list opens at row 1.
  expect(jump(day(12, live(1201), live(1202), 1203), later)).toEqual([1, 60])
  // Nothing is live, and the unreadable date is passed over. At 11:30, 1301 and 1302 are both half
  // an hour away. The earlier one, in row 4, wins, which gives row 3.
  expect(jump(day(12, 1201, match(1202, { date: '?' })), day(13, 1301, 1302), later)).toEqual([3, 0])
  expect(jump(day(12))).toEqual([0, 0])
  expect(jump(day(12, 1201, 1202, 1203), day(13, live(1301))), 'the end would be in view').toEqual([0, 0])
})

test('asks a lost server again by itself, as long as there is nothing else to see', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  mount(new MatSubState({ type: MatMenuType.other }))
  // The first round fails and leaves the list empty, so it asks again within the five minutes. The
  // second brings a match, and the same wait causes no third request.
  for (const days of [undefined, [day(12, 1201)]]) {
    noteLoss(undefined)
    asked.at(-1)?.resolve(days)
    await vi.advanceTimersByTimeAsync(300_000)
  }
  expect(asked).toHaveLength(2)
})

test('a list in a tab that was built ahead counts as visited when it shows, and is new by then', async () => {
  vi.useFakeTimers({ toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  const visits = vi.spyOn(G, 'addPageVisitRecord').mockReturnValue()
  // Mounts a list whose tab isn't showing yet. The notifier stands for the tab and is switched by
  // the test.
  const prepare = () => {
    const isShown = new ValueNotifier(false)
    const state = new MatSubState({ type: MatMenuType.hot })
    onTestFinished(() => state.unmount())
    state.mount(undefined, isShown)
    return { state, isShown }
  }

  const fresh = prepare()
  await answer([day(12, 1201)])
  expect([visits.mock.calls, vi.mocked(StatUtil.matchListVisit).mock.calls]).toEqual([[], []])
  // Showing it twice counts as one visit, and as the matches are fresh, no request is added.
  for (const isShown of [true, false, true]) fresh.isShown.value = isShown
  await G.sleep(0)
  expect([visits.mock.calls, vi.mocked(StatUtil.matchListVisit).mock.calls]).toEqual([
    [['/match']],
    [[MatMenuType.hot]],
  ])
  expect(asked).toHaveLength(1)

  // It has the matches of an earlier run, and nobody is told of a failure that nobody sees.
  vi.spyOn(AppBarCacheTool.prototype, 'getMatch').mockResolvedValueOnce([day(11, 1101)])
  const failed = prepare()
  await answer()
  expect([ids(failed.state), toastOverlay.value]).toEqual([[1101], undefined])
  // Showing a list that failed starts it over, and the reply replaces the stored match.
  failed.isShown.value = true
  await answer([day(12, 1201)])
  expect([ids(failed.state), visits.mock.calls.length]).toEqual([[1201], 2])

  const old = prepare()
  await answer([day(12, 1201)])
  // Two minutes pass unseen, so showing the list makes it catch up and brings in 1202. The visit
  // is the third after those of the two lists before.
  vi.setSystemTime(Date.now() + 120_000)
  old.isShown.value = true
  await answer([day(12, 1201, 1202)])
  expect([ids(old.state), visits.mock.calls.length]).toEqual([[1201, 1202], 3])
})
