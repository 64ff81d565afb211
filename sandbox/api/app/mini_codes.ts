import { toBuffer } from 'qrcode'
import type { Handlers } from '../../core/call.ts'
import type { Resource } from '../../core/http.ts'
import { perWorld, type World } from '../../world/world.ts'

const outage = perWorld(() => ({ isOn: false }))

/** Unsigned `GET /api/MiniProgramCode`: a plain code of the scene stands in for a mini program's. */
export async function miniProgramCode(world: World, query: URLSearchParams): Promise<Resource | undefined> {
  const scene = query.get('scene')
  if (!scene || outage(world).isOn) return undefined
  const width = Math.min(Number(query.get('width')) || 280, 1280)
  return { type: 'image/png', content: await toBuffer(scene, { width, margin: 1 }) }
}

export const controls: Handlers = {
  /** Until it is called with `isOn: false`. */
  failMiniCodes(call) {
    outage(call.world).isOn = call.flag('isOn') ?? true
  },
}
