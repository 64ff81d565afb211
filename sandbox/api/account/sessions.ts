import type { Handlers } from '../../core/call.ts'
import { signedInJson } from '../../world/users.ts'

export const controls: Handlers = {
  signIn: (call) => signedInJson(call.world.users.signIn(call.text('id')), call.origin),
  expireSessions: ({ world }) => world.users.expireSessions(),
}
