/*
 * Exercises the match page's view state without drawing it, against a local service and a socket
 * host. A test first calls start, then mounts a page on one of the service's matches, and then
 * moves the match, drops the socket or replaces one request, and watches the page's fields. Pushes
 * and reloads arrive asynchronously, so most steps wait for a visible effect before the next.
 * Caches, providers and the signed-in user are shared by the whole module and reset before each
 * test.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { loseCalls } from '@test/replies'
import { reconnect, startSocketHost } from '@test/socket_host'
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { UserDataModel } from '@/models/account/user_data_model'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import { TabBarDataModel } from '@/models/config/tab_models'
import { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatUserInfoModel } from '@/models/match/mat_user_info_model'
import { PayResultModel } from '@/models/wallet/pay_models'
import { comeback } from '@/platform/comeback'
import { Provider } from '@/platform/notifier'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { PayNoti } from '@/provider/pay_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestMatchDetails } from '@/request/request_match_details'
import { RequestUser } from '@/request/request_user'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { MatDetailView } from '../mat_details_view'
import { MatDetailHeaderViewState } from './mat_detail_header_state'
import { MatDetailViewState } from './mat_details_state'

/**
 * Keyed by tab type, not by position: type 5 is the third tab. Plain strings stand in for the
 * views, and a type that has no entry here gets no tab.
 */
const tabViews = { 1: () => 'chat', 2: () => 'dynamic', 5: () => 'text', 6: () => 'info' }
/**
 * Polls until the condition is truthy and fails the test on timeout, so a count or a size will do
 * as a condition.
 */
const until = (condition: () => unknown) => vi.waitUntil(condition)
/**
 * The real method, taken before a spy replaces it, so that a test can still get a true reply from
 * inside its own mock.
 */
const matchInfo = RequestMatchDetails.prototype.matchInfo

// The pushed matches and the providers outlive a page, and one test below switches the network
// off, so what a test leaves behind would change the next.
beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
})

/**
 * Has to come before a page is mounted, since mounting begins to load.
 */
async function start() {
  const service = await startLocalService()
  // With the live play paused, goals and changes of status come when a test asks for them.
  service.world.live.pause()
  await service.control('playerAdverts', { only: [] })
  await startSocketHost()
  // Counts the members of a push group on the service's side, which shows what a page has really
  // joined or left.
  const members = (kind: string, id: number | string) => service.world.hub.memberCount(kind, id)
  // Waits until the client has noticed the loss, so that what the test does next falls into the
  // time without a socket.
  const dropSocket = async () => {
    service.world.hub.dropAll()
    await until(() => !NativeSocketTool.isRegistered)
  }
  return { ...service, members, dropSocket }
}

/**
 * Mounts a page without waiting for its match. The row has just an id and a sport, so all else
 * must come from the service.
 */
function mount({ id, sportType }: { id: number; sportType: number }, pageIndex?: number) {
  const args = MatDetailsPageRouter.of({
    matchInfo: MatInfoDataModel.of({ matchID: id, sportType }),
    pageIndex,
  })
  const page = new MatDetailViewState({ args, tabViews }).mount()
  // Runs also after a test that has closed the page itself, so unmount has to bear a second call.
  onTestFinished(() => page.unmount())
  return page
}

/**
 * Waits for the end of the loading, whether it brought tabs or a failure.
 */
async function open(...args: Parameters<typeof mount>) {
  const page = mount(...args)
  await until(() => page.placeholder !== 'loading')
  return page
}

const shownTab = (page: MatDetailViewState) => page.tabs[page.tabIndex].tabName

it('a match without an id is refused', async () => {
  // An id of 0 counts as none: the call answers false and a toast tells the user why.
  expect(await MatDetailView.startMyselfById({ sportType: 0, matchID: 0 })).toBe(false)
  expect(toastOverlay.value?.message).toBe('该比赛尚未安排')
})

describe('tabs', () => {
  // Without an index the match decides: chat for one, events for the other. Index 3 is the fourth
  // tab, and 9 lies beyond the last, so the page falls back to its own choice.
  it.each([
    ['football', undefined, '聊天'],
    ['penalties', undefined, '赛况'],
    ['football', 3, '信息'],
    ['football', 9, '聊天'],
  ] as const)('%s with pageIndex %s starts on %s', async (name, pageIndex, tab) => {
    const { world } = await start()
    expect(shownTab(await open(world.showcase[name], pageIndex))).toBe(tab)
  })

  it('a match with only unknown tabs has none', async () => {
    const { world } = await start()
    const page = await open(world.showcase.football)
    // The reply itself is good, but type 7 has no view, so the page must say that there are no
    // tabs and not that loading failed.
    const bare = Object.assign(page.detail.clone(), { tabs: [TabBarDataModel.of({ tabType: 7 })] })
    vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockResolvedValue(bare)
    await page.initData()
    expect([page.tabs, page.placeholder]).toEqual([[], 'noTabs'])
  })

  it('a reload stays on the chosen tab when one before it has gone', async () => {
    const { world } = await start()
    const page = await open(world.showcase.football)
    // The tabs are chat, dynamic, text and info, so index 2 is the text. Without chat the text
    // moves to 1; a page that kept the bare index would land on info.
    page.selectTab(2)
    page.props.tabViews = { ...tabViews, 1: undefined }
    await page.initData()
    expect([page.tabIndex, shownTab(page)]).toEqual([1, '文字直播'])
  })
})

describe('failures', () => {
  it('an unknown match has no information, and counts as no visit', async () => {
    await start()
    const visit = vi.spyOn(G, 'addPageVisitRecord')
    // The service answers, but knows no match with this id, which is another outcome than a failed
    // call.
    expect((await open({ id: 1, sportType: 0 })).placeholder).toBe('noInfo')
    expect(visit).not.toHaveBeenCalled()
  })

  it('a match that failed comes by itself, and says nothing of another failure', async () => {
    const { world } = await start()
    // Calls for the match fail from here until mend is run.
    const mend = loseCalls('MatchInfo')
    const page = await open(world.showcase.football)
    const shown = new Set<string>()
    // Collects each placeholder shown during the second attempt. Finding just the error proves
    // that the page didn't flash back to loading.
    page.addListener(() => shown.add(page.placeholder))
    comeback.notifyListeners()
    await until(() => shown.size)
    expect([...shown]).toEqual(['error'])
    mend()
    // The calls work again, and the same signal brings the tabs without a tap from the user.
    comeback.notifyListeners()
    await until(() => page.tabs.length)
  })

  it('a refused reload keeps the page and offers to leave; a refused catch-up says nothing', async () => {
    const { world } = await start()
    const page = await open(world.showcase.football)
    const dialog = vi.spyOn(G, 'showCustomDialog').mockReturnValue()
    // A refusal is a reply with a message and no match, not a rejected promise. The message ends
    // in a comma because the page adds its question to it.
    vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockImplementation(async (_ids, options) => {
      options?.failResponse?.('比赛已删除，')
      return undefined
    })
    // The quiet catch-up comes first. The one dialog expected below then has to stem from the
    // ordinary reload.
    await page.initData({ isCatchUp: true })
    await page.initData()
    expect(dialog.mock.calls).toMatchObject([[{ contentText: '比赛已删除，是否返回上一页' }]])
    expect(page.tabs).toHaveLength(4)
  })

  it('a round that fails to load leaves the page as it was, and says so', async () => {
    const { world } = await start()
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const page = await open(world.showcase.challenge)
    const { detail } = page
    const toasts = vi.spyOn(G, 'toast')
    // Here the call itself breaks, unlike a refusal.
    vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockRejectedValue(new Error('down'))
    // The catch-up adds no toast, so the two expected below belong to the two requests for a
    // round: one that broke, and one made without a network.
    await page.initData({ isCatchUp: true })
    await page.initData({ newMatchID: 1 })
    NetStateTool.currentState = 'none'
    await page.initData({ newMatchID: 1 })
    expect(toasts.mock.calls).toEqual([['加载失败'], ['没有网络']])
    expect([page.detail, page.tabs.length]).toEqual([detail, 4])
  })

  it('a reload that learns only the match keeps all else that the page knows of it', async () => {
    const { world } = await start()
    const down = new Error('down')
    // With these three down, the reload learns the match and nothing about streams or orders, so
    // the page has to carry those over from the match it had.
    vi.spyOn(RequestMatchDetails.prototype, 'getMatchLiveSources').mockRejectedValue(down)
    vi.spyOn(RequestMatchDetails.prototype, 'getMatchLiveUrls').mockRejectedValue(down)
    vi.spyOn(RequestUser.prototype, 'funcFeeOrderAndExpireInfo').mockRejectedValue(down)
    const page = await open(world.showcase.football)
    const before = page.detail

    // Each load of a challenge asks for these two again.
    const { challengeNewestMatchID, challengeMatchCount, ...fields } = MatDetailModel.fields
    // The names come from the model's own table, so a field that is marked local later on is
    // tested without a change here.
    const added = Object.entries(fields).filter(([, { options }]) => options.local)
    const names = [...added.map(([name]) => name), 'sources', 'currentSourceModel', 'hasGiftGiving']
    // Each field gets a value that carries its own name, so a value that lands in the wrong field
    // is noticed too.
    const known = Object.fromEntries(names.map((name) => [name, [LiSourceModel.of({ sourceID: name })]]))
    Object.assign(before, known)
    await page.initData()
    // A new object shows that the reload took place; without this check the comparison below could
    // pass on the untouched match.
    expect(page.detail).not.toBe(before)
    expect(page.detail).toMatchObject(known)
  })

  it('a reload that learns nothing of the viewer keeps the side they support, until they sign out', async () => {
    const { world, control } = await start()
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
    const info = vi.spyOn(RequestMatchDetails.prototype, 'matchUserInfo')
    // The first load learns side 2, and each later one fails.
    info.mockResolvedValueOnce(MatUserInfoModel.of({ userIsSupport: 2 })).mockRejectedValue(new Error('down'))
    const page = await open(world.showcase.football)
    await page.initData()
    expect(page.detail.userIsSupport).toBe(2)
    // Signing out makes the side someone else's, so the next load must drop it although the
    // request for the viewer fails just as before.
    Provider.of(UserModelNoti).user = undefined
    await page.initData()
    expect(page.detail.userIsSupport).toBeUndefined()
  })

  it('another user who comes while a page loads leaves it its tabs', async () => {
    const { world, control } = await start()
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
    const info = vi.spyOn(RequestMatchDetails.prototype, 'matchUserInfo')
    info.mockResolvedValue(MatUserInfoModel.of({ userIsSupport: 1 }))
    // The user changes while the first request is still out, and it then answers 2, for the user
    // who has gone. Later requests answer 1, so ending on 1 shows that the late answer didn't
    // stay.
    info.mockImplementationOnce(async () => {
      await G.sleep(0)
      Provider.of(UserModelNoti).user = UserDataModel.of({ id: '1002' })
      return MatUserInfoModel.of({ userIsSupport: 2 })
    })
    const page = mount(world.showcase.football)
    await until(() => page.tabs.length > 0)
    // Polls, because the new user's details may come after the tabs.
    await expect.poll(() => page.detail.userIsSupport).toBe(1)
  })

  it('a page that closes while it loads joins nothing', async () => {
    const { world } = await start()
    const fetch = vi.spyOn(RequestMatchDetails.prototype, 'matchInfo')
    // Closes the page before the reply can arrive.
    mount(world.showcase.football).unmount()
    // Waits for the reply, then gives the page's own continuation a turn. Checked earlier, the
    // empty map would prove nothing.
    await until(() => fetch.mock.settledResults[0]?.type === 'fulfilled')
    await G.sleep(0)
    expect(MatchWebSocketCache.matchMap.size).toBe(0)
  })
})

it('of two pages of one match the last to close forgets its password', async () => {
  const { id, sportType } = (await start()).world.showcase.football
  // Both pages share the password, which is kept by match and not by page, so closing the upper
  // one must leave it for the lower.
  const [below, above] = [mount({ id, sportType }), mount({ id, sportType })]
  G.setMatchPwd({ id, sportType }, '1234')
  above.unmount()
  expect(G.getMatchPwd({ id, sportType })).toBe('1234')
  below.unmount()
  expect(G.getMatchPwd({ id, sportType })).toBeUndefined()
})

describe('pushes', () => {
  it('of two pages of one match the last to close leaves its groups, and the list keeps its own', async () => {
    const { world, members } = await start()
    const match = world.showcase.football
    const row = MatInfoDataModel.of({ matchID: match.id, sportType: 0 })
    // The list joins the score group for the same match before either page opens.
    new ScorePushReqService().joinScorePush([row], PageIndexType.listPages)
    const [lower, upper] = [await open(match), await open(match)]
    await until(() => members('FBMatchEvent', match.id))

    upper.unmount()
    // The lower page still needs all three kinds of push, so closing the upper one may not take
    // any away.
    expect(MatchWebSocketCache.find({ matchID: match.id, sportType: 0 })?.pushActions?.size).toBe(3)
    lower.unmount()
    // The events group belongs to the pages, so it empties with the last of them; the one member
    // left in the score group is there for the list.
    await until(() => !members('FBMatchEvent', match.id))
    expect(members('FBScore', match.id)).toBe(1)
  })

  it('a net sport is live without a list', async () => {
    const { world, members } = await start()
    // No list has joined anything here, so the membership can come from the page alone.
    await open(world.showcase.badminton)
    await until(() => members('TMatchScore', world.showcase.badminton.id))
  })

  it('a reply that a goal overtook does not take the goal back', async () => {
    const { world, members } = await start()
    const match = world.startMatch(0)
    const page = await open(match)
    await until(() => members('FBScore', match.id))
    // A function and not an arrow, because the real method needs the request object as its this.
    vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockImplementation(async function (
      this: RequestMatchDetails,
      ...args
    ) {
      // Fetches the reply at 0 goals, then scores and waits until the push has reached the page,
      // and only then hands over the outdated reply. Both the page and the cache must stay at 1.
      const old = await matchInfo.apply(this, args)
      world.live.score(match, 0)
      await until(() => page.detail.homeScoreAll === 1)
      return old
    })
    await page.initData()
    expect([
      page.detail.homeScoreAll,
      MatchWebSocketCache.find({ matchID: match.id, sportType: 0 })?.matchInfo.homeScoreAll,
    ]).toEqual([1, 1])
  })

  it('a slow service is asked once about a kick-off, however many goals are pushed meanwhile', async () => {
    const { world, members } = await start()
    const match = world.startMatch(0)
    const page = await open(match)
    await until(() => members('FBScore', match.id))
    vi.spyOn(Math, 'random').mockReturnValue(0)
    // A promise that never settles plays the slow service: the first question stays open for the
    // rest of the test.
    const asked = vi.spyOn(RequestMatchDetails.prototype, 'matchInfo').mockReturnValue(new Promise(() => {}))
    world.live.advance(match, 1)
    await until(() => asked.mock.calls.length > 0)
    for (const goals of [1, 2, 3]) {
      world.live.score(match, 0)
      await until(() => page.detail.homeScoreAll === goals)
      // Each goal is a push that could set off another request; the pause leaves time for a wrong
      // one to show.
      await G.sleep(10)
    }
    expect(asked).toHaveBeenCalledTimes(1)
  })

  it("counts the support gifts of its own match's room", async () => {
    const { world } = await start()
    const { detail } = await open(world.showcase.football)
    // The home count needs a number to add to, since undefined + 3 would be NaN. The away count is
    // compared as it is, because it must not change.
    const { homeSupportCount = 0, awaySupportCount } = detail
    // Two equal gifts of 3 are sent, one to this match's room and one elsewhere, so the count
    // rises by 3 and not by 6.
    for (const chatRoomID of [detail.getChatRoomID(), 'other']) {
      const gift = {
        chatRoomID,
        toType: 1,
        giftID: '8',
        giftCount: 3,
        toID: String(detail.homeTeamID),
      }
      G.eventBus.fire(GiftMsgEventModel.of({ msg: ChatMsgContentModel.of(gift) }))
    }
    // Gives the event bus a turn to deliver before the check.
    await G.sleep(0)
    expect(detail).toMatchObject({ homeSupportCount: homeSupportCount + 3, awaySupportCount })
  })
})

describe('a challenge', () => {
  // With the socket up, a push announces the next round. With it down the push is missed, and the
  // page has to find out after the reconnect.
  it.each([false, true])('goes on to its next round; with the socket down: %s', async (isDown) => {
    const { world, members, dropSocket } = await start()
    const round = world.showcase.challenge
    const page = await open(round)
    expect(page.detail).toMatchObject({ challengeMatchCount: 3, challengeNewestMatchID: round.id })
    // Without this wait the round could end before the page has joined the group that tells of it.
    await until(() => members('MatchChange', page.detail.getChatRoomID()))

    if (isDown) await dropSocket()
    // Moves the round on far enough to finish it, so that the challenge gets its next one.
    world.live.advance(round, 100_000)
    if (isDown) await reconnect()
    // Read again on purpose: the showcase now names the new round, while round still holds the old
    // one.
    const next = world.showcase.challenge.id
    await until(() => page.detail.matchID === next)
    expect(page.detail.challengeMatchCount).toBe(4)
    // The page must both join the new round's group and leave the old one's, or pushes for the
    // finished round would go on.
    await until(() => members('BBMatchStat', next) && !members('BBMatchStat', round.id))
  })

  it('stays on a finished round that was asked for', async () => {
    const { world } = await start()
    // The first of the series is over, and the newest is another match.
    const [first] = world.matches.series(world.showcase.challenge.challengeId ?? 0)
    const page = await open(first)
    // A catch-up may move a page on to a new round, but not one whose user chose an old round; the
    // page still learns which round is the newest.
    await page.initData({ isCatchUp: true })
    expect(page.detail).toMatchObject({
      matchID: first.id,
      challengeNewestMatchID: world.showcase.challenge.id,
    })
  })
})

it('reloads after a payment for its own match only', async () => {
  const { world } = await start()
  const page = await open(world.showcase.football)
  const before = page.detail
  // Sends a successful payment result for the given match through the shared notifier.
  const pay = (matchID?: number) =>
    Provider.of(PayNoti).setPayResult(PayResultModel.of({ success: true, matchID }))
  // A payment for another match must not start anything, so the overlay stays hidden.
  pay(1)
  expect(loadingOverlay.value).toBe(false)
  pay(before.matchID)
  // Checked without waiting: the overlay has to appear in the same turn as the result.
  expect(loadingOverlay.value).toBe(true)
  await until(() => page.detail !== before)
  // The result is cleared once it has been used, so that it can't set off a second reload.
  expect([loadingOverlay.value, Provider.of(PayNoti).payResult]).toEqual([false, undefined])
})

it('opens a team while the match is still loading', () => {
  const screens = fakeScreens()
  const matchInfo = MatInfoDataModel.of({ matchID: 1, sportType: 0, awayTeamID: 7 })
  // The state is built but not mounted, so nothing is fetched, and its match holds just what the
  // route's row brought. The away team's id has to be there already for the tap to work.
  const { detail } = new MatDetailViewState({ args: MatDetailsPageRouter.of({ matchInfo }) })
  new MatDetailHeaderViewState({ detailModel: detail }).openTeam(false)
  expect(screens.topArguments()).toMatchObject({ teamID: 7 })
})
