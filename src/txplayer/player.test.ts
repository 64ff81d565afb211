/*
 * Drives a VideoPlayerView and its mounted VideoPlayerViewState against a fake video controller.
 * Most tests begin with playing(), which hands back the player, its state, the controller and the
 * UIState that they share. A test then sends events or player states through the controller, or
 * calls the state as the page would, and reads the outcome from UIState or from the controller's
 * mocked methods. Timers are fake, so time passes when a test advances it, and the order of
 * advancing and sending is part of what is tested.
 */
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import { UserDataModel } from '@/models/account/user_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { comeback } from '@/platform/comeback'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { System } from '@/platform/system'
import { PlayEvent } from '@/platform/video/player_events'
import { ChatTools } from '@/utils/chat/chat_tools'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { FormatterTools } from './formatter_tools'
import { getShiftTime } from './pages/delay_player_state'
import { VideoPlayerViewState } from './state/video_player_view_state'
import { TryToWatchVideoModel } from './try_to_watch_video_model'
import { UIState } from './ui_state'
import { type PlayerOptions, VideoPlayerView } from './video_player_view'

// Vitest hoists this call above the imports, so the player modules get the fake controller when
// they load. The factory imports the fake itself because a hoisted factory can't rely on the
// imports below it.
vi.mock('@/platform/video/video_controller', () => import('@test/fake_video_controller'))

// The clock has to be fake before playing() runs, or the timers that it starts would be real ones
// that no test can advance or count.
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** Started before it is drawn, as pages do, and a minute into a video of two. */
function playing(fields: Partial<UIState> = {}, options: PlayerOptions = {}) {
  // The fields are laid over the finished UIState, and the player gets this very object, so a test
  // can change ui later and the player sees it.
  const ui = Object.assign(
    UIState.of({ url: 'http://v/a.m3u8?s=1', autoPlay: true, enableGesture: true }),
    fields,
  )
  const player = new VideoPlayerView(219, ui, 390, options)
  // Not awaited: the controller has to exist as soon as the call returns, and the check below
  // throws if it doesn't.
  void player.startWithAd()
  const state = new VideoPlayerViewState({ player }).mount()
  const { controller } = player
  if (!controller) throw new Error('No player was set up')
  const send = (event: number, more = {}) => controller.onPlayerEvent.send({ event, ...more })
  controller.resume()
  send(PlayEvent.firstFrame)
  send(PlayEvent.progress, { EVT_PLAY_PROGRESS: 60, EVT_PLAY_DURATION: 120.4 })
  // A dy other than 0 makes the drag vertical. The surface is 844 by 390, so its left half ends at
  // x = 422.
  const drag = (x: number, dx: number, dy: number) => {
    state.gestures.start({ vertical: dy !== 0, x, width: 844, height: 390 })
    state.gestures.move(dx, dy)
    state.gestures.end()
  }
  return { ui, player, state, controller, send, drag }
}

test('times, definitions and shift windows', () => {
  // 499 ms rounds down and 500 ms rounds up to a second; hours appear once there are some. map
  // also passes the index, so an optional second parameter on the formatter would change these
  // results.
  const times = [499, 500, 65_000, 3_725_000, 36_000_000].map(FormatterTools.getTimeformatTommss)
  expect(times).toEqual(['00:00', '00:01', '01:05', '01:02:05', '10:00:00'])
  // Each model's values are flattened into one list, so the order of a model's fields matters here
  // as well as the order of the models.
  const list = (templete: string) => UIState.of({ templete }).getTempleteModelList().flatMap(Object.values)
  expect(list('sdp')).toEqual(['原画', '高清', 'sdp', '标清', 'speedp'])
  expect(list('sdl')).toEqual(['原画'])
  vi.setSystemTime(new Date(2027, 0, 3, 12, 0, 30))
  // Against the clock set above, a start 30 s ago is raised to the least window of 120 s, and one
  // two days ago is cut to a day, 86,400 s. A start still to come and a missing one both give
  // 10,800 s.
  const starts = ['2027-01-03 12:00:00', '2027-01-01 12:00:00', '2027-01-04 12:00:00', undefined]
  expect(starts.map(getShiftTime)).toEqual([120, 86_400, 10_800, 10_800])
})

test('a lost connection restarts the content where it was, but not once its player is replaced', () => {
  const { controller, send, player, state } = playing()
  // The first startPlay came from playing(), so the restart is the second. The 60 is the progress
  // that playing() reported last.
  send(PlayEvent.disconnected)
  expect(controller.startPlay).toHaveBeenCalledTimes(2)
  expect(controller.seek).toHaveBeenLastCalledWith(60)
  player.playerTool.release()
  void player.startWithAd()
  // send still belongs to the first controller, whereas player.controller is now a new one. Its
  // single startPlay shows that a late event from the old one restarts nothing.
  send(PlayEvent.disconnected)
  expect(player.controller?.startPlay).toHaveBeenCalledOnce()
  state.unmount()
  expect(player.controller).toBeUndefined()
  // Unmounting has to cancel what is pending, as a timer left behind would act on a player that is
  // gone.
  expect(vi.getTimerCount()).toBe(0)
})

// The last column is how often the controller is stopped: a failed live stream is not stopped, a
// failed replay is stopped once.
test.each([
  [true, '直播播放失败', 0],
  [false, '播放失败，请稍后重试', 1],
])('a failure (live: %s) ends the spinner with a tip', (isLive, tip, stops) => {
  const { ui, controller, send } = playing({ isLive })
  send(PlayEvent.loading)
  controller.onPlayerState.send('failed')
  expect(ui).toMatchObject({ isError: true, isLoading: false, playerState: 'failed' })
  expect(ui.tipText).toContain(tip)
  expect(controller.stop).toHaveBeenCalledTimes(stops)
})

test('what has failed starts again when that may help, and what plays goes on', () => {
  const { controller } = playing()
  const isStartedAgain = () => {
    const { calls } = vi.mocked(controller.startPlay).mock
    // calls is the mock's own growing array, so its length must be read before the listeners are
    // told.
    const { length } = calls
    comeback.notifyListeners()
    vi.advanceTimersByTime(0)
    return calls.length > length
  }
  expect(isStartedAgain()).toBe(false)
  controller.onPlayerState.send('failed')
  // The first comeback restarts the failed player and so clears the failure, which leaves the
  // second with nothing to do.
  expect([isStartedAgain(), isStartedAgain()]).toEqual([true, false])
})

test('what failed without a network starts again with the network', () => {
  const { ui, controller } = playing({ isLive: true })
  // The network state is set before the failure, because the tip is chosen when the failure
  // arrives. trim takes off the blanks and line break that errorTip puts before a text without a
  // code.
  NetStateTool.currentState = 'none'
  controller.onPlayerState.send('failed')
  expect([ui.isError, ui.tipText?.trim()]).toEqual([true, OFFLINE_TIP])
  NetStateTool.currentState = 'wifi'
  vi.advanceTimersByTime(0)
  expect(ui.isError).toBe(false)
  expect(controller.startPlay).toHaveBeenCalledTimes(2)
})

test('Back stops a player that has failed, and then closes the page', () => {
  const { controller, state } = playing({ isLive: true })
  const close = vi.spyOn(state, 'close').mockImplementation(() => {})
  // With stop doing nothing, the controller reports no change of state, so the second Back has to
  // close the page without waiting for such a report.
  vi.mocked(controller.stop).mockImplementation(() => {})
  controller.onPlayerState.send('failed')
  state.onReturnPressed()
  expect(close).not.toHaveBeenCalled()
  state.onBackPressed()
  expect(close).toHaveBeenCalledOnce()
})

test('a replay in landscape has the chat, which stays when the bars time out and goes with them on a tap', () => {
  const { ui, state } = playing()
  state.controls.changeOrientationClick()
  vi.advanceTimersByTime(2000)
  expect(ui).toMatchObject({ isControlViewShown: false, isLiveControlViewShown: true })
  // Each tap builds on the one before: the bars have timed out, so the first brings them back, the
  // second hides both parts and the third shows both.
  for (const isShown of [true, false, true]) {
    state.controls.toggleControlViewVisibility()
    expect(ui).toMatchObject({ isControlViewShown: isShown, isLiveControlViewShown: isShown })
  }
})

test('no tap brings the chat to a page that is only a player', () => {
  const { ui, state } = playing({ isFullPage: true, orientation: 'landscape' })
  // Two taps cover both directions, showing the bars and hiding them.
  for (const _ of [1, 2]) {
    state.controls.toggleControlViewVisibility()
    expect(ui.isLiveControlViewShown).toBe(false)
  }
})

test('a start of the other kind goes back first, and then calls to start over', async () => {
  const [onBackClicked, goBackReplayCallBack] = [vi.fn(() => true), vi.fn()]
  const { ui, player, controller } = playing({}, { onBackClicked })
  // The player was started as a replay, so turning the shared state to live makes the next start
  // one of the other kind.
  ui.isLive = true
  void player.startWithAd({ goBackReplayCallBack })
  expect(onBackClicked).toHaveBeenCalledOnce()
  // The async variant lets promise callbacks run between timers, which the awaited steps of a
  // start need.
  await vi.advanceTimersByTimeAsync(3500)
  expect(goBackReplayCallBack).toHaveBeenCalledOnce()
  expect(controller.startPlay).toHaveBeenCalledOnce()
  await player.startWithAd()
  // A live start asks for the flv form of the m3u8 address and keeps its query.
  expect(player.controller?.startPlay).toHaveBeenCalledWith('http://v/a.flv?s=1')
})

test('controls hide while playing only, and the foreground resumes only what the user did not pause', () => {
  const { ui, state, player, controller } = playing()
  vi.advanceTimersByTime(2000)
  expect(ui.isControlViewShown).toBe(false)
  state.playback.onPaused()
  state.playback.onResumed()
  expect(ui).toMatchObject({ playerState: 'playing', isLoading: false })
  state.controls.togglePlay()
  state.controls.toggleControlViewVisibility()
  // 2 s were enough to hide the bars during play; 6 s while paused leave them shown.
  vi.advanceTimersByTime(6000)
  state.playback.onPaused()
  state.playback.onResumed()
  expect(ui).toMatchObject({ playerState: 'paused', isControlViewShown: true })

  // The user's pause belongs to the video that was paused. After a new start, a trip to the
  // background ends in playing again.
  void player.startWithAd()
  controller.resume()
  state.playback.onPaused()
  state.playback.onResumed()
  expect(ui.playerState, 'the next video').toBe('playing')
})

test('under another page nothing sounds, nor does what starts there; the return goes on, but not with what was paused', () => {
  const { ui, state, player, controller } = playing()
  fakeScreens('/matchDetails')
  // The page's own route is noted while it is on top. cover() and uncover() change the navigator
  // before they tell the state, so that it finds the new top when it looks.
  state.playback.route = rootNavigator.top
  const cover = () => {
    void rootNavigator.push(new Route(null))
    state.playback.didPushNext()
  }
  const uncover = () => {
    rootNavigator.pop()
    state.playback.didPopNext()
  }
  cover()
  expect(controller.state).toBe('paused')
  state.playback.onPaused()
  state.playback.onResumed()
  expect(controller.state, 'back in the app, but still covered').toBe('paused')
  uncover()
  expect(controller.state).toBe('playing')

  player.pause()
  cover()
  uncover()
  expect(controller.state).toBe('paused')
  cover()
  // A start under another page stays paused even with autoPlay on, and the return then sets it
  // going.
  ui.autoPlay = true
  void player.startWithAd()
  expect(controller.state).toBe('paused')
  uncover()
  expect(controller.state).toBe('playing')
})

test('a video that is still without data when it is left a second time goes on all the same', () => {
  const { state, controller } = playing()
  // The reset also forgets the resume made in playing(), so the two calls counted below come from
  // the two returns.
  const resume = vi.mocked(controller.resume).mockReset()
  for (const _ of [1, 2]) {
    state.playback.onPaused()
    state.playback.onResumed()
  }
  expect(resume).toHaveBeenCalledTimes(2)
})

// From 60 s, 20 pixels add 10 s. Longer drags are held inside the video of 120.4 s: at 119 s at
// the far end and just above 0 at the start.
test.each([
  [20, 70],
  [900, 119],
  [-900, 0.001],
])('a drag of %i pixels seeks to %d s', (dx, seconds) => {
  const { controller, drag } = playing()
  drag(400, dx, 0)
  expect(controller.seek).toHaveBeenLastCalledWith(seconds)
})

test('a video that has ended goes on from where the thumb is put', () => {
  const { ui, state, controller, send } = playing()
  controller.stop()
  send(PlayEvent.end)
  state.seeking.startSeek()
  // The thumb's place is given in milliseconds and the controller seeks in seconds, so 30,000
  // becomes 30.
  state.seeking.endSeek(30_000)
  expect([vi.mocked(controller.seek).mock.lastCall, ui.playerState]).toEqual([[30], 'playing'])
  expect(ui.videoPlayTimeStart).toBe(performance.now())
})

test('the left half of the drawn view sets the brightness, which is put back in the end', async () => {
  vi.spyOn(System, 'getBrightness').mockResolvedValue(0.8)
  const setBrightness = vi.spyOn(System, 'setBrightness')
  const { drag, state } = playing()
  // Lets the brightness of 0.8 be read before the first drag starts from it.
  await vi.advanceTimersByTimeAsync(0)
  // Half the height is half the range, and up is brighter: 0.8 + 0.5 is held at 1, then the drag
  // down gives 0.5. The drag from x = 422 is no longer in the left half and sets nothing;
  // unmounting puts 0.8 back.
  drag(400, 0, -195)
  drag(400, 0, 195)
  drag(422, 0, 195)
  state.unmount()
  expect(setBrightness.mock.calls.flat()).toEqual([1, 0.5, 0.8])
})

test('time shift stays inside its window and returns to the live edge', async () => {
  const { controller, drag } = playing({ isShiftPlay: true, shiftMax: 120 }, { authUrl: async (url) => url })
  for (const dx of [50, -25, -5000, 5000]) {
    drag(400, dx, 0)
    await vi.advanceTimersByTimeAsync(0)
  }
  // Four drags give three restarts: the first, forward from the live edge, starts nothing. Then 25
  // pixels back are 3 s of delay, 5000 back stop at shiftMax, and 5000 forward end at 1.
  const delays = vi.mocked(controller.startPlay).mock.calls.map(([url]) => url.split('tsDelay=')[1])
  expect(delays).toEqual([undefined, '3', '120', '1'])
})

test('a preview counts once through a restart, and stops nothing once the stream is bought', () => {
  const preview = () => ({ tryToWatchVideoModel: TryToWatchVideoModel.of({ secondsLeft: 4 }) })
  const [spent, bought] = [playing(preview()), playing(preview())]
  // A second first frame, as after a restart, must not start a second countdown; two of them would
  // use up the 4 s before the 3 s below are over.
  spent.send(PlayEvent.firstFrame)
  bought.ui.tryToWatchVideoModel = undefined
  vi.advanceTimersByTime(3000)
  expect(spent.ui.playerState).toBe('playing')
  // The countdown rests while another page is on top: 1 s is left before the 5 s pass and after
  // them.
  spent.state.playback.didPushNext()
  vi.advanceTimersByTime(5000)
  spent.state.playback.didPopNext()
  expect(spent.ui.tryToWatchVideoModel?.secondsLeft, 'after a visit to another page').toBe(1)
  vi.advanceTimersByTime(1000)
  expect(spent.ui.tryToWatchVideoModel).toMatchObject({ isShowTryView: true, isTryBtnEnable: false })
  expect([spent.ui.playerState, bought.ui.playerState]).toEqual(['stopped', 'playing'])
})

test('the paywall opens the sheet unless it is known that nothing is sold', async () => {
  CacheUserTool.user = new UserDataModel()
  const show = vi.spyOn(PayTicketSheet, 'show').mockReturnValue()
  const paywall = TryToWatchVideoModel.of({
    matchModel: new MatDetailModel(),
    matchPayByTicketModel: new PayTicketModel(),
  })
  const { preview } = playing({ tryToWatchVideoModel: paywall }).state
  await preview.buy()
  expect([show.mock.calls.length, toastOverlay.value?.message]).toEqual([0, '该比赛不支持球票购买'])
  // An empty ticket model means it is known that nothing is sold, while undefined means it is not
  // known. ui holds this same paywall object, so the change reaches the preview.
  paywall.matchPayByTicketModel = undefined
  await preview.buy()
  expect(show).toHaveBeenCalledOnce()
})

test('a message stays in the input until it is sent', async () => {
  CacheUserTool.user = new UserDataModel()
  const room = ChatTools.getInstance()
  vi.spyOn(room, 'isIn').mockReturnValue(true)
  // The first message is refused and the second accepted. The spies reach the chat because
  // getInstance hands out a shared room.
  vi.spyOn(room, 'sendMsg').mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const { chat } = playing().state
  const { controller } = chat.input
  chat.invokeInput(true)
  controller.setText('好球')
  await chat.onSendMsg()
  expect([chat.showTextInput, controller.text]).toEqual([true, '好球'])
  await chat.onSendMsg()
  expect([chat.showTextInput, controller.text]).toEqual([false, ''])
})
