import { once } from 'node:events'
import { createServer, type IncomingMessage, request } from 'node:http'
import { type AddressInfo, connect, type Socket } from 'node:net'
import { allowOrigin } from '../../sandbox/core/cors'

/** Another API host, on an origin of its own: the local service behind a proxy that can be lost. */
export async function startApiProxy(service: string) {
  const { hostname, port } = new URL(service)
  const sockets = new Set<Socket>()

  const server = createServer((req, res) => {
    if (allowOrigin(req, res, [service])) return
    const { method, url: path, headers } = req
    const passed = request({ hostname, port, method, path, headers }, (answer) => {
      res.writeHead(answer.statusCode ?? 502, answer.headers)
      answer.pipe(res)
    })
    passed.on('error', () => res.destroy())
    req.pipe(passed)
  })
  server.on('connection', (socket) => {
    sockets.add(socket.on('close', () => sockets.delete(socket)))
  })
  server.on('upgrade', ({ url, rawHeaders }: IncomingMessage, socket: Socket) => {
    const headers = rawHeaders.map((text, n) => text + (n % 2 ? '\r\n' : ': ')).join('')
    const passed = connect(Number(port), hostname)
    passed.write(`GET ${url} HTTP/1.1\r\n${headers}\r\n`)
    socket.pipe(passed).pipe(socket)
    socket.on('error', () => passed.destroy())
    passed.on('error', () => socket.destroy())
  })
  await once(server.listen(0, '127.0.0.1'), 'listening')

  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    /** It refuses connections from now on, and breaks those that are open. */
    lose() {
      server.close()
      for (const socket of sockets) socket.destroy()
    },
  }
}
