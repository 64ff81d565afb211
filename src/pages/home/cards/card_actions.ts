import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { PlayerInfoDataModel } from '@/models/player/player_info_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { tryParseInteger } from '@/platform/loose'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { PlayerDetailsPageRouter, TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import type { FeedFollowTarget } from '@/service/follow_req_service'
import { G } from '@/utils/g'

/** What a card's button follows, and where its record keeps that. */
export interface Followable extends FeedFollowTarget {
  isFollow: boolean
  keep(isFollow: boolean): void
}

function _byFlow(record: { isFlow?: number; sportType?: number }) {
  return {
    sportType: record.sportType,
    isFollow: !!record.isFlow,
    keep(isFollow: boolean) {
      record.isFlow = Number(isFollow)
    },
  }
}

export function competitionFollow(item: DisDataModel): Followable {
  const isFollow = item.isFlow === 1
  return { ..._byFlow(item), isFollow, favType: FavType.competition, favoriteId: item.contentId }
}

export function anchorFollow(item: DisDataModel): Followable {
  return { ..._byFlow(item), favType: FavType.user, favoriteId: item.user?.id, publishDate: item.pubTime }
}

export function teamFollow(team: TeamModel, publishDate?: string): Followable {
  return { ..._byFlow(team), favType: FavType.team, favoriteId: team.teamId?.toString(), publishDate }
}

export function playerFollow(player: PlayerInfoDataModel, publishDate?: string): Followable {
  return {
    favType: FavType.player,
    favoriteId: player.playerID?.toString(),
    sportType: player.sportType,
    publishDate,
    isFollow: player.isFavorite === true,
    keep(isFollow) {
      player.isFavorite = isFollow
    },
  }
}

export function isOwnEntry({ user }: DisDataModel): boolean {
  return user?.id !== undefined && user.id === CacheUserTool.user?.id
}

export function openCompetition({ contentId, sportType, title }: DisDataModel): void {
  const competitionID = tryParseInteger(contentId)
  if (competitionID === undefined) return
  CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID, competitionName: title }))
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
