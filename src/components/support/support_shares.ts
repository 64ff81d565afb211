import type { MatDetailModel } from '@/models/match/mat_detail_model'

/** The home side's share of the bar, and both percentages, cut to whole numbers. */
export function supportShares(match: Pick<MatDetailModel, 'homeSupportCount' | 'awaySupportCount'>) {
  const home = Math.max(0, match.homeSupportCount ?? 0)
  const away = Math.max(0, match.awaySupportCount ?? 0)
  const total = home + away
  if (total === 0) return { homeShare: 0.5, home: 0, away: 0, rest: 0 }
  // Multiplied first: 0.29 × 100 is just under 29.
  const percent = (count: number) => Math.trunc((count * 100) / total)
  return { homeShare: home / total, home: percent(home), away: percent(away), rest: 100 - percent(home) }
}
