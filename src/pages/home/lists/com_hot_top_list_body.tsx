/*
 * Shows the ranking of hot competitions, page by page. usePagedList fetches and keeps the rows,
 * and its phase decides whether the column heading and the panel behind the rows appear.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { DisComHotTopHeadView } from '@/components/display/display_sec_head_view'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ComHotTopView } from '../cards/com_hot_top_view'
import { ListGround } from './list_ground'
import { keyInSport } from './list_keys'
import styles from './lists.module.css'

export default function ComHotTopListView() {
  const list = usePagedList<DisDataModel>({
    // The sport is read at each request, not once for the page.
    request: ({ page }) =>
      new RequestTool().homeMore.competitionHotRank({ page, sportType: G.customSportType }),
    keyOf: ({ sportType, contentID }) => keyInSport(sportType, contentID),
    keepsRows: true,
  })
  // Heading and panel share this one condition, so neither stands alone during a load.
  // PagedListView is drawn in every phase, since it is handed the list with its state.
  const hasRows = list.phase === 'ready'
  return (
    <>
      <AppNavBar title="赛事热榜" />
      <ListGround isPanel={hasRows}>
        {hasRows && <DisComHotTopHeadView className={styles.rankHead} />}
        <PagedListView list={list} renderItem={(item) => <ComHotTopView item={item} />} />
      </ListGround>
    </>
  )
}
