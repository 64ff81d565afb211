import type { Call } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { FavoriteType } from '../../world/follows.ts'
import { areaName, placeOf } from '../../world/places.ts'
import { waitingApplications } from '../../world/team_joins.ts'
import { factsOf, memberOf, type Team } from '../../world/teams.ts'
import { follows } from '../follows/follows.ts'

export const teamLogo = (call: Call, team: Team) =>
  team.facts?.teamLogo || pictureUrl(call.origin, 'team', team.name)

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

/** The whole record. Only the manager sees the password and who waits to join. */
export function teamRecordJson(call: Call, team: Team) {
  const listed = teamJson(call, team)
  const manager = team.managerId === undefined ? undefined : call.world.users.byId(team.managerId)
  return {
    ...factsOf(team),
    ...listed,
    // The app's list of places ends with the cities.
    areaId: team.districtId && placeOf(team.districtId).cityId,
    homeClothesColor: team.kit,
    fansCount: call.world.follows.to(FavoriteType.team, team.id).length,
    hasEntryCode: Boolean(team.entryCode),
    managerId: manager?.id,
    managerName: manager?.nickName,
    ...(listed.isTeamManager && {
      entryCode: team.entryCode,
      managerPhone: manager?.phoneNo,
      unTeamAcceptCount: waitingApplications(team).length,
    }),
  }
}
