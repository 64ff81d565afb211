/*
 * Renders a paged list of competitions as tappable cards, with a refresh button that reloads the
 * same list. The list is created and owned by the caller, so paging and requests are decided
 * there; a tap hands the row's competition to openCompetition.
 */
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { MatchInfoCard } from '@/components/competition/cus_match_info_card_view'
import type { PagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { CompData } from '@/models/match/mat_comp'
import { openCompetition } from '@/pages/competition/comp_details_view'
import styles from './lists.module.css'

export function CompetitionRows({ list }: { list: PagedList<CompData> }) {
  return (
    <>
      <PagedListView
        list={list}
        renderItem={(data) => (
          <div className={styles.competition}>
            <MatchInfoCard compData={data} onTap={() => openCompetition(data.competition)} />
          </div>
        )}
      />
      <CusPlazaRefView onTap={() => void list.reload()} />
    </>
  )
}
