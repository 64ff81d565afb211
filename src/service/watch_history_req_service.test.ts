/*
 * Checks the watch history of matches and of content on a real database, through saves, updates,
 * deletions and reads. `history()` makes a new service on each call, so order and data have to
 * hold across instances and not within one. The clock is set by hand, which makes the stored times
 * predictable and puts several saves into one moment. Raw SQL brings about what the service can't
 * do itself: a write that fails and a row that can't be read.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DBTool } from '@/db/db_tool'
import { ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { HistDelModel, HistoryMatchInfo, HistUpdateModel } from '@/models/match/history_match_model'
import { toastOverlay } from '@/platform/overlay'
import { ShieldReqService } from './shield_req_service'
import { WatchHistoryReqService } from './watch_history_req_service'

const history = () => new WatchHistoryReqService()
const match = (matchID: number, rest: Partial<HistoryMatchInfo> = {}) =>
  HistoryMatchInfo.of({ matchID, sportType: 0, ...rest })
const item = (contentID: string, rest = {}) =>
  DisDataModel.fromJson({ contentId: contentID, pubTime: '2026-03-01', ...rest })
const matchIDs = async () => (await history().getMatchInfoList()).map(({ matchID }) => matchID)
/**
 * Flattens the groups of a page into its items, newest first; a page past the end gives an empty
 * list.
 */
const page = async (n: number) =>
  (await history().listWatchHistoryNews(n)).list.flatMap((group) => group.displayDatas ?? [])
const execute = async (sql: string) => (await DBTool.getCurrentDataBase()).run([{ sql }])

// The tests expect no rows but their own, so `init` has to leave an empty history. Setting the
// time without fake timers replaces the date only; real timers go on running, so waiting for the
// database still works.
beforeEach(async () => {
  CacheUserTool.user = undefined
  await DBTool.init()
  vi.setSystemTime('2026-03-01T10:00:00+08:00')
})
afterEach(() => void vi.useRealTimers())

test('saves of one moment keep one row for each match, and a read sees the saves before it', async () => {
  // None of these is awaited, so the read has to queue behind them. The third save finds the row
  // of the first and adds none; the fourth is another sport and so another match. In the same
  // moment the newer row comes first, which gives 1 (sport 1), 2, 1 (sport 0).
  for (const info of [match(1), match(2), match(1), match(1, { sportType: 1 })])
    void history().saveMatch(info)
  expect(await matchIDs()).toEqual([1, 2, 1])

  // A match is known by its id and its sport together, so the row with sport 1 stays.
  await history().deleteMatchById([HistDelModel.of({ matchID: 1, sportType: 0 })])
  expect(await history().getMatchInfoList()).toMatchObject([{ matchID: 1, sportType: 1 }, { matchID: 2 }])
})

test('a pushed score leaves the flags of a watched match alone', async () => {
  await history().saveMatch(match(1, { isFavorite: true, isHaveRecord: true }))
  await history().saveMatch(match(1, { homeScoreAll: 3 }), { isInsert: false })
  const [row] = await history().getMatchInfoList()
  expect(row).toMatchObject({ homeScoreAll: 3, isFavorite: true, isHaveRecord: true })
})

test('a later save renews scores only, and moves the match up only when asked to', async () => {
  await history().saveMatch(match(1, { homeTeamName: "O'Neill 队", homeScoreAll: 0 }))
  await history().saveMatch(match(2))
  // Match 2 was saved later and comes first, so the second row is match 1. Its id shows below that
  // the row was updated and not replaced.
  const [, first] = await history().getMatchInfoList()
  vi.setSystemTime('2026-03-01T11:00:00+08:00')

  // Match 3 has no row and may not get one. Match 1 takes its new score but keeps its time, so an
  // hour later it is still below match 2.
  await history().saveMatch(match(3), { isInsert: false })
  await history().saveMatch(match(1, { homeScoreAll: 1 }), { editUpdateTime: false })
  expect(await matchIDs()).toEqual([2, 1])

  // Now the time is renewed as well and match 1 moves up. The team name isn't part of this save
  // and stays, with the quote that would break SQL put together as plain text.
  await history().saveMatch(match(1, { homeScoreAll: 2, hasLive: true }), { isInsert: false })
  expect((await history().getMatchInfoList())[0]).toMatchObject({
    id: first.id,
    homeTeamName: "O'Neill 队",
    homeScoreAll: 2,
    hasLive: true,
    createTime: '2026-03-01 10:00:00',
    updateTime: '2026-03-01 11:00:00',
  })
})

test('a failed write is reported and loses nothing else', async () => {
  await Promise.all([history().saveMatch(match(1)), history().saveMatch(match(2))])
  // Only the deletion of match 2 fails, but ROLLBACK ends the whole transaction, so match 1 comes
  // back with it.
  await execute(`CREATE TRIGGER full BEFORE DELETE ON watch_history_match WHEN old.matchID = 2
    BEGIN SELECT RAISE(ROLLBACK, 'disk full'); END`)

  const both = [1, 2].map((matchID) => HistDelModel.of({ matchID, sportType: 0 }))
  const outcomes = await Promise.all([history().deleteMatchById(both), history().saveMatch(match(3))])

  // The deletion answers false instead of throwing, and the save that was queued beside it still
  // goes through.
  expect(outcomes).toEqual([false, true])
  expect(toastOverlay.value?.message).toContain('保存失败')
  expect(await matchIDs()).toEqual([3, 2, 1])
})

test('an unreadable row does not hide the others', async () => {
  await Promise.all([history().saveMatch(match(1)), history().saveMatch(match(2))])
  // The text doesn't fit what the model expects in `status`, so this row can't be turned into a
  // match and is left out of the list.
  await execute("UPDATE watch_history_match SET status = 'x' WHERE matchID = 2")
  expect(await matchIDs()).toEqual([1])
})

test('content comes back in pages of ten, without what the user has shielded', async () => {
  for (let n = 1; n <= 25; n++) await history().saveNewsHistory(item(`c${n}`), 1)
  // Saving c3 again moves it to the top without a second row. Page 1 is then c3 and c25 to c17,
  // page 2 is c16 to c7, and five are left for page 3.
  await history().saveNewsHistory(item('c3'), 1)
  expect((await page(3)).map(({ contentID }) => contentID)).toEqual(['c6', 'c5', 'c4', 'c2', 'c1'])

  CacheUserTool.user = UserDataModel.of({ id: '7' })
  const shield = ShieldDataModel.of({ targetType: 2, contentID: 'c25', publishDate: '2026-03-01' })
  await new ShieldReqService().saveShieldRecord(shield)
  await history().deleteById(['c1'])
  // Without c1 there are 24 rows, cut into 10, 10 and 4. The shielded c25 is taken out after the
  // cut, so page 1 has 9 and nothing moves up from page 2. Only the empty page marks the end.
  expect((await Promise.all([1, 2, 3, 4].map(page))).map(({ length }) => length)).toEqual([9, 10, 4, 0])
})

test('an item keeps its author and media through later saves and updates', async () => {
  const user = { id: '9', nickName: '小王', isFavorite: true }
  await history().saveNewsHistory(item('c', { user, mediaList: [{ bigImg: 'old' }] }), 3)
  // A save with media replaces the whole earlier list, so `old` is gone. The next save brings none
  // and leaves a and b in place.
  await history().saveNewsHistory(item('c', { user, mediaList: [{ bigImg: 'a' }, { bigImg: 'b' }] }), 3)
  await history().saveNewsHistory(item('c', { user }), 3)
  // An update without a row is passed over and doesn't stop the one after it. The empty name
  // doesn't overwrite the stored one.
  await history().updateNewsById([
    HistUpdateModel.of({ contentID: 'gone', likeCount: 1 }),
    HistUpdateModel.of({ contentID: 'c', likeCount: 5, nickName: '' }),
  ])

  expect((await history().listWatchHistoryNews(1)).list).toMatchObject([
    { displayType: 3, displayDatas: [{ likeCount: 5, user, mediaList: [{ bigImg: 'a' }, { bigImg: 'b' }] }] },
  ])

  // The media have to go with the items, or the same content, saved again without any, would come
  // back with a and b.
  await history().delete()
  await history().saveNewsHistory(item('c'), 3)
  expect(await page(1)).toMatchObject([{ mediaList: [] }])
})
