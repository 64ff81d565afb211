/*
 * Shows an organization's competitions as a paged list of match cards and opens the one that is
 * tapped. When loading fails, a tap on the error view reloads the same list.
 */
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import { CusNoNetView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { openCompetition } from '@/pages/competition/comp_details_view'
import styles from './competitions.module.css'
import { useOrganizationCompetitions } from './organization_competitions'

export default function SpecialTopicCompView({ organization }: { organization: OrganiDetailModel }) {
  // No state is passed, so the request carries it as undefined and the list is not narrowed by it
  // here.
  const list = useOrganizationCompetitions(organization.organizationID)
  return (
    <PagedListView
      className={styles.tab}
      list={list}
      failed={<CusNoNetView onTap={() => void list.reload()} />}
      renderItem={(row) => (
        <div className={styles.row}>
          <MatchInfoCard
            compData={row}
            plain
            className={styles.card}
            onTap={() => openCompetition(row.competition)}
          />
        </div>
      )}
    />
  )
}
