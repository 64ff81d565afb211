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

const _isPending = ({ isJoinRecord, joinType, playerState }: TeamAndPlayerModel, type: number) =>
  isJoinRecord && joinType === type && playerState === JoinState.pending

export const isApplication = (record: TeamAndPlayerModel) => _isPending(record, JoinType.application)
export const isInvitation = (record: TeamAndPlayerModel) => _isPending(record, JoinType.invitation)

export function joinText({ joinType = -1, playerState = -1 }: TeamAndPlayerModel): string {
  if (playerState === JoinState.pending) return ['邀请中', '申请中'][joinType] ?? ''
  return ['', '已确认', '已拒绝', '已撤回'][playerState] ?? ''
}
