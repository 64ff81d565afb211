import { PushHub } from '../core/push_hub.ts'
import { Users } from './users.ts'

/** Everything that one running service knows. */
export class World {
  readonly hub = new PushHub()
  readonly users = new Users()

  close(): void {
    this.hub.close()
  }
}

/** State of one feature, made on first use and kept for each world: `const rooms = perWorld(() => new Map())`. */
export function perWorld<T>(create: (world: World) => T): (world: World) => T {
  const states = new WeakMap<World, T>()
  return (world) => {
    const state = states.get(world) ?? create(world)
    states.set(world, state)
    return state
  }
}
