import { Refusal } from '../core/call.ts'
import { dayAt, dayText } from './dates.ts'
import type { User } from './users.ts'
import { perWorld, type World } from './world.ts'

const TICKETS = 5
const POINTS = 5
const WEEK = 7

const all = perWorld(() => new Map<User, string[]>())
const day = (offset: number) => dayText(dayAt(offset))
const dayAfter = (date = '') => dayText(Date.parse(`${date} 12:00`) + 86_400_000)

/** The days on which the user signed in, in the app or on the web page. */
export const checkInsOf = (world: World, user: User) => all(world).get(user) ?? []

export const hasCheckedIn = (world: World, user: User) => checkInsOf(world, user).includes(day(0))

/** What each of those days brought: more with every one in a row, for a week. */
export function checkInPoints(world: World, user: User) {
  const days = checkInsOf(world, user)
  let run = 0
  return days.map((date, n) => {
    run = dayAfter(days[n - 1]) === date ? run + 1 : 0
    const continueDays = (run % WEEK) + 1
    return { date, continueDays, score: POINTS * continueDays }
  })
}

export function checkIn(world: World, user: User): void {
  if (hasCheckedIn(world, user)) throw new Refusal('今天已经签到过了')
  all(world).set(user, [...checkInsOf(world, user), day(0)])
  world.wallet.book(user, TICKETS)
}

/** The user has signed in on so many days up to yesterday, and not yet today. */
export function setCheckInRun(world: World, user: User, length: number): void {
  const days = Array.from({ length }, (_, n) => day(n - length))
  all(world).set(user, days)
}
