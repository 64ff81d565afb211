import { SportType } from '@/common/sport_type'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestTool } from '@/request/request_tool'

/** Whether the tables of the match's competition have the columns for shoot-outs. */
export async function loadHasRankingPoints({ competitionID, sportType, seasonID }: MatDetailModel) {
  if (competitionID === undefined) return false
  const competition = await new RequestTool().competition.getCompetitionInfo({
    competitionID,
    sportType,
    seasonID,
  })
  return sportType === SportType.football && competition?.hasRankingPoints === true
}
