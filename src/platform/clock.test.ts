/*
 * Runs the clock on fake timers to check the lag learnt from replies and the telling of a new day.
 * The lag outlives each case, so the one that expects exactly 0 comes first.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { learnServerTime, serverNow, watchDay } from './clock'

const MINUTE_MS = 60_000

afterEach(() => {
  vi.useRealTimers()
})

test.each([
  ['that agrees is left alone', 0],
  ['five minutes fast is set right', 5 * MINUTE_MS],
  ['an hour slow is set right', -60 * MINUTE_MS],
])('a clock %s', (_, ahead) => {
  vi.useFakeTimers()
  const server = Date.parse('2026-05-10T20:00:00.400+08:00')
  vi.setSystemTime(server + ahead)
  // The answer took 300 ms; its header has no fractions.
  learnServerTime('Sun, 10 May 2026 12:00:00 GMT', Date.now() - 300)
  // Five minutes fast, the lag may lie between -300400 and -299100 ms; the earlier 0 is cut to
  // -299100, which leaves `serverNow` 900 ms ahead.
  expect(Math.abs(serverNow() - server)).toBeLessThanOrEqual(1000)
  learnServerTime(null, Date.now())
  expect(serverNow() === Date.now()).toBe(ahead === 0)
})

test('a new day is told once, at midnight, and nothing runs on when nobody listens', () => {
  vi.useFakeTimers()
  vi.setSystemTime(new Date(2026, 4, 10, 22))
  const listener = vi.fn()
  const leave = watchDay(listener)
  vi.advanceTimersByTime(120 * MINUTE_MS - 1)
  expect(listener).not.toHaveBeenCalled()
  vi.advanceTimersByTime(60 * MINUTE_MS)
  expect(listener).toHaveBeenCalledOnce()
  leave()
  expect(vi.getTimerCount()).toBe(0)
})

test('in the background no time passes, and a day that began there is told on return', () => {
  vi.useFakeTimers()
  vi.setSystemTime(new Date(2026, 4, 10, 23, 58))
  const page = Object.assign(new EventTarget(), { hidden: false })
  vi.stubGlobal('document', page)
  const listener = vi.fn()
  const leave = watchDay(listener)
  const hide = (hidden: boolean) => {
    page.hidden = hidden
    page.dispatchEvent(new Event('visibilitychange'))
  }
  // The ticks at 23:59 and 00:00 are one minute apart, so the new day isn't counted as begun while
  // away.
  vi.advanceTimersByTime(2 * MINUTE_MS)
  hide(true)
  vi.advanceTimersByTime(24 * 60 * MINUTE_MS)
  expect(listener.mock.calls).toEqual([[false]])
  // Ticks told nothing while hidden, so the last one heard was 24 hours ago, beyond the two-minute
  // limit.
  hide(false)
  expect(listener.mock.calls).toEqual([[false], [true]])
  leave()
  vi.unstubAllGlobals()
})
