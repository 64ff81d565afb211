import { MatchCardList } from '@/components/match_days/match_card_list'
import { RequestTool } from '@/request/request_tool'
import type { StaffCareer } from '../staff_career_mat_list_view'

/** All of them at once: the server doesn't page them. */
export function CoachJudgeMatView({ sportType, staffID, staffTypes }: StaffCareer) {
  const request = async () => {
    const { user } = new RequestTool()
    return staffID ? user.getStaffCareerMatchList({ sportType, staffID, staffTypes }) : []
  }
  return <MatchCardList request={request} isWhole />
}
