import type { Call } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { FavoriteType } from '../../world/follows.ts'
import { areaName } from '../../world/places.ts'
import { memberOf, type Team } from '../../world/teams.ts'
import { follows } from '../follows/follows.ts'

export const teamLogo = (call: Call, team: Team) => pictureUrl(call.origin, 'team', team.name)

/** The team record of lists, with how the caller stands to it. */
export function teamJson(call: Call, team: Team) {
  const userId = call.user?.id
  return {
    teamId: team.id,
    teamName: team.name,
    teamLogo: teamLogo(call, team),
    sportType: team.sportType,
    areaId: team.districtId,
    areaName: team.districtId && areaName(team.districtId),
    playerCount: team.members.length,
    isFlow: Number(follows(call, FavoriteType.team, team.id)),
    isTeamManager: userId !== undefined && team.managerId === userId,
    isTeamPlayer: memberOf(team, userId) !== undefined,
  }
}
