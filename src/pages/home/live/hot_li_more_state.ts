import { CacheUserTool } from '@/cache/cache_user_tool'
import { FollUserEBModel } from '@/common/events'
import { FavType } from '@/common/fav_type'
import { PagedList } from '@/components/lists/paged_list'
import type { AnchorModel } from '@/models/live/anchor_model'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import type { LiveMoreRouter } from '@/routes/entity/page_routers'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'

function _isShielded({ id }: MatDetailsLiveModel): boolean {
  return id !== undefined && id === Provider.of(FindShieldModelNoti).shieldedLiveRoomId
}

type Follows = { id?: string; isFavorite?: boolean }[]

/** A failure tells of nobody. */
async function _getAuthorFollowStatus(anchors: AnchorModel[]): Promise<Follows> {
  const ids = anchors.flatMap(({ authorID }) => authorID ?? [])
  if (!CacheUserTool.user || ids.length === 0) return ids.map((id) => ({ id, isFavorite: false }))
  return (await new RequestTool().user.getMyIsFavorite(ids, FavType.user).catch(() => undefined)) ?? []
}

function _markFollows(anchors: AnchorModel[], follows: Follows): void {
  for (const { id, isFavorite } of follows) {
    const anchor = anchors.find(({ authorID }) => authorID === id)
    if (anchor) anchor.isFollow = isFavorite
  }
}

export class HotLiMoreState extends ViewState<{ args: LiveMoreRouter }> {
  anchors: AnchorModel[] = []
  readonly rooms = this.part(
    new PagedList<MatDetailsLiveModel>({
      request: ({ page }) => this._loadData(page),
      keyOf: ({ id }) => id,
      where: (room) => !_isShielded(room),
    }),
  )

  initState() {
    this.own(Provider.of(FindShieldModelNoti).addListener(() => this.rooms.remove(_isShielded)))
    // The tab lives on while the user signs in, or follows on other pages.
    this.own(G.eventBus.on(FollUserEBModel, () => void this._showFollows()))
  }

  private async _loadData(page: number) {
    const { liveType, sportType } = this.props.args
    const reply = await new ToolBarReqService().getLiveRoomList(liveType, page, sportType)
    if (!reply) return undefined
    if (page === 1) {
      const anchors = reply.authorRanks
      // Before they are shown, or every pull would flip the followed ones' buttons and back.
      if (CacheUserTool.user) _markFollows(anchors, await _getAuthorFollowStatus(anchors))
      this.anchors = anchors
    }
    // The ranking moves, so a page of rooms that are all known is not the end.
    return { items: reply.list, hasMore: reply.list.length > 0 }
  }

  private async _showFollows(): Promise<void> {
    _markFollows(this.anchors, await this.latest(_getAuthorFollowStatus(this.anchors)))
    this.setState()
  }
}
