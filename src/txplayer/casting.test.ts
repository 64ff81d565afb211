/*
 * Checks how the player hands its video to a TV or to a floating window, and how it takes it back.
 * Each test mounts a real player state over a fake host, fake screens and a fake video controller,
 * then compares the messages sent to the host with the state left behind. Time is faked as well,
 * so slow TVs and delayed turns are played through by advancing the clock. The TV state is read
 * through `Provider`, the floating window through the host's `m_` messages.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { FLOAT_WINDOW_CHANNEL } from '@/platform/channel_names'
import { HostError } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { PlayEvent } from '@/platform/video/player_events'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { G } from '@/utils/g'
import { FloatPlayPlugin } from '@/utils/host/float_play_plugin'
import '@/utils/host/float_play_return'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { FullScreenVideoViewState } from './pages/full_screen_video_state'
import { VideoPlayerViewState } from './state/video_player_view_state'
import { TryToWatchVideoModel } from './try_to_watch_video_model'
import { UIState } from './ui_state'
import { type PlayerOptions, VideoPlayerView } from './video_player_view'

// Vitest hoists this above the imports, so the player modules already get the fake controller when
// they load.
vi.mock('@/platform/video/video_controller', () => import('@test/fake_video_controller'))

// A faked `performance.now()` begins at 0, which stands for a video that hasn't started.
beforeEach(() => void vi.useFakeTimers().advanceTimersByTime(1))
afterEach(() => void vi.useRealTimers())

/**
 * With 0 it moves no time, but lets promises and timers that are already due run before the next
 * check.
 */
const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const yes = () => true
const no = () => false
const refuse = () => Promise.reject(new HostError('unavailable'))

/**
 * Gives a mounted player whose video is playing, with the position set to 60,000 ms. The position
 * is set after the start, so that tests can recognise it in what is sent to the window.
 */
async function playing(options: PlayerOptions = {}) {
  const ui = UIState.of({ url: 'http://v/a.mp4', autoPlay: true, floatModel: new FloatPlayModel() })
  const player = new VideoPlayerView(219, ui, 390, options)
  const state = new VideoPlayerViewState({ player }).mount()
  onTestFinished(() => state.unmount())
  await player.startWithAd()
  player.controller?.resume()
  ui.currentPosition = 60_000
  return { ui, player, state, casting: state.casting, tv: Provider.of(TvDevicesModelNoti) }
}

// The sheet waits 800 ms after the turn to portrait: at 799 ms `/index` is still the only screen.
// In the next ten seconds the search finds "a" again and "b" for the first time, which must give
// two entries.
test('from landscape the list opens after the turn, and lists each TV once however often it is found', async () => {
  const screens = fakeScreens('/index')
  const found = [{ key: 'a', name: '客厅' }]
  const host = fakeHost('android', { renderers: () => found })
  const onTvClosed = vi.fn()
  const { ui, player, casting, tv } = await playing({ onTvClosed })
  player.changeOrientation(true)
  casting.onTvClick()
  await pass(799)
  expect([ui.orientation, screens.names()]).toEqual(['portrait', ['/index']])
  await pass(1)
  found.push({ key: 'b', name: '卧室' })
  await pass(10_000)
  expect(tv.deviceList).toHaveLength(2)

  casting.onConnectDevice(casting.devices[0])
  await pass()
  void casting.showTvDevices()
  expect(tv.searchStatus).toBe(false)
  // A new search after connecting must keep both known TVs in the list.
  casting.startSearchDevices()
  await pass()
  expect(casting.devices.map(({ name }) => name)).toEqual(['客厅', '卧室'])
  // Choosing the TV that is already connected sends no second `play` and leaves the sheet open.
  casting.onConnectDevice(casting.devices[0])
  expect([host.sent('play').length, screens.names().at(-1)]).toEqual([1, 'sheet'])
  casting.closeTvDevices()
  expect(onTvClosed).toHaveBeenCalledOnce()
})

// The TV takes 3,000 ms to accept the address, and the cast is ended before that. When the late
// answer arrives it must not lead to `play`; the one `stop` still goes to the TV that was chosen.
test('a cast that is ended while the TV is slow stays ended', async () => {
  fakeScreens('/index')
  const host = fakeHost('android', { renderers: () => [{ key: 'a' }], setUrl: () => G.sleep(3000) })
  const { casting, tv } = await playing()
  casting.onTvClick()
  await pass()
  casting.onConnectDevice(casting.devices[0])
  casting.onDisconnectDevice()
  await pass(3000)
  expect([tv.connectStatus, host.sent('play'), host.sent('stop')]).toEqual([false, [], [{ key: 'a' }]])
})

// The fake TV rejects `setUrl` until `isReady` is set. The code goes from -1 to 0 on the second
// attempt, with a single `play`, so the failed attempt must not block choosing the same device
// again.
test('a TV that has refused can be tried again', async () => {
  fakeScreens('/index')
  let isReady = false
  const host = fakeHost('android', { renderers: () => [{ key: 'a' }], setUrl: () => isReady || refuse() })
  const { casting, tv } = await playing()
  casting.onTvClick()
  await pass()
  casting.onConnectDevice(casting.devices[0])
  await pass()
  expect([tv.connectCode, toastOverlay.value?.message]).toEqual([-1, '投屏失败，请确保该设备支持投屏'])
  isReady = true
  void casting.showTvDevices()
  casting.onConnectDevice(casting.devices[0])
  await pass()
  expect([tv.connectCode, host.sent('play').length]).toEqual([0, 1])
})

test('leaving the page stops the TV once, and other players hear of it', async () => {
  fakeScreens('/index')
  const host = fakeHost('android', { renderers: () => [{ key: 'a' }] })
  const { state, casting, tv } = await playing()
  casting.onTvClick()
  await pass()
  casting.onConnectDevice(casting.devices[0])
  await pass()
  // The listener is added after the connection is made, so `heard` holds only what unmounting
  // causes: one notification, with the status already false.
  const heard: boolean[] = []
  onTestFinished(tv.addListener(() => heard.push(tv.connectStatus)))
  state.unmount()
  await pass()
  expect([host.sent('stop').length, heard]).toEqual([1, [false]])
})

test('a preview that begins while the list is open reaches no TV', async () => {
  const screens = fakeScreens('/index')
  const host = fakeHost('android', { renderers: () => [{ key: 'a' }] })
  const { ui, casting } = await playing()
  casting.onTvClick()
  await pass()
  // The preview is set after the sheet has opened, so the check has to happen when a TV is chosen.
  // The sheet closes and no address leaves the app.
  ui.tryToWatchVideoModel = new TryToWatchVideoModel()
  casting.onConnectDevice(casting.devices[0])
  await pass()
  expect([host.sent('setUrl'), screens.names()]).toEqual([[], ['/index']])
})

// The player comes from the landscape page's state, whose `onTvClosed` turns it back. Opening the
// list needs portrait, reached within the 800 ms, and closing it must restore landscape.
test('the full-screen page turns back when the list is closed', async () => {
  fakeScreens('/index')
  fakeHost('android')
  const uiState = UIState.of({ url: 'http://v/a.mp4' })
  const { player } = new FullScreenVideoViewState({ uiState, startPosition: 0 })
  const state = new VideoPlayerViewState({ player }).mount()
  onTestFinished(() => state.unmount())
  state.casting.onTvClick()
  await pass(800)
  expect(uiState.orientation).toBe('portrait')
  state.casting.closeTvDevices()
  expect(uiState.orientation).toBe('landscape')
})

test('play that resumes while the window opens leaves it open, and the next video starts at its beginning', async () => {
  const host = fakeHost('ios', { m_init: () => G.sleep(500) })
  const { player, state } = await playing({ onFloatPlay() {} })
  player.controller?.pause()
  // Messages sent before the window is asked for are counted as a baseline, so the later check
  // sees only a window closed by the resumed play.
  const closed = host.sent('m_destroy').length
  void state.floating.floatPlay()
  // The window takes 500 ms to open. Play resumes at 100 ms, in the middle of it, and the
  // remaining 400 ms let the opening finish.
  await pass(100)
  player.controller?.resume()
  await pass(400)
  expect([host.sent('m_destroy').length, player.controller]).toEqual([closed, undefined])
  await player.startWithAd()
  // The host reports the new video as prepared, the moment at which an old position would be
  // sought. No seek may follow, although 60,000 ms was reached before.
  player.controller?.onPlayerEvent.send({ event: PlayEvent.prepared })
  expect(player.controller?.seek).not.toHaveBeenCalled()
})

// Both ways of failing must leave the same picture: the video still plays, no time is noted for a
// window, the page isn't told of one, and a toast tells the user.
test.each([
  ['the permission is refused', { m_reqDrawOverlays: no }],
  ['the host fails', { m_reqDrawOverlays: yes, m_init: refuse }],
])('the video plays on when %s', async (_, answers) => {
  fakeHost('android', answers)
  const toast = vi.spyOn(toastOverlay, 'show')
  const onFloatPlay = vi.fn()
  const { ui, player, state } = await playing({ onFloatPlay })
  await state.floating.floatPlay()
  expect(player.controller?.state).toBe('playing')
  expect(ui.floatModel?.time).toBeFalsy()
  expect(onFloatPlay).not.toHaveBeenCalled()
  expect(toast).toHaveBeenCalled()
})

// Only the first row floats. Each other row changes one condition: the screen is off, a preview is
// running, or the host is iOS.
test.each([
  { platform: 'android', screenOn: true, preview: false, floats: true },
  { platform: 'android', screenOn: false, preview: false, floats: false },
  { platform: 'android', screenOn: true, preview: true, floats: false },
  { platform: 'ios', screenOn: true, preview: false, floats: false },
] as const)('leaving the app: %o', async ({ platform, screenOn, preview, floats }) => {
  const host = fakeHost(platform, {
    m_isScreenOn: () => screenOn,
    m_canDrawOverlays: yes,
    m_reqDrawOverlays: yes,
  })
  // Floating on leaving is switched on for all rows, so a row that doesn't float is stopped by its
  // own condition.
  vi.spyOn(FloatPlayPlugin, 'isAutoFloatPlay').mockReturnValue(true)
  const { ui, player, state, casting } = await playing({ onFloatPlay() {} })
  if (preview) ui.tryToWatchVideoModel = new TryToWatchVideoModel()
  expect(casting.isOffered).toBe(!preview)
  state.playback.onPaused()
  await pass()
  state.playback.onResumed()
  // The window gets the position set in `playing`. Once it has opened, the page holds no
  // controller any more; otherwise the video plays on after the return.
  expect(host.sent('m_init').map((json) => JSON.parse(String(json)).time)).toEqual(floats ? [60_000] : [])
  expect(player.controller?.state).toBe(floats ? undefined : 'playing')
})

// Only the extension follows the host: `a.m3u8?k=1` becomes `a.flv?k=1` for Android and stays as
// it is for iOS. The query must survive the change.
test.each([
  ['android', 'flv'],
  ['ios', 'm3u8'],
] as const)('the window of the %s host gets a live stream as %s', async (platform, format) => {
  const host = fakeHost(platform, { m_reqDrawOverlays: yes })
  const { ui, state } = await playing({ onFloatPlay() {} })
  Object.assign(ui, { isLive: true, url: 'http://v/live/a.m3u8?k=1' })
  await state.floating.floatPlay()
  expect(JSON.parse(String(host.sent('m_init')[0])).url).toBe(`http://v/live/a.${format}?k=1`)
})

// The first tap opens the match. The second finds that match on top, so the model goes over the
// event bus instead of onto a new page. After 95,500 ms the report carries 95 whole seconds, and
// the second tap adds no report.
test('the window reports its watch time once, and returns to its match without opening it twice', async () => {
  const screens = fakeScreens('/index')
  const host = fakeHost('ios')
  const report = vi.spyOn(UserActivityEventUtil, 'userActivityEvent')
  const handedBack = vi.fn()
  onTestFinished(G.eventBus.on(FloatPlayModel, handedBack))
  const model = FloatPlayModel.of({ isLive: true, matchID: 1234, sportType: 0 })
  const tap = (change = {}) =>
    host.call(FLOAT_WINDOW_CHANNEL, 'onFullScreenClick', JSON.stringify({ ...model.toJson(), ...change }))
  await FloatPlayPlugin.initFloat(model)
  await pass(95_500)
  await tap()
  expect(screens.topArguments()).toMatchObject({ matchInfo: { matchID: 1234 }, floatModel: model })
  await tap()
  expect(handedBack).toHaveBeenCalledOnce()
  expect(report.mock.calls).toEqual([[33, '1234_0', { taskProgressNum: 95 }]])
  // Another match isn't the one on top, so this tap does push a second page.
  await tap({ matchId: 5 })
  expect(screens.names()).toEqual(['/index', '/liveRoomMatchDetailMain', '/liveRoomMatchDetailMain'])
})
