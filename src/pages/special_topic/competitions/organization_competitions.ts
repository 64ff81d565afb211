/*
 * Feeds the competition lists, asking the server for one page of an organization's competitions at
 * a time, optionally in one state.
 */
import { usePagedList } from '@/components/lists/paged_list'
import type { CompData } from '@/models/match/mat_comp'
import { RequestTool } from '@/request/request_tool'

export function useOrganizationCompetitions(organizationID: number | undefined, state?: number) {
  return usePagedList<CompData>({
    async request({ page }) {
      const { organization } = new RequestTool()
      return (await organization.organizationCompetitionList({ organizationID, page, state })).list ?? []
    },
    // Sport and season are part of the key, so rows that share a competition's ID stay distinct.
    keyOf: ({ competition }) =>
      competition?.competitionID &&
      `${competition.competitionID} ${competition.sportType} ${competition.seasonID}`,
    query: [organizationID],
  })
}
