import { ShareSourceEnum } from '@/components/share/share_options'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { G } from '@/utils/g'

/** The id is the one that the page was opened with, as the record may not have come. */
export function shareOrganisation(organisation: OrganiDetailModel | undefined, id: number | undefined): void {
  const { name, logo = '' } = organisation ?? {}
  G.showShareMenu({
    title: name || '赛事',
    text: name || '了解更多赛事信息快来KorvelAPP',
    url: `${RequestConstUrl.getOrganizationShareUrl()}?organizationID=${id}`,
    imageUrl: logo,
    shareSource: ShareSourceEnum.Organization,
    shareSourceDetails: organisation,
  })
}
