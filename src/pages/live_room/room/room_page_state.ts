import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChatInputState } from '@/components/chat/chat_input_state'
import { ChatRoomStay } from '@/components/chat/chat_room_stay'
import { followLikes } from '@/components/chat/follow_likes'
import type { ChatPlace } from '@/components/chat/user_card_state'
import { LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import { LiChatGiftShowView } from '@/components/gift/li_chat_gift_show_view'
import type { LoadPhase } from '@/components/lists/loader'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import { LeitaiChangedEventModel } from '@/models/live/leitai_changed_event_model'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { ReportLiveRoomDialog } from '@/pages/dialog/report_live_room_dialog'
import { whileHere } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { Sharers } from '@/platform/sharers'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { readAgain } from '@/request/lost_host'
import { RequestTool } from '@/request/request_tool'
import { type LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { ShieldReqService } from '@/service/shield_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { type GiftSheetArgs, LiChatGiftView } from '../li_chat_gift_view'
import {
  ExchangeModeType,
  LiStreamingDetailExchangeModeDialog,
} from '../li_streaming_detail_exchange_mode_dialog'
import { RoomMatch } from './room_match'
import { RoomStart } from './room_start'
import type { RoomVideo } from './room_video'
import { shareRoom } from './share_room'

export interface RoomProps {
  args: LiRoomDetailPageRouter
}

/** How many pages show each room: a replay's lies over the stream's. The last to close forgets the likes. */
const _pages = new Sharers()

function _followLikes(id: string): () => void {
  const unfollow = followLikes(id)
  _pages.join(id)
  return () => {
    unfollow()
    if (_pages.leave(id)) Provider.of(LiveRoomLikeCountModelNoti).disposeLiveRoom(id)
  }
}

/** What the two pages of a live room share: the room, its chat, its match and the actions on them. */
export abstract class RoomPageState extends BasicUmengState<RoomProps> {
  /** Its `id` is the room's own (likes, links, shielding it); its `roomID` is that of the chat and the gifts. */
  room?: LiRoomDetailDataModel
  /** The streamer, as chat rows and the gift sheet know streamers. */
  sources: LiSourceModel[] = []
  isLoading = true
  readonly chat = this.part(new ChatRoomStay({ chatRoomID: () => this.room?.roomID ?? '' }))
  readonly input = this.part(
    new ChatInputState({ chatRoomID: () => this.room?.roomID, controller: this.chat.inputController }),
  )
  readonly match: RoomMatch = this.part(new RoomMatch(this))
  readonly start: RoomStart = this.part(new RoomStart(this))
  abstract readonly video: RoomVideo

  private _lack: LoadPhase = 'loading'
  private _leaveLikes?: () => void
  /** The page above has the player and the chat. */
  private _isSuspended = false

  get phase(): LoadPhase {
    return this.room ? 'ready' : this._lack
  }

  protected override get isLost(): boolean {
    return !this.room && !this.isLoading
  }

  get chatPlace(): ChatPlace {
    return {
      matchID: this.match.detail?.matchID ?? 0,
      sportType: this.room?.sportType,
      roomID: this.room?.id,
    }
  }

  /** Only the match tells whether it takes any, and who can be given to. */
  get takesGifts(): boolean {
    return !this.match.isAwaited && this.match.detail?.giftSwitch !== false
  }

  async initState() {
    this.own(G.eventBus.on(LeitaiChangedEventModel, (event) => this._onNextRound(event)))
    this.own(G.eventBus.on(GiftMsgEventModel, ({ msg }) => this._onGift(msg)))
    // Following, buying and chatting all depend on who watches.
    this.own(Provider.of(UserModelNoti).identity.addListener(() => this._isSuspended || void this.reload()))
    await this.reload()
    G.addPageVisitRecord(this.route?.name)
  }

  didReturn(lacksSomething: boolean) {
    const { match, video } = this
    if (!lacksSomething) return
    if (!this.room) void this._load()
    // What plays goes on.
    else if (match.hasFailed && !match.detail) void (video.isShown ? this.refreshMatch() : this._loadData())
  }

  didPushNext() {
    this.video.leaveLandscape()
  }

  didPopNext() {
    if (this._isSuspended) {
      this._isSuspended = false
      void this.reload()
    } else if (this.room) void this.chat.join()
  }

  onWillPop(): boolean {
    return !this.video.ui.isLock && !this.video.leaveLandscape()
  }

  /** The room, then its match, then its stream. A room that is shown stays when this fails. */
  readonly reload = (): Promise<void> => {
    this._lack = 'loading'
    return this._load()
  }

  /** For the match's tabs: the stream and the chat go on. */
  readonly refreshMatch = (): void => {
    if (!this.isLoading) void this.match.load().then(() => this.setState())
  }

  /** The button hands over its last ones while the page closes. */
  readonly addLikes = (count: number): void => {
    const { room } = this
    if (!room) return
    LiveRoomLikeManager.instance.addLikes(count, room)
    if (this.mounted) Provider.of(LiveRoomLikeCountModelNoti).update(room.likeCount, room.id)
  }

  showGifts(options: Pick<GiftSheetArgs, 'toPlayerID' | 'isLandscape' | 'isSupportHomeTeam'> = {}): void {
    const { room, match, sources: liveSources } = this
    LiChatGiftView.show({
      chatRoomID: room?.roomID,
      matchInfo: match.detail,
      liveSources,
      isLiveRoom: true,
      ...options,
    })
  }

  /** With the address of a replay, the sheet offers to save it. */
  shareMenu(videoUrl?: string): void {
    this.chat.hideInput()
    if (this.room) shareRoom(this.room, this, videoUrl)
  }

  async showReportDialog(): Promise<void> {
    const { room } = this
    const isShielded = await whileHere(new ShieldReqService().isRoomShielded(room?.id))
    if (isShielded === undefined) return
    // Where room and chat have one id, lifting the room's shield lifts the chat's too.
    const onResult = (isOn: boolean) => void (isOn || this.chat.join())
    await ReportLiveRoomDialog.showReportDialog({ room, isShielded, onResult })
  }

  exchangeMode(): void {
    const { matchID, sportType } = this.match.detail ?? {}
    if (!matchID) return
    const match = MatDetailModel.of({ matchID, sportType, sources: this.sources })
    LiStreamingDetailExchangeModeDialog.show(() => this._switchToMatch(match), ExchangeModeType.liveDetail)
  }

  /** Only the host of both modes can switch in place. Elsewhere the match takes the page's route. */
  private _switchToMatch(match: MatDetailModel): void {
    const { onSwitchToMatchDetail, roomID: liveRoomID } = this.props.args
    const args = MatDetailsPageRouter.of({
      matchInfo: match.toMatchInfo(),
      liveRoomID,
      sourceID: this.room?.id,
    })
    if (onSwitchToMatchDetail) onSwitchToMatchDetail(match)
    else void G.replaceRoute(this.route, '/liveRoomMatchDetailMain', args)
  }

  /** Until the page above closes. */
  protected suspend(): void {
    this._isSuspended = true
    this.chat.quit()
    this.video.suspend()
  }

  protected showGiftBanner(gift: LiChatGiftModel): void {
    LiChatGiftShowView.show(gift)
  }

  private async _load(): Promise<void> {
    this.setState(() => (this.isLoading = true))
    let room: LiRoomDetailDataModel | undefined
    try {
      room = await this.latest(
        readAgain(() => new RequestTool().find.liveRoomDetails(this.props.args.roomID)),
      )
      this._lack = 'empty'
    } catch (error) {
      console.warn('Could not load the room', error)
      this._lack = NetStateTool.isOffline ? 'offline' : 'failed'
    }
    if (room) this.adopt(room)
    else if (this.room) G.toast('加载失败')
    else return this.setState(() => (this.isLoading = false))

    void this._joinChat()
    await this._loadData()
  }

  protected adopt(room: LiRoomDetailDataModel): void {
    const id = room.roomID ?? this.props.args.roomID ?? ''
    room.id = id
    room.roomID = RoomMatch.isWithMatch(room) ? `${room.matchID}${room.sportType}` : id
    this._leaveLikes ??= this.own(_followLikes(id))
    this.room = room
    this.sources = [Object.assign(room.getLiveSources(), { sourceID: id, sourceUrl: room.pullUrl })]
    this.video.player.refreshUI({ liveRoomDetail: room, likeLiveRoomDetail: room, isChatMuted: room.muted })
    this.setState()
  }

  private async _joinChat(): Promise<void> {
    await this.latest(this._cacheGifts(), 'gifts')
    if (this._isSuspended) return
    await this.chat.join({ forcedJoin: true })
    ChatTools.getInstance().liveID = this.room?.id
  }

  /** Rows and banners know a gift only from the cache. */
  private async _cacheGifts(): Promise<void> {
    const room = { chatRoomID: this.room?.roomID, sportType: this.room?.sportType }
    if (CacheUserTool.user) await new RequestTool().matchDetails.getGiftProducts(room).catch(console.warn)
  }

  private async _loadData(newMatchID?: number): Promise<void> {
    await this.latest(this.match.load(newMatchID))
    this.setState(() => (this.isLoading = false))
    if (!this._isSuspended) this.video.start()
    this.start.follow()
  }

  private _onNextRound({ matchID, dataID }: LeitaiChangedEventModel): void {
    if (matchID === undefined || !this.room || dataID !== this.room.roomID) return
    G.toast('切换下一轮擂台赛')
    void this._loadData(matchID)
  }

  private _onGift(gift: ChatMsgContentModel | undefined): void {
    if (gift && this.room && gift.chatRoomID === this.room.roomID && !this.isCovered)
      this.showGiftBanner(LiChatGiftModel.fromMsg(gift))
  }
}
