/*
 * A gallery page for trying the player by hand in the situations that match pages and rooms put it
 * in: replays, live streams, a paid preview, errors, full screen and time shift. The buttons call
 * methods of `HostState`, which owns one player and its `UIState`. Most of them reset the player,
 * fetch an address from the showcase data and pass it to `_start`, which signs it and plays. The
 * page also takes part in the floating window's return, by standing in for the room "gallery".
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { WebSocketAction } from '@/common/web_socket_action'
import { CusDataTeamHeadView } from '@/components/charts/cus_data_team_head_view'
import { MatCardView } from '@/components/match_card/mat_card_view'
import { Action, Block, Sample } from '@/gallery/sample'
import { control, type Showcase } from '@/gallery/showcase'
import { FloatPlayModel } from '@/models/live/float_play_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import { Route, rootNavigator, showPage } from '@/platform/navigator'
import { useViewState, ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { LiRoomDetailPageRouter } from '@/routes/entity/match_routers'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { StringTool } from '@/utils/text/string_tool'
import { DelayPlayerView } from './delay_player_view'
import { FullScreenVideoView } from './full_screen_video_view'
import { LoadingView } from './loading_view'
import { errorTip } from './player_errors'
import { TXPlayerSliderView } from './sliders/slider'
import { TryToWatchVideoModel } from './try_to_watch_video_model'
import { PlayerFromPageType, UIState } from './ui_state'
import { VideoPlayerBody } from './video_player_body'
import { VideoPlayerView } from './video_player_view'

/**
 * Used for both the product's free time and the seconds left, so the two agree.
 */
const PREVIEW_SECONDS = 3

type Props = { floatModel?: FloatPlayModel }

/** Hosts the player as a match page does. */
class HostState extends ViewState<Props> {
  readonly ui = UIState.of({
    videoTitle: '滨江联队 VS 西湖之星',
    showVideoTitle: true,
    showShareButton: true,
    showFullFillScreen: true,
    autoPlay: true,
    floatModel: this.props.floatModel ?? FloatPlayModel.of({ roomID: 'gallery' }),
    fromPageType: PlayerFromPageType.matchDetail,
    // Starts again from the unsigned `_address`, so a refresh gets a newly signed one instead of
    // reusing the old.
    refreshPlayCallBack: () => this._start(this._address, this.ui.isLive),
  })
  readonly player = new VideoPlayerView(StyleUtil.w(750) / StyleUtil.video_h_w_rate, this.ui, '100%', {
    // Back in landscape only returns to portrait. In portrait there is no page to leave, so the
    // player is reset instead.
    onBackClicked: () => {
      if (this.ui.isLandscape) this.player.exitFullscreenMode()
      else this._reset()
      return true
    },
    onPlayerOrientationChanged: (enableGesture) => this.player.refreshUI({ enableGesture }),
    // The quality template is applied to the unsigned address, and `_start` then signs the result
    // and remembers it. The stream is taken as live whatever was playing.
    onChangeRatio: (templete) => this._start(StringTool.liveUrlWithTemplete(this._address, templete), true),
    onShareClicked: () => G.toast('onShareClicked'),
    onReportClicked: () => G.toast('onReportClicked'),
    onTapGiftFullScreen: () => G.toast('onTapGiftFullScreen'),
    buildDataView: ({ matchDetail }) => (
      <>
        <CusDataTeamHeadView match={matchDetail} />
        {this._card && <MatCardView match={this._card} onTap={() => this.player.exitFullscreenMode()} />}
      </>
    ),
  })
  private readonly _world = control<Showcase>('showcase')
  private _address?: string
  private _card?: MatInfoDataModel
  slider = 30

  initState(): void {
    // Several gallery pages can be open at once, since the window's return may push another. Only
    // the one on top takes the model, or two players would start the same video.
    this.own(
      G.eventBus.on(FloatPlayModel, (model) => this.route === rootNavigator.top && this._restorePlay(model)),
    )
    // A page opened from the window plays on at once and leaves the route generator alone.
    if (this.props.floatModel) this._restorePlay(this.props.floatModel)
    else this._standInForRoom()
  }

  /** The floating window returns to a room's page, and this is the page of the room "gallery". */
  private _standInForRoom(): void {
    // The former generator is kept: it answers for all other routes, and is put back by the
    // function given to `own`.
    const { onGenerateRoute } = rootNavigator
    rootNavigator.onGenerateRoute = (name, args) =>
      args instanceof LiRoomDetailPageRouter && args.roomID === 'gallery'
        ? new Route(<PlayerGallery floatModel={args.floatModel} />, { name, arguments: args })
        : onGenerateRoute?.(name, args)
    this.own(() => (rootNavigator.onGenerateRoute = onGenerateRoute))
  }

  private _restorePlay(floatModel: FloatPlayModel): void {
    // The address, the live flag and the model are set together before the start, so the player
    // doesn't begin with values of the previous video.
    this.player.refreshUI({ floatModel, url: floatModel.url, isLive: floatModel.isLive, autoPlay: true })
    void this.player.startWithAd()
  }

  onWillPop(): boolean {
    if (!this.ui.isLandscape) return true
    this.player.exitFullscreenMode()
    return false
  }

  async play(name: string): Promise<void> {
    // The old video is stopped first, so it doesn't play on while the next address is fetched and
    // signed.
    this._reset()
    await this._start(await this._media(name), name === 'live')
  }

  /** The first camera of a match that is being played, with its chat room and its likes. */
  async playWithChat(): Promise<void> {
    this._reset()
    const { football } = await this._world
    const matchDetail = MatDetailModel.fromJson(football)
    const { matchID, sportType } = matchDetail
    const sources = await this.latest(
      new RequestTool().matchDetails.getMatchLiveSources({ matchID, sportType }),
    )
    // With no sources, or no answer, the empty object leaves all these names undefined, and the
    // calls below go on without an ID or address.
    const { sourceID: id, sourceUrl, authorUserID: userID, authorName, authorPhoto } = sources?.[0] ?? {}
    const chatTools = ChatTools.getInstance()
    const pushes = new ScorePushReqService()
    this._card = MatInfoDataModel.fromJson(football)
    const videoTitle = `${matchDetail.homeTeamName} VS ${matchDetail.awayTeamName}`
    // The match is put into the player's state before the room is joined and the stream is
    // started, so the title and data view don't wait for the signing.
    this.player.refreshUI({ matchDetail, videoTitle })
    ImageGifCached.init()
    void chatTools.joinRoom(matchDetail.getChatRoomID())
    pushes.joinLiveRoomLikeCount(id)
    // Joining the room and the like count lasts beyond this method, so leaving both is handed to
    // `own` together.
    this.own(() => {
      chatTools.quitRoom()
      pushes.quitGroup([id ?? ''], [WebSocketAction.ChatRoomLike])
    })
    const liveRoom = LiRoomDetailDataModel.of({ id, userID, authorName, authorPhoto })
    this.player.refreshUI({ likeLiveRoomDetail: liveRoom })
    await this._start(sourceUrl, true)
  }

  async playMissing(): Promise<void> {
    this._reset()
    // Goes round `_start`, so nothing is signed and the player itself has to deal with the missing
    // file.
    this.player.refreshUI({ url: '/media/video/gone.mp4' })
    await this.player.startWithAd()
  }

  async offerPreview(): Promise<void> {
    this._reset()
    const address = await this._media('live')
    const product = { productType: 1, price: 2, freeForWatchTime: PREVIEW_SECONDS }
    // Nothing plays yet: the player shows the offer, and `onTapTryWatch` starts the stream. The
    // address is fetched beforehand and only signed on that tap.
    const tryToWatchVideoModel = TryToWatchVideoModel.of({
      isShowTryView: true,
      secondsLeft: PREVIEW_SECONDS,
      matchPayByTicketModel: PayTicketModel.fromJson({ matchProducts: [product] }),
      onTapTryWatch: () => this._start(address, true),
      // A change of access makes the offer anew, but only when a user is there.
      onAccessChanged: () => CacheUserTool.user && this.offerPreview(),
    })
    this.player.refreshUI({ isLive: true, tryToWatchVideoModel })
  }

  showStreamerAway(): void {
    this._reset()
    this.player.refreshUI({ isLive: true, isError: true, tipText: errorTip(537067521, '') })
  }

  async openFullScreen(): Promise<void> {
    // Read before `_reset`, which stops and releases the player.
    const startPosition = this.ui.currentPosition
    this._reset()
    // Signed here, because the full-screen page gets a finished `UIState` and passes no `authUrl`
    // to its player.
    const url = await this._sign(await this._media('replay'), false)
    void showPage(<FullScreenVideoView uiState={UIState.of({ url })} startPosition={startPosition} />)
  }

  async openTimeShift(): Promise<void> {
    this._reset()
    const match = MatDetailModel.fromJson((await this._world).football)
    // The sources go in unsigned, as the time-shift page signs the one it plays. More than one
    // makes that page open its list.
    match.sources = await new RequestTool().matchDetails.getMatchLiveSources({
      matchID: match.matchID,
      sportType: match.sportType,
    })
    void DelayPlayerView.launch(match)
  }

  /**
   * Clearing the preview model matters as much as stopping: otherwise the offer of a paid stream
   * would stay in the state of the next video.
   */
  private _reset(): void {
    this.player.stop()
    this.player.playerTool.release()
    this.ui.tryToWatchVideoModel = undefined
  }

  private async _media(name: string): Promise<string> {
    return String((await this._world).media[name])
  }

  private async _sign(address: string | undefined, isLive: boolean): Promise<string> {
    // A reply without data gives an empty address, while a failed request rejects and so stops
    // `_start` before the player is touched.
    return String((await new RequestTool().matchDetails.matchLiveAuth(address, { isLive })).data ?? '')
  }

  private async _start(address: string | undefined, isLive: boolean): Promise<void> {
    // Kept unsigned and set before the wait, so a refresh or a change of quality during the
    // signing already works with the new address.
    this._address = address
    this.player.refreshUI({ url: await this.latest(this._sign(address, isLive)), isLive })
    await this.player.startWithAd()
  }
}

/**
 * The player, the buttons and the slider share one `HostState`. The slider's value lives there
 * too, and is changed inside `setState` so that the page is drawn again.
 */
export default function PlayerGallery(props: Props) {
  const host = useViewState(HostState, props)
  return (
    <>
      <VideoPlayerBody player={host.player} />
      <Sample title="Play">
        <Action title="Replay" run={() => host.play('replay')} />
        <Action title="HLS replay" run={() => host.play('hlsReplay')} />
        <Action
          title="Fetch adverts"
          run={async () => (await new RequestTool().match.getLivePlayerAdvertising(2)).length}
        />
        <Action title="Missing file" run={() => host.playMissing()} />
        <Action title="Live" run={() => host.play('live')} />
        <Action title="Live with chat" run={() => host.playWithChat()} />
        <Action title="Paid stream" run={() => host.offerPreview()} />
        <Action title="Streamer away" run={() => host.showStreamerAway()} />
        <Action title="Full screen" run={() => host.openFullScreen()} />
        <Action title="即时回放" run={() => host.openTimeShift()} />
      </Sample>
      <Sample title="TXPlayerSliderView, LoadingView">
        <Block>
          <TXPlayerSliderView
            max={100}
            value={host.slider}
            bufferValue={70}
            bufferColor="#b9c6e8"
            onChanged={(value) => host.setState(() => (host.slider = value))}
          />
          <LoadingView width="100%" height={2} duration={800} color="var(--theme)" />
        </Block>
      </Sample>
    </>
  )
}
