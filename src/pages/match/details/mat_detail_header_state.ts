import { CacheUserTool } from '@/cache/cache_user_tool'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ViewState } from '@/platform/view_state'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'

export interface MatDetailHeaderProps {
  detailModel: MatDetailModel
  /** The list's record of the match, handed back to the lists with a follow. */
  matchInfo?: MatInfoDataModel
  /** Its picture is the header's ground. */
  headerAdvert?: LiPlayerAdvert
  /** The stream is sold, and the viewer hasn't bought it. */
  mustBuyLive?: boolean
  playCallback?: () => void
  shareCallback?: () => void
  challengeCallback?: () => void
  /** The viewer has signed in. */
  refreshCallback?: () => void
}

export class MatDetailHeaderViewState extends ViewState<MatDetailHeaderProps> {
  openTeam(home: boolean): void {
    const match = this.props.detailModel
    const router = TeamDetailsPageRouter.of({
      sportType: match.sportType,
      competitionID: match.competitionID,
      seasonID: match.seasonID,
      fromCompetition: true,
      teamID: home ? match.homeTeamID : match.awayTeamID,
      teamName: home ? match.homeTeamName : match.awayTeamName,
      teamLogo: home ? match.homeTeamPhoto : match.awayTeamPhoto,
    })
    G.pushNamed('/teamDetailsV2', router)
  }

  onLoginEnded(): void {
    if (CacheUserTool.user) this.props.refreshCallback?.()
  }

  /** For the lists. A match that was opened by its id has no row that they could show. */
  getRow(): MatInfoDataModel {
    const { detailModel: match, matchInfo } = this.props
    return matchInfo?.matchID === match.matchID && matchInfo?.date ? matchInfo : match.toMatchInfo()
  }
}
