import { toastOverlay } from '../overlay'
import type { Outcome, Statement } from './database'
import { type Answer, PendingCalls } from './pending_calls'
import type { OwnedDatabase } from './shared_database'

export type WorkerMessage = Answer | 'inMemory' | 'broken'

const NOT_RUNNING = 'The database engine is not running'

/** The call failed because the engine's code could not be loaded. Between tabs only an error's text travels. */
export function isEngineMissing(error: unknown): boolean {
  return error instanceof Error && error.message === NOT_RUNNING
}

const _isFileLost = (answer: Answer) => 'error' in answer && answer.error.startsWith('SQLITE_IOERR')

/** The engine, off the UI thread. One that couldn't be loaded is tried again by the next call. */
export class WorkerDatabase implements OwnedDatabase {
  private readonly _pending = new PendingCalls()
  private _worker?: Worker
  private _inMemory = false
  private _hasReopened = false

  constructor(private readonly _fileName: string) {}

  get canClose(): boolean {
    return this._pending.isEmpty && !this._inMemory
  }

  run(statements: Statement[]): Promise<Outcome[]> {
    return this._pending.add(statements, (call) => {
      this._worker ??= this._start()
      this._worker.postMessage(call)
    })
  }

  close(): void {
    this._worker?.terminate()
    this._worker = undefined
    this._pending.failAll(NOT_RUNNING)
  }

  private _start(): Worker {
    const worker = new Worker(new URL('./worker.ts', import.meta.url), { type: 'module' })
    worker.postMessage(this._fileName)
    worker.onerror = () => this.close()
    worker.onmessage = ({ data }: MessageEvent<WorkerMessage>) => {
      if (worker !== this._worker) return
      if (data === 'broken') this.close()
      else if (data === 'inMemory') this._goOnInMemory()
      else if (_isFileLost(data) && !this._hasReopened) this._reopen()
      else {
        this._hasReopened = false
        this._pending.settle(data)
      }
    }
    return worker
  }

  /** The system may close a file that is in use. What waits for an answer is tried once more. */
  private _reopen(): void {
    this._hasReopened = true
    this._worker?.terminate()
    this._worker = this._start()
    for (const call of this._pending.calls) this._worker.postMessage(call)
  }

  private _goOnInMemory(): void {
    this._inMemory = true
    toastOverlay.show('本地存储不可用，观看历史等记录在关闭后不会保留')
  }
}
