/*
 * Adds one basketball friendly for each unusual rule, plus one that needs two overtimes. They
 * share a day and borrow teams and rules from the seeded league, overriding only what differs. The
 * last game is then played forward until its first overtime is over.
 */
import type { Game } from '../games/game.ts'
import type { Competitions, Rules } from './competitions.ts'
import { dayAt } from './dates.ts'
import { friendlyFixture } from './fixtures.ts'
import type { Matches } from './matches.ts'

const DAY = -5
const FIRST_OVERTIME = 5

/** Friendlies that are played or kept in another way than the leagues' matches. */
export function seedBasketballVariants(matches: Matches, competitions: Competitions) {
  const { hoops } = competitions.seeded
  let played = 0

  function add(rules: Partial<Rules>, goesLong = false) {
    // Neighbouring teams meet, wrapping at the end of the list. `played` goes up only in the next
    // line, so the first match pairs 0 and 1 at 8:00 and the second 1 and 2 at 10:00.
    const sides = [played, played + 1].map((place) => place % hoops.teams.length)
    const kickOff = dayAt(DAY, 8 + 2 * played++)
    return matches.add({ ...friendlyFixture(competitions, { ...hoops, ...rules }, sides, kickOff), goesLong })
  }

  const variants = {
    scoringMode1: add({ scoringMode: 1 }),
    scoringMode2: add({ scoringMode: 2 }),
    halves: add({ periods: 2, minutes: 20 }),
    noPlayingTimes: add({ noPlayingTimes: true }),
    teamTotals: add({ booksToTeam: true }),
    twoOvertimes: add({}, true),
  }
  levelFirstOvertime(variants.twoOvertimes.game)
  return variants
}

/** Too rare to be found by trying seeds: whoever trails in its last minute catches up. */
function levelFirstOvertime(game: Game): void {
  // Stops as soon as the next period begins, leaving the second overtime unplayed.
  while (game.period <= FIRST_OVERTIME && !game.finished) {
    game.advance(1)
    const lead = game.score[0] - game.score[1]
    const isLate = game.period === FIRST_OVERTIME && game.clock > 0 && game.clock < 60
    // The side behind scores at most 3 at a time, every ten seconds and in the last three. Seven
    // behind at 50 would become 4, then 1 at 40 and level at 30, if nobody else scored.
    if (isLate && lead !== 0 && (game.clock % 10 === 0 || game.clock < 4))
      game.scoreFor(lead > 0 ? 1 : 0, Math.min(Math.abs(lead), 3))
  }
}
