import { OrganiType } from '@/common/organization_enums'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { G } from '@/utils/g'

/** Opens the organisation's page, which for a parent competition is its topic. Ends when that is closed. */
export function openOrganisation(organisation: OrganiDetailModel): Promise<unknown> {
  const { organizationType, organizationID, name: title } = organisation
  return organizationType === OrganiType.ParentCompetition
    ? G.pushNamedCallBack('/organizationIndex', { organizationID, title })
    : G.pushNamedCallBack('/organizationDetails', organisation)
}
