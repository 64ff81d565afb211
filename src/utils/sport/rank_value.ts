import type { TeamRankGroupData } from '@/models/competition/rankings'
import { StringTool } from '@/utils/text/string_tool'

type Values = Pick<TeamRankGroupData, 'total' | 'avg'> & { include?: string }

/** A row's figure in the ranking of that name. The scorers' has the penalties in brackets, if `include` tells them. */
export function rankValue(row: Values, name = '', isAverage = false): string {
  const value = StringTool.dropZeroFraction(isAverage ? row.avg : row.total)
  if (name.includes('率')) return `${value.replace(/%$/, '')}%`
  const part = StringTool.dropZeroFraction(row.include ?? '')
  return name === '射手榜' && !isAverage && part !== '0' ? `${value}(${part})` : value
}
