import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'

/** Nothing for a match that has no score yet. */
export function scoreText(match: MatInfoDataModel): string | undefined {
  const { hasScore, homeScoreAll = 0, awayScoreAll = 0 } = match
  return hasScore || homeScoreAll + awayScoreAll > 0 ? `${homeScoreAll} - ${awayScoreAll}` : undefined
}
