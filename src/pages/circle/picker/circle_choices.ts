/*
 * Loads what a picker tab offers, turning circles, matches, teams, competitions and organizations
 * into one shape of choice. The tab's tabMobileType selects the request in loadChoices; the
 * replies then pass through _related, which supplies the type, id, name and icon, while the source
 * model is kept beside them. Matches and competitions hand on a cursor from the reply, whereas
 * teams are asked for by page number. Nothing is caught here, so a failed request rejects
 * loadChoices.
 */
import type { Page, PageStart } from '@/components/lists/paged_list'
import type { TabBarDataModel } from '@/models/config/tab_models'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import type { MatComp } from '@/models/match/mat_comp'
import type { MineMatchDataModel } from '@/models/match/mat_data_model'
import { RequestTool } from '@/request/request_tool'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'

/** A tab's `tabMobileType`. */
enum Kind {
  /**
   * The numbers run on from 1, so managedTeams is 4 and organizations is 10. Keep the order:
   * loadChoices does arithmetic on the team kinds, and _related passes the number to
   * OrganiRelatType.
   */
  circles = 1,
  organisedMatches,
  followedMatches,
  managedTeams,
  joinedTeams,
  followedTeams,
  ownCompetitions,
  joinedCompetitions,
  followedCompetitions,
  organizations,
}

/**
 * The requests for these kinds take neither a page nor a cursor, so asking again could not lead
 * further into the list.
 */
const ONE_PAGE = [Kind.circles, Kind.followedMatches, Kind.joinedCompetitions, Kind.organizations]
const RELATED_TO_ORGANIZATION = 10

type Choices = Page<AllCircleListBeanModel>

export const isWhole = ({ tabMobileType }: TabBarDataModel) => ONE_PAGE.includes(tabMobileType as Kind)

/** A page of what the tab offers. */
export async function loadChoices(
  { tabID, tabMobileType: kind = 0 }: TabBarDataModel,
  start: PageStart<unknown>,
): Promise<Choices> {
  const request = new RequestTool()
  switch (kind) {
    case Kind.circles: {
      const circles = await request.circle.getCircleList({ tabID })
      const items = circles.map((circleData) => ({
        ..._related(kind, circleData.circleID, circleData.circleName, circleData.circlePic),
        circleData,
      }))
      return { items }
    }
    case Kind.organisedMatches:
      return _matches(kind, await request.match.getMyOrganizeMatch(start.cursor))
    case Kind.followedMatches:
      return _matches(kind, await request.match.getMyFollowMatch())
    case Kind.managedTeams:
    case Kind.joinedTeams:
    case Kind.followedTeams: {
      // The three team kinds are consecutive, so the subtraction gives 0 for managed, 1 for joined
      // and 2 for followed teams (6 - 4 = 2).
      const teams = await request.team.getMineTeam({ page: start.page, teamType: kind - Kind.managedTeams })
      const items = teams.map((teamData) => ({
        ..._related(kind, teamData.teamID, teamData.teamName, teamData.teamLogo, teamData.sportType),
        teamData,
      }))
      return { items }
    }
    case Kind.ownCompetitions:
      return _competitions(kind, await request.match.getMyCompetition({ minTime: start.cursor }))
    case Kind.joinedCompetitions:
      return _competitions(kind, await request.match.getMyJoinCompetition())
    case Kind.followedCompetitions:
      return _competitions(kind, await request.match.getMyFollowCompetition(start.cursor))
    case Kind.organizations: {
      const organizations = await request.organization.myManagerOrganization()
      // relatedType stands after the spread because it has to replace the one that _related
      // derived.
      const items = organizations.map((organizationData) => ({
        ..._related(kind, organizationData.organizationID, organizationData.name, organizationData.logo),
        relatedType: RELATED_TO_ORGANIZATION,
        organizationData,
      }))
      return { items }
    }
    default:
      return { items: [] }
  }
}

function _related(
  kind: Kind,
  id?: string | number,
  relatedName?: string,
  relatedIcon?: string,
  sport?: number,
) {
  const relatedType = OrganiRelatType.getRelatedType(kind, sport)
  return { kind, relatedType, relatedTypeID: id?.toString(), relatedName, relatedIcon }
}

function _matches(kind: Kind, { list = [], minTime }: MineMatchDataModel): Choices {
  const items = list.map((matchData) => {
    // A missing team name counts as empty, so a match with only the home team A is named "AVS".
    const { matchID, homeTeamName = '', awayTeamName = '', sportType } = matchData
    return { ..._related(kind, matchID, `${homeTeamName}VS${awayTeamName}`, '', sportType), matchData }
  })
  return { items, cursor: minTime as string }
}

function _competitions(kind: Kind, page: MatComp): Choices {
  const items = (page.list ?? []).map((competitionData) => {
    const { competitionID, name, sportType } = competitionData.competition ?? {}
    const logo = competitionData.season?.competitionLogo
    return { ..._related(kind, competitionID, name, logo, sportType), competitionData }
  })
  return { items, cursor: page.minTime as string }
}
