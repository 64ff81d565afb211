import { type Competition, type Competitions, StageMode } from './competitions.ts'
import { dayAt } from './dates.ts'
import type { Fixture, Match, Matches } from './matches.ts'
import type { Team } from './teams.ts'

const SPAN_DAYS = 14
const FINAL_DAY = 5

/** So many days from today nobody plays. */
export const EMPTY_DAY = 2

/** The nth match of an endless round robin, and the name of its round. */
export function nthPairing({ teams }: Competition, n: number): { teams: [Team, Team]; roundName: string } {
  const perRound = Math.floor(teams.length / 2)
  const round = Math.floor(n / perRound)
  const place = n % perRound
  const last = teams.length - 1
  const one = teams[(round + place) % last]
  const other = place === 0 ? teams[last] : teams[(round + last - place) % last]
  return { teams: round % 2 ? [other, one] : [one, other], roundName: `第${round + 1}轮` }
}

/** Played by a competition's rules, on a copy of it that no store holds, so that no table counts it. */
export function friendlyFixture(
  competitions: Competitions,
  like: Competition,
  [home, away]: number[],
  kickOff: number,
): Fixture {
  const rules = { ...like, id: 0, name: '友谊赛', stages: [] }
  const round = competitions.round(competitions.addStage(rules, '友谊赛', StageMode.league), '友谊赛')
  return { round, teams: [like.teams[home], like.teams[away]], kickOff, friendly: true }
}

/** Fills the two weeks before and after today, and answers the matches that show something special. */
export function seedFixtures(matches: Matches, competitions: Competitions, newcomer: Team) {
  const { league, hoops, badminton, pingpong, volleyball } = competitions.seeded

  function roundRobin(competition: Competition, everyDays: number, hours: number[]): void {
    let played = 0
    for (let day = -SPAN_DAYS; day <= SPAN_DAYS; day++) {
      if (day % everyDays !== 0 || day === EMPTY_DAY) continue
      for (const hour of hours) {
        const { teams, roundName } = nthPairing(competition, played++)
        const round = competitions.round(competition.stages[0], roundName)
        matches.add({ round, teams, kickOff: dayAt(day, hour) })
      }
    }
  }

  function extra(
    { stages, teams }: Competition,
    [home, away]: number[],
    kickOff: number,
    rest: Partial<Fixture>,
  ) {
    const round = competitions.round(stages[0], '补赛')
    return matches.add({ round, teams: [teams[home], teams[away]], kickOff, ...rest })
  }

  const friendly = (like: Competition, sides: number[], kickOff: number) =>
    matches.add(friendlyFixture(competitions, like, sides, kickOff))

  roundRobin(league, 1, [9.5, 19.5])
  roundRobin(hoops, 1, [15, 20])
  roundRobin(pingpong, 2, [10, 18.5])
  roundRobin(volleyball, 3, [14.5, 19])
  // Today belongs to the badminton matches that are always on.
  const round = competitions.round(badminton.stages[0], '资格赛')
  for (const [index, day] of [-4, -3, -2, -1].entries()) {
    matches.add({ round, teams: nthPairing(badminton, index + 6).teams, kickOff: dayAt(day, 19) })
  }
  return {
    ...seedCup(matches, competitions),
    overtime: extra(hoops, [0, 4], dayAt(-1, 10), { goesLong: true }),
    postponed: extra(league, [1, 4], dayAt(0, 13), { postponed: true }),
    noCompetition: friendly(league, [2, 5], dayAt(-2, 16)),
    noCompetitionBasketball: friendly(hoops, [1, 3], dayAt(-2, 17)),
    noSquad: friendly({ ...league, teams: [league.teams[5], newcomer] }, [0, 1], dayAt(3, 16)),
  }
}

/** The groups end in the order of their draw, so the later pairings are those that the tables give. */
function seedCup(matches: Matches, competitions: Competitions) {
  const [groupStage, knockout, placings] = competitions.seeded.cup.stages
  const pairings = [
    [0, 2],
    [2, 1],
    [1, 0],
  ]
  for (const [index, [home, away]] of pairings.entries()) {
    const round = competitions.round(groupStage, `第${index + 1}轮`)
    for (const [place, { teams }] of groupStage.groups.entries()) {
      const kickOff = dayAt(3 * index - 11, 14 + 2 * place)
      matches.add({ round, teams: [teams[home], teams[away]], kickOff, favourite: home < away ? 0 : 1 })
    }
  }

  const [a, b] = groupStage.groups.map((group) => group.teams)
  const round = competitions.round(knockout, '半决赛')
  competitions.round(knockout, '决赛')
  matches.add({
    round: competitions.round(placings, '五六名决赛'),
    teams: [a[2], b[2]],
    kickOff: dayAt(1, 14),
  })
  return {
    penalties: matches.add({ round, teams: [b[0], a[1]], kickOff: dayAt(-1, 14), goesLong: true }),
    longNames: matches.add({ round, teams: [a[0], b[1]], kickOff: dayAt(0, 16) }),
  }
}

/** Once both semi-finals of the cup are over, their winners meet. */
export function drawFinal(matches: Matches, competitions: Competitions, ended: Match): void {
  const [semiFinal, final] = competitions.seeded.cup.stages[1].rounds
  if (ended.round !== semiFinal) return
  const [home, away] = matches
    .ofRound(semiFinal)
    .map(({ teams, game }) => (game.winner === undefined ? undefined : teams[game.winner]))
  if (home && away) matches.add({ round: final, teams: [home, away], kickOff: dayAt(FINAL_DAY, 15) })
}
