/*
 * Runs the page states of the live room against a local service and socket host, without drawing
 * them. Most tests go the same way: `start` brings up the service and yields room ids by name,
 * `open` mounts a page state and waits for its load, and the test then changes the world or fires
 * an event and polls for the effect. Caches, providers and the signed-in user are shared by the
 * whole module, so they are reset before each test. Joins and stream addresses arrive after the
 * load, which is why so many expectations are preceded by a wait.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls } from '@test/replies'
import { reconnect, startSocketHost } from '@test/socket_host'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { LiRoomMenuType } from '@/common/match_menus'
import { UserDataModel } from '@/models/account/user_data_model'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { ReportLiveRoomDialog } from '@/pages/dialog/report_live_room_dialog'
import { serverNow } from '@/platform/clock'
import { comeback, noteLoss } from '@/platform/comeback'
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { RequestFind } from '@/request/request_find'
import { RequestMatchDetails } from '@/request/request_match_details'
import { RequestTool } from '@/request/request_tool'
import { LiRoomDetailPagePlayBackModel, LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { StatUtil } from '@/utils/stats/stat_util'
import { TimeTool } from '@/utils/text/time_tool'
import { GIFTS, givingsOf } from '../../../sandbox/world/gifts.ts'
import { LiRoomDetailViewState } from './detail/li_room_detail_state'
import { LiRoomDetailView } from './li_room_detail_view'
import { heatText } from './room/heat_text'
import { LiRoomTimeState } from './room/li_room_time_state'
import type { RoomPageState, RoomProps } from './room/room_page_state'
import { LiveStreamingDetailsState } from './streaming/live_streaming_details_state'

/**
 * Polls until the condition is truthy and fails the test on timeout. A number or string serves as
 * a condition too: a member count of 0 or a missing address means to go on waiting.
 */
const until = (condition: () => unknown) => vi.waitUntil(condition)

// These live in static fields and outlast a page, so a user or a cached match from one test would
// otherwise change what the next one loads.
beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
})

/**
 * Each name in `rooms`, such as 'live' or 'football', maps to a room id that the pages take as
 * `roomID`. `world` is the service's own data, which a test can alter directly.
 */
async function start() {
  const { world, control } = await startLocalService()
  await startSocketHost()
  fakeScreens('/index')
  const { rooms, media } = (await control('showcase')) as Record<string, Record<string, string>>
  return { world, control, rooms, media }
}

/**
 * Mounts a page state and returns it once the room and its match have been settled, whether they
 * loaded or failed. The stream starts only after that, so a test that needs an address must wait
 * for `video.ui.url` itself.
 */
async function open<S extends RoomPageState>(
  Page: new (props: RoomProps) => S,
  args: Partial<LiRoomDetailPageRouter>,
) {
  const page = new Page({ args: LiRoomDetailPageRouter.of(args) }).mount()
  // Registered before the wait, so that a page whose load never ends is unmounted as well and
  // leaves no listeners or groups to later tests.
  onTestFinished(() => page.unmount())
  await until(() => !page.isLoading)
  return page
}

// A stream and a match are independent: the live room plays without a match, while the basketball
// room has both.
it.each([
  ['live', { plays: true, hasMatch: false }],
  ['ended', { plays: false, hasMatch: false }],
  ['coming', { plays: false, hasMatch: false }],
  ['basketball', { plays: true, hasMatch: true }],
])('the %s room: %o', async (name, expected) => {
  const { rooms } = await start()
  const { video, match } = await open(LiveStreamingDetailsState, { roomID: rooms[name] })
  expect({ plays: video.isShown, hasMatch: match.detail !== undefined }).toEqual(expected)
})

it('a refreshed stream is one visit', async () => {
  const { rooms } = await start()
  const visits = vi.spyOn(StatUtil, 'visitRecord')
  const { video } = await open(LiveStreamingDetailsState, { roomID: rooms.live })
  await until(() => video.ui.url)
  // The first address is kept because a refresh is recognised by the address changing. Without
  // that wait the test could count visits before the second stream had begun.
  const authorised = video.ui.url
  video.flow.refresh()
  await until(() => video.ui.url !== authorised)
  // Two streams were authorised, yet the list holds one name: the visit belongs to the room being
  // opened and not to the stream.
  expect(visits.mock.calls.map(([name]) => name)).toEqual(['主播节目比赛'])
})

it('after a lost connection a room has the events, the support and the likes that it missed', async () => {
  const { world, control, rooms } = await start()
  const { football } = world.showcase
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const page = await open(LiRoomDetailViewState, { roomID: rooms.football })
  // Taken before the connection drops, as the later expectation is relative: a start of 10 would
  // have to become 13 after a gift of three.
  const { homeSupportCount = 0 } = page.match.detail ?? {}
  await control('dropSockets')
  // What follows must happen while no socket is registered. Otherwise the goal could arrive as an
  // ordinary push and the test would pass without any catching up.
  await until(() => !NativeSocketTool.isRegistered)
  world.live.score(football, 0)
  const [user] = world.users.named
  const to = { team: football.teams[0] }
  const [gift] = GIFTS.filter(({ id }) => id === '8')
  // Put straight into the service's records and not sent through the page, so the support can
  // reach the page only by asking again.
  givingsOf(world).push({
    user,
    gift,
    count: 3,
    to,
    time: Date.now(),
    placeId: '',
    match: football,
  })
  await new RequestTool().find.updateLikeCount(5, page.room?.id)
  await reconnect()
  // Events are read from the shared match cache and not from the page, under match id and sport
  // type together.
  const events = () => MatchWebSocketCache.find({ matchID: football.id, sportType: 0 })?.ftbEventList ?? []
  await until(() => events().some(({ type }) => type === FtbEventType.goal))
  await until(() => page.match.detail?.homeSupportCount === homeSupportCount + 3)
  const likes = () => Provider.of(LiveRoomLikeCountModelNoti).likeCountList
  // Likes are counted under the room's own `id`, not under the `roomID` of its chat.
  await until(() => likes()?.some(({ dataID, data }) => dataID === page.room?.id && data?.likeCount === 5))
})

it('the activities lead to a room of every kind', async () => {
  const { rooms } = await start()
  // Two pages of the list are joined, since the expected rooms may be spread over both.
  const pages = await Promise.all([1, 2].map((page) => new RequestTool().match.liveProgramList(page)))
  const listed = pages.flatMap((reply) => reply.list(MatActivModel) ?? []).map(({ roomID }) => roomID)
  // The streamer's room is taken out because it is not expected among the activities. The others
  // must all be listed, in whatever order and among whatever else.
  const { streamer: _, ...kinds } = rooms
  expect(listed).toEqual(expect.arrayContaining(Object.values(kinds)))
})

it("a match's room likes under its own id and chats under the match's, and leaves nothing behind", async () => {
  const { world, rooms } = await start()
  const page = await open(LiveStreamingDetailsState, { roomID: rooms.football })
  const { id } = world.showcase.football
  // With a match, `adopt` builds the chat's id from match id and sport type, and football's sport
  // type is 0. A match 12 thus has the room `12a` and the chat `120`.
  expect(page.room).toMatchObject({ id: `${id}a`, roomID: `${id}0` })
  expect(page.match.tabs.map(({ kind }) => kind)).toContain(LiRoomMenuType.matchRank)
  expect(page.match.tabs.map(({ tabName }) => tabName)).not.toContain('聊天')

  // Counted on the service's side, so this shows real membership and not what the page believes.
  // Likes go by the room, chat by match and sport type, and events by the match alone.
  const groups = () =>
    [
      ['ChatRoomLike', `${id}a`],
      ['ChatRoom', `${id}0`],
      ['FBMatchEvent', `${id}`],
    ].map(([kind, of]) => world.hub.memberCount(kind, of))
  await until(() => groups().every(Boolean))
  page.unmount()
  // Leaving is not instant either, hence a second wait, this time for all three groups to be
  // empty.
  await until(() => !groups().some(Boolean))
})

// Both ways of opening ask the service something first, which leaves a gap in which a second tap
// could open the same thing again.
it('two quick taps open one room, and one sheet over it', async () => {
  const { rooms } = await start()
  const screens = fakeScreens('/index')
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const page = LiRoomDetailPageRouter.of({ roomID: rooms.live })
  const report = { isShielded: false, onResult: () => {} }
  for (const open of [
    () => LiRoomDetailView.push(page),
    () => ReportLiveRoomDialog.showReportDialog(report),
  ]) {
    // The count is taken anew for each round, because the sheet opens on top of the room that the
    // first round left there.
    const shown = screens.names().length
    void open()
    // Had it opened one too, it would wait for that to be closed.
    await open()
    // The second call may return while the first is still waiting for its answer, so the new
    // screen has to be waited for.
    await until(() => screens.names().length > shown)
  }
  expect(screens.names()).toEqual(['/index', '/liveRoomDetail', 'sheet'])
})

// User and room owner share the id '1', which is what makes this the streamer's own room.
it('a streamer is not offered to shield their own room, but may lift an old shield', async () => {
  const screens = fakeScreens('/index')
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const room = LiRoomDetailDataModel.of({ userID: '1' })
  await ReportLiveRoomDialog.showReportDialog({ room })
  expect(screens.names()).toEqual(['/index'])
  // Not awaited, unlike the call above: this one does open a sheet, and its promise may stay
  // pending while the sheet is up.
  void ReportLiveRoomDialog.showReportDialog({ room, isShielded: true })
  await until(() => screens.names().includes('sheet'))
})

// The page is mounted by hand, since `open` would wait for a load that this test cuts short.
it('leaving while the room is asked for joins nothing', async () => {
  const { rooms } = await start()
  const asked = vi.spyOn(RequestFind.prototype, 'liveRoomDetails')
  const page = new LiveStreamingDetailsState({
    args: LiRoomDetailPageRouter.of({ roomID: rooms.live }),
  }).mount()
  page.unmount()
  // The reply must have come in before anything is checked. Otherwise the room would be missing
  // merely because nobody had answered yet.
  await until(() => asked.mock.settledResults[0]?.type === 'fulfilled')
  // Gives the code that waits for the reply a turn to run, so a page that wrongly went on would
  // have shown it by now.
  await G.sleep(0)
  expect([page.room, ChatTools.getInstance().rID, page.video.isShown]).toEqual([undefined, undefined, false])
})

// Three outcomes are kept apart: an answer without a room gives 'empty', a rejected request gives
// 'failed', and a room whose match is lost is 'ready' but plays nothing.
it('an unknown room is empty, a lost request an error, and a lost match starts no stream', async () => {
  const { rooms } = await start()
  const unknown = await open(LiveStreamingDetailsState, { roomID: '0' })
  expect(unknown.phase).toBe('empty')
  // By now there may be one.
  unknown.props.args.roomID = rooms.live
  comeback.notifyListeners()
  await until(() => unknown.room)

  // An earlier test's server may come back just then, and the room asks again.
  const lost = vi.spyOn(RequestFind.prototype, 'liveRoomDetails').mockRejectedValue(new Error('lost'))
  // Rejects a single call. The failing room never gets as far as its match, so this one is used up
  // by the first reload and the second reload gets a real answer.
  vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockRejectedValueOnce(new Error('lost'))
  const page = await open(LiveStreamingDetailsState, { roomID: rooms.paid })
  expect(page.phase).toBe('failed')
  lost.mockRestore()
  await page.reload()
  expect([page.phase, page.match.hasFailed, page.video.isShown]).toEqual(['ready', true, false])
  await page.reload()
  // With the match known, the paid room gets as far as offering its trial view.
  await until(() => page.video.ui.tryToWatchVideoModel?.isShowTryView)
})

it('a room that failed comes by itself, then its match, and a stream that plays goes on', async () => {
  const { rooms } = await start()
  // Calls are lost until the returned function is called, so the test decides which step of the
  // load fails and when.
  const mendRoom = loseCalls('LiveRoomDetails')
  const page = await open(LiveStreamingDetailsState, { roomID: rooms.football })
  const phases = new Set<string>()
  // Records the phase at each notification, to catch one that shows only for a moment.
  const stop = page.addListener(() => phases.add(page.phase))
  comeback.notifyListeners()
  await until(() => phases.size && !page.isLoading)
  stop()
  // A return by itself calls `_load` directly and not `reload`, so the phase is not set back to
  // 'loading' and the failure message does not flicker while the room is asked for again.
  expect([...phases]).toEqual(['failed'])

  mendRoom()
  const mendMatch = loseCalls('MatchInfo')
  comeback.notifyListeners()
  // The room has now loaded and its match has not, so the next return fetches only the match and
  // then starts the stream.
  await until(() => page.match.hasFailed && !page.isLoading)
  mendMatch()
  comeback.notifyListeners()
  await until(() => page.video.ui.url)
  const { current } = page.video.flow
  noteLoss(undefined)
  comeback.notifyListeners()
  await until(() => !page.isLoading)
  // Room and match are both present, so the return has nothing to load, and the same stream object
  // shows that playback was not restarted.
  expect(page.video.flow.current).toBe(current)
})

it('offers gifts and the floating window once it knows whom to give to and what to play', async () => {
  const { rooms } = await start()
  const matchInfo = vi.spyOn(RequestMatchDetails.prototype, 'matchInfo')
  // The first request for the match never settles, which holds the page in the state where
  // `match.isAwaited` is true. `open` cannot be used here, as its wait for the load would not end.
  matchInfo.mockReturnValueOnce(new Promise(() => {}))
  const page = new LiveStreamingDetailsState({ args: LiRoomDetailPageRouter.of({ roomID: rooms.football }) })
  onTestFinished(() => page.unmount())
  page.mount()
  const offered = () => [page.takesGifts, page.video.ui.canFloat]
  await until(() => matchInfo.mock.calls.length)
  expect(offered()).toEqual([false, false])
  // The second request is a real one, and its load does not wait for the hanging one.
  await page.reload()
  await vi.waitFor(() => expect(offered()).toEqual([true, true]))
})

it("a challenge's room follows its own series to another round, in the same chat", async () => {
  const { world, rooms } = await start()
  const page = await open(LiveStreamingDetailsState, { roomID: rooms.challenge })
  const { challengeId: challengeID = 0, sportType } = world.showcase.challenge
  const chatRoomID = `${challengeID}${sportType}`
  // The page joins this group after its match has loaded. Firing a round earlier would test a page
  // that is not yet set up.
  await until(() => world.hub.memberCount('MatchChange', chatRoomID))

  const matchID = world.matches.series(challengeID)[0].id
  G.eventBus.fire(LeitaiChangedEventModel.of({ matchID, dataID: 'another' }))
  // The event names another chat, so it is ignored. The check can follow at once because an
  // accepted round writes `room.matchID` before its request is sent.
  expect(page.room?.matchID).toBe(challengeID)
  G.eventBus.fire(LeitaiChangedEventModel.of({ matchID, dataID: chatRoomID }))
  await until(() => page.match.detail?.matchID === matchID)
  // The chat's id was built from the challenge when the room was adopted, and loading a round
  // leaves it alone, so viewers stay together.
  expect(page.room?.roomID).toBe(chatRoomID)
})

it("takes the floating window's stream over without asking again, also in a room with a match", async () => {
  const { rooms } = await start()
  const authorised = vi.spyOn(RequestMatchDetails.prototype, 'matchLiveAuth')
  const floating = (url: string, roomID = rooms.football) => FloatPlayModel.of({ isLive: true, url, roomID })
  const { video } = await open(LiveStreamingDetailsState, {
    roomID: rooms.football,
    floatModel: floating('http://a/1.flv'),
  })
  expect(video.ui.url).toBe('http://a/1.flv')

  G.eventBus.fire(floating('http://a/2.flv'))
  // Fired last on purpose: if rooms were not compared, this address would replace the one that is
  // expected.
  G.eventBus.fire(floating('http://a/3.flv', rooms.live))
  await until(() => video.ui.url === 'http://a/2.flv')
  // The addresses all came from the window, so the service was never asked to authorise a stream.
  expect(authorised).not.toHaveBeenCalled()
})

it('a covered room gives up player and chat, and goes on with its replay where it was', async () => {
  const { rooms, media } = await start()
  const playBack = LiRoomDetailPagePlayBackModel.of({ play: true, playUrl: media.clip, playItemID: 'v' })
  const page = await open(LiRoomDetailViewState, { roomID: rooms.streamer, playBack })
  const chat = ChatTools.getInstance()
  await until(() => page.video.ui.url && chat.rID && page.menus.value)
  // The replay is taken out of the arguments once it has been used, so a later load of the room
  // does not start it afresh.
  expect([page.props.args.playBack, page.tabs[page.tabIndex].name]).toEqual([undefined, '主播'])

  page.video.ui.currentPosition = 4000
  // Called by hand, as this page state was mounted without a navigator that would report the page
  // above it.
  page.didPushNext()
  expect([page.video.isShown, chat.rID]).toEqual([false, undefined])
  page.didPopNext()
  await until(() => page.video.ui.url && chat.rID === rooms.streamer)
  // Both the replay and its position survive the suspension: 4000 was set before leaving and is
  // handed to the new player as its starting time.
  expect([page.video.replayID, page.video.ui.floatModel?.time]).toEqual(['v', 4000])

  page.didPushNext()
  // With the window open, coming back must not start a second sound, so the player waits paused
  // until the user refreshes it.
  FloatPlayPlugin.isOpen = true
  onTestFinished(() => void FloatPlayPlugin.destroy())
  page.didPopNext()
  await until(() => page.video.isShown)
  const { ui, flow } = page.video
  expect([ui.url, ui.playerState], 'while the user listens on in the window').toEqual(['', 'paused'])
  flow.refresh()
  await until(() => ui.url)
  expect(page.video.replayID).toBe('v')

  Provider.of(TvDevicesModelNoti).changeConnectStatus(true)
  page.didPushNext()
  // A replay on a TV is still steered from this page, so the video stays while the chat is given
  // up as before.
  expect([page.video.isShown, chat.rID], 'while a TV has the replay').toEqual([true, undefined])
})

it('the streaming room plays on under a plain page, but not under a player opened from there', async () => {
  const { rooms } = await start()
  const page = await open(LiveStreamingDetailsState, { roomID: rooms.football })
  const chat = ChatTools.getInstance()
  await until(() => page.video.ui.url && chat.rID)
  // The stream and the match are both remembered, because the next step must replace the match
  // object and keep the stream.
  const [playing, shown] = [page.video.flow.current, page.match.detail]

  void rootNavigator.push(new Route(null, { name: '/competitionDetails' }))
  page.didPushNext()
  page.refreshMatch()
  await until(() => page.match.detail !== shown)
  expect(page.video.flow.current).toBe(playing)

  // No call to `didPushNext` follows here: the room has to let go on account of the opened route
  // itself.
  void rootNavigator.push(new Route(null, { name: '/liveRoomMatchDetailMain' }))
  expect([page.video.isShown, chat.rID]).toEqual([false, undefined])
  page.didPopNext()
  // `liveID` is set after the chat has been joined, so waiting for it covers the whole way back.
  await until(() => page.video.ui.url && chat.rID && chat.liveID === rooms.football)
})

it('has its chat and its streamer when the list of tabs is lost', async () => {
  const { rooms } = await start()
  // The tabs then come from the page's own fallback, which still has to hold the chat and the
  // streamer.
  vi.spyOn(RequestFind.prototype, 'liveRoomMenus').mockRejectedValue(new Error('lost'))
  const page = await open(LiRoomDetailViewState, { roomID: rooms.live })
  await until(() => page.menus.value)
  expect(page.tabs.map(({ name }) => name)).toEqual(['聊天室', '主播'])
})

it('counts down by the clock, and ends at the start time itself', () => {
  // From 10:00:00.400 to 12:03:05 on the next day is 1 day, 2 hours, 3 minutes and 4.6 seconds.
  // The part of a second is dropped, which gives 04.
  vi.useFakeTimers({ now: new Date(2026, 0, 1, 10, 0, 0, 400) })
  onTestFinished(() => void vi.useRealTimers())
  const start = new Date(2026, 0, 2, 12, 3, 5)
  const onEnd = vi.fn()
  const countdown = new LiRoomTimeState({
    startTime: TimeTool.formatData(start, 'yyyy-MM-dd HH:mm:ss'),
    onEnd,
  }).mount()
  expect(countdown.figures).toEqual(['1', '2', '03', '04'])

  // The tab has slept. Earlier replies may have taught another time than the phone's.
  vi.setSystemTime(start.getTime() - 1500 - (serverNow() - Date.now()))
  // With 1500 ms left, 1400 ms later there are 100 ms to go: the figures are already zero, but the
  // end has not been told.
  vi.advanceTimersByTime(1400)
  expect([countdown.figures, onEnd.mock.calls.length]).toEqual([['0', '0', '00', '00'], 0])
  // Passes the start by 2 ms, since each timer is set 1 ms beyond the full second it aims at.
  vi.advanceTimersByTime(102)
  expect(onEnd).toHaveBeenCalledOnce()
  // A text that is no date leaves no time to count, so the countdown is not shown.
  expect(new LiRoomTimeState({ startTime: '明晚' }).isCounting).toBe(false)
})

it('cuts the heat', () => {
  // Cut and not rounded: 19,999 is 1.9999 times ten thousand and reads 1.9W, not 2.0W. A missing
  // heat counts as 0.
  expect([undefined, 9999, 12_345, 19_999].map(heatText)).toEqual(['0', '9999', '1.2W', '1.9W'])
})
