/*
 * Runs the match page's video, streams, adverts and watch time against a local service and socket
 * host. Most page tests go through one helper that opens a football match and waits until its
 * video is up and the chat is joined. Smaller parts are mounted alone, with fake timers or spied
 * requests. Caches and providers are shared by the whole process, so they are reset before each
 * test.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { startSocketHost } from '@test/socket_host'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { LiveAuthorRatesModel } from '@/models/live/li_source_model'
import { MatDetailVideoListModel } from '@/models/match/mat_detail_collect_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestMatchDetails } from '@/request/request_match_details'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { WatchTime } from '@/service/watch_time'
import { UIState } from '@/txplayer/ui_state'
import { VideoPlayerView } from '@/txplayer/video_player_view'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { StatUtil } from '@/utils/stats/stat_util'
import { FullscreenAdvertViewState } from '../adverts/fullscreen_advert_state'
import { MatDetailViewState } from '../mat_details_state'
import { MatchSources } from './match_sources'

/**
 * Polls until the value is truthy and fails on timeout, so a count or a length can serve as the
 * condition: 0 keeps it waiting.
 */
const until = (condition: () => unknown) => vi.waitUntil(condition)

beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
  NetStateTool.currentState = 'wifi'
})

/**
 * The match ID is known only once the service has started, so extra route arguments come from a
 * function that receives it, for example to name stream `${id}b`.
 */
async function open(more: (matchID: number) => Partial<MatDetailsPageRouter> = () => ({})) {
  const { world, control } = await startLocalService()
  await control('playerAdverts', { only: ['header'] })
  await startSocketHost()
  const { id, sportType } = world.showcase.football
  const matchInfo = MatInfoDataModel.of({ matchID: id, sportType })
  const args = MatDetailsPageRouter.of({ matchInfo, ...more(id) })
  const page = new MatDetailViewState({ args, tabViews: {} }).mount()
  onTestFinished(() => page.unmount())
  // Waiting for both matters: a test may compare addresses or group members at once, without
  // racing the page's own start.
  await until(() => page.video.isShown && ChatTools.getInstance().isJoined)
  return { page, video: page.video, id, world }
}

/**
 * Must run before the object under test is mounted, so that its timers are the fake ones.
 */
function useFakeTimers() {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
}

it('starts the room that it was switched from, and leaves its groups with the page', async () => {
  // Asks for the second stream, which has to win over the first one that would otherwise start by
  // itself.
  const { page, video, id, world } = await open((id) => ({ sourceID: `${id}b`, liveRoomID: 'room' }))
  expect(video.ui).toMatchObject({ templete: 'sd', floatModel: { videoID: `${id}b`, roomID: 'room' } })
  expect(page.adverts.headerAdvert?.advertisingType).toBe(18)
  // The like group is joined over the socket, so the membership is awaited before the unmount;
  // otherwise the count of zero below could be true from the start.
  await until(() => world.hub.memberCount('ChatRoomLike', `${id}b`))
  page.unmount()
  await until(() => !world.hub.memberCount('ChatRoomLike', `${id}b`))
  expect(ChatTools.getInstance().isJoined).toBe(false)
})

it('a catch-up starts no video, fetches no advert, and keeps the rooms when they fail', async () => {
  const { page, video } = await open()
  // Kept from before the reload, to show that the player's address is not replaced.
  const { url } = video.ui
  const adverts = vi.spyOn(page.adverts, 'initAdData')
  const loaded = vi.spyOn(video, 'onSourcesLoaded')
  vi.spyOn(RequestMatchDetails.prototype, 'getMatchLiveSources').mockRejectedValue(new Error('down'))
  await page.initData({ isCatchUp: true })
  // The spy lets the real method run. Waiting for its call makes sure that the failed load has
  // been dealt with before the state is compared.
  await until(() => loaded.mock.calls.length)
  expect([video.flow.current?.id, video.ui.url, page.detail.sources?.length]).toEqual([
    video.currentVideoID,
    url,
    4,
  ])
  expect(adverts).not.toHaveBeenCalled()
})

it('a page opened before the kick-off gets its streams, also of a late streamer, and the replays at the end', async () => {
  const { world, control } = await startLocalService()
  await control('playerAdverts', { only: [] })
  await startSocketHost()
  const match = world.startMatch(0)
  // Both cameras are off before the page opens, so it begins with an empty stream list.
  for (const camera of ['a', 'b']) await control('endStream', { stream: `${match.id}${camera}` })
  const tabViews = { 1: () => 'chat', 8: () => 'replays' }
  const args = MatDetailsPageRouter.of({
    matchInfo: MatInfoDataModel.of({ matchID: match.id, sportType: 0 }),
  })
  const page = new MatDetailViewState({ args, tabViews }).mount()
  onTestFinished(() => page.unmount())
  const tabs = () => page.tabs.map(({ tabName }) => tabName).join()
  await until(() => tabs() === '聊天')
  // A score pushed before the page has joined this group would be missed, so the match is advanced
  // afterwards.
  await until(() => world.hub.memberCount('FBScore', match.id))

  world.live.advance(match, 1)
  await until(() => tabs() === '聊天,回放')
  expect([page.detail.sources, page.video.isShown]).toEqual([[], false])
  await control('resumeStream', { stream: `${match.id}b` })
  // Coming back to the page has to bring the stream: the wait below gives up after about a second,
  // long before the 30-second search is due.
  page.didPopNext()
  await until(() => page.video.currentVideoID === `${match.id}b`)
  // Kept as a reference and read again at the end, so this also checks that the cached record is
  // updated in place, from true to false.
  const inLists = MatchWebSocketCache.find({ matchID: match.id, sportType: 0 })?.matchInfo
  expect(inLists?.isOnline).toBe(true)

  // Stopping also marks the automatic start as done, so a later search doesn't bring the video
  // back.
  page.video.stop()
  world.live.advance(match, 100_000)
  await until(() => page.detail.isHaveRecord && page.detail.sources?.length === 0)
  expect([page.video.isShown, page.detail.matchStatus, inLists?.isOnline]).toEqual([false, 2, false])
})

it('goes on with the video of the floating window in place of the first room', async () => {
  // Set before the page opens, because a needless request for a stream address would be made
  // during opening.
  const auth = vi.spyOn(RequestMatchDetails.prototype, 'matchLiveAuth')
  const { page, video, id } = await open((id) => ({
    floatModel: FloatPlayModel.of({ isLive: true, url: '/floating.flv?sign=1', videoID: `${id}b` }),
  }))
  // The signed address of the window survives whole, query included. Its stream was handed over by
  // ID, and the matching source becomes the current one.
  expect([video.ui.url, page.detail.currentSourceModel?.sourceID]).toEqual(['/floating.flv?sign=1', `${id}b`])
  expect(auth).not.toHaveBeenCalled()
})

it('a web-only row is refused and the stream stays current; Back then stops it, unless locked', async () => {
  const { page, video, id } = await open()
  video.playVideo(
    new MatDetailVideoListModel(MatDetailVideoModel.of({ id: 'web', playUrl: '/', isOurSource: 0 })),
  )
  // The refusal comes before the player or the side list is touched, which is why stream a is
  // still current.
  expect(toastOverlay.value?.message).toBe('网络直播尚未接入，请观看其它视频')
  expect(video.currentVideoID).toBe(`${id}a`)

  video.ui.isLock = true
  // Array items are evaluated from left to right, so isShown is read after the Back press. Locked,
  // Back does nothing; unlocked, the first press stops the video and the second lets the page go.
  expect([page.onWillPop(), video.isShown]).toEqual([false, true])
  video.ui.isLock = false
  expect([page.onWillPop(), video.isShown, page.onWillPop()]).toEqual([false, false, true])
})

it('outside links are free until the match has a stream of its own, which is sold', async () => {
  const { page, video } = await open()
  await until(() => page.detail.thirdPartySources.length)
  // The service now says that payment is needed, so the free link below is free because the match
  // has no streams and not because of this answer.
  vi.spyOn(RequestMatchDetails.prototype, 'verifyMatchLiveNeedPay').mockResolvedValue(true)
  const { sources } = page.detail
  const [link] = page.detail.thirdPartySources

  // Set directly on the record, so no listener reacts before the link is played.
  page.detail.sources = []
  video.playSource(link)
  await until(() => video.flow.shown?.id === link.sourceID)
  expect([video.flow.mustBuyLive, video.ui.tryToWatchVideoModel]).toEqual([false, undefined])

  page.detail.sources = sources
  // With mayStart false no stream is started; the paywall has to come from offering the returned
  // streams to the flow.
  video.onSourcesLoaded({ mayStart: false })
  await until(() => video.flow.mustBuyLive)
})

it('a pause is no watch time', () => {
  useFakeTimers()
  const record = vi.spyOn(StatUtil, 'visitRecord').mockReturnValue()
  const player = new VideoPlayerView(0, UIState.of({ isLive: true }), 0)
  const time = new WatchTime({ player, visitMap: () => ({ mthid: 1 }) }).mount()
  // Each round lasts 5 seconds between two position reports. The middle one is paused, so 5 + 0 +
  // 5 gives the 10 recorded out of 15 that pass.
  for (const playerState of ['playing', 'paused', 'playing'] as const) {
    player.refreshUI({ playerState })
    time.onPlayPosition()
    vi.advanceTimersByTime(5000)
    time.onPlayPosition()
  }
  // The record is written on unmounting, so this has to come before the calls are compared.
  time.unmount()
  expect(record.mock.calls).toEqual([['直播播放时长', { arguments: { mthid: 1, duration: 10 } }]])
})

it('the full-screen advert ends by itself, once, and leaves the page that it opened', () => {
  useFakeTimers()
  const screens = fakeScreens('/match', '/advert')
  const shown = vi.spyOn(AdvertManager, 'reportShow').mockReturnValue()
  vi.spyOn(AdvertManager, 'advertisingHits').mockResolvedValue()
  const props = { detailModel: new MatDetailModel(), advert: new LiPlayerAdvert() }
  // Mounted on its own screen, so that closing it can take away that screen and not whichever lies
  // on top.
  const advert = new FullscreenAdvertViewState(props).mount(rootNavigator.top)
  vi.advanceTimersByTime(5000)
  // Ten left after five seconds means a countdown from 15, which the 10 seconds below use up.
  expect([advert.secondsLeft, advert.canSkip]).toEqual([10, true])
  G.pushNamed('/privacySettings')
  vi.advanceTimersByTime(10_000)
  // The advert has already ended by then. Closing and unmounting it again must neither remove
  // another screen nor report a second showing.
  advert.closeAd()
  advert.unmount()
  expect([screens.names(), shown.mock.calls.length]).toEqual([['/match', '/privacySettings'], 1])
})

it("shows the stars that the signed-in user has given, and nobody else's", async () => {
  const request = vi.spyOn(RequestMatchDetails.prototype, 'getMyLiveAuthorRates')
  const sources = new MatchSources({ detail: MatDetailModel.of({ matchID: 5 }) }).mount()
  onTestFinished(() => sources.unmount())
  const grades = () => sources.authorRates.map(({ grade }) => grade)
  // Queued before the user is set, since the change of identity sends the request at once.
  request.mockResolvedValueOnce([LiveAuthorRatesModel.of({ sourceID: 's', grade: 6 })])
  Provider.of(UserModelNoti).user = UserDataModel.of({ id: '9' })
  await vi.waitFor(() => expect(grades()).toEqual([6]))
  request.mockRejectedValueOnce(new Error('No answer'))
  Provider.of(UserModelNoti).user = UserDataModel.of({ id: '8' })
  // Checked without waiting: the old stars must vanish in the listener itself, not when the reply
  // comes or fails.
  expect(grades()).toEqual([])
})
