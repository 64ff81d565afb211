// Uploads and downloads that go wrong on request, and the files that exist only to be downloaded.
import type { IncomingMessage, ServerResponse } from 'node:http'
import { setTimeout as sleep } from 'node:timers/promises'
import { type Handlers, Refusal } from '../core/call.ts'
import { sendResource } from '../core/http.ts'
import { perWorld, type World } from '../world/world.ts'

const FAULTS = ['slow', 'break', 'refuse']
const TICK_MS = 100

const next = perWorld((): { order?: { fault: string; seconds: number } } => ({}))

export const controls: Handlers = {
  /** For the next upload, video or document: "slow" takes `seconds`, "break" stops halfway, "refuse" is a 403. */
  nextTransfer(call) {
    const fault = call.requireText('fault')
    if (!FAULTS.includes(fault)) throw new Refusal(`fault 应为 ${FAULTS.join('、')}`)
    next(call.world).order = { fault, seconds: call.int('seconds') ?? 20 }
  },
}

function isTransfer({ method, url = '' }: IncomingMessage): boolean {
  if (method === 'POST') return /^\/(storage|media)\//.test(url)
  return method === 'GET' && /^\/(documents\/|media\/[^?]*\.mp4)/.test(url)
}

async function dribble(res: ServerResponse, body: Buffer, seconds: number): Promise<void> {
  const ticks = Math.max(1, (seconds * 1000) / TICK_MS)
  const step = Math.ceil(body.length / ticks)
  for (let tick = 0; tick < ticks && !res.destroyed; tick++) {
    if (tick * step < body.length) res.write(body.subarray(tick * step, (tick + 1) * step))
    await sleep(TICK_MS)
  }
}

/** Answers whether the request has been dealt with. Otherwise it may have tampered with `res.end`. */
export function spoilTransfer(world: World, req: IncomingMessage, res: ServerResponse): boolean {
  const { order } = next(world)
  if (!order || !isTransfer(req)) return false
  next(world).order = undefined
  if (order.fault === 'refuse') res.writeHead(403).end()
  // Once all is read: a browser sends a request again whose connection was lost at once.
  else if (order.fault === 'break' && req.method === 'POST')
    req.resume().on('end', () => res.writeHead(502).end())
  else {
    const end = res.end.bind(res)
    res.end = ((content?: string | Buffer) => {
      const body = Buffer.from(content ?? '')
      if (order.fault === 'slow') void dribble(res, body, order.seconds).then(() => end())
      else void dribble(res, body.subarray(0, body.length >> 1), 0).then(() => res.destroy())
      return res
    }) as typeof res.end
    return false
  }
  return true
}

/** /documents/teams: a table that names itself in a header. */
export function sendDocument(world: World, req: IncomingMessage, res: ServerResponse, name: string): void {
  const rows = world.teams.all.map((team) => `${team.id},${team.name}`)
  const table = { type: 'text/csv; charset=utf-8', content: ['\ufeff编号,球队', ...rows].join('\r\n') }
  res.setHeader('content-disposition', `attachment; filename="${encodeURIComponent('球队名单.csv')}"`)
  res.setHeader('access-control-expose-headers', 'content-disposition')
  sendResource(req, res, name === 'teams' ? table : undefined)
}
