import { Refusal } from '../core/call.ts'
import { PushHub } from '../core/push_hub.ts'
import { type Competition, Sport, seedCompetitions } from './competitions.ts'
import { seedContents } from './content_seeds.ts'
import { openCourts } from './courts.ts'
import { dayAt } from './dates.ts'
import { seedFollows } from './follows.ts'
import { LiveMatches } from './live.ts'
import { chatRoomId, type Match, Matches } from './matches.ts'
import { Notices } from './notices.ts'
import { nthPairing, seedSchedule } from './schedule.ts'
import { Users } from './users.ts'
import { seedWallet } from './wallet.ts'

// Seeded when first asked for, so that the service starts at once.
const contents = perWorld(seedContents)
const follows = perWorld(seedFollows)
const wallet = perWorld(seedWallet)

/** Everything that one running service knows. */
export class World {
  readonly hub = new PushHub()
  readonly users = new Users()
  readonly notices = new Notices()
  readonly competitions = seedCompetitions()
  readonly matches = new Matches()
  readonly live = new LiveMatches(this.matches, this.hub, (match) => this._followOn(match))
  private readonly _special = seedSchedule(this.matches, this.competitions)
  private readonly _courts = openCourts(this.matches, this.competitions)

  constructor() {
    this.live.catchUp()
  }

  get contents() {
    return contents(this)
  }

  get follows() {
    return follows(this)
  }

  get wallet() {
    return wallet(this)
  }

  /** Matches worth a look, by name. The first five are being played right now. */
  get showcase() {
    const { football, basketball, badminton, challenge, protected: closed } = this._courts
    return {
      football: football.current,
      basketball: basketball.current,
      badminton: badminton.current,
      challenge: challenge.current,
      protected: closed.current,
      ...this._special,
    }
  }

  /** A match on today's list that waits for `live.advance`, `live.score` or `live.play`. */
  startMatch(sportType: number, { goesLong = false } = {}): Match {
    const competition =
      goesLong && sportType === Sport.football ? this.competitions.cup : this._host(sportType)
    const { teams } = nthPairing(competition, this.matches.all.length)
    return this.matches.add({
      competition,
      teams,
      kickOff: Date.now(),
      roundName: '友谊赛',
      held: true,
      goesLong,
    })
  }

  /** Fills a day from 08:00 to 22:00 with matches that stay still: finished, or not started if still ahead. */
  addMatches(count: number, { sportType = Sport.football as number, day = 0 } = {}): Match[] {
    const competition = this._host(sportType)
    return Array.from({ length: count }, (_, index) => {
      const { teams, round } = nthPairing(competition, index)
      const kickOff = dayAt(day, 8 + (14 * index) / count)
      const match = this.matches.add({ competition, teams, kickOff, roundName: `第${round}轮`, held: true })
      if (kickOff < Date.now()) match.game.advance(Infinity)
      return match
    })
  }

  close(): void {
    this.live.close()
    this.hub.close()
  }

  private _host(sportType: number): Competition {
    const competition = Object.values(this.competitions).find((one) => one.sportType === sportType)
    if (!competition) throw new Refusal(`No such sport: ${sportType}`)
    return competition
  }

  private _followOn(ended: Match): void {
    const courts = Object.values(this._courts)
    const next = courts.find((court) => court.current === ended)?.next()
    if (!next?.challengeId) return
    this.hub.push('MatchChange', chatRoomId(next), { matchID: next.id, sportType: next.sportType })
  }
}

/** State of one feature, made on first use and kept for each world: `const rooms = perWorld(() => new Map())`. */
export function perWorld<T>(create: (world: World) => T): (world: World) => T {
  const states = new WeakMap<World, T>()
  return (world) => {
    const state = states.get(world) ?? create(world)
    states.set(world, state)
    return state
  }
}
