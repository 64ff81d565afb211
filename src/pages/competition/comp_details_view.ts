import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'

export const CompDetailsView2 = {
  startMyself: (router: CompPageRouter) => G.pushNamed('/competitionDetails', router),
  /** Ends when the page is closed. */
  startMyselfCallback: (router: CompPageRouter) => G.pushNamedCallBack('/competitionDetails', router),
}
