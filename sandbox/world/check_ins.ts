import { Refusal } from '../core/call.ts'
import { dayAt, dayText } from './dates.ts'
import type { User } from './users.ts'
import { perWorld, type World } from './world.ts'

const TICKETS = 5

const all = perWorld(() => new Map<User, string[]>())
const day = (offset: number) => dayText(dayAt(offset))

/** The days on which the user signed in, in the app or on the web page. */
export const checkInsOf = (world: World, user: User) => all(world).get(user) ?? []

export const hasCheckedIn = (world: World, user: User) => checkInsOf(world, user).includes(day(0))

/** Answers how many days in a row it makes. */
export function checkIn(world: World, user: User): number {
  if (hasCheckedIn(world, user)) throw new Refusal('今天已经签到过了')
  const days = [...checkInsOf(world, user), day(0)]
  all(world).set(user, days)
  world.wallet.book(user, TICKETS)
  let run = 1
  while (days.includes(day(-run))) run++
  return run
}

/** The user has signed in on so many days up to yesterday, and not yet today. */
export function setCheckInRun(world: World, user: User, length: number): void {
  const days = Array.from({ length }, (_, n) => day(n - length))
  all(world).set(user, days)
}
