/*
 * Runs the PIN page's state, the mode's timer and the navigator together on fake time, without
 * rendering a page. A helper mounts the state on the top route and feeds it typed text; the tests
 * then read the mode, the toast, the stored values and the open routes. These objects are shared
 * between tests, so the hooks around them set up and undo the mode, the lock and the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { TeenagerModeParametersModel } from '@/routes/entity/page_routers'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import { GuardianPin } from './guardian_pin'
import { TeenagerModePWState } from './teenager_mode_pw_state'

const MINUTE = 60_000
const PIN_PAGE = '/teenagerModePassword'
const isOn = () => TeenagerModeTool.isTeenagerMode({ showTip: false })

/**
 * Each pin is the field's whole value, not one keystroke. The 100 ms after it let a full field
 * clear, as input is ignored until then.
 */
function type(args: unknown, ...pins: string[]) {
  const state = new TeenagerModePWState({ args: args as TeenagerModeParametersModel }).mount(
    rootNavigator.top,
  )
  for (const pin of pins) {
    state.onChange(pin)
    vi.advanceTimersByTime(100)
  }
  return state
}

beforeEach(() => {
  // Noon is outside the night hours, so only the time spent watching can lock. Months count from
  // 0: 5 is June.
  vi.useFakeTimers({ now: new Date(2026, 5, 1, 12) })
  vi.spyOn(StatUtil, 'visitRecord').mockImplementation(() => {})
  rootNavigator.entries = [new Route(null, { name: '/index' })]
  rootNavigator.onGenerateRoute = (name, args) => new Route(null, { name, arguments: args })
})
afterEach(() => {
  TeenagerModeTool.setMode(false)
  rootNavigator.unlock()
  vi.useRealTimers()
})

test('the PIN is set by typing it twice, is not stored as typed, and turns the mode off again', () => {
  const set = TeenagerModeParametersModel.of({ isSetPassword: true })
  // The second entry differs, so the heading is back at the first step instead of asking for
  // confirmation.
  expect(type(set, '1234', '1235').heading).toBe('设置密码')
  expect([isOn(), toastOverlay.value?.message]).toEqual([false, '密码前后输入不一致，请重新输入'])
  // The first entry is cut to 1234, which the second then confirms.
  type(set, '12345', '1234')
  expect(isOn()).toBe(true)
  // 16 salt bytes make 32 hex digits, and 32 hash bytes make 64.
  expect(preferences.getString('TeenagerModePassword')).toMatch(/^[0-9a-f]{32}:[0-9a-f]{64}$/)

  type(TeenagerModeParametersModel.of({}), '0000')
  expect([isOn(), toastOverlay.value?.message]).toEqual([true, '密码错误'])
  type(TeenagerModeParametersModel.of({}), '1234')
  // An hour is past the 40 minutes, so a timer left running would have opened the PIN page.
  vi.advanceTimersByTime(60 * MINUTE)
  expect([isOn(), GuardianPin.matches('1234'), rootNavigator.top?.name]).toEqual([false, false, '/index'])
})

test('after 40 minutes nothing but the PIN gets past the lock', async () => {
  GuardianPin.save('1234')
  TeenagerModeTool.setMode(true)
  vi.advanceTimersByTime(39 * MINUTE)
  expect(rootNavigator.top?.name).toBe('/index')
  vi.advanceTimersByTime(MINUTE)

  // Back, a pop from code, a push and a restarted timer are tried in turn; the routes must stay as
  // they were, with one PIN page and not two.
  await rootNavigator.maybePop()
  G.pop()
  G.pushNamed('/mine')
  TeenagerModeTool.dealWithTimer()
  vi.advanceTimersByTime(1000)
  expect(rootNavigator.routes.map(({ name }) => name)).toEqual(['/index', PIN_PAGE])

  // The arguments are those the lock itself pushed, so the PIN ends the pause but leaves the mode
  // on.
  type(rootNavigator.top?.arguments, '1234')
  expect([isOn(), rootNavigator.top?.name]).toEqual([true, '/index'])
  expect(preferences.getInt('TeenagerModeTimeMinutes')).toBe(0)
})

test.each([
  [21, false],
  [22, true],
  [0, true],
  [5, true],
  [6, false],
])('at hour %i the first minute locks: %s', (hour, locks) => {
  // The clock is set before the mode is turned on. One minute is far below 40, so the hour alone
  // decides: 22 already locks, 6 no longer does.
  vi.setSystemTime(new Date(2026, 5, 1, hour))
  TeenagerModeTool.setMode(true)
  vi.advanceTimersByTime(MINUTE)
  expect(rootNavigator.top?.name === PIN_PAGE).toBe(locks)
})
