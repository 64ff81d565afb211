import { PushHub } from '../core/push_hub.ts'
import { Circles, Topics } from './circles.ts'
import { Competitions } from './competitions.ts'
import { seedContents } from './content_seeds.ts'
import { Courts } from './courts.ts'
import { seedFollows } from './follows.ts'
import { Notices } from './notices.ts'
import { Organisations } from './organisations.ts'
import { Players } from './players.ts'
import { Schedule } from './schedule.ts'
import { seedStaff } from './staff.ts'
import { Teams } from './teams.ts'
import { Users } from './users.ts'
import { seedWallet } from './wallet.ts'

// Seeded when first asked for, so that the service starts at once.
const contents = perWorld(seedContents)
const follows = perWorld(seedFollows)
const staff = perWorld(seedStaff)
const wallet = perWorld(seedWallet)

/** Everything that one running service knows. */
export class World {
  readonly hub = new PushHub()
  readonly users = new Users()
  readonly notices = new Notices()
  readonly circles = new Circles()
  readonly topics = new Topics()
  readonly players = new Players()
  readonly teams = new Teams(this.players)
  readonly courts = new Courts()
  readonly competitions = new Competitions(this.teams, this.courts)
  readonly organisations = new Organisations(this.teams, this.competitions)
  private _schedule?: Schedule

  get contents() {
    return contents(this)
  }

  get follows() {
    return follows(this)
  }

  /** The coaches and the referees. */
  get staff() {
    return staff(this)
  }

  get wallet() {
    return wallet(this)
  }

  /** Two weeks of matches are played when it is first asked for. */
  get schedule(): Schedule {
    this._schedule ??= new Schedule(this.competitions, this.teams, this.hub)
    return this._schedule
  }

  get matches() {
    return this.schedule.matches
  }

  get live() {
    return this.schedule.live
  }

  get showcase() {
    return this.schedule.showcase
  }

  startMatch(...wishes: Parameters<Schedule['startMatch']>) {
    return this.schedule.startMatch(...wishes)
  }

  close(): void {
    this._schedule?.live.close()
    this.hub.close()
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
