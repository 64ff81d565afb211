/*
 * Tests the two dialogs that may appear at start by counting the routes on the root navigator. The
 * navigator is emptied before each test, and time and permission are faked, so the prompt's result
 * follows from the stored times.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { LaunchAdvert } from '@/models/config/launch_page_model'
import { rootNavigator } from '@/platform/navigator'
import { preferences } from '@/platform/preferences'
import { System } from '@/platform/system'
import { hideNotice, selectImportantNotices } from '@/service/important_notices'
import { promptForNotifications, showImportantNotice } from './start_tasks'

const shell = { mounted: true }
const at = (time: string, day = 10) => new Date(`2025-03-${day}T${time}`).getTime()
const shown = () => rootNavigator.routes.length

beforeEach(() => {
  rootNavigator.entries = []
  // Only Date is faked; timers and promises run as usual, so the awaits below still finish.
  vi.useFakeTimers({ toFake: ['Date'] })
  vi.spyOn(System, 'permissionStatus').mockResolvedValue('denied')
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('shows only the first notice, unless it is hidden or the shell has gone, and once in a run', async () => {
  const [hidden, fresh] = ['7', '8'].map((advertID) =>
    LaunchAdvert.of({ advertID, nativeType: '8', startTimestamp: 0, endTimestamp: Date.now() }),
  )
  hideNotice(hidden)
  // The stored flag means "may be shown", so hiding writes false.
  expect(preferences.getBool('important_notice_show7')).toBe(false)
  selectImportantNotices([hidden, fresh])
  await showImportantNotice(shell)
  selectImportantNotices([fresh, hidden])
  // A shell that has gone shows nothing and does not use up the run's one showing, as the next
  // call proves.
  await showImportantNotice({ mounted: false })
  expect(shown()).toBe(0)
  await showImportantNotice(shell)
  await showImportantNotice(shell)
  expect(shown()).toBe(1)
})

// The prompt is due from the drawn time on, but not for long: 40 minutes later it still comes, a
// full hour later it does not.
it.each([
  ['12:00', '09:00', 1],
  ['08:59', '09:00', 0],
  ['18:40', '18:00', 1],
  ['19:00', '18:00', 0],
])('two starts at %s, with %s drawn, prompt %i times', async (now, drawn, prompts) => {
  vi.setSystemTime(at(now))
  // The last prompt lies 24 hours back, so the first call is free to prompt and the second must be
  // held back by what the first one stored.
  preferences.setJson('pop_notify_last_time', at(now) - 86_400_000)
  preferences.setJson('pop_notify_begin_time', at(drawn))
  await promptForNotifications(shell)
  await promptForNotifications(shell)
  expect(shown()).toBe(prompts)
})

it('draws the hour of a new day even at night, but not once notifications are allowed', async () => {
  vi.setSystemTime(at('05:30', 11))
  preferences.setJson('pop_notify_begin_time', at('09:00'))
  // Granted holds for the first call alone; the second falls back to the denied answer set before
  // each test.
  vi.mocked(System.permissionStatus).mockResolvedValueOnce('granted')
  await promptForNotifications(shell)
  expect(preferences.getInt('pop_notify_begin_time')).toBe(at('09:00'))
  await promptForNotifications(shell)
  // The draw for the 11th lands at 06:00 or later, and with the clock at 05:30 nothing is due yet.
  expect(preferences.getInt('pop_notify_begin_time')).toBeGreaterThanOrEqual(at('06:00', 11))
  expect(shown()).toBe(0)
})
