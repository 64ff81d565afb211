/*
 * Runs the tab's state against a local service and socket host, to check how replies and pushes
 * combine in a match's cache entry. The start helper brings up a paused service with one running
 * match; tabOf subscribes to a match and prepares its state, but doesn't load it. That gap lets a
 * test place its spies or pushes before the first request. Reading of a broken section is tested
 * without the service.
 */
import { startLocalService } from '@test/local_service'
import { startSocketHost } from '@test/socket_host'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import { RequestMatchDetails } from '@/request/request_match_details'
import { RequestTool } from '@/request/request_tool'
import { subscribeToMatch } from '@/service/match_details/match_subscription'
import { updateBasketballPlayingTime, updateBasketballStat } from '@/service/push/basketball_stat_push'
import { BkbDetailsDynamicViewState, readSections } from './bkb_details_dynamic_state'
import { boxScoreSide } from './box_score'
import { leaderOf, liveStat } from './live_stat'
import { quarterScores } from './quarter_scores'

const until = (condition: () => unknown) => vi.waitUntil(condition)
/**
 * Taken before a spy replaces the method, so that a mocked call can still make the real request.
 */
const realRequest = RequestMatchDetails.prototype.matchDetail

// The cache and the providers outlive a single test, so entries left there would leak into the
// next one.
beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
})

/**
 * The subscription comes first because the entry is looked up right after it and has to exist by
 * then. Clean-up is registered here, so the tests needn't undo anything themselves.
 */
async function tabOf(matchID: number) {
  const detail =
    (await new RequestTool().matchDetails.matchInfo({ matchID, sportType: 1 })) ?? expect.unreachable()
  onTestFinished(subscribeToMatch(detail))
  const state = new BkbDetailsDynamicViewState({ detail, tabID: '2' })
  onTestFinished(() => state.unmount())
  return {
    state,
    entry: MatchWebSocketCache.find({ matchID, sportType: 1 }) ?? expect.unreachable(),
    // A function and not a value, since each call has to see the pushes that came in meanwhile.
    stat: () => liveStat(matchID, state.sections.stat),
    load() {
      state.mount()
      return until(() => state.loader.value)
    },
  }
}

async function start() {
  const { world } = await startLocalService()
  // With the clock paused, the match moves only when a test says so.
  world.live.pause()
  await startSocketHost()
  const match = world.startMatch(1)
  world.live.advance(match, 1)
  return { world, match, ...(await tabOf(match.id)) }
}

test('a basket that overtakes the first reply stays, and its scorer leads with a photo', async () => {
  const { world, match, entry, stat, load } = await start()
  // A basket scored before the client has joined the group would not be pushed to it.
  await until(() => world.hub.memberCount('BBMatchStat', match.id))
  // The reply is fetched first and held back until the basket has arrived by push, so it is older
  // than the cache when the state gets it. An ordinary function is needed for its own this.
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetail').mockImplementationOnce(async function (
    this: RequestMatchDetails,
    ...args
  ) {
    const reply = await realRequest.apply(this, args)
    world.live.score(match, 1, 3)
    await until(() => entry.bkbStat)
    return reply
  })
  await load()
  const { optimal = [], playerCount } = stat()
  expect(leaderOf(optimal[0], false, playerCount)).toMatchObject({
    score: 3,
    photo: expect.stringContaining('http'),
  })
})

test('a pull-down shows new totals, and forgets playing times pushed before it', async () => {
  const { world, match, state, entry, stat, load } = await start()
  await load()
  // A second open match shows that a push of playing times reaches only the match it names.
  const other = await tabOf(world.showcase.overtime.id)
  updateBasketballPlayingTime(match.id, { playerStats: [{ playerID: 1, playingTime: 60 }] })
  expect([entry.bkbPlayingTimes?.length, other.entry.bkbPlayingTimes]).toEqual([1, undefined])

  match.game.scoreFor(0, 2)
  await state.loader.refresh()
  expect(stat().fullCount?.[0]).toMatchObject({ title: '得分', home: '2' })
  expect(entry.bkbPlayingTimes).toBeUndefined()

  // Kept from before the refresh: a reply without sections must leave both as they were.
  const { scoreCount, bkbStat } = entry
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetail').mockResolvedValueOnce({ modeData: [] })
  await state.loader.refresh()
  expect([entry.scoreCount, entry.bkbStat], 'sections that a reply lacks').toEqual([scoreCount, bkbStat])
})

test("a pushed box score without totals has its players' sum, not the totals before", async () => {
  const { match, stat, load } = await start()
  await load()
  expect(stat().teamCount?.homeTeamStat?.score).toBe(0)
  // The push names one starter with 2 points and no totals. The sum must be 2, and the bench must
  // stay empty, without a line for a difference to the loaded 0.
  updateBasketballStat(match.id, { playerStats: [{ playerID: 1, home: true, isStart: 1, score: 2 }] })
  const { playerCount, teamCount } = stat()
  const { bench, total } = boxScoreSide(playerCount?.homePlayers, teamCount?.homeTeamStat)
  expect([bench, total.score]).toEqual([[], 2])
})

test('a section that cannot be read spoils only its own card', () => {
  // The unreadable section is logged, which is expected here and would only clutter the output.
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // A text where a list of players belongs makes playerCount undefined. The home totals beside it
  // are still read, and the absent away side stays undefined.
  const modeData = [
    { sectionType: 8, homePlayers: 'nobody' },
    { sectionType: 18, homeTeamStat: { score: 8 } },
  ]
  const { scores, stat } = readSections(modeData, new MatDetailModel())
  expect([!!scores, stat.optimal?.length, stat.playerCount]).toEqual([true, 3, undefined])
  expect([stat.teamCount?.homeTeamStat?.score, stat.teamCount?.awayTeamStat]).toEqual([8, undefined])
})

test("the service's other kinds of match come out as such", async () => {
  const { showcase } = (await start()).world
  // Each match gets a tab of its own, and the box score and period table are merged into one
  // object to compare.
  async function shown({ id }: { id: number }) {
    const { state, entry, stat, load } = await tabOf(id)
    await load()
    const { playerCount, teamCount } = stat()
    const side = boxScoreSide(playerCount?.homePlayers, teamCount?.homeTeamStat)
    return { ...side, ...quarterScores(state.match, entry), match: state.match }
  }
  expect((await shown(showcase.twoOvertimes)).overtimes).toEqual(['OT1', 'OT2'])
  expect((await shown(showcase.halves)).headings).toEqual(['球队', '上半场', '下半场', '总分'])
  expect((await shown(showcase.teamTotals)).bench.at(-1)?.playerName).toBe('其他')
  expect((await shown(showcase.noPlayingTimes)).match.displayConfig?.playingTimeEnabled).toBe(false)
  const { match, total, bench } = await shown(showcase.scoringMode2)
  expect([match.scoringCommandMode, !!total.fourShots, !!total.threeDunk]).toEqual([2, true, true])
  expect(bench.at(-1)?.playerName).not.toBe('其他')
})
