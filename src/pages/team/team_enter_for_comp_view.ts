/*
 * Opens a team's registrations, handing over just its ID and sport and none of the model's other
 * fields.
 */
import type { TeamModel } from '@/models/team/team_model'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

/** A team's registrations for competitions. */
export const TeamEnterForCompView = {
  startMyself({ teamID, sportType }: TeamModel): void {
    G.pushNamed('/teamEnterForCompetition', TeamDetailsPageRouter.of({ teamID, sportType }))
  },
}
