import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

export const ModifyTeamInfoView = {
  /** Answers true when the team was changed. */
  startMyselfCallback: (router: TeamDetailsPageRouter) => G.pushNamedCallBack('/modifyTeamInfo', router),
}
