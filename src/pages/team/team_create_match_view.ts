import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

/** The form of a team's friendly match. */
export const TeamCreateMatchView = {
  /** Answers true once the match is saved. */
  startMyselfCallback: (args: MatCreatePageRouter) => G.pushNamedCallBack('/teamCreateMatch', args),
}
