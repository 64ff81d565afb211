import type { Competition, Competitions, Team } from './competitions.ts'
import { dayAt } from './dates.ts'
import type { Match, Matches } from './matches.ts'
import { nthPairing } from './schedule.ts'

const CHALLENGE_ID = 701

/** A place where one match follows another for as long as the service runs. */
export class Court {
  current: Match
  private readonly _matches: Matches
  private readonly _competition: Competition
  private readonly _challengeId?: number
  private _played = 0

  constructor(matches: Matches, competition: Competition, minutesAgo: number, challengeId?: number) {
    this._matches = matches
    this._competition = competition
    this._challengeId = challengeId
    this.current = this._begin(minutesAgo)
  }

  next(minutesAgo = 0): Match {
    this.current = this._begin(minutesAgo, this.current)
    return this.current
  }

  private _begin(minutesAgo: number, previous?: Match): Match {
    const startedAt = Date.now() - minutesAgo * 60_000
    const challengeId = this._challengeId
    const { teams, round } = nthPairing(this._competition, this._played++)
    const match = this._matches.add({
      competition: this._competition,
      teams: challengeId && previous ? this._winnerStaysOn(previous) : teams,
      // Just after midnight the match must still be on today's list.
      kickOff: Math.max(dayAt(0) + this._played * 1000, startedAt),
      roundName: challengeId ? `第${this._played}场` : `第${round}轮`,
      challengeId,
    })
    match.game.startedAt = startedAt
    match.game.advance(minutesAgo * 60 + 1)
    return match
  }

  private _winnerStaysOn({ teams, game }: Match): [Team, Team] {
    const waiting = this._competition.teams.filter((team) => !teams.includes(team))
    return [teams[game.score[0] > game.score[1] ? 0 : 1], waiting[this._played % waiting.length]]
  }
}

export function openCourts(matches: Matches, competitions: Competitions) {
  const challenge = new Court(matches, competitions.arena, 62, CHALLENGE_ID)
  challenge.next(32)
  challenge.next(2)
  return {
    challenge,
    football: new Court(matches, competitions.friendlies, 23),
    basketball: new Court(matches, competitions.nightHoops, 15),
    badminton: new Court(matches, competitions.badminton, 6),
    protected: new Court(matches, competitions.closedDoors, 52),
  }
}
