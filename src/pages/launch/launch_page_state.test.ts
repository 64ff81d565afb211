/*
 * Drives the launch state through whole launches with fake timers, a fake host and stubbed
 * requests, and reads the outcome from the route, the host's messages and the recorded visits.
 * `launch` stores an advert, mounts the state and waits until it has settled; the tests then move
 * the clock or call the state. The test of the notices needs no launch and works on the service
 * directly.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { LaunchAdvert, LaunchPageModel } from '@/models/config/launch_page_model'
import { ToolbarView } from '@/pages/toolbar/toolbar_view'
import { ACCELEROMETER_CHANNEL } from '@/platform/channel_names'
import { learnServerTime } from '@/platform/clock'
import { rootNavigator } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { RequestURLCached } from '@/request/request_url_cached'
import { importantNotices, selectImportantNotices } from '@/service/important_notices'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { LaunchAdvertView } from './launch_advert_view'
import { LaunchPageViewState } from './launch_page_state'

vi.mock('@/service/start_up_chores', () => ({ runLaunchChores() {} }))

/**
 * One object answers for the three request groups, so a test can look up a call without knowing
 * its group.
 */
const calls = {
  getLaunchData: vi.fn(),
  getLivePlayerAdvertising: vi.fn(),
  addDeviceRecord: vi.fn(),
  addVisitRecord: vi.fn(),
}
/**
 * The action type is the second argument of `addVisitRecord`; the order of the list is the order
 * of recording.
 */
const recorded = () => calls.addVisitRecord.mock.calls.map(([, actionType]) => actionType)

beforeEach(() => {
  vi.useFakeTimers()
  // Has to come before the answers below are set, because it would wipe them.
  vi.resetAllMocks()
  // The groups are getters on the prototype, so the spy reaches every `RequestTool` that the state
  // creates for itself.
  for (const group of ['home', 'match', 'stat'] as const) {
    vi.spyOn(RequestTool.prototype, group, 'get').mockReturnValue(calls as never)
  }
  // Resolving to true matters for the advert's view: the state picks no advert unless its preload
  // has succeeded.
  for (const door of [ToolbarView, LaunchAdvertView]) vi.spyOn(door, 'preload').mockResolvedValue(true)
  calls.getLaunchData.mockResolvedValue(new LaunchPageModel())
  RequestURLCached.apiConfig.checkProtocol = 1
})
afterEach(() => vi.useRealTimers())

/**
 * Without `content` no advert is stored. An empty object stores one that sets no times of its own.
 */
async function launch(content?: object, jumpLink?: string) {
  const advertisingContent = JSON.stringify(content)
  const advert = {
    id: '1',
    advertisingType: 19,
    showWeight: 1,
    imgURL: 'a.png',
    jumpLink,
    advertisingContent,
  }
  // Must precede the mount, because the state picks from what is already stored.
  if (content) AdvertManager.saveToLocal([LiPlayerAdvert.of(advert)])
  const host = fakeHost('ios', { canOpenUrl: () => true })
  const screens = fakeScreens('/')
  const state = new LaunchPageViewState({}).mount(rootNavigator.top)
  onTestFinished(() => state.unmount())
  // Fake timers don't drive a dynamic import, so the imports are awaited first. Advancing by 0 ms
  // then lets the promises that hang on them run.
  await vi.dynamicImportSettled()
  await vi.advanceTimersByTimeAsync(0)
  return { state, host, hasEnded: () => screens.names()[0] === '/index' }
}

// Row by row: no advert, an advert without a link, one with a link, and one with its own times. In
// the last, 5, 4 and 3 mean 0, 1 and 2 seconds gone, which is not yet more than the 2 that must be
// seen, so skipping opens at 2.
test.each<[object | undefined, string | undefined, string]>([
  [undefined, undefined, '3> 2> 1>'],
  [{}, undefined, '3> 2> 1>'],
  [{}, 'https://other.test/', '5> 4> 3> 2> 1>'],
  [{ TotalTime: 5, MustSeeTime: 2 }, undefined, '5 4 3 2> 1>'],
])('the advert %j with the link %s counts %s (> may be skipped)', async (content, link, expected) => {
  const { state, hasEnded } = await launch(content, link)
  const seen = []
  // The limit of nine keeps a countdown that never ends from hanging the test; it fails on the
  // comparison instead.
  while (!hasEnded() && seen.length < 9) {
    seen.push(`${state.countdown}${state.canSkip ? '>' : ''}`)
    // A skip that is not yet allowed must change nothing. If it ended the launch, the sequence
    // would break off here.
    if (!state.canSkip) state.skip()
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(seen.join(' ')).toBe(expected)
})

test('a tap opens the link and counts, once', async () => {
  const { state, host, hasEnded } = await launch({}, 'https://other.test/')
  // Both calls start before either has finished, as with a tap and a shake at once. The second
  // must find the launch already ended.
  await Promise.all([state.openAdvert(), state.openAdvert()])
  await vi.advanceTimersByTimeAsync(0)
  expect(hasEnded()).toBe(true)
  expect(host.sent('openUrl')).toEqual([{ url: 'https://other.test/' }])
  expect(recorded()).toEqual(['AdView', 'StartupClick'])
})

test('a tap on a link that is no web address does nothing', async () => {
  const { state, hasEnded } = await launch({}, 'javascript:alert(1)')
  await state.openAdvert()
  expect(hasEnded()).toBe(false)
})

test('a late answer counts no showing, but fetches the adverts for the next start', async () => {
  // The answer takes 4 seconds and the countdown 3, so the state is unmounted one second before
  // the answer comes.
  calls.getLaunchData.mockReturnValue(new Promise((done) => setTimeout(done, 4000, new LaunchPageModel())))
  const { state, hasEnded } = await launch({})
  await vi.advanceTimersByTimeAsync(3000)
  expect(hasEnded()).toBe(true)
  state.unmount()
  await vi.advanceTimersByTimeAsync(1000)
  expect(recorded()).toEqual([])
  expect(calls.getLivePlayerAdvertising).toHaveBeenCalled()
})

test('the notices are those of their type in force now; a configuration without adverts keeps them', () => {
  const now = Date.now()
  const notice = (advertID: string, nativeType: string, endTimestamp: number) =>
    LaunchAdvert.of({ advertID, nativeType, startTimestamp: now - 9, endTimestamp })
  // `over` ended a millisecond ago and `advert` has another type. `due` ends at this very moment
  // and still counts, so the end belongs to the period.
  selectImportantNotices([notice('over', '8', now - 1), notice('advert', '1', now), notice('due', '8', now)])
  selectImportantNotices([])
  expect(importantNotices.map(({ advertID }) => advertID)).toEqual(['due'])
  // The learned time would outlast this test, so it is set level with the local clock again.
  // Registering this before the change makes it run even when an expectation fails.
  onTestFinished(() => learnServerTime(new Date().toUTCString(), Date.now()))
  // The server is now an hour ahead of the phone. A notice with a minute left by the phone's clock
  // is therefore over, and since the list was not empty, the earlier pick is dropped.
  learnServerTime(new Date(now + 3_600_000).toUTCString(), now)
  selectImportantNotices([notice('over, for a phone whose clock is slow', '8', now + 60_000)])
  expect(importantNotices).toEqual([])
})

test("a shake opens the link too; on iOS the host passes the sensor's samples on", async () => {
  const { host, hasEnded } = await launch({}, 'https://other.test/')
  await vi.advanceTimersByTimeAsync(600)
  // Looks at the route right after one sample, which shows whether that sample was enough.
  const move = async (x: number) => {
    await host.call(ACCELEROMETER_CHANNEL, 'event', { x, y: 0, z: 9.8 })
    return hasEnded()
  }
  // The array is evaluated from left to right, so the weak movement is judged before the strong
  // one has ended the launch.
  expect([await move(5), await move(20)]).toEqual([false, true])
})
