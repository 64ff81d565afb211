import type { TeamRankGroupData } from '@/models/competition/rankings'

type Values = Pick<TeamRankGroupData, 'total' | 'include' | 'avg'>

const _plain = (value: string) => value.replace(/\.00?$/, '') || '0'

/** A row's figure in the ranking of that name. The scorers' has the penalties in brackets. */
export function rankValue(row: Values, name = '', isAverage = false): string {
  const value = _plain(isAverage ? row.avg : row.total)
  if (name.includes('率')) return `${value.replace(/%$/, '')}%`
  const part = _plain(row.include)
  return name === '射手榜' && !isAverage && part !== '0' ? `${value}(${part})` : value
}
