// The one FFmpeg instance: started at first use, given one job at a time, and ended when it has none.
import { reportLoss } from '../lost_code'
import type { Job, Outcome, WorkerMessage } from './job'
import workerUrl from './worker?worker&url'

/** An instance leaks, and crashes after about a hundred runs. */
const RUNS_PER_WORKER = 40
const IDLE_MS = 30_000

let _worker: Worker | undefined
let _runs = 0
let _idle: ReturnType<typeof setTimeout> | undefined
let _queue: Promise<unknown> = Promise.resolve()

function _release(): void {
  _worker?.terminate()
  _worker = undefined
  _runs = 0
}

async function _run(job: Job, onLog?: (line: string) => void): Promise<Outcome> {
  clearTimeout(_idle)
  if (_runs >= RUNS_PER_WORKER) _release()
  _runs++
  _worker ??= new Worker(workerUrl, { type: 'module' })
  const worker = _worker
  try {
    return await new Promise((resolve, reject) => {
      worker.onerror = (event) => {
        event.preventDefault()
        reject(new Error(event.message ?? 'Could not load FFmpeg'))
      }
      worker.onmessage = ({ data }: MessageEvent<WorkerMessage>) => {
        if ('log' in data) onLog?.(data.log)
        else if ('done' in data) resolve(data.done)
        else reject(new Error(data.crash))
      }
      worker.postMessage(job)
    })
  } catch (error) {
    _release()
    reportLoss(workerUrl)
    throw error
  } finally {
    _idle = setTimeout(_release, IDLE_MS)
  }
}

/** Fails when FFmpeg can't be loaded, can't read an input, or crashes. */
export function runJob(job: Job, onLog?: (line: string) => void): Promise<Outcome> {
  const outcome = _queue.then(() => _run(job, onLog))
  _queue = outcome.catch(() => {})
  return outcome
}
