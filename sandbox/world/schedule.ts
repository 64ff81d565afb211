import type { Competition, Competitions, Team } from './competitions.ts'
import { dayAt } from './dates.ts'
import type { Fixture, Matches } from './matches.ts'

const SPAN_DAYS = 14

/** So many days from today nobody plays. */
export const EMPTY_DAY = 2

/** The nth match of an endless round robin, and its round from 1. */
export function nthPairing({ teams }: Competition, n: number): { teams: [Team, Team]; round: number } {
  const perRound = Math.floor(teams.length / 2)
  const round = Math.floor(n / perRound)
  const place = n % perRound
  const last = teams.length - 1
  const one = teams[(round + place) % last]
  const other = place === 0 ? teams[last] : teams[(round + last - place) % last]
  return { teams: round % 2 ? [other, one] : [one, other], round: round + 1 }
}

/** Fills the two weeks before and after today, and answers the matches that show something special. */
export function seedSchedule(matches: Matches, competitions: Competitions) {
  const { league, cup, hoops, badminton, pingpong, volleyball } = competitions

  function roundRobin(competition: Competition, everyDays: number, hours: number[]): void {
    let played = 0
    for (let day = -SPAN_DAYS; day <= SPAN_DAYS; day++) {
      if (day % everyDays !== 0 || day === EMPTY_DAY) continue
      for (const hour of hours) {
        const { teams, round } = nthPairing(competition, played++)
        matches.add({ competition, teams, kickOff: dayAt(day, hour), roundName: `第${round}轮` })
      }
    }
  }

  function single(competition: Competition, pair: number[], kickOff: number, rest: Partial<Fixture>) {
    const [home, away] = pair.map((index) => competition.teams[index])
    return matches.add({ competition, teams: [home, away], kickOff, roundName: '补赛', ...rest })
  }

  const special = {
    penalties: single(cup, [2, 3], dayAt(-1, 14), { roundName: '淘汰赛', goesLong: true }),
    longNames: single(cup, [0, 1], dayAt(0, 16), { roundName: '淘汰赛' }),
    overtime: single(hoops, [0, 4], dayAt(-1, 10), { goesLong: true }),
    postponed: single(league, [1, 4], dayAt(0, 13), { postponed: true }),
  }
  single(cup, [4, 5], dayAt(1, 14), { roundName: '淘汰赛' })
  roundRobin(league, 1, [9.5, 19.5])
  roundRobin(hoops, 1, [15, 20])
  roundRobin(pingpong, 2, [10, 18.5])
  roundRobin(volleyball, 3, [14.5, 19])
  // Today belongs to the badminton matches that are always on.
  for (const [index, day] of [-4, -3, -2, -1].entries()) {
    const { teams } = nthPairing(badminton, index + 6)
    matches.add({ competition: badminton, teams, kickOff: dayAt(day, 19), roundName: '资格赛' })
  }
  return special
}
