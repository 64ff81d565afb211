/*
 * Opens a team's page by pushing its router under `/teamDetailsV2`.
 */
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

export const TeamDetailView2 = {
  startMyself: (router: TeamDetailsPageRouter) => G.pushNamed('/teamDetailsV2', router),
}
