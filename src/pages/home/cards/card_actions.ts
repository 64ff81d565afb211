import { FavType } from '@/common/fav_type'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import type { FeedFollowTarget } from '@/service/follow_req_service'
import { G } from '@/utils/g'

export function competitionFollow({ contentId, sportType }: DisDataModel): FeedFollowTarget {
  return { favType: FavType.competition, favoriteId: contentId, sportType }
}

export function anchorFollow({ user, sportType, pubTime }: DisDataModel): FeedFollowTarget {
  return { favType: FavType.user, favoriteId: user?.id, sportType, publishDate: pubTime }
}

export function teamFollow({ teamId, sportType }: TeamModel, publishDate?: string): FeedFollowTarget {
  return { favType: FavType.team, favoriteId: teamId?.toString(), sportType, publishDate }
}

export function playerFollow(
  { playerID, sportType }: PlayerInfoDataModel,
  publishDate?: string,
): FeedFollowTarget {
  return { favType: FavType.player, favoriteId: playerID?.toString(), sportType, publishDate }
}

export function openTeam({ sportType, teamId, teamName, teamLogo }: TeamModel): void {
  G.pushNamed('/teamDetailsV2', TeamDetailsPageRouter.of({ sportType, teamID: teamId, teamName, teamLogo }))
}

export function openPlayer({ sportType, playerID }: PlayerInfoDataModel): void {
  G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerId: playerID }))
}

export function openSpecial(item: DisDataModel): void {
  G.pushNamed('/displaySelectSpecialDetailView', item)
}
