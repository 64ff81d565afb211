import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { settle } from '@/request/settle'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'

/**
 * For a change to the cooperation with a partner, as it was known before. When no answer comes, the organisation's own
 * list of partners tells whether it has changed.
 */
export function settleCooperation(
  change: Promise<Reply | undefined>,
  { organizationID }: OrganiPageRouter,
  partner: Pick<OrganiDetailModel, 'organizationID' | 'organizationType' | 'sportType' | 'cooperationStatus'>,
): Promise<Reply | undefined> {
  const { organizationID: id, organizationType, sportType, cooperationStatus } = partner
  return settle(change, async () => {
    const query = { organizationID, organizationType, keyword: undefined }
    const partners = await new RequestTool().organization.myCooperationList(query)
    const stored = partners.find((one) => one.organizationID === id && one.sportType === sportType)
    return (stored?.cooperationStatus ?? 0) === cooperationStatus ? undefined : Reply.done
  })
}
