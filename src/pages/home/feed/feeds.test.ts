/*
 * Checks the two home feeds, the section helpers they build on and the score pushes of the
 * recommend feed. Most feed tests run against the local service and replace single requests where
 * a certain reply, failure or order matters. The signed-in user, the event bus, the navigator and
 * the stored files live outside the tests, so tests set what they depend on, and mounted states
 * are unmounted at the end. Loads run in the background, which is why results are polled for.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import {
  FavoriteEBModel,
  OwnThingEBModel,
  SocketReconnectedEBModel,
  TaskCenterEBModel,
} from '@/common/events'
import { FavType } from '@/common/fav_type'
import { PageIndexType } from '@/common/page_index_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { UserLocationModel } from '@/models/account/user_location_model'
import { DisGroupModel, GroupDataModel } from '@/models/content/feed_models'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LocationView } from '@/pages/city/location_view'
import { Platform } from '@/platform/host'
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { routeObserver } from '@/platform/route_observer'
import type { ViewState } from '@/platform/view_state'
import { FindFollowNoti } from '@/provider/content_notis'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Relations } from '@/provider/relations'
import { UserModelNoti } from '@/provider/user_model_noti'
import { Refusal } from '@/request/reply'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { MatchDetailsReqService } from '@/service/match_details_req_service'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { JsonTool } from '@/utils/files/json_tool'
import { G } from '@/utils/g'
import { FeedScores } from './feed_scores'
import { HomeRecState } from './home_rec_state'
import { HomeSameCityState } from './home_same_city_state'
import { acceptRecommended, askFollowedCompetitions, insertFollowed, itemsOf } from './sections'

/**
 * The default of one blank record keeps a section from counting as empty.
 */
const json = (groupKey: string, displayType = 1030, displayDatas: object[] = [{}]) => ({
  groupKey,
  list: [{ displayType, displayDatas }],
})
const section = (...args: Parameters<typeof json>) => GroupDataModel.fromJson(json(...args))
const keys = (sections: GroupDataModel[]) => sections.map(({ groupKey }) => groupKey).join(' ')

/**
 * The unmount is registered before the mount, so it also runs when mounting or a later check
 * throws. A state left mounted could react to the events of the next test.
 */
function mounted<S extends ViewState>(state: S, route?: Route): S {
  onTestFinished(() => state.unmount())
  return state.mount(route)
}

/**
 * A promise that the test settles itself, to decide which of two loads ends first. The constructor
 * runs its callback at once, so `release` is already the real resolver when it is returned.
 */
function held<T>() {
  let release = (_: T) => {}
  const promise = new Promise<T>((resolve) => {
    release = resolve
  })
  return { promise, release }
}

describe('sections', () => {
  test.each([
    ['banner menus hotmatch hotcomption news', 'banner menus hotmatch hotcomption hotcomptionlive news'],
    ['banner menus hotmatch news', 'banner menus hotmatch hotcomptionlive news'],
    ['menus news', 'menus news hotcomptionlive'],
    ['hotcomptionlive menus', 'hotcomptionlive menus'],
  ])('the followed competitions join %s', (before, after) => {
    const sections = before.split(' ').map((key) => section(key))
    const blocks = [new DisGroupModel()]
    // The sections are changed in place. The new one goes behind 'hotcomption', without that
    // behind 'hotmatch', and without either to the end. One that is already there keeps its place
    // and only gets the new blocks.
    insertFollowed(blocks, sections)
    expect(keys(sections)).toBe(after)
    expect(sections.find(({ groupKey }) => groupKey === 'hotcomptionlive')?.list).toBe(blocks)
  })

  test.each([
    [true, [10009], ''],
    [false, [10009, 10012], 'https://a.test/'],
  ])(
    'on Android (%s) what leads nowhere is dropped, and the menu is announced',
    async (android, acts, insurance) => {
      vi.spyOn(Platform, 'isAndroid', 'get').mockReturnValue(android)
      const told = vi.fn()
      onTestFinished(G.eventBus.on(TaskCenterEBModel, told))
      const kept = acceptRecommended([
        section('banner', 1001, [{ act: 1007 }, { act: 1013 }, {}]),
        section('menus', 1008, [{ act: 10009 }, { act: 10010 }, { act: 10012, h5Url: 'https://a.test/' }]),
        section('anchors', 1004),
        section('empty', 1028, []),
        new GroupDataModel(),
      ])
      // Two sections are left: the banners with act 1007 and the menu. Act 10010 goes on both
      // platforms, 10012 only on Android. The anchors, the section without records and the group
      // without a list are dropped whole.
      expect(kept.map((one) => itemsOf(one).map(({ act }) => act))).toEqual([[1007], acts])
      expect([G.hasTaskCenter, G.insuranceUrl]).toEqual([true, insurance])
      await expect.poll(() => told).toHaveBeenCalledOnce()
    },
  )

  test('a follow marks the competition of its own sport, and one failure spoils no other', async () => {
    CacheUserTool.user = UserDataModel.of({ id: '1' })
    const reply = (isFavorite: boolean) => ok([{ id: '7', isFavorite }])
    // The replies are used in the order of the requests, one for each sport: sport 2 loses its
    // connection, 0 hears false and 1 hears true. All three share the id 7, so a mark stored
    // without its sport would show up in the wrong place.
    answer(new TypeError('lost'), reply(false), reply(true))
    const things = [2, 0, 1].map((sportType) => ({ type: FavType.competition, id: '7', sportType }))
    const items = things.map(({ id, sportType }) => ({ contentId: id, sportType }))
    await askFollowedCompetitions([section('hotcomption', 1002, items)])
    expect(things.map((one) => Provider.of(Relations).get(one).is)).toEqual([undefined, false, true])
  })
})

describe('the recommend feed', () => {
  test("the kept copy shows first, without another user's competitions, and stays after a failure", async () => {
    await startLocalService()
    CacheUserTool.user = UserDataModel.of({ id: '1001' })
    await JsonTool.createJsonFlie('homeRecommendData', { data: { groupData: [json('kept')] } })
    await JsonTool.createJsonFlie('homeRecommendAttentionCompetitionData', {
      code: 200,
      data: json('', 1007).list,
    })
    // With each request failing, whatever is shown can only come from the two files.
    vi.spyOn(ToolBarReqService.prototype, 'getIndexRecommend').mockRejectedValue(new Error('lost'))
    for (const [owner, shown] of [
      ['1002', 'kept'],
      ['1001', 'kept hotcomptionlive'],
    ]) {
      // Names the user to whom the kept competitions belong. The signed-in user is 1001, so for
      // 1002 the sections appear without them.
      preferences.setString('currentCashUserIdKey', owner)
      const state = mounted(new HomeRecState({}))
      await expect.poll(() => keys(state.groups)).toBe(shown)
      await state.refresh()
      expect(keys(state.groups)).toBe(shown)
    }
  })

  test('a competition that is followed on the feed loads nothing, one on another page does, also while a tap waits for that page', async () => {
    await startLocalService()
    fakeScreens('/index')
    const load = vi
      .spyOn(ToolBarReqService.prototype, 'getIndexRecommend')
      .mockResolvedValue([section('fresh')])
    const state = mounted(new HomeRecState({}), rootNavigator.top)
    await expect.poll(() => state.phase).toBe('ready')
    // The event is fired inside `run`, so it arrives while the state is still busy with an action,
    // as it would during a tap that waits for its page.
    const follow = async () => G.eventBus.fire(FavoriteEBModel.of({ type: FavType.competition, id: '7' }))
    await state.run(follow)
    expect(load).toHaveBeenCalledOnce()
    // This page now covers the feed, so the same event has to cause the second load.
    G.pushNamed('/competitionDetails', new CompPageRouter())
    await state.run(follow)
    expect(load).toHaveBeenCalledTimes(2)
  })

  test('under the launch screen it loads, and counts no visit before it is seen', async () => {
    await startLocalService()
    fakeScreens('/')
    // The observer is what tells the state that its route came into view. The navigator is shared,
    // so the observer is removed again afterwards.
    rootNavigator.observers.add(routeObserver)
    onTestFinished(() => void rootNavigator.observers.delete(routeObserver))
    vi.spyOn(ToolBarReqService.prototype, 'getIndexRecommend').mockResolvedValue([section('fresh')])
    const visits = vi.spyOn(G, 'addPageVisitRecord').mockImplementation(() => {})
    const home = new Route(null)
    // Puts the home route beneath the launch screen: it exists and loads, but is not the top route
    // until `replace` below.
    rootNavigator.prepare(home, rootNavigator.routes[0])
    const state = mounted(new HomeRecState({}), home)
    await expect.poll(() => keys(state.groups)).toBe('fresh')
    expect(visits).not.toHaveBeenCalled()
    void rootNavigator.replace(home)
    expect(visits.mock.calls).toEqual([['/home']])
  })

  test('neither an older reply nor a late kept copy replaces newer sections', async () => {
    await startLocalService()
    CacheUserTool.user = undefined
    const [older, file] = [held<GroupDataModel[]>(), held<object>()]
    vi.spyOn(G, 'homeRecommendCacheJsonData').mockReturnValue(file.promise as never)
    vi.spyOn(ToolBarReqService.prototype, 'getIndexRecommend')
      .mockReturnValueOnce(older.promise)
      .mockResolvedValueOnce([section('newer')])
    const state = mounted(new HomeRecState({}))
    // Starts the second load while the first still waits for `older`. Its reply comes at once, so
    // both the first reply and the file arrive late.
    Provider.of(UserModelNoti).identity.notifyListeners()
    await expect.poll(() => keys(state.groups)).toBe('newer')
    older.release([section('older')])
    file.release({ data: { groupData: [json('kept')] } })
    // Lets the released promises run their reactions first; without this pause the check would
    // pass before a late result could do harm.
    await new Promise((done) => setImmediate(done))
    expect(keys(state.groups)).toBe('newer')
  })

  test('when the sections fail to load after a sign-in, nobody is told', async () => {
    await startLocalService()
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const loading = vi.spyOn(ToolBarReqService.prototype, 'getIndexRecommend')
    loading.mockResolvedValueOnce([section('shown')]).mockRejectedValue(new Error('lost'))
    const state = mounted(new HomeRecState({}))
    await expect.poll(() => keys(state.groups)).toBe('shown')
    // Clears what an earlier step may have shown, so that a toast found at the end belongs to the
    // failed load.
    toastOverlay.cancel()
    Provider.of(UserModelNoti).identity.notifyListeners()
    // Both values are needed: `isRenewing` is also false before the second load begins.
    await expect.poll(() => [loading.mock.calls.length, state.isRenewing]).toEqual([2, false])
    expect([keys(state.groups), toastOverlay.value]).toEqual(['shown', undefined])
  })

  test('pushes are joined until the socket is up and after a gap; only its own are quit', async () => {
    vi.useFakeTimers()
    onTestFinished(() => void vi.useRealTimers())
    const isUp = vi.spyOn(NativeSocketTool, 'isRegistered', 'get').mockReturnValue(false)
    const send = vi.spyOn(NativeSocketTool, 'sendSocketMsg').mockImplementation(() => {})
    // `splice(0)` empties the record, so each call returns only what was sent since the last one.
    // Sorting the words makes the text independent of the order of the fields in the message.
    const sent = () =>
      send.mock.calls
        .splice(0)
        .map(([text]) => Object.values(JSON.parse(text)).flat().filter(Boolean).sort().join(' '))
    const matches = [0, 1, 2].map((sportType) => ({ matchID: 70 + sportType, sportType }))
    // Match 71 belongs to a list before the feed joins it, and has to stay that list's.
    new ScorePushReqService().joinScorePush([MatInfoDataModel.fromJson(matches[1])], PageIndexType.listPages)
    const scores = new FeedScores({}).mount()
    // The last record has no match and must be passed over.
    scores.join([section('hotmatch', 1028, [...matches.map((match) => ({ match })), {}])])
    vi.advanceTimersByTime(2000)
    isUp.mockReturnValue(true)
    // The retry at 2000 ms finds the socket down and sets another. The one at 4000 finds it up and
    // sets none, so the rest of the time adds no second round of joins.
    vi.advanceTimersByTime(10_000)
    const joins = ['70 FBScore JoinGroup', '71 BtBScore JoinGroup', '72 JoinGroup TMatchScore']
    expect(sent()).toEqual(joins)
    G.eventBus.fire(new SocketReconnectedEBModel())
    await vi.advanceTimersByTimeAsync(0)
    // The reconnection sends the joins again although the feed got no new records, because
    // `_rejoin` starts from the joined entries and not from the unseen matches.
    expect(sent()).toEqual(joins)
    scores.unmount()
    // 71 is missing here, since its entry is still marked as a list's.
    expect(sent()).toEqual(['70 FBScore QuitGroup', '72 QuitGroup TMatchScore'])
    // Other screens join what the feed has left, and leave it too.
    new ScorePushReqService().holdScorePush([MatInfoDataModel.fromJson(matches[0])])()
    expect(sent()).toEqual(['70 FBScore JoinGroup', '70 FBScore QuitGroup'])
    new MatchDetailsReqService().joinPush(MatInfoDataModel.fromJson(matches[0]))
    expect(sent()).toContain('70 FBScore JoinGroup')
    expect(MatchWebSocketCache.find({ matchID: 71, sportType: 1 })?.pageLocation).toBe(
      PageIndexType.listPages,
    )
  })
})

describe('the same-city feed', () => {
  // The name is the same for each city, so only the id tells two choices apart.
  const moveTo = (cityID: string) =>
    LocationView.saveHomeSelectedLocationModel(UserLocationModel.of({ city: '某市', cityID }), false)

  test('the news go on to their end, each post once, and lose what is shielded', async () => {
    const { world } = await startLocalService()
    moveTo('330100')
    const state = mounted(new HomeSameCityState({}))
    await expect.poll(() => state.phase).toBe('ready')
    while (state.controller.footerStatus !== 'noMore') await state.loadMore()
    // The news are the last section. They are read anew at each call, as blocks can be replaced or
    // filtered in between.
    const posts = () => (state.groups.at(-1)?.list ?? []).flatMap(({ displayDatas = [] }) => displayDatas)
    // Comparing whole lists of ids catches a post that is repeated or skipped where two pages
    // meet, as well as a wrong order.
    expect(posts().map(({ contentID }) => contentID)).toEqual(world.contents.posts.map(({ id }) => id))
    const [first] = posts()
    Provider.of(FindShieldModelNoti).shield(first)
    // Checked without polling, so the post has to be gone by the time `shield` returns.
    expect(posts()).not.toContain(first)
  })

  test('a new post comes on top of the news, which stay as deep as they were read; the cards keep their colours', async () => {
    const { world } = await startLocalService()
    moveTo('330100')
    const state = mounted(new HomeSameCityState({ shows: 'content' }))
    await expect.poll(() => state.phase).toBe('ready')
    const titles = () => (state.groups.at(-1)?.list ?? []).map(({ displayDatas: [post] = [] }) => post?.title)
    const colours = () => state.groups.flatMap(itemsOf).flatMap(({ iconColors }) => iconColors ?? [])
    const [firstPage, painted] = [titles().length, colours()]
    await state.loadMore()
    const read = titles()
    expect(read.length).toBeGreaterThan(firstPage)
    world.contents.publish({ ...world.contents.posts[0], likedBy: [], title: '雨停了' })
    // Publishing changes only the service; this event is what makes the feed load again.
    G.eventBus.fire(OwnThingEBModel.of({ kind: 'content' }))
    await expect.poll(titles).toContain('雨停了')
    // Titles from the second page must be there too, so a renewal that fetched the first page
    // alone would fail.
    expect(titles()).toEqual(expect.arrayContaining(read))
    // The count guards the comparison, which two empty lists of colours would pass as well.
    expect([painted.length > 10, colours()]).toEqual([true, painted])
  })

  test('the news start over from their first page when somebody signs in', async () => {
    await startLocalService()
    moveTo('330100')
    vi.useFakeTimers({ toFake: ['setTimeout'] })
    const state = mounted(new HomeSameCityState({}))
    // Right after the start a sign-in loads nothing.
    vi.advanceTimersByTime(3000)
    vi.useRealTimers()
    await expect.poll(() => state.phase).toBe('ready')
    const count = () => state.groups.at(-1)?.list?.length ?? 0
    const firstPage = count()
    await state.loadMore()
    expect(count()).toBeGreaterThan(firstPage)
    Provider.of(FindFollowNoti).notifyRefresh()
    await expect.poll(() => state.isRenewing).toBe(false)
    // A larger count would mean that the second page had survived the sign-in.
    expect(count()).toBe(firstPage)
  })

  test("a city chosen during a load is loaded, an empty answer doesn't keep the old city, and a refusal isn't the last word", async () => {
    await startLocalService()
    const slow = held<GroupDataModel[]>()
    // The replies in order: the first city's is held back, the second city gets its section, and
    // all later requests get an empty list until the mock is changed below.
    const ask = vi
      .spyOn(ToolBarReqService.prototype, 'getIndexSameCity')
      .mockReturnValueOnce(slow.promise)
      .mockResolvedValueOnce([section('second')])
      .mockResolvedValue([])
    moveTo('1')
    const state = mounted(new HomeSameCityState({}))
    moveTo('2')
    await expect.poll(() => ask).toHaveBeenCalledTimes(2)
    // Choosing the same city again must not ask a third time.
    moveTo('2')
    slow.release([section('first')])
    await expect.poll(() => keys(state.groups)).toBe('second')
    // The late reply for city 1 was dropped, and it started no further load.
    expect(ask).toHaveBeenCalledTimes(2)
    await state.refresh()
    // The refresh got an empty list for the same city, so the sections stay. City 3 gets the same
    // answer below but ends up empty, as the old sections are not its own.
    expect(keys(state.groups)).toBe('second')
    moveTo('3')
    await expect.poll(() => state.phase).toBe('empty')

    ask.mockRejectedValueOnce(new Refusal()).mockResolvedValue([section('third')])
    await state.reload()
    expect(state.phase).toBe('empty')
    // Coming back to the feed asks again after the refusal, and this time gets the third section.
    state.didReturn()
    await expect.poll(() => keys(state.groups)).toBe('third')
  })
})
