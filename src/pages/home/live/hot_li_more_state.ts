/*
 * Holds the live feed's rooms and its popular anchors. The room list asks `_loadData` for each
 * page, and the anchors come along with page 1. Shielding acts in two places: the filter keeps a
 * shielded room out of loaded pages, and the listener takes it out of the rows already there.
 */
import { FavType } from '@/common/fav_type'
import { OnAirList } from '@/components/live/on_air_list'
import type { AnchorModel } from '@/models/live/anchor_model'
import type { MatDetailsLiveModel } from '@/models/match/mat_details_live_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import type { LiveMoreRouter } from '@/routes/entity/page_routers'
import { askRelations } from '@/service/relation_service'
import { ToolBarReqService } from '@/service/tool_bar_req_service'

/**
 * Without the test for undefined, a room that has no id would match while no room is shielded.
 */
function _isShielded({ id }: MatDetailsLiveModel): boolean {
  return id !== undefined && id === Provider.of(FindShieldModelNoti).shieldedLiveRoomID
}

export class HotLiMoreState extends ViewState<{ args: LiveMoreRouter }> {
  anchors: AnchorModel[] = []
  readonly rooms = this.part(
    new OnAirList<MatDetailsLiveModel>({
      request: ({ page }) => this._loadData(page),
      keyOf: ({ id }) => id,
      where: (room) => !_isShielded(room),
      goesOn: true,
    }),
  )

  initState() {
    this.own(Provider.of(FindShieldModelNoti).addListener(() => this.rooms.remove(_isShielded)))
  }

  private async _loadData(page: number) {
    const { liveType, sportType } = this.props.args
    const reply = await new ToolBarReqService().getLiveRoomList({ liveType, page, sportType })
    if (page === 1) {
      // The ranking is the same for everybody.
      const things = reply.authorRanks.flatMap(({ authorID: id }) => (id ? { type: FavType.user, id } : []))
      // Awaited before the anchors are set, so the follows are known when the podium appears. A
      // failure is only logged, and the rooms still load.
      await askRelations(things).catch(console.warn)
      this.anchors = reply.authorRanks
    }
    // The ranking moves, so a page of rooms that are all known is not the end.
    return { items: reply.list, hasMore: reply.list.length > 0 }
  }
}
