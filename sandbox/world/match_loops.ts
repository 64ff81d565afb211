/*
 * Runs a chain of backdated matches for each of six seeded competitions. startLoops opens the
 * loops, and next() begins another match and makes it current, while the earlier ones stay in the
 * shared Matches store. A loop's own count picks its next pairing, except that a challenge keeps a
 * team from the match before.
 */
import type { Competition, Competitions } from './competitions.ts'
import { dayAt } from './dates.ts'
import { nthPairing } from './fixtures.ts'
import { nthId } from './ids.ts'
import type { Match, Matches } from './matches.ts'
import type { Team } from './teams.ts'

interface Stores {
  matches: Matches
  competitions: Competitions
}

/** One match of a competition after another, for as long as the service runs. */
class MatchLoop {
  current: Match
  private readonly _stores: Stores
  private readonly _competition: Competition
  private readonly _challengeId?: number
  private _played = 0

  constructor(stores: Stores, competition: Competition, minutesAgo: number, challengeId?: number) {
    this._stores = stores
    this._competition = competition
    this._challengeId = challengeId
    // _begin reads the three fields above, so they must be set first.
    this.current = this._begin(minutesAgo)
  }

  next(minutesAgo = 0): Match {
    this.current = this._begin(minutesAgo, this.current)
    return this.current
  }

  private _begin(minutesAgo: number, previous?: Match): Match {
    const { matches, competitions } = this._stores
    const startedAt = Date.now() - minutesAgo * 60_000
    const challengeId = this._challengeId
    // The pairing gets the count before the increment, the code below the count after it: 0 and
    // then 1 for the first match.
    const { teams, roundName } = nthPairing(this._competition, this._played++)
    const match = matches.add({
      round: competitions.round(this._competition.stages[0], challengeId ? `第${this._played}场` : roundName),
      teams: challengeId && previous ? this._winnerStaysOn(previous) : teams,
      // Just after midnight the match must still be on today's list.
      kickOff: Math.max(dayAt(0) + this._played * 1000, startedAt),
      challengeId,
    })
    // add() has set this to kickOff, which is later than startedAt for a match begun before
    // midnight.
    match.game.startedAt = startedAt
    // The extra second agrees with LiveMatches.catchUp: 2 minutes give 121 elapsed, and 120 + 1 -
    // 121 leaves nothing due.
    match.game.advance(minutesAgo * 60 + 1)
    return match
  }

  private _winnerStaysOn({ teams, game }: Match): [Team, Team] {
    const waiting = this._competition.teams.filter((team) => !teams.includes(team))
    // Without a winner the second team stays. At least one team must be waiting; with two, match 2
    // takes index 0 and match 3 index 1.
    return [teams[game.winner ?? 1], waiting[this._played % waiting.length]]
  }
}

/** So that the competition has videos to sell from the start. */
function afterTwoOthers(loop: MatchLoop): MatchLoop {
  loop.next(105)
  loop.next(9)
  return loop
}

export function startLoops(stores: Stores) {
  const { arena, friendlies, nightHoops, badminton, closedDoors, masters } = stores.competitions.seeded
  const challenge = new MatchLoop(stores, arena, 62, nthId('challenge', 0))
  challenge.next(32)
  challenge.next(2)
  return {
    challenge,
    football: new MatchLoop(stores, friendlies, 23),
    basketball: new MatchLoop(stores, nightHoops, 15),
    badminton: new MatchLoop(stores, badminton, 6),
    protected: new MatchLoop(stores, closedDoors, 52),
    paid: afterTwoOthers(new MatchLoop(stores, masters, 200)),
  }
}
