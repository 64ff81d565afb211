/*
 * Loads the sections of a match's data tab and turns each into its card. The body hands loadData
 * to the loader, which passes the loaded value to the render function below it. DataSection then
 * picks a card by section type and leaves out those without content. The ranking-point flag is
 * loaded alongside the sections and is used by the standings alone.
 */
import type { ReactNode } from 'react'
import { ExtensionMatDetailDataDisplayType, MatDetailDataDisplayType } from '@/common/match_data_enums'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CompScore } from '@/models/competition/score_rank'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatDetailsDataModel } from '@/models/match/mat_details_data_model'
import { GroupMatView } from '@/pages/competition_data/group_mat_view'
import { RequestTool } from '@/request/request_tool'
import { recordsOf } from '@/service/match_details/sections'
import type { TabProps } from '@/service/match_details/tabs'
import { loadHasRankingPoints } from '../common/ranking_points'
import tabStyles from '../common/tab.module.css'
import { PlayerAvCardView, TeamAvCardView, TeamOverviewCardView } from './comparison_cards'
import styles from './data.module.css'
import { MatDataBaseCardView } from './mat_data_base_card_view'
import { HistoryMatCardView, RecentStandCardView } from './result_cards'
import { FutureMatCardView, InjuredInfoCardView } from './team_table_cards'

/**
 * Both requests run at the same time, and the result waits for the slower one. The quiet flag is
 * passed on as inBackground and also decides how a missing reply is reported.
 */
export async function loadData({ detail, tabID }: TabProps, isQuiet = false) {
  const { matchID, sportType } = detail
  const request = new RequestTool().matchDetails
  const [data, hasRankingPoints] = await Promise.all([
    request.matchDetail({ matchID, sportType, tabID }, { inBackground: isQuiet }),
    loadHasRankingPoints(detail),
  ])
  // A reply without modeData gives undefined, and so does a missing reply in a quiet load. In a
  // normal load a missing reply gives a value whose sections are undefined, which isEmpty below
  // recognises. An empty modeData list is truthy and passes as a loaded tab without cards.
  if (data ? !data.modeData : isQuiet) return undefined
  return { sections: data && recordsOf(MatDetailsDataModel, data.modeData), hasRankingPoints }
}

export default function MatDetailDataBody(props: TabProps) {
  const { detail } = props
  const loader = useLoader({
    request: (isQuiet) => loadData(props, isQuiet),
    isEmpty: ({ sections }) => !sections,
    // The next round of a challenge has other teams.
    query: [detail.matchID],
    belongsTo: detail,
  })
  return (
    <div className={tabStyles.tab}>
      <LoaderView loader={loader} scrolls>
        {({ sections, hasRankingPoints }) => (
          <div className={tabStyles.cards}>
            {sections?.map((section, at) => (
              <DataSection key={at} {...{ section, detail, hasRankingPoints }} />
            ))}
          </div>
        )}
      </LoaderView>
    </div>
  )
}

interface Props {
  section: MatDetailsDataModel
  detail: MatDetailModel
  hasRankingPoints: boolean
}

/** A section's card; nothing for one of an unknown type or without content. */
export function DataSection({ section, detail, hasRankingPoints }: Props): ReactNode {
  const { sectionType, sectionName } = section
  const { sportType } = detail
  // An empty name is kept, as only a missing one falls back to the name of the type.
  const title = sectionName ?? ExtensionMatDetailDataDisplayType.name(sectionType)
  // For cards that need only a title. The history and recent cards build their own frame, because
  // their period switch sits in the title row.
  const framed = (body: ReactNode) => <MatDataBaseCardView title={title}>{body}</MatDataBaseCardView>

  switch (sectionType) {
    case MatDetailDataDisplayType.matchScoreRank:
      if (!section.groupRank?.length) return null
      // The standings use the section's own name without the fallback, so a missing name leaves a
      // blank title row.
      return (
        <MatDataBaseCardView title={sectionName}>
          <GroupMatView
            className={styles.standings}
            score={CompScore.of({ scoreRankGroupList: section.groupRank })}
            competitionID={detail.competitionID}
            seasonID={detail.seasonID}
            match={detail}
            rankingRule={detail.rankingRule}
            {...{ sportType, hasRankingPoints }}
          />
        </MatDataBaseCardView>
      )
    case MatDetailDataDisplayType.injuredInfo: {
      const record = section.injurys
      // One side with absences is enough; the card skips the other.
      if (!record?.homeInjurys?.length && !record?.awayInjurys?.length) return null
      return framed(<InjuredInfoCardView {...{ sportType, record }} />)
    }
    case MatDetailDataDisplayType.historyMatch: {
      const record = section.historyBattle
      // The six-match period decides whether there is a card at all. Data for twelve matches alone
      // gives none.
      return record?.sixBattles && <HistoryMatCardView {...{ sportType, title, record }} />
    }
    case MatDetailDataDisplayType.recentStanding: {
      const record = section.recentBattle
      // Here it is enough that the period exists. If it holds no matches, the card still appears
      // with its switch and an empty text.
      if (!record?.homeRecentBattle?.sixBattles && !record?.awayRecentBattle?.sixBattles) return null
      return <RecentStandCardView {...{ sportType, title, record }} />
    }
    case MatDetailDataDisplayType.futureMatch: {
      const record = section.futureRecord
      const teams = [record?.homeFutureRecord, record?.awayFutureRecord]
      // The list always has two entries, so the test looks for a fixture inside them. The check on
      // record also narrows its type for the card.
      if (!record || !teams.some((team) => team?.futureRecordDatas?.length)) return null
      return framed(<FutureMatCardView {...{ sportType, record }} />)
    }
    case MatDetailDataDisplayType.teamOverviews: {
      const record = section.teamOverviews
      // One team is enough: the card shows placeholders for the other, such as a dash for its
      // rank.
      return (record?.home || record?.away) && framed(<TeamOverviewCardView record={record} />)
    }
    case MatDetailDataDisplayType.teamAverage: {
      const record = section.teamAverage
      return (record?.home || record?.away) && framed(<TeamAvCardView record={record} />)
    }
    case MatDetailDataDisplayType.playerAverage: {
      const record = section.playerAverageStats
      return record?.playerAverage?.length ? framed(<PlayerAvCardView record={record} />) : null
    }
    default:
      return null
  }
}
