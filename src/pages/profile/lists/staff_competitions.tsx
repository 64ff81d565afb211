/*
 * Loads the competitions of one coach or referee in a single request and hands the resulting list
 * to CompetitionRows.
 */
import { usePagedList } from '@/components/lists/paged_list'
import type { CompData } from '@/models/match/mat_comp'
import { RequestTool } from '@/request/request_tool'
import type { StaffCareer } from '../staff_career_mat_list_view'
import { CompetitionRows } from './competition_rows'

/** All of them at once: the server doesn't page them. */
export function CoachJudgeCompView({ sportType, staffID, staffTypes }: StaffCareer) {
  const list = usePagedList<CompData>({
    async request() {
      // Without an id there is nobody to ask about, so the list comes out empty and no request is
      // made.
      if (!staffID) return []
      const { match } = new RequestTool()
      const found = await match.staffCareerCompetitionList({ sportType, staffID, staffTypes })
      return { items: found.list ?? [], hasMore: false }
    },
  })
  return <CompetitionRows list={list} />
}
