/*
 * Checks that a seeded world is consistent in itself and that its endpoints agree about shared
 * teams and cooperations. The first tests build a bare world at a fixed time and read its stores
 * directly. The later ones start the service and compare what calls return for the same thing,
 * often after changing it. Many expected values depend on the seeded data, so a change to the
 * seeds can break them.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import type { Json } from '../core/call.ts'
import { startService } from '../test_client.ts'
import { StageMode } from './competitions.ts'
import { otherParty, PartyKind } from './organisations.ts'
import { partyById } from './parties.ts'
import { areaName } from './places.ts'
import { World } from './world.ts'

/**
 * The clock is faked before the world is built, since seeded dates are counted from now. The world
 * is closed while the fake timers are still in place, and real ones return afterwards.
 */
function worldAt(time: string): World {
  vi.useFakeTimers({ now: new Date(time) })
  const world = new World()
  onTestFinished(() => {
    world.close()
    vi.useRealTimers()
  })
  return world
}

test('no match is played before one is asked for', () => {
  const world = worldAt('2027-03-01T12:00:00')
  // Has to come before the first read of showcase; afterwards the world has already been asked for
  // its matches.
  expect(vi.getTimerCount()).toBe(0)
  expect(world.showcase.overtime.game.finished).toBe(true)
})

test('no id names two things', () => {
  const { users, players, teams, courts, competitions, organisations, matches } =
    worldAt('2027-03-01T12:00:00')
  const stages = competitions.all.flatMap((competition) => competition.stages)
  const things = [
    ...[users, players, teams, courts, competitions, organisations, matches].map((store) => store.all),
    ...courts.all.map((court) => court.fields),
    ...stages.flatMap((stage) => [[stage], stage.groups, stage.rounds]),
  ].flat()
  // Ids are compared as numbers because some stores keep them as text. Season ids share the same
  // number space, and a duplicate makes the set smaller than the list.
  const ids = [...things.map(({ id }) => Number(id)), ...competitions.all.map(({ seasonId }) => seasonId)]
  expect(new Set(ids).size).toBe(ids.length)
})

test('every reference leads to the thing in its store', () => {
  const world = worldAt('2027-03-01T12:00:00')
  const { users, players, teams, courts, competitions, organisations, matches } = world

  for (const { competition, friendly, round, group, field, teams: sides, sportType, game } of matches.all) {
    // A friendly's competition is not looked up in the store, so only its own stages are checked.
    const stored = friendly ? competition : competitions.find(competition.id, sportType)
    expect(stored?.stages.includes(round.stage)).toBe(true)
    expect(round.stage.rounds.includes(round)).toBe(true)
    expect(group !== undefined).toBe(round.stage.mode === StageMode.groups)
    // If the field is not one of its court's, the left side is false or undefined, and toBe does
    // not mistake either for football's 0.
    expect(courts.byId(field.court.id)?.fields.includes(field) && field.sportType).toBe(sportType)
    expect(sides.filter((team) => (group ?? competition).teams.includes(team))).toHaveLength(2)
    expect(sides.every((team) => teams.find(team.id, sportType) === team)).toBe(true)
    expect(game.squads.flat().every(({ id }) => players.find(id, sportType))).toBe(true)
  }
  for (const { id } of organisations.all) {
    for (const link of organisations.linksOf(id)) expect(partyById(world, otherParty(link, id))).toBeDefined()
  }
  const userIds = [
    ...players.all.flatMap((player) => player.userId ?? []),
    ...teams.all.flatMap((team) => team.managerId ?? []),
    ...courts.all.map((court) => court.ownerId),
    ...[...competitions.all, ...organisations.all].flatMap((one) => one.managerIds),
  ]
  // Comparing the unknown ids with an empty list makes a failure show which ones they are.
  expect(userIds.filter((id) => !users.byId(id))).toEqual([])
  for (const { districtId } of [...teams.all, ...courts.all, ...organisations.all]) {
    // Three words mean that province, city and district were all found. An unknown code gives an
    // empty name and fails.
    if (districtId) expect(areaName(districtId)).toMatch(/^\S+ \S+ \S+$/)
  }
})

test("the cup's semi-finals follow from its groups, and its final from them", () => {
  const { competitions, matches, showcase, live } = worldAt('2027-03-01T12:00:00')
  const [{ groups }, { rounds }] = competitions.seeded.cup.stages
  const wins = (id: number) =>
    matches.all.filter(
      ({ group, teams, game }) => group && game.winner !== undefined && teams[game.winner].id === id,
    )
  // Sorts each group by wins, best first, independently of the standings code that the cup itself
  // uses.
  const [a, b] = groups.map(({ teams }) =>
    teams.map((team) => team.id).sort((x, y) => wins(y).length - wins(x).length),
  )
  const pairings = (round: number) =>
    matches.ofRound(rounds[round]).map(({ teams }) => teams.map(({ id }) => id))

  // Two wins, one and none in each group leave no ties, so the order of a and b is certain.
  expect([...a, ...b].map((id) => wins(id).length)).toEqual([2, 1, 0, 2, 1, 0])
  expect(pairings(0)).toEqual([
    [b[0], a[1]],
    [a[0], b[1]],
  ])
  // The final has no match while the semi-finals are still open.
  expect(pairings(1)).toEqual([])

  // Twenty goals for side 1 put b[1], second in its group, into the final. That shows the pairing
  // follows the result and not the table.
  for (let goals = 0; goals < 20; goals++) live.score(showcase.longNames, 1)
  live.advance(showcase.longNames, Infinity)
  const { homeScorePoint, awayScorePoint } = showcase.penalties.game.recordFields()
  expect(pairings(1)).toEqual([[Number(homeScorePoint) > Number(awayScorePoint) ? b[0] : a[1], b[1]]])
})

test('a team is the same in a match, among my teams and in its organisation', async () => {
  const { call, world } = await startService()
  const manager = { token: world.users.signIn('1001').accessToken }
  const { id, teams } = world.showcase.longNames
  // Renamed after the service has started, so an answer built from an earlier copy of the name
  // would fail. The search keyword below is part of the new name.
  teams[0].name = '之江元老'

  const { data: match } = await call('MatchInfo', { MatchID: id, sportType: 0 })
  const { data: mine } = await call<Json[]>('MyTeams', { teamType: 0 }, manager)
  const asked = {
    organizationID: world.organisations.seeded.association.id,
    organizationType: PartyKind.team,
  }
  const { data: partners } = await call<Json[]>('MyCooperationList', { ...asked, keyword: '元老' }, manager)

  const { homeTeamID: teamId, homeTeamName: name, homeTeamPhoto: logo } = match
  expect(mine).toContainEqual(expect.objectContaining({ teamId, teamName: name, teamLogo: logo }))
  expect(partners).toMatchObject([{ organizationID: teamId, name, logo }])
})

test('a player who leaves a team stays in the matches that were played', async () => {
  const { call, world } = await startService()
  const team = world.teams.seeded.league[1]
  // Found before anybody leaves, so that its squad can be compared with the team afterwards.
  const played = world.matches.all.find((match) => match.teams[0] === team && match.game.finished)
  const leave = () =>
    call(
      'playerWithdraw',
      { teamID: team.id, sportType: 0 },
      { token: world.users.signIn('1001').accessToken },
    )

  // The awaits run in order: the first call succeeds, the second is refused because the player has
  // already left.
  expect([(await leave()).status, (await leave()).status]).toEqual([1, 0])
  // The team drops to 15 while the squad of the played match keeps its 16, so the two must not
  // share one list.
  expect([team.members.length, played?.game.squads[0].length]).toEqual([15, 16])
})

test('both sides see one cooperation, and only the side that was asked confirms it', async () => {
  const { call, world } = await startService()
  const { association, club } = world.organisations.seeded
  const sides = [
    { own: association, other: club, token: world.users.signIn('1001').accessToken },
    { own: club, other: association, token: world.users.signIn('1003').accessToken },
  ]
  type Side = (typeof sides)[number]
  // Gives undefined when the other organisation is not in this side's list, which is how a removed
  // cooperation shows up.
  const seen = async ({ own, other, token }: Side) => {
    const asked = { organizationID: own.id, organizationType: other.kind }
    const { data } = await call<Json[]>('MyCooperationList', asked, { token })
    const link = data.find(({ organizationID }) => organizationID === other.id)
    return link && [link.cooperationStatus, link.activeCooperative]
  }
  const act = async (endpoint: string, { own, other, token }: Side) => {
    await call(
      endpoint,
      { organizationId: own.id, targetOrganizationId: other.id, isValidate: true },
      { token },
    )
    // Returns both views whoever acted, the association's first and the club's second.
    return Promise.all(sides.map(seen))
  }

  // Both sides see status 2 while it waits. The flag is true only for the club, the side that
  // asked, and it stays so after confirmation.
  const waiting = [
    [2, false],
    [2, true],
  ]
  expect(await act('OrganizationCooperationAudit', sides[1])).toEqual(waiting)
  // Naming the association is not enough: with the club manager's token the request still changes
  // nothing.
  expect(await act('OrganizationCooperationAudit', { ...sides[0], token: sides[1].token })).toEqual(waiting)
  expect(await act('OrganizationCooperationAudit', sides[0])).toEqual([
    [1, false],
    [1, true],
  ])
  // A rejection by the club removes even a confirmed cooperation, and for both sides.
  expect(await act('CooperationReject', sides[1])).toEqual([undefined, undefined])
})
