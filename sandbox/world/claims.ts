/*
 * Lets users claim the records that competitions hold of players, or appeal against whoever has
 * one. The seed picks records from football and basketball competitions without a password and
 * gives verified users claims in different states. A caller finds a record, files a claim on it
 * and later has it decided, all on the same live object. A waiting claim ends in a rejection,
 * which stays on the record, or in an approval, which moves the ownership and clears the list.
 */
import { Refusal } from '../core/call.ts'
import type { Competition } from './competitions.ts'
import type { Player } from './players.ts'
import { Sport } from './sports.ts'
import type { Team } from './teams.ts'
import { AuthStatus, type User } from './users.ts'
import { perWorld, type World } from './world.ts'

/** What the user asks for: a record that is free, or one that somebody else has. */
export const ClaimKind = { claim: 0, appeal: 1 } as const
export const ClaimState = { waiting: 1, rejected: 3 } as const

interface Claim {
  userId: string
  kind: number
  /** A `ClaimState`. */
  state: number
  reason?: string
  proof: string[]
}

/** A player as a competition has recorded them. */
export interface PlayerRecord {
  player: Player
  team: Team
  competition: Competition
  /** The user whose data it is. */
  ownerId?: string
  /** The latest of each user. */
  claims: Claim[]
}

const FREE_RECORDS = 5
const REJECTED = '照片中看不清球衣号码，请补充比赛现场照片。'

function seed({ competitions, users }: World): PlayerRecord[] {
  const recorded = competitions.all
    .filter(({ password }) => !password)
    .flatMap((competition) =>
      competition.teams.flatMap((team) =>
        team.members.map(({ player }) => ({ player, team, competition, ownerId: player.userId })),
      ),
    )
  const ofEach = [Sport.football, Sport.basketball].map((sport) => {
    const all = recorded.filter(({ competition }) => competition.sportType === sport)
    // One of each team, so that the cards differ.
    const free = all.filter(({ ownerId, team }, at) => !ownerId && all[at - 1]?.team !== team)
    const owned = all.filter(({ ownerId }) => ownerId && users.named.some(({ id }) => id === ownerId))
    // Each record gets a claims list of its own. Up to five free ones come first, then those owned
    // by named users, and the fixed positions below count on this order.
    return [...free.slice(0, FREE_RECORDS), ...owned].map((one): PlayerRecord => ({ ...one, claims: [] }))
  })
  for (const { id: userId, authStatus } of users.named) {
    if (authStatus !== AuthStatus.verified) continue
    for (const records of ofEach) {
      const proof: string[] = []
      // Positions 1 and 2 must exist for both sports: with fewer than three records the seeding
      // throws.
      records[1].claims.push({ userId, kind: ClaimKind.claim, state: ClaimState.waiting, proof })
      const rejected = { userId, state: ClaimState.rejected, reason: REJECTED, proof }
      records[2].claims.push({ ...rejected, kind: ClaimKind.claim })
      const others = records.filter(({ ownerId }) => ownerId && ownerId !== userId)
      others[1]?.claims.push({ ...rejected, kind: ClaimKind.appeal })
    }
  }
  return ofEach.flat()
}

/** The records that users can claim. */
export const playerRecords = perWorld(seed)

export function findRecord(world: World, playerId: number, competitionId: number): PlayerRecord {
  const found = playerRecords(world).find(
    ({ player, competition }) => player.id === playerId && competition.id === competitionId,
  )
  if (!found) throw new Refusal('该数据不存在')
  return found
}

export const claimOf = ({ claims }: PlayerRecord, { id }: User) => claims.find(({ userId }) => userId === id)

export function fileClaim(record: PlayerRecord, user: User, kind: number, proof: string[]): void {
  if (record.ownerId === user.id) throw new Refusal('该数据已绑定到您的账号')
  if (claimOf(record, user)?.state === ClaimState.waiting) throw new Refusal('您的申请正在审核中')
  if (kind === ClaimKind.claim && record.ownerId) throw new Refusal('该数据已被其他人认领，请选择申诉')
  // A rejected claim makes way for the new one, which leaves one entry per user, and claimOf can
  // stop at the first match.
  record.claims = record.claims.filter(({ userId }) => userId !== user.id)
  record.claims.push({ userId: user.id, kind, state: ClaimState.waiting, proof })
}

/** An approved record becomes the user's. */
export function decideClaim(record: PlayerRecord, user: User, reason: string | undefined): void {
  const claim = claimOf(record, user)
  // A user without any claim gives undefined here and is refused as well.
  if (claim?.state !== ClaimState.waiting) throw new Refusal('没有待审核的申请')
  // Without a reason, or with an empty one, the claim is approved.
  if (reason) {
    Object.assign(claim, { state: ClaimState.rejected, reason })
  } else {
    record.ownerId = user.id
    // Approval also drops the claims of other users. If A and B both wait and A is approved,
    // deciding on B is then refused.
    record.claims = []
  }
}
