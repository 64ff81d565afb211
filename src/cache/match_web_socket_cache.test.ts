import { beforeEach, expect, test, vi } from 'vitest'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatchWebSocketCache } from './match_web_socket_cache'

function cache(matchID: number, sportType: number) {
  const entry = new MatchWebSocketCache(MatInfoDataModel.of({ matchID, sportType, homeScoreAll: 0 }), {
    time: 60,
  })
  MatchWebSocketCache.put(entry)
  return entry
}

function watch(matchID: number, sportType: number) {
  const redraw = vi.fn()
  MatchWebSocketCache.notifierOf(matchID, sportType).addListener(redraw)
  return redraw
}

beforeEach(() => MatchWebSocketCache.matchMap.clear())

test('an id finds its entry as a number and as the text that pushes carry', () => {
  const entry = cache(512, 0)
  expect(MatchWebSocketCache.find('512', 0)).toBe(entry)
  expect([...MatchWebSocketCache.matchMap.keys()]).toEqual(['512_0'])
})

test('reading a match refreshes its entry and redraws that match alone', () => {
  const [entry, otherSport] = [cache(1, 0), cache(1, 1)]
  const [row, otherRow] = [watch(1, 0), watch(1, 1)]

  const read = MatInfoDataModel.fromJson({ matchID: 1, sportType: 0, homeScoreAll: 2 })

  expect(entry).toMatchObject({ time: 60, matchInfo: { homeScoreAll: 2 } })
  expect(entry.matchInfo).not.toBe(read)
  expect(otherSport.matchInfo.homeScoreAll).toBe(0)
  expect(row).toHaveBeenCalledOnce()
  expect(otherRow).not.toHaveBeenCalled()
})

test('a match without an entry, or one that fails to read, changes nothing', () => {
  const entry = cache(1, 0)
  MatInfoDataModel.fromJson({ matchID: 2, sportType: 0 })
  expect(() =>
    MatInfoDataModel.fromJson({ matchID: 1, sportType: 0, homeScoreAll: 2, hotCount: 'x' }),
  ).toThrow()
  expect(MatchWebSocketCache.matchMap.size).toBe(1)
  expect(entry.matchInfo.homeScoreAll).toBe(0)
})

test('a view hears when its entry appears and when it is replaced', () => {
  const early = watch(3, 0)
  const entry = cache(3, 0)
  expect(early).toHaveBeenCalledOnce()
  expect(MatchWebSocketCache.notifierOf(3, 0)).toBe(entry)

  const late = watch(3, 0)
  cache(3, 0)
  expect(late).toHaveBeenCalledOnce()
})
