import type { PlayerFtbDataItemModel } from '@/models/player/player_ftb_data_model'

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
