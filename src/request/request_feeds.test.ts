/*
 * Drives the request classes through one shared `RequestTool` with prepared replies, and checks
 * what reaches the caller, the server and the device's storage. `answer` lines up the replies in
 * the order of the calls and hands back the requests sent. The cases cover shielded content, the
 * start-up hosts, the saved home feed, request bodies and the grouping of the watch history.
 */
import { answer, ok } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DBTool } from '@/db/db_tool'
import { ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { CommentModel } from '@/models/content/comment_models'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import type { Json } from '@/platform/model'
import { rootNavigator, showDialog, showPage } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { ShieldReqService } from '@/service/shield_req_service'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { JsonTool } from '@/utils/files/json_tool'
import { RequestTool } from './request_tool'

const api = new RequestTool()

// Outer hooks run before nested ones, so the database is open and a user is set by the time the
// shield records are saved below.
beforeEach(async () => {
  await DBTool.init()
  CacheUserTool.user = UserDataModel.of({ id: '1' })
})

describe('what the user shielded', () => {
  const block = (contentID?: string) => ({ displayDatas: [contentID ? { contentId: contentID } : {}] })
  // One block to drop, one to keep, and one without an id, which must not be taken for shielded.
  const list = [block('hidden'), block('shown'), block()]

  beforeEach(async () => {
    const shields = new ShieldReqService()
    await shields.saveShieldRecord(ShieldDataModel.of({ targetType: 2, contentID: 'hidden' }))
    // The same text is stored as a content id and as a live room id, so both the feed cases and
    // the stream case have something to drop.
    await shields.saveShieldRecord(ShieldDataModel.of({ targetType: 5, liveRoomID: 'hidden' }))
  })

  test.each([
    ['the plaza', () => api.find.getFindPlaza(undefined)],
    ['short videos', () => api.find.getSmallVideo()],
    [
      "a match's posts",
      () => api.matchDetails.matchDetailCont({ matchID: 1, minTime: undefined, sportType: 0 }),
    ],
  ])('is left out of %s, but items without an id are not', async (_, load) => {
    answer(ok({ list }))
    const blocks = (await load())?.list ?? []
    // The trailing undefined is the block without an id: it stays, in its old place.
    expect(blocks.map(({ displayDatas }) => displayDatas?.[0].contentID)).toEqual(['shown', undefined])
  })

  test("is left out of the city's news only", async () => {
    answer(ok({ groupData: ['banner', 'citynews'].map((groupKey) => ({ groupKey, list })) }))
    // Both groups get the same three blocks; the banner keeps 3 and `citynews` falls to 2.
    expect((await api.home.getHomeSameCityData())?.map((group) => group.list?.length)).toEqual([3, 2])
  })

  test("is left out of a match's streams", async () => {
    answer(ok([{ sourceId: 'hidden' }, { sourceId: 'shown' }, {}]))
    const sources = await api.matchDetails.getMatchLiveSources({ matchID: 1, sportType: 0 })
    expect(sources?.map(({ sourceID }) => sourceID)).toEqual(['shown', undefined])
  })

  test('a broken database still lets the feed show', async () => {
    // Set after the hooks have stored the shields, so only the reading fails. All three blocks
    // then come through, the shielded one included.
    vi.spyOn(DBTool, 'getCurrentDataBase').mockRejectedValue(new Error('locked'))
    answer(ok({ list }))
    expect((await api.find.getFindPlaza(undefined)).list).toHaveLength(3)
  })
})

test("the start-up reply's hosts join the known ones", async () => {
  answer(ok({ configData: { appDomains: ['https://second.test/'] } }))
  await api.home.getLaunchData()
  // The new host is added behind the known one and doesn't replace it.
  expect(preferences.getJson('appDomainsKey')).toEqual(['http://localhost/', 'https://second.test/'])
})

test('an empty or refused home feed leaves the saved one alone; the refusal is told once nothing lies over it', async () => {
  void showPage('home')
  // The dialog covers the home page, which holds the refusal's message back until the `pop` below.
  void showDialog('advert')
  const full = ok({ groupData: [{ groupKey: 'banner' }] })
  answer(full, ok({ groupData: [] }), { code: 500, msg: '服务繁忙' })
  // One group, an accepted but empty list, then the refusal: the caller can tell the last two
  // apart, as 0 and undefined.
  for (const length of [1, 0, undefined])
    expect((await api.home.getHomeRecommendData(0))?.length).toBe(length)
  expect(toastOverlay.value).toBeUndefined()
  rootNavigator.pop()
  await expect.poll(() => toastOverlay.value?.message).toBe('服务繁忙(500)')
  // The first reply is still stored, with its whole envelope, since neither of the later two had
  // groups to save.
  expect(await JsonTool.getJsonByFileName('homeRecommendData')).toEqual(full)
})

// Each row gives a name, a call and the exact body it must send. They pin the conversions: sport 2
// at home sends no body, sport -1 becomes null, city '31' becomes the number 31, and a topic loses
// its # signs.
test.each<[string, () => Promise<unknown>, Json | null]>([
  ['football at home', () => api.home.getHomeRecommendData(0), { sportType: 0 }],
  ['all sports at home', () => api.home.getHomeRecommendData(2), null],
  [
    'all anchors',
    () => api.home.getMorePopularAnchorList({ cityID: '', page: 1, sportType: -1 }),
    { SportType: null, page: 1 },
  ],
  [
    "a city's anchors",
    () => api.home.getMorePopularAnchorList({ cityID: '31', page: 1, sportType: 0 }),
    { SportType: 0, page: 1, cityId: 31 },
  ],
  [
    'a fixed special',
    () => api.homeMore.subject({ fixedType: 2, id: '', page: 1 }),
    { page: 1, fixedType: 2 },
  ],
  [
    'a special by its id',
    () => api.homeMore.subject({ fixedType: 0, id: 's', page: 1 }),
    { page: 1, id: 's' },
  ],
  ['a topic', () => api.circle.getHuatiHomeHead('#村超#'), { topicName: '村超' }],
  [
    'a reply to a comment',
    () =>
      api.comments.contentComment('c', 'd', [CommentModel.of({ content: '好', type: 1 })], {
        commentID: 'r',
      }),
    {
      contentId: 'c',
      PublishDate: 'd',
      CommentCont: '[{"content":"好","type":1,"minTime":null}]',
      CommentID: 'r',
    },
  ],
])('the request for %s', async (_, call, body) => {
  // An empty accepted reply is enough, as only the request is looked at.
  const sent = answer(ok())
  await call()
  expect(sent[0].body).toEqual(body)
})

// The index of a row serves as its `matchID`. Row 1 has no readable time and vanishes; rows 2 and
// 3 fall on the same day and share an entry, although almost 16 hours lie between them.
test('watched matches are grouped by the day they were last watched', async () => {
  const rows = ['2026-05-04 09:00:00', 'damaged', '2026-05-03 23:59:00', '2026-05-03 08:00:00']
  vi.spyOn(WatchHistoryReqService.prototype, 'getMatchInfoList').mockResolvedValue(
    rows.map((updateTime, matchID) => HistoryMatchInfo.of({ matchID, updateTime })),
  )
  expect(await api.history.getHistoryMatch()).toMatchObject([
    { headDate: '2026-05-04', headWeek: '星期一', historyMatchInfos: [{ matchID: 0 }] },
    { headDate: '2026-05-03', headWeek: '星期日', historyMatchInfos: [{ matchID: 2 }, { matchID: 3 }] },
  ])
})
