/*
 * Pins down how raw status numbers become texts, coarse states and score rules for each sport, and
 * what unknown numbers fall back to. The tables feed one status through several methods of
 * `MatchStatusType`, since screens may get it as number, text or nothing. The same number means
 * different things by sport, so each row names its sport first.
 */
import { expect, test } from 'vitest'
import { BasketMatchType } from './basketball_enums'
import { MatchStatusType, MatStateType } from './match_status'
import { SportType, SportTypeTool } from './sport_type'
import { WebSocketAction } from './web_socket_action'

const { football, basketball, badminton, volleyball } = SportType
const { noStart, playing, end, postponed } = MatStateType

type Case = [
  sport: number | undefined,
  status: string | number | undefined,
  periods: { quarter?: number; otQuarter?: number },
  text: string,
  state: MatStateType,
]

// Statuses may come as text, so '11' reads like 11. The periods change only the wording:
// basketball's status 1 is the first quarter by default, but plainly in progress when the game has
// a single period.
test.each<Case>([
  [football, '11', {}, '点球决战', playing],
  [football, 19, {}, '弃权', end],
  [football, 13, {}, '延期', postponed],
  [football, 12, {}, '未知比赛状态', noStart],
  [football, 'Break', {}, '未知比赛状态', noStart],
  [football, '', {}, '未开始', noStart],
  [football, undefined, {}, '未开始', noStart],
  [undefined, 4, {}, '未开始', noStart],
  [basketball, 1, {}, '第一节', playing],
  [basketball, 0, { quarter: 1 }, '未开始', noStart],
  [basketball, 1, { quarter: 1 }, '进行中', playing],
  [basketball, 3, { quarter: 1 }, '第二节', playing],
  [basketball, 2, { quarter: 2 }, '上半场结束', playing],
  [basketball, 9, { quarter: 2, otQuarter: 1 }, '完场', end],
  [basketball, 10, { quarter: 2, otQuarter: 2 }, '加时2', playing],
  [basketball, 11, { otQuarter: 2 }, '加时2（完）', end],
  [basketball, 11, { otQuarter: 0 }, '加时（完）', end],
  [badminton, 1, {}, '进行中', playing],
  [badminton, 3, { quarter: 3 }, '第3局 进行中', playing],
  [volleyball, 2, { quarter: 3 }, '完赛', end],
  [5, 2, {}, '未知比赛状态', end],
])('sport %s in status %j with %j reads %s', (sport, status, periods, text, state) => {
  expect(MatchStatusType.getStatusStr(sport, status, periods)).toBe(text)
  // The coarse state is found without the periods. Sport 5 is unknown, yet its status 2 still
  // counts as ended while its text is the unknown one.
  expect(MatchStatusType.getMatchStatus(sport, status)).toBe(state)
})

test('unknown numbers have their fallbacks', () => {
  // The methods are handed to `map` bare, so they have to work without their class as `this` and
  // ignore the index that comes along.
  expect([0, 2, 7, undefined].map(MatchStatusType.getBBPausedNameByValue)).toEqual(['', '主队暂停', '', ''])
  expect([1, 9].map(BasketMatchType.getName)).toEqual(['三人篮球', '标准篮球'])
  expect([0, 4, 5].map(SportTypeTool.getByValue)).toEqual([football, volleyball, undefined])
})

test("a match page's push kinds are the caller's to change", () => {
  // Removes the first kind from the returned array. The next call must still bring all three, so
  // the list can't be shared between calls.
  WebSocketAction.getMatchDetailAllAction(football).shift()
  expect(WebSocketAction.getMatchDetailAllAction(football)).toEqual([
    'FBScore',
    'FBMatchEvent',
    'FBMatchStat',
  ])
  expect(WebSocketAction.getMatchDetailAllAction(badminton)).toEqual([])
})

// Status 13 shows the rule: without goals there is no score, with 12 there is one.
test.each([
  [football, 0, 0, false],
  [football, 4, 0, true],
  [football, 13, 0, false],
  [basketball, 13, 0, false],
  [basketball, 13, 12, true],
  [football, 5, 0, true],
  [badminton, 8, 0, false],
  [undefined, 4, 0, false],
])('sport %s in status %i with %i goals has a score: %s', (sport, status, homeScoreAll, hasScore) => {
  expect(MatchStatusType.hasScore(sport, status, { homeScoreAll })).toBe(hasScore)
})

/**
 * Covers absent, empty, non-numeric and negative values, then 0 to 20, so a status missing from a
 * row below is checked to be out.
 */
const STATUSES = [undefined, '', 'Break', -1, ...Array(21).keys()]

test.each([
  [football, [4, 6, 10, 14, 19], [19], [6, 13, 15]],
  [basketball, [9, 11, 13, 15, 18], [18], [13, 14, 16]],
  [badminton, [2, 5, 7, 9], [9], [5, 6, 8]],
  [volleyball, [2, 5, 7, 9], [9], [5, 6, 8]],
  // Of an unknown sport only the coarse state is known.
  [5, [2, 9], [], []],
  [undefined, [], [], []],
])('of sport %s, the statuses %j are over, %j walkovers, and %j have a score only with goals', (...row) => {
  const [sport, over, walkovers, scorelessWithoutGoals] = row
  // Collects the statuses that have a score at the given number of home goals.
  const scored = (homeScoreAll: number) =>
    STATUSES.filter((status) => MatchStatusType.hasScore(sport, status, { homeScoreAll }))
  expect(STATUSES.filter((status) => MatchStatusType.isOver(sport, status))).toEqual(over)
  expect(STATUSES.filter((status) => MatchStatusType.isWalkover(sport, status))).toEqual(walkovers)
  // What has a score at one goal but not at none are the statuses where the goals decide, for
  // football 6, 13 and 15.
  expect(scored(1).filter((status) => !scored(0).includes(status))).toEqual(scorelessWithoutGoals)
})
