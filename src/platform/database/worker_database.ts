import { reportLoss } from '../lost_code'
import { toastOverlay } from '../overlay'
import type { Outcome, Statement } from './database'
import { type Answer, PendingCalls } from './pending_calls'
import type { OwnedDatabase } from './shared_database'
import workerUrl from './worker?worker&url'

export type WorkerMessage = Answer | 'inMemory' | 'broken'

const NOT_RUNNING = `The database engine is not running: ${workerUrl}`

/** The call failed because the engine's code could not be loaded. Between tabs only an error's text travels. */
export function isEngineMissing(error: unknown): boolean {
  return error instanceof Error && error.message === NOT_RUNNING
}

const _isFileLost = (answer: Answer) => 'error' in answer && answer.error.startsWith('SQLITE_IOERR')

/** Far more than any call takes once the engine is there. */
const PATIENCE_MS = 5000

/**
 * The engine, off the UI thread. When it ends, or can't be loaded, another is started at once for what waits for an
 * answer; when that fails too, by the next call.
 */
export class WorkerDatabase implements OwnedDatabase {
  private readonly _pending = new PendingCalls()
  private _worker?: Worker
  private _inMemory = false
  /** The worker has answered before. How long the first answer takes is up to the network. */
  private _isReady = false
  private _hasRestarted = false
  private _patience?: ReturnType<typeof setTimeout>

  constructor(private readonly _fileName: string) {}

  get canClose(): boolean {
    return this._pending.isEmpty && !this._inMemory
  }

  run(statements: Statement[]): Promise<Outcome[]> {
    return this._pending.add(statements, (call) => {
      this._worker ??= this._start()
      this._worker.postMessage(call)
      this._awaitAnswer()
    })
  }

  close(): void {
    this._end()
    this._hasRestarted = false
    this._pending.failAll(NOT_RUNNING)
  }

  private _start(): Worker {
    const worker = new Worker(workerUrl, { type: 'module' })
    worker.postMessage(this._fileName)
    worker.onerror = () => this._restart()
    worker.onmessage = ({ data }: MessageEvent<WorkerMessage>) => {
      if (worker !== this._worker) return
      if (data === 'inMemory') this._goOnInMemory()
      else if (data === 'broken' || (_isFileLost(data) && !this._hasRestarted)) this._restart()
      else {
        this._hasRestarted = false
        this._pending.settle(data)
        this._isReady = true
        this._stopWaiting()
        this._awaitAnswer()
      }
    }
    return worker
  }

  /** A worker that the system has ended tells nobody. */
  private _awaitAnswer(): void {
    if (this._isReady && !this._pending.isEmpty)
      this._patience ??= setTimeout(() => this._restart(), PATIENCE_MS)
  }

  private _stopWaiting(): void {
    clearTimeout(this._patience)
    this._patience = undefined
  }

  private _end(): void {
    this._stopWaiting()
    this._worker?.terminate()
    this._worker = undefined
    this._inMemory = this._isReady = false
  }

  /** The system may end the worker, or close a file that is in use. */
  private _restart(): void {
    if (this._hasRestarted) {
      reportLoss(workerUrl)
      this.close()
      return
    }
    this._end()
    this._hasRestarted = true
    for (const call of this._pending.calls) {
      this._worker ??= this._start()
      this._worker.postMessage(call)
    }
  }

  private _goOnInMemory(): void {
    this._inMemory = true
    toastOverlay.show('本地存储不可用，观看历史等记录在关闭后不会保留')
  }
}
