import type { IncomingMessage, ServerResponse } from 'node:http'
import { header } from './http.ts'

const REQUEST_HEADERS = 'content-type, deviceid, product, range, sign, source, timestamp, token, young'
const REPLY_HEADERS = 'date, content-disposition, content-length, content-range'

/** Lets an app on another origin call the service. Answers whether that was all that it asked. */
export function allowOrigin(req: IncomingMessage, res: ServerResponse, origins: readonly string[]): boolean {
  const origin = header(req, 'origin')
  if (!origins.includes(origin)) return false
  res.setHeader('access-control-allow-origin', origin)
  res.setHeader('access-control-expose-headers', REPLY_HEADERS)
  res.setHeader('access-control-allow-headers', REQUEST_HEADERS)
  res.setHeader('access-control-max-age', '7200')
  if (req.method === 'OPTIONS') res.writeHead(204).end()
  return req.method === 'OPTIONS'
}
