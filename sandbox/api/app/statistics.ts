/*
 * Keeps what clients report in one list per world, which other code reads through statRecords.
 */
import type { Call, Handlers, Json } from '../../core/call.ts'
import { perWorld } from '../../world/world.ts'

/**
 * Shared by all endpoints, so many page visits can push out older advert reports.
 */
const KEPT = 500

/** The latest records that clients have sent, oldest first. */
export const statRecords = perWorld((): { endpoint: string; body: Json }[] => [])

export function keep(endpoint: string, { world, body }: Call): void {
  const records = statRecords(world)
  // push returns the new length, so the 501st record drops the oldest.
  if (records.push({ endpoint, body }) > KEPT) records.shift()
}

export const handlers: Handlers = {
  AddDeviceRecord: (call) => keep('AddDeviceRecord', call),
  AddPageVisitRecord: (call) => keep('AddPageVisitRecord', call),
  AddVisitRecord: (call) => keep('AddVisitRecord', call),

  UserActivityEvent(call) {
    call.requireUser()
    keep('UserActivityEvent', call)
  },
}
