/*
 * Simulates a basketball game second by second and turns its state into what the app shows.
 * `_playSecond` moves the clock, opens and closes periods and now and then lets `_playMove` roll a
 * move, whose shots, fouls and changes end in `_record`. Score, log and status are inherited from
 * `Game`, while possession, the players on court and the pauses are kept here. `pushes` and
 * `sections` build their tables from that state when asked, and `_comment` words a recorded play
 * for the live text.
 */
import {
  bestPlayers,
  periodScores,
  playerRows,
  playingTimeRows,
  pushedTeamRow,
  teamRow,
  timeOuts,
} from './box_score.ts'
import {
  type Commentary,
  type Deed,
  Game,
  type GameEvent,
  numbered,
  opponent,
  type Participant,
  SIDES,
  type Side,
} from './game.ts'

export type PlayType =
  | 'whistle'
  | 'free'
  | 'one'
  | 'two'
  | 'three'
  | 'four'
  | 'dunk'
  | 'attackBoard'
  | 'defensiveBoard'
  | 'steal'
  | 'turnover'
  | 'block'
  | 'foul'
  | 'substitution'
  | 'timeOut'

export type Play = GameEvent<PlayType>

/** Below these, period n is played under 2n - 1 and followed by the break 2n. */
const Status = { finished: 9, overtime: 10, finishedLate: 11 }

/**
 * In order of points, so `SHOTS[points - 1]` is the usual type for a score: 1 gives 'free' and 3
 * gives 'three'. A shot of another type with the same points must be named by the caller.
 */
const SHOTS = ['free', 'two', 'three', 'four'] as const
const WITH_FOURS_AND_DUNKS = 2
/** Shots from near count one point there, and those from afar two. */
const STREET_SIDE = 3
/**
 * Plays that `_record` may book without a player if the rules say so.
 */
const BOOKED_TO_TEAM: PlayType[] = ['two', 'attackBoard', 'defensiveBoard', 'turnover']
const OVERTIME_SECONDS = 300
const BREAK_SECONDS = 60
const TIME_OUT_SECONDS = 30
const FOUL_LIMIT = 5
/** Lines of these show types also reach the chat room. The score trend counts only the first. */
const Broadcast = { basket: 1, support: 2, notice: 3 }
const BROADCASTS: Partial<Record<PlayType, number>> = {
  whistle: Broadcast.notice,
  steal: Broadcast.support,
  block: Broadcast.support,
}
/**
 * By the number of regular periods, then by period. Other formats get numbered names in
 * `_whistleText`.
 */
const PERIOD_NAMES: Record<number, string[] | undefined> = { 1: ['常规时间'], 2: ['上半场', '下半场'] }

export class Basketball extends Game<PlayType> {
  readonly postponedStatus = 14
  readonly textLiveKind = 'BBMatchTextLive'
  readonly regularPeriods = this.rules.periods ?? 4
  private readonly _periodSeconds = (this.rules.minutes ?? 10) * 60
  /**
   * `slice` copies, so a substitution changes only who is on court. The squads keep their order,
   * on which `isStarter` relies.
   */
  private readonly _onCourt = this.squads.map((players) => players.slice(0, this.rules.playersPerSide))
  private _ball: Side = 0
  /**
   * Calls of `_playSecond` still to be sat out, in a break or a time-out.
   */
  private _wait = 0
  private _timeOutOf?: Side

  get finished() {
    return this.status === Status.finished || this.status === Status.finishedLate
  }

  get running() {
    return this.clock > 0 && this._timeOutOf === undefined
  }

  get wentLong() {
    return this.period > this.regularPeriods
  }

  /**
   * Goes by the place in the squad and not by who is on court now. The player must belong to that
   * side's squad.
   */
  isStarter(side: Side, player: Participant): boolean {
    return this.squads[side].indexOf(player) < this.rules.playersPerSide
  }

  scoreFor(side: Side, points = 2, type: PlayType = SHOTS[points - 1]): void {
    const player = this._someone(side)
    // Drawn independently of the scorer, so both can be the same player; the basket then has no
    // assist. Free throws never have one.
    const other = this._someone(side)
    const assisted = type !== 'free' && other !== player && this._random.chance(0.7)
    this._record({ type, side, player, other: assisted ? other : undefined, points })
  }

  recordFields() {
    return {
      quarter: this.regularPeriods,
      otQuarter: this._overtime(this.period),
      proceedTime: this.clock,
      time: this._periodSeconds,
      halfTime: this._periodSeconds,
      overTime: OVERTIME_SECONDS,
      isMatchTimeDown: true,
      homePaused: timeOuts(this, 0),
      awayPaused: timeOuts(this, 1),
      scoringCommandMode: this.rules.scoringMode ?? 0,
      displayConfig: { playingTimeEnabled: !this.rules.noPlayingTimes },
    }
  }

  pushes() {
    // Functions and not values, so each push is worked out from the state at the time it is
    // called.
    return {
      BBMatchStat: () => ({
        playerStats: SIDES.flatMap((side) => playerRows(this, side)),
        teamStats: SIDES.map((side) => pushedTeamRow(this, side)),
        theBest: bestPlayers(this),
      }),
      BBPlayingTime: () => ({ playerStats: playingTimeRows(this) }),
      BtBScore: () => {
        const [home, away] = SIDES.map((side) => periodScores(this, side))
        return {
          status: this.status,
          aScore: [home.total, ...home.cells],
          bScore: [away.total, ...away.cells],
          aScoreOT: home.overtimes,
          bScoreOT: away.overtimes,
          otQuarter: this._overtime(this.period),
          time: String(this.clock),
          paused: this._timeOutOf !== undefined,
          pausedType: this._timeOutOf === undefined ? 0 : this._timeOutOf + 2,
        }
      },
    }
  }

  sections(origin: string) {
    const [home, away] = SIDES.map((side) => periodScores(this, side))
    const scores = {
      homeList: [this.teams[0].name, ...home.cells, home.total],
      awayList: [this.teams[1].name, ...away.cells, away.total],
      aScoreOT: home.overtimes,
      bScoreOT: away.overtimes,
    }
    const [homePlayers, awayPlayers] = SIDES.map((side) =>
      playerRows(this, side, origin).sort((a, b) => Number(a.playerNo) - Number(b.playerNo)),
    )
    return [
      { sectionType: 5, sectionName: '各节比分', sectionList: [scores] },
      { sectionType: 6, sectionName: '本场最佳', sectionList: bestPlayers(this, origin) },
      { sectionType: 8, sectionName: '球员统计', homePlayers, awayPlayers },
      {
        sectionType: 18,
        sectionName: '球队统计',
        homeTeamStat: teamRow(this, 0),
        awayTeamStat: teamRow(this, 1),
      },
    ]
  }

  protected _playSecond(): void {
    // A wait of 30 skips 30 calls, and play goes on with the 31st. The clock isn't touched
    // meanwhile, so a time-out costs no playing time.
    if (this._wait-- > 0) return
    this._timeOutOf = undefined
    // A clock at 0 after the wait means that a break is over or the game is yet to start.
    // Otherwise a second passes, and about one in eleven brings a move: some 54 in a period of 600
    // seconds.
    if (this.clock === 0) this._beginPeriod()
    else if (--this.clock === 0) this._endPeriod()
    else if (this._random.chance(1 / 11)) this._playMove(this._ball)
  }

  protected override _record(deed: Deed<PlayType>): void {
    // Where the rules allow it, about one in ten of these plays loses its player, and the row
    // belongs to the team alone.
    const isMissed = this.rules.booksToTeam && BOOKED_TO_TEAM.includes(deed.type) && this._random.chance(0.1)
    super._record(isMissed ? { ...deed, player: undefined } : deed)
  }

  private _overtime(period: number): number {
    return Math.max(0, period - this.regularPeriods)
  }

  /**
   * With four regular periods, period 3 gets status 5, and period 5 is overtime with status 10.
   * Clock and status are set before the whistle is recorded, because its text is chosen by them.
   */
  private _beginPeriod(): void {
    this.period++
    this.clock = this.wentLong ? OVERTIME_SECONDS : this._periodSeconds
    this.status = this.wentLong ? Status.overtime : this.period * 2 - 1
    this._record({ type: 'whistle' })
  }

  private _endPeriod(): void {
    // A game ends only after the last regular period or an overtime, and only when the scores
    // differ. A tie after period 4 gives status 8 and leads to overtime; a tie after an overtime
    // leaves status 10 for the next one.
    if (this.period >= this.regularPeriods && this.score[0] !== this.score[1]) {
      this.status = this.wentLong ? Status.finishedLate : Status.finished
    } else if (!this.wentLong) this.status = this.period * 2
    this._wait = BREAK_SECONDS
    this._record({ type: 'whistle' })
  }

  /**
   * One roll from 0 to 100 picks the move, and the first branch that fits takes it. Dunks and
   * fours take their share from the 44 in 100 that are otherwise two-point shots. For example, 70
   * is a foul with free throws, 73 one without, 80 a turnover with a steal and 90 a substitution.
   */
  private _playMove(side: Side): void {
    const roll = this._random.next() * 100
    const defence = opponent(side)
    const hasExtras = this.rules.scoringMode === WITH_FOURS_AND_DUNKS
    const isStreet = this.rules.playersPerSide === STREET_SIDE
    if (hasExtras && roll < 4) this._shoot(side, 3, 0.8, 'dunk')
    else if (hasExtras && roll < 10) this._shoot(side, 4, 0.25)
    else if (isStreet && roll < 44) this._shoot(side, 1, 0.47, 'one')
    else if (isStreet && roll < 64) this._shoot(side, 2, 0.32)
    else if (roll < 44) this._shoot(side, 2, 0.47)
    else if (roll < 64) this._shoot(side, 3, 0.32)
    else if (roll < 75) this._foul(defence, roll < 72)
    else if (roll < 86) {
      this._record({ type: 'turnover', side, player: this._someone(side) })
      if (roll < 81) this._record({ type: 'steal', side: defence, player: this._someone(defence) })
      this._ball = defence
    } else if (roll < 97) this._substitute(side, this._someone(side))
    else {
      this._record({ type: 'timeOut', side })
      // Marks the pause for `running` and the pushed score, until `_playSecond` clears it after
      // the wait.
      this._timeOutOf = side
      this._wait = TIME_OUT_SECONDS
    }
  }

  private _shoot(side: Side, points: number, odds: number, shot: PlayType = SHOTS[points - 1]): void {
    const defence = opponent(side)
    // The ball goes to the defence whether the shot is made or missed, unless the shooting side
    // gets the rebound below.
    this._ball = defence
    if (this._random.chance(odds)) {
      this.scoreFor(side, points, shot)
      return
    }
    // A miss is recorded without points, which is how `_comment` tells it from a basket.
    this._record({ type: shot, side, player: this._someone(side) })
    if (this._random.chance(0.08))
      this._record({ type: 'block', side: defence, player: this._someone(defence) })
    // About 27 in 100 misses come back to the attackers. The rebound is booked to whichever side
    // has the ball after this.
    if (this._random.chance(0.27)) this._ball = side
    const type = this._ball === side ? 'attackBoard' : 'defensiveBoard'
    this._record({ type, side: this._ball, player: this._someone(this._ball) })
  }

  /**
   * `side` is the one that commits the foul. A foul that isn't on a shot leaves the ball with the
   * attackers.
   */
  private _foul(side: Side, onShot: boolean): void {
    const offender = this._someone(side)
    this._record({ type: 'foul', side, player: offender })
    // Asked only after the foul is recorded, because `_fouledOut` counts in the log: the fifth
    // foul sends the player off.
    if (this._fouledOut(offender)) this._substitute(side, offender)
    if (!onShot) return
    // Drawn once, so the same player takes both throws. A miss is recorded with 0 points, and the
    // ball then goes to the fouling side in either case.
    const shooter = { side: opponent(side), player: this._someone(opponent(side)) }
    for (const _ of [1, 2])
      this._record({ type: 'free', ...shooter, points: this._random.chance(0.7) ? 1 : 0 })
    this._ball = side
  }

  private _fouledOut(player: Participant): boolean {
    return this.log.filter((play) => play.type === 'foul' && play.player === player).length >= FOUL_LIMIT
  }

  /**
   * Replaces `other`, who must be on court, with a player from the bench who hasn't fouled out.
   * With nobody left there, nothing happens, and even a player with five fouls stays on.
   */
  private _substitute(side: Side, other: Participant): void {
    const onCourt = this._onCourt[side]
    const bench = this.squads[side].filter((one) => !onCourt.includes(one) && !this._fouledOut(one))
    if (bench.length === 0) return
    const player = this._random.pick(bench)
    // Takes the same place in the array, so the number on court never changes.
    onCourt[onCourt.indexOf(other)] = player
    this._record({ type: 'substitution', side, player, other })
  }

  private _someone(side: Side): Participant {
    return this._random.pick(this._onCourt[side])
  }

  /**
   * Gives the live text for a play, or undefined for types without one, such as a turnover or a
   * defensive rebound.
   */
  protected _comment(play: Play): Commentary | undefined {
    const who = this._who(play)
    const other = play.other ? numbered(play.other) : ''
    // An empty `other` leaves the assist out; 0 points and no points both read as a miss.
    const outcome = play.points ? `命中${other && `，${other}助攻`}` : '不中'
    const texts: Partial<Record<PlayType, string>> = {
      whistle: this._whistleText(play),
      free: `${who}罚球${outcome}`,
      one: `${who}一分投篮${outcome}`,
      two: `${who}两分投篮${outcome}`,
      three: `${who}三分出手${outcome}`,
      four: `${who}四分出手${outcome}`,
      dunk: `${who}扣篮${outcome}`,
      attackBoard: `${who}抢到进攻篮板`,
      steal: `${who}完成抢断`,
      block: `${who}送出盖帽`,
      foul: `${who}犯规`,
      substitution: `${who}上场，换下${other}`,
      timeOut: `${who}请求暂停`,
    }
    const msg = texts[play.type]
    // Goes by points and not by type, so a dunk for 3 counts as a big basket, while a missed three
    // gets no show type.
    const showType = (play.points ?? 0) >= 3 ? Broadcast.basket : BROADCASTS[play.type]
    return msg ? { msg, showType } : undefined
  }

  private _whistleText(play: Play): string {
    const overtime = this._overtime(play.period)
    const regular =
      PERIOD_NAMES[this.regularPeriods]?.[play.period - 1] ?? `第${'一二三四'[play.period - 1]}节`
    const period = overtime ? `第${overtime}个加时` : regular
    // The clock tells the two whistles of a period apart: it is full at the start and 0 at the
    // end.
    if (play.clock > 0) return `${period}比赛开始`
    // Read from the play and not from the game, so the line stays right when the game has moved
    // on.
    const over = play.status === Status.finished || play.status === Status.finishedLate
    return `${over ? '全场比赛' : period}结束，${this._standing(play)}`
  }
}
