/*
 * Plays streams and replays through a `PlayFlow` against a local service, and checks what the
 * player's `UIState` ends up with: an address, an error or a paywall preview. `start` has to run
 * first, as it signs the user in and mounts a flow. The tests then lose, refuse or hold back
 * answers, and move the flow on by `didReturn`, a change of network or another user. Much of this
 * runs on after the call that caused it, so they poll with `until`.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls, spoil } from '@test/replies'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { CastDeviceInfoModel } from '@/models/live/cast_models'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestMatchDetails } from '@/request/request_match_details'
import { ORIGINAL_TEMPLETE, UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { Access, ticketsOf } from '../../sandbox/world/tickets.ts'
import { LIVE_RETRY_TEXTS, PlayFlow } from './play_flow'

vi.mock('@/utils/media/video_tool', () => ({ VideoTool: { isVideoArchive: async () => false } }))

const until = (condition: () => unknown) => vi.waitUntil(condition)
/**
 * Taken before a test spies on it, so that the held call further down reaches the real method
 * without passing the spy twice.
 */
const matchLiveAuth = RequestMatchDetails.prototype.matchLiveAuth

// A flow takes its `TicketAccess` from `Provider` when it is constructed, so the reset must come
// before `start`.
beforeEach(() => {
  Provider.reset()
  NetStateTool.currentState = 'wifi'
})

async function start(name: 'football' | 'paid') {
  const { world, origin, control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const { id, sportType } = world.showcase[name]
  const match = MatDetailModel.of({ matchID: id, sportType })
  const ui = new UIState()
  const flow = new PlayFlow({ player: new VideoPlayerView(0, ui, 0), retryTexts: LIVE_RETRY_TEXTS }).mount()
  onTestFinished(() => flow.unmount())
  // With a `match` set, the ticket question comes up for a stream even in football; for a replay
  // only if `paid` is true.
  const stream = (camera = 'a') => ({ match, isLive: true, url: `${origin}/media/live/${id}${camera}.m3u8` })
  const video = {
    match,
    isLive: false,
    paid: name === 'paid',
    url: `${origin}/media/replay/wide-${id}v10.mp4`,
  }
  return { flow, ui, stream, video, world, control }
}

it('a paid replay keeps its limit through a refresh, and is tried only once', async () => {
  const { flow, ui, video } = await start('paid')
  await flow.play(video)
  const first = ui.tryToWatchVideoModel
  expect([ui.url, first?.isShowTryView, first?.secondsLeft]).toEqual(['', true, 10])
  first?.onTapTryWatch?.()
  await until(() => ui.url.includes('sign='))
  expect(ui.tryToWatchVideoModel).toBe(first)

  // `_mustBuy` is already known, so this goes back to the paywall with a new preview and an
  // emptied address. The second try is then refused as used up, which disables the button.
  flow.refresh()
  await until(() => ui.tryToWatchVideoModel !== first)
  ui.tryToWatchVideoModel?.onTapTryWatch?.()
  await until(() => !ui.tryToWatchVideoModel?.isTryBtnEnable)
  expect([ui.url, ui.tryToWatchVideoModel?.isShowTryView]).toEqual(['', true])
})

it('a paywall whose price got no answer names it once the page is shown again', async () => {
  const { flow, ui, video } = await start('paid')
  const mend = loseCalls('TicketProduct')
  await flow.play(video)
  const first = ui.tryToWatchVideoModel
  // The price is still lost on this return, so the new preview has 0 seconds and `_isUnanswered`
  // stays true. That lets the next return ask again.
  flow.didReturn()
  await until(() => ui.tryToWatchVideoModel !== first)
  mend()
  flow.didReturn()
  await until(() => ui.tryToWatchVideoModel?.secondsLeft === 10)
})

it('a session that ended while the price was asked for is no word against the match', async () => {
  const { flow, ui, video, control } = await start('paid')
  vi.spyOn(G, 'launchLogin').mockResolvedValue(undefined)
  // A reply does arrive here, so the flow must tell by the missing user that the price is unknown.
  // Taken as a refusal, it would become an empty `PayTicketModel` and leave `_isUnanswered` false.
  const mend = spoil('TicketProduct', async () => Response.json({ code: 400, status: 0 }))
  await flow.play(video)
  mend()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn'))
  flow.didReturn()
  await until(() => ui.tryToWatchVideoModel?.secondsLeft === 10)
})

it('plays what is bought elsewhere, and stops it for the next user', async () => {
  const { flow, ui, video, world, control } = await start('paid')
  await flow.play(video)
  ticketsOf(world).grant(world.users.require('1001'), { subject: world.showcase.paid, access: Access.videos })
  // The flow doesn't listen for this event itself; it reacts when `TicketAccess` notifies it, and
  // then waits `BOOKING_MS` before it plays.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
  await until(() => ui.url.includes('sign='))
  expect(ui.tryToWatchVideoModel).toBeUndefined()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn', { id: '1002' }))
  await until(() => ui.tryToWatchVideoModel?.isShowTryView)
  expect(ui.url).toBe('')
})

it.each([
  ['sees no paywall for one lost answer', 1],
  ['sees one for many, until the network is back', 9],
])('a buyer %s', async (_, losses) => {
  const { flow, ui, stream, world } = await start('paid')
  ticketsOf(world).grant(world.users.require('1001'), { subject: world.showcase.paid, access: Access.live })
  const verify = vi.spyOn(RequestMatchDetails.prototype, 'verifyTheMatchLivePurchase')
  for (let loss = 0; loss < losses; loss++) verify.mockRejectedValueOnce(new Error('lost'))
  await flow.play(stream())
  expect(!!ui.tryToWatchVideoModel).toBe(losses > 1)
  // Drops the rejections still queued, as fewer than nine may have been used up.
  verify.mockReset()
  // The state is 'wifi' already, so it has to pass through 'none' for the network to come back.
  NetStateTool.currentState = 'none'
  NetStateTool.currentState = 'wifi'
  await until(() => ui.url)
  expect(ui.tryToWatchVideoModel).toBeUndefined()
})

it.each(['the network is back', 'the page is shown again'])(
  'a stream whose address got no answer starts by itself when %s',
  async (what) => {
    const { flow, ui, stream } = await start('football')
    const mend = loseCalls('LiveSource')
    await flow.play(stream())
    // `LIVE_RETRY_TEXTS` has no question when no reply came, so no dialog opens; the flow only
    // marks itself unanswered.
    expect([ui.url, ui.isError]).toEqual(['', true])
    mend()
    if (what === 'the page is shown again') flow.didReturn()
    else {
      NetStateTool.currentState = 'none'
      NetStateTool.currentState = 'wifi'
    }
    await until(() => ui.url)
  },
)

it('the question whether to try again stays until that has helped, and a no is not overruled', async () => {
  const { video } = await start('football')
  const { names } = fakeScreens('/collectRelay')
  const ui = new UIState()
  // These texts ask even without a reply, which `LIVE_RETRY_TEXTS` would not.
  const retryTexts = { question: () => '是否重试？', gaveUp: '' }
  const flow = new PlayFlow({ player: new VideoPlayerView(0, ui, 0), retryTexts }).mount(rootNavigator.top)
  const mend = loseCalls('VideoUrl')
  await flow.play(video)
  await until(() => names().includes('dialog'))
  const asked = vi.mocked(fetch).mock.calls
  const { length } = asked
  flow.didReturn()
  // `isError` is cleared when the refresh begins, so both conditions together show that the second
  // loss has been handled, without a second dialog.
  await until(() => asked.length > length && ui.isError)
  expect(names()).toEqual(['/collectRelay', 'dialog'])
  mend()
  flow.didReturn()
  await until(() => ui.url)
  expect(names()).toEqual(['/collectRelay'])

  flow.stop()
  const mendAgain = loseCalls('VideoUrl')
  await flow.play(video)
  // Popping the dialog is the no: `_question` stays set but is leaving, and that keeps `didReturn`
  // from refreshing although an answer could now come.
  G.pop()
  mendAgain()
  flow.didReturn()
  await G.sleep(50)
  expect(ui.url).toBe('')
  flow.unmount()
})

it('a preview that is playing keeps its limit when the next choice is refused', async () => {
  const { flow, ui, video } = await start('paid')
  await flow.play(video)
  ui.tryToWatchVideoModel?.onTapTryWatch?.()
  await until(() => ui.url)
  // This choice isn't sold, so it is authorised without a preview. The refusal ends it before
  // `_start`, the step that would take the running preview's limit away.
  await flow.play({ isLive: false, url: '/media/refused/wide.mp4' })
  expect(ui.tryToWatchVideoModel).toBeDefined()
})

it.each(['another choice', 'a stop'])('a late answer starts nothing after %s', async (what) => {
  const { flow, ui, stream, video } = await start('football')
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  const auth = vi.spyOn(RequestMatchDetails.prototype, 'matchLiveAuth')
  auth.mockImplementationOnce(async function (this: RequestMatchDetails, ...args) {
    await held
    return matchLiveAuth.apply(this, args)
  })
  void flow.play(stream())
  await until(() => auth.mock.calls.length)
  if (what === 'a stop') flow.stop()
  else await flow.play(video)
  const { url } = ui
  release()
  // The held call was the first, so index 0 tells when its answer is in. The sleep of 0 then lets
  // the flow's own continuation run before the check.
  await until(() => auth.mock.settledResults[0].type === 'fulfilled')
  await G.sleep(0)
  expect([ui.url, ui.isLive]).toEqual([url, false])
})

it('a stream that plays on after a refused room keeps its definition, and is the one to change', async () => {
  const { flow, ui, stream } = await start('football')
  const choose = async (templete: string) => {
    ui.currentTemplete = { name: templete, templete }
    flow.changeDefinition(templete)
    await until(() => ui.url.includes(`a_${templete}.m3u8`))
  }
  vi.spyOn(G, 'showCustomDialog').mockImplementation(() => {})
  await flow.play(stream())
  await choose('sd')
  // Camera d is refused, so `current` is d while `_before` keeps camera a, which plays on.
  // `changeDefinition` works on `shown`, so 'speed' gives `a_speed.m3u8` and nothing of d.
  await flow.play(stream('d'))
  expect(ui.currentTemplete?.templete).toBe('sd')
  await choose('speed')
  await flow.play(stream('b'))
  expect(ui.currentTemplete).toBe(ORIGINAL_TEMPLETE)
})

it('offers three retries, then gives up', async () => {
  const { flow, stream } = await start('football')
  fakeScreens('/matchDetails')
  const { showCustomDialog } = G
  const dialog = vi.spyOn(G, 'showCustomDialog').mockImplementation((options) => {
    showCustomDialog(options)
    // Deferred, because the flow notes the dialog as `_question` only after `showCustomDialog` has
    // returned.
    setTimeout(() => options?.rightOnTap?.())
  })
  await flow.play(stream('d'))
  // The refusals find `retryCount` at 0, 1, 2 and 3: the first three ask, the fourth meets
  // `MAX_RETRIES`. Four requests thus make three dialogs.
  await until(() => toastOverlay.value?.message === '重试3次失败，请观看其它直播')
  expect(dialog.mock.calls).toMatchObject(Array(3).fill([{ contentText: '直播流已中断！是否重试？' }]))
})

it('reports the time of a stream when a replay follows it, and never that of the replay', async () => {
  const { flow, stream, video } = await start('football')
  const report = vi.spyOn(UserActivityEventUtil, 'userActivityEvent').mockReturnValue()
  const liveReports = () => report.mock.calls.filter(([code]) => code === 66)
  await flow.play(stream())
  await flow.play(video)
  expect(liveReports()).toHaveLength(1)
  await flow.play(stream())
  // The replay left no `_livePlay` behind, so the start of this stream finds nothing to report and
  // the count stays 1.
  expect(liveReports()).toHaveLength(1)
})

it('a connected TV gets the new address, but no preview', async () => {
  const { flow, ui, video } = await start('paid')
  const device = { setUrl: vi.fn(), play: vi.fn(), stop: vi.fn() }
  const tv = Provider.of(TvDevicesModelNoti)
  tv.changeConnectStatus(true, { deviceInfo: CastDeviceInfoModel.of({ device }) })
  await flow.play({ isLive: false, url: `${location.origin}/media/replay/wide.mp4` })
  await until(() => device.play.mock.calls.length)
  expect([device.setUrl.mock.calls, ui.isAlreadyStartWithAd]).toEqual([[[ui.url]], false])

  // A sold replay leads to the paywall, which ends the casting, so the TV gets no second address.
  await flow.play(video)
  expect([tv.connectStatus, device.setUrl.mock.calls.length]).toEqual([false, 1])
})
