import { Call, Code, type Handlers, type Json, Refusal } from './core/call.ts'
import { signedInJson } from './world/users.ts'
import type { World } from './world/world.ts'

const controls: Handlers = {
  signIn: (call) => signedInJson(call.world.users.signIn(call.text('id')), call.origin),
  expireSessions: ({ world }) => world.users.expireSessions(),
  dropSockets: ({ world }) => world.hub.dropAll(),
}

/** What a tester may do to the world: `POST /sandbox/<command>`, unsigned. */
export function runControl(world: World, command: string, body: Json, origin: string): unknown {
  if (!Object.hasOwn(controls, command)) throw new Refusal(`No such control: ${command}`, Code.notFound)
  return controls[command](new Call(body, { world, origin, deviceId: '' }))
}
