import type { Handlers } from '../../core/call.ts'

export const showcase: Handlers = {
  court({ world }) {
    const { id, name } = world.courts.seeded.park.court
    return { stadiumID: id, name }
  },
}
