import { expect, test } from 'vitest'
import type { Json } from '../../core/call.ts'
import { startService } from '../../test_client.ts'
import { Sport } from '../../world/sports.ts'

interface Lines {
  attendance: { total: number }
  record: { matchRule: number; win: number; flat: number; defeat: number }[]
  joinTeams: { teamID: number }[]
}

test('a footballer’s figures add up, and every filter narrows them', async () => {
  const { call, world } = await startService()
  const player = world.players.ofUser('1001', Sport.football)
  const figures = async (filter = {}) =>
    (await call<Lines>('FbPlayerStatData', { playerID: player?.id, ...filter })).data

  const all = await figures()
  const [{ win, flat, defeat }, ...byRule] = all.record
  expect(byRule.reduce((sum, line) => sum + line.win + line.flat + line.defeat, 0)).toBe(win + flat + defeat)
  const { data: profile } = await call('PlayerDetails', { PlayerID: player?.id, SportType: Sport.football })
  expect(profile).toMatchObject({ total: all.attendance.total, win, flat, lose: defeat })

  const totalOf = async (filter: Json) => (await figures(filter)).attendance.total
  const [league, friendly] = [await totalOf({ matchType: 1 }), await totalOf({ matchType: 2 })]
  expect(friendly).toBeGreaterThan(0)
  expect(league + friendly).toBe(all.attendance.total)
  for (const filter of [
    { teamID: all.joinTeams[1].teamID },
    { year: `${new Date().getFullYear() - 1}-01-01` },
  ]) {
    const total = await totalOf(filter)
    expect(total).toBeGreaterThan(0)
    expect(total).toBeLessThan(all.attendance.total)
  }
})

test('earlier seasons are in careers and open by id, and no other list shows them', async () => {
  const { call, world } = await startService()
  const listed = () => [world.competitions, world.matches, world.teams].map((store) => store.all.length)
  const before = listed()
  const named = { playerID: world.players.ofUser('1004', Sport.basketball)?.id, SportType: Sport.basketball }
  const page = async (number: number) =>
    (await call<{ list: { competition: Json }[] }>('PlayerCompetitionList', { ...named, page: number })).data
      .list
  const [first, second] = [await page(1), await page(2)]
  expect(first).toHaveLength(10)
  expect(second.length).toBeGreaterThan(0)
  expect(listed()).toEqual(before)
  const { competitionID: CompetitionID, sportType: SportType } = second[0].competition
  expect((await call('CompPlayerRank', { CompetitionID, SportType })).data).not.toEqual([])
})

test('three a side counts ones and twos', async () => {
  const { call, world } = await startService()
  const playerID = world.players.ofUser('1004', Sport.basketball)?.id
  const stats = async (Rule?: number) =>
    (await call<{ stats: Record<string, number> }>('BtbPlayerStatData', { playerID, Rule })).data.stats
  const street = await stats(1)
  expect(street.score).toBe(street.oneShotNum + 2 * street.twoShootNum + street.freeThrowsNum)
  expect(street.oneShotNum).toBeGreaterThan(0)
  expect((await stats()).gamePlayed).toBe(street.gamePlayed + (await stats(2)).gamePlayed)
})

test('a coach’s matches and figures agree', async () => {
  const { call, world } = await startService()
  const { id, sportType } = world.staff.seeded.both
  const { experience } = (await call('CoachInfo', { coachId: String(id), sportType })).data
  for (const { staffTypes, value } of experience as { staffTypes: number[]; value: number }[]) {
    const { data } = await call<Json[]>('StaffCareerMatchList', {
      staffId: String(id),
      sportType,
      staffTypes,
    })
    expect(data).toHaveLength(value)
  }
})
