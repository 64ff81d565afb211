/*
 * Checks the reading and formatting of dates, calendar day comparisons, the hours of the
 * notification prompt and the formatting of durations. Several tests set the clock or fix the
 * random numbers, and both are restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { TimeTool } from './time_tool'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

// The rows with an offset expect a local time zone of UTC+8: 19:30Z is 03:30 on the next day. A
// day that doesn't exist, such as 2023-02-29, is refused and doesn't roll over into March.
test.each([
  ['2024-03-05', '2024-03-05 00:00:00.000'],
  ['2024-03-05 19:30', '2024-03-05 19:30:00.000'],
  ['2024-03-05T19:30:07.1234567', '2024-03-05 19:30:07.123'],
  ['2024-03-05T19:30:00Z', '2024-03-06 03:30:00.000'],
  ['2024-03-05T19:30:00-03:30', '2024-03-06 07:00:00.000'],
  ['0001-01-01T00:00:00', '0001-01-01 00:00:00.000'],
  ['2023-02-29', ''],
  ['2024-03-05 19:61', ''],
  ['soon', ''],
  [undefined, ''],
])('the date text %s is %j in local time', (text, local) => {
  expect(TimeTool.formatDate(text, 'yyyy-MM-dd HH:mm:ss.SSS')).toBe(local)
})

test('single pattern letters are not padded', () => {
  expect(TimeTool.toMdhm2('2024-03-05 09:05:00')).toBe('3月5日 09:05')
  expect(TimeTool.toYYYYM('2024-11-05')).toBe('2024年11月')
})

test('each reader has its own answer to an unreadable date', () => {
  vi.setSystemTime(5000)
  expect(TimeTool.toMdhm('待定')).toBe('待定')
  expect(TimeTool.dateToMillisecondsSinceEpoch('待定')).toBe(0)
  expect(TimeTool.dateToEpoch('待定')).toBe(5000)
})

// Calendar days count, not hours: one minute across midnight is enough, and 46 hours still make
// one day.
test.each([
  ['2024-01-01T00:00', '2023-12-31T23:59', true],
  ['2024-03-01T23:00', '2024-02-29T01:00', true],
  ['2024-03-01T00:00', '2024-02-28T23:59', false],
  ['2024-01-01T00:00', '2022-12-31T00:00', false],
])('%s is the day after %s: %s', (a, b, expected) => {
  expect(TimeTool.isTomorrow(new Date(a), new Date(b))).toBe(expected)
})

test('the notification prompt keeps to the hours 6 to 18 of today', () => {
  const allowed = ['05:59', '06:00', '18:59', '19:00'].map((time) => {
    vi.setSystemTime(new Date(`2024-03-05T${time}`))
    return TimeTool.isPopNotifyTime()
  })
  expect(allowed).toEqual([false, true, true, false])

  // The lowest and a nearly highest draw must hit both ends of the range. The loop above has left
  // the clock on 5 March, which decides the day.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValueOnce(0.999)
  const drawn = [TimeTool.getPopNotifyBeginTime(), TimeTool.getPopNotifyBeginTime()]
  expect(drawn).toEqual([Date.parse('2024-03-05T06:00'), Date.parse('2024-03-05T18:00')])
  // Seven hours before 06:00 is 23:00 of the previous day.
  expect([drawn[0], drawn[0] - 7 * 3_600_000].map(TimeTool.millisIsToday)).toEqual([true, false])
})

test('durations', () => {
  // The sign is dropped, minutes and hours go on past 99, and incomplete seconds are cut: 59,999
  // ms is 59 seconds.
  expect([-75, 6000, undefined].map(TimeTool.second2MMSS)).toEqual(['01:15', '100:00', '00:00'])
  expect(['75', '7.5', 'x', ''].map(TimeTool.formatDuration)).toEqual(['01:15', '00:00', '00:00', '00:00'])
  expect([59_999, 3_599_999, 363_599_000].map(TimeTool.millionSecondHHMMSS)).toEqual([
    '00:00:59',
    '00:59:59',
    '100:59:59',
  ])
})
