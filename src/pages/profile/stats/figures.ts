import type { PlayerFtbDataItemModel } from '@/models/player/player_ftb_data_model'
import type { PlayerMatDataModel } from '@/models/player/player_stat_model'

type Line = PlayerFtbDataItemModel

/** A count of nothing reads "-". */
export const countText = (count: number | undefined) => (count && count >= 1 ? String(count) : '-')

/** The lines for one size of match. That of rule 0 covers all sizes. */
export const linesByRule = (lines: readonly Line[] | undefined) =>
  lines?.filter(({ matchRule }) => matchRule >= 1) ?? []

/** Where a row of lines opens, so that the last one with figures is in view, with others before it. */
export function startOf(lines: readonly Line[], hasFigures: (line: Line) => boolean, before = 1): number {
  return Math.max(0, lines.findLastIndex(hasFigures) - before)
}

/** Of a basketball match: what was gained, less what was missed or lost. */
export function efficiencyOf(match: PlayerMatDataModel): number {
  const { score, assists, totalBoards, steals, blocks, error } = match
  const missed = match.shots - match.shootNum + match.freeThrows - match.freeThrowsNum
  return score + assists + totalBoards + steals + blocks - missed - error
}
