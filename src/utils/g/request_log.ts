import type { Reply } from '@/request/reply'
import { TimeTool } from '@/utils/text/time_tool'

const ROW_LIMIT = 30
/** Long enough for the first screen and its rows to be up before the database engine loads. */
const WRITE_DELAY_MS = 8000

const _unwritten: [requestID: string, time: string, source: string][] = []
let _timer: ReturnType<typeof setTimeout> | undefined
let _trimWanted = false

async function _service() {
  return new (await import('@/service/request_log_req_service')).RequestLogReqService()
}

async function _write(): Promise<void> {
  clearTimeout(_timer)
  _timer = undefined
  const service = await _service()
  await Promise.all(_unwritten.splice(0).map((row) => service.insert(...row)))
  if (!_trimWanted) return
  _trimWanted = false
  await delRequestLog()
}

function _writeLater(): void {
  _timer ??= setTimeout(() => _write().catch(console.warn), WRITE_DELAY_MS)
}

/** Keeps the reply's request id, which a user can hand to support. */
export function saveRequestLog({ body: { requestID } }: Reply, source: string): void {
  if (typeof requestID !== 'string' || requestID === '') return
  _unwritten.push([requestID, TimeTool.dateToString(), source])
  _writeLater()
}

/** The latest entries, newest first, each after a line break. */
export async function getRequestLog(): Promise<string> {
  await _write()
  const rows = await (await _service()).getLatestRecordsByLimitCount()
  return rows
    .filter(({ requestID }) => requestID)
    .map(({ requestID, time, source }) => `\n{requestID: ${requestID}, time: ${time}, source: ${source}}`)
    .join('')
}

/** Cuts the log back to its newest rows. */
export async function delRequestLog(): Promise<void> {
  const service = await _service()
  await service.deleteRowByLimitCount((await service.getTotalCount()) - ROW_LIMIT)
}

/** For start-up: the log is cut back when it is first written to. */
export function delRequestLogLater(): void {
  _trimWanted = true
}

/** Gets every request that fails while the device is online. The client reports them nowhere. */
export function upLoadUmDioErrorEvent(_error: unknown): void {}
