/*
 * Runs the dynamic tabs against a local service and socket host, to check how loaded replies and
 * pushes work together. The common setup starts a match, loads its detail, subscribes to it and
 * waits until the subscription has arrived; the tests then mount a view state and drive the game
 * or the requests by hand. Single replies of the section request are replaced where a test needs a
 * late, failed or odd one. The match cache and the providers are shared by the whole module, so
 * they are emptied before each test.
 */
import { startLocalService } from '@test/local_service'
import { startSocketHost } from '@test/socket_host'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import { FullStatCountModel } from '@/models/match/full_stat_count_model'
import { Provider } from '@/platform/notifier'
import type { ViewState } from '@/platform/view_state'
import { FtbMatchStatPushModelNoti } from '@/provider/match_stat_notis'
import { RequestMatchDetails } from '@/request/request_match_details'
import { RequestTool } from '@/request/request_tool'
import { subscribeToMatch } from '@/service/match_details/match_subscription'
import { FtbDetailsDynamicViewState } from '../football/ftb_details_dynamic_body'
import { FtbFullCountViewState } from '../football/ftb_full_count_state'
import { TMatDetailDynamicViewState } from '../net_sport/t_mat_detail_dynamic_state'

const until = (condition: () => unknown) => vi.waitUntil(condition)
/**
 * Kept from before any spy is set, so that a replaced request can still fetch the real reply.
 */
const realRequest = RequestMatchDetails.prototype.matchDetail
const spoilSections = () => vi.spyOn(RequestMatchDetails.prototype, 'matchDetail')

beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
})

function mount<S extends ViewState<unknown>>(state: S): S {
  // Registered before mounting, so the state is also unmounted when a later expectation fails.
  onTestFinished(() => state.unmount())
  return state.mount()
}

async function start(sportType: number, group: string) {
  const { world } = await startLocalService()
  // With the live run paused, the game moves when a test says so and no chance goal upsets the
  // counts.
  world.live.pause()
  await startSocketHost()
  const match = world.startMatch(sportType)
  world.live.advance(match, 1)
  const detail =
    (await new RequestTool().matchDetails.matchInfo({ matchID: match.id, sportType })) ?? expect.unreachable()
  onTestFinished(subscribeToMatch(detail))
  // A push sent before the room has its member would miss this client, and the test would wait in
  // vain.
  await until(() => world.hub.memberCount(group, match.id))
  const entry = MatchWebSocketCache.find({ matchID: match.id, sportType }) ?? expect.unreachable()
  return { world, match, entry, props: { detail, tabID: '2' } }
}

test('a reply that a goal has overtaken leaves the pushed events alone', async () => {
  const { world, match, entry, props } = await start(0, 'FBMatchEvent')
  const goals = () => entry.ftbEventList?.filter(({ type }) => type === FtbEventType.goal).length
  spoilSections().mockImplementationOnce(async function (this: RequestMatchDetails, ...args) {
    // The order makes the race certain: the reply is fetched while there is no goal, then held
    // back until the pushed goal has reached the entry.
    const reply = await realRequest.apply(this, args)
    world.live.score(match, 0)
    await until(goals)
    return reply
  })
  const { loader } = mount(new FtbDetailsDynamicViewState(props))
  await until(() => loader.phase === 'ready')
  // The loader holds the outdated reply with its empty list, while the entry keeps the one pushed
  // goal.
  expect([loader.value?.events, goals()]).toEqual([[], 1])
})

test('a refresh brings the score and the video marks; a failed one keeps the sections and ends as failed', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { match, entry, props } = await start(0, 'FBScore')
  const { loader } = mount(new FtbDetailsDynamicViewState(props))
  await until(() => loader.phase === 'ready')
  const pull = async () => {
    loader.controller.beginRefresh()
    await loader.refresh()
    return loader.controller.headerStatus
  }

  match.game.scoreFor(1)
  // Only the sections are replaced; the score comes from the real record that the refresh asks for
  // first. One item of collectionData and no playback list give true and false for the two marks.
  spoilSections().mockResolvedValueOnce({ modeData: [{ sectionType: 1, collectionData: [{}] }] })
  expect(await pull()).toBe('completed')
  expect(entry.matchInfo).toMatchObject({ awayScoreAll: 1, isHaveCollectVideo: true, isHaveRecord: false })

  const shown = loader.value
  spoilSections().mockRejectedValueOnce(new Error('lost'))
  expect(await pull()).toBe('failed')
  // `toBe` asks for the very same object, so sections rebuilt with equal contents would not pass.
  expect(loader.value).toBe(shown)
})

test('statistics merge row by row, survive a redraw, and start over with the match', async () => {
  const { match, props } = await start(0, 'FBMatchStat')
  const row = (key: number, home: string) => FullStatCountModel.of({ key, home, away: '0' })
  const push = (...rows: FullStatCountModel[]) =>
    Provider.of(FtbMatchStatPushModelNoti).updateMatchStat(rows, match.id)
  const view = mount(new FtbFullCountViewState({ match: props.detail, rows: [row(3, '2'), row(22, '60')] }))
  const home = () => view.rows.map((one) => one.home).join()

  // The two pushes carry different keys, and the second must not wipe out what the first brought.
  push(row(10, '4'), row(5, '9'))
  push(row(18, '1'))
  view.didUpdateProps({ ...view.props })
  // The 60 and the 2 are from the loaded rows, the 1 and the 4 from the pushes. Rows without a
  // value read 0, and the pushed row with key 5 does not appear.
  expect(home()).toBe('60,1,0,0,0,4,0,2')
  // A push without rows clears the loaded values as well as the pushed ones.
  push()
  expect(home()).toBe('0,0,0,0,0,0,0,0')
})

test('the set table starts at nil, follows pushes and grows by a set', async () => {
  const { world, match, props } = await start(2, 'TMatchScore')
  const tab = mount(new TMatDetailDynamicViewState(props))
  // The first cell is not a score and is cut off.
  const home = () => tab.scoreRows.at(0)?.slice(1).join()
  await until(() => tab.loader.phase === 'ready')
  expect(home()).toBe('0,0')
  world.live.score(match, 0)
  await until(() => home() === '1,0')
  while (match.game.period < 2) world.live.advance(match, 30)
  // Three cells stood in the row before; the second set adds the fourth.
  await until(() => tab.scoreRows[0].length === 4)
})

test.each([
  [{}, 'failed'],
  [{ modeData: [] }, 'empty'],
  [{ modeData: [{ sectionType: 27, sectionList: [{ homeList: ['0'], awayList: ['0'] }] }] }, 'ready'],
])('a net-sport reply of %j is %s', async (reply, phase) => {
  const { props } = await start(2, 'TMatchScore')
  // A reply without modeData counts as a failure, whereas an empty list is a valid answer with
  // nothing to show.
  spoilSections().mockResolvedValueOnce(reply)
  const { loader } = mount(new TMatDetailDynamicViewState(props))
  await until(() => loader.phase !== 'loading')
  expect(loader.phase).toBe(phase)
})
