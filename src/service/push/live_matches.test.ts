// Whole matches, from the local service over a real socket into the cache.
import { startLocalService } from '@test/local_service'
import { reconnect, startSocketHost } from '@test/socket_host'
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { BkbPausedType } from '@/common/basketball_enums'
import { SocketReconnectedEBModel } from '@/common/events'
import { PageIndexType } from '@/common/page_index_type'
import { SportType } from '@/common/sport_type'
import { WebSocketAction } from '@/common/web_socket_action'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatchBase } from '@/models/match/match_base'
import type { MatchDetailsTextLiveItem } from '@/models/match/text_live_models'
import { Provider } from '@/platform/notifier'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { MatchDetailsReqService } from '../match_details_req_service'
import { NativeSocketTool } from '../native_socket_tool'
import { ScorePushReqService } from '../score_push_req_service'

const DATA_TAB = '2'
const requests = new RequestTool().matchDetails
const details = new MatchDetailsReqService()

// The cache map and the notifiers are shared by all tests here, so a match left by one would be
// found by the next.
beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
})

/**
 * The world is paused so that a match moves on by the tests' own calls to `advance` and `score`.
 * `joined` wants exactly one member in each group of the id: a membership left over from before a
 * cut would count as a second and keep it waiting.
 */
async function start() {
  const { world } = await startLocalService()
  world.live.pause()
  await startSocketHost()
  const joined = (id: number | string, kinds: string[]) =>
    vi.waitUntil(() => kinds.every((kind) => world.hub.memberCount(kind, id) === 1))
  return { world, joined }
}

async function fetchMatch(matchID: number, sportType: number): Promise<MatDetailModel> {
  return (await requests.matchInfo({ matchID, sportType })) ?? expect.unreachable('no such match')
}

/**
 * Reads the whole text live, oldest line first. A page comes newest first, so it is reversed, and
 * the sort of its oldest line asks for the page before it; an empty page ends the recursion. With
 * pages of sorts 5, 4 and then 3, 2, the second call is made with 4, the third with 2, and the
 * result is 2, 3, 4, 5.
 */
async function fetchTextLive(
  matchID: number,
  sportType: number,
  sort?: number,
): Promise<MatchDetailsTextLiveItem[]> {
  const page = (await requests.matchDetailTextLive({ matchID, sportType, sort })) ?? []
  const lines = page.flatMap((row) => row.data ?? []).reverse()
  return lines.length > 0 ? [...(await fetchTextLive(matchID, sportType, lines[0].sort)), ...lines] : []
}

/**
 * The fields on which the cached record and the fetched one must agree. Other differences between
 * the two records do not fail the test.
 */
function standing(match: MatchBase) {
  const { status, homeScoreAll, awayScoreAll, homeScorePoint, awayScorePoint, otQuarter, proceedTime } = match
  const timeOuts = [match.homePaused, match.awayPaused]
  return {
    status,
    homeScoreAll,
    awayScoreAll,
    homeScorePoint,
    awayScorePoint,
    otQuarter,
    proceedTime,
    timeOuts,
  }
}

function expectFootball(entry: MatchWebSocketCache, match: MatDetailModel, modeData: unknown): void {
  const { situation, sectionList } = details.getFootballDetailsDynamic(modeData)
  const { homeScoreAll = 0, awayScoreAll = 0, homeScorePoint = 0, awayScorePoint = 0 } = match
  // The goals of a shoot-out are added to the score, as `finalScoreText` does: 2-2 with 4-3 in the
  // shoot-out is expected as 6-5.
  const score = `${homeScoreAll + homeScorePoint}-${awayScoreAll + awayScorePoint}`
  expect(entry.ftbEventList).toEqual([
    ...details.listFootballDynamicEvent(situation),
    expect.objectContaining({ type: FtbEventType.matchEnd, score }),
  ])
  expect(entry.ftbStatList).toEqual(details.listFootballFullCount(sectionList))
}

function expectBasketball(entry: MatchWebSocketCache, match: MatDetailModel, modeData: unknown): void {
  const { bkbStat, scoreCount, paused } = entry
  // Without its id, building the expected rows can't write into the entry under test.
  const sections = details.getBasketballDetailsDynamic(modeData, Object.assign(match.clone(), { matchID: 0 }))
  const { homeList, awayList, ...overtimes } = details.getBasketBallDetailsScore(
    sections.scoreCount,
    match.status,
  )
  // The details keep a row's total at index 6, the cached push keeps it at index 0, before the
  // quarters. A row of [x, 20, 18, 25, 22, 5, 90] becomes [90, 20, 18, 25, 22, 5]; what stood at
  // index 0 is left out.
  const totalFirst = (row: unknown[]) => [row[6], ...row.slice(1, 6)]
  expect(scoreCount).toEqual({ homeList: totalFirst(homeList), awayList: totalFirst(awayList), ...overtimes })
  expect(paused).toBe(false)

  const { homePlayers = [], awayPlayers = [] } = details.getBasketballPlayerCount(sections.playerCount)
  // Sets compare the players without regard to their order, which may differ between the push and
  // the page.
  expect(new Set(bkbStat?.playerCount?.homePlayers)).toEqual(new Set(homePlayers))
  expect(new Set(bkbStat?.playerCount?.awayPlayers)).toEqual(new Set(awayPlayers))
  // The round trip through JSON drops the fields that are null or undefined, so that
  // `toMatchObject` asks only for the values that the cached count really holds.
  expect(details.getBasketballTeamCount(sections.teamCount)).toMatchObject(
    JSON.parse(JSON.stringify(bkbStat?.teamCount, (_, value) => value ?? undefined)),
  )
  expect(bkbStat?.fullCount).toEqual(sections.fullCount)
  expect(bkbStat?.optimal).toMatchObject(
    details.listBasketBallOptimal(sections.optimal).map(({ key, home, away }) => ({ key, home, away })),
  )
  const players = [...homePlayers, ...awayPlayers]
  // Cached playing times are sixty times finer than the page's whole minutes and are cut, not
  // rounded: 754 must show as 12. A player missing from the page's lists fails here too, since a
  // number is compared with undefined.
  for (const { playerID, playingTime = 0 } of entry.bkbPlayingTimes ?? []) {
    expect(Math.trunc(playingTime / 60)).toBe(players.find((each) => each.playerID === playerID)?.playingTime)
  }
}

// Plays a match past its normal length to the end, once uninterrupted and once with three gaps,
// then holds the client's cache against what the service answers. The gaps can't be filled by
// pushes, so they show whether loading again after a reconnect restores the state.
it.each([
  ['football', 0],
  ['football', 3],
  ['basketball', 0],
  ['basketball', 3],
] as const)('follows a %s match to its end with the socket cut %i times', async (sport, cuts) => {
  const { world, joined } = await start()
  const sportType = SportType[sport]
  const played = world.startMatch(sportType, { goesLong: true })
  const { id, game } = played
  const kinds = [...WebSocketAction.getMatchDetailAllAction(sportType), game.textLiveKind ?? '']
  const warn = vi.spyOn(console, 'warn')

  // What the match page does.
  const loads: Promise<void>[] = []
  const load = async () => {
    const match = await fetchMatch(id, sportType)
    details.joinPush(match.toMatchInfo())
    await details.catchUp(match)
  }
  await load()
  // Each reconnect loads the match again, as the page would. The promises are kept so that the
  // test can wait for them, and their number must equal the number of cuts at the end.
  onTestFinished(G.eventBus.on(SocketReconnectedEBModel, () => loads.push(load())))
  const lines: MatchDetailsTextLiveItem[] = []
  Provider.of(MatTxtLiModel).register({ matchID: id, sportType }, (registry) =>
    lines.push(...registry.getValue(id)),
  )
  await joined(id, kinds)

  const entry = MatchWebSocketCache.find({ matchID: id, sportType }) ?? expect.unreachable('not cached')
  const pauses = new Set<number | undefined>()
  // Pauses are gathered while they last, because the entry is no longer paused when the match has
  // ended.
  entry.addListener(() => entry.paused && pauses.add(entry.pausedType))

  /** Plays in steps shorter than a time-out, then waits until the client has heard the last line. */
  async function play(seconds: number) {
    // The sleep after each step lets the pushes go out before play moves on; advancing in one go
    // could begin and end a time-out before the listener saw it. `play(500)` takes 20 steps,
    // `play(1)` still advances 25, and `play(Infinity)` goes on until the game is finished.
    for (let left = seconds; left > 0 && !game.finished; left -= 25) {
      world.live.advance(played, 25)
      await G.sleep(0)
    }
    await vi.waitUntil(() => lines.at(-1)?.sort === game.lines().at(-1)?.event.sort)
  }

  // The line-ups, with the photos that pushes lack, are served from the start of play.
  await play(1)
  await load()

  const missed = new Set<number | undefined>()
  for (let cut = 1; cut <= cuts; cut++) {
    await play(500)
    world.hub.dropAll()
    // Play must not go on before the client has noticed the cut, or the gap would begin at an
    // uncertain point.
    await vi.waitUntil(() => !NativeSocketTool.isRegistered)
    // The log's length marks where the gap begins. What is logged from here to the reconnect
    // reaches no socket of this client, so its sorts go into `missed`. With three cuts, the first
    // two gaps last 300 and the third runs to the end.
    const known = game.log.length
    // The last gap swallows the final whistle.
    world.live.advance(played, cut === cuts ? Infinity : 300)
    for (const event of game.log.slice(known)) missed.add(event.sort)
    await reconnect()
    await joined(id, kinds)
    await Promise.all(loads)
  }
  if (cuts === 0) await play(Infinity)

  const match = await fetchMatch(id, sportType)
  const { modeData } = (await requests.matchDetail({ matchID: id, sportType, tabID: DATA_TAB })) ?? {}
  // The last pushes may still be on their way, so the comparison is repeated until it holds or
  // time runs out.
  await vi.waitFor(() => {
    expect(standing(entry.matchInfo)).toEqual(standing(match))
    if (sport === 'football') expectFootball(entry, match, modeData)
    else expectBasketball(entry, match, modeData)
  })
  // Text lines from a gap are not delivered later, unlike scores and events, so they are taken out
  // of the expected list. Order and number count as well: a line heard twice after a reconnect
  // would fail.
  expect(lines).toEqual((await fetchTextLive(id, sportType)).filter((line) => !missed.has(line.sort)))
  expect([game.finished, game.wentLong, loads.length]).toEqual([true, true, cuts])
  // Only an unbroken run can demand every time-out, since one that falls into a gap never reaches
  // the listener.
  if (sport === 'basketball' && cuts === 0) {
    const timeOuts = game.log.filter((event) => event.type === 'timeOut')
    expect(pauses).toEqual(
      new Set(timeOuts.map(({ side }) => (side === 0 ? BkbPausedType.home : BkbPausedType.away))),
    )
    expect(entry.bkbPlayingTimes?.length).toBeGreaterThan(9)
  }
  // Errors that are caught and only logged as a warning would otherwise go unnoticed.
  expect(warn).not.toHaveBeenCalled()
})

it('gives a list its goals at once, and the one it missed after a reconnect', async () => {
  const { world, joined } = await start()
  const played = world.startMatch(SportType.football)
  // The test watches this very object. A goal has to reach the row that the list holds, not just a
  // copy in the cache.
  const row = (await fetchMatch(played.id, SportType.football)).toMatchInfo()
  new ScorePushReqService().joinScorePush([row], PageIndexType.listPages)
  await joined(played.id, ['FBScore'])
  world.live.score(played, 0)
  await vi.waitUntil(() => row.homeScoreAll === 1)

  world.hub.dropAll()
  await vi.waitUntil(() => !NativeSocketTool.isRegistered)
  // This goal falls while the client is cut off, so its push is lost and the total of 2 has to be
  // made good after the reconnect.
  world.live.score(played, 0)
  await reconnect()
  await vi.waitUntil(() => row.homeScoreAll === 2)
})

it('moves on to the next round of a challenge and leaves the round before as it ended', async () => {
  const { world, joined } = await start()
  const first = world.showcase.challenge
  const row = (await fetchMatch(first.id, first.sportType)).toMatchInfo()
  // Conspicuous values set on the row alone, so that finding them on the next round shows they
  // were carried over from this one. The round's number is not copied but goes up, from 4 to 5.
  const totals = { hotCount: 9_000_000, isHaveRecord: true }
  Object.assign(row, { challengeMatchNum: 4, ...totals })
  new ScorePushReqService().joinScorePush([row], PageIndexType.listPages)
  new ScorePushReqService().joinMatchChange(row)
  await joined(row.getChatRoomID(), ['MatchChange'])
  const events: LeitaiChangedEventModel[] = []
  onTestFinished(G.eventBus.on(LeitaiChangedEventModel, (event) => events.push(event)))

  world.live.advance(first, Infinity)
  // The first event comes with the push and has only the ids. The second follows once the new
  // round has been fetched, and brings its whole record.
  await vi.waitUntil(() => events.length === 2)
  const next = world.showcase.challenge
  expect(events).toMatchObject([
    { dataID: row.getChatRoomID(), matchID: next.id },
    {
      matchInfo: { matchID: next.id, date: row.date, challengeMatchNum: 5, ...totals },
    },
  ])
  expect(
    MatchWebSocketCache.find({ matchID: first.id, sportType: first.sportType })?.matchInfo,
  ).toMatchObject({
    matchID: first.id,
    status: first.game.status,
  })
  // Only the first kind is awaited, because the new round is joined as a row of a list and no
  // match page is open.
  await joined(next.id, WebSocketAction.getMatchDetailAllAction(next.sportType).slice(0, 1))
})

it('a list learns of the videos once its match has ended', async () => {
  const { world, joined } = await start()
  const { id } = world.startMatch(SportType.football)
  const row = (await new RequestTool().match.matchListByIds([{ matchID: id, sportType: 0 }]))?.at(0)
  if (!row) expect.unreachable('no such match')
  new ScorePushReqService().joinScorePush([row], PageIndexType.listPages)
  await joined(id, [WebSocketAction.FBScore])
  // Runs the match to its end. The score push that ends it makes the client ask for the record
  // again after a delay, and the answer is what sets `isHaveRecord` in the cache.
  world.live.advance(world.matches.require(id, 0), 100_000)
  await vi.waitUntil(() => MatchWebSocketCache.find({ matchID: id, sportType: 0 })?.matchInfo.isHaveRecord)
})
