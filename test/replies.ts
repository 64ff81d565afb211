import { vi } from 'vitest'
import type { Json } from '@/platform/model'
import { RequestURLCached } from '@/request/request_url_cached'

/** A server for endpoints that the local service lacks: answers requests in turn, and collects what they sent. */
export function answer(...replies: (Json | Response | Error)[]) {
  vi.stubGlobal('location', new URL('http://localhost'))
  RequestURLCached.init()
  vi.spyOn(RequestURLCached, 'filterTheBestApiHost').mockResolvedValue()
  const sent: { path: string; method?: string; headers: Headers; body: Json }[] = []
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, { method, headers, body } = {}) => {
    const path = String(url).replace(/^.*?\/(api|stat)\//, '')
    sent.push({ path, method, headers: new Headers(headers), body: JSON.parse(String(body ?? null)) })
    const reply = replies.shift() ?? {}
    if (reply instanceof Error) throw reply
    return reply instanceof Response ? reply : Response.json(reply)
  })
  return sent
}

export function ok(data?: unknown): Json {
  return { code: 200, status: 1, data }
}

/** The local service's replies of some endpoints come from `reply`, which asks it with `send`. Answers the function that ends it. */
export function spoil(
  endpoints: string | RegExp,
  reply: (send: () => Promise<Response>) => Promise<Response>,
) {
  const real = fetch
  const spy = vi.spyOn(globalThis, 'fetch').mockImplementation((url, init) => {
    const send = () => real(url, init)
    return String(url).match(endpoints) ? reply(send) : send()
  })
  return () => spy.mockRestore()
}

/** The calls don't reach the service. */
export const loseCalls = (endpoints: string | RegExp) =>
  spoil(endpoints, () => Promise.reject(new TypeError('lost')))

/** The service does as it is told, but its answers are lost. */
export const loseReplies = (endpoints: string | RegExp) =>
  spoil(endpoints, (send) => send().then(() => Promise.reject(new TypeError('lost'))))
