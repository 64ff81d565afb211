import type { Handlers, Json } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

const DAY_MS = 86_400_000

/** The important notices of the start-up configuration, newest first. There are none until a tester adds one. */
export const notices = perWorld((): Json[] => [])

export const controls: Handlers = {
  publishNotice(call) {
    const notice = {
      advertId: `notice${notices(call.world).length + 1}`,
      nativeType: '8',
      title: call.requireText('title'),
      webUrl: call.text('webUrl'),
      startTimestamp: Date.now() - DAY_MS,
      endTimestamp: Date.now() + DAY_MS,
    }
    notices(call.world).unshift(notice)
    return notice
  },
}
