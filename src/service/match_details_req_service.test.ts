/*
 * Tests the match details service through its public methods: push groups, status line, routing,
 * tabs, the time-shift right, section parsing and catching up. Most cases use small hand-made
 * records and spies, while the last one loads a match from a local service. The match cache is
 * static and shared by the cases, so it is emptied before each one.
 */
import { startLocalService } from '@test/local_service'
import { isValidElement } from 'react'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { TabBarDataModel } from '@/models/config/tab_models'
import { FtbDynamicEventModel } from '@/models/match/ftb_dynamic_event_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { FuncFeeOrderAndExpireInfoModel } from '@/models/wallet/func_fee_models'
import { RequestTool } from '@/request/request_tool'
import { RequestUser } from '@/request/request_user'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { MatchDetailsReqService } from './match_details_req_service'
import { NativeSocketTool } from './native_socket_tool'
import { ScorePushReqService } from './score_push_req_service'

const service = new MatchDetailsReqService()
/**
 * A football match with ID 7 unless the fields say otherwise, which is why many rows below name no
 * sport.
 */
const match = (fields: Partial<MatInfoDataModel>) =>
  MatInfoDataModel.of({ matchID: 7, sportType: 0, ...fields })

// Match 7 recurs in many cases. An entry left behind would still list its joined groups and change
// what the next case sends.
beforeEach(() => MatchWebSocketCache.matchMap.clear())

describe('push groups', () => {
  const commands: string[] = []
  // Returns the commands recorded so far and empties the list, so each check sees only what was
  // sent since the last call.
  const sent = () => commands.splice(0)

  beforeEach(() => {
    sent()
    NativeSocketTool.isRegistered = true
    // Nothing goes out: each frame is reduced to its command, action and IDs, which the checks
    // compare as one string.
    vi.spyOn(NativeSocketTool, 'sendSocketMsg').mockImplementation((frame) => {
      const { Command, Action, IDs } = JSON.parse(frame)
      commands.push(`${Command} ${Action} ${IDs}`)
    })
  })

  it('joins what the list has not, once, and leaves the score to the list', () => {
    // The list joins the score group first; its frames are then thrown away, so the next check
    // covers the details page alone.
    new ScorePushReqService().joinScorePush([match({})], PageIndexType.listPages)
    sent()
    service.joinPush(match({}))
    service.joinPush(match({}))
    // Two calls, yet one frame for each group: the second join finds both already joined.
    expect(sent()).toEqual(['JoinGroup FBMatchEvent 7', 'JoinGroup FBMatchStat 7'])
    expect(MatchWebSocketCache.find({ matchID: 7, sportType: 0 })?.pageLocation).toBe(
      PageIndexType.matchDetail,
    )

    service.quitGroup('7', 0)
    expect(sent()).toEqual(['QuitGroup FBMatchEvent 7', 'QuitGroup FBMatchStat 7'])
    // Leaving the page hands the entry back to the list. It is not removed, and the score group
    // stays joined.
    expect(MatchWebSocketCache.find({ matchID: 7, sportType: 0 })).toMatchObject({
      pageLocation: PageIndexType.listPages,
      pushActions: new Set(['FBScore']),
    })
  })

  // Match 8 was not put in the cache, and a match without an ID has nothing to name in a frame.
  it('has nothing to say for a net sport, an unknown match or one without an id', () => {
    service.joinPush(match({ sportType: 2 }))
    service.quitGroup('7', 2)
    service.quitGroup('8', 0)
    service.joinPush(match({ matchID: undefined }))
    expect(sent()).toEqual([])
  })

  it.each([
    [1, false, true],
    [1, true, false],
    [4, false, false],
  ])(
    'a challenge in status %i, in a live room: %s, hears of the next round: %s',
    (status, isLiveRoom, hears) => {
      service.joinPush(match({ status, isChallengeMatch: true, challengeMatchID: 70 }), { isLiveRoom })
      // Looks for this one frame only, since the same call may join the match's other groups as
      // well.
      expect(sent().includes('JoinGroup MatchChange 700')).toBe(hears)
    },
  )
})

// Trailing blanks in the expected texts count: they are what a missing shoot-out score or clock
// leaves behind. In the basketball rows 300 seconds read 05:00, but status 4, the end of the
// second quarter, hides them.
it.each<[Partial<MatInfoDataModel>, string]>([
  [{ sportType: 3, status: 0 }, '即将直播'],
  [{ status: 1 }, '上半场 '],
  [{ status: 11, homeScorePoint: 2 }, '点球决战 2 - 0'],
  [{ status: 4, homeScorePoint: 4, awayScorePoint: 3 }, '点球 4 - 3'],
  [{ status: 4, homeScorePoint: 0 }, '完场'],
  [{ status: 13 }, '延期'],
  [{ sportType: 1, status: 3, proceedTime: 300 }, '第二节 主队暂停 05:00'],
  [{ sportType: 1, status: 3, proceedTime: 0 }, '第二节 主队暂停 '],
  [{ sportType: 1, status: 4, proceedTime: 300 }, '第二节完 主队暂停 '],
  [{ sportType: 1, status: 11, otQuarter: 2 }, '加时2（完）'],
  [{ sportType: 4, status: 1, homeScoreAll: 2 }, '2 - 0'],
])('the status of %j reads "%s"', (fields, text) => {
  // The paused type is passed for all rows, though only basketball in play shows it.
  expect(service.getStatusStr(match(fields), { pausedType: 2 })).toBe(text)
})

// The first row is online and still gets no index, because video was not asked for. The last two
// differ only in the collected video, which moves the start from 1 to 0.
it.each<[boolean, Partial<MatInfoDataModel>, number | undefined]>([
  [false, { isOnline: true }, undefined],
  [true, { isOnline: true }, 2],
  [true, { status: 1, isHaveRecord: true }, 0],
  [true, { status: 4, isHaveRecord: true }, 1],
  [true, { status: 4, isHaveRecord: true, isHaveCollectVideo: true }, 0],
])('showing video: %s, %j starts on tab %s', (showVideo, fields, pageIndex) => {
  expect(service.getMatchDetailsRouter(showVideo, match(fields)).pageIndex).toBe(pageIndex)
})

describe('tabs', () => {
  // Plain strings stand in for the page's views, so no tab component has to be built.
  const views = { 1: () => 'chat', 2: () => 'dynamic', 8: () => 'replays', 10: () => 'popularity' }
  // 7, 12 and undefined are not tab types. 6 is one, but has no entry in the views above, so it
  // must vanish as well.
  const tabs = [10, 7, 8, undefined, 6, 2, 12, 1].map((tabType) => TabBarDataModel.of({ tabType }))
  const tabsOf = (fields: Partial<MatDetailModel>) =>
    service.getTabBarModel(MatDetailModel.of({ sportType: 0, tabs, ...fields }), { refresh() {} }, views)

  // Status 0 loses the replays, as the match has not begun, and a gift switch of false loses the
  // popularity tab.
  it.each([
    [{ status: 1 }, [10, 8, 2, 1]],
    [{ status: 0 }, [10, 2, 1]],
    [{ status: 4, giftSwitch: false }, [8, 2, 1]],
    [{ tabs: undefined }, []],
  ])('%j gets those that have a view and apply, in the order given', (fields, types) => {
    expect(tabsOf(fields).map((tab) => tab.tabType)).toEqual(types)
  })

  it('only the chat outlasts a change of round', () => {
    const keys = (matchID: number) => tabsOf({ matchID }).map(({ view }) => isValidElement(view) && view.key)
    // The three tabs are popularity, dynamic and chat. The first two carry the match ID in their
    // keys, as in 10_1 and 10_2, while the chat's key is the same in both rounds and so keeps its
    // view mounted.
    expect(keys(1).map((key) => keys(2).includes(key))).toEqual([false, false, true])
  })
})

describe('the right to shift time', () => {
  const fee = (productType: number, expireTime: string) =>
    FuncFeeOrderAndExpireInfoModel.fromJson({ expireInfo: [{ productType, expireTime }] })

  // Only products 7 and 10 count. The second row has the right product with a blank expiry, which
  // reads as expired; the third has a valid expiry but another product; the last gets no answer.
  it.each([
    [fee(10, '2999-01-01 00:00:00'), true],
    [fee(7, ''), false],
    [fee(3, '2999-01-01 00:00:00'), false],
    [undefined, false],
  ])('is asked for once: %j gives %s', async (answer, allowed) => {
    const ask = vi.spyOn(RequestUser.prototype, 'funcFeeOrderAndExpireInfo').mockResolvedValue(answer)
    const [detail, refresh] = [MatDetailModel.of({ matchID: 7, sportType: 0 }), vi.fn()]
    // The first call has to answer false whatever was bought: the fee data is still unknown, and
    // this call is what asks for it.
    expect(service.checkSingleVipTimeShift(detail, refresh)).toBe(false)
    await vi.waitUntil(() => ask.mock.settledResults.length)
    // The answer is stored in a callback after the request settles, so one more turn of the event
    // loop is needed before asking again.
    await G.sleep(0)
    expect(service.checkSingleVipTimeShift(detail, refresh)).toBe(allowed)
    await G.sleep(0)
    // Holds for the undefined answer too: the record is remembered as asked, so the second call
    // sends no new request.
    expect(ask).toHaveBeenCalledOnce()
    expect(refresh).toHaveBeenCalledTimes(answer ? 1 : 0)
  })
})

describe('sections', () => {
  // Each letter is one cell: name, four quarters, overtime, total. Status 4 falls between the
  // second and third quarters, so two numbers show, and 12 blanks the periods again although it is
  // the highest.
  it.each([
    [0, 'A-----T'],
    [4, 'A12---T'],
    [5, 'A123--T'],
    [9, 'A1234OT'],
    [12, 'A-----T'],
  ])('in status %i the score row is %s', (status, shown) => {
    // The away row has six cells where seven are needed, so it turns into dashes entirely. The
    // overtime value 3 is no list and becomes an empty one.
    const rows = [{ homeList: [...'A1234OT'], awayList: [...'B1234T'], aScoreOT: 3, bScoreOT: [5] }]
    expect(service.getBasketBallDetailsScore(rows, status)).toEqual({
      homeList: [...shown],
      awayList: [...'-------'],
      aScoreOT: [],
      bScoreOT: [5],
    })
  })

  it('a basketball match without data has rows of zeros and nobody as its best', () => {
    const { fullCount, optimal, playerCount } = service.getBasketballDetailsDynamic(
      null,
      match({ sportType: 1 }),
    )
    // With no totals on either side the merged statistics still have rows, so the page can show
    // zeros.
    expect(fullCount[0]).toMatchObject({ home: '0', away: '0' })
    expect(service.getBasketballPlayerCount(playerCount)).toMatchObject({ homePlayers: [], awayPlayers: [] })
    expect(
      service.listBasketBallOptimal(optimal).map((row) => `${row.key}${row.homePlayer?.playerName}`),
    ).toEqual(['得分暂无', '助攻暂无', '篮板暂无'])
    // The ID arrives as text and is read as a number, while an empty list gives the placeholder
    // player.
    expect(service.listBasketBallOptimal([{ homeList: ['12'], awayList: [] }])).toMatchObject([
      { homePlayer: { playerID: 12 }, awayPlayer: { playerName: '暂无', playerNo: '-' } },
    ])
  })

  it('football events are ordered, numbered and given icons; unknown ones are dropped', () => {
    // Type 6 has no icon and 'x' is not a number, so both are dropped. The last event has the
    // lowest sort and must come first; the other two share sort 2 and are ordered by time.
    const situation = [
      { type: 0, sort: 2, time: 30, playerNo: '', shirtNumber: '10' },
      { type: 6 },
      { type: 'x' },
      { type: 13, sort: 2, time: 12, playerNo: '4', shirtNumber: '5', subPlayerShirtNumber: '14' },
      { type: 3, sort: 1, time: 80 },
    ]
    // Two sections share type 4. The later one must win, or the timeline would be empty.
    const sections = service.getFootballDetailsDynamic([
      { sectionType: 4, situation: [] },
      { sectionType: 4, situation },
      { sectionType: 1, playBackData: [{ id: 'r' }] },
    ])
    expect(service.listFootballDynamicEvent(sections.situation)).toMatchObject([
      { time: 80, icon: Res.iconYellowCard1 },
      { time: 12, playerNo: '4', subPlayerNo: '14' },
      { time: 30, playerNo: '10', icon: Res.goals },
    ])
    expect(service.getMatchVideoMap(sections.video)).toMatchObject({
      collectionData: [],
      playBackData: [{ id: 'r' }],
    })
    // Text in place of a list is an error and must not pass for an empty list.
    expect(() => service.listFootballFullCount('none')).toThrow()
  })
})

it('catching up fills in what was missed, but keeps what a push brought meanwhile', async () => {
  const { world } = await startLocalService()
  const detail = await new RequestTool().matchDetails.matchInfo({
    matchID: world.showcase.football.id,
    sportType: 0,
  })
  // Throws when the match is absent, which also lets the compiler treat detail as defined from
  // here on.
  if (!detail) expect.unreachable()
  const entry = new MatchWebSocketCache(detail.toMatchInfo())
  // catchUp returns without a request for a match that has no entry in the cache, so this must
  // come first.
  MatchWebSocketCache.put(entry)

  // Not awaited yet: the call runs as far as its request and has by then noted what the entry
  // held. The list assigned below therefore counts as pushed while the reply was under way.
  const catchingUp = service.catchUp(detail)
  const pushed = [FtbDynamicEventModel.of({ type: 0 })]
  entry.ftbEventList = pushed
  await catchingUp
  // Compares identity, so an equal list built from the reply would fail. The statistics were not
  // touched meanwhile and are filled from the reply.
  expect(entry.ftbEventList).toBe(pushed)
  expect(entry.ftbStatList?.length).toBeGreaterThan(0)
})
