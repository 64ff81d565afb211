/*
 * Shows an organisation's partners of every kind in one list, each with its region and telephone
 * number. Tapping a row opens that partner; nothing can be changed from here.
 */
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { BaseContentItemView } from '@/components/organisation/base_content_item_view'
import { openPartner } from '@/components/organisation/open_partner'
import { regionOf } from '@/components/organisation/organisation_lines'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { RequestTool } from '@/request/request_tool'
import styles from './organiz_cooperation.module.css'

/** Everything that cooperates with an organisation. */
export default function OrganizCooperationView({ organizationID }: { organizationID: number | undefined }) {
  const list = usePagedList<OrganiDetailModel>({
    // The request takes no page number: one answer holds all partners, and isWhole tells the list
    // so.
    request: () => new RequestTool().organization.organizationCooperationList(organizationID),
    isWhole: true,
    shows: 'organization',
  })
  // A dash stands in for a missing region or number, so that every row keeps its two lines.
  return (
    <PagedListView
      list={list}
      renderItem={(partner) => (
        <div className={styles.cell}>
          <BaseContentItemView
            className={styles.row}
            title={partner.name}
            logo={partner.logo}
            first={`所在地区：${regionOf(partner) ?? '-'}`}
            second={`联系电话：${partner.contactNumber ?? '-'}`}
            onTap={() => openPartner(partner)}
          />
        </div>
      )}
    />
  )
}
