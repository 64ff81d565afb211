import type { Database, Outcome, Statement } from './database'
import { type Answer, answer, type Call, PendingCalls } from './pending_calls'

export interface OwnedDatabase extends Database {
  /** Whether closing now would lose nothing. */
  readonly canClose: boolean
  close(): void
}

type Message = { from: string } & (
  | { kind: 'whoOwns' | 'owner' }
  | { kind: 'call'; to: string; call: Call }
  | { kind: 'answer'; to: string; answer: Answer }
)

const OWNER_TIMEOUT_MS = 20_000

function _newID(): string {
  return crypto.getRandomValues(new Uint32Array(2)).join('-')
}

/**
 * One file for all tabs. Only one of them can open it: the holder of a Web Lock, which serves the
 * others over a channel. A tab asks for the lock only while it waits for an answer, and an owner steps
 * down when it is hidden, because a phone may freeze it at any time after that.
 */
export class SharedDatabase implements Database {
  private readonly _id = _newID()
  private readonly _pending = new PendingCalls()
  private readonly _channel?: BroadcastChannel
  private _owned?: OwnedDatabase
  /** The owner as last heard of. Each term has an id of its own, so that no call is served twice. */
  private _term?: string
  private _claim?: AbortController
  private _release?: () => void
  private _leaving = false

  constructor(
    private readonly _name: string,
    private readonly _open: () => OwnedDatabase,
  ) {
    if (!navigator.locks) {
      // An insecure page has neither locks nor files.
      this._owned = _open()
      return
    }
    this._channel = new BroadcastChannel(_name)
    this._channel.onmessage = ({ data }) => this._onMessage(data)
    document.addEventListener('visibilitychange', () => {
      this._leaving = document.hidden && this._owned !== undefined
      this._stepDownIfLeaving()
    })
  }

  run(statements: Statement[]): Promise<Outcome[]> {
    if (this._owned) return this._serve(this._owned, statements)
    let timer: ReturnType<typeof setTimeout>
    const outcomes = this._pending.add(statements, (call) => {
      const error = 'The tab that holds the database does not answer'
      timer = setTimeout(() => this._settle({ id: call.id, error }), OWNER_TIMEOUT_MS)
      if (this._term) this._post({ kind: 'call', from: this._id, to: this._term, call })
      if (!this._claim) this._askForLock()
    })
    const stopTimer = () => clearTimeout(timer)
    outcomes.then(stopTimer, stopTimer)
    return outcomes
  }

  private _askForLock(): void {
    const claim = new AbortController()
    this._claim = claim
    this._post({ kind: 'whoOwns', from: this._id })
    const hold = () =>
      new Promise<void>((release) => {
        if (claim.signal.aborted) release()
        else this._takeOver(release)
      })
    navigator.locks.request(this._name, { signal: claim.signal }, hold).catch(() => {
      // Where storage is refused, locks are too.
      if (!claim.signal.aborted) this._takeOver()
    })
  }

  private _takeOver(release?: () => void): void {
    const owned = this._open()
    this._owned = owned
    this._release = release
    this._leaving = document.hidden
    this._claim = undefined
    this._term = _newID()
    this._post({ kind: 'owner', from: this._term })
    for (const { id, statements } of this._pending.calls) {
      void answer(id, this._serve(owned, statements)).then((result) => this._settle(result))
    }
  }

  private _serve(owned: OwnedDatabase, statements: Statement[]): Promise<Outcome[]> {
    const outcomes = owned.run(statements)
    // In a later task: the answer must be out before the next owner is.
    const done = () => this._leaving && setTimeout(() => this._stepDownIfLeaving())
    outcomes.then(done, done)
    return outcomes
  }

  private _stepDownIfLeaving(): void {
    if (!this._leaving || !this._owned?.canClose || !this._release) return
    this._owned.close()
    this._owned = undefined
    this._term = undefined
    this._leaving = false
    this._release()
  }

  private _onMessage(message: Message): void {
    const owned = this._owned
    if (owned && this._term) {
      const from = this._term
      if (message.kind === 'whoOwns') this._post({ kind: 'owner', from })
      if (message.kind === 'call' && message.to === from) {
        void answer(message.call.id, this._serve(owned, message.call.statements)).then((result) =>
          this._post({ kind: 'answer', from, to: message.from, answer: result }),
        )
      }
    } else if (message.kind === 'owner' && message.from !== this._term) {
      const to = message.from
      this._term = to
      for (const call of this._pending.calls) this._post({ kind: 'call', from: this._id, to, call })
    } else if (message.kind === 'answer' && message.to === this._id) {
      this._settle(message.answer)
    }
  }

  private _settle(result: Answer): void {
    this._pending.settle(result)
    if (!this._pending.isEmpty) return
    this._claim?.abort()
    this._claim = undefined
  }

  private _post(message: Message): void {
    this._channel?.postMessage(message)
  }
}
