import type { TeamManager } from '@/models/match/team_and_player_model'
import { compareTexts } from '@/utils/text/string_tool'

const _isWhole = (text: string) => /^[+-]?\d+$/.test(text)
const _numberOf = (shirtNo: string) => (_isWhole(shirtNo) ? Number(shirtNo) : 0)

function _byNumber(a: TeamManager, b: TeamManager): number {
  const [one, other] = [a.shirtNo ?? '', b.shirtNo ?? '']
  if (one === '-' || other === '-') return Number(one === '-') - Number(other === '-')
  return _numberOf(one) - _numberOf(other)
}

const _latestFirst = (a: TeamManager, b: TeamManager) =>
  compareTexts(b.participatingTime, a.participatingTime)

/** By shirt number, or by when they were entered. Each decides among equals of the other. */
export function sortPlayers(players: readonly TeamManager[] = [], isByNumber = false): TeamManager[] {
  return players.toSorted((a, b) =>
    isByNumber ? _byNumber(a, b) || _latestFirst(a, b) : _latestFirst(a, b) || _byNumber(a, b),
  )
}

/** Numbers are cut to what fits on a shirt. */
export const formatShirtNo = (shirtNo = '') => (_isWhole(shirtNo) ? shirtNo.slice(0, 3) : shirtNo || '-')
