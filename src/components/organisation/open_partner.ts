/*
 * Chooses the page for a partner by its type and renames the partner's fields to those that the
 * page's route expects.
 */
import { OrganiType } from '@/common/organization_enums'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { TeamDetailView2 } from '@/pages/team/team_details_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { openOrganisation } from './open_organisation'

/** Opens the page of a partner of any kind. `onReturn` follows when it was an organisation's, and is closed. */
export function openPartner(partner: OrganiDetailModel, onReturn?: () => void) {
  const { organizationType, organizationID: id, sportType, name, logo } = partner
  // Types without a case, an undefined one included, are opened as organisations.
  switch (organizationType) {
    case OrganiType.Competition:
      return CompDetailsView2.startMyself(
        CompPageRouter.of({ sportType, competitionID: id, competitionName: name }),
      )
    case OrganiType.Team:
      return TeamDetailView2.startMyself(
        TeamDetailsPageRouter.of({ sportType, teamID: id, teamName: name, teamLogo: logo }),
      )
    case OrganiType.Player:
      return G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID: id }))
    default:
      // The function returns at once here, and `onReturn` waits for the page to close. The other
      // branches don't call it. Leaving it out is fine, as `then` ignores undefined.
      void openOrganisation(partner).then(onReturn)
  }
}
