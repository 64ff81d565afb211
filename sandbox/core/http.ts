/*
 * Reads requests and writes replies for the service. JSON answers go through `sendEnvelope`, which
 * turns results and errors alike into one shape, and files go through `sendResource`, which spares
 * a client what it already has.
 */
import { createHash, randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { Code, Done, isJson, type Json, OwnEnvelope, Refusal } from './call.ts'

export async function readBody(req: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = []
  for await (const chunk of req) chunks.push(chunk)
  // Joined before decoding, since a chunk may end in the middle of a character of several bytes.
  return Buffer.concat(chunks).toString()
}

export function parseBody(text: string): Json {
  let value: unknown
  try {
    // An empty body counts as an empty object.
    value = JSON.parse(text || '{}')
  } catch {
    throw new Refusal('请求内容不是 JSON')
  }
  if (!isJson(value)) throw new Refusal('请求内容不是 JSON 对象')
  return value
}

export function header(req: IncomingMessage, name: string): string {
  // Node stores header names in lower case, so `name` must be lower case too. An absent header
  // reads as an empty string.
  return String(req.headers[name] ?? '')
}

export function originOf(req: IncomingMessage): string {
  return `http://${header(req, 'host')}`
}

/** Every answer has HTTP status 200: the envelope's code tells what happened. */
export async function sendEnvelope(res: ServerResponse, answer: () => unknown): Promise<void> {
  let reply: Json
  try {
    // Awaited inside the `try`, so a handler's rejected promise also becomes an envelope.
    const data = await answer()
    const told = data instanceof Done ? { msg: data.msg, data: null } : { msg: '成功', data }
    reply = data instanceof OwnEnvelope ? data.body : { code: Code.ok, status: 1, ...told }
  } catch (error) {
    // Only a `Refusal` tells the client its reason. Other errors go to the log and out as a
    // general message with code 500.
    const refusal = error instanceof Refusal ? error : new Refusal('服务器开小差了，请稍后再试', Code.failed)
    if (refusal !== error) console.error('[sandbox]', error)
    reply = { code: refusal.code, msg: refusal.message, data: null, status: 0 }
  }
  res.writeHead(200, { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' })
  res.end(toJsonText({ ...reply, requestID: randomUUID() }))
}

/** What is absent goes out as null. */
export function toJsonText(value: unknown): string {
  // `JSON.stringify` would drop keys that are undefined. `??` leaves 0, false and empty strings as
  // they are.
  return JSON.stringify(value, (_, item) => item ?? null)
}

export interface Resource {
  type: string
  content: string | Buffer
}

export function sendResource(req: IncomingMessage, res: ServerResponse, resource?: Resource): void {
  if (!resource) {
    res.writeHead(404).end()
    return
  }
  const etag = `"${createHash('md5').update(resource.content).digest('hex')}"`
  const headers = { etag, 'cache-control': 'max-age=300', 'access-control-allow-origin': '*' }
  // The header may list several tags, hence the search within it.
  if (header(req, 'if-none-match').includes(etag)) {
    res.writeHead(304, headers).end()
    return
  }
  res.writeHead(200, {
    ...headers,
    'content-type': resource.type,
    'content-length': Buffer.byteLength(resource.content),
  })
  res.end(req.method === 'HEAD' ? undefined : resource.content)
}
