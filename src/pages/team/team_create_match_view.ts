import type { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

/** The form of a team's friendly match. */
export const TeamCreateMatchView = {
  /** Answers true when the form has saved the match. */
  startMyselfCallback: (args: MatCreatePageRouter) => G.pushNamedCallBack('/teamCreateMatch', args),
}
