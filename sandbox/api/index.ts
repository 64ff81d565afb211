import type { Handlers } from '../core/call.ts'
import { oneKeyLoginHandlers } from '../stand_in.ts'
import { activityHandlers } from './activities.ts'
import { advertHandlers } from './adverts.ts'
import { chatHandlers } from './chat.ts'
import { cityHandlers } from './cities.ts'
import { commentHandlers } from './comments.ts'
import { contentHandlers } from './contents.ts'
import { cooperationHandlers } from './cooperation.ts'
import { followHandlers } from './follows.ts'
import { matchExtraHandlers } from './match_extras.ts'
import { matchListHandlers } from './match_lists.ts'
import { matchPageHandlers } from './match_page.ts'
import { myTeamHandlers } from './my_teams.ts'
import { profileHandlers } from './profile.ts'
import { reportHandlers } from './reports.ts'
import { smsHandlers } from './sms.ts'
import { startUpHandlers } from './start_up.ts'
import { statisticsHandlers } from './statistics.ts'

/** Every endpoint of the API and of the statistics service, by name. */
export const handlers: Handlers = {
  // One line for each file.
  ...activityHandlers,
  ...advertHandlers,
  ...chatHandlers,
  ...cityHandlers,
  ...commentHandlers,
  ...cooperationHandlers,
  ...contentHandlers,
  ...followHandlers,
  ...myTeamHandlers,
  ...matchExtraHandlers,
  ...matchListHandlers,
  ...matchPageHandlers,
  ...oneKeyLoginHandlers,
  ...profileHandlers,
  ...reportHandlers,
  ...smsHandlers,
  ...startUpHandlers,
  ...statisticsHandlers,
}
