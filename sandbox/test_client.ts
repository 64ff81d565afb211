/*
 * Starts a sandbox on a local port for one test and returns ways to talk to it. Signed API calls,
 * sandbox commands and a WebSocket connection share that one server, and the world is handed out
 * too, so a test can set up or inspect state directly. Cleanup is registered with the running
 * test, so startService has to be called from inside one.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { onTestFinished } from 'vitest'
import { WebSocket } from 'ws'
import { signRequest } from '../src/request/signature.ts'
import type { Json } from './core/call.ts'
import { createSandbox } from './service.ts'

const SIGN_KEY = 'test-key'
export const APP_ORIGIN = 'https://app.test'

interface Reply<T> {
  code: number
  msg: string
  status: number
  data: T
  requestID: string
}

interface CallOptions {
  token?: string
  /** Sent in place of the honest ones. */
  headers?: Record<string, string>
}

/** A service of its own for one test, with its clocks paused, and a bare client of it. */
export async function startService() {
  const { world, middleware, attach, close } = createSandbox({ signKey: SIGN_KEY, appOrigins: [APP_ORIGIN] })
  world.live.pause()
  // A request that the middleware passes on ends as 418, which tells it apart from an answer of
  // the service.
  const server = createServer((req, res) => middleware(req, res, () => res.writeHead(418).end()))
  attach(server)
  // Port 0 lets the system choose a free one, so the address can be read only after "listening".
  await once(server.listen(0, '127.0.0.1'), 'listening')
  const host = `127.0.0.1:${(server.address() as AddressInfo).port}`
  onTestFinished(() => {
    close()
    // Closing alone stops new connections; the idle ones that fetch keeps open have to be cut as
    // well.
    server.close().closeAllConnections()
  })

  async function post<T>(path: string, body: string, headers?: Record<string, string>): Promise<Reply<T>> {
    return (await fetch(`http://${host}${path}`, { method: 'POST', body, headers })).json()
  }

  function call<T = Json>(endpoint: string, json?: unknown, { token = '', headers }: CallOptions = {}) {
    // The text is made once, so what is signed is exactly what is sent. A call without json signs
    // and sends an empty body.
    const body = json === undefined ? '' : JSON.stringify(json)
    const timestamp = String(Date.now())
    const sign = signRequest(SIGN_KEY, { endpoint, timestamp, deviceID: 'device', token, body })
    const honest = { deviceid: 'device', product: 'test.1', timestamp, token, sign }
    // The caller's headers come last and win, but only under the same lower-case names: { sign:
    // 'x' } replaces the real signature.
    return post<T>(`/api/${endpoint}`, body, { ...honest, ...headers })
  }

  async function connect(key?: string) {
    const usedKey = key ?? (await call<string>('WebSocketKey')).data
    const socket = new WebSocket(`ws://${host}/socket/%7B%22Action%22:%22Android%22%7D/${usedKey}`)
    const pushes: { action: string; dataID: string; data: Json }[] = []
    // The first frame is taken here, before the listener below exists, so the registration does
    // not show up among the pushes.
    const [first] = await once(socket, 'message')
    const registration: Json = JSON.parse(String(first))
    socket.on('message', (frame) => {
      // A frame is a list, of which the first entry is kept, with the fields of its first data
      // item laid beside the action.
      const [{ action, data }] = JSON.parse(String(frame))
      pushes.push({ action, ...data[0] })
    })

    /** Done when the service has read all that was sent, and all that it pushed before has arrived. */
    async function settle() {
      socket.ping()
      await once(socket, 'pong')
    }

    // One frame goes out for each kind, and the wait at the end lets a test look at the pushes
    // straight away.
    async function send(Command: string, kinds: string[], id: string | number) {
      for (const Action of kinds) socket.send(JSON.stringify({ Command, Action, IDs: [String(id)] }))
      await settle()
    }

    const payloads = (kind: string) => pushes.filter((push) => push.action === kind).map((push) => push.data)
    return { socket, registration, pushes, payloads, settle, send }
  }

  const control = <T = Json>(command: string, json: Json = {}) =>
    post<T>(`/sandbox/${command}`, JSON.stringify(json))

  return { world, origin: `http://${host}`, call, control, connect }
}
