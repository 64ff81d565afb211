import type { Competition } from './competitions.ts'
import type { Match } from './matches.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import type { Member, Team } from './teams.ts'
import type { User } from './users.ts'
import { perWorld, type World } from './world.ts'

export interface Gift {
  id: string
  giftName: string
  /** The price. */
  ticket: number
  /** The picture. */
  emoji: string
  /** How many one user may give in one room. */
  limit?: number
}

/** Given to a team, it is a vote for it. */
export const TEAM_SUPPORT: Gift = { id: '8', giftName: '为你打call', ticket: 2, emoji: '摇滚手势' }

/** What can be given in a chat room. */
export const GIFTS: Gift[] = [
  { id: '1', giftName: '点赞', ticket: 1, emoji: '点赞' },
  { id: '2', giftName: '哨子', ticket: 5, emoji: '口哨' },
  { id: '3', giftName: '啤酒', ticket: 10, emoji: '啤酒' },
  { id: '4', giftName: '比赛用球', ticket: 66, emoji: '足球0号' },
  { id: '5', giftName: '冠军奖杯', ticket: 520, emoji: '冠军' },
  { id: '6', giftName: '飞吻', ticket: 1, emoji: '飞吻', limit: 3 },
  { id: '7', giftName: '签名篮球', ticket: 88, emoji: '篮球0号' },
  TEAM_SUPPORT,
  { id: '9', giftName: '666', ticket: 6, emoji: '666' },
  { id: '10', giftName: '角旗', ticket: 20, emoji: '角球' },
]

/** A team, one of its players, or a streamer. */
export type Receiver = { team: Team; member?: Member } | { streamer: User }

export interface Giving {
  user: User
  gift: Gift
  count: number
  to: Receiver
  time: number
  /** A chat room's id, or a competition's. */
  placeId: string
  match?: Match
  competition?: Competition
}

/** Closed training matches of the young take no gifts. */
export const takesGifts = (match: Match) => !match.competition.password

const given = perWorld(seedHistory)
const seeded = perWorld(() => new Map<Match, Giving[]>())

/** What was given since the service started, and user 1001's past months. */
export const givingsOf = (world: World): Giving[] => given(world)

export function givingsAt(world: World, match: Match): Giving[] {
  const seeds = seeded(world).get(match) ?? seedGivings(world, match)
  seeded(world).set(match, seeds)
  return [...seeds, ...given(world).filter((giving) => giving.match === match)]
}

export function givingsIn(world: World, competition: Competition): Giving[] {
  const direct = given(world).filter((giving) => giving.competition === competition)
  return [...world.matches.ofCompetition(competition).flatMap((match) => givingsAt(world, match)), ...direct]
}

export const ticketsSpent = ({ gift, count }: Giving) => gift.ticket * count

/** The side, 0 or 1, that the gift is a vote for; -1 when it is none. */
export function sideSupported({ gift, to, match }: Giving): number {
  return gift === TEAM_SUPPORT && 'team' in to && !to.member && match ? match.teams.indexOf(to.team) : -1
}

/** Football has rankings of two pages, basketball of nine, the other sports of two; a match to come has none. */
function seedGivings({ users }: World, match: Match): Giving[] {
  if (match.game.elapsed <= 0 || !takesGifts(match)) return []
  const random = new Random(`gifts ${match.id}`)
  const size = match.sportType === Sport.football ? 24 : match.sportType === Sport.basketball ? 9 : 2
  const first = random.int(0, users.crowd.length - size)
  return users.crowd.slice(first, first + size).flatMap((user, n) => {
    const team = match.teams[n % 2]
    const member = team.members.at(Math.floor(n / 2))
    const common = { user, match, placeId: '', time: match.kickOff }
    return [
      { ...common, gift: GIFTS[0], count: random.int(1, 120), to: { team, member } },
      { ...common, gift: TEAM_SUPPORT, count: random.int(1, 20), to: { team } },
    ]
  })
}

const HISTORY = { received: 45, sent: 8 }
const DAY_MS = 86_400_000

/** User 1001 has been given gifts as a player and has given some of every kind, outside of any match. */
function seedHistory({ users, teams }: World): Giving[] {
  const [self, , streamer] = users.named
  const team = teams.all.find(({ members }) => members.some(({ player }) => player.userId === self.id))
  const member = team?.members.find(({ player }) => player.userId === self.id)
  if (!team || !member) return []
  const random = new Random('gift history')
  const giving = (user: User, to: Receiver, daysAgo: number): Giving => ({
    user,
    to,
    gift: random.pick(GIFTS),
    count: random.int(1, 99),
    placeId: '',
    time: Date.now() - daysAgo * DAY_MS,
  })
  const receivers: Receiver[] = [{ team }, { team, member: team.members[0] }, { streamer }]
  return [
    ...users.crowd.slice(0, HISTORY.received).map((user, n) => giving(user, { team, member }, 1 + n * 3)),
    ...Array.from({ length: HISTORY.sent }, (_, n) => giving(self, receivers[n % 3], 2 + n * 9)),
  ]
}
