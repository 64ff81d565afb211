/*
 * Records who follows what in one flat list and seeds it for a world. Lists of fans and of
 * followed things are filtered from it on demand, so there are no separate counters to keep in
 * step. Seeding reads the world's users, teams, players, staff, competitions, contents, courts and
 * organisations, so these must be in place first.
 */
import { Sport } from './sports.ts'
import type { User } from './users.ts'
import type { World } from './world.ts'

export const FavoriteType = {
  player: 0,
  team: 1,
  anchor: 2,
  liveRoom: 3,
  competition: 4,
  match: 5,
  circle: 6,
  topic: 7,
  user: 9,
  content: 10,
  liveActivity: 11,
  organisation: 12,
  court: 13,
  referee: 14,
  coach: 15,
} as const

type Id = string | number

export interface Follow {
  user: User
  type: number
  /** Ids are unique across sports, so the sport is no part of a target. */
  targetId: string
  /** Counts up: the cursor of its lists. */
  serial: number
}

/** Who follows what, for every kind of target. Lists are newest first, and every count is the length of one. */
export class Follows {
  private _all: Follow[] = []
  private _lastSerial = 0

  /** False when nobody is signed in. */
  has(user: User | undefined, type: number, id: Id): boolean {
    // Users are compared as objects, so a copy of a user with the same id follows nothing.
    return this.to(type, id).some((follow) => follow.user === user)
  }

  to(type: number, id: Id): Follow[] {
    // Ids are compared as text, so 20001 and '20001' are the same target. The type must match too.
    return this._all.filter((follow) => follow.type === type && follow.targetId === String(id))
  }

  by(user: User, type: number): Follow[] {
    return this._all.filter((follow) => follow.user === user && follow.type === type)
  }

  /** False when the user followed it already. */
  add(user: User, type: number, id: Id): boolean {
    if (this.has(user, type, id)) return false
    // Adding at the front while the serial grows keeps the list in falling order of serial, which
    // its readers rely on.
    this._all.unshift({ user, type, targetId: String(id), serial: ++this._lastSerial })
    return true
  }

  remove(user: User, type: number, id: Id): void {
    // One match is enough, since add refuses duplicates. If there is none, gone is undefined and
    // the filter keeps everything.
    const gone = this.by(user, type).find((follow) => follow.targetId === String(id))
    this._all = this._all.filter((follow) => follow !== gone)
  }
}

/** Its fans fill two pages and a half. */
export const popularTeam = (world: World) => world.teams.seeded.league[0]

/** User 1006 follows nothing and has no fans. */
export function seedFollows(world: World): Follows {
  const follows = new Follows()
  const { named, crowd } = world.users
  const [first, vip, organiser] = named
  const fans = [...named.slice(0, 5), ...crowd.slice(0, 45)]
  // Reversed because the last one added is listed first: the named users end up on top, the first
  // of them leading.
  for (const fan of fans.reverse()) follows.add(fan, FavoriteType.team, popularTeam(world).id)
  for (const fan of [...crowd, vip]) follows.add(fan, FavoriteType.user, first.id)
  for (const fan of crowd.slice(5, 30)) follows.add(fan, FavoriteType.user, organiser.id)
  // The shifting window varies the number of fans: streamer 0 gets crowd 0 to 9, ten fans, and
  // streamer 8 gets crowd 1 to 17, seventeen.
  for (const [n, streamer] of crowd.filter(({ canLive }) => canLive).entries())
    for (const fan of crowd.slice(n % 7, 10 + (n % 9))) follows.add(fan, FavoriteType.user, streamer.id)
  const player = world.players.ofUser(first.id, Sport.football)
  const { both } = world.staff.seeded
  for (const fan of crowd.slice(0, 26)) if (player) follows.add(fan, FavoriteType.player, player.id)
  for (const fan of crowd.slice(20, 33)) follows.add(fan, FavoriteType.coach, both.id)
  for (const idol of [organiser, crowd[1]]) follows.add(first, FavoriteType.user, idol.id)
  const football = world.teams.all.filter(({ sportType }) => sportType === Sport.football)
  for (const { id } of football) {
    // User named[3] already follows the popular team as one of its fans above, and so ends up
    // following every football team.
    if (id !== popularTeam(world).id) follows.add(named[3], FavoriteType.team, id)
  }
  follows.add(first, FavoriteType.competition, world.competitions.seeded.volleyball.id)
  for (const { id } of world.contents.posts) follows.add(vip, FavoriteType.content, id)
  for (const [n, court] of world.courts.all.entries()) {
    // From 12 fans for court 0 down to 5 for court 7, then 12 again for court 8.
    for (const fan of crowd.slice(0, 12 - (n % 8))) follows.add(fan, FavoriteType.court, court.id)
    if (court.ownerId !== first.id) follows.add(first, FavoriteType.court, court.id)
  }
  const { association, agency } = world.organisations.seeded
  for (const fan of crowd.slice(0, 45)) follows.add(fan, FavoriteType.organisation, association.id)
  for (const { id, managerIds } of world.organisations.all) {
    if (managerIds[0] === '1007' || id === agency.id) follows.add(first, FavoriteType.organisation, id)
  }
  return follows
}
