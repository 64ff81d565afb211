/*
 * Runs the request log from end to end: replies go in through G, and the rows are read back
 * through G or straight from the table's service. The helper builds a reply that holds nothing but
 * an id. Some tests steer the clock, so real timers are restored after each one.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DBTool } from '@/db/db_tool'
import { HttpClient } from '@/request/http_client'
import { Reply } from '@/request/reply'
import { RequestURLCached } from '@/request/request_url_cached'
import { RequestLogReqService } from '@/service/request_log_req_service'
import { G } from '@/utils/g'

const log = (requestID: unknown, source = '1') => G.saveRequestLog(new Reply({ requestID }), source)

beforeEach(() => DBTool.init())
afterEach(() => void vi.useRealTimers())

test('replies with an id are listed once each, newest first', async () => {
  vi.setSystemTime('2026-03-01T10:00:00+08:00')
  // The empty, numeric and missing ids are dropped, which leaves rows for a and b only.
  for (const id of ['a', 'b', '', 7, undefined]) log(id)
  vi.setSystemTime('2026-03-01T10:00:01+08:00')
  // The repeated id moves ahead of b and shows its new time and source.
  log('a', '3')
  expect(await G.getRequestLog()).toBe(
    '\n{requestID: a, time: 2026-03-01 10:00:01, source: 3}\n{requestID: b, time: 2026-03-01 10:00:00, source: 1}',
  )
})

test('start-up leaves the database alone at first, then keeps the newest 30 rows', async () => {
  vi.useFakeTimers()
  const opened = vi.spyOn(DBTool, 'getCurrentDataBase')
  RequestURLCached.init()
  for (let n = 1; n <= 45; n++) log(`r${n}`)
  // The first log call starts a timer of 8000 ms, so at 5000 nothing may have touched the
  // database.
  await vi.advanceTimersByTimeAsync(5000)
  expect(opened).not.toHaveBeenCalled()

  // Fires the waiting write. Of 45 rows the oldest 15 go, so r16 is the last one left.
  await vi.runOnlyPendingTimersAsync()
  const table = new RequestLogReqService()
  await vi.waitFor(async () => expect(await table.getTotalCount()).toBe(30))
  expect((await table.getLatestRecordsByLimitCount()).at(-1)?.requestID).toBe('r16')
})

test('a table of an older shape is made anew', async () => {
  // This shape has two columns, while insert passes three values.
  const statements = ['DROP TABLE kvlerequestlog', 'CREATE TABLE kvlerequestlog (id text, time text)']
  await (await DBTool.getCurrentDataBase()).run(statements.map((sql) => ({ sql })))
  const table = new RequestLogReqService()
  expect([await table.insert('a', 't', '1'), await table.insert('b', 't', '1')]).toEqual([0, 1])
})

test('the HTTP clients log their replies under their own source', async () => {
  await startLocalService()
  vi.spyOn(G, 'getUniqueID').mockResolvedValue('device')
  await new HttpClient('app').post('StartUp')
  await new HttpClient('web').post('StartUp')
  // Reading the log writes waiting rows first, so no timer is needed. The web client posted last
  // and is therefore listed first.
  expect((await G.getRequestLog()).match(/source: \d/g)).toEqual(['source: 3', 'source: 1'])
})
