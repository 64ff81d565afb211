import { Refusal } from '../core/call.ts'
import { toJsonText } from '../core/http.ts'
import type { PushHub } from '../core/push_hub.ts'
import type { Side } from '../games/game.ts'
import { textLiveLines } from '../games/text_live.ts'
import type { Match, Matches } from './matches.ts'

const TICK_MS = 500
const FAST_TICK_MS = 50

/** Moves matches on, by the wall clock or at a tester's wish, and pushes what changed. */
export class LiveMatches {
  private readonly _matches: Matches
  private readonly _hub: PushHub
  private readonly _onEnd: (match: Match) => void
  private readonly _timer = setInterval(() => this.catchUp(), TICK_MS).unref()
  private _paused = false
  private _closed = false

  constructor(matches: Matches, hub: PushHub, onEnd: (match: Match) => void) {
    this._matches = matches
    this._hub = hub
    this._onEnd = onEnd
  }

  /** Brings every match to where the wall clock says it is. */
  catchUp(): void {
    if (this._paused) return
    for (const match of this._unfinished()) {
      const { game } = match
      const due = Math.floor((Date.now() - game.startedAt) / 1000) + 1 - game.elapsed
      if (due > 0) this._change(match, () => game.advance(due))
    }
  }

  pause(): void {
    this._paused = true
  }

  resume(): void {
    if (!this._paused) return
    this._paused = false
    for (const match of this._unfinished()) if (match.game.elapsed > 0) this.advance(match, 0)
  }

  advance(match: Match, seconds: number): void {
    this._hurry(match, () => match.game.advance(seconds))
  }

  /** A goal, a basket or a point. A break, or the wait for the start, is skipped first. */
  score(match: Match, side: Side, points?: number): void {
    const { game } = match
    this._hurry(match, () => {
      while (!game.running && !game.finished) game.advance(1)
    })
    if (game.finished) throw new Refusal('比赛已结束')
    this._change(match, () => game.scoreFor(side, points))
  }

  /** Plays to the final whistle, `speed` match seconds in each real one. */
  async play(match: Match, speed = 1000): Promise<void> {
    while (!match.game.finished && !this._closed) {
      this.advance(match, Math.ceil((speed * FAST_TICK_MS) / 1000))
      await new Promise((resolve) => setTimeout(resolve, FAST_TICK_MS))
    }
  }

  close(): void {
    this._closed = true
    clearInterval(this._timer)
  }

  private _unfinished(): Match[] {
    return this._matches.all.filter((match) => !match.game.finished && !match.postponed && !match.held)
  }

  /** Plays out of step with the wall clock, then sets the match's start so that the two agree again. */
  private _hurry(match: Match, play: () => void): void {
    const { game } = match
    if (match.postponed) throw new Refusal('比赛已延期')
    if (game.finished) return
    this._change(match, () => {
      play()
      if (game.elapsed > 0) game.startedAt = Date.now() - (game.elapsed - 1) * 1000
    })
  }

  private _change(match: Match, change: () => void): void {
    const { game, id } = match
    const heard = (kind: string) => this._hub.memberCount(kind, id) > 0
    const watched = Object.entries(game.pushes())
      .filter(([kind]) => heard(kind))
      .map(([kind, read]) => ({ kind, read, before: toJsonText(read()) }))
    const known = game.log.length

    change()

    const { textLiveKind } = game
    if (textLiveKind && heard(textLiveKind)) {
      for (const line of textLiveLines(game, known))
        this._hub.push(textLiveKind, id, { ...line, matchID: id })
    }
    for (const { kind, read, before } of watched) {
      const payload = read()
      if (toJsonText(payload) !== before) this._hub.push(kind, id, payload)
    }
    if (game.finished) this._onEnd(match)
  }
}
