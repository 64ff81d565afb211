import type { Database as Connection, SqlValue } from '@sqlite.org/sqlite-wasm'
import type { Statement, Tables } from './database'

type Row = Record<string, SqlValue>

function _inserting(table: string, row: Row): Statement {
  const columns = Object.keys(row)
  return {
    sql: `INSERT OR IGNORE INTO ${table} (${columns}) VALUES (${columns.map(() => '?')})`,
    bind: Object.values(row),
  }
}

/** What makes each table anew, with the rows before the first that can't be read. */
export function salvage(damaged: Connection, tables: Tables): Statement[][] {
  return Object.entries(tables).map(([table, definition]) => {
    const rows: Row[] = []
    try {
      damaged.exec({ sql: `SELECT * FROM ${table}`, rowMode: 'object', resultRows: rows })
    } catch (error) {
      console.warn(`${table} has only ${rows.length} readable rows`, error)
    }
    return [{ sql: definition }, ...rows.map((row) => _inserting(table, row))]
  })
}
