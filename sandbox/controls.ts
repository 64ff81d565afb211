/*
 * Gathers the commands with which a tester steers the world: those that the features export and a
 * few of its own. Both sorts end up in one registry, so a name taken twice fails at start.
 */
import * as features from './api/features.ts'
import { endpoints } from './core/api_call.ts'
import { Call, type Handlers, isJson } from './core/call.ts'
import { Registry } from './core/registry.ts'

const showcase = new Registry(features, 'showcase')

const ownControls: Handlers = {
  showcase: (call) => Object.fromEntries(showcase.names.map((name) => [name, showcase.answer(name, call)])),
  /** What a user does on another phone. */
  act(call) {
    const { body } = call.body
    // The new call keeps world, origin and device of the outer one, and only body and user change.
    const user = call.world.users.byId(call.requireText('userID'))
    return endpoints.answer(
      call.requireText('endpoint'),
      new Call(isJson(body) ? body : {}, { ...call, user }),
    )
  },
  dropSockets: ({ world }) => world.hub.dropAll(),
  groupSize: (call) => call.world.hub.memberCount(call.requireText('kind'), call.requireText('id')),
}

/** What a tester may do to the world: `POST /sandbox/<command>`, unsigned. */
export const controls = new Registry({ ...features, service: { controls: ownControls } }, 'controls')
