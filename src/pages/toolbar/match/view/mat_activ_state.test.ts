/*
 * Tests the activity list against a local service: paging, a failed page, shielded rooms, and
 * activities that begin or end while the list is open. Each test opens a fresh state and waits for
 * its first page. The service's control calls change its world, and the list is expected to catch
 * up by itself.
 */
import { startLocalService } from '@test/local_service'
import { expect, onTestFinished, test, vi } from 'vitest'
import { SocketReconnectedEBModel } from '@/common/events'
import { MatMenuType } from '@/common/match_menus'
import { Provider } from '@/platform/notifier'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Reply } from '@/request/reply'
import { RequestMatch } from '@/request/request_match'
import { RequestUser } from '@/request/request_user'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'
import { MatActivState } from './mat_activ_state'

async function open() {
  const service = await startLocalService()
  const state = new MatActivState({}).mount()
  // Registered before the wait, so the state is unmounted even if the first page never arrives.
  onTestFinished(() => state.unmount())
  await vi.waitFor(() => expect(state.activities.phase).toBe('ready'))
  return { ...service, state, list: state.activities }
}

test('the visit is recorded; a failed later page keeps the list and is asked for again; a shielded room leaves it', async () => {
  const favourites = vi.spyOn(RequestUser.prototype, 'getMyIsFavorite')
  const visits = vi.spyOn(StatUtil, 'matchListVisit')
  const { list } = await open()
  expect(visits.mock.calls).toEqual([[MatMenuType.activity]])
  const first = list.items
  // Fails one request only; the next loadMore reaches the service again.
  vi.spyOn(RequestMatch.prototype, 'liveProgramList').mockResolvedValueOnce(new Reply({ code: 500 }))
  await list.loadMore()
  expect([list.phase, list.items]).toEqual(['ready', first])
  await list.loadMore()
  expect(list.items.length).toBeGreaterThan(first.length)
  // The loaded pages together hold activities of each status, 0, 1 and 2.
  expect(new Set(list.items.map(({ status }) => status))).toEqual(new Set([0, 1, 2]))
  expect(favourites).not.toHaveBeenCalled()

  // Shielding the second room removes its card at once, without another request, and the third
  // moves up.
  Provider.of(FindShieldModelNoti).shieldLiveRoom(first[1].roomID)
  expect(list.items.slice(0, 2)).toEqual([first[0], first[2]])
})

test('an activity that begins, ends or follows another does so in the list too, wherever the user has got in it', async () => {
  const { list, control, world } = await open()
  await list.loadMore()
  const { length } = list.items
  const stateOf = (name: string) => list.items.find(({ title }) => title?.includes(name))?.status
  // Worked out anew on each call, because the showcase match is replaced once it has been played.
  const broadcast = () => world.showcase.football.teams.map(({ name }) => name).join(' VS ')
  const first = broadcast()
  expect([stateOf('赛前一分钟'), stateOf(first)]).toEqual([0, 1])

  // Puts the start one second into the past; the reconnect event then makes the list look again,
  // and status 0 becomes 1.
  await control('activityStartsIn', { seconds: -1 })
  G.eventBus.fire(new SocketReconnectedEBModel())
  await vi.waitFor(() => expect(stateOf('赛前一分钟')).toBe(1))

  await control('play', { matchID: world.showcase.football.id, speed: 100_000 })
  await vi.waitFor(() => expect(broadcast()).not.toBe(first))
  // A hidden list keeps the ended activity at status 1. Showing it again drops that one and brings
  // in its successor.
  list.show(false)
  expect(stateOf(first)).toBe(1)
  list.show(true)
  await vi.waitFor(() => expect([stateOf(first), stateOf(broadcast())]).toEqual([undefined, 1]))
  // One left and one came, so the second page that had been loaded is still there.
  expect(list.items).toHaveLength(length)
})
