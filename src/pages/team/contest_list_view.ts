import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

/** Whom a team has entered into a season of a competition. */
export const ContestListView = {
  startMyself(router: TeamDetailsPageRouter): void {
    const { sportType, teamID, competitionID, seasonID } = router
    if ([sportType, teamID, competitionID, seasonID].includes(undefined)) G.toast('该比赛参赛名单未公布')
    else G.pushNamed('/contestantsListView', router)
  },
}
