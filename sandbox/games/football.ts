/*
 * Simulates a football match one second at a time and presents its log as a timeline, statistics,
 * scores and commentary. The base class's `advance` calls `_playSecond`, which waits out a pause,
 * begins or ends a half, takes a shoot-out kick or, now and then, plays a move. Events go through
 * `_record`, which stores them with the status, clock and score of that moment, so status and
 * clock must be set before it is called. Who can still be picked is kept apart from the log, in
 * the outfield and bench lists.
 */
import { timeText } from '../world/dates.ts'
import {
  type Commentary,
  count,
  Game,
  type GameEvent,
  numbered,
  opponent,
  type Participant,
  SIDES,
  type Side,
} from './game.ts'

const Status = { firstHalf: 1, halfTime: 2, secondHalf: 3, finished: 4, finishedLate: 10, shootOut: 11 }

/** The events that the timeline shows: their code and name. */
const TIMELINE = {
  goal: [0, '进球'],
  penalty: [1, '点球'],
  ownGoal: [2, '乌龙球'],
  yellow: [3, '黄牌'],
  red: [4, '红牌'],
  secondYellow: [5, '2黄换一红'],
  missedPenalty: [8, '罚失点球'],
  corner: [10, '角球'],
  substitution: [13, '换人'],
} as const

/**
 * The types beyond the timeline's still count towards statistics, commentary or the shoot-out, but
 * `_timeline` drops them.
 */
type Type = keyof typeof TIMELINE | 'whistle' | 'attack' | 'danger' | 'saved' | 'wide' | 'kickIn' | 'kickOut'

const onTimeline = (type: Type) => (type in TIMELINE ? TIMELINE[type as keyof typeof TIMELINE] : undefined)

const BREAK_SECONDS = 300
const SECONDS_PER_KICK = 25

export class Football extends Game<Type> {
  readonly postponedStatus = 13
  readonly textLiveKind = 'FBMatchTextLive'
  /**
   * These initialisers run after the base constructor, so `rules` and `squads` are already set.
   */
  private readonly _halfSeconds = (this.rules.minutes ?? 45) * 60
  /**
   * Starts at 1, so the first player on the sheet is never picked for a move, a card or a kick.
   * With 11 a side this holds the players at 1 to 10, and the bench begins at 11.
   */
  private readonly _outfield = this.squads.map((players) => players.slice(1, this.rules.playersPerSide))
  private readonly _bench = this.squads.map((players) => players.slice(this.rules.playersPerSide))
  private _halfBegan = 0
  private _wait = 0

  get finished() {
    return this.status === Status.finished || this.status === Status.finishedLate
  }

  /**
   * False before the start, at half-time and in the shoot-out, which is why `_playSecond` has to
   * test for the shoot-out before it takes "not running" as the cue for a new half.
   */
  get running() {
    return this.status === Status.firstHalf || this.status === Status.secondHalf
  }

  get wentLong() {
    return this.status === Status.shootOut || this.status === Status.finishedLate
  }

  scoreFor(side: Side): void {
    const player = this._someone(side)
    // Picked independently of the scorer, so the same player can come up twice; the goal then has
    // no assist.
    const other = this._someone(side)
    this._record({ type: 'goal', side, player, other: other === player ? undefined : other, points: 1 })
  }

  recordFields() {
    const [homeScorePoint, awayScorePoint] = this._tally('kickIn')
    const { minutes } = this.rules
    return { homeScorePoint, awayScorePoint, realTime: this._halfStart(), time: minutes, halfTime: minutes }
  }

  pushes() {
    return {
      FBMatchEvent: () => ({ fbEventDatas: this._timeline() }),
      FBMatchStat: () => ({ fbMatchStats: this._statistics() }),
      FBScore: () => ({
        status: this.status,
        score: this.score,
        scoreAll: this.score,
        scorePoint: this._tally('kickIn'),
        redCard: this._tally('red', 'secondYellow'),
        yellowCard: this._tally('yellow'),
        corner: this._tally('corner'),
        tStartTime: this._halfStart(),
      }),
    }
  }

  sections() {
    return [
      { sectionType: 4, sectionName: '比赛事件', situation: this._timeline() },
      { sectionType: 2, sectionName: '全场统计', sectionList: this._statistics() },
    ]
  }

  protected _playSecond(): void {
    // A wait of 300 skips 300 calls, and the next one acts. In open play the counter keeps falling
    // below zero, which does no harm because whistles and kicks set it anew.
    if (this._wait-- > 0) return
    if (this.status === Status.shootOut) this._takeKick()
    else if (!this.running) this._beginHalf()
    else if (++this.clock >= this._halfSeconds) this._endHalf()
    else if (this._random.chance(1 / 30)) this._playMove(this._anySide())
  }

  /**
   * The status changes before the event is recorded, because `_whistleText` chooses its words by
   * the status stored in the event.
   */
  private _whistle(status: number, wait = 0): void {
    this.status = status
    this._wait = wait
    this._record({ type: 'whistle' })
  }

  private _beginHalf(): void {
    this.clock = 0
    // `elapsed` includes breaks, so this remembers where in the whole match the half began, for
    // `_halfStart` to turn into a wall-clock time.
    this._halfBegan = this.elapsed
    this._whistle(++this.period === 1 ? Status.firstHalf : Status.secondHalf)
  }

  /**
   * Once a match has gone to kicks, its score stays level, so the winner must come from the kicks
   * scored.
   */
  protected override _decidingScore() {
    return this.wentLong ? this._tally('kickIn') : this.score
  }

  private _endHalf(): void {
    if (this.period === 1) this._whistle(Status.halfTime, BREAK_SECONDS)
    else if (this._knockout && this.score[0] === this.score[1]) {
      this._whistle(Status.shootOut, SECONDS_PER_KICK)
    } else this._whistle(Status.finished)
  }

  private _playMove(side: Side): void {
    // The bounds are shares of 1000: 15 for a goal, 2 for a penalty, 1 for an own goal, and so on.
    // Their order matters, as each branch takes only what the ones above have left.
    const roll = this._random.next() * 1000
    const player = this._someone(side)
    if (roll < 15) this.scoreFor(side)
    else if (roll < 17) this._record({ type: 'penalty', side, player, points: 1 })
    else if (roll < 18)
      this._record({ type: 'ownGoal', side, player: this._someone(opponent(side)), points: 1 })
    else if (roll < 19) this._record({ type: 'missedPenalty', side, player })
    else if (roll < 37) this._book(side, player, roll >= 36.5)
    else if (roll < 77) this._record({ type: 'corner', side, player })
    else if (roll < 127) this._record({ type: 'saved', side, player })
    else if (roll < 197) this._record({ type: 'wide', side, player })
    else if (roll < 257 && this.period === 2) this._substitute(side, player)
    else this._record({ type: roll < 550 ? 'danger' : 'attack', side })
  }

  private _book(side: Side, player: Participant, straightRed: boolean): void {
    // Looks for an earlier yellow in the log, so no separate list of bookings is needed. A player
    // sent off leaves the outfield without a replacement, so the side has one fewer to pick from.
    const booked = this.log.some((event) => event.type === 'yellow' && event.player === player)
    const type = straightRed ? 'red' : booked ? 'secondYellow' : 'yellow'
    if (type !== 'yellow') this._leave(side, player)
    this._record({ type, side, player })
  }

  private _substitute(side: Side, other: Participant): void {
    // The bench is used in sheet order and nobody returns to it. Once it is empty, the move passes
    // without an event.
    const player = this._bench[side].shift()
    if (!player) return
    this._leave(side, other)
    this._outfield[side].push(player)
    this._record({ type: 'substitution', side, player, other })
  }

  private _takeKick(): void {
    const [homeTaken, awayTaken] = this._tally('kickIn', 'kickOut')
    // Home kicks first and the sides alternate, so home has taken as many as away or one more.
    const side = homeTaken > awayTaken ? 1 : 0
    const takers = this._outfield[side]
    // `awayTaken` equals the number of complete rounds for both sides, so each goes through its
    // list in step. With ten takers, the eleventh round starts again from the first.
    const player = takers[awayTaken % takers.length]
    this._record({ type: this._random.chance(0.75) ? 'kickIn' : 'kickOut', side, player })
    this._wait = SECONDS_PER_KICK

    const taken = this._tally('kickIn', 'kickOut')
    const scored = this._tally('kickIn')
    const rounds = Math.max(5, taken[0])
    // A side is beaten when scoring all its remaining kicks would still leave it behind. At 3-0
    // after three kicks each, away can reach 0 + 5 - 3 = 2, so it ends. From the sixth round on,
    // `rounds` follows home's kicks, so away still gets its reply.
    const beaten = (one: Side) => scored[one] + rounds - taken[one] < scored[opponent(one)]
    if (SIDES.some(beaten)) this._whistle(Status.finishedLate)
  }

  private _someone(side: Side): Participant {
    return this._random.pick(this._outfield[side])
  }

  private _leave(side: Side, player: Participant): void {
    this._outfield[side] = this._outfield[side].filter((one) => one !== player)
  }

  private _tally(...types: Type[]): number[] {
    return SIDES.map((side) => count(this.log, side, ...types))
  }

  private _halfStart(): string | undefined {
    // `startedAt` is in milliseconds and `_halfBegan` in seconds.
    return this.period > 0 ? timeText(this.startedAt + this._halfBegan * 1000) : undefined
  }

  private _timeline() {
    // Minutes count from 1 and run on through the second half: with 45-minute halves, clock 130 in
    // period 2 gives floor(2830 / 60) + 1 = 48.
    return this.log.flatMap(({ type, side = 0, player, other, sort, status, period, clock, score }) => {
      const shown = onTimeline(type)
      if (!shown) return []
      return {
        id: String(sort),
        type: shown[0],
        typeName: shown[1],
        time: Math.floor(((period - 1) * this._halfSeconds + clock) / 60) + 1,
        teamType: side + 1,
        playerID: player?.id,
        playerName: player?.name,
        playerNo: player?.shirtNo,
        subPlayerId: other?.id,
        subPlayerName: other?.name,
        subPlayerNo: other?.shirtNo,
        score: score.join('-'),
        sort,
        status,
      }
    })
  }

  private _statistics() {
    const dangers: Type[] = ['danger', 'goal', 'saved', 'wide', 'corner']
    // Dangerous attacks count as attacks too. One attack to none makes possession 100 * 11 / 21,
    // rounded to 52.
    const attacks = this._tally('attack', ...dangers)
    // Starts from an even share, so that the first attack doesn't read as 100%.
    const possession = Math.round((100 * (attacks[0] + 10)) / (attacks[0] + attacks[1] + 20))
    const rows: [number, string, number[]][] = [
      [22, '控球率', [possession, 100 - possession]],
      [18, '射正', this._tally('goal', 'penalty', 'saved')],
      [19, '射偏', this._tally('wide', 'missedPenalty')],
      [20, '进攻', attacks],
      [21, '危险进攻', this._tally(...dangers)],
      [10, '角球', this._tally('corner')],
      [4, '红牌', this._tally('red', 'secondYellow')],
      [3, '黄牌', this._tally('yellow')],
    ]
    return rows.map(([key, title, [home, away]]) => ({ key, title, home, away }))
  }

  protected _comment(event: GameEvent<Type>): Commentary | undefined {
    const who = this._who(event)
    const other = event.other ? numbered(event.other) : ''
    // An own goal is told with the opponent's name, since the player belongs to that side.
    // 'attack' and 'danger' have no text, so `lines` leaves them out.
    const texts: Partial<Record<Type, string>> = {
      whistle: this._whistleText(event),
      goal: `球进啦！${who}破门得分${other && `，${other}送出助攻`}！`,
      penalty: `${who}主罚点球，一蹴而就！`,
      ownGoal: `乌龙球！${this._who({ ...event, side: opponent(event.side ?? 0) })}不慎自摆乌龙`,
      missedPenalty: `${who}罚失点球`,
      yellow: `${who}犯规，吃到黄牌`,
      secondYellow: `${who}两黄变一红，被罚下场`,
      red: `${who}严重犯规，被红牌罚下`,
      corner: `${who}开出角球`,
      substitution: `${who}登场，换下${other}`,
      saved: `${who}起脚打门，被门将扑出`,
      wide: `${who}的射门偏出了球门`,
      kickIn: `点球决战：${who}罚进`,
      kickOut: `点球决战：${who}没有罚进`,
    }
    const msg = texts[event.type]
    return msg ? { msg, eventType: onTimeline(event.type)?.[0] } : undefined
  }

  private _whistleText(event: GameEvent<Type>): string {
    if (event.status === Status.firstHalf) return '主裁判一声哨响，比赛开始！'
    if (event.status === Status.halfTime) return `上半场结束，${this._standing(event)}`
    if (event.status === Status.secondHalf) return '双方易边再战，下半场开始'
    if (event.status === Status.shootOut) return '常规时间战平，进入点球决战！'
    // Counts the kicks in the whole log rather than up to this event; the two agree because this
    // whistle is the last event.
    const penalties = event.status === Status.finishedLate ? `，点球 ${this._tally('kickIn').join('-')}` : ''
    return `全场比赛结束，${this._standing(event)}${penalties}`
  }
}
