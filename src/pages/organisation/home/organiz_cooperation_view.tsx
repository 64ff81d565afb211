import { OrganiType } from '@/common/organization_enums'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { regionOf } from '@/components/organisation/organisation_lines'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { TeamDetailView2 } from '@/pages/team/team_details_view'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { openOrganisation } from '../open_organisation'
import styles from './organiz_cooperation.module.css'

function _open(partner: OrganiDetailModel): void {
  const { organizationID: id, organizationType, sportType, name, logo } = partner
  if (organizationType === OrganiType.Competition) {
    CompDetailsView2.startMyself(
      CompPageRouter.of({ sportType, competitionID: id, title: name, competitionName: name }),
    )
  } else if (organizationType === OrganiType.Team) {
    TeamDetailView2.startMyself(
      TeamDetailsPageRouter.of({ sportType, teamID: id, teamName: name, teamLogo: logo }),
    )
  } else if (organizationType === OrganiType.Player) {
    G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerId: id }))
  } else openOrganisation(partner)
}

/** Everything that cooperates with an organisation. */
export default function OrganizCooperationView({ organizationId }: { organizationId: number | undefined }) {
  const list = usePagedList<OrganiDetailModel>({
    request: async () => ({
      items: await new RequestTool().organization.organizationCooperationList(organizationId),
      hasMore: false,
    }),
  })
  return (
    <PagedListView
      list={list}
      footer={null}
      renderItem={(partner) => (
        <div className={styles.cell}>
          <BaseContentItemView
            className={styles.row}
            title={partner.name}
            logo={partner.logo}
            first={`所在地区：${regionOf(partner) ?? '-'}`}
            second={`联系电话：${partner.contactNumber ?? '-'}`}
            onTap={() => _open(partner)}
          />
        </div>
      )}
    />
  )
}
