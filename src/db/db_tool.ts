import { type Database, openDatabase, type Statement } from '@/platform/database/database'
import { columnDefinition, columnsOf, TABLE_NAMES, type TableName, tableDefinition } from './schema'

const FILE_NAME = 'kvl.db'
const VERSION = 9

/** What an old file holds, and the statements that bring it up to date. */
class Upgrade {
  readonly statements: Statement[] = []

  /** `_columns` holds "table.column" for every column of the file. */
  constructor(private readonly _columns: Set<string>) {}

  has(table: TableName, column: string): boolean {
    return this._columns.has(`${table}.${column}`)
  }

  /** A table that the file lacks is created whole afterwards. */
  addColumns(table: TableName, ...columns: string[]): void {
    if (!this.has(table, columnsOf(table)[0])) return
    for (const column of columns) {
      if (this.has(table, column)) continue
      this._columns.add(`${table}.${column}`)
      this.statements.push({ sql: `ALTER TABLE ${table} ADD COLUMN ${columnDefinition(table, column)}` })
    }
  }
}

export class DBTool {
  /** Outlives a failed upgrade, so that the next attempt doesn't compete with it for the file. */
  private static _file?: Promise<Database>
  private static _database?: Promise<Database>

  /** Opens the file. Under unit tests that is a new, empty database. */
  static async init(): Promise<void> {
    DBTool._file = undefined
    DBTool._database = undefined
    await DBTool.getCurrentDataBase()
  }

  static getCurrentDataBase(): Promise<Database> {
    DBTool._database ??= DBTool._open().catch((error: unknown) => {
      DBTool._database = undefined
      throw error
    })
    return DBTool._database
  }

  /** All steps are one transaction. When it fails the file stays as it was, and the next run tries again. */
  static async upgrade(database: Database): Promise<void> {
    const [version, columns] = await database.run([
      { sql: 'PRAGMA user_version' },
      {
        sql: `SELECT t.name || '.' || c.name AS name FROM sqlite_master t, pragma_table_info(t.name) c
          WHERE t.type = 'table'`,
      },
    ])
    const stored = Number(version.rows[0].user_version)
    if (stored >= VERSION) return
    const upgrade = new Upgrade(new Set(columns.rows.map(({ name }) => String(name))))
    // Every step runs, and adds only what is missing: a file may have skipped any of them.
    DBTool._addUpgradeToVersion2(upgrade)
    DBTool._addUpgradeToVersion5(upgrade)
    DBTool._addUpgradeToVersion6(upgrade)
    DBTool._addUpgradeToVersion8(upgrade)
    DBTool._addUpgradeToVersion9(upgrade)
    // Now, because writing takes long, and whoever reads first would wait for it.
    const tables = TABLE_NAMES.map((table) => ({ sql: tableDefinition(table) }))
    try {
      await database.run([...upgrade.statements, ...tables, { sql: `PRAGMA user_version = ${VERSION}` }])
    } catch (error) {
      console.error(`The database stays at version ${stored}`, error)
    }
  }

  private static async _open(): Promise<Database> {
    DBTool._file ??= openDatabase(FILE_NAME)
    const database = await DBTool._file
    await DBTool.upgrade(database)
    return database
  }

  private static _addUpgradeToVersion2(upgrade: Upgrade): void {
    // Rows without a content id are of no use.
    if (!upgrade.has('watch_history_news', 'contentId')) {
      upgrade.statements.push({ sql: 'DROP TABLE IF EXISTS watch_history_news' })
    }
    upgrade.addColumns('watch_history_news', ...columnsOf('watch_history_news'))
    upgrade.addColumns('watch_history_match', 'hasLive', 'isOnline')
  }

  private static _addUpgradeToVersion5(upgrade: Upgrade): void {
    upgrade.addColumns('watch_history_match', 'isOnline')
  }

  private static _addUpgradeToVersion6(upgrade: Upgrade): void {
    upgrade.addColumns('watch_history_match', 'homeScorePoint', 'awayScorePoint')
  }

  private static _addUpgradeToVersion8(upgrade: Upgrade): void {
    upgrade.addColumns('user_shield', 'userPhoto', 'nickname')
  }

  private static _addUpgradeToVersion9(upgrade: Upgrade): void {
    upgrade.addColumns('user_report', 'matchId', 'sportType')
  }
}
