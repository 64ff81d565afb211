import type { Handlers } from '../core/call.ts'
import { oneKeyLoginHandlers } from '../stand_in.ts'
import { activityHandlers } from './activities.ts'
import { chatHandlers } from './chat.ts'
import { cityHandlers } from './cities.ts'
import { followHandlers } from './follows.ts'
import { matchExtraHandlers } from './match_extras.ts'
import { matchListHandlers } from './match_lists.ts'
import { matchPageHandlers } from './match_page.ts'
import { startUpHandlers } from './start_up.ts'
import { statisticsHandlers } from './statistics.ts'

/** Every endpoint of the API and of the statistics service, by name. */
export const handlers: Handlers = {
  // One line for each file.
  ...activityHandlers,
  ...chatHandlers,
  ...cityHandlers,
  ...followHandlers,
  ...matchExtraHandlers,
  ...matchListHandlers,
  ...matchPageHandlers,
  ...oneKeyLoginHandlers,
  ...startUpHandlers,
  ...statisticsHandlers,
}
