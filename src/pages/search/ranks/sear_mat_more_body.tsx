/*
 * Shows the day's match ranking on one card, with scores kept live for the listed matches. The
 * list is fetched in one piece, and a tap opens the match.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { PagedList } from '@/components/lists/paged_list'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { useLiveScores } from '@/components/match_days/use_live_scores'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { openMatch } from '@/pages/match/open_match'
import { useViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { CardListView } from '../card_list_view'

/** A pull-down empties it until the reply has come. */
class DayRank extends PagedList<MatInfoDataModel> {
  refresh() {
    // Ends the pull-down indicator at once; the reload that follows then shows its own progress
    // instead of both at the same time.
    this.controller.refreshCompleted()
    return this.reload()
  }
}

export default function SearMatMoreView() {
  const list = useViewState<DayRank['props'], DayRank>(DayRank, {
    // Takes no page number, since one reply holds the whole ranking. A missing reply counts as an
    // empty list.
    request: async () => (await new RequestTool().search.getMatchListDayRank(G.customSportType)) ?? [],
    refused: [],
    isWhole: true,
    goesOn: true,
  })
  useLiveScores(list.items)
  return (
    <>
      <AppNavBar title="比赛榜单" />
      <CardListView
        list={list}
        renderItem={(match) => <MatCardView match={match} onTap={() => openMatch(match)} />}
      />
    </>
  )
}
