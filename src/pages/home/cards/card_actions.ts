/*
 * Turns the models behind the home cards into follow targets and page openings. The follow
 * builders put differently named ids into one FeedFollowTarget, which CardFollowBtn spreads into
 * its button and sendFeedFollow takes directly; the openers hand route arguments to G.pushNamed.
 */
import { FavType } from '@/common/fav_type'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import type { FeedFollowTarget } from '@/service/follow_req_service'
import { G } from '@/utils/g'

export function competitionFollow({ contentID, sportType }: DisDataModel): FeedFollowTarget {
  return { favType: FavType.competition, favoriteID: contentID, sportType }
}

export function anchorFollow({ user, sportType, pubTime }: DisDataModel): FeedFollowTarget {
  // The id followed is that of the user inside the item, not the item's own contentID; an item
  // without a user gives an undefined id.
  return { favType: FavType.user, favoriteID: user?.id, sportType, publishDate: pubTime }
}

export function teamFollow({ teamID, sportType }: TeamModel, publishDate?: string): FeedFollowTarget {
  // Targets carry ids as text, so teamID 3 becomes '3'. The date is a parameter because it comes
  // from the surrounding feed item.
  return { favType: FavType.team, favoriteID: teamID?.toString(), sportType, publishDate }
}

export function playerFollow(
  { playerID, sportType }: PlayerInfoDataModel,
  publishDate?: string,
): FeedFollowTarget {
  return { favType: FavType.player, favoriteID: playerID?.toString(), sportType, publishDate }
}

export function openTeam({ sportType, teamID, teamName, teamLogo }: TeamModel): void {
  G.pushNamed('/teamDetailsV2', TeamDetailsPageRouter.of({ sportType, teamID, teamName, teamLogo }))
}

export function openPlayer({ sportType, playerID }: PlayerInfoDataModel): void {
  G.pushNamed('playerDetails', PlayerDetailsPageRouter.of({ sportType, playerID }))
}

export function openSpecial(item: DisDataModel): void {
  G.pushNamed('/displaySelectSpecialDetailView', item)
}
