/*
 * Builds the match list from several seeders, hands it to the live runner and reacts when a match
 * ends. An ended match may lead to a cup final and to the next match of its loop, so the list
 * keeps growing after construction. Callers can also add held matches, which they drive themselves
 * through the live runner.
 */
import { Refusal } from '../core/call.ts'
import type { PushHub } from '../core/push_hub.ts'
import { seedBasketballVariants } from './basketball_variants.ts'
import type { Competitions, Stage } from './competitions.ts'
import { dayAt } from './dates.ts'
import { drawFinal, nthPairing, seedFixtures } from './fixtures.ts'
import { LiveMatches } from './live.ts'
import { startLoops } from './match_loops.ts'
import { chatRoomId, type Match, Matches } from './matches.ts'
import { seedPastRounds } from './past_rounds.ts'
import { Sport } from './sports.ts'
import type { Teams } from './teams.ts'

/** The world's matches, played up to now and kept going. */
export class Schedule {
  readonly matches = new Matches()
  readonly live: LiveMatches
  private readonly _competitions: Competitions
  private readonly _hub: PushHub
  private readonly _special: ReturnType<typeof seedFixtures>
  private readonly _basketball: ReturnType<typeof seedBasketballVariants>
  private readonly _loops: ReturnType<typeof startLoops>

  constructor(competitions: Competitions, teams: Teams, hub: PushHub) {
    this._competitions = competitions
    this._hub = hub
    this._special = seedFixtures(this.matches, competitions, teams.seeded.newcomers[0])
    this._loops = startLoops({ matches: this.matches, competitions })
    seedPastRounds(this.matches, competitions)
    this._basketball = seedBasketballVariants(this.matches, competitions)
    // The callback reads the loops, so they must be assigned before the live runner can report an
    // ended match. The runner also catches up only once the seeders above have added their
    // matches.
    this.live = new LiveMatches(this.matches, hub, (match) => this._followOn(match))
    this.live.catchUp()
  }

  /** Matches worth a look, by name. The first six are being played right now. */
  get showcase() {
    // "protected" is a reserved word in strict code and cannot name a variable, hence the rename.
    const { football, basketball, badminton, challenge, protected: closed, paid } = this._loops
    return {
      football: football.current,
      basketball: basketball.current,
      badminton: badminton.current,
      challenge: challenge.current,
      protected: closed.current,
      paid: paid.current,
      ...this._special,
      ...this._basketball,
    }
  }

  /** A match on today's list that waits for `live.advance`, `live.score` or `live.play`. */
  startMatch(sportType: number, { goesLong = false } = {}): Match {
    const [, , placings] = this._competitions.seeded.cup.stages
    // Only football moves to the cup's placings stage for a long match. Other sports stay in their
    // league, though goesLong is still passed on.
    const stage = goesLong && sportType === Sport.football ? placings : this._leagueOf(sportType)
    // The list grows with each added match, so repeated calls move on to the next pairing.
    const { teams } = nthPairing(stage.competition, this.matches.all.length)
    const round = this._competitions.round(stage, '附加赛')
    return this.matches.add({ round, teams, kickOff: Date.now(), held: true, goesLong })
  }

  /** Fills a day from 08:00 to 22:00 with matches that stay still: finished, or not started if still ahead. */
  addMatches(count: number, { sportType = Sport.football as number, day = 0 } = {}): Match[] {
    const stage = this._leagueOf(sportType)
    const round = this._competitions.round(stage, '附加赛')
    return Array.from({ length: count }, (_, index) => {
      const { teams } = nthPairing(stage.competition, index)
      // Spreads the starts evenly and stays short of 22:00: with a count of 7 they are two hours
      // apart, from 8:00 to 20:00.
      const kickOff = dayAt(day, 8 + (14 * index) / count)
      const match = this.matches.add({ round, teams, kickOff, held: true })
      if (kickOff < Date.now()) match.game.advance(Infinity)
      return match
    })
  }

  private _leagueOf(sportType: number): Stage {
    const competition = this._competitions.all.find((one) => one.sportType === sportType)
    if (!competition) throw new Refusal(`No such sport: ${sportType}`)
    return competition.stages[0]
  }

  private _followOn(ended: Match): void {
    drawFinal(this.matches, this._competitions, ended)
    const loops = Object.values(this._loops)
    // A match that belongs to no loop finds nothing here, and the method ends without a push. Only
    // a follow-up with a challenge is announced, in its own chat room.
    const next = loops.find((loop) => loop.current === ended)?.next()
    if (!next?.challengeId) return
    this._hub.push('MatchChange', chatRoomId(next), { matchID: next.id, sportType: next.sportType })
  }
}
