import { OrganiType } from '@/common/organization_enums'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { TeamDetailView2 } from '@/pages/team/team_details_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { openOrganisation } from './open_organisation'

/** Opens the page of a partner of any kind. `onReturn` follows when it was an organisation's, and is closed. */
export async function openPartner(partner: OrganiDetailModel, onReturn?: () => void): Promise<void> {
  const { organizationType, organizationID: id, sportType, name, logo } = partner
  switch (organizationType) {
    case OrganiType.Competition:
      await CompDetailsView2.startMyselfCallback(
        CompPageRouter.of({ sportType, competitionID: id, competitionName: name }),
      )
      break
    case OrganiType.Team:
      await TeamDetailView2.startMyselfCallback(
        TeamDetailsPageRouter.of({ sportType, teamID: id, teamName: name, teamLogo: logo }),
      )
      break
    case OrganiType.Player:
      await G.pushNamedCallBack('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID: id }))
      break
    default:
      await openOrganisation(partner)
      onReturn?.()
  }
}
