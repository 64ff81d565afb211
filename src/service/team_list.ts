import type { TeamModel } from '@/models/team/team_model'
import { RequestTool } from '@/request/request_tool'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'

const MANAGED_TEAMS = 0

type Competition = Pick<TeamDetailsPageRouter, 'competitionID' | 'sportType'>

/** The teams of a competition, which all come at once; without one, those that the user manages. */
export function teamListPage(
  { competitionID, sportType }: Competition,
  page: number,
  search: { keywords?: string },
): Promise<TeamModel[]> {
  const api = new RequestTool()
  if (competitionID === undefined) return api.team.getMineTeam({ page, teamType: MANAGED_TEAMS })
  return api.competition.getCompTeamList({ competitionID, sportType, ...search })
}
