import { createElement } from 'react'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { LiveRomeLikeCountEBModel } from '@/common/events'
import type { LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import { LiChatGiftShowView } from '@/components/gift/li_chat_gift_show_view'
import { PayTicketSheet } from '@/components/pay/pay_ticket_sheet'
import { type NavigatorObserver, rootNavigator, showSheet } from '@/platform/navigator'
import { type LiRoomDetailPagePlayBackModel, LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { PlayerFromPageType } from '@/txplayer/ui_state'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { LiRoomDetailView } from '../li_room_detail_view'
import { RoomPageState } from '../room/room_page_state'
import { RoomVideo } from '../room/room_video'
import { AnchorSheet, MatchDataSheet } from './sheets'

/** Of the screen's height. */
const BANNER_MARGIN = 0.28

/** In portrait the page has these buttons itself. */
const _optionalControls = (shown: boolean) => ({
  showTvButton: shown,
  showRatioButton: shown,
  showShareButton: shown,
  showHotCount: shown,
})

/** These join a chat room of their own. */
const PAGES_WITH_A_CHAT = ['/liveRoomMatchDetailMain', '/matchDetails', '/liveRoomDetail']

/** However many pages lie between. Answers the function that ends it. */
function _onOtherChat(giveWay: () => void): () => void {
  const observer: NavigatorObserver = {
    didPush({ name = '' }) {
      if (PAGES_WITH_A_CHAT.includes(name)) giveWay()
    },
  }
  rootNavigator.observers.add(observer)
  return () => void rootNavigator.observers.delete(observer)
}

export class LiveStreamingDetailsState extends RoomPageState {
  /** The header, the heat and the chat. */
  isOverlayShown = true
  /** What the input opens with, while it is open. */
  inputMode?: 'keyboard' | 'emoji'
  readonly video: RoomVideo = this.part(
    new RoomVideo({
      page: this,
      ui: {
        fromPageType: PlayerFromPageType.newLiveRoom,
        showNewHVScreensButton: true,
        ..._optionalControls(false),
      },
      options: {
        onPlayerOrientationChanged: (isLandscape) =>
          this.video.player.refreshUI(_optionalControls(isLandscape)),
      },
    }),
  )

  getName() {
    return 'LiveStreamingDetailsView'
  }

  initState() {
    this.own(G.eventBus.on(LiveRomeLikeCountEBModel, ({ count }) => this._onLikes(count)))
    this.own(_onOtherChat(() => this.suspend()))
    return super.initState()
  }

  toggleOverlay(): void {
    this.setState(() => (this.isOverlayShown = !this.isOverlayShown))
    this.video.player.refreshUI({ showNewHVScreensButton: this.isOverlayShown })
  }

  openInput(mode: 'keyboard' | 'emoji'): void {
    if (G.requireSignIn()) this.setState(() => (this.inputMode = mode))
  }

  closeInput(): void {
    this.setState(() => (this.inputMode = undefined))
  }

  /** The input stays until the message is sent. */
  async onSendMsg(phrase?: string): Promise<void> {
    const isSent = await (phrase === undefined ? this.input.send() : this.input.sendPhrase(phrase))
    if (isSent) this.closeInput()
  }

  tabBuy(): void {
    const { detail } = this.match
    if (!CacheUserTool.user) void G.launchLogin()
    else if (detail) PayTicketSheet.show(detail, true, undefined, { roomID: this.room?.id })
  }

  showMatchData(): void {
    void showSheet(createElement(MatchDataSheet, { page: this }))
  }

  onTapAvatar(): void {
    void showSheet(createElement(AnchorSheet, { page: this }))
  }

  /** On the other page, which covers this one. */
  openReplay(playBack: LiRoomDetailPagePlayBackModel): void {
    void LiRoomDetailView.push(LiRoomDetailPageRouter.of({ roomID: this.room?.id, playBack }))
  }

  protected showGiftBanner(gift: LiChatGiftModel): void {
    LiChatGiftShowView.show(gift, { marginBottom: (BANNER_MARGIN * innerHeight) / StyleUtil.w(1) })
  }

  /** A room that lies under another hears that one's likes too. */
  private _onLikes(count = 0): void {
    if (!this.isCovered) this.addLikes(count)
  }
}
