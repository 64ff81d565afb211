import type { ReactNode } from 'react'
import { LiveRomeLikeCountEBModel, LiveRoomLikeSocketRegisterEbModel } from '@/common/events'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { Provider } from '@/platform/notifier'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'
import { PlayerFromPageType } from '../ui_state'
import { PlayerPart } from './player_part'

/** What landscape offers beside the chat: likes, the barrage settings, the data panel and the other mode. */
export class LiveExtras extends PlayerPart {
  get isBarrageOn(): boolean {
    return this.ui.enableBarrage && this.ui.isFullScreenBarrageOpen
  }

  /** Whether there is match data to show, and another mode to change to. */
  get hasMatch(): boolean {
    const { fromPageType, matchDetail } = this.ui
    return fromPageType === PlayerFromPageType.matchDetail || (fromPageType !== undefined && !!matchDetail)
  }

  /** The likes of one burst of taps. */
  dealWithClickLikeBtn(count: number): void {
    const { fromPageType, likeLiveRoomDetail: liveRoom } = this.ui
    if (fromPageType === PlayerFromPageType.newLiveRoom)
      G.eventBus.fire(LiveRomeLikeCountEBModel.of({ count }))
    else if (fromPageType !== undefined && liveRoom) {
      LiveRoomLikeManager.instance.addLikes(count, liveRoom)
      G.eventBus.fire(LiveRoomLikeSocketRegisterEbModel.of({ liveRoom }))
      Provider.of(LiveRoomLikeCountModelNoti).update(liveRoom.likeCount, liveRoom.id)
    }
  }

  /** From now on, turning the screen leaves the user's choice alone. */
  switchBarrage(): void {
    const isOn = !this.isBarrageOn
    this.update({ barrageFollowsOrientation: false, isFullScreenBarrageOpen: isOn, enableBarrage: true })
  }

  exchange(): void {
    this.player.exitFullscreenMode()
    this.ui.onTapExchangeFullScreen?.()
  }

  buildDataView(): ReactNode {
    const { fromPageType, matchDetail, matchDataTabs, liRoomDataTabs, likeLiveRoomDetail } = this.ui
    if (fromPageType === undefined) return undefined
    const tabs = (fromPageType === PlayerFromPageType.matchDetail ? matchDataTabs : liRoomDataTabs) ?? []
    const { sportType, matchID } = matchDetail ?? {}
    const liveRoomDetail =
      this.ui.liveRoomDetail ??
      LiRoomDetailDataModel.of({ roomID: likeLiveRoomDetail?.id, sportType, matchID })
    return this.player.options.buildDataView?.({ tabs, matchDetail, liveRoomDetail })
  }
}
