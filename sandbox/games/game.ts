import type { Json } from '../core/call.ts'
import type { Rules } from '../world/competitions.ts'
import type { Player } from '../world/players.ts'
import { Random } from '../world/random.ts'
import type { Member, Team } from '../world/teams.ts'

/** 0 home, 1 away. */
export type Side = 0 | 1
export const SIDES = [0, 1] as const
export const opponent = (side: Side): Side => (side === 0 ? 1 : 0)

/** A player as a team sheet lists them. */
export interface Participant extends Readonly<Pick<Player, 'id' | 'name' | 'details'>> {
  readonly shirtNo: string
}

const participant = ({ player, shirtNo }: Member): Participant => ({
  id: player.id,
  shirtNo,
  get name() {
    return player.name
  },
  get details() {
    return player.details
  },
})

export interface Pairing {
  rules: Rules
  /** A drawn football match goes to penalties. */
  knockout: boolean
  teams: [Team, Team]
  seed: string
}

export interface Deed<Type extends string> {
  type: Type
  side?: Side
  player?: Participant
  /** Who assisted, or who left the field. */
  other?: Participant
  /** What it adds to its side's score. */
  points?: number
}

/** A deed with the state of the match just after it. */
export interface GameEvent<Type extends string> extends Deed<Type> {
  /** Its place in the log, from 1. */
  sort: number
  status: number
  period: number
  clock: number
  score: [number, number]
}

export interface Commentary {
  msg: string
  eventType?: number
  showType?: number
}

/**
 * A match played second by second into a log of events. Replies and pushes are both read from
 * that log, so they cannot disagree.
 */
export abstract class Game<Type extends string = string> {
  readonly rules: Rules
  readonly teams: [Team, Team]
  /** Each side's team sheet, starters first. Whoever joins or leaves the team later doesn't change it. */
  readonly squads: Participant[][]
  readonly log: GameEvent<Type>[] = []
  /** Seconds since the start, breaks included. */
  elapsed = 0
  /** The wall-clock time at which `elapsed` was 0. It moves when the match is paused or hurried. */
  startedAt = 0
  status = 0
  /** The half, period or set, from 1; overtimes count on. */
  period = 0
  /** The period's clock in seconds. */
  clock = 0
  readonly score: [number, number] = [0, 0]
  protected readonly _knockout: boolean
  protected readonly _random: Random

  abstract readonly postponedStatus: number
  abstract readonly textLiveKind?: string
  abstract get finished(): boolean
  /** The ball is in play. */
  abstract get running(): boolean
  /** It was not decided in normal time. */
  abstract get wentLong(): boolean

  /** A goal, a basket or a point, now. */
  abstract scoreFor(side: Side, points?: number): void
  /** What the match record says of the state of play. */
  abstract recordFields(): Json
  /** The push kinds that carry a whole state, each with its payload. */
  abstract pushes(): Record<string, () => Json>
  /** The sections of the match page's data tab. */
  abstract sections(origin: string): Json[]
  protected abstract _playSecond(): void
  protected abstract _comment(event: GameEvent<Type>): Commentary | undefined

  constructor({ rules, knockout, teams, seed }: Pairing) {
    this.rules = rules
    this.teams = teams
    this.squads = teams.map((team) => team.members.filter(({ absence }) => !absence).map(participant))
    this._knockout = knockout
    this._random = new Random(seed)
  }

  /** Nobody before the end, or after a draw. */
  get winner(): Side | undefined {
    const [home, away] = this._decidingScore()
    if (!this.finished || home === away) return undefined
    return home > away ? 0 : 1
  }

  advance(seconds: number): void {
    for (let left = seconds; left > 0 && !this.finished; left--) {
      this._playSecond()
      this.elapsed++
    }
  }

  /** The text-live lines of the events after the first `skip`, oldest first. */
  lines(skip = 0) {
    return this.log.slice(skip).flatMap((event) => {
      const commentary = this._comment(event)
      return commentary ? [{ event, ...commentary }] : []
    })
  }

  protected _decidingScore(): number[] {
    return this.score
  }

  protected _record(deed: Deed<Type>): void {
    const { type, side, player, other, points } = deed
    if (side !== undefined) this.score[side] += points ?? 0
    const { status, period, clock } = this
    const sort = this.log.length + 1
    this.log.push({ type, side, player, other, points, sort, status, period, clock, score: [...this.score] })
  }

  protected _anySide(): Side {
    return this._random.chance(0.52) ? 0 : 1
  }

  /** "青禾联 9号王子轩" */
  protected _who({ side = 0, player }: Deed<Type>): string {
    return `${this.teams[side].name}${player ? ` ${numbered(player)}` : ''}`
  }

  protected _standing({ score }: GameEvent<Type>): string {
    return `${this.teams[0].name} ${score.join('-')} ${this.teams[1].name}`
  }
}

export const numbered = (player: Participant) => `${player.shirtNo}号${player.name}`

export function count<Type extends string>(log: GameEvent<Type>[], side: Side, ...types: Type[]): number {
  return log.filter((event) => event.side === side && types.includes(event.type)).length
}
