import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { onTestFinished, vi } from 'vitest'
import { settings } from '@/common/settings'
import { RequestURLCached } from '@/request/request_url_cached'
import { crowds } from '../sandbox/api/live/crowd.ts'
import { createSandbox } from '../sandbox/service.ts'
import { control } from './control'

/** Starts the local service with a fresh world for this test and points the app at it. */
export async function startLocalService() {
  const sandbox = createSandbox({ signKey: settings.signKey })
  const server = createServer((req, res) => sandbox.middleware(req, res, () => res.writeHead(404).end()))
  sandbox.attach(server)
  await once(server.listen(0, '127.0.0.1'), 'listening')
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  vi.stubGlobal('location', new URL(origin))
  RequestURLCached.init()
  onTestFinished(() => {
    sandbox.close()
    server.close()
    server.closeAllConnections()
  })
  // Tests say themselves what is said in a room.
  crowds(sandbox.world).everyMs = 0
  return { world: sandbox.world, origin, control: control(() => origin) }
}
