/*
 * Adds matches to two seeded competitions: fifteen league fixtures, then a whole cup from its
 * groups to its final. The league part only lays fixtures out by date and leaves them unplayed
 * here. The cup part runs each match to its end as soon as it is added, because the group tables
 * must exist before the knockout teams can be named.
 */
import type { Competition, Competitions, Round } from './competitions.ts'
import { dayAt } from './dates.ts'
import { nthPairing } from './fixtures.ts'
import type { Fixture, Matches } from './matches.ts'
import { standings } from './standings.ts'
import type { Team } from './teams.ts'

/** The league whose draws go to penalties, and the cup that is over. */
export function seedPastRounds(matches: Matches, competitions: Competitions): void {
  const { shootOuts, finishedCup } = competitions.seeded
  // Three matches fall on each day, at 17, 18 and 19 o'clock: n = 4 is the second one ten days
  // ago. The last three lie eight days ahead.
  const days = [-13, -10, -7, -4, 8]
  for (let n = 0; n < days.length * 3; n++) {
    const { teams, roundName } = nthPairing(shootOuts, n)
    const round = competitions.round(shootOuts.stages[0], roundName)
    matches.add({ round, teams, kickOff: dayAt(days[Math.floor(n / 3)], 17 + (n % 3)), goesLong: n === 1 })
  }
  playCup(matches, competitions, finishedCup)
}

/** Each pairing follows from the results before it. The semi-finals have two legs. */
function playCup(matches: Matches, competitions: Competitions, cup: Competition): void {
  const [groupStage, knockout, placings] = cup.stages

  function play(round: Round, teams: [Team, Team], kickOff: number, wishes: Partial<Fixture> = {}) {
    const match = matches.add({ round, teams, kickOff, ...wishes })
    match.game.advance(Infinity)
    return match
  }

  // Each team hosts the next one and the last hosts the first, so three teams all meet once, two
  // days apart.
  const [a, b] = groupStage.groups.map(({ teams }, place) => {
    const played = teams.map((home, index) => {
      const round = competitions.round(groupStage, `第${index + 1}轮`)
      return play(round, [home, teams[(index + 1) % teams.length]], dayAt(2 * index - 14, 13 + 2 * place))
    })
    return standings(cup, teams, played).map(({ team }) => team)
  })

  const semiFinal = competitions.round(knockout, '半决赛')
  const ties = [
    [a[0], b[1]],
    [b[0], a[1]],
  ]
  // The favourite index follows the same team when home and away swap. The final below takes a[0]
  // and b[0] without reading these results.
  for (const [place, [winner, loser]] of ties.entries()) {
    play(semiFinal, [loser, winner], dayAt(-8, 13 + 2 * place), { favourite: 1 })
    play(semiFinal, [winner, loser], dayAt(-6, 13 + 2 * place), { favourite: 0 })
  }
  play(competitions.round(knockout, '三四名决赛'), [b[1], a[1]], dayAt(-3, 13))
  play(competitions.round(knockout, '决赛'), [a[0], b[0]], dayAt(-3, 15), { goesLong: true })
  play(competitions.round(placings, '五六名决赛'), [a[2], b[2]], dayAt(-4, 13))
}
