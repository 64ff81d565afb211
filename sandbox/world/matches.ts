import { Refusal } from '../core/call.ts'
import { Basketball } from '../games/basketball.ts'
import { Football } from '../games/football.ts'
import type { Game, Pairing } from '../games/game.ts'
import { NetGame } from '../games/net_game.ts'
import { type Competition, Sport, type Team } from './competitions.ts'
import { Random } from './random.ts'

export interface Fixture {
  competition: Competition
  teams: [Team, Team]
  /** As the schedule shows it, in milliseconds. */
  kickOff: number
  roundName: string
  /** The challenge series of which it is a round. */
  challengeId?: number
  postponed?: boolean
  /** The wall clock leaves it alone: it moves only when a tester moves it. */
  held?: boolean
  /** Left to itself it goes to penalties, an overtime or a deciding set. */
  goesLong?: boolean
}

export interface Match extends Fixture {
  id: number
  sportType: number
  game: Game
  hotCount: number
}

export class Matches {
  private readonly _byId = new Map<number, Match>()

  get all(): Match[] {
    return [...this._byId.values()]
  }

  byId(id: number | undefined): Match | undefined {
    return id === undefined ? undefined : this._byId.get(id)
  }

  /** Clients name a match by id and sport together. */
  find(id: number | undefined, sportType: number | undefined): Match | undefined {
    const match = this.byId(id)
    return match?.sportType === sportType ? match : undefined
  }

  require(id: number | undefined, sportType: number | undefined): Match {
    const match = this.find(id, sportType)
    if (!match) throw new Refusal('比赛不存在或已被删除')
    return match
  }

  /** The rounds of a challenge series, oldest first. */
  series(challengeId: number): Match[] {
    return this.all.filter((match) => match.challengeId === challengeId)
  }

  add(fixture: Fixture): Match {
    const id = 50001 + this._byId.size
    const game = createGame({ ...fixture, seed: fixture.goesLong ? longSeed(fixture) : String(id) })
    game.startedAt = fixture.kickOff
    const hotCount = Math.floor(60 + new Random(id).next() ** 3 * 24000)
    const match = { ...fixture, id, sportType: fixture.competition.sportType, game, hotCount }
    this._byId.set(id, match)
    return match
  }
}

/** The chat room of a match, which a challenge series shares between its rounds. */
export const chatRoomId = (match: Match) => `${match.challengeId ?? match.id}${match.sportType}`

function createGame(pairing: Pairing): Game {
  const { sportType } = pairing.competition
  if (sportType === Sport.football) return new Football(pairing)
  return sportType === Sport.basketball ? new Basketball(pairing) : new NetGame(pairing)
}

function longSeed(fixture: Fixture): string {
  for (let attempt = 0; attempt < 1000; attempt++) {
    const seed = `long ${attempt}`
    const game = createGame({ ...fixture, seed })
    game.advance(Infinity)
    if (game.wentLong) return seed
  }
  throw new Error(`Matches of ${fixture.competition.name} always end in normal time`)
}
