/*
 * Chooses the page for an organisation by its kind: a parent competition passes only its ID and
 * title, while other kinds pass the whole model.
 */
import { OrganiType } from '@/common/organization_enums'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { G } from '@/utils/g'

/** A parent competition has a page of its own. */
export function openOrganisation(organisation: OrganiDetailModel): void {
  const { organizationID, name: title, organizationType } = organisation
  if (organizationType === OrganiType.ParentCompetition)
    G.pushNamed('/organizationIndex', { organizationID, title })
  else G.pushNamed('/organizationDetails', organisation)
}
