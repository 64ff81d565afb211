/*
 * Tests the match calendar's state against faked requests, and the text a row shows for a match's
 * status. Most tests mount a state through open, act on it or fire an event, and then look at the
 * calls made and the day listed. The state reacts to the app's event bus and to shared notifiers,
 * so events are fired there and not on the state itself.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { OwnThingEBModel } from '@/common/events'
import { FtbStatus } from '@/common/match_status'
import * as pickers from '@/components/pickers/pickers'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import { MatCalModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchMovedEventModel } from '@/models/match/match_moved_event_model'
import { comeback, noteLoss } from '@/platform/comeback'
import { Provider } from '@/platform/notifier'
import { MedicHistoryNoti } from '@/provider/page_notis'
import { RequestMatch } from '@/request/request_match'
import { MatCalPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { stateText } from './mat_cal_row'
import { MatCalState } from './mat_cal_state'

/**
 * Both fakes answer from what they were asked. A day returns one match dated with the requested
 * date, so the list tells which request filled it. A month returns 12 matches on its 5th and
 * nothing for other days: '2030-03-01' gives '2030-03-05'.
 */
function serve() {
  const days = vi
    .spyOn(RequestMatch.prototype, 'getMatchListByDate')
    .mockImplementation(async (date) => [MatInfoDataModel.of({ date: String(date) })])
  const months = vi
    .spyOn(RequestMatch.prototype, 'getMatchCalendar')
    .mockImplementation(async (month) => [
      MatCalModel.of({ date: `${month.slice(0, 7)}-05`, matchCount: 12 }),
    ])
  return { days, months }
}

async function open(displayDate: string) {
  // Unmounted when the test ends, so that events fired by a later test do not reach this state.
  const state = new MatCalState({ args: MatCalPageRouter.of({ displayDate }) }).mount()
  onTestFinished(() => state.unmount())
  await vi.waitFor(() => expect(state.matches.phase).toBe('ready'))
  return state
}

const listed = (state: MatCalState) => state.matches.value?.[0].date

test('another month loads its counts and keeps the day; the arrows stop at the year 2000', async () => {
  const { months } = serve()
  const state = await open('2000-01-16 19:30:00')
  state.calendar.previousPage()
  // The month before January 2000 is out of range, so the one call is still that of the opening,
  // with the time of day cut to midnight.
  expect(months.mock.calls).toEqual([['2000-01-16 00:00:00.000', 0]])

  // Months count from 0 in Date, so this picks 1 March 2030.
  vi.spyOn(pickers, 'pickDate').mockResolvedValue(new Date(2030, 2))
  await state.pickMonth()
  await vi.waitFor(() => expect(state.countText(new Date(2030, 2, 5))).toBe('12场'))
  // The 6th has no count and reads as empty, and the listed match is still that of 16 January
  // 2000: picking a month does not choose a day.
  expect([state.countText(new Date(2030, 2, 6)), listed(state)]).toEqual(['', '2000-01-16 00:00:00.000'])

  state.showToday()
  expect(state.calendar.displayDate.toDateString()).toBe(state.selectedDay.toDateString())
})

test('counts that are missing come by themselves, and stay when another try fails', async () => {
  const { months } = serve()
  // Uses up the request made on opening, which leaves the counts blank.
  months.mockRejectedValueOnce(new Error('lost'))
  const state = await open('2030-03-01')
  const shown = () => state.countText(new Date(2030, 2, 5))
  expect(shown()).toBe('')
  // Try 2 succeeds and fills in the count. The rejection queued at the end of that pass makes try
  // 3 fail, and the count must still be there afterwards.
  for (const tries of [2, 3]) {
    noteLoss(undefined)
    comeback.notifyListeners()
    await vi.waitFor(() => expect([months.mock.calls.length, shown()]).toEqual([tries, '12场']))
    months.mockRejectedValueOnce(new Error('lost'))
  }
})

test('a late reply does not replace the day chosen since; a new challenge round loads that day again', async () => {
  const { days } = serve()
  const state = await open('2030-03-01')
  let answerLate = (_: MatInfoDataModel[]) => {}
  // Holds back the reply for 2 March until answerLate is called; the request for 3 March is
  // answered by the usual fake.
  days.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)))
  state.select(new Date(2030, 2, 2))
  state.select(new Date(2030, 2, 3))
  await vi.waitFor(() => expect(listed(state)).toMatch('2030-03-03'))
  answerLate([MatInfoDataModel.of({ date: '2030-03-02' })])
  // A turn of the timer lets the late reply run through its promise callbacks. Without it the
  // check below could pass before the reply was handled.
  await new Promise((resolve) => setTimeout(resolve))
  expect(listed(state)).toMatch('2030-03-03')

  days.mockRejectedValueOnce(new Error('offline'))
  G.eventBus.fire(LeitaiChangedEventModel.of({}))
  // Four calls: the opening, 2 March, 3 March and the reload set off by the event. The reload
  // fails, and the list of 3 March stays.
  await vi.waitFor(() => expect(days).toHaveBeenCalledTimes(4))
  expect(listed(state)).toMatch('2030-03-03')
})

test.each([
  ['is moved', () => G.eventBus.fire(MatchMovedEventModel.of({ match: new MatInfoDataModel() }))],
  ['the user creates', () => G.eventBus.fire(OwnThingEBModel.of({ kind: 'match' }))],
])('a match that %s is counted and listed anew', async (_, happen) => {
  const { days, months } = serve()
  await open('2030-03-01')
  happen()
  // One call each from the opening and one each from the event.
  await vi.waitFor(() => expect([days.mock.calls.length, months.mock.calls.length]).toEqual([2, 2]))
})

test('a failed load keeps the matches only if they are those of the chosen day', async () => {
  const { days } = serve()
  const state = await open('2030-03-01')
  days.mockRejectedValue(new Error('offline'))
  // The same day again: a second request goes out and fails, but the matches belong to this day
  // and stay. The next day has none to fall back on, so its failure shows.
  state.select(new Date(2030, 2, 1))
  await new Promise((resolve) => setTimeout(resolve))
  expect([days.mock.calls.length, listed(state)]).toEqual([2, '2030-03-01 00:00:00.000'])
  state.select(new Date(2030, 2, 2))
  await vi.waitFor(() => expect(state.matches.phase).toBe('failed'))
})

test('a calendar gets its highlight back from one that was opened above it', async () => {
  serve()
  const below = await open('2030-03-01')
  // The second calendar takes over the shared highlight with its own day. didPopNext, called as if
  // it had been closed, must set 1 March again.
  await open('no date')
  below.didPopNext()
  expect(Provider.of(MedicHistoryNoti).firstCurrentPageTime).toEqual(new Date(2030, 2, 1))
})

// The flags are highlights, then replay. The last row has both and still reads as the first half,
// since videos are named for an ended match alone.
test.each([
  [FtbStatus.FinishTheField, true, true, '集锦 回放'],
  [FtbStatus.FinishTheField, false, true, '回放'],
  [FtbStatus.FinishTheField, true, false, '集锦'],
  [FtbStatus.FinishTheField, false, false, '已结束'],
  [FtbStatus.FirstHalf, true, true, '上半场'],
])(
  'status %i with highlights %s and replay %s reads %s',
  (status, isHaveCollectVideo, isHaveRecord, text) => {
    expect(stateText(MatInfoDataModel.of({ sportType: 0, status, isHaveCollectVideo, isHaveRecord }))).toBe(
      text,
    )
  },
)
