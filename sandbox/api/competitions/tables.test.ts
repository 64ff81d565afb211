/*
 * Starts the service for each test and checks the competition endpoints for tables, rankings,
 * prizes and state changes. Expected values are mostly taken from the seeded world or from a
 * second answer, so the tests check how figures relate, not fixed numbers. The helpers from
 * service() send the requests, and some tests then act on the world directly, by playing a match
 * or signing a user in, and ask again.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'
import type { Competition } from '../../world/competitions.ts'

/**
 * The answers also hold text, such as team names, but the tests read just the numeric fields of a
 * row.
 */
type Row = Record<string, number>
type Tie = Row & { scheduleChildList?: Row[] }
interface Stage {
  scheduleList: Tie[]
  scoreRankGroupList: { scoreRankList: Row[] }[]
}
type Ranking = { groupName: string; groupData: { total: string; teamID: number }[] }

async function service() {
  const started = await startService()
  const ask = async <T>(endpoint: string, { id, sportType }: Competition, more = {}) =>
    (await started.call<T>(endpoint, { CompetitionID: id, SportType: sportType, ...more })).data
  // Reads the first group of the first stage. A knockout stage has an empty scoreRankGroupList, so
  // this suits competitions that open with a table.
  const table = async (competition: Competition) =>
    (await ask<Stage[]>('CompScoreRank', competition))[0].scoreRankGroupList[0].scoreRankList
  return { ...started, ask, table, seeded: started.world.competitions.seeded }
}

test('a match counts in the table and the rankings once it is over', async () => {
  const { world, ask, table, seeded } = await service()
  const match = world.startMatch(0)
  const isHome = ({ teamID }: { teamID?: number }) => teamID === match.teams[0].id
  // A team without a row yet counts as 0 games and 0 points. The ranking sends its total as text,
  // hence the Number().
  const figures = async () => {
    const { games = 0, points = 0 } = (await table(seeded.league)).find(isHome) ?? {}
    const [goals] = await ask<Ranking[]>('CompTeamRank', seeded.league)
    return [games, points, Number(goals.groupData.find(isHome)?.total)]
  }
  const [games, points, goals] = await figures()

  // Twenty goals must leave the figures alone while the match runs. They also give the home side
  // the lead that the three points expected below depend on.
  for (let scored = 0; scored < 20; scored++) world.live.score(match, 0)
  expect(await figures()).toEqual([games, points, goals])
  world.live.advance(match, Infinity)
  // The score is read after the match has advanced, so goals scored on the way to the end are
  // included.
  expect(await figures()).toEqual([games + 1, points + 3, goals + match.game.score[0]])
})

test('shoot-outs earn ranking points, and a table ranked by score is in that order', async () => {
  const { table, seeded } = await service()
  const rows = await table(seeded.shootOuts)
  // Without a shoot-out win in the data, the sums below could hold with nothing but zeros.
  expect(rows.some((row) => row.flatWins > 0)).toBe(true)
  for (const { wins, flats, flatWins, flatLoses, points } of rows) {
    // With 4 wins, 2 shoot-outs won and 1 lost, flats is 3 and points is 12 + 4 + 1 = 17.
    expect([flats, points]).toEqual([flatWins + flatLoses, 3 * wins + 2 * flatWins + flatLoses])
  }
  const scores = (await table(seeded.arena)).map((row) => row.score)
  // toSorted works on a copy. An in-place sort would compare the array with itself and pass in
  // whatever order it came.
  expect(scores).toEqual(scores.toSorted((a, b) => b - a))
})

test("a finished cup's groups lead to its ties, and those to its placings", async () => {
  const { ask, seeded } = await service()
  const cup = seeded.finishedCup
  const [groups, { scheduleList }] = await ask<Stage[]>('CompScoreRank', cup)
  // Ties of more than one leg carry scheduleChildList, which here picks out the semi-finals.
  const semiFinals = scheduleList.filter((tie) => tie.scheduleChildList)
  const final = scheduleList.find((tie) => tie.finalGrade === 1)
  const teamsOf = (ties: (Tie | undefined)[]) =>
    new Set(ties.flatMap((tie) => [tie?.homeTeamID, tie?.awayTeamID]))

  const qualified = groups.scoreRankGroupList.flatMap((group) => group.scoreRankList.slice(0, 2))
  expect(teamsOf(semiFinals)).toEqual(new Set(qualified.map((row) => row.teamID)))
  expect(teamsOf([final])).toEqual(new Set(semiFinals.map((tie) => tie.winOutTeamID)))
  for (const { homeScoreAll, scheduleChildList: [first, second] = [] } of semiFinals) {
    // The sides swap for the second leg, so a 2-1 followed by a 0-3 gives the tie's home team 2 +
    // 3 = 5.
    expect(homeScoreAll).toBe(first.homeScoreAll + second.awayScoreAll)
  }
  const { prizeRankDatas } = await ask<{ prizeRankDatas: Row[] }>('prizeDetail', cup, {
    prizeID: cup.seasonId,
  })
  expect(prizeRankDatas.map((row) => row.rank)).toEqual([1, 2, 3, 4, 5, 6])
  expect(prizeRankDatas[0].teamID).toBe(final?.winOutTeamID)
})

test('a filter narrows the rankings to groups and rounds', async () => {
  const { world, ask, seeded } = await service()
  const [{ id: PeriodID, groups, rounds }] = seeded.cup.stages
  // An empty list means no restriction on groups or on rounds.
  const goals = async (GroupIDs: number[], Names: string[]) => {
    const Periods = [{ PeriodID, GroupIDs, Names }]
    const [{ groupData }] = await ask<Ranking[]>('CompPeriodTeamRank', seeded.cup, { Periods })
    return groupData.reduce((sum, row) => sum + Number(row.total), 0)
  }
  const inFirstRound = world.matches.ofRound(rounds[0]).flatMap(({ game }) => game.score)
  expect(await goals([], [rounds[0].name])).toBe(inFirstRound.reduce((sum, one) => sum + one))
  expect((await goals([groups[0].id], [])) + (await goals([groups[1].id], []))).toBe(await goals([], []))
})

test('only a manager changes the state, at the endpoint of the sport', async () => {
  const { world, call, seeded } = await service()
  // Without a user the token stays undefined and the call is anonymous. The state is read from the
  // world, which shows that a refused call changed nothing.
  const change = async (endpoint: string, userId?: string) => {
    const token = userId && world.users.signIn(userId).accessToken
    const { status } = await call(endpoint, { compid: seeded.applying.id, state: 3 }, { token })
    return [status, seeded.applying.state]
  }
  expect(await change('Competition/UpdateState')).toEqual([401, 2])
  expect(await change('Competition/UpdateState', '1004')).toEqual([403, 2])
  expect(await change('Basketball/Competition/UpdateState', '1002')).toEqual([404, 2])
  // The successful change comes last, because the checks before it expect the state to be 2 still.
  expect(await change('Competition/UpdateState', '1002')).toEqual([200, 3])
})
