/*
 * Controls that sign a user in by id and expire the world's sessions.
 */
import type { Handlers } from '../../core/call.ts'
import { signedInJson } from './user_json.ts'

export const controls: Handlers = {
  signIn: (call) => signedInJson(call, call.world.users.signIn(call.text('id'))),
  expireSessions: ({ world }) => world.users.expireSessions(),
}
