/*
 * Shows the competition ranking as a paged list on one card, each row with its place.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { CardListView } from '../card_list_view'
import { CompetitionRankRow } from './competition_rank_row'

export default function SearCompMore() {
  const list = usePagedList<DisDataModel>({
    // The sport is read at each request, not once when the page opens, so later pages use the
    // value of that moment.
    request: ({ page }) =>
      new RequestTool().homeMore.competitionHotRank({ page, sportType: G.customSportType }),
    keepsRows: true,
    failure: '',
  })
  return (
    <>
      <AppNavBar title="赛事榜单" />
      <CardListView list={list} renderItem={(item) => <CompetitionRankRow item={item} />} />
    </>
  )
}
