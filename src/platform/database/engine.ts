import loadSqlite, { type Database as Connection, type SqlValue } from '@sqlite.org/sqlite-wasm'
import type { Database, Outcome, Statement } from './database'
import { salvage } from './salvage'

const POOL = 'databases'
const OPEN_ATTEMPTS = 15
const OPEN_RETRY_MS = 200

let _sqlite: ReturnType<typeof loadSqlite> | undefined

function _load(): ReturnType<typeof loadSqlite> {
  _sqlite ??= loadSqlite()
  return _sqlite
}

function _execute(connection: Connection, { sql, bind }: Statement): Outcome {
  const values = bind?.map((value) => (typeof value === 'boolean' ? Number(value) : (value ?? null)))
  const before = connection.changes(true)
  const rows = connection.selectObjects(sql, values?.length ? (values as SqlValue[]) : undefined)
  return {
    rows,
    changes: connection.changes(true) - before,
    rowID: Number(connection.selectValue('SELECT last_insert_rowid()')),
  }
}

function _transact(connection: Connection, statements: Statement[]): Outcome[] {
  connection.exec('BEGIN')
  try {
    const outcomes = statements.map((statement) => _execute(connection, statement))
    connection.exec('COMMIT')
    return outcomes
  } catch (error) {
    try {
      connection.exec('ROLLBACK')
    } catch {
      // On a full disk the engine has rolled back by itself.
    }
    throw error
  }
}

export async function openMemoryDatabase(): Promise<Database> {
  const connection = new (await _load()).oo1.DB(':memory:')
  return { run: async (statements) => _transact(connection, statements) }
}

/** Only workers have these, so the types of a page lack them. */
interface WorkerFile {
  createSyncAccessHandle(): Promise<{
    truncate(size: number): void
    write(data: Uint8Array): number
    close(): void
  }>
}

/** Fails while another worker holds one of the files. */
async function _tryFiles(): Promise<void> {
  const root = await navigator.storage.getDirectory()
  const pool = await root.getDirectoryHandle(`.${POOL}`, { create: true })
  const files = await pool.getDirectoryHandle('.opaque', { create: true })
  for await (const file of files.values()) {
    const handle = await (file as unknown as WorkerFile).createSyncAccessHandle()
    handle.close()
  }
}

/**
 * The worker of a page that has just closed keeps the files for a moment. The engine mustn't meet that: when it can't
 * open one file, it deletes them all.
 */
async function _waitForFiles(): Promise<void> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await _tryFiles()
    } catch (error) {
      const busy = ['NoModificationAllowedError', 'InvalidStateError'].includes((error as Error).name)
      if (!busy || attempt === OPEN_ATTEMPTS) throw error
      await new Promise((resolve) => setTimeout(resolve, OPEN_RETRY_MS))
    }
  }
}

/** Takes the place of the copy before. Reads at once, so the file may go after the call. */
async function _keepCopy(name: string, read: () => Promise<Uint8Array>): Promise<void> {
  const data = await read()
  const root = await navigator.storage.getDirectory()
  const file: unknown = await root.getFileHandle(name, { create: true })
  const handle = await (file as WorkerFile).createSyncAccessHandle()
  handle.truncate(0)
  handle.write(data)
  handle.close()
}

/**
 * Only in a worker. Fails where the browser refuses storage. A file that turns out to be damaged is begun anew, with what
 * can still be read.
 */
export async function openFileDatabase(name: string): Promise<Database> {
  const sqlite = await _load()
  await _waitForFiles()
  const pool = await sqlite.installOpfsSAHPoolVfs({ name: POOL })
  const path = `/${name}`
  let connection: Connection | undefined

  function attempt(statements: Statement[]): Outcome[] {
    if (!connection) {
      connection = new pool.OpfsSAHPoolDb(path)
      connection.exec('PRAGMA locking_mode=EXCLUSIVE; PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL')
    }
    return _transact(connection, statements)
  }

  async function run(statements: Statement[]): Promise<Outcome[]> {
    try {
      return attempt(statements)
    } catch (error) {
      const { SQLITE_CORRUPT, SQLITE_NOTADB } = sqlite.capi
      // The higher bits tell more of the same.
      const code = error instanceof sqlite.SQLite3Error ? error.resultCode & 0xff : 0
      if (code !== SQLITE_CORRUPT && code !== SQLITE_NOTADB) throw error
      console.warn('The database is damaged and begun anew', error)
      const fresh = new sqlite.oo1.DB(':memory:')
      try {
        if (connection) salvage(connection, fresh)
      } catch (error) {
        console.warn('Nothing more can be read', error)
      }
      connection?.close()
      connection = undefined
      _keepCopy(`${name}.damaged`, () => pool.exportFile(path)).catch(console.warn)
      // Only now, and at once: this worker may be ended at any time.
      pool.unlink(path)
      await pool.importDb(path, sqlite.capi.sqlite3_js_db_export(fresh))
      fresh.close()
      return attempt(statements)
    }
  }

  await run([])
  return { run }
}
