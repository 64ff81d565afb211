/*
 * Pages through agencies with the caller's request and draws each as a card, keeping only those
 * whose sport suits the organization that looks for partners. Without an organization nothing is
 * filtered out.
 */
import type { ReactNode } from 'react'
import { OrganiType } from '@/common/organization_enums'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import styles from './agencies.module.css'
import { CooperAgencyItemView } from './agency_item_view'

interface Props {
  request: (page: number) => Promise<OrganiDetailModel[] | undefined>
  /** What the request depends on. */
  query?: readonly unknown[]
  /** Who looks for partners. Only an agency works with every sport. */
  organization?: OrganiPageRouter
}

export function CooperAgencyContentView({ request, query, organization }: Props): ReactNode {
  const takesAll = !organization || organization.organizationKind === OrganiType.Organization
  const list = usePagedList<OrganiDetailModel>({
    request: ({ page }) => request(page),
    // Filtering happens after loading, so a page can add fewer rows than the request returned.
    where: ({ sportType }) => takesAll || sportType === organization.sportType,
    // The sport is part of the key because one agency can be listed for several: id 7 with sports
    // 1 and 2 gives "7 1" and "7 2".
    keyOf: ({ organizationID, sportType }) => organizationID && `${organizationID} ${sportType}`,
    query,
  })
  return (
    <PagedListView
      className={styles.list}
      list={list}
      renderItem={(one) => <CooperAgencyItemView data={one} organization={organization} />}
    />
  )
}
