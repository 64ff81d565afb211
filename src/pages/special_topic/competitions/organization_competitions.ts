import { usePagedList } from '@/components/lists/paged_list'
import type { CompData } from '@/models/match/mat_comp'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'

export function useOrganizationCompetitions(organizationID: number | undefined, state?: number) {
  return usePagedList<CompData>({
    async request({ page }) {
      const { organization } = new RequestTool()
      const reply = await organization.organizationCompetitionList(organizationID, page, { state })
      return reply && (reply.list ?? [])
    },
    keyOf: ({ competition }) =>
      competition?.competitionID &&
      `${competition.competitionID} ${competition.sportType} ${competition.seasonID}`,
    query: [organizationID],
  })
}

export function openCompetition({ competition }: CompData): void {
  const { sportType, competitionID, name } = competition ?? {}
  CompDetailsView2.startMyself(
    CompPageRouter.of({ sportType, competitionID, title: name, competitionName: name }),
  )
}
