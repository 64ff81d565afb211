/*
 * Plays whole advert turns on a fake clock, with the real queue and view state but fake video
 * players. Reporting calls are replaced by notes in one shared list, so a test can compare what
 * was reported and in which order. A helper fills the advert store, starts the player and mounts
 * its view; the tests then move time on, send player events or tap, and check the queue, the
 * content and the notes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { CastDeviceInfoModel } from '@/models/live/cast_models'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { PlayEvent } from '@/platform/video/player_events'
import { G } from '@/utils/g'
import { DlnaUtils } from '@/utils/host/dlna_utils'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { StatUtil } from '@/utils/stats/stat_util'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { TryToWatchVideoModel } from '../try_to_watch_video_model'
import { UIState } from '../ui_state'
import { VideoPlayerView } from '../video_player_view'
import { AdKind } from './advert_queue'
import { SideAdContentViewState } from './advert_sides'
import { VideoPlayerViewState } from './video_player_view_state'

vi.mock('@/platform/video/video_controller', () => import('@test/fake_video_controller'))

const VIDEO = { urlResourceType: 2 }
let reports: string[]

beforeEach(() => {
  // A faked `performance.now()` begins at 0, which stands for an advert that hasn't started.
  vi.useFakeTimers().advanceTimersByTime(1)
  // Picking gives nothing while offline, so the tests are online unless one sets another state.
  NetStateTool.currentState = 'wifi'
  reports = []
  const note = (text: string) => void reports.push(text)
  vi.spyOn(StatUtil, 'adView').mockImplementation(() => {})
  vi.spyOn(AdvertManager, 'reportShow').mockImplementation(({ id }) => note(`show ${id}`))
  vi.spyOn(AdvertManager, 'reportClick').mockImplementation(({ id }) => note(`click ${id}`))
  vi.spyOn(AdvertManager, 'reportTime').mockImplementation(({ id }, time) => note(`time ${id} ${time}`))
  vi.spyOn(AdvertManager, 'advertisingHits').mockImplementation(async ({ id }) => note(`hit ${id}`))
  // Other activity codes are left out, so the expected lists hold nothing but advert activity.
  vi.spyOn(UserActivityEventUtil, 'userActivityEvent').mockImplementation((code, id) => {
    if (code === 65) note(`activity ${id}`)
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const seconds = (count: number) => vi.advanceTimersByTime(count * 1000)

/**
 * The enum's reverse lookup turns the kind into its name, so a begin advert is noted as "show
 * begin". Resource type 1 makes it a picture, as just 2 counts as a video.
 */
const advert = (kind: AdKind, more = {}) =>
  LiPlayerAdvert.fromJson({
    id: AdKind[kind],
    advertisingType: kind,
    imgURL: 'http://a/ad',
    urlResourceType: 1,
    showWeight: 1,
    ...more,
  })

const begin = (mustSeeTime: number, more = {}) =>
  advert(AdKind.begin, { loadAdvertising: { totalTime: 15, mustSeeTime }, ...more })

/**
 * The play starts before the view is mounted, so the queue must already hold the begin advert when
 * the view's parts are set up.
 */
function started(store: LiPlayerAdvert[], fields: Partial<UIState> = {}) {
  AdvertManager.saveToLocal(store, [])
  const ui = UIState.of({ url: 'http://v/a.mp4', autoPlay: true, ...fields })
  const onComplete = vi.fn()
  const player = new VideoPlayerView(219, ui, 390, { onComplete })
  void player.startWithAd()
  const state = new VideoPlayerViewState({ player }).mount()
  const { controller: content, adverts: queue } = player
  const slot = queue.controller
  if (!content || !slot) throw new Error('No players were set up')
  const send = (event: number) => content.onPlayerEvent.send({ event })
  return { ui, player, state, adverts: state.adverts, queue, content, slot, send, onComplete }
}

test('a begin advert holds the video back, closes after its must-see time, and counts for later starts', () => {
  const { ui, player, adverts, queue, content } = started([begin(5)])
  expect(content.setAutoPlay).toHaveBeenLastCalledWith(false)
  // Four ticks leave 11 of 15 s. Closing is possible from 15 - 5 = 10 s left, so 1 s is missing.
  seconds(4)
  expect([queue.adSecondsLeft, queue.secondsUntilClosable]).toEqual([11, 1])
  seconds(3)
  // The tap after 7 s just marks the advert as dismissed. The tick at 8 s counts first and then
  // ends the turn, hence 8 in the report and in the watched time.
  adverts.onCountdownTap()
  seconds(1)
  expect(reports).toEqual(['show begin', 'activity begin-3', 'time begin 8', 'hit begin'])
  expect(ui).toMatchObject({ beginAdWatchedTime: 8, playerState: 'playing' })
  expect(content.setAutoPlay, 'time shift starts it again').toHaveBeenLastCalledWith(true)

  // The 8 s watched cover the must-see time of 5, so no begin advert comes up.
  void player.startWithAd()
  expect(queue.beginAd).toBeUndefined()
  expect(content.setAutoPlay).toHaveBeenLastCalledWith(true)
  // Of 10 must-see seconds 8 are already watched, which leaves 2 before it can be closed.
  AdvertManager.saveToLocal([begin(10)], [])
  void player.startWithAd()
  expect(queue.secondsUntilClosable).toBe(2)
})

test('a begin advert cut short counts only past its must-see time, and no second twice', () => {
  const { ui, player, adverts, queue, content } = started([begin(5)])
  seconds(3)
  // The restart ends the first turn after 3 s, short of the 5 that must be seen, so nothing is
  // counted.
  void player.startWithAd()
  expect(ui.beginAdWatchedTime).toBe(0)
  seconds(6)
  // Going back counts the 6 s played so far. The stop a second later finds 7 played and adds just
  // the 1 that is new.
  adverts.goBack()
  seconds(1)
  player.stop()
  expect(ui.beginAdWatchedTime).toBe(7)
  // Longer than the whole advert, to show that no tick of the ended turn starts the content after
  // the stop.
  seconds(20)
  expect([queue.showing, content.state]).toEqual([undefined, 'stopped'])
})

test('a live stream runs silently behind a video advert, whose first failure lets it through', () => {
  const { content, slot, ui } = started([begin(5, VIDEO), advert(AdKind.pause)], { isLive: true })
  // The content is playing now, yet its state change must not take the begin advert down.
  content.resume()
  expect(content.setMute).toHaveBeenLastCalledWith(true)
  expect(slot.stop).not.toHaveBeenCalled()
  // The event alone starts nothing: it dismisses the advert, and the tick a second later starts
  // the content afresh with its sound on.
  slot.onPlayerEvent.send({ event: PlayEvent.reconnecting })
  expect(content.startPlay).toHaveBeenCalledOnce()
  seconds(1)
  expect(content.startPlay).toHaveBeenCalledTimes(2)
  expect(content.setMute).toHaveBeenLastCalledWith(false)
  expect(ui.isError).toBe(false)
})

test('offline a downloaded video begins at once, and a pause brings no advert', () => {
  NetStateTool.currentState = 'none'
  const { queue, content } = started([begin(5, VIDEO), advert(AdKind.pause)])
  expect(content.setAutoPlay).toHaveBeenLastCalledWith(true)
  // The store does hold a pause advert, so the empty turn after this pause comes from being
  // offline.
  content.resume()
  content.pause()
  expect(queue.showing).toBeUndefined()
})

test('a preview and the side adverts wait for the end of the begin advert', () => {
  const tryToWatchVideoModel = TryToWatchVideoModel.of({ secondsLeft: 10 })
  const left = advert(AdKind.leftSide, { advertisingContent: '{"firstTime":3}' })
  const { state, send } = started([begin(5), left], { isLive: true, tryToWatchVideoModel })
  const progress = () => [tryToWatchVideoModel.secondsLeft, state.sideAdverts.visible.size]
  // The live stream already delivers frames behind the advert. This one must start neither the
  // preview's countdown nor the waits of the sides.
  send(PlayEvent.firstFrame)
  seconds(15)
  expect(progress()).toEqual([10, 0])
  // With the begin advert over, 3 s take the preview from 10 to 7 and are just the left advert's
  // first wait.
  send(PlayEvent.firstFrame)
  seconds(3)
  expect(progress()).toEqual([7, 1])
})

test.each([AdKind.begin, AdKind.end])(
  'casting takes down an advert of kind %i, and nothing plays here',
  (kind) => {
    vi.spyOn(DlnaUtils, 'dlnaCast').mockResolvedValue()
    const { state, queue, content, send } = started([advert(kind)])
    // A begin advert is up from the start, but an end advert needs the content to finish first.
    if (kind === AdKind.end) {
      content.stop()
      send(PlayEvent.end)
    }
    state.casting.onConnectDevice(new CastDeviceInfoModel())
    // Longer than the 15 s an advert lasts by default, so a countdown left running would have
    // started the content by now.
    seconds(20)
    expect([queue.showing, content.state]).toEqual([undefined, 'stopped'])
    // The TV connection is in a model shared between players. Unmounting disconnects it, so the
    // next case doesn't begin with a TV in use.
    state.unmount()
  },
)

// A members' source holds back system adverts in a live stream, unless the advert carries the NoAd
// mark. Outside live streams the filter is off, but an advert of weight 0 is still not picked.
test.each([
  [true, {}, false],
  [true, { advertisingContent: '{"NoAd":true}' }, true],
  [false, {}, true],
  [false, { showWeight: 0 }, false],
])("a members' source (live: %s) and a system advert with %o: shown is %s", (isLive, more, shown) => {
  const matchDetail = MatDetailModel.fromJson({ matchID: 1, currentSourceModel: { vipId: '10003' } })
  const { queue } = started([begin(5, { isSys: true, ...more })], { isLive, matchDetail })
  expect(queue.beginAd !== undefined).toBe(shown)
})

test("the countdown and the video wait while the advert's page is open", async () => {
  let closePage = () => {}
  // The promise stays open until closePage() is called, which stands for the user being on the
  // advert's page.
  vi.spyOn(AdvertManager, 'jump').mockReturnValue(new Promise<void>((done) => (closePage = done)))
  const { adverts, queue, slot } = started([begin(5, { ...VIDEO, jumpLink: 'http://a/' })])
  adverts.onAdClick(queue.showing as LiPlayerAdvert)
  seconds(30)
  expect([queue.adSecondsLeft, slot.state]).toEqual([15, 'paused'])
  closePage()
  // The async form also lets the awaits of the visit run on, so the pause is lifted before the
  // next tick counts from 15 to 14.
  await vi.advanceTimersByTimeAsync(1000)
  expect([queue.adSecondsLeft, slot.state]).toEqual([14, 'playing'])
  // Once at the beginning and once on the return, as the video begins again from its start.
  expect(slot.startPlay).toHaveBeenCalledTimes(2)
})

test('a pause video ends with the pause, stays muted, and skips the pause for the background', () => {
  const { state, adverts, content, slot } = started([advert(AdKind.pause, VIDEO)])
  content.resume()
  // This pause comes from the player being out of sight, so no advert may be shown or reported for
  // it.
  state.playback.onPaused()
  state.playback.onResumed()
  expect(reports).toEqual([])
  content.pause()
  slot.resume()
  adverts.toggleMute()
  // The 2.5 s are cut to whole seconds, hence "time pause 2" in the notes.
  seconds(2.5)
  content.resume()
  expect(slot.state).toBe('stopped')
  vi.mocked(slot.setMute).mockClear()
  // The mute is kept in the queue and not in the video player, so it holds for the next pause
  // advert too.
  content.pause()
  expect(slot.setMute).toHaveBeenCalledWith(true)
  // Closing reports the time and the activity at once. The resume after it must add neither a
  // second time.
  adverts.closeCard()
  content.resume()
  expect(reports.join()).toBe(
    'show pause,time pause 2,hit pause,show pause,time pause 0,hit pause,activity pause-4',
  )
})

test('the page hears of the end once the end advert is closed, and a later stop brings no card', () => {
  const { player, adverts, queue, content, send, onComplete } = started([advert(AdKind.end)])
  content.stop()
  send(PlayEvent.end)
  // An end advert has no countdown, so even after a minute it waits to be closed.
  seconds(60)
  expect(onComplete).not.toHaveBeenCalled()
  adverts.closeCard()
  // The first tick tells the page. The two after it find no advert up and must not tell it again.
  seconds(3)
  expect(onComplete).toHaveBeenCalledOnce()
  expect(reports).toEqual(['show end', 'time end 60', 'hit end', 'activity end-9'])
  // A stop without an end event is no completion, so the end advert stays away.
  void player.startWithAd()
  content.stop()
  expect(queue.showing).toBeUndefined()

  // With nothing to pick, the page hears of the end right away, without a tick.
  const unpickable = started([advert(AdKind.end, { showWeight: 0 })])
  unpickable.send(PlayEvent.end)
  expect(unpickable.onComplete).toHaveBeenCalledOnce()
})

test('side adverts keep one round each through a second first frame, and end with the view', () => {
  const { state, send } = started([advert(AdKind.leftSide), advert(AdKind.rightSide)])
  const sidesAfter = (count: number) => {
    seconds(count)
    return [...state.sideAdverts.visible.keys()]
  }
  send(PlayEvent.firstFrame)
  seconds(10)
  // The second frame starts both waits over. The left side comes 15 s after it and the right side
  // 25 s after it; counted from the first frame, the left would be up within the first 14 s.
  send(PlayEvent.firstFrame)
  expect([14, 1, 10].map(sidesAfter)).toEqual([[], [14], [14, 15]])
  // No side view is drawn here to time the showing, so its end is reported by hand, and the right
  // advert simply stays up.
  state.sideAdverts.onFinish(AdKind.leftSide, 10)
  expect(reports.splice(0)).toEqual(['time leftSide 10', 'hit leftSide', 'activity leftSide-14'])
  // The left side returns after 300 s. It was deleted from the map and set anew, so it now comes
  // after the right one.
  expect([299, 1].map(sidesAfter)).toEqual([[15], [15, 14]])
  state.unmount()
  expect(reports).toEqual(['activity leftSide-14', 'activity rightSide-15'])
  expect(vi.getTimerCount()).toBe(0)
})

test('a side advert offers its close button after 5 s and ends after 15', () => {
  const onFinish = vi.fn()
  const props = { advert: advert(AdKind.leftSide), isLeft: true, onClick: vi.fn(), onFinish }
  const side = new SideAdContentViewState(props).mount()
  seconds(4.9)
  expect(side.showClose).toBe(false)
  seconds(3)
  expect(side.showClose).toBe(true)
  // At 7.9 s this reports 7 whole seconds. The timer for the full 15 s still runs while the state
  // is mounted and reports as well.
  side.finishEarly()
  seconds(8)
  expect(onFinish.mock.calls.flat()).toEqual([7, 15])
})

// Just a side advert with an ordinary link asks first. The mini program link and the pause advert
// jump directly, and without a link neither happens, though the click is still reported.
test.each([
  [AdKind.leftSide, 'http://a/#/pages/shop', 1, 0],
  [AdKind.rightSide, 'http://a/#/pagesIndex/H5APP/thirdPartMP?id=1', 0, 1],
  [AdKind.pause, 'http://a/#/pages/shop', 0, 1],
  [AdKind.leftSide, '', 0, 0],
])('a tap on kind %i with the link "%s" asks %i and jumps %i times', (kind, jumpLink, asks, jumps) => {
  const ask = vi.spyOn(G, 'showCustomDialog').mockImplementation(() => {})
  const jump = vi.spyOn(AdvertManager, 'jump').mockResolvedValue(undefined)
  started([]).adverts.onAdClick(advert(kind, { jumpLink }))
  expect([ask.mock.calls.length, jump.mock.calls.length]).toEqual([asks, jumps])
  expect(reports).toEqual([`click ${AdKind[kind]}`])
})
