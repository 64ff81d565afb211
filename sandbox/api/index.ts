import type { Handlers } from '../core/call.ts'
import { startUpHandlers } from './start_up.ts'
import { statisticsHandlers } from './statistics.ts'

/** Every endpoint of the API and of the statistics service, by name. */
export const handlers: Handlers = {
  // One line for each file.
  ...startUpHandlers,
  ...statisticsHandlers,
}
