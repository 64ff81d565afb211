/*
 * Tests where a list of match days opens and how it pages, renews, recovers and takes in moved
 * matches. The tests of MatchDaysState mount it with a fake request, wait for the first load, then
 * drive it through its methods or through events, and unmount it at the end. jumpToNext and
 * renewDays are called on their own.
 */
import { expect, test, vi } from 'vitest'
import { SocketReconnectedEBModel } from '@/common/events'
import { PageIndexType } from '@/common/page_index_type'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { comeback, noteLoss } from '@/platform/comeback'
import { toastOverlay } from '@/platform/overlay'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { jumpToNext, MatchDaysState } from './match_days_state'
import { type DaysQuery, renewDays } from './renew_days'

const NOW = new Date(2026, 4, 10, 20).getTime()
const [OVER, POSTPONED, AHEAD] = [4, 13, 0]

/** A day for each list of statuses, the second one today. */
function days(...statuses: number[][]): MatDataModel[] {
  // Months count from 0, so day 0 is 9 May 2026 and day 1 is 10 May, the date of NOW. Their ids
  // start at 1 and 101, and their matches at 20:10, a minute apart.
  return statuses.map((ofDay, day) => {
    const date = TimeTool.formatYYYYMMDD(new Date(2026, 4, 9 + day))
    const matchInfos = ofDay.map((status, at) => ({
      matchID: 100 * day + at + 1,
      sportType: 0,
      status,
      date: `${date} 20:${10 + at}:00`,
    }))
    return MatDataModel.fromJson({ displayDate: `${date} 00:00:00`, matchInfos })
  })
}
const MANY = Array(9).fill(AHEAD)

// The offsets come from a header of 60 and a card of 210: 60 + 210 = 270, or 120 + 210 = 330 where
// the next match opens the second day. When little follows, 750 - 330 = 420 would be scrolled off
// and 750 of 1170 left, which isNearEnd must find too little.
test.each([
  ['with the match before it in view', days([OVER, OVER], [OVER, AHEAD, ...MANY]), [5, 270]],
  ['with the headers above the first of a day', days([OVER, OVER], MANY), [4, 330]],
  ['past a postponed match', days([OVER, POSTPONED], MANY), [4, 330]],
  ['at the top when the first match is next', days(MANY), [0, 0]],
  ['at the top when little follows', days([OVER, OVER, OVER], [AHEAD, AHEAD]), [0, 0]],
  ['at the top when all is over', days([OVER, OVER, OVER, OVER, OVER]), [0, 0]],
])('opens %s', (_, list, expected) => {
  expect(jumpToNext(list, NOW)).toEqual(expected)
})

test('pages both ways from its edges, and a failed page is asked for again', async () => {
  const [first, second, third, fourth] = days([OVER], [OVER], [AHEAD], [AHEAD])
  const request = vi.fn<(query: DaysQuery) => Promise<MatDataModel[] | undefined>>()
  request.mockResolvedValueOnce([second, third])
  const state = new MatchDaysState({ request }).mount()
  await vi.waitFor(() => expect(state.days).toHaveLength(2))

  request.mockRejectedValueOnce(new Error('cut off'))
  state.controller.beginLoading()
  await state.loadLater()
  expect(state.controller.footerStatus).toBe('failed')
  request.mockResolvedValueOnce([fourth])
  state.controller.beginLoading()
  await state.loadLater()
  request.mockResolvedValueOnce([first])
  await state.loadEarlier()
  expect(state.days).toEqual([first, second, third, fourth])
  request.mockResolvedValueOnce([])
  state.controller.beginLoading()
  await state.loadLater()
  expect(state.controller.footerStatus).toBe('noMore')

  const later = { date: third.displayDate, isFuture: true }
  const earlier = { date: second.displayDate, isFuture: false }
  // The later query occurs twice because the failed page added no day, so the edge stayed at the
  // third. The last query starts from the fourth day, which the second try brought.
  expect(request.mock.calls.map(([query]) => query)).toEqual([
    {},
    later,
    later,
    earlier,
    { date: fourth.displayDate, isFuture: true },
  ])
  state.unmount()
})

test('after a gap in the pushes all that is shown loads again, and the user keeps their place', async () => {
  const all = days([OVER], [OVER], [AHEAD], [AHEAD], [AHEAD])
  const request = async ({ date = '', isFuture }: DaysQuery) => {
    const at = all.findIndex(({ displayDate }) => displayDate === date)
    // Without a date the answer is days 1 and 2; with one, it is at most the single day next to it
    // on the side asked for.
    const [from, to] = isFuture === undefined ? [1, 3] : isFuture ? [at + 1, at + 2] : [at - 1, at]
    // Were all[3] itself handed out, the match added to it below would show without a reload.
    return all.slice(Math.max(0, from), to).map((day) => day.clone())
  }
  const state = new MatchDaysState({ request }).mount()
  const dates = () =>
    state.days.map(({ displayDate }) => all.findIndex((day) => day.displayDate === displayDate))
  await vi.waitFor(() => expect(dates()).toEqual([1, 2]))
  await state.loadLater()
  await state.loadEarlier()
  expect(dates()).toEqual([0, 1, 2, 3])
  const { jump } = state.controller
  all[3].matchInfos?.push(MatInfoDataModel.of({ matchID: 999, sportType: 0 }))
  G.eventBus.fire(new SocketReconnectedEBModel())
  await vi.waitFor(() => expect(state.days[3].matchInfos).toHaveLength(2))
  // Renewing reads days 1 and 2, then 0, then 3, where the shown days end. It sets no jump, so the
  // one left by loadEarlier must still stand; starting over would have set a new one.
  expect([dates(), state.controller.jump]).toEqual([[0, 1, 2, 3], jump])
  state.unmount()
})

test('days that failed come by themselves, without a spinner or a word about another failure', async () => {
  const request = vi.fn<() => Promise<MatDataModel[] | undefined>>().mockRejectedValue(new Error('cut off'))
  const state = new MatchDaysState({ request }).mount()
  await vi.waitFor(() => expect(state.phase).toBe('failed'))
  const phases: string[] = []
  // Notes a phase when it differs from the last one noted. The second undefined leaves "empty" as
  // it is, so four replies give three phases.
  state.addListener(() => phases.at(-1) === state.phase || phases.push(state.phase))
  const toast = vi.spyOn(G, 'toast')
  for (const reply of [undefined, [], undefined, days(MANY)]) {
    request.mockResolvedValue(reply)
    const { loads } = state.controller
    noteLoss(undefined)
    comeback.notifyListeners()
    await vi.waitFor(() => expect(state.controller.loads).toBe(loads + 1))
  }
  expect([phases, toast.mock.calls]).toEqual([['failed', 'empty', 'ready'], []])
  state.unmount()
})

test('renewing ends with a server that sends the same days whatever it is asked', async () => {
  const all = days([OVER], [OVER], [AHEAD])
  const read = vi.fn(async () => all.slice(0, 2))
  expect(await renewDays(all, read)).toEqual(all.slice(0, 2))
  // The first read ends at the second day, short of the third. The next page ends there too, which
  // breaks the loop; without that it would never end.
  expect(read).toHaveBeenCalledTimes(2)
})

test('a match that is moved goes to its new day, and is left to the next page past the end', async () => {
  const request = vi.fn<() => Promise<MatDataModel[]>>().mockResolvedValueOnce(days([AHEAD, AHEAD], [AHEAD]))
  const state = new MatchDaysState({ request }).mount()
  await vi.waitFor(() => expect(state.phase).toBe('ready'))
  const moveTo = async (date: string) => {
    const moved = MatInfoDataModel.of({ matchID: 1, sportType: 0, date })
    new ScorePushReqService().joinScorePush([moved], PageIndexType.listPages)
    await G.sleep(0)
    return state.days.map(({ matchInfos }) => matchInfos?.map(({ matchID }) => matchID))
  }
  // Match 1 comes before 101 because 09:00 sorts before 20:10. The next move, to 11 May, is past
  // the last shown day, so the match leaves the list.
  expect(await moveTo('2026-05-10 09:00:00')).toEqual([[2], [1, 101]])
  expect(await moveTo('2026-05-11 09:00:00')).toEqual([[2], [101]])
  state.unmount()
})

test('a refresh without an answer keeps the days and returns to the current match', async () => {
  const shown = days([OVER, OVER], [OVER, OVER], [AHEAD, ...MANY], MANY)
  const request = vi.fn<() => Promise<MatDataModel[] | undefined>>().mockResolvedValueOnce(shown)
  request.mockResolvedValueOnce(undefined)
  // The days have fixed dates, so without a fixed clock the current match would depend on when the
  // test runs.
  vi.setSystemTime(NOW)
  const state = new MatchDaysState({ request }).mount()
  await vi.waitFor(() => expect(state.phase).toBe('ready'))
  const start = state.controller.jump
  expect(start?.index).toBeGreaterThan(0)
  // Moves away first, since otherwise a jump that was never touched would pass for a return.
  state.controller.jumpTo(0)
  await state.reload()
  expect(state).toMatchObject({ days: shown, controller: { jump: start } })
  expect(toastOverlay.value?.message).toBe('加载失败')
  state.unmount()
  vi.useRealTimers()
})
