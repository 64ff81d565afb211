import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'

type Partner = Pick<OrganiDetailModel, 'organizationID' | 'organizationType' | 'sportType'>

/** How things stand with a partner, by the organisation's own list. */
export async function cooperationWith(partner: Partner, { organizationID }: OrganiPageRouter) {
  const { organizationID: id, organizationType, sportType } = partner
  const query = { organizationID, organizationType, keyword: undefined }
  const partners = await new RequestTool().organization.myCooperationList(query)
  const stored = partners.find((one) => one.organizationID === id && one.sportType === sportType)
  return { cooperationStatus: stored?.cooperationStatus ?? 0, activeCooperative: stored?.activeCooperative }
}

/** For a change to the cooperation with a partner, as it was known before. Without an answer it asks. */
export function settleCooperation(
  change: Promise<Reply | undefined>,
  organization: OrganiPageRouter,
  partner: Partner & Pick<OrganiDetailModel, 'cooperationStatus'>,
): Promise<Reply | undefined> {
  return settle(change, async () => {
    const { cooperationStatus } = await cooperationWith(partner, organization)
    return cooperationStatus === partner.cooperationStatus ? undefined : Reply.done
  })
}
