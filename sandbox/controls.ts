import * as features from './api/features.ts'
import type { Handlers } from './core/call.ts'
import { Registry } from './core/registry.ts'

const showcase = new Registry(features, 'showcase')

const ownControls: Handlers = {
  showcase: (call) => Object.fromEntries(showcase.names.map((name) => [name, showcase.answer(name, call)])),
  dropSockets: ({ world }) => world.hub.dropAll(),
  groupSize: (call) => call.world.hub.memberCount(call.requireText('kind'), call.requireText('id')),
}

/** What a tester may do to the world: `POST /sandbox/<command>`, unsigned. */
export const controls = new Registry({ ...features, service: { controls: ownControls } }, 'controls')
