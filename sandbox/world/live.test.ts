/*
 * Tests live matches from end to end: what listeners are pushed, what the API answers, and how
 * matches run against the clock. The first group plays a match to its end over a connection and
 * compares the last pushes with the answers given afterwards. The next tests act on a world
 * directly and watch the connection for the effect. The last group builds worlds under a fake
 * clock, so that hours pass at once.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest'
import type { Json } from '../core/call.ts'
import { Basketball } from '../games/basketball.ts'
import { playingTimeRows } from '../games/box_score.ts'
import { startService } from '../test_client.ts'
import { dayText } from './dates.ts'
import { chatRoomId } from './matches.ts'
import { World } from './world.ts'

type Rows = Record<string, number>[]

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)

/** Plays a fresh match beyond normal time while listening, then asks the API about it. */
async function playOut(sportType: number, kinds: string[]) {
  const { call, control, connect } = await startService()
  const matchID = Number((await control('startMatch', { sportType, goesLong: true })).data.matchID)
  const { send, settle, payloads } = await connect()
  // Joined before play begins, so that the pushes cover the match from its first moment and can be
  // compared with the complete text.
  await send('JoinGroup', kinds, matchID)
  await control('play', { matchID, speed: 8000 })
  await settle()

  const { data: info } = await call('MatchInfo', { MatchID: matchID, sportType })
  const detail = await call<{ modeData: Json[] }>('MatchDetail', { MatchID: matchID, sportType, tabId: '2' })
  const lines: Json[] = []
  // Each request passes the sort of the last line received, and the first passes none. An empty
  // page ends the loop, so the number of pages doesn't matter.
  for (let more = true; more; ) {
    const asked = { matchId: matchID, sportType, sort: lines.at(-1)?.sort }
    const { data: page } = await call<{ data: Json }[]>('MatchLivingText', asked)
    lines.push(...page.map((item) => item.data))
    more = page.length > 0
  }
  return {
    info,
    payloads,
    lines: lines.reverse(),
    // An empty object stands in for a push or section that never came, so the comparison fails
    // with a readable difference instead of a TypeError.
    last: (kind: string) => payloads(kind).at(-1) ?? {},
    section: (type: number) => detail.data.modeData.find((one) => one.sectionType === type) ?? {},
  }
}

describe('what was pushed equals what the API answers', () => {
  test('in football, to the end of a shoot-out', async () => {
    const kinds = ['FBScore', 'FBMatchEvent', 'FBMatchStat', 'FBMatchTextLive']
    const { info, lines, payloads, last, section } = await playOut(0, kinds)
    const score = [info.homeScoreAll, info.awayScoreAll]
    const scorePoint = [info.homeScorePoint, info.awayScorePoint]

    expect(last('FBScore')).toMatchObject({ status: 10, score, scorePoint, tStartTime: info.realTime })
    // A shoot-out needs a level score, and has to end with a difference in its own points.
    expect(score[0]).toBe(score[1])
    expect(scorePoint[0]).not.toBe(scorePoint[1])
    expect(last('FBMatchEvent').fbEventDatas).toEqual(section(4).situation)
    expect(last('FBMatchStat').fbMatchStats).toEqual(section(2).sectionList)
    // For arrays toMatchObject also demands equal length, so a line that was pushed twice or left
    // out fails here. Reversing the pages has put the lines in the order of the pushes.
    expect(payloads('FBMatchTextLive')).toMatchObject(lines)
    expect(lines.at(-1)?.msg).toContain('全场比赛结束')
  })

  test('in basketball, through an overtime', async () => {
    const kinds = ['BtBScore', 'BBMatchStat', 'BBPlayingTime', 'BBMatchTextLive']
    const { info, lines, payloads, last, section } = await playOut(1, kinds)
    const [{ homeList, aScoreOT }] = section(5).sectionList as Record<string, string[]>[]
    const players = [section(8).homePlayers, section(8).awayPlayers].flat() as Rows
    const totals = section(18).homeTeamStat as Json

    expect(info.status).toBe(11)
    // The pushed aScore has the total in front, then five periods. The API's homeList holds
    // something else at index 0, so only its entries 1 to 5 are compared.
    expect(last('BtBScore')).toMatchObject({
      status: 11,
      otQuarter: info.otQuarter,
      aScore: [String(info.homeScoreAll), ...homeList.slice(1, 6)],
      aScoreOT,
    })
    expect(sum(homeList.slice(1, 6).map(Number))).toBe(info.homeScoreAll)
    // The names cross over: the pushed shots is the API's shootNum, while the pushed shotsAll is
    // the API's shots. Players come home side first, and their photo is pushed empty.
    expect(last('BBMatchStat')).toMatchObject({
      playerStats: players.map((player) => ({ ...player, photo: '' })),
      teamStats: [
        { shots: totals.shootNum, shotsAll: totals.shots, paused: info.homePaused },
        { home: false },
      ],
    })
    expect(last('BBPlayingTime').playerStats).toMatchObject(
      players.map(({ playerID, playingTime }) => ({ playerID, playingTime })),
    )
    expect(payloads('BBMatchTextLive')).toMatchObject(lines)
  })

  test('in volleyball, over five sets', async () => {
    const { info, last } = await playOut(4, ['TMatchScore'])
    const { homeScoreAll, awayScoreAll, quarterScores } = info
    expect(last('TMatchScore')).toMatchObject({ status: 2, homeScoreAll, awayScoreAll, quarterScores })
    // The default sort compares as text, which is fine for single digits. Sorting lets either side
    // be the winner.
    expect([homeScoreAll, awayScoreAll].sort()).toEqual([2, 3])
  })
})

test("a tester's basket is pushed at once, even in a break, but not after the end", async () => {
  const { control, connect, world } = await startService()
  const match = world.startMatch(1)
  // Steps of one stop the match as soon as it reaches status 2, the break, before any points of
  // the next period.
  while (match.game.status !== 2) match.game.advance(1)
  const { send, settle, payloads } = await connect()
  await send('JoinGroup', ['BtBScore'], match.id)
  const before = match.game.score[1]

  await control('score', { matchID: match.id, side: 'away', points: 3 })
  await settle()
  // Points given in the break count for the second period. With 20 before, the push reads '23',
  // '20', '3', '0', '0', '0'.
  expect(payloads('BtBScore').at(-1)?.bScore).toEqual([before + 3, before, 3, 0, 0, 0].map(String))

  world.live.advance(match, Infinity)
  expect((await control('score', { matchID: match.id })).status).toBe(0)
})

test('the winner of a challenge stays on, and the room hears of the next round', async () => {
  const { call, connect, world } = await startService()
  // Taken before the match ends, because the showcase names the next round afterwards.
  const ended = world.showcase.challenge
  const { send, settle, payloads } = await connect()
  await send('JoinGroup', ['MatchChange'], chatRoomId(ended))
  world.live.advance(ended, Infinity)
  await settle()

  const next = world.showcase.challenge
  expect(payloads('MatchChange')).toEqual([{ matchID: next.id, sportType: 1 }])
  // The winner is the same Team object and takes the first place in the next match.
  expect(next.teams[0]).toBe(ended.teams[ended.game.score.indexOf(Math.max(...ended.game.score))])
  const { data } = await call('ChallengeMatchList', { ChallengeMatchID: next.challengeId, sportType: 1 })
  const over = { proceedTime: 0 }
  expect(data.matchInfos).toMatchObject([over, over, over, { matchID: next.id, status: 1 }])
})

describe('by the wall clock', () => {
  afterEach(() => vi.useRealTimers())

  function worldAt(time: string): World {
    // The clock has to be faked before the world is built, since seeding reads the current time.
    // The texts have no zone and so are read as local time, like the dates they are compared with.
    vi.useFakeTimers({ now: new Date(time) })
    const world = new World()
    onTestFinished(() => world.close())
    return world
  }

  test("every kind of sport is on at any time, and on today's list just after midnight", () => {
    const world = worldAt('2027-03-01T00:05:00')
    const first = world.showcase.football
    expect(dayText(first.kickOff)).toBe('2027-03-01')
    for (let minutes = 0; minutes < 120; minutes += 10) {
      // Read anew at each step, as a match that ends gives way to another. Twelve steps of ten
      // minutes cover two hours.
      const { football, basketball, badminton } = world.showcase
      for (const { game } of [football, basketball, badminton]) {
        expect([game.status > 0, game.finished]).toEqual([true, false])
      }
      vi.advanceTimersByTime(600_000)
    }
    expect(first.game.finished).toBe(true)
    expect(world.showcase.postponed.game.log).toEqual([])
  })

  test('a paused match goes on from where it stood', () => {
    const world = worldAt('2027-03-01T12:00:00')
    const { game } = world.showcase.football
    world.live.pause()
    vi.advanceTimersByTime(600_000)
    world.live.resume()
    vi.advanceTimersByTime(5000)
    // At 12:00 the match stood at 23:00. Ten paused minutes add nothing and the five seconds after
    // them do. The start moves along with the pause: 12:10:05 less 23:05 is 11:47:00.
    expect(game.clock).toBe(23 * 60 + 5)
    expect(game.recordFields().realTime).toBe('2027-03-01 11:47:00')
  })

  test('finished basketball has a winner, and five players a side on court throughout', () => {
    const games = worldAt('2027-03-01T12:00:00').matches.all.map((match) => match.game)
    const played = games.filter((game) => game instanceof Basketball).filter((game) => game.finished)
    // Guards against a loop over too few games, or none, which would pass without checking much.
    expect(played.length).toBeGreaterThan(20)
    for (const game of played) {
      // The clocks of the whistles add up to the seconds played. With five a side, ten players
      // share each second, so 2400 seconds of play must give 24000 seconds of playing time.
      const seconds = sum(game.log.filter((play) => play.type === 'whistle').map((play) => play.clock))
      if (!game.rules.noPlayingTimes)
        expect(sum(playingTimeRows(game).map((row) => row.playingTime))).toBe(seconds * 10)
      expect(game.score[0]).not.toBe(game.score[1])
    }
  })
})
