/*
 * Checks the lists of matches through the service's own calls: paging by day, the filter by sport
 * with the calendar's counts, and followed matches. Each test starts a service for itself.
 * Expected days are offsets from today, so the tests do not hang on the date on which they run.
 */
import { expect, test } from 'vitest'
import type { Json } from '../../core/call.ts'
import { startService } from '../../test_client.ts'
import { dayAt, dayText, timeText } from '../../world/dates.ts'

type Days = { headDate: string; matchInfos: Json[] }[]

const days = (...offsets: number[]) => offsets.map((offset) => dayText(dayAt(offset)))
const midnight = (offset: number) => `${timeText(dayAt(offset))}.000`

// Day 2 has no matches, so the page after day 1 starts at day 3. The anchor day is not repeated,
// which is why the page back from -1 ends at -2, and after day 14 nothing is left.
test.each([
  ['opens around today', {}, days(-1, 0, 1)],
  ['pages on over the empty day', { DisplayDate: midnight(1), isFuture: true }, days(3, 4, 5)],
  ['pages back', { DisplayDate: midnight(-1), isFuture: false }, days(-4, -3, -2)],
  ['ends', { DisplayDate: midnight(14), isFuture: true }, []],
])('the list %s', async (_, body, expected) => {
  const { call } = await startService()
  const { data } = await call<Days>('MatchList', { IsHot: true, ...body })
  expect(data.map((day) => day.headDate)).toEqual(expected)
})

test('a day holds the sports asked for, and the calendar counts the same matches', async () => {
  const { call, control } = await startService()
  await control('addMatches', { count: 500, sportType: 3, day: -1 })
  // The list must win over the single sport: were sportType 2 applied, the added matches of sport
  // 3 would be missing below.
  const filter = { sportType: 2, sportTypes: [2, 3, 4] }
  const { data: rows } = await call<Json[]>('MatchListByDate', { ...filter, date: midnight(-1) })
  const { data: month } = await call<Json[]>('MatchCalendar', { ...filter, month: midnight(-1) })
  expect(new Set(rows.map((row) => row.sportType))).toEqual(new Set([2, 3]))
  // The 500 added matches and one more row of that day.
  expect(month).toContainEqual({ date: timeText(dayAt(-1)), matchCount: 501 })
})

test('a followed match reads back, for that user only', async () => {
  const { call, world } = await startService()
  const [fan, other] = ['1001', '1002'].map((id) => ({ token: world.users.signIn(id).accessToken }))
  const { id } = world.showcase.overtime
  const named = { FavoriteType: 5, FavoriteID: String(id), SportType: 1 }

  expect((await call('UserFavoriteCreate', { ...named, SportType: 0 }, fan)).status).toBe(0)
  await call('UserFavoriteCreate', named, fan)
  // The match was followed twice, with different sport types, and must still be listed once:
  // toMatchObject compares the length of arrays too.
  expect((await call('MyFavoriteMatch', {}, fan)).data).toMatchObject([
    { matchInfos: [{ matchID: id, isFavorite: true }] },
  ])
  expect((await call('MyIsFavorite', { ...named, Ids: [String(id), '1'] }, fan)).data).toEqual([
    { id: String(id), isFavorite: true },
    { id: '1', isFavorite: false },
  ])
  // The second user has followed nothing, so a follow that leaked between users would show here.
  expect((await call('MyFavoriteMatch', {}, other)).data).toEqual([])

  await call('UserFavoriteDelete', named, fan)
  expect((await call('MatchUserInfo', { MatchID: id, sportType: 1 }, fan)).data.isFavorite).toBe(false)
})
