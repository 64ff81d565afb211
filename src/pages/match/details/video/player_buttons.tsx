/*
 * Carries out the player actions that end in a menu, a dialog or another route. The methods read
 * the match, the video and its sources from props at the moment of the call, so they hold next to
 * no state of their own. Several first ask a service and then act on the answer, which means the
 * match or the page may have changed in between.
 */
import type { ReactNode } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MatDetailLikeViewDialog } from '@/components/support/mat_detail_like_view_dialog'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { ReportLiveRoomDialog } from '@/pages/dialog/report_live_room_dialog'
import { LiChatGiftView } from '@/pages/live_room/li_chat_gift_view'
import {
  ExchangeModeType,
  LiStreamingDetailExchangeModeDialog,
} from '@/pages/live_room/li_streaming_detail_exchange_mode_dialog'
import { MatDetailPlayerDataView } from '@/pages/match_tabs/mat_detail_player_data_view'
import { whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import type { MatDetailViewState } from '../mat_details_state'

/** Where the player's buttons lead, out of the player. */
export class PlayerButtons extends ViewState<MatDetailViewState> {
  /**
   * Set at the first offer and not cleared again, so one instance asks at most once.
   */
  private _hasOfferedSupport = false

  /** A preview's address would give away the whole video. */
  share(): void {
    const { video } = this.props
    const { isLive, url, videoTitle, tryToWatchVideoModel } = video.ui
    // The address goes along only for a recorded video that is open in full. A live stream or a
    // preview passes undefined, and the share menu then gets no video.
    const canSave = !isLive && !tryToWatchVideoModel
    this.props.shareMenu(canSave ? { videoUrl: url, videoTitle, visitMap: video.visitMap() } : undefined)
  }

  async showReportDialog(): Promise<void> {
    const { detail, video } = this.props
    const { sourceID: id, authorUserID: userID } = detail.currentSourceModel ?? {}
    // The dialog has to know whether the room is shielded already, so this is asked first.
    // Undefined means there is no answer to act on, and no dialog opens; false is a real answer
    // and goes on.
    const isShielded = await whileHere(new ShieldReqService().isRoomShielded(id))
    if (isShielded === undefined) return
    await ReportLiveRoomDialog.showReportDialog({
      room: LiRoomDetailDataModel.of({ id, roomID: id, userID }),
      isShielded,
      // The inner isShielded is the state after the dialog and hides the outer one. Shielding can
      // drop the source by its id at once, while lifting the shield has to ask for the sources
      // again.
      onResult: (isShielded) =>
        isShielded ? video.sources.remove(id) : void video.sources.getMatchNewLiveSources(),
    })
  }

  /** When a stream starts, once: asks a viewer who has given no gift to take a side. */
  async offerSupport(): Promise<void> {
    if (!CacheUserTool.user || this._hasOfferedSupport) return
    // Set before the await, so a second call made while the user info loads returns above. A
    // visitor without an account leaves before this line and can still be asked after logging in.
    this._hasOfferedSupport = true
    const info = await this.latest(this.props.userInfo(), 'support')
    const { detail, video } = this.props
    // Either sign of a gift is enough to stay quiet: the one just loaded or the one on the match.
    // A giftSwitch that is undefined counts as on, since just an explicit false stops the offer.
    if (!info || info.hasGiftGiving || detail.hasGiftGiving || detail.giftSwitch === false) return
    // biome-ignore lint/plugin/late: it asks where the user is when its turn comes
    if (!this.isCovered) MatDetailLikeViewDialog.show(detail, video.ui)
  }

  showGifts(): void {
    const { detail } = this.props
    LiChatGiftView.show({
      chatRoomID: detail.getChatRoomID(),
      matchInfo: detail,
      liveSources: detail.sources,
      isSupportHomeTeam: true,
      isLiveRoom: false,
      isLandscape: true,
    })
  }

  exchangeMode(): void {
    LiStreamingDetailExchangeModeDialog.show(() => this._switchToLiveRoom(), ExchangeModeType.matchDetail)
  }

  /** The route's host turns the page into the current source's live room. Without one the room takes the route. */
  private _switchToLiveRoom(): void {
    // Everything is read when the user confirms in the dialog, not when it opens, so a source
    // changed meanwhile is respected. With no room id there is just a toast and the page stays.
    const { sportType } = this.props.detail
    const { onSwitchToLiveRoom } = this.props.props.args
    const roomID = this.props.video.sources.currentRoomID
    if (!roomID) G.toast('暂无直播间')
    else if (onSwitchToLiveRoom) onSwitchToLiveRoom(LiRoomDetailDataModel.of({ roomID, sportType }))
    else void G.replaceRoute(this.route, '/liveRoomMatchDetailMain', LiRoomDetailPageRouter.of({ roomID }))
  }

  buildDataView(): ReactNode {
    return <MatDetailPlayerDataView tabs={this.props.tabs} />
  }
}
