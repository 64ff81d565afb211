/*
 * Keeps a team's applications and invitations, and turns players into members. `fileJoin` only
 * records a request and `admit` only adds the member, so neither does the other's work. Both
 * change the team in place and refuse a player who already belongs to it.
 */
import { Refusal } from '../core/call.ts'
import { type Player, type Players, someName } from './players.ts'
import { Random } from './random.ts'
import type { Member, Team } from './teams.ts'

// The codes that clients know.
export const JoinKind = { invitation: 0, application: 1 } as const
export const JoinState = { waiting: 0, confirmed: 1, refused: 2, withdrawn: 3 } as const

export interface Join {
  player: Player
  /** A `JoinKind`. */
  kind: number
  /** A `JoinState`. */
  state: number
  shirtNo?: string
}

export const waitingApplications = ({ joins }: Team) =>
  joins.filter(({ kind, state }) => kind === JoinKind.application && state === JoinState.waiting)

const isMember = ({ members }: Team, player: Player) => members.some((member) => member.player === player)

/** Takes the place of the player's earlier record. */
export function fileJoin(team: Team, player: Player, kind: number, shirtNo?: string): Join {
  if (isMember(team, player)) throw new Refusal('已经是该球队的球员')
  // A waiting record blocks a new one of either kind; a settled one is dropped and the new one
  // goes to the front.
  const earlier = team.joins.find((join) => join.player === player)
  if (earlier?.state === JoinState.waiting) throw new Refusal('已提交，请等待确认')
  const join = { player, kind, state: JoinState.waiting, shirtNo }
  team.joins = [join, ...team.joins.filter((other) => other !== earlier)]
  return join
}

/** The player becomes a member, with a number that nobody wears yet. */
export function admit(team: Team, player: Player, wished?: string): Member {
  if (isMember(team, player)) throw new Refusal('已经是该球队的球员')
  const worn = new Set(team.members.map(({ shirtNo }) => shirtNo))
  // A wished number that is free is used as it stands. Otherwise counting starts at 1: with 1, 2
  // and 7 worn, a wish for 7 ends at 3.
  let shirtNo = wished && !worn.has(wished) ? wished : '1'
  while (worn.has(shirtNo)) shirtNo = String(Number(shirtNo) + 1)
  const member: Member = { player, shirtNo, role: 'player', joinedYear: new Date().getFullYear() }
  team.members.push(member)
  return member
}

/** One of each kind in each state. */
export function seedJoins(team: Team, players: Players): void {
  for (const kind of Object.values(JoinKind)) {
    for (const state of Object.values(JoinState)) {
      const name = someName(new Random(`join ${team.name} ${kind} ${state}`))
      // A confirmed join should point at a real member: the last one for the invitation, the last
      // but one for the application. Other states, or a team too small, get a new player outside
      // the team.
      const confirmed = state === JoinState.confirmed && team.members.at(-1 - kind)?.player
      team.joins.push({ player: confirmed || players.add({ name, sportType: team.sportType }), kind, state })
    }
  }
}
