/*
 * Checks when loaders and paged lists load again by themselves: after the user's own changes,
 * after lost loads and after a gap in the pushes. The tests fire events on the shared bus and
 * count the calls of a mocked request. Each one unmounts its loader at the end, since the bus
 * outlives the test.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { OwnThingEBModel, SocketReconnectedEBModel } from '@/common/events'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { nextMoment } from '@/platform/moment'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Loader } from './loader'
import { PagedList, type PageStart } from './paged_list'

test('a list loads again, as far as it was read, when the user renames a thing that it names', async () => {
  // Page 1 holds match 1 with away team 7, page 2 holds match 2 with away team 8, and later pages
  // are empty.
  const request = vi.fn(async ({ page }: PageStart<MatInfoDataModel>) =>
    page > 2 ? [] : [MatInfoDataModel.of({ matchID: page, homeTeamID: 5, awayTeamID: page + 6 })],
  )
  const list = new PagedList<MatInfoDataModel>({ request }).mount()
  const asks = (times: number) => vi.waitFor(() => expect(request).toHaveBeenCalledTimes(times))
  await asks(1)
  await vi.waitFor(() => expect(list.items).toHaveLength(1))
  await list.loadMore()
  request.mockClear()
  // What else is new about a team doesn't show in its matches.
  const others = [{ kind: 'team', id: '8' }, { kind: 'match', id: '5' }, { kind: 'match' }] as const
  // Team 8 is on page 2, but without a rename the key would have to be exactly `teamid`, and
  // `awayTeamID` is not. No record has match 5, though a home team has that number, and a change
  // without an id equals no value.
  for (const news of others) G.eventBus.fire(OwnThingEBModel.of(news))
  // The number 1 does occur, but as a `matchID`, which doesn't end in `teamid`.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'team', id: '1', isRenamed: true }))
  expect(request).not.toHaveBeenCalled()
  // This team is named on page 2 alone. Two requests show that both pages are read again.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'team', id: '8', isRenamed: true }))
  await asks(2)
  expect(list.items.map(({ matchID }) => matchID)).toEqual([1, 2])
  list.unmount()
})

test('a burst of changes loads twice, and what could not be loaded waits for the network or the user', async () => {
  // Answers how many times it has been called, this call included, so the value shown tells which
  // load it came from.
  const request = vi.fn(async () => request.mock.calls.length)
  const loader = new Loader<number>({ request, shows: 'team', goesOn: true }).mount()
  const change = () => G.eventBus.fire(OwnThingEBModel.of({ kind: 'team', id: '5' }))
  const shows = (loads: number) => vi.waitFor(() => expect(loader.value).toBe(loads))
  await shows(1)
  // All 16 changes come in one go, before any load can end. The value goes from 1 to 3: two loads,
  // not sixteen.
  for (let member = 0; member < 16; member++) change()
  await shows(3)

  NetStateTool.currentState = 'none'
  change()
  NetStateTool.currentState = 'wifi'
  await shows(4)
  // The fifth request fails, so the value stays at 4 until the return to the page makes the sixth.
  // A second return finds nothing left to make up for.
  request.mockRejectedValueOnce(new Error('lost'))
  change()
  await vi.waitFor(() => expect(request).toHaveBeenCalledTimes(5))
  await new Promise((resolve) => setTimeout(resolve))
  loader.didReturn()
  await shows(6)
  loader.didReturn()
  expect(request).toHaveBeenCalledTimes(6)

  // While the loader counts as covered, a reconnected socket causes no request. The seventh comes
  // on return.
  vi.spyOn(loader, 'isCovered', 'get').mockReturnValue(true)
  G.eventBus.fire(new SocketReconnectedEBModel())
  await new Promise((resolve) => setTimeout(resolve))
  expect(request, 'a gap in the pushes can wait').toHaveBeenCalledTimes(6)
  loader.didReturn()
  await shows(7)
  loader.unmount()
})

test('a change whose load was lost too shows after the next full minute', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const request = vi.fn(async () => 'old')
  const loader = new Loader<string>({ request, shows: 'wallet' }).mount()
  // A quiet minute adds no request to the first, so the later ones are due to the change.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(request).toHaveBeenCalledTimes(1)
  request.mockRejectedValueOnce(new Error('lost')).mockResolvedValue('new')
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'wallet' }))
  // The fake clock starts at whatever second it is, and 62 seconds are sure to cross a full
  // minute. The three calls are the first load, the lost one and the one that brings the new
  // value.
  await vi.advanceTimersByTimeAsync(62_000)
  expect([loader.value, request.mock.calls.length]).toEqual(['new', 3])
  loader.unmount()
})

test('lists of posts load again for what may be deleted, not for what is gone, which they drop', async () => {
  const request = vi.fn(async () => [{ contentID: '7' }])
  const list = new PagedList<{ contentID: string }>({ request, shows: 'content' }).mount()
  await vi.waitFor(() => expect(list.items).toHaveLength(1))
  // The deletion comes first and leaves the count at 1. The same change without it then raises the
  // count to 2.
  for (const isDeleted of [true, false]) {
    G.eventBus.fire(OwnThingEBModel.of({ kind: 'content', id: '7', isDeleted }))
    await new Promise((resolve) => setTimeout(resolve))
    expect(request).toHaveBeenCalledTimes(isDeleted ? 1 : 2)
  }
  list.unmount()
})

test('what has loaded since the network is back does not load again when the pushes are back too', async () => {
  const request = vi.fn(async () => 'scores')
  const loader = new Loader<string>({ request, goesOn: true }).mount()
  const loadsAfterGap = async (openedAt: number) => {
    G.eventBus.fire(SocketReconnectedEBModel.of({ openedAt }))
    await new Promise((resolve) => setTimeout(resolve))
    return request.mock.calls.length
  }
  // Taken before the refresh, so that load was asked for after the socket began to open and covers
  // the gap. A moment taken afterwards is later than the load, which then has to be repeated.
  const openedAt = nextMoment()
  await loader.refresh()
  const { length } = request.mock.calls
  expect(await loadsAfterGap(openedAt)).toBe(length)
  expect(await loadsAfterGap(nextMoment())).toBe(length + 1)
  loader.unmount()
})
