/*
 * Damages the bytes of a real SQLite file and checks which rows `salvage` still copies. `sound`
 * builds and exports the file, a test overwrites or cuts it, and `moved` salvages it into an empty
 * database and answers the history ids found there. `moved` also checks for both tests that the
 * shield and the pinned team came through.
 */
import loadSqlite, { type Database as Connection } from '@sqlite.org/sqlite-wasm'
import { expect, test, vi } from 'vitest'
import { TABLE_NAMES, tableDefinition } from '@/db/schema'
import { salvage } from './salvage'

const PAGE = 4096
const MATCHES = 500
const ALL = Array.from({ length: MATCHES }, (_, n) => n + 1)

const sqlite = await loadSqlite()

function open(file: Uint8Array): Connection {
  const { capi, oo1, wasm } = sqlite
  const connection = new oo1.DB(':memory:')
  const bytes = wasm.allocFromTypedArray(file)
  // SQLite takes over the copy in its heap and frees it on closing.
  const flags = capi.SQLITE_DESERIALIZE_FREEONCLOSE
  const { pointer = 0 } = connection
  connection.checkRc(capi.sqlite3_deserialize(pointer, 'main', bytes, file.length, file.length, flags))
  return connection
}

/** A file with a shield, a pinned team and a long history, and the pages of that. */
function sound() {
  const connection = new sqlite.oo1.DB(':memory:')
  connection.exec(`PRAGMA page_size = ${PAGE}; ${TABLE_NAMES.map(tableDefinition).join(';')};
    INSERT INTO user_shield (id, nickname) VALUES ('1', '三分雨');
    INSERT INTO team_top (teamID) VALUES (20025);
    WITH RECURSIVE n (id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM n WHERE id < ${MATCHES})
    INSERT INTO watch_history_match (id, homeTeamName) SELECT id, '滨江猛虎足球俱乐部' FROM n`)
  // Ordered by path, the leaves follow the order of the rows, so the middle one holds rows from
  // mid-history.
  const pages = connection.selectValues(
    "SELECT pageno FROM dbstat WHERE name = 'watch_history_match' AND pagetype = 'leaf' ORDER BY path",
  )
  return { file: sqlite.capi.sqlite3_js_db_export(connection), pages }
}

function moved(file: Uint8Array): number[] {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const fresh = new sqlite.oo1.DB(':memory:')
  salvage(open(file), fresh)
  // SQLite sorts integers before text, so the team comes first.
  expect(fresh.selectValues('SELECT nickname FROM user_shield UNION SELECT teamID FROM team_top')).toEqual([
    20025,
    '三分雨',
  ])
  return fresh.selectValues('SELECT id FROM watch_history_match ORDER BY rowid').map(Number)
}

test('shields and pins outlive a damaged history, which loses only the rows in its damage', () => {
  const { file, pages } = sound()
  const middle = Number(pages[pages.length >> 1])
  // Pages count from 1: page 3 is bytes 8192 up to 12288.
  const history = moved(file.fill(0xa5, (middle - 1) * PAGE, middle * PAGE))
  const lost = ALL.filter((id) => !history.includes(id))
  // `lost` comes from `history` itself, so this proves only that there are no duplicates,
  // strangers or rows out of order.
  expect(history).toEqual(ALL.filter((id) => !lost.includes(id)))
  expect([lost.length > 0, lost.length < MATCHES / 4]).toEqual([true, true])
  // The last row needs the descending read, as the ascending one stops at the damage.
  expect([history[0], history.at(-1)]).toEqual([1, MATCHES])
})

test('a file that was cut short gives what is left', () => {
  const { file } = sound()
  const history = moved(file.slice(0, file.length * 0.9))
  expect(history.length).toBeGreaterThan(MATCHES / 4)
  // The history was written last, so the cut takes its end and leaves a run from 1.
  expect(history).toEqual(ALL.slice(0, history.length))
})
