import loadSqlite, { type Database as Connection } from '@sqlite.org/sqlite-wasm'
import { expect, test, vi } from 'vitest'
import { columnsOf, type TableName, tableDefinition } from '@/db/schema'
import { openDatabase } from './database'
import { salvage } from './salvage'

const NAMES: TableName[] = ['user_shield', 'team_top', 'watch_history_match']
const tables = Object.fromEntries(NAMES.map((name) => [name, tableDefinition(name)]))
const PAGE = 4096
const MATCHES = 500

const sqlite = await loadSqlite()

function open(file: Uint8Array): Connection {
  const { capi, oo1, wasm } = sqlite
  const connection = new oo1.DB(':memory:')
  const bytes = wasm.allocFromTypedArray(file)
  const flags = capi.SQLITE_DESERIALIZE_FREEONCLOSE
  const { pointer = 0 } = connection
  connection.checkRc(capi.sqlite3_deserialize(pointer, 'main', bytes, file.length, file.length, flags))
  return connection
}

/** A file with a shield, a pinned team and a long history, of which one page is overwritten. */
function damaged(): Uint8Array {
  const connection = new sqlite.oo1.DB(':memory:')
  connection.exec(`PRAGMA page_size = ${PAGE}; ${Object.values(tables).join(';')};
    INSERT INTO user_shield (id, nickname) VALUES ('1', '三分雨');
    INSERT INTO team_top (teamID) VALUES (20025);
    WITH RECURSIVE n (id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM n WHERE id < ${MATCHES})
    INSERT INTO watch_history_match (id, homeTeamName) SELECT id, '滨江猛虎足球俱乐部' FROM n`)
  const leaves = connection.selectValues(
    "SELECT pageno FROM dbstat WHERE name = 'watch_history_match' AND pagetype = 'leaf' ORDER BY path",
  )
  const middle = Number(leaves[leaves.length >> 1])
  return sqlite.capi.sqlite3_js_db_export(connection).fill(0xa5, (middle - 1) * PAGE, middle * PAGE)
}

/** A file from before shields had names, and before any team could be pinned. */
function old(): Uint8Array {
  const connection = new sqlite.oo1.DB(':memory:')
  connection.exec("CREATE TABLE user_shield (id text primary key); INSERT INTO user_shield VALUES ('1')")
  return sqlite.capi.sqlite3_js_db_export(connection)
}

async function moved(file: Uint8Array) {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const database = await openDatabase('new.db')
  for (const statements of salvage(open(file), tables)) await database.run(statements)
  const contents = await database.run(NAMES.map((name) => ({ sql: `SELECT * FROM ${name}` })))
  return contents.map(({ rows }) => rows)
}

test('shields and pins outlive a damaged history, which keeps its rows before the damage', async () => {
  const [shields, pins, history] = await moved(damaged())
  expect([shields, pins]).toMatchObject([[{ id: '1', nickname: '三分雨' }], [{ id: 1, teamID: 20025 }]])
  expect(history.length).toBeGreaterThan(MATCHES / 4)
  expect(history.length).toBeLessThan(MATCHES)
  expect(history.map(({ id }) => Number(id))).toEqual(history.map((_, index) => index + 1))
})

test('a file that lacks tables and columns gets them, and one that is no database only empty tables', async () => {
  const shield = Object.fromEntries(columnsOf('user_shield').map((column) => [column, null]))
  expect(await moved(old())).toEqual([[{ ...shield, id: '1' }], [], []])
  expect(await moved(new Uint8Array(20_000).fill(0xa5))).toEqual([[], [], []])
})
