/*
 * Checks the wording of times in the message centre and in the lists against one fixed moment, and
 * the limits of the unread badge.
 */
import { expect, test } from 'vitest'
import { chatTime, getNoReadCount, relativeTime } from './message_texts'

/**
 * Months count from 0, so 5 is June.
 */
const THURSDAY_NOON = new Date(2026, 5, 4, 12)

test.each([
  ['2026-06-04 11:59:31', '刚刚', '11:59'],
  ['2026-06-04 11:58:31', '1分钟前', '11:58'],
  ['2026-06-04 10:30:00', '2小时前', '10:30'],
  ['2026-06-03 23:59:00', '昨天', '昨天'],
  ['2026-06-02 23:00:00', '2天前', '星期二'],
  ['2026-05-31 12:00:00', '05-31', '2026-05-31'],
  ['2025-12-31 12:00:00', '2025-12-31', '2025-12-31'],
  ['2026-06-04 12:00:10', '1分钟后', '12:00'],
  ['2026-06-09 12:00:00', '5天后', '12:00'],
  ['soon', '', ''],
])('%s reads %s in the centre and %s in a list', (time, relative, chat) => {
  // The fixed moment is passed to both functions, so the results don't depend on the day the test
  // runs.
  expect([relativeTime(time, THURSDAY_NOON), chatTime(time, THURSDAY_NOON)]).toEqual([relative, chat])
})

test('the badge stops counting at 99', () => {
  expect([undefined, 0, 98, 99].map(getNoReadCount)).toEqual([undefined, undefined, '98', '99+'])
})
