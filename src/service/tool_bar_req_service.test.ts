/*
 * Checks what ToolBarReqService keeps of the lists it loads, and that reading or filtering them
 * has no side effects on live scores or shielded rooms. Most tests load through the service from a
 * local server, then compare the result with the kept copy; `kept` reads that copy for three menus
 * at once, as lists of match ids. Failed, empty and shielded results come from spies on the
 * request classes.
 */
import { startLocalService } from '@test/local_service'
import { beforeEach, expect, it, vi } from 'vitest'
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatMenuType } from '@/common/match_menus'
import { ShieldDataModel } from '@/models/account/report_models'
import { LiveRoomListModel } from '@/models/live/live_room_list_model'
import type { MatDataModel } from '@/models/match/mat_data_model'
import { RequestHome } from '@/request/request_home'
import { RequestMatch } from '@/request/request_match'
import { ShieldReqService } from './shield_req_service'
import { ToolBarReqService } from './tool_bar_req_service'

const service = new ToolBarReqService()
const MENUS = [MatMenuType.hot, MatMenuType.football, MatMenuType.basketball]
const matchesOf = (days: MatDataModel[] = []) => days.flatMap((day) => day.matchInfos ?? [])
const idsOf = (days?: MatDataModel[]) => matchesOf(days).map((match) => match.matchID)
const kept = () => Promise.all(MENUS.map(async (menu) => idsOf(await service.getMatchDataCache(menu))))

// The map is static, so a live score that one test puts there would still be found by the next.
beforeEach(() => MatchWebSocketCache.matchMap.clear())

// A list without a sport belongs to the hot menu, and sport 1 to basketball. Sport 2 has none of
// the three menus, so all of them must stay empty, as they must without `save`.
it.each([
  [true, undefined, MatMenuType.hot],
  [true, 1, MatMenuType.basketball],
  [true, 2, undefined],
  [false, 0, undefined],
])('with save %s the list of sport %s is kept for menu %s', async (save, sportType, menu) => {
  await startLocalService()
  const ids = idsOf(await service.getMatchData(undefined, save, true, { sportType }))
  // An empty load is not kept, so without this check three empty lists would pass for a match.
  expect(ids).not.toEqual([])
  expect(await kept()).toEqual(MENUS.map((each) => (each === menu ? ids : [])))
})

it('a failed or empty load leaves the kept list as it was', async () => {
  await startLocalService()
  await service.getMatchData(undefined, true, true)
  const before = await kept()
  // The first load gets no answer and the second an empty list. Both must fail the same length
  // check before the cache is written.
  vi.spyOn(RequestMatch.prototype, 'getMatchList').mockResolvedValueOnce(undefined).mockResolvedValueOnce([])
  await service.getMatchData(undefined, true, true)
  await service.getMatchData(undefined, true, true)
  expect(await kept()).toEqual(before)
})

it('reading the kept list does not roll a live score back', async () => {
  await startLocalService()
  const [match] = matchesOf(await service.getMatchData(undefined, true, true))
  MatchWebSocketCache.put(new MatchWebSocketCache(match))
  // The cache entry holds this very object, so 999 stands for a score that was pushed after the
  // load. Reading the kept copy must not write its older score over it.
  match.homeScoreAll = 999
  await service.getMatchDataCache(MatMenuType.hot)
  expect(match.homeScoreAll).toBe(999)
  // A fresh load, unlike the kept copy, does renew the shared object, even with `save` off.
  await service.getMatchData(undefined, false, true)
  expect(match.homeScoreAll).not.toBe(999)
})

it('the activities and live rooms of the discovery tab are kept', async () => {
  await startLocalService()
  const activities = await service.getFindActivity(1)
  const groups = await service.getFindLive()
  expect(activities?.[0].data).toMatchObject({ title: expect.any(String) })
  expect(groups?.[0].list?.[0].displayDatas).not.toEqual([])

  // A second instance finds what the service wrote through its own, so the kept data is not tied
  // to one instance.
  const cache = new AppBarCacheTool()
  expect(cache.getFindActivity()).toEqual(activities)
  expect(cache.getFindLive()).toEqual(groups)
})

it('the live rooms come without those that the user has shielded', async () => {
  const rooms = LiveRoomListModel.fromJson({ list: [...'abc'].map((id) => ({ id })) })
  vi.spyOn(RequestHome.prototype, 'getLiveRoomListData').mockResolvedValue(rooms)
  // Only type 5 has an entry, for room b; the other types answer with an empty list. Of a, b and
  // c, the rooms a and c are left in their order.
  vi.spyOn(ShieldReqService.prototype, 'getShieldList').mockImplementation(async (type) =>
    type === 5 ? [ShieldDataModel.of({ liveRoomID: 'b' })] : [],
  )
  expect(
    (await service.getLiveRoomList({ liveType: 0, page: 1, sportType: 0 }))?.list.map((room) => room.id),
  ).toEqual(['a', 'c'])
})
