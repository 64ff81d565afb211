import { CompModeType } from '@/common/competition_enums'
import type { Dic, Period } from '@/models/competition/period'

const MODE_NAMES: Record<number, string | undefined> = {
  [CompModeType.knockout]: '淘汰赛',
  [CompModeType.league]: '联赛',
  [CompModeType.group]: '小组赛',
}

export const stageName = ({ name, mode = 0 }: Pick<Period, 'name' | 'mode'>) =>
  name || (MODE_NAMES[mode] ?? '')

/** Organisers name a group "A" or "A组". */
export const groupLabel = (name: string | undefined) => (name ? `${name.replace(/组$/, '')}组` : '')

export const entryName = (entry: Dic) =>
  entry.isRound || entry.value === 0 ? (entry.name ?? '') : groupLabel(entry.name)

/** Nothing for the places without a name of their own. */
export const placeName = (place: number): string | undefined => ['冠军', '亚军', '季军'][place - 1]
