import loadSqlite, { type Database as Connection, type SqlValue } from '@sqlite.org/sqlite-wasm'
import type { Database, Outcome, Statement } from './database'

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

function _databaseOn(connection: Connection): Database {
  return {
    run: async (statements) => {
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
    },
  }
}

export async function openMemoryDatabase(): Promise<Database> {
  return _databaseOn(new (await _load()).oo1.DB(':memory:'))
}

/** Only in a worker. Fails where the browser refuses storage. */
export async function openFileDatabase(fileName: string): Promise<Database> {
  const sqlite = await _load()
  // Without `preserveOnInitFailure` a failed attempt deletes the files.
  const options = { name: 'databases', preserveOnInitFailure: true, forceReinitIfPreviouslyFailed: true }
  for (let attempt = 1; ; attempt++) {
    try {
      const pool = await sqlite.installOpfsSAHPoolVfs(options)
      const connection = new pool.OpfsSAHPoolDb(`/${fileName}`)
      connection.exec('PRAGMA locking_mode=EXCLUSIVE; PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL')
      return _databaseOn(connection)
    } catch (error) {
      // The worker of a page that has just closed keeps the files for a moment.
      const busy = ['NoModificationAllowedError', 'InvalidStateError'].includes((error as Error).name)
      if (!busy || attempt === OPEN_ATTEMPTS) throw error
      await new Promise((resolve) => setTimeout(resolve, OPEN_RETRY_MS))
    }
  }
}
