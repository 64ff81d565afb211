/*
 * Loads and shows the information tab of a match: basic facts, the competition's table and the
 * entry requirements. `loadInfo` makes the requests and shapes their answers, and the component
 * hands it to the loader and draws the cards from the result.
 */
import { CusTBarGradientCard2 } from '@/components/cards/gradient_cards'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CompetitionScoreRankGroupData, CompScore } from '@/models/competition/score_rank'
import { MatInfoModel } from '@/models/match/mat_info_model'
import { GroupMatView } from '@/pages/competition_data/group_mat_view'
import { RequestTool } from '@/request/request_tool'
import { recordsOf } from '@/service/match_details/sections'
import type { TabProps } from '@/service/match_details/tabs'
import { FactsCard } from '../common/facts_card'
import { loadHasRankingPoints } from '../common/ranking_points'
import styles from '../common/tab.module.css'
import { basicFacts, entryFacts } from './match_facts'

/**
 * Resolves to undefined when the answer has no `modeData`. A result without a section is still
 * returned, and the component's `isEmpty` sorts it out.
 */
export async function loadInfo({ detail, tabID }: TabProps, inBackground = false) {
  const { matchID, sportType } = detail
  const request = new RequestTool().matchDetails
  const data = await request.matchDetail({ matchID, sportType, tabID }, { inBackground })
  if (!data?.modeData) return undefined
  // Only the first record is used; an empty list leaves `section` undefined.
  const section = recordsOf(MatInfoModel, data.modeData).at(0)
  const { scoreRankList = [] } = section ?? {}
  // The table view takes groups, so the one flat list is wrapped in a single group.
  const scoreRankGroupList = [CompetitionScoreRankGroupData.of({ scoreRankList })]
  // `table` stays undefined for an empty list, which leaves out the whole card, title and all.
  // `hasRankingPoints` is awaited after the first answer and asked for even when there is no
  // table.
  return {
    section,
    table: scoreRankList.length > 0 ? CompScore.of({ periodName: '积分榜', scoreRankGroupList }) : undefined,
    hasRankingPoints: await loadHasRankingPoints(detail),
  }
}

export default function MatDetailInfoBody(props: TabProps) {
  const { detail } = props
  const loader = useLoader({
    // The loader's quiet flag becomes `inBackground` of the match request.
    request: (isQuiet) => loadInfo(props, isQuiet),
    // The section alone decides: without it the tab counts as empty.
    isEmpty: ({ section }) => !section,
    belongsTo: detail,
  })
  return (
    <div className={styles.tab}>
      <LoaderView loader={loader} scrolls>
        {({ section, table, hasRankingPoints }) => (
          <div className={styles.cards}>
            <FactsCard title="基本信息" facts={basicFacts(section?.info, detail)} />
            {table && (
              <CusTBarGradientCard2 title={table.periodName}>
                <GroupMatView
                  sportType={detail.sportType}
                  score={table}
                  competitionID={detail.competitionID}
                  seasonID={detail.seasonID}
                  rankingRule={detail.rankingRule}
                  hasRankingPoints={hasRankingPoints}
                />
              </CusTBarGradientCard2>
            )}
            <FactsCard title="报名要求" facts={entryFacts(section?.info)} />
          </div>
        )}
      </LoaderView>
    </div>
  )
}
