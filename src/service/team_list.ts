import type { Page } from '@/components/lists/paged_list'
import type { TeamModel } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'

const MANAGED_TEAMS = 0

type Competition = Pick<TeamDetailsPageRouter, 'competitionID' | 'sportType'>

/** The teams of a competition, which all come at once; without one, those that the user manages. */
export async function teamListPage(
  { competitionID, sportType }: Competition,
  page: number,
  search: { keywords?: string },
): Promise<Page<TeamModel>> {
  const api = new RequestTool()
  if (competitionID === undefined)
    return { items: await api.team.getMineTeam({ page, teamType: MANAGED_TEAMS }) }
  const items = await api.competition.getCompTeamList({
    competitionID,
    sportType,
    ...search,
  })
  return { items, hasMore: false }
}
