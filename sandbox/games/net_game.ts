/*
 * Simulates sports played in sets, where rallies are logged without points and only a won set
 * raises `score`. `_playSecond` opens a set or, by chance, hands a rally to `scoreFor`, which
 * decides whether the set and the match are over. The points within a set are not stored:
 * `_points` recounts them from the log for the rules, the record, the pushes and the data tab
 * alike.
 */
import { Sport } from '../world/sports.ts'
import { Game, opponent, SIDES, type Side } from './game.ts'

const Status = { playing: 1, finished: 2 }

const SET_POINTS: Record<number, number> = {
  [Sport.badminton]: 21,
  [Sport.pingpong]: 11,
  [Sport.volleyball]: 25,
}
const BADMINTON_CAP = 30
const VOLLEYBALL_DECIDER = 15
const BREAK_SECONDS = 60

/** Badminton, table tennis and volleyball. `score` counts the sets won. */
export class NetGame extends Game<'serve' | 'rally' | 'set'> {
  readonly postponedStatus = 6
  readonly textLiveKind = undefined
  private readonly _setsToWin = this.rules.periods ?? 2
  private _wait = 0

  get finished() {
    return this.status === Status.finished
  }

  /**
   * `period` counts the sets begun and `score` the sets won, so they differ only while a set is
   * under way.
   */
  get running() {
    return this.period > this.score[0] + this.score[1]
  }

  /**
   * True from the start of the last possible set: with 3 sets to win, that is the fifth.
   */
  get wentLong() {
    return this.period === this._setsToWin * 2 - 1
  }

  scoreFor(side: Side): void {
    // Must come first, since `_hasWonSet` counts this rally from the log.
    this._record({ type: 'rally', side })
    if (!this._hasWonSet(side)) return
    // The set isn't in `score` yet, hence the + 1. The status changes before the 'set' event is
    // recorded, so that event already carries the finished status.
    if (this.score[side] + 1 === this._setsToWin) this.status = Status.finished
    this._record({ type: 'set', side, points: 1 })
    this._wait = BREAK_SECONDS
  }

  recordFields() {
    const [quarterHomeScore, quarterAwayScore] = this._points(this.period)
    const winner = SIDES.find((side) => this.score[side] === this._setsToWin)
    return {
      quarter: this.period || undefined,
      quarterHomeScore,
      quarterAwayScore,
      quarterScores: this._sets(),
      winOutCount: this._setsToWin,
      winOutTeamID: this._teamId(winner),
    }
  }

  pushes() {
    return {
      TMatchScore: () => {
        const [quarterHomeScore, quarterAwayScore] = this._points(this.period)
        return {
          sportType: this.rules.sportType,
          status: this.status,
          currentQuarter: this.period,
          quarterHomeScore,
          quarterAwayScore,
          homeScoreAll: this.score[0],
          awayScoreAll: this.score[1],
          homeColor: this.teams[0].kit,
          awayColor: this.teams[1].kit,
          quarterScores: this._sets(),
        }
      },
    }
  }

  sections() {
    const sets = this._sets()
    // One cell for each set begun, then the sets won as the last cell.
    const homeList = [...sets.map((set) => set.homeScore), this.score[0]].map(String)
    const awayList = [...sets.map((set) => set.awayScore), this.score[1]].map(String)
    return [{ sectionType: 27, sectionName: '比分', sectionList: [{ homeList, awayList }] }]
  }

  protected _playSecond(): void {
    if (this._wait-- > 0) return
    if (!this.running) {
      // Raised before the serve is recorded, so that the event belongs to the new set.
      this.period++
      this.status = Status.playing
      this._record({ type: 'serve' })
    } else if (this._random.chance(1 / 20)) this.scoreFor(this._anySide())
  }

  protected _comment() {
    return undefined
  }

  private _hasWonSet(side: Side): boolean {
    const { sportType } = this.rules
    const points = this._points(this.period)
    // Ends a badminton set at 30-29, where the two-point lead below would let it go on.
    if (sportType === Sport.badminton && points[side] === BADMINTON_CAP) return true
    const target =
      sportType === Sport.volleyball && this.wentLong ? VOLLEYBALL_DECIDER : SET_POINTS[sportType]
    // At a target of 21, 21-20 plays on and 22-20 wins.
    return points[side] >= target && points[side] - points[opponent(side)] >= 2
  }

  private _points(set: number): number[] {
    const rallies = this.log.filter((event) => event.type === 'rally' && event.period === set)
    return SIDES.map((side) => rallies.filter((rally) => rally.side === side).length)
  }

  private _teamId(side: Side | undefined): number | undefined {
    return side === undefined ? undefined : this.teams[side].id
  }

  private _sets() {
    // Sets are won in the order they are played, so the entry at an index belongs to the set at
    // that index. The set under way has none yet, and its winner stays undefined.
    const won = this.log.filter((event) => event.type === 'set')
    return Array.from({ length: this.period }, (_, index) => {
      const [homeScore, awayScore] = this._points(index + 1)
      return { quarterID: index + 1, homeScore, awayScore, winOutTeamID: this._teamId(won[index]?.side) }
    })
  }
}
