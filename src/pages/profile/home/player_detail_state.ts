/*
 * Loads the details of the player named in the route and remembers the selected tab. The loader is
 * registered through part, and its request reads the route's arguments each time it runs.
 */
import { Loader } from '@/components/lists/loader'
import { namesMatch } from '@/components/lists/watch_changes'
import { PlayerDetailsDataModel } from '@/models/player/player_details_data_model'
import { TeamDetailAppBarModel } from '@/provider/app_bar_models'
import { RequestTool } from '@/request/request_tool'
import type { PlayerDetailsPageRouter } from '@/routes/entity/team_routers'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export class PlayerDetailState extends BasicUmengState<{ args: PlayerDetailsPageRouter }> {
  readonly appBar = new TeamDetailAppBarModel()
  /**
   * The route chooses the first tab; after that selectTab alone changes it.
   */
  tabIndex = this.props.args.tabIndex
  readonly loader: Loader<PlayerDetailsDataModel> = this.part(
    new Loader<PlayerDetailsDataModel>({
      failure: '',
      isPersonal: true,
      tellsOffline: true,
      // Looks up the loader's value at the time of the call, as the field is not yet assigned
      // while the loader is being built.
      counts: (match) => namesMatch(this.loader.value, match),
      request: async () => {
        const { playerID, sportType } = this.props.args
        const reply = await new RequestTool().player.getPlayerDetails({
          playerID,
          sportType,
        })
        return reply.orTell('数据获取失败').one(PlayerDetailsDataModel)
      },
    }),
  )

  getName() {
    return 'PlayerDetailView'
  }

  /**
   * An arrow function, because it is passed on as a bare callback and must keep its this.
   */
  readonly selectTab = (index: number) => {
    this.setState(() => {
      this.tabIndex = index
    })
  }
}
