import type { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { compareTexts } from '@/utils/text/string_tool'

// The server's codes.
const JoinType = { invitation: 0, application: 1 } as const
export const JoinState = { pending: 0, confirmed: 1, refused: 2, withdrawn: 3 } as const

/** A team's members, and who has applied or been invited. */
export interface MemberLists {
  members: TeamAndPlayerModel[]
  joins: TeamAndPlayerModel[]
}

/** Confirmed ones first, then those that wait. */
const _rank = ({ playerState = 0 }: TeamAndPlayerModel) => [1, 0][playerState] ?? playerState

export function sortMembers({ members, joins }: MemberLists): void {
  members.sort(({ shirtNo: a = '' }, { shirtNo: b = '' }) => a.length - b.length || compareTexts(a, b))
  joins.sort((a, b) => _rank(a) - _rank(b))
}

/** A record that has been answered is another one. */
export function keyOf({ playerID, isJoinRecord, joinType, playerState }: TeamAndPlayerModel): string {
  return isJoinRecord ? `${playerID} ${joinType} ${playerState}` : `${playerID}`
}

/**
 * For a reload that nobody asked for: members keep their places until one or a number is news, and whoever has just been
 * let in is only a member.
 */
export function keepRows(lists: MemberLists, shown: MemberLists): void {
  const kept = shown.members.flatMap(({ playerID, shirtNo }) =>
    lists.members.filter((member) => member.playerID === playerID && member.shirtNo === shirtNo),
  )
  if (kept.length === lists.members.length) lists.members = kept
  const known = new Set(shown.joins.map(keyOf))
  lists.joins = lists.joins.filter((row) => row.playerState !== JoinState.confirmed || known.has(keyOf(row)))
}

const _isPending = ({ isJoinRecord, joinType, playerState }: TeamAndPlayerModel, type: number) =>
  isJoinRecord && joinType === type && playerState === JoinState.pending

export const isApplication = (record: TeamAndPlayerModel) => _isPending(record, JoinType.application)
export const isInvitation = (record: TeamAndPlayerModel) => _isPending(record, JoinType.invitation)

export function joinText({ joinType = -1, playerState = -1 }: TeamAndPlayerModel): string {
  if (playerState === JoinState.pending) return ['邀请中', '申请中'][joinType] ?? ''
  return ['', '已确认', '已拒绝', '已撤回'][playerState] ?? ''
}
