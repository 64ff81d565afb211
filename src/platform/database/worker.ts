// The first message names the file; every later one is a call.
import type { Database } from './database'
import { openFileDatabase, openMemoryDatabase } from './engine'
import { answer, type Call } from './pending_calls'
import type { WorkerMessage } from './worker_database'

/**
 * Kept as a promise, so calls that arrive while the file is opening wait for it.
 */
let _opened: Promise<Database | undefined>

function _post(message: WorkerMessage): void {
  postMessage(message)
}

async function _open(fileName: string): Promise<Database | undefined> {
  try {
    return await openFileDatabase(fileName)
  } catch (error) {
    console.warn('The database file is not available', error)
    const database = await openMemoryDatabase().catch(() => undefined)
    // Posted before `_opened` resolves, so the page hears of it ahead of the first answer.
    _post(database ? 'inMemory' : 'broken')
    return database
  }
}

addEventListener('message', async ({ data }: MessageEvent<string | Call>) => {
  if (typeof data === 'string') {
    _opened = _open(data)
    return
  }
  const database = await _opened
  // Without a database a call gets no answer; 'broken' has already made the page restart the
  // worker or fail its calls.
  if (database) _post(await answer(data.id, database.run(data.statements)))
})
