/*
 * Runs the feed's state object against a local service, without drawing the page. `open` signs in,
 * mounts a feed on one tapped clip and waits until its filling ends; the tests then call the
 * handlers that the page would call and read the clips' states. Where a test needs what a drawn
 * page does with a clip, `itemOf` mounts that item's state by hand. Video controllers are faked,
 * so player events are sent by the tests themselves.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { comeback, noteLoss } from '@/platform/comeback'
import type { Json } from '@/platform/model'
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { Reply } from '@/request/reply'
import { RequestMatchDetails } from '@/request/request_match_details'
import { G } from '@/utils/g'
import { ShortVideoView } from '../short_video_view'
import type { Clip } from './clip'
import { ShortVideoListItemViewState } from './item_state'
import { ShortVideoViewState } from './short_video_state'

vi.mock('@/platform/video/video_controller', () => import('@test/fake_video_controller'))
vi.mock('@/utils/media/video_tool', () => ({ VideoTool: { isVideoArchive: async () => false } }))

/**
 * Mounting doesn't wait for the first fill, so this polls until no fill is running.
 */
const settled = (feed: ShortVideoViewState) =>
  expect.poll(() => feed.isFilling, { timeout: 10_000 }).toBe(false)
const states = (feed: ShortVideoViewState) => feed.videoList.map(({ state }) => state ?? 'unloaded')

/**
 * `prepare` runs after the sign-in and the showcase request but before the mount, so a faked or
 * failing fetch touches the feed's own requests and not the set-up.
 */
async function open(prepare?: () => void) {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const { shortVideos } = (await control('showcase')) as { shortVideos: { first: Json } }
  const tapped = DisDataModel.fromJson(shortVideos.first)
  prepare?.()
  const feed = new ShortVideoViewState({ args: [tapped] }).mount()
  onTestFinished(() => feed.unmount())
  await settled(feed)
  return { feed, tapped, world, toast: vi.spyOn(G, 'toast') }
}

/**
 * Wired to the feed as the page wires it, except that sharing does nothing. Without a mounted
 * item, tips from a player would not reach the feed.
 */
function itemOf(feed: ShortVideoViewState, clip: Clip) {
  const item = new ShortVideoListItemViewState({
    clip,
    onPlay: () => feed.resume(),
    onTips: (tips) => feed.onTips(tips),
    onShare() {},
  })
  return item.mount()
}

test('the tapped clip comes first although it is admitted after the batch has come', async () => {
  const { feed, tapped } = await open(() => {
    const send = fetch
    let release = () => {}
    const batch = new Promise<void>((resolve) => {
      release = resolve
    })
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      // Holds back the address of the tapped clip until the batch has been answered. The feed must
      // therefore ask for the batch before it waits for that address, or neither would ever
      // arrive.
      if (String(url).includes('VideoUrl')) await batch
      const reply = await send(url, init)
      if (String(url).includes('SmallVideo')) release()
      return reply
    })
  })
  expect(feed.videoList[0].data).toBe(tapped)
  // Of the batch of five, one is the tapped clip and one is refused.
  expect(states(feed)).toEqual(['playing', 'buffering', 'unloaded', 'unloaded'])
})

test('a clip that nobody could ask for comes by itself, once, and without a word about another failure', async () => {
  let mend = () => {}
  const { feed, tapped } = await open(() => {
    mend = loseCalls(/VideoUrl|SmallVideo/)
  })
  expect(feed.videoList).toEqual([])
  const changes: boolean[] = []
  feed.addListener(() => changes.push(feed.isFilling))
  // No loss was noted before this signal, so the feed must neither start again nor tell its
  // listeners anything.
  comeback.notifyListeners()
  await G.sleep(50)
  expect([feed.videoList, changes]).toEqual([[], []])
  mend()
  // Both signals arrive while the list is still empty, so the feed may start twice. The later
  // start raises `generation`, which makes the earlier one drop its answers; otherwise the tapped
  // clip would stand in the list twice.
  noteLoss(undefined)
  comeback.notifyListeners()
  noteLoss(undefined)
  comeback.notifyListeners()
  // The service answers each question with other clips.
  await expect.poll(() => feed.videoList.length).toBeGreaterThan(3)
  expect(feed.videoList.filter(({ data }) => data === tapped)).toEqual([feed.videoList[0]])
})

test('only the shown clip plays, only its neighbours hold media, and a clip keeps its place', async () => {
  const { feed } = await open()
  const first = feed.videoList[0].model.controller
  // Leaves the first clip at 4, the place that its next controller has to seek to further down.
  first?.onPlayerEvent.send({ event: 2005, EVT_PLAY_PROGRESS: 4 })
  const after = (position: number) => {
    feed.onScroll(position)
    return feed.currentIndex
  }
  // Without a swipe, a page dragged onward takes over when it is reached: 0.6 rounds to 1 but its
  // floor is still 0, while 0.999 lies within the slack of 0.01 and counts as 1.
  expect([0.6, 0.999, 2].map(after)).toEqual([0, 1, 2])
  expect(states(feed)).toEqual(['unloaded', 'paused', 'playing', 'buffering'])
  // From page 2, 1.6 still rounds to 2 and changes nothing; 1.4 rounds to 1, so page 1 takes over
  // at half-way. The first clip is then a neighbour again and gets a new controller.
  expect([1.6, 1.4].map(after)).toEqual([2, 1])
  const again = feed.videoList[0].model.controller
  expect(again?.seek).toHaveBeenCalledWith(4)

  await feed.onLoading()
  expect(feed.videoList).toHaveLength(9)
  await feed.onRefresh()
  // A refresh replaces the whole list, so both the old controller of the first clip and its
  // successor must be released.
  expect([first?.state, again?.state]).toEqual(['disposed', 'disposed'])
  expect(states(feed)).toEqual(['playing', 'buffering', 'unloaded', 'unloaded', 'unloaded'])

  // Collected before the unmount, because the feed empties its list then. That is also why
  // `states(feed)` adds nothing to the result below, even though a batch was still on its way.
  const players = feed.videoList.flatMap(({ model }) => model.controller ?? [])
  const late = feed.onLoading()
  feed.unmount()
  await late
  expect([...new Set(players.map((player) => player.state)), ...states(feed)]).toEqual(['disposed'])
})

test('after a swipe the page that the glide heads for plays at once', async () => {
  const { feed } = await open()
  // Plays one swipe: the finger goes down, drags to `from` and lets go there, then the pages glide
  // through `positions`. Answers the current index after each of these.
  const glide = (from: number, ...positions: number[]) => {
    feed.onGrab()
    feed.onScroll(from)
    feed.onLetGo(from)
    return positions.map((position) => {
      feed.onScroll(position)
      return feed.currentIndex
    })
  }
  expect(glide(0.1, 0.1, 0.05, 0)).toEqual([0, 0, 0])
  // The first step from 0.2 to 0.25 shows the direction, so page 1 takes over at once. At 0.995
  // the glide counts as ended, and 1.002 doesn't push on to page 2.
  expect(glide(0.2, 0.25, 0.4, 0.995, 1.002)).toEqual([1, 1, 1, 1])
  expect(glide(0.8, 0.9, 1)).toEqual([1, 1])
  // Gliding back from 0.8 to 0.7 heads for page 0, long before half-way.
  expect(glide(0.8, 0.7, 0)).toEqual([0, 0])
})

test('a covered feed is silent, and goes on unless the user had paused it', async () => {
  const { feed } = await open()
  fakeScreens('/shortVideo')
  // The feed tells by its route whether another screen covers it, so the fake top screen has to be
  // its own.
  feed.route = rootNavigator.top
  const cover = () => {
    void rootNavigator.push(new Route(null))
    feed.didPushNext()
  }
  const uncover = () => {
    rootNavigator.pop()
    feed.didPopNext()
  }
  cover()
  // Something may ask to play while the feed is covered; the clip must stay paused.
  feed.resume()
  expect(states(feed)[0]).toBe('paused')
  uncover()
  expect(states(feed)[0]).toBe('playing')
  feed.videoList[0].pause()
  cover()
  uncover()
  expect(states(feed)[0]).toBe('paused')
})

test('after Back nothing plays or is admitted, although the host keeps the screen', async () => {
  const { feed } = await open()
  // With the way back replaced, the feed stays mounted after Back. Just its own note of having
  // left can then hold off the pending refresh, the scroll and the resume.
  vi.spyOn(G, 'goBackNative').mockImplementation(() => {})
  const late = feed.onRefresh()
  feed.onBackPressed()
  await late
  feed.onScroll(1)
  feed.resume()
  expect(states(feed)).toEqual(['stopped', 'stopped', 'unloaded', 'unloaded'])
})

test("an error of the shown clip stops it until the retry; a neighbour's shows nothing", async () => {
  const { feed } = await open()
  const [shown, next] = feed.videoList.map((clip) => itemOf(feed, clip).props.clip.model.controller)
  // The neighbour is loaded too and may fail in advance. Its error must not cover the clip on
  // screen.
  next?.onPlayerEvent.send({ event: -2303 })
  expect(feed.isShow).toBe(false)
  shown?.onPlayerEvent.send({ event: 2105 })
  expect([feed.isShow, feed.tipsContent, shown?.state]).toEqual([
    true,
    '2105 \n 当前视频播放出现卡顿',
    'stopped',
  ])
  feed.retry()
  // One start came from the opening and one from the retry.
  expect(shown?.startPlay).toHaveBeenCalledTimes(2)
  expect([feed.isShow, shown?.state]).toEqual([false, 'playing'])
})

test('a refused like is undone', async () => {
  const { feed, tapped, world, toast } = await open()
  const item = itemOf(feed, feed.videoList[0])
  const relation = () => Provider.of(Relations).get(tapped.relations[0])
  const before = relation()
  // With the content gone, the service refuses the like, so the count has to fall back to the one
  // read before.
  world.contents.remove(world.contents.shortVideos[0])
  await item.onLikeClicked()
  expect(relation()).toMatchObject({ is: false, count: before.count })
  expect(toast).toHaveBeenLastCalledWith('点赞失败，请稍后再试')
})

test('a refused delete stays on the page; an accepted one tells the opener', async () => {
  const { feed, tapped, toast } = await open()
  const leave = vi.spyOn(G, 'goBackNative').mockImplementation(() => {})
  vi.spyOn(G, 'showShareMenu').mockImplementation((menu) => menu?.deleteTap?.())
  vi.spyOn(G, 'showCustomDialog').mockImplementation((dialog) => dialog?.rightOnTap?.())
  vi.spyOn(G, 'pop').mockImplementation(() => {})
  toast.mockClear()
  feed.onShareClicked(tapped, true)
  // A toast alone isn't enough: the delete must also have finished before the test can say that
  // the page stayed open.
  await expect.poll(() => toast.mock.calls.length > 0 && !feed.isRunning('delete')).toBe(true)
  expect(leave).not.toHaveBeenCalled()
  const own = feed.videoList[2].data
  feed.onShareClicked(own, true)
  await expect.poll(() => leave.mock.calls).toMatchObject([[{ data: { contentID: own.contentID } }]])
})

test('a page asks for one video at a time, whatever the one below still waits for', async () => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
  const screens = fakeScreens('/index')
  const clip = DisDataModel.fromJson({ mediaList: [{ videoUrl: 'http://a/1.mp4' }] })
  const ask = vi.spyOn(RequestMatchDetails.prototype, 'matchLiveAuth').mockResolvedValue(new Reply({}))
  // Just the first question never gets an answer; later ones resolve at once. The second call on
  // the same screen therefore ends with nothing because the first still waits.
  ask.mockReturnValueOnce(new Promise(() => {}))
  void ShortVideoView.startMyselfCallback([clip])
  expect(await ShortVideoView.startMyselfCallback([clip])).toBeUndefined()

  // On another screen the wait below no longer counts, so this call opens the feed.
  void rootNavigator.push(new Route(null, { name: '/about' }))
  void ShortVideoView.startMyselfCallback([clip])
  await expect.poll(screens.names).toEqual(['/index', '/about', '/shortVideo'])
})
