/*
 * Tracks how far each team's entry into a competition has got, and which players it lists. Stored
 * entries are looked up by competition and team; a team that the competition already includes
 * counts as passed even without one. Reads and updates both go through that lookup.
 */
import type { Competition } from './competitions.ts'
import type { Team } from './teams.ts'
import { perWorld, type World } from './world.ts'

/** A team's entry into a competition. What is absent is still to be decided. */
export interface Entry {
  isTeamAccept?: boolean
  /** The organiser's answer. */
  isJoinMatch?: boolean
  /** The entry list. Without one, the whole squad. */
  playerIds?: number[]
  filedAt?: number
}

const PASSED = { isTeamAccept: true, isJoinMatch: true }

const keyOf = (competition: Competition, team: Team) => `${competition.id} ${team.id}`

const entries = perWorld((world) => {
  const { applying } = world.competitions.seeded
  const { friendlies, cup } = world.teams.seeded
  const passed = (team: Team, players: number): [Team, Entry] => [
    team,
    { ...PASSED, playerIds: team.members.slice(0, players).map(({ player }) => player.id) },
  ]
  const seeds: [Team, Entry][] = [
    passed(friendlies[0], mostPlayers(applying)),
    passed(friendlies[1], 11),
    passed(friendlies[2], 0),
    [friendlies[3], { isTeamAccept: true, isJoinMatch: false }],
    [friendlies[4], {}],
    [friendlies[5], { isTeamAccept: false }],
    [cup[2], { isTeamAccept: true, filedAt: Date.now() - 30 * 3_600_000 }],
  ]
  return new Map(seeds.map(([team, entry]) => [keyOf(applying, team), entry]))
})

export function entryOf(world: World, competition: Competition, team: Team): Entry | undefined {
  // The result may be the shared PASSED object, so change entries through updateEntry, which
  // writes a copy.
  return (
    entries(world).get(keyOf(competition, team)) ?? (competition.teams.includes(team) ? PASSED : undefined)
  )
}

export function updateEntry(world: World, competition: Competition, team: Team, changes: Entry): void {
  // Only a team with no entry at all gets a filing time here; an existing entry keeps what it has,
  // even if that is none.
  const entry = entryOf(world, competition, team) ?? { filedAt: Date.now() }
  entries(world).set(keyOf(competition, team), { ...entry, ...changes })
}

export function withdrawEntry(world: World, competition: Competition, team: Team): void {
  entries(world).delete(keyOf(competition, team))
  // Needed besides the delete, or entryOf would still find the team listed and answer PASSED.
  competition.teams = competition.teams.filter((one) => one !== team)
}

export function entryList(world: World, competition: Competition, team: Team): number[] {
  return entryOf(world, competition, team)?.playerIds ?? team.members.map(({ player }) => player.id)
}

export const mostPlayers = ({ playersPerSide }: Competition) => playersPerSide * 2
