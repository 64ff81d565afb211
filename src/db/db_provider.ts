import type { Outcome, Row, Statement } from '@/platform/database/database'
import { DBTool } from './db_tool'
import { columnsOf, type TableName, tableDefinition } from './schema'

/** Columns and the values they must equal. An empty value matches no row. */
export type Where = Row

interface Query {
  orderBy?: string
  limit?: number
  offset?: number
}

interface Insertion {
  /** Nothing is written when a row matches this. */
  unless?: Where
  /** The key is a number that is raised above those in the table, so that it replaces no row. */
  raiseKey?: boolean
}

/** The base of the table classes. Names in the SQL come from the schema; values are always bound. */
export abstract class DbProvider {
  abstract readonly table: TableName

  get keyColumn(): string {
    return columnsOf(this.table)[0]
  }

  tableName(): TableName {
    return this.table
  }

  tableSqlString(): string {
    return tableDefinition(this.tableName())
  }

  /** Removes every row. */
  async delete(): Promise<void> {
    await this.deleteWhere({})
  }

  /** One transaction, which makes the table when it is missing. */
  protected async run(...statements: Statement[]): Promise<Outcome[]> {
    const database = await DBTool.getCurrentDataBase()
    const [, ...outcomes] = await database.run([{ sql: this.tableSqlString() }, ...statements])
    return outcomes
  }

  /** A row that `read` rejects is left out, so that it doesn't hide the others. */
  protected async select<T>(read: (row: Row) => T, where: Where, query: Query = {}): Promise<T[]> {
    const { orderBy = 'rowid', limit = -1, offset = 0 } = query
    const { sql, bind } = this._condition(where)
    const [{ rows }] = await this.run({
      sql: `SELECT * FROM ${this.table} WHERE ${sql} ORDER BY ${orderBy} LIMIT ? OFFSET ?`,
      bind: [...bind, limit, offset],
    })
    return rows.flatMap((row) => {
      try {
        return [read(row)]
      } catch (error) {
        console.warn(`Skipped an unreadable row of ${this.table}`, error)
        return []
      }
    })
  }

  protected async first<T>(read: (row: Row) => T, where: Where): Promise<T | undefined> {
    return (await this.select(read, where, { limit: 1 }))[0]
  }

  protected async count(where: Where): Promise<number> {
    const { sql, bind } = this._condition(where)
    const [{ rows }] = await this.run({ sql: `SELECT count(*) AS n FROM ${this.table} WHERE ${sql}`, bind })
    return Number(rows[0].n)
  }

  /** Answers the row id. */
  protected async put(row: Row, insertion?: Insertion): Promise<number> {
    return (await this.run(this.inserting(row, insertion)))[0].rowID
  }

  /** Answers how many rows went. */
  protected async deleteWhere(where: Where): Promise<number> {
    return (await this.run(this.deleting(where)))[0].changes
  }

  /** Replaces the row with the same key. */
  protected inserting(row: Row, { unless, raiseKey }: Insertion = {}): Statement {
    const { table, keyColumn } = this
    const columns = this._columnsIn(row)
    const freeKey = `max(CAST(? AS integer), (SELECT ifnull(max(${keyColumn} + 1), 0) FROM ${table}))`
    const values = columns.map((column) => (raiseKey && column === keyColumn ? freeKey : '?'))
    const { sql, bind } = unless ? this._condition(unless) : { sql: 'false', bind: [] }
    return {
      sql: `INSERT OR REPLACE INTO ${table} (${columns.join(', ')})
        SELECT ${values.join(', ')} WHERE NOT EXISTS (SELECT 1 FROM ${table} WHERE ${sql})`,
      bind: [...columns.map((column) => row[column]), ...bind],
    }
  }

  protected updating(values: Row, where: Where): Statement {
    const columns = this._columnsIn(values)
    const { sql, bind } = this._condition(where)
    return {
      sql: `UPDATE ${this.table} SET ${columns.map((column) => `${column} = ?`).join(', ')} WHERE ${sql}`,
      bind: [...columns.map((column) => values[column]), ...bind],
    }
  }

  protected deleting(where: Where): Statement {
    const { sql, bind } = this._condition(where)
    return { sql: `DELETE FROM ${this.table} WHERE ${sql}`, bind }
  }

  private _columnsIn(row: Row): string[] {
    const known = columnsOf(this.table)
    const unknown = Object.keys(row).find((column) => !known.includes(column))
    if (unknown) throw new Error(`${this.table} has no column ${unknown}`)
    return Object.keys(row)
  }

  private _condition(where: Where): Required<Statement> {
    const clauses = this._columnsIn(where).map((column) => `${column} = ?`)
    return { sql: clauses.join(' AND ') || 'true', bind: Object.values(where) }
  }
}
