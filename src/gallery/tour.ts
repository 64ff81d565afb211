import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import type { Json } from '@/platform/model'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import type { Tour } from './tour_types'

const match = (json: Json) => MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.fromJson(json) })

/** Every route that has a screen, with sample arguments: one stop, or a list of its variants. */
export const TOUR: Tour = {
  '/': { root: true },
  '/find': { root: true },
  '/homeCustomerView': {},
  '/index': [{ root: true }, { variant: 'signedIn', root: true, user: true }],
  '/liveRoomMatchDetailMain': { args: (world) => match(world.football) },
  '/match': { root: true },
  '/matchDetails': [
    { args: (world) => match(world.basketball), user: true },
    { variant: 'badminton', args: (world) => match(world.badminton) },
    { variant: 'longNames', args: (world) => match(world.longNames) },
    { variant: 'penalties', args: (world) => match(world.penalties) },
    { variant: 'postponed', args: (world) => match(world.postponed) },
  ],
  '/mine': { root: true },
  '/release': { root: true },
  '/teamFans': { args: (world) => TeamDetailsPageRouter.of(world.teamWithFans), user: true },
  '/webViewPage': {
    args: () => WebviewPageRouter.of({ title: '隐私政策', url: `${origin}/web/privacy.html` }),
  },
}
