/*
 * Checks how the live copy of a match is kept right while replies and socket pushes arrive in any
 * order. The helpers put an entry in the cache, count the redraws of its listeners, and feed in
 * data the way the app does, through `Reply` and `ScorePushReqService`. Order is set by
 * `nextMoment`: a test takes the moment of a request first and delivers its answer later, which
 * makes that answer older than a push in between. The tests then look at the same entry object,
 * which is updated in place.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { PageIndexType } from '@/common/page_index_type'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchResultEventModel } from '@/models/match/match_result_event_model'
import type { Json, Model, ModelClass } from '@/platform/model'
import { nextMoment } from '@/platform/moment'
import { Reply } from '@/request/reply'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { MatchWebSocketCache } from './match_web_socket_cache'

function cache(matchID: number, sportType: number) {
  const entry = new MatchWebSocketCache(MatInfoDataModel.of({ matchID, sportType, homeScoreAll: 0 }), {
    time: 60,
  })
  MatchWebSocketCache.put(entry)
  return entry
}

function watch(matchID: number, sportType: number) {
  const redraw = vi.fn()
  MatchWebSocketCache.notifierOf({ matchID, sportType }).addListener(redraw)
  return redraw
}

/** What a request brings that was sent at that moment. */
function answer<M extends Model>(askedAt: number | undefined, type: ModelClass<M>, match: Json): M[] {
  // Spread first, so the ids given by a test win: `{ matchID: 2 }` becomes match 2 of sport 0.
  const ids = { matchID: 1, sportType: 0 }
  const matchInfos = Array.isArray(match.matchInfos) && match.matchInfos.map((one) => ({ ...ids, ...one }))
  const data = [matchInfos ? { matchInfos } : { ...ids, ...match }]
  // A reply that yields no list fails the test here, not later on a missing row.
  return new Reply({ code: 200, data }, askedAt).list(type) ?? expect.unreachable()
}

/**
 * The data is always for match 1. The sport follows from the action's name.
 */
const push = (action: string, data: Json) =>
  new ScorePushReqService().updateScore([{ action, data: [{ dataID: '1', data }] }])
const pushGoal = (goals: number) => push('FBScore', { status: 1, score: [goals, 0] })

// The map is static and outlives a test. Left filled, it would upset the checks on its keys and
// size.
beforeEach(() => MatchWebSocketCache.matchMap.clear())

test('an id finds its entry as a number and as the text that pushes carry', () => {
  const entry = cache(512, 0)
  expect(MatchWebSocketCache.find({ matchID: '512', sportType: 0 })).toBe(entry)
  expect([...MatchWebSocketCache.matchMap.keys()]).toEqual(['512_0'])
})

test('a reply refreshes the entry of its match, wherever it names it, and redraws that match alone', () => {
  const [entry, otherSport] = [cache(1, 0), cache(1, 1)]
  const [row, otherRow] = [watch(1, 0), watch(1, 1)]

  // The first row falls back to match 1. The second names match 2, which has no entry, and the
  // size of 2 checked below shows that a reply doesn't create one.
  const [day] = answer(nextMoment(), MatDataModel, { matchInfos: [{ homeScoreAll: 2 }, { matchID: 2 }] })

  expect(entry).toMatchObject({ time: 60, matchInfo: { homeScoreAll: 2 } })
  // The values are copied over, so the entry keeps its own record and doesn't share the reply's.
  expect(entry.matchInfo).not.toBe(day.matchInfos?.[0])
  expect(otherSport.matchInfo.homeScoreAll).toBe(0)
  expect(row).toHaveBeenCalledOnce()
  expect(otherRow).not.toHaveBeenCalled()
  expect(MatchWebSocketCache.matchMap.size).toBe(2)
})

test("the page's own reply refreshes the lists, but can't tell whether a stream is on air", () => {
  const { matchInfo } = cache(1, 0)
  matchInfo.isOnline = true
  answer(nextMoment(), MatDetailModel, { homeScoreAll: 1 })
  expect(matchInfo).toMatchObject({ homeScoreAll: 1, isOnline: true })
})

test('what was told later wins, whichever way and in whatever order it comes', () => {
  const { matchInfo } = cache(1, 0)
  const shown = () => [matchInfo.homeScoreAll, matchInfo.status, matchInfo.hotCount, matchInfo.date]
  // Three requests sent before the goal, answered below in the order 1, 0, 2.
  const asked = Array.from({ length: 3 }, nextMoment)
  pushGoal(1)
  const [afterGoal, last] = [nextMoment(), nextMoment()]

  // Sent before the goal, so its score and status lose to the push. Nothing newer is known of the
  // hot count and the date, so these are taken.
  answer(asked[1], MatInfoDataModel, { homeScoreAll: 0, status: 0, hotCount: 5, date: '2026-05-01 15:00:00' })
  expect(shown()).toEqual([1, 1, 5, '2026-05-01 15:00:00'])
  answer(asked[0], MatInfoDataModel, { homeScoreAll: 0, hotCount: 4, date: '2026-05-01 14:00:00' })
  expect(shown()).toEqual([1, 1, 5, '2026-05-01 15:00:00'])
  // Still older than the goal, but newer than the answer that brought 5, so the hot count alone
  // moves to 6.
  answer(asked[2], MatInfoDataModel, { homeScoreAll: 0, hotCount: 6 })
  expect(shown()).toEqual([1, 1, 6, '2026-05-01 15:00:00'])

  // Goals that were missed while the socket was down.
  answer(last, MatInfoDataModel, { homeScoreAll: 3, status: 3, hotCount: 7 })
  // Sent before the request whose answer has just been taken, so it changes nothing.
  answer(afterGoal, MatInfoDataModel, { homeScoreAll: 2, status: 1, hotCount: 6 })
  expect(shown()).toEqual([3, 3, 7, '2026-05-01 15:00:00'])
  pushGoal(4)
  // The push carries status 1 along with the goal, so the later status replaces 3, and the hot
  // count stays.
  expect(shown()).toEqual([4, 1, 7, '2026-05-01 15:00:00'])
})

// A result exists only in the end status, here 4, and an event is fired when it changes. It
// appears with the second reply, changes with the fourth and goes with the fifth. A new hot count,
// or a goal while playing on, tells nothing.
test('a result is told at the end, when it is corrected and when the match is played on', async () => {
  cache(1, 0)
  const told: string[] = []
  const end = G.eventBus.on(MatchResultEventModel, ({ match }) => told.push(`${match.status}`))
  const news = [
    { homeScoreAll: 1, status: 3 },
    { homeScoreAll: 1, status: 4 },
    { homeScoreAll: 1, status: 4, hotCount: 9 },
    { homeScoreAll: 2, status: 4 },
    { homeScoreAll: 2, status: 7 },
    { homeScoreAll: 3, status: 7 },
  ]
  for (const json of news) {
    answer(nextMoment(), MatInfoDataModel, json)
    // The listener reads the status when it is called, so pending work gets its turn before the
    // next reply changes the same record.
    await Promise.resolve()
  }
  end()
  expect(told).toEqual(['4', '4', '7'])
})

test('a stored copy takes on the live score and changes nothing', () => {
  const { matchInfo } = cache(1, 0)
  pushGoal(1)
  // Without a moment, the copy counts as older than anything told, so its 0 can't replace the
  // pushed 1.
  const [stored] = answer(undefined, MatInfoDataModel, { homeScoreAll: 0, homeTeamName: '青禾联' })
  new ScorePushReqService().joinScorePush([stored], PageIndexType.listPages)
  expect(matchInfo.homeScoreAll).toBe(1)
  // The live score is laid over a clone that keeps the stored team name, so the stored record
  // still says 0.
  expect(MatchWebSocketCache.liveOf(stored)).toMatchObject({ homeScoreAll: 1, homeTeamName: '青禾联' })
  expect(stored.homeScoreAll).toBe(0)
})

test('a list that subscribes late brings no older score', () => {
  const { matchInfo } = cache(1, 0)
  // Asked before the goal, so neither way of subscribing below may bring its 0 back.
  const [row] = answer(nextMoment(), MatInfoDataModel, { homeScoreAll: 0 })
  pushGoal(1)
  new ScorePushReqService().joinScorePush([row], PageIndexType.listPages)
  new ScorePushReqService().holdScorePush([row])
  expect(matchInfo.homeScoreAll).toBe(1)
})

// The push sets a pause and a table with 30 points. A reply with 30 keeps both, one with 32 drops
// the table but not the pause, and status 9 ends the pause.
test.each([
  ['goes on', { status: 7, homeScoreAll: 30 }, { paused: true, scoreCount: { homeList: [30] } }],
  ['is over with the match', { status: 9, homeScoreAll: 30 }, { paused: false }],
  ['outlives a table that a missed basket has made old', { status: 7, homeScoreAll: 32 }, { paused: true }],
])('a time-out %s', (_, json, expected) => {
  const entry = cache(1, 1)
  push('BtBScore', { status: 7, aScore: [30], bScore: [0], paused: true, pausedType: 2 })
  answer(nextMoment(), MatInfoDataModel, { sportType: 1, ...json })
  expect(entry).toMatchObject(expected)
  // The table may stay only while its points agree with the score: 30 keeps it, 32 drops it.
  expect(entry.scoreCount === undefined).toBe(json.homeScoreAll !== 30)
})

test('a view hears when its entry appears and when it is replaced', () => {
  const early = watch(3, 0)
  const entry = cache(3, 0)
  expect(early).toHaveBeenCalledOnce()
  expect(MatchWebSocketCache.notifierOf({ matchID: 3, sportType: 0 })).toBe(entry)

  // This one listens to the first entry, which `put` notifies when the second takes its place.
  const late = watch(3, 0)
  cache(3, 0)
  expect(late).toHaveBeenCalledOnce()
})
