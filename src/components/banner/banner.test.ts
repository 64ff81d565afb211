/*
 * Tests the banner's three parts: the widths of the dots, the autoplay state and where a tap
 * leads. Navigation runs on the real rootNavigator over fake screens, so a test reads the outcome
 * from the page on top.
 */
import { fakeScreens } from '@test/fake_screens'
import { answer, ok } from '@test/replies'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { rootNavigator, showPage } from '@/platform/navigator'
import { routeObserver } from '@/platform/route_observer'
import { RequestURLCached } from '@/request/request_url_cached'
import { WebviewUtil } from '@/utils/web/webview_util'
import { CusSwiperState } from './cus_swiper_state'
import { LoopPushTool } from './loop_push_tool'
import { dotsAt } from './swiper_dots'

afterEach(() => vi.useRealTimers())

// An idle dot is 6 wide, and 18 more are shared by closeness. At 1.25 the second dot gets 13.5 and
// the third 4.5; at 2.5 the last and the first get 9 each.
test('the dots share their length between two pages, also round the end', () => {
  expect(dotsAt(1.25, 3).map((dot) => dot.width)).toEqual([6, 19.5, 10.5])
  expect(dotsAt(2.5, 3).map((dot) => dot.width)).toEqual([15, 6, 15])
})

test.each([
  [true, 2],
  [false, 0],
])(
  'with autoPlay %s: the shown item is reported, redraws keep the timer, covering stops it',
  (autoPlay, turns) => {
    vi.useFakeTimers()
    const items = ['a', 'b'].map((title) => DisDataModel.of({ title }))
    const [onShow, turnPage] = [vi.fn(), vi.fn()]
    fakeScreens('/index')
    // The navigator outlives a single test, so the observer is taken off again when this one
    // finishes.
    rootNavigator.observers.add(routeObserver)
    onTestFinished(() => void rootNavigator.observers.delete(routeObserver))
    void showPage(null)
    const state = new CusSwiperState({ items, index: 1, autoPlay, onShow, turnPage }).mount(rootNavigator.top)
    onTestFinished(() => state.unmount())
    vi.advanceTimersByTime(3000)
    state.didUpdateProps()
    vi.advanceTimersByTime(2000)
    void showPage(null)
    vi.advanceTimersByTime(20_000)
    rootNavigator.pop()
    vi.advanceTimersByTime(5000)
    // With autoplay, one turn falls in the 3000 + 2000 ms around the redraw and one in the 5000 ms
    // after the covering page is popped. The 20 seconds under cover add none.
    expect(turnPage).toHaveBeenCalledTimes(turns)
    // The mocked `turnPage` moves nothing, so the starting item is reported once and no other
    // follows.
    expect(onShow.mock.calls).toEqual([[items[1]]])
  },
)

// Ending on /index means that no page was opened, as with the id 7.5 or none at all.
test.each([
  [{ act: 1009, contentID: '7' }, true, '/teamDetailsV2', { teamID: 7 }],
  [{ act: 1002, contentID: '7.5' }, true, '/index', undefined],
  [{ act: 1008 }, true, '/index', undefined],
  [{ act: 1003, h5Url: 'a.html' }, false, '/index', undefined],
  [{ act: 33, contentID: 'c', h5Url: 'a.html' }, false, '/contentDetails', { id: 'c' }],
  [
    { act: 1003, h5Url: 'a.html' },
    true,
    '/webViewPage',
    { title: ' ', url: expect.stringContaining('&noAppBarH=') },
  ],
])('a tap on %j (address first: %s) leads to %s', (values, isCheckH5First, name, args) => {
  vi.stubGlobal('location', new URL('https://korvel.test/'))
  vi.spyOn(WebviewUtil, 'getUrlBaseParams').mockReturnValue('appos=1&appBarH=0')
  RequestURLCached.init()
  fakeScreens('/index')
  LoopPushTool.jumpTo(DisDataModel.of(values), { isCheckH5First })
  expect(rootNavigator.top).toMatchObject({ name, ...(args && { arguments: args }) })
})

test('two quick taps on a short video open one player', async () => {
  // Two replies are ready, so a second request would be answered too and show up in the count
  // below.
  const sent = answer(ok('http://a/1.mp4'), ok('http://a/1.mp4'))
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const screens = fakeScreens('/index')
  const video = DisDataModel.fromJson({ act: 1022, mediaList: [{ videoUrl: 'http://a/1.mp4' }] })
  LoopPushTool.jumpTo(video)
  LoopPushTool.jumpTo(video)
  await vi.waitUntil(() => screens.names().length > 1)
  expect(screens.names()).toEqual(['/index', '/shortVideo'])
  expect(sent.filter(({ path }) => path === 'VideoUrl')).toHaveLength(1)
})
