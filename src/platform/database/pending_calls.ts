/*
 * Pairs answers that come back as messages with the promises of their calls. `add` numbers a call,
 * stores it and only then sends it; `settle` finds it by that number and resolves or rejects.
 * While a call waits, `calls` still lists it, so it can be sent again under the same number.
 */
import type { Outcome, Statement } from './database'

export interface Call {
  id: number
  statements: Statement[]
}

export type Answer = { id: number; outcomes: Outcome[] } | { id: number; error: string }

export function answer(id: number, work: Promise<Outcome[]>): Promise<Answer> {
  return work.then(
    (outcomes) => ({ id, outcomes }),
    (error: Error) => ({ id, error: error.message }),
  )
}

/** Calls that wait for their answer from another thread or tab, oldest first. */
export class PendingCalls {
  private readonly _waiting = new Map<number, { call: Call; settle: (answer: Answer) => void }>()
  private _lastID = 0

  get calls(): Call[] {
    return [...this._waiting.values()].map(({ call }) => call)
  }

  get isEmpty(): boolean {
    return this._waiting.size === 0
  }

  add(statements: Statement[], send: (call: Call) => void): Promise<Outcome[]> {
    return new Promise((resolve, reject) => {
      const call = { id: ++this._lastID, statements }
      this._waiting.set(call.id, {
        call,
        settle: (answer) => ('error' in answer ? reject(new Error(answer.error)) : resolve(answer.outcomes)),
      })
      try {
        // A throwing `send` would reject the promise anyway, but the entry would stay and
        // `isEmpty` never turn true.
        send(call)
      } catch (error) {
        this.settle({ id: call.id, error: (error as Error).message })
      }
    })
  }

  /**
   * An unknown or already settled id is ignored, so a second answer does nothing.
   */
  settle(answer: Answer): void {
    this._waiting.get(answer.id)?.settle(answer)
    this._waiting.delete(answer.id)
  }

  failAll(error: string): void {
    for (const { id } of this.calls) this.settle({ id, error })
  }
}
