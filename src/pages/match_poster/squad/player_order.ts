import type { PlayerInfoModel } from '@/models/player/player_info_data_model'

export const numberOf = ({ playerNo }: PlayerInfoModel) => playerNo?.replaceAll('号', '') || '-'

/** Numbers by their value, 7 before 07; then the other texts, the short ones first. */
export function byNumber(one: PlayerInfoModel, other: PlayerInfoModel): number {
  const [a, b] = [numberOf(one), numberOf(other)]
  const [isNumeric, isOtherNumeric] = [a, b].map((text) => /^\d+$/.test(text))
  if (isNumeric !== isOtherNumeric) return isNumeric ? -1 : 1
  return (isNumeric ? Number(a) - Number(b) : 0) || a.length - b.length || (a < b ? -1 : a > b ? 1 : 0)
}
