/*
 * Stores the reports that signed-in users send, one list per world, and lets a control read them
 * back.
 */
import type { Handlers, Json } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

const reports = perWorld((): Json[] => [])

export const handlers: Handlers = {
  Report(call) {
    const operatorId = call.requireUser().id
    call.requireInt('reportType')
    call.requireInt('reasonType')
    // The caller's id comes after the body, so an operatorId in the request can't replace it.
    reports(call.world).push({ ...call.body, operatorId })
  },
}

export const controls: Handlers = {
  reports: ({ world }) => reports(world),
}
