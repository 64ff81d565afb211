/*
 * Builds database files as older versions left them, upgrades them through DBTool and compares
 * what they hold. An old table comes from today's schema minus the columns that arrived later, so
 * the column definitions aren't repeated here. The cases are each starting version from 1 to 8, a
 * file that lacks some tables, and a failure at the last step, which must change nothing.
 */
import { expect, test, vi } from 'vitest'
import { type Database, openDatabase } from '@/platform/database/database'
import { DBTool } from './db_tool'
import { columnDefinition, columnsOf, type TableName } from './schema'

const UPGRADED: TableName[] = ['watch_history_match', 'watch_history_news', 'user_shield', 'user_report']

/** The version that brought each later column. */
const SINCE: Record<string, number> = {
  'watch_history_news.teamName': 2,
  'watch_history_match.hasLive': 2,
  'watch_history_match.isOnline': 5,
  'watch_history_match.homeScorePoint': 6,
  'watch_history_match.awayScorePoint': 6,
  'user_shield.userPhoto': 8,
  'user_shield.nickname': 8,
  'user_report.matchId': 9,
  'user_report.sportType': 9,
}

async function fileAt(version: number, tables = UPGRADED): Promise<Database> {
  const database = await openDatabase('old.db')
  for (const table of tables) {
    // A column without an entry in SINCE counts as version 1. At version 5 the match table thus
    // has isOnline but not yet homeScorePoint, which came with 6.
    const columns = columnsOf(table).filter((column) => (SINCE[`${table}.${column}`] ?? 1) <= version)
    await database.run([
      { sql: `CREATE TABLE ${table} (${columns.map((column) => columnDefinition(table, column))})` },
      { sql: `INSERT INTO ${table} (${columns[0]}, userId) VALUES ('key', '老用户')` },
    ])
  }
  await database.run([{ sql: `PRAGMA user_version = ${version}` }])
  return database
}

async function contents(database: Database, tables = UPGRADED) {
  const queries = ['PRAGMA user_version', ...tables.map((table) => `SELECT * FROM ${table}`)]
  const [version, ...rows] = await database.run(queries.map((sql) => ({ sql })))
  return { version: version.rows[0].user_version, tables: rows.map(({ rows }) => rows) }
}

test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'a file of version %i gets every column and keeps its rows',
  async (version) => {
    const database = await fileAt(version)
    await DBTool.upgrade(database)
    // A file built at version 9 has all columns, so it serves as the expectation. toEqual ignores
    // the order of keys, which matters because ALTER TABLE appends its columns at the end.
    expect(await contents(database)).toEqual(await contents(await fileAt(9)))
  },
)

test('tables that an old file never created do not stop its upgrade', async () => {
  const database = await fileAt(4, ['user_shield'])
  await DBTool.upgrade(database)
  // The nickname is null because the old row was written before the column existed.
  expect(await contents(database, ['user_shield'])).toMatchObject({
    version: 9,
    tables: [[{ nickname: null }]],
  })
})

test('an upgrade that fails at its last step leaves the file as it was', async () => {
  const database = await fileAt(1)
  // The engine takes this for the column that the last step adds.
  await database.run([{ sql: 'ALTER TABLE user_report ADD COLUMN SPORTTYPE integer' }])
  // Taken after the extra column was added, so that the comparison below expects it to survive.
  const before = await contents(database)
  // The upgrade catches the error and logs it instead of rejecting, so this call is the visible
  // sign that it failed.
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {})

  await DBTool.upgrade(database)

  expect(logged).toHaveBeenCalledOnce()
  expect(await contents(database)).toEqual(before)
})
