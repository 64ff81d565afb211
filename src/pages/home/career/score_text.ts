import { MatStateType } from '@/common/match_status'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'

/** Nothing for a match that has no score yet. */
export function scoreText(match: MatInfoDataModel): string | undefined {
  const { matchStatus, homeScoreAll = 0, awayScoreAll = 0 } = match
  const hasBegun = matchStatus === MatStateType.playing || matchStatus === MatStateType.end
  return hasBegun || homeScoreAll > 0 || awayScoreAll > 0 ? `${homeScoreAll} - ${awayScoreAll}` : undefined
}
