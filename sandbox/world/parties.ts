import { PartyKind } from './organisations.ts'
import type { World } from './world.ts'

/** One side of a cooperation, whatever its kind. A view of the thing in its own store: change that. */
export interface Party {
  id: number
  /** A `PartyKind`. */
  kind: number
  name: string
  sportType?: number
  /** The users who act for it. */
  managerIds: string[]
  entryCode?: string
}

const listed = (userId?: string) => (userId === undefined ? [] : [userId])

export function partyById(
  { organisations, competitions, teams, players, courts }: World,
  id: number,
): Party | undefined {
  const competition = competitions.byId(id)
  if (competition) return { ...competition, kind: PartyKind.competition, entryCode: competition.password }
  const team = teams.byId(id)
  if (team) return { ...team, kind: PartyKind.team, managerIds: listed(team.managerId) }
  const player = players.byId(id)
  if (player) return { ...player, kind: PartyKind.player, managerIds: listed(player.userId) }
  const court = courts.byId(id)
  if (court) return { ...court, kind: PartyKind.court, managerIds: listed(court.ownerId) }
  return organisations.byId(id)
}
