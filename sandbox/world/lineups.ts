import { Sport } from './sports.ts'
import type { Team } from './teams.ts'
import { perWorld, type World } from './world.ts'

export interface Placing {
  playerId: number
  /** The slot's label. */
  position: string
  /** Fractions of the pitch; a basketball court has fixed places. */
  posX?: number
  posY?: number
}

/** A line-up belongs to so many players a side, in one formation. */
export interface LineUpKey {
  people: number
  rule: string
}

const keyOf = ({ id }: Team, { people, rule }: LineUpKey) => `${id} ${people} ${rule}`

const SEEDS: Record<number, LineUpKey & { slots: string[] }> = {
  [Sport.football]: { people: 7, rule: '2-3-1', slots: ['G', 'D1', 'D2', 'M1', 'M2', 'M3', 'F1'] },
  [Sport.basketball]: { people: 5, rule: '5人制', slots: ['C', 'SF', 'PF', 'PG'] },
}

/** A football and a basketball team start with one. */
const lineUps = perWorld(({ teams }) => {
  const saved = new Map<string, Placing[]>()
  for (const team of [teams.seeded.league[0], teams.seeded.hoops[0]]) {
    const { slots, ...key } = SEEDS[team.sportType]
    const placings = slots.map((position, at) => ({ playerId: team.members[at].player.id, position }))
    saved.set(keyOf(team, key), placings)
  }
  return saved
})

export const lineUpOf = (world: World, team: Team, key: LineUpKey): Placing[] =>
  lineUps(world).get(keyOf(team, key)) ?? []

export function saveLineUp(world: World, team: Team, key: LineUpKey, placings: Placing[]): void {
  lineUps(world).set(keyOf(team, key), placings)
}
