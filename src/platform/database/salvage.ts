import type { Database as Connection } from '@sqlite.org/sqlite-wasm'

/** The rows before the first that can't be read, and then those after the last. */
function _copyRows(damaged: Connection, table: string, fresh: Connection): void {
  for (const order of ['ASC', 'DESC']) {
    try {
      damaged.exec({
        sql: `SELECT rowid, * FROM ${table} ORDER BY rowid ${order}`,
        rowMode: 'object',
        callback: (row) => {
          const columns = Object.keys(row)
          const sql = `INSERT OR IGNORE INTO ${table} (${columns}) VALUES (${columns.map(() => '?')})`
          fresh.exec({ sql, bind: Object.values(row) })
        },
      })
      return
    } catch (error) {
      console.warn(`Not all of ${table} can be read`, error)
    }
  }
}

/** Copies each table, with all rows that can still be read, to an empty database. Fails when their list is unreadable. */
export function salvage(damaged: Connection, fresh: Connection): void {
  // Otherwise a file that was cut short is refused as a whole.
  damaged.exec('PRAGMA writable_schema = ON')
  const tables = damaged.selectObjects("SELECT name, sql FROM sqlite_schema WHERE type = 'table'")
  for (const { name, sql } of tables) {
    fresh.exec(String(sql))
    _copyRows(damaged, String(name), fresh)
  }
}
