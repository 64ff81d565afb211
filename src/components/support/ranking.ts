import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { Struct } from '@/platform/model'
import { RequestTool } from '@/request/request_tool'

export enum RankType {
  contribution = 1,
  player = 2,
  /** Only competitions have it. */
  team = 3,
}

export const RANK_TITLES = {
  [RankType.contribution]: '贡献榜',
  [RankType.player]: '球员支持榜',
  [RankType.team]: '球队支持榜',
}

/** How many entries stand on a podium. */
export const PODIUM = 3

/** Whose rankings they are. */
export type RankSubject = MatDetailModel | CompDetailsModel

/** A gift from the full ranking page has changed that ranking. */
export class SuppListUpdateEvent extends Struct {
  rankType?: RankType
}

export function byLikes(entries: readonly PlayerRankModel[]): PlayerRankModel[] {
  return entries.toSorted((a, b) => (b.likeNum ?? 0) - (a.likeNum ?? 0))
}

/** One page, best first; the teams come whole. Fans and teams are read as players are. */
export async function loadRanking(subject: RankSubject, rankType: RankType, page = 1) {
  const request = new RequestTool().matchDetails
  const isMatch = subject instanceof MatDetailModel
  const { sportType } = subject
  const id = isMatch ? subject.matchID : subject.competitionID
  if (rankType === RankType.player) {
    return byLikes(await request.getPlayerSupportRank({ sportType, id, isMatch, page }))
  }
  const entries = await (rankType === RankType.team
    ? request.getTeamSupportRank({ sportType, competitionID: id, seasonID: subject.seasonID })
    : request.getUserContributeRank({ sportType, id, isMatch, page }))
  return byLikes(entries.map((entry) => entry.toPlayerSupportRankModel()))
}
