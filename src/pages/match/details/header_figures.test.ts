/*
 * Checks the texts that the match header and its collapsed bar derive from a match: the status
 * line with its clock, the three bar texts, the pre-start test and the score. The functions are
 * pure, so each case is a handful of fields laid over a default match.
 */
import { expect, it } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { getBarTexts, getScore, getStatusLine, isPreStart } from './header_figures'

type Fields = Partial<MatDetailModel>
/**
 * A football match at 2 to 1, unless the fields say otherwise.
 */
const match = (fields: Fields) =>
  MatDetailModel.of({ sportType: 0, homeScoreAll: 2, awayScoreAll: 1, ...fields })

// With time 45, minute 12 of the second half reads 45 + 12 = 57, and minute 46 would pass 90, so
// it reads 90+. A clock that runs down shows 45 - 12 = 33 and stops at 0. A negative or unknown
// minute gives no clock, and so no blinking.
it.each<[Fields, number | undefined, string, boolean]>([
  [{ status: 1 }, 0, '上半场 1', true],
  [{ status: 3, time: 45 }, 12, '下半场 57', true],
  [{ status: 3 }, 12, '下半场 42', true],
  [{ status: 3, time: 45 }, 46, '下半场 90+', true],
  [{ status: 3, time: 45, isMatchTimeDown: true }, 12, '下半场 33', true],
  [{ status: 3, time: 45, isMatchTimeDown: true }, 50, '下半场 0', true],
  [{ status: 1 }, -3, '上半场', false],
  [{ status: 1 }, undefined, '上半场', false],
  [{ status: 2 }, 50, '中场', false],
  [{ sportType: 1, status: 1, proceedTime: 61 }, undefined, '第一节  01:01', true],
  [{ sportType: 1, status: 2, proceedTime: 61 }, undefined, '第一节完', false],
])('%j, %s minutes into the half: "%s"', (fields, elapsed, text, blinks) => {
  // The status line leaves blinks out when there is no clock, so the default of false is spread in
  // first.
  expect({ blinks: false, ...getStatusLine(match(fields), undefined, elapsed) }).toEqual({ text, blinks })
})

// The same status number differs by sport: 13 is put off in football, but called off in
// basketball, where the score stays.
it.each<[Fields, string]>([
  [{ status: 0 }, '|VS|'],
  [{ status: 13 }, '|VS|'],
  [{ sportType: 1, status: 14 }, '|VS|'],
  [{ sportType: 1, status: 13 }, '2|取消|1'],
  [{ status: 3 }, '2|-|1'],
  [{ status: 4 }, '2|完场|1'],
])('the bar of %j reads %s', (fields, texts) => {
  expect(getBarTexts(match(fields)).join('|')).toBe(texts)
  expect(isPreStart(match(fields))).toBe(texts === '|VS|')
})

// The loaded match still says 0, but the cache entry says 1, and the entry wins.
it('a pushed kick-off ends the pre-start form', () => {
  expect(isPreStart(match({ status: 0 }), new MatchWebSocketCache(match({ status: 1 }).toMatchInfo()))).toBe(
    false,
  )
})

it('a net sport shows the points of the set in play, and the sets once it is over', () => {
  // The missing away points of the set count as 0.
  const scores = [1, 2].map((status) => getScore(match({ sportType: 4, status, quarterHomeScore: 17 })))
  expect(scores).toEqual(['17 - 0', '2 - 1'])
})
