import { Basketball } from '../games/basketball.ts'
import { Football } from '../games/football.ts'
import type { Game, Side } from '../games/game.ts'
import { NetGame } from '../games/net_game.ts'
import { type Competition, type Group, type Round, StageMode } from './competitions.ts'
import type { Field } from './courts.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import { SportStore } from './store.ts'
import type { Team } from './teams.ts'

/** What a team's manager has entered for a friendly. */
export interface Arrangement {
  title: string
  stadium: string
  /** Kit colour codes. */
  kits: [number, number]
}

export interface Fixture {
  /** It tells the stage and the competition too. */
  round: Round
  teams: [Team, Team]
  /** As the schedule shows it, in milliseconds. */
  kickOff: number
  /** The challenge series of which it is a round. */
  challengeId?: number
  postponed?: boolean
  /** It belongs to no competition that clients know of. */
  friendly?: boolean
  arrangement?: Arrangement
  /** The wall clock leaves it alone: it moves only when a tester moves it. */
  held?: boolean
  /** Left to itself it goes to penalties, an overtime or a deciding set. */
  goesLong?: boolean
  /** Left to itself it is won by this side. */
  favourite?: Side
}

export interface Match extends Fixture {
  id: number
  sportType: number
  competition: Competition
  /** In a group stage. */
  group?: Group
  field: Field
  game: Game
  hotCount: number
}

export class Matches extends SportStore<Match> {
  constructor() {
    super('match', '比赛不存在或已被删除')
  }

  /** The rounds of a challenge series, oldest first. */
  series(challengeId: number): Match[] {
    return this.all.filter((match) => match.challengeId === challengeId)
  }

  ofRound(round: Round): Match[] {
    return this.withPast.filter((match) => match.round === round)
  }

  ofCompetition(competition: Competition): Match[] {
    return this.withPast.filter((match) => match.competition === competition)
  }

  add(fixture: Fixture): Match {
    return this._keep(this._build(this._nextId(), fixture))
  }

  /** For a match that hasn't begun. */
  rearrange(match: Match, fixture: Fixture): void {
    Object.assign(match, this._build(match.id, fixture))
  }

  private _build(id: number, fixture: Fixture): Match {
    const { competition, groups } = fixture.round.stage
    const game = createGame(fixture, seedFor(fixture, id))
    game.startedAt = fixture.kickOff
    return {
      ...fixture,
      id,
      sportType: competition.sportType,
      competition,
      group: groups.find((group) => group.teams.includes(fixture.teams[0])),
      field: competition.field,
      game,
      hotCount: fixture.arrangement ? 0 : Math.floor(60 + new Random(id).next() ** 3 * 24000),
    }
  }
}

/** The colours in which the two teams play. */
export const kitsOf = ({ arrangement, teams }: Match) => arrangement?.kits ?? teams.map(({ kit }) => kit)

/** The chat room of a match, which a challenge series shares between its rounds. */
export const chatRoomId = (match: Match) => `${match.challengeId ?? match.id}${match.sportType}`

function createGame({ round: { stage }, teams }: Fixture, seed: string): Game {
  const knockout = stage.mode === StageMode.knockout || stage.competition.shootOutPoints !== undefined
  const pairing = { rules: stage.competition, knockout, teams, seed }
  const { sportType } = pairing.rules
  if (sportType === Sport.football) return new Football(pairing)
  return sportType === Sport.basketball ? new Basketball(pairing) : new NetGame(pairing)
}

/** A seed with which the match ends as the fixture wishes. */
function seedFor(fixture: Fixture, id: number): string {
  const { goesLong, favourite } = fixture
  if (!goesLong && favourite === undefined) return String(id)
  for (let attempt = 0; attempt < 1000; attempt++) {
    const seed = goesLong ? `long ${attempt}` : `${id} ${attempt}`
    const game = createGame(fixture, seed)
    game.advance(Infinity)
    if ((!goesLong || game.wentLong) && (favourite === undefined || game.winner === favourite)) return seed
  }
  throw new Error(`No match of ${fixture.round.stage.competition.name} ends that way`)
}
