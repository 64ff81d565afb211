/*
 * Checks that three views of one finished cup agree: the season's totals, the stage schedules and
 * a team's schedule. The rows of the schedules serve as the reference for the other counts.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

interface Row {
  id: string
  status: number
  homeTeamID: number
  awayTeamID: number
  homeScoreAll: number
  awayScoreAll: number
  homePlayerScore: { event: number }[]
  awayPlayerScore: { event: number }[]
}

test("a season's figures, a round's report and a team's schedule tell of the same matches", async () => {
  const { world, call } = await startService()
  const { id: CompetitionID, sportType, stages, teams } = world.competitions.seeded.finishedCup
  // The body is spread last, so it can override the shared fields.
  const ask = async <T>(endpoint: string, body: object) =>
    (await call<T>(endpoint, { CompetitionID, SportType: sportType, ...body })).data

  // Asked without the helper, because this endpoint reads sportType with a small s.
  const season = (
    await call<Record<string, number>>('CompetitionFullStatistic', { CompetitionID, sportType })
  ).data
  const groups = await ask<{ groupScheduleList: Row[] }[]>('CompSchedulesPeriod', {
    Periods: stages.map(({ id }) => ({ Id: id })),
  })
  const matches = groups.flatMap((group) => group.groupScheduleList)
  const goals = matches.reduce((sum, row) => sum + row.homeScoreAll + row.awayScoreAll, 0)
  expect([season.matchCount, season.goalCount]).toEqual([matches.length, goals])
  // Sorted, the ids must be 1, 2, 3 and so on, which shows that no match is missing or repeated.
  expect(matches.map(({ id }) => Number(id)).sort((a, b) => a - b)).toEqual(matches.map((_, at) => at + 1))

  const [{ id: PeriodID, rounds }] = stages
  const report = await ask<{ scheduleList: Row[] }>('CompScoreRankRound', {
    PeriodID,
    planID: String(rounds[0].id),
  })
  // Without this an empty report would pass, as the loop below would check nothing.
  expect(report.scheduleList.length).toBeGreaterThan(0)
  for (const { homeScoreAll, awayScoreAll, homePlayerScore, awayPlayerScore } of report.scheduleList) {
    // Each goal of the score needs one scorer entry on the side it counts for.
    expect([homePlayerScore.length, awayPlayerScore.length]).toEqual([homeScoreAll, awayScoreAll])
  }

  const [{ id }] = teams
  const { schedule } = await ask<{ schedule: Row[] }>('TeamCompetitionSchedule', { teamIds: [id] })
  const own = matches.filter((row) => row.homeTeamID === id || row.awayTeamID === id)
  expect(schedule.length).toBe(own.length)
})
