import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

/** A team's registrations for competitions. */
export const TeamEnterForCompView = {
  startMyself(teamID: number | undefined, sportType: number | undefined): void {
    G.pushNamed('/teamEnterForCompetition', TeamDetailsPageRouter.of({ teamID, sportType }))
  },
}
